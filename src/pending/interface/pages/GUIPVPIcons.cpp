/*
 * The drawing and loading methods each make one Pending() call. Collapsed and IsOver return false,
 * so no position counts as over the icons.
 */
#include "interface/pages/GUIPVPIcons.h"

namespace sod {

bool GUIPVPIcons::Collapsed() const {
    Pending();
    return {};
}

bool GUIPVPIcons::IsOver(Vector2) {
    Pending();
    return {};
}

void GUIPVPIcons::DrawTeamGrid() {
    Pending();
}

void GUIPVPIcons::DrawSelectedPlayer() {
    Pending();
}

void GUIPVPIcons::LoadPageRegion() {
    Pending();
}

void GUIPVPIcons::Draw() {
    Pending();
}

} // namespace sod
