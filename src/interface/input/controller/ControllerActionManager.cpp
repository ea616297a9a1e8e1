/*
 * Holds one user's named button, axis and vector actions and decides, frame by frame, which pad
 * drives them. `OnUpdate` chooses from the lists that `ControllerDeviceManager::UpdateDevices`
 * fills, so it sees this frame's input only when it runs after that. The choice is kept in
 * `_controller`, which `ActiveController` hands out for the action queries. A forced pad suspends
 * the choosing until null is forced. The static queries go through `Instance`, which `Create` sets
 * and the destructor clears.
 */
#include "interface/input/controller/ControllerActionManager.h"

#include "framework/input/Keyboard.h"
#include "framework/platform/QelPlatform.h"
#include "framework/platform/users/LocalUser.h"
#include "framework/platform/users/UserManagement.h"
#include "framework/runner/XNAEmberRunner.h"
#include "interface/core/GUIInstance.h"
#include "interface/input/controller/ControllerDeviceManager.h"
#include "interface/input/controller/GUIControllerHardwareProfile.h"
#include "interface/input/cursors/CursorManager.h"
#include "interface/input/keyboard/GUIKeyboardMappings.h"
#include "interface/layouts/ControlsBanner_Layout.h"
#include "interface/menus/GUISettings.h"

