#pragma once

namespace sod {

class ControllerDevice;

/// One local user's controller, as actions.
class ControllerActionManager {
public:
    static inline ControllerActionManager* Instance = nullptr;

    static bool AnyControllerConnected();

    /// Once a frame: picks the user's active controller.
    void OnUpdate(float elapsedTime);
    void SetActiveController(const std::shared_ptr<ControllerDevice>& controller);
    /// Whether a controller is assigned to the user, and whether it is in use.
    bool HasController() const;
    bool IsControllerActive() const;
};

} // namespace sod
