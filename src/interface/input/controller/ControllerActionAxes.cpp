/*
 * Turns sticks and pairs of keys into signed values for movement and aiming. An axis asks its
 * entries in the order they were mapped and takes the first value that is not zero; a vector joins
 * two axes and turns to its linked action when both are at rest. Reading a value is not free of
 * effects: a stick entry marks its shoulder buttons as used, and a vector may lift its own block.
 * The checks of required buttons look at the first entry alone.
 */
#include "interface/core/GUIInstance.h"
#include "interface/input/controller/ControllerActions.h"
#include "interface/input/controller/ControllerDevice.h"
#include "interface/input/keyboard/GUIKeyboardMappings.h"
#include "interface/input/keyboard/KeyboardInput.h"
#include "interface/overlays/TextInput.h"

namespace sod {
namespace {

using Entry = ControllerActionAxis::Entry;

/// The dead zone is cut out, and the rest stretched so that full tilt stays 1.
float StickValue(const Entry& entry, ControllerDevice* device) {
    if (device == nullptr) {
        return 0;
    }
    const float tilt = device->AxisValue[entry.Axis0];
    // At the threshold itself the result is still 0, so the value grows from 0 without a jump.
    if (Abs(tilt) <= entry.Threshold) {
        return 0;
    }
    if (entry.RequiredState) {
        if (!entry.RequiredState->Valid(device, device->AxisTime_[entry.Axis0])) {
            return 0;
        }
        // Only once the stick really acts, so that letting go of the shoulder afterwards does not
        // count as a tap of it.
        entry.RequiredState->ConsumeModifiers(device);
    }
    // With a threshold of 0.2, a tilt of 0.6 gives 0.4 / 0.8 = 0.5, and -0.6 gives -0.5.
    return (tilt - std::copysign(entry.Threshold, tilt)) / (1 - entry.Threshold);
}

float KeysValue(const Entry& entry) {
    if (Main::AreKeysForWriting() || !GUIInstance::Active->GUIKeyboardMappings->KeyboardEnabled()) {
        return 0;
    }
    // Key1 is the positive end and Key0 the negative; both together cancel out.
    return (KeyboardInput::GetKey(entry.Key1) ? 1.0f : 0.0f) - (KeyboardInput::GetKey(entry.Key0) ? 1.0f : 0.0f);
}

bool AtRest(Vector2 value) {
    // The squared length saves a root; it stands for a length below 0.00001.
    return value.LengthSquared() < 1e-10f;
}

} // namespace

void ControllerActionAxis::MapAxis(Controller::Axis axis, float threshold, Requirement requiredButtonState) {
    _entries.Add({.Axis0 = axis, .Threshold = threshold, .RequiredState = std::move(requiredButtonState)});
}

void ControllerActionAxis::MapKeys(KeyCode key0, KeyCode key1) {
    _entries.Add({.MappingType = Entry::Kind::Keys, .Key0 = key0, .Key1 = key1});
}

float ControllerActionAxis::GetValue(ControllerDevice* controller) const {
    if (!Enabled) {
        return 0;
    }
    for (const Entry& entry : _entries) {
        const float raw = entry.MappingType == Entry::Kind::Keys ? KeysValue(entry) : StickValue(entry, controller);
        // A time-based axis gives the amount for this frame: 0.5 over 0.02 seconds at a scale of
        // 10 is 0.1.
        const float value = (TimeBased ? raw * ElapsedTime : raw) * Scale;
        if (value != 0) {
            return value;
        }
    }
    return 0;
}

// Needs a controller even if the value comes from keys. As it calls GetValue, it also uses up the
// modifiers.
bool ControllerActionAxis::Active(ControllerDevice* controller) const {
    if (controller == nullptr || !HasMapping()) {
        return false;
    }
    const float value = GetValue(controller);
    return value != 0 &&
           (!RequiredState() || RequiredState()->Active(controller, controller->AxisTime_[FirstEntry().Axis0], value));
}

bool ControllerActionAxis::RequiredStateValid(const ControllerDevice* controller) const {
    if (controller == nullptr || !HasMapping()) {
        return false;
    }
    return !RequiredState() || RequiredState()->Valid(controller, controller->AxisTime_[FirstEntry().Axis0]);
}

Vector2 ControllerActionVector::GetValue(ControllerDevice* controller) {
    Vector2 value;
    if (Enabled) {
        value.X = X != nullptr ? X->GetValue(controller) : 0;
        value.Y = Y != nullptr ? Y->GetValue(controller) : 0;
    }
    // A disabled vector still gets here, so its linked action can answer for it.
    if (AtRest(value) && LinkedAction != nullptr) {
        value = LinkedAction->GetValue(controller);
    }
    // A blocked vector gives zero until a call finds it at rest, counting the linked action too. A
    // stick that was already tilted must therefore return to the middle first.
    DisabledUntilClear = DisabledUntilClear && !AtRest(value);
    return DisabledUntilClear ? Vector2::Zero : value;
}

bool ControllerActionVector::HasMapping() const {
    return HasMappingExcludeLinked() || (LinkedAction != nullptr && LinkedAction->HasMapping());
}

// The vector's own axis goes before the linked one; null if neither is mapped. X itself must be
// set.
ControllerActionAxis* ControllerActionVector::MappedX() const {
    if (X->HasMapping()) {
        return X;
    }
    return LinkedAction != nullptr && LinkedAction->HasMapping() ? LinkedAction->X : nullptr;
}

ControllerActionVector::Requirement ControllerActionVector::RequiredState() const {
    if (X->HasMapping()) {
        return X->RequiredState();
    }
    return LinkedAction != nullptr && LinkedAction->HasMapping() ? LinkedAction->RequiredState() : nullptr;
}

bool ControllerActionVector::Active(ControllerDevice* controller) const {
    return X->Active(controller) || Y->Active(controller) ||
           (LinkedAction != nullptr && LinkedAction->Active(controller));
}

// Unlike Active, this needs both axes, and the linked action is not asked.
bool ControllerActionVector::RequiredStateValid(const ControllerDevice* controller) const {
    return X->RequiredStateValid(controller) && Y->RequiredStateValid(controller);
}

} // namespace sod
