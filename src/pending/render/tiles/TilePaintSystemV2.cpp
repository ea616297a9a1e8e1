/*
 * Creates no tile shader directly and returns no status to its caller.
 */
#include "render/tiles/TilePaintSystemV2.h"

namespace sod {

void TilePaintSystemV2::CreateTileShaders() {
    Pending();
}

} // namespace sod
