/*
 * Page methods that call Pending() and give fixed answers to the equip and focus questions,
 * whatever the item.
 */
#include "interface/pages/GUIDisplayDoll.h"

namespace sod {

// Answers with an int, so refusal is -1; a plain truth test would read that as yes.
int GUIDisplayDoll::CanBeEquipedAccessory(const Item&) const {
    Pending();
    return -1;
}

bool GUIDisplayDoll::CanBeEquiped(const Item&) const {
    Pending();
    return false;
}

bool GUIDisplayDoll::HasFocus() const {
    Pending();
    return false;
}

void GUIDisplayDoll::DrawUnequipButton() {
    Pending();
}

void GUIDisplayDoll::LoadPageRegion() {
    Pending();
}

void GUIDisplayDoll::Draw() {
    Pending();
}

} // namespace sod
