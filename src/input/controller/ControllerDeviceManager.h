#pragma once

#include "common/services/Singleton.h"

namespace sod {

/// Keeps the game's controllers in step with `engine::Gamepads`.
class ControllerDeviceManager : public Singleton<ControllerDeviceManager> {
public:
    void UpdateConnectedControllers(float elapsedTime, bool forceUpdate);
};

} // namespace sod
