/*
 * Returns a default Rectangle as the ammo region; drawing calls Pending().
 */
#include "gui/pages/GUIAmmo.h"

namespace sod {

Rectangle GUIAmmo::GetRegion() {
    Pending();
    return {};
}

void GUIAmmo::Draw() {
    Pending();
}

} // namespace sod
