#pragma once

#include "framework/runner/OncePerFrame.h"
#include "framework/services/Singleton.h"
#include "interface/input/controller/ControllerDevice.h"

namespace sod {

/// Keeps the game's controllers in step with `engine::Gamepads`.
class ControllerDeviceManager : public Singleton<ControllerDeviceManager> {
public:
    using Devices = List<std::shared_ptr<ControllerDevice>>;

    /// Works once a frame however often it is called, unless forced.
    void UpdateConnectedControllers(float elapsedTime, bool forceUpdate);
    void UpdateDevices(float elapsedTime);

    Devices AttachedDevices;
    /// Those with a profile of the player's own. Until it is configured, a pad is only here.
    Devices UnconfiguredList;
    /// The attached ones that are in use in this frame.
    Devices ActiveControllers;

private:
    OncePerFrame _updating;
    Devices _deviceUpdateList;
    Devices _unconfiguredUpdateList;
};

} // namespace sod
