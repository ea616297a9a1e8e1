/*
 * Clears cached tile draws through a call without arguments, and does not report how many were
 * dropped.
 */
#include "render/tiles/CachedTileDraws.h"

#include "common/core/Pending.h"

namespace sod {

void Main::ClearCachedTileDraws() {
    Pending();
}

} // namespace sod
