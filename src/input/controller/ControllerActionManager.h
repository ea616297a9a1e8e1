#pragma once

#include "input/controller/ControllerActions.h"

namespace sod {

class ControllerDevice;

/// One local user's controller, as actions.
class ControllerActionManager {
public:
    ControllerActionButton* CreateButtonMapping(const std::string& id);
    ControllerActionAxis* CreateAxisMapping(const std::string& id, bool timeBased, float axisScale);
    ControllerActionVector* CreateVectorMapping(const std::string& id, ControllerActionAxis* axisX,
                                                ControllerActionAxis* axisY);
    ControllerDevice* ActiveController() const;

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
