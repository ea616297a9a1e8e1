/*
 * Returns a default Rectangle as the hearts region; drawing calls Pending().
 */
#include "gui/hud/GUIHearts.h"

namespace sod {

Rectangle GUIHearts::GetHeartsRegion() {
    Pending();
    return {};
}

void GUIHearts::Draw() {
    Pending();
}

} // namespace sod
