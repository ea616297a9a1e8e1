/*
 * Returns a default Rectangle as the mana region; drawing calls Pending().
 */
#include "gui/hud/GUIMana.h"

namespace sod {

Rectangle GUIMana::GetManaRegion() {
    Pending();
    return {};
}

void GUIMana::Draw() {
    Pending();
}

} // namespace sod
