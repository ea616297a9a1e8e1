#pragma once

#include <deque>

#include "interface/input/controller/ControllerActions.h"

namespace sod {

/// One local user's actions, which it owns for as long as the user stays, and the pad that they read.
class ControllerActionManager {
public:
    /// The current user's.
    static inline ControllerActionManager* Instance = nullptr;

    /// The new manager becomes `Instance`.
    static std::unique_ptr<ControllerActionManager> Create();
    ~ControllerActionManager();

    /// Whether the interface should present itself for a gamepad.
    static bool AnyControllerConnected();
    static Controller::Axis GetAxisThreshold(Controller::AxisButtons button, float& threshold);

    ControllerActionButton* CreateButtonMapping(const std::string& id);
    ControllerActionAxis* CreateAxisMapping(const std::string& id, bool timeBased, float axisScale);
    ControllerActionVector* CreateVectorMapping(const std::string& id, ControllerActionAxis* axisX,
                                                ControllerActionAxis* axisY);

    // Null when no action of the kind has the id.
    ControllerActionButton* GetButtonMapping(std::string_view id);
    ControllerActionAxis* GetAxisMapping(std::string_view id);
    ControllerActionVector* GetVectorMapping(std::string_view id);

    /// Once a frame: picks the user's pad, unless one is forced.
    void OnUpdate(float elapsedTime);
    /// For whoever turns from keys to a pad or back. Nobody has noticed meanwhile that the others were let go, and
    /// whatever waits for that would miss the first press.
    void HearFreshPresses();
    /// Null lets `OnUpdate` choose.
    void ForceActiveController(const std::shared_ptr<ControllerDevice>& controller);

    /// What to pass to the actions: null in keyboard-and-mouse play.
    ControllerDevice* ActiveController() const;
    bool HasController() const;
    /// The user's pad is in use in this frame.
    bool IsControllerActive() const { return _controllerActive; }

private:
    std::deque<ControllerActionAxis> _axisMappings;
    std::deque<ControllerActionButton> _buttonMappings;
    std::deque<ControllerActionVector> _vectorMappings;
    std::shared_ptr<ControllerDevice> _controller;
    bool _controllerActive = false;
    std::shared_ptr<ControllerDevice> _forcedActiveController;
};

} // namespace sod
