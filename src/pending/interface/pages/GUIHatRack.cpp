/*
 * Every method calls Pending(). The two queries then answer false, so no item is accepted and the
 * page does not claim focus.
 */
#include "interface/pages/GUIHatRack.h"

namespace sod {

bool GUIHatRack::CanBeEquiped(const Item&) const {
    Pending();
    return false;
}

bool GUIHatRack::HasFocus() const {
    Pending();
    return false;
}

void GUIHatRack::DrawUnequipButton() {
    Pending();
}

void GUIHatRack::LoadPageRegion() {
    Pending();
}

void GUIHatRack::Draw() {
    Pending();
}

} // namespace sod
