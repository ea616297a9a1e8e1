/*
 * Gives two controller screens their draw and close behaviour through one shared flag, Enabled.
 * Each Draw shows the common screen from DrawUnbuiltScreen() and lets its result decide whether
 * the screen stays on.
 */
#include "interface/input/controller/GUIControllerHardwareProfile.h"
#include "interface/input/controller/GUIControllerMappings.h"
#include "interface/overlays/GameTipsDisplay.h"
#include "pending/interface/menus/UnbuiltScreen.h"

namespace sod {

void GUIControllerMappings::Draw() {
    Pending();
    // DrawUnbuiltScreen() returns true when the player leaves, so the result is inverted: true
    // gives Enabled = false. While they stay, Enabled is set to true again on each draw, which
    // would undo a Close() made just before.
    Enabled = !DrawUnbuiltScreen();
}

void GUIControllerMappings::Close() {
    Pending();
    Enabled = false;
}

// The device is unnamed and not kept, and Enabled is not set here, so opening does not by itself
// switch the screen on.
void GUIControllerHardwareProfile::Open(const std::shared_ptr<ControllerDevice>&) {
    Pending();
}

void GUIControllerHardwareProfile::UpdateAndSaveCurrentProfile() {
    Pending();
}

void GUIControllerHardwareProfile::Draw() {
    Pending();
    Enabled = !DrawUnbuiltScreen();
}

void GUIControllerHardwareProfile::Close() {
    Pending();
    Enabled = false;
}

} // namespace sod
