/*
 * Each method calls Pending(); IsOver then answers false for every position passed in.
 */
#include "interface/menus/GUIProfileSwitch.h"

namespace sod {

bool GUIProfileSwitch::IsOver(Vector2) {
    Pending();
    return {};
}

void GUIProfileSwitch::Draw() {
    Pending();
}

void GUIProfileSwitch::CycleNextProfile() {
    Pending();
}

} // namespace sod
