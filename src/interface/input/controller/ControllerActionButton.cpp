/*
 * Answers whether an action is held, was just pressed or was just released, from keys, pad buttons
 * and stick directions alike. Ask walks through an action's entries and then those of its linked
 * actions, and hands each to the function for its kind, until one says yes or silences the query.
 * Shoulder buttons serve as modifiers: an entry may require them, and one that was used is marked
 * on the device so that its release does nothing. Queries therefore change state, both there and
 * in DisableUnitlClear, which keeps an action quiet until its input is let go.
 */
#include "framework/platform/users/LocalUser.h"
#include "framework/runner/XNAEmberRunner.h"
#include "interface/core/GUIInstance.h"
#include "interface/input/controller/ControllerActionManager.h"
#include "interface/input/controller/ControllerDevice.h"
#include "interface/input/cursors/XNAUIInputLayer.h"
#include "interface/input/keyboard/GUIKeyboardMappings.h"
#include "interface/input/keyboard/KeyboardInput.h"
#include "interface/input/touch/GUIVirtualInputController.h"
#include "interface/overlays/TextInput.h"

namespace sod {
namespace {

using Controller::Buttons;
using Entry = ControllerActionButton::Entry;

constexpr float kTapTime = ControllerDevice::kTapTime;

enum class Query { Held, Pressed, Released };

/// `Silenced` ends the whole query with a no.
enum class Answer { No, Yes, Silenced };

// How long the input has been down, to compare with its modifiers. Keys have no such time here and
// count as held for a tap, so a shoulder modifies a key only once it has been down that long.
float PressTime(const Entry& entry, const ControllerDevice* device) {
    switch (entry.MappingType) {
    case Entry::Kind::Button:
        return device->KeyTime_[entry.Button];
    case Entry::Kind::Axis:
        return device->AxisTime_[entry.Axis0];
    default:
        return kTapTime;
    }
}

Answer IfModifiersAgree(bool input, const Entry& entry, ControllerDevice* device) {
    if (!input) {
        return Answer::No;
    }
    if (entry.RequiredState) {
        if (!entry.RequiredState->Valid(device, PressTime(entry, device))) {
            return Answer::No;
        }
        // Comes last, since a shoulder is used up only when the input acts. AskButton then ignores
        // that shoulder's release.
        entry.RequiredState->ConsumeModifiers(device);
    }
    return Answer::Yes;
}

bool KeyboardInUse() {
    const GUIInstance& gui = *GUIInstance::Active;
    // Keys count when the keyboard is enabled, or when touch has the keyboard locked and the
    // virtual controller is not active.
    return gui.GUIKeyboardMappings->KeyboardEnabled() ||
           (XNAEmberRunner::TouchInputKeyboardLocked() && !gui.GUIVirtualInputController->ControllerActive);
}

/// Clicks on the interface, and the keys that modify them, must not act in the world.
bool TakenByInterface(KeyCode key) {
    using enum KeyCode;
    // Other keys keep working in the world while the interface has a cursor.
    constexpr KeyCode kPointerKeys[] = {LeftShift, LeftControl, LeftAlt, Mouse0, Mouse1, Mouse2};
    return std::ranges::count(kPointerKeys, key) > 0 && XNAUIInputLayer::Instance->GetUICursor() != nullptr;
}

/// Guests have no keys, and play on while somebody writes.
bool KeysAreForWriting() {
    return Main::AreKeysForWriting() && Deref(LocalUser::Active).UserIndex == 0;
}

Answer AskKey(ControllerActionButton& action, const Entry& entry, ControllerDevice* device, Query query) {
    const KeyCode key = entry.InputKey;
    if (query == Query::Pressed) {
        // Silenced rather than No, so that neither a later entry nor a linked action can answer
        // instead.
        if (KeysAreForWriting() || !KeyboardInUse()) {
            return Answer::Silenced;
        }
        return IfModifiersAgree(KeyboardInput::GetKeyDown(key) && !TakenByInterface(key), entry, device);
    }

    if (GUIInstance::Active->GUIKeyboardMappings->performingBinding || KeysAreForWriting()) {
        // The key being typed or bound may still be down when that ends. The mark keeps it from
        // acting until it has been let go.
        action.DisableUnitlClear = true;
        return Answer::Silenced;
    }
    const bool raw = query == Query::Held ? KeyboardInput::GetKey(key) : KeyboardInput::GetKeyUp(key);
    const bool input = raw && !TakenByInterface(key) && KeyboardInUse();
    if (!action.DisableUnitlClear) {
        return IfModifiersAgree(input, entry, device);
    }

    // An action stays deaf while any of its keys is down or has only just come up.
    const bool stillInUse = KeyboardInput::GetKeyUp(key) || (query == Query::Held ? input : KeyboardInput::GetKey(key));
    if (stillInUse) {
        return Answer::Silenced;
    }
    // A key still in use would have ended the query above, so reaching the last entry means that
    // none before it was. Clearing earlier would free the action while a later key is still down.
    if (&entry == &action._entries.Last()) {
        action.DisableUnitlClear = false;
    }
    // The query that lifts the block still says no; the action works from the next one on.
    return Answer::No;
}

Answer AskButton(ControllerActionButton& action, const Entry& entry, ControllerDevice& device, Query query) {
    const Buttons button = entry.Button;
    if (query == Query::Pressed) {
        return IfModifiersAgree(device.KeyStateDown_[button], entry, &device);
    }
    if (action.DisableUnitlClear) {
        // The previous state counts too, so the frame of the release is swallowed as well. The
        // block lifts once the button was up in both frames.
        action.DisableUnitlClear = device.KeyState_[button] || device.PreviousKeyState_[button];
        return Answer::No;
    }
    if (query == Query::Held) {
        return IfModifiersAgree(device.KeyState_[button], entry, &device);
    }

    const bool shoulder = button == Buttons::ShoulderLeft || button == Buttons::ShoulderRight;
    // A shoulder acts by itself only as a short tap. Held for the tap time or longer, or used with
    // another input, it was a modifier and its release is ignored.
    const bool wasModifier = shoulder && (device.KeyTime_[button] >= kTapTime || device.KeyConsumed_[button]);
    return IfModifiersAgree(device.KeyStateUp_[button] && !wasModifier, entry, &device);
}

/// The directions of the right stick are shortcuts, and only the one in which it went farthest is meant: who heals with
/// a slanted thumb must not also drink what the direction below stands for.
bool IsPushedAside(Controller::Axis axis, const ControllerDevice& device) {
    using enum Controller::Axis;
    const float x = Abs(device.AxisValue[RightXAxis]);
    const float y = Abs(device.AxisValue[RightYAxis]);
    // At 0.9 across and 0.7 down, the vertical axis is pushed aside. If both are equal, neither
    // is, and other axes are never affected.
    return (axis == RightXAxis && x < y) || (axis == RightYAxis && y < x);
}

Answer AskAxis(ControllerActionButton& action, const Entry& entry, ControllerDevice& device, Query query) {
    // The sign of the threshold is the direction. Multiplying by it lets one comparison serve
    // both: a threshold of -0.5 and a value of -0.8 become 0.5 and 0.8.
    const float side = entry.Threshold >= 0 ? 1.0f : -1.0f;
    const float threshold = entry.Threshold * side;
    const float now = device.AxisValue[entry.Axis0] * side;
    const float before = device.PreviousAxisValue[entry.Axis0] * side;

    if (query == Query::Pressed) {
        // A press is the frame in which the threshold is crossed: 0.4 before and 0.6 now counts
        // for 0.5, but 0.6 in both does not.
        return IfModifiersAgree(now >= threshold && before < threshold && !IsPushedAside(entry.Axis0, device), entry,
                                &device);
    }
    if (query == Query::Held) {
        if (action.DisableUnitlClear) {
            // As with buttons, the axis must have been below the threshold in both frames before
            // the action can be held again.
            action.DisableUnitlClear = now >= threshold || before >= threshold;
            return Answer::No;
        }
        return IfModifiersAgree(now >= threshold && !IsPushedAside(entry.Axis0, device), entry, &device);
    }

    if (action.DisableUnitlClear && (now > threshold || before > threshold)) {
        return Answer::No;
    }
    action.DisableUnitlClear = false;
    return IfModifiersAgree(now < threshold && before >= threshold, entry, &device);
}

/// What is pressed with a shoulder that is held, and so has another meaning, does nothing by itself until it is let go,
/// even if the shoulder comes up first. A tapped one leaves it alone.
bool MayAct(const Entry& entry, ControllerDevice& device) {
    const ControllerActionButton::Requirement& required = entry.RequiredState;
    if (!required) {
        return true;
    }
    const bool isAxis = entry.MappingType == Entry::Kind::Axis;
    // A reference into the device, so the mark set below outlasts this call and is seen by other
    // actions on the same input.
    bool& consumed = isAxis ? device.AxisConsumed_[entry.Axis0] : device.KeyConsumed_[entry.Button];
    // The entry wants no shoulder, so it gives way once the input has been used together with one.
    if (!required->state && !required->state2) {
        return !consumed;
    }
    // Multiplying both sides by the threshold keeps the comparison right for either direction: for
    // -0.5, a value of -0.8 gives 0.4 against 0.25.
    const bool held = isAxis ? device.AxisValue[entry.Axis0] * entry.Threshold >= entry.Threshold * entry.Threshold
                             : device.KeyState_[entry.Button];
    const float modifierTime = device.KeyTime_[required->state ? required->Button : required->Button2];
    // Marks the input for the plain entries but does not hold back this one, which is the
    // combination itself. A shoulder held for less than the tap time leaves no mark.
    consumed |= held && modifierTime >= kTapTime && required->Valid(&device, PressTime(entry, &device));
    return true;
}

bool Ask(ControllerActionButton* action, ControllerDevice* device, Query query) {
    for (; action != nullptr; action = action->LinkedAction) {
        // Enabled is tested here and not before the loop, so a disabled action skips its own
        // entries but still passes the query to its linked one.
        for (int i = 0; action->Enabled && i < action->_entries.Count(); i++) {
            const Entry& entry = action->_entries[i];
            // Without a pad only keys can answer.
            if (entry.MappingType != Entry::Kind::InputKey && device == nullptr) {
                continue;
            }
            const Answer answer = entry.MappingType == Entry::Kind::InputKey ? AskKey(*action, entry, device, query)
                                  : !MayAct(entry, *device)                  ? Answer::No
                                  : entry.MappingType == Entry::Kind::Button ? AskButton(*action, entry, *device, query)
                                                                             : AskAxis(*action, entry, *device, query);
            // An entry with IgnoreOthersIfExists has the last word even when it says no. Silenced
            // ends the query in the same way and comes out as false.
            if (answer != Answer::No || entry.IgnoreOthersIfExists) {
                return answer == Answer::Yes;
            }
        }
        // A phone's keys count beside its touch controls, though a pad may be plugged in as well.
        if (device != nullptr && !KeyboardInUse() && (!action->Enabled || query != Query::Held)) {
            // With a pad and no keyboard in use, only the held query of an enabled action goes on
            // to the linked one.
            return false;
        }
    }
    return false;
}

} // namespace

// Judges by order as well as by state: a wanted button must have been down at least as long as the
// input, and an unwanted one may be down only if it came later.
bool ControllerActionButton::RequiredButtonState::Valid(const ControllerDevice* device, float buttonPressTime) const {
    if (device == nullptr) {
        return false;
    }
    for (const auto& [button, wanted] : {std::pair(Button, state), std::pair(Button2, state2)}) {
        // Count stands for no button, so that half of the requirement is left out.
        if (button == Buttons::Count) {
            continue;
        }
        const bool held = device->KeyState_[button];
        // Times count up while a button is down. A shoulder at 0.3 seconds came before an input at
        // 0.1; equal times do not count as later.
        const bool cameLater = device->KeyTime_[button] < buttonPressTime;
        if (wanted && (!held || cameLater)) {
            return false;
        }
        if (!wanted && held) {
            return cameLater;
        }
    }
    return true;
}

// Stricter than Valid: an unwanted button must be up, even if it came after the input.
bool ControllerActionButton::RequiredButtonState::Active(const ControllerDevice* device, float buttonPressTime,
                                                         float axisValue) const {
    const auto agrees = [&](Buttons button, bool wanted) {
        return button == Buttons::Count ||
               (device->KeyState_[button] == wanted && (!wanted || device->KeyTime_[button] >= buttonPressTime));
    };
    return device != nullptr && axisValue != 0 && agrees(Button, state) && agrees(Button2, state2);
}

// Only the wanted buttons are marked; one that must be up took no part in the action.
void ControllerActionButton::RequiredButtonState::ConsumeModifiers(ControllerDevice* device) const {
    for (const auto& [button, wanted] : {std::pair(Button, state), std::pair(Button2, state2)}) {
        if (button != Buttons::Count && wanted) {
            device->KeyConsumed_[button] = true;
        }
    }
}

// Entries are asked in the order in which they are mapped, so an earlier one with
// ignoreOthersIfExists shuts out those added after it.
void ControllerActionButton::MapButton(Buttons button, Requirement requiredButtonState, bool ignoreOthersIfExists) {
    _entries.Add({.MappingType = Entry::Kind::Button,
                  .Button = button,
                  .IgnoreOthersIfExists = ignoreOthersIfExists,
                  .RequiredState = std::move(requiredButtonState)});
}

// A negative threshold maps the axis's negative direction.
void ControllerActionButton::MapAxis(Controller::Axis axis, float threshold, Requirement requiredButtonState,
                                     bool ignoreOthersIfExists) {
    _entries.Add({.MappingType = Entry::Kind::Axis,
                  .Axis0 = axis,
                  .Threshold = threshold,
                  .IgnoreOthersIfExists = ignoreOthersIfExists,
                  .RequiredState = std::move(requiredButtonState)});
}

void ControllerActionButton::MapAxisButton(Controller::AxisButtons button, Requirement requiredButtonState,
                                           bool ignoreOthersIfExists) {
    float threshold = 0;
    // Gives the axis and also fills in the threshold, whose sign tells the two directions of an
    // axis apart.
    const Controller::Axis axis = ControllerActionManager::GetAxisThreshold(button, threshold);
    MapAxis(axis, threshold, std::move(requiredButtonState), ignoreOthersIfExists);
}

void ControllerActionButton::MapKey(KeyCode key, bool ignoreOthersIfExists) {
    _entries.Add({.MappingType = Entry::Kind::InputKey, .InputKey = key, .IgnoreOthersIfExists = ignoreOthersIfExists});
}

bool ControllerActionButton::GetButtonState(ControllerDevice* controller) {
    return Ask(this, controller, Query::Held);
}

bool ControllerActionButton::GetButtonDown(ControllerDevice* controller) {
    return Ask(this, controller, Query::Pressed);
}

bool ControllerActionButton::GetButtonUp(ControllerDevice* controller) {
    return Ask(this, controller, Query::Released);
}

// True whenever there is nothing to check, including when there is no controller.
bool ControllerActionButton::RequiredStateValid(const ControllerDevice* controller) const {
    return !HasMapping() || controller == nullptr || !RequiredState() ||
           RequiredState()->Valid(controller, PressTime(FirstEntry(), controller));
}

// Compares only the first entries, and keys never conflict. The fields that an entry's kind does
// not use keep their defaults, so one comparison fits both buttons and axes. Opposite directions
// of a stick differ in the threshold and do not conflict.
bool ControllerActionButton::Conflicts(const ControllerActionButton* other) const {
    if (!HasMapping() || !other->HasMapping()) {
        return false;
    }
    const Entry& mine = FirstEntry();
    const Entry& theirs = other->FirstEntry();
    if (mine.MappingType != theirs.MappingType || mine.MappingType == Entry::Kind::InputKey ||
        mine.Button != theirs.Button || mine.Axis0 != theirs.Axis0 || mine.Threshold != theirs.Threshold) {
        return false;
    }
    // An entry without a requirement acts whatever the shoulders do, so it clashes with any other
    // on the same input.
    if (!mine.RequiredState || !theirs.RequiredState) {
        return true;
    }
    const auto agreeOn = [&](Buttons shoulder) {
        return mine.RequiredState->Requires(shoulder) == theirs.RequiredState->Requires(shoulder);
    };
    // A difference in one shoulder is enough to keep two actions apart: the same button with the
    // left shoulder and without it does not conflict.
    return agreeOn(Buttons::ShoulderLeft) && agreeOn(Buttons::ShoulderRight);
}

} // namespace sod
