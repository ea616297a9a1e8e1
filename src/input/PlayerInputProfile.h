#pragma once

namespace sod {

/// One user's choice of bindings and of the timings that go with them.
class PlayerInputProfile {
public:
    /// Ticks that a hotbar button is held to open the radial hotbar; -1 turns that off.
    int HotbarRadialHoldTimeRequired = 16;

    bool HotbarAllowsRadial() const { return HotbarRadialHoldTimeRequired != -1; }
};

namespace PlayerInput {

PlayerInputProfile& CurrentProfile();
/// One gamepad button both grapples and interacts.
bool GrappleAndInteractAreShared();
bool InBuildingMode();
/// The interface is not to react to the mouse.
bool IgnoreMouseInterface();

namespace MiscSettingsTEMP {
inline bool HotbarRadialShouldBeUsed = false;
}

} // namespace PlayerInput

} // namespace sod