namespace sod {
namespace {

template <class Action>
Action* FindById(std::deque<Action>& actions, std::string_view id) {
    // A linear search in order of creation: of two actions with the same id, the earlier is found.
    const auto found = std::ranges::find(actions, id, &Action::Id);
    return found != actions.end() ? &*found : nullptr;
}

/// While a pad is being taught, its buttons must not work the interface.
bool TeachingPad() {
    return GUIControllerHardwareProfile::Enabled && GUIInstance::Active->GUISettings->Visible();
}

// The device must not be null, since it is dereferenced at once.
bool MayUse(const std::shared_ptr<ControllerDevice>& device) {
    return UserManagement::CanControllerBeUsedForPlayer(*device, Deref(LocalUser::Active));
}

} // namespace

std::unique_ptr<ControllerActionManager> ControllerActionManager::Create() {
    auto manager = std::make_unique<ControllerActionManager>();
    Instance = manager.get();
    return manager;
}

ControllerActionManager::~ControllerActionManager() {
    // A later `Create` may already have put another manager here, and that one must stay.
    if (Instance == this) {
        Instance = nullptr;
    }
}

bool ControllerActionManager::AnyControllerConnected() {
    if (Instance == nullptr || TeachingPad() ||
        (CursorManager::Instance != nullptr && CursorManager::Instance->ActivateMouseMode)) {
        return false;
    }
    if (QelPlatform::IsCurrentPlatform(QelPlatformType::Mobile) && !XNAEmberRunner::MobileControllerLocked()) {
        return false;
    }
    const ControllerDeviceManager* devices = ControllerDeviceManager::Instance();
    // A forced pad counts even when the list of attached devices is empty.
    return Instance->_forcedActiveController || (devices != nullptr && !devices->AttachedDevices.empty());
}

Controller::Axis ControllerActionManager::GetAxisThreshold(Controller::AxisButtons button, float& threshold) {
    const Controller::Axis axis = Controller::AxisOf(button);
    // Directions come in pairs, the negative one first. `LeftAxis_Up` is 2, which gives axis 1,
    // `LeftYAxis`, and -0.25; `DPadAxis_Right` is 9, which gives axis 4, `DPadXAxis`, and 0.25.
    // `Count` belongs to no axis and gets 0.
    threshold = axis == Controller::Axis::Count ? 0 : static_cast<int>(button) % 2 == 0 ? -0.25f : 0.25f;
    return axis;
}

ControllerActionButton* ControllerActionManager::CreateButtonMapping(const std::string& id) {
    // Appending to a deque moves no element, so pointers given out earlier stay good. A vector
    // would break them, and with them the X and Y of the vector actions.
    ControllerActionButton& action = _buttonMappings.emplace_back();
    action.Id = id;
    action.DisplayPriority = ControlsBanner_Layout::GetMappingPriority(id);
    return &action;
}

ControllerActionAxis* ControllerActionManager::CreateAxisMapping(const std::string& id, bool timeBased,
                                                                 float axisScale) {
    ControllerActionAxis& action = _axisMappings.emplace_back();
    action.Id = id;
    action.TimeBased = timeBased;
    action.Scale = axisScale;
    return &action;
}

ControllerActionVector* ControllerActionManager::CreateVectorMapping(const std::string& id, ControllerActionAxis* axisX,
                                                                     ControllerActionAxis* axisY) {
    ControllerActionVector& action = _vectorMappings.emplace_back();
    action.Id = id;
    action.X = axisX;
    action.Y = axisY;
    action.DisplayPriority = ControlsBanner_Layout::GetMappingPriority(id);
    return &action;
}

ControllerActionButton* ControllerActionManager::GetButtonMapping(std::string_view id) {
    return FindById(_buttonMappings, id);
}

ControllerActionAxis* ControllerActionManager::GetAxisMapping(std::string_view id) {
    return FindById(_axisMappings, id);
}

ControllerActionVector* ControllerActionManager::GetVectorMapping(std::string_view id) {
    return FindById(_vectorMappings, id);
}

void ControllerActionManager::OnUpdate(float) {
    const ControllerDeviceManager& devices = Deref(ControllerDeviceManager::Instance());
    if (_forcedActiveController) {
        // The forced pad is kept whether or not it is touched; only the flag follows its use.
        _controllerActive = devices.ActiveControllers.Contains(_forcedActiveController);
        return;
    }
    if (devices.AttachedDevices.empty()) {
        _controller.reset();
        _controllerActive = false;
        return;
    }

    // A pad that is being used wins over the one chosen before, so picking up another pad is
    // enough to switch to it.
    const int inUse = devices.ActiveControllers.FindIndex(MayUse);
    _controllerActive = inUse >= 0;
    if (_controllerActive) {
        // With nothing in use the old choice stands while it is attached and allowed. The order of
        // the tests matters: a null `_controller` is not in the list, so `MayUse` is not reached
        // with it.
        _controller = devices.ActiveControllers[inUse];
    } else if (!devices.AttachedDevices.Contains(_controller) || !MayUse(_controller)) {
        // Pulled out, or taken up by somebody who has joined with it.
        _controller.reset();
        // The loop runs to the end, so the last allowed pad is taken, whereas among pads in use
        // the first one is.
        for (const auto& device : devices.AttachedDevices) {
            if (MayUse(device)) {
                _controller = device;
            }
        }
    }
}

void ControllerActionManager::HearFreshPresses() {
    using Entry = ControllerActionButton::Entry;
    // Looks at the last frame, not this one: an input that went down just now was not held then,
    // so its action is freed in time to hear it. Without a pad, its buttons and axes count as let
    // go.
    const auto wasHeld = [this](const Entry& entry) {
        switch (entry.MappingType) {
        case Entry::Kind::InputKey:
            return Keyboard::LastEmberKeys.Contains(entry.InputKey);
        case Entry::Kind::Button:
            return _controller && _controller->PreviousKeyState_[entry.Button];
        case Entry::Kind::Axis:
            // Any deflection counts, on either side and below the entry's threshold.
            return _controller && _controller->PreviousAxisValue[entry.Axis0] != 0;
        }
        return false;
    };
    for (ControllerActionButton& action : _buttonMappings) {
        // The flag can only be lifted here, not set. An action without entries has nothing to wait
        // for and is freed.
        action.DisableUnitlClear = action.DisableUnitlClear && std::ranges::any_of(action._entries, wasHeld);
    }
}

void ControllerActionManager::ForceActiveController(const std::shared_ptr<ControllerDevice>& controller) {
    // A user's state is loaded again before each draw, and that must not lose the pad chosen for this frame.
    if (controller || _forcedActiveController) {
        _controller = controller;
    }
    // Going from a forced pad to null also empties `_controller`, until `OnUpdate` picks again.
    _forcedActiveController = controller;
}

ControllerDevice* ControllerActionManager::ActiveController() const {
    return GUIInstance::Active->GUIKeyboardMappings->KeyboardEnabled() ? nullptr : _controller.get();
}

bool ControllerActionManager::HasController() const {
    // Unlike `ActiveController`, this does not ask whether the keyboard is enabled.
    return _controller && !TeachingPad();
}

} // namespace sod
