// Named actions and the inputs that drive them. Every query takes `ControllerActionManager::ActiveController()`, which
// is null in keyboard-and-mouse play; the query then falls through to the linked keyboard action.
#pragma once

#include "engine/input/KeyCode.h"
#include "interface/input/controller/ControllerInputs.h"

namespace sod {

class ControllerDevice;

class ControllerActionButton {
public:
    /// Up to two modifier buttons, each of which must be held or must not be.
    struct RequiredButtonState {
        /// A modifier counts only if it went down before the control it modifies, held for `buttonPressTime`.
        bool Valid(const ControllerDevice* device, float buttonPressTime) const;
        /// For an axis, where a forbidden modifier gets in the way however late it came.
        bool Active(const ControllerDevice* device, float buttonPressTime, float axisValue) const;
        /// Keeps the held modifiers from firing actions of their own when they are let go.
        void ConsumeModifiers(ControllerDevice* device) const;
        bool Requires(Controller::Buttons held) const {
            return (Button == held && state) || (Button2 == held && state2);
        }

        Controller::Buttons Button = Controller::Buttons::Count;
        bool state = false;
        Controller::Buttons Button2 = Controller::Buttons::Count;
        bool state2 = false;
    };
    /// Null asks nothing.
    using Requirement = std::shared_ptr<RequiredButtonState>;

    struct Entry {
        enum class Kind { Axis, Button, InputKey };

        Kind MappingType = Kind::Button;
        Controller::Axis Axis0 = Controller::Axis::Count;
        /// Passed at or beyond it, on its side of zero.
        float Threshold = 0;
        Controller::Buttons Button = Controller::Buttons::Count;
        KeyCode InputKey = KeyCode::None;
        /// This entry's answer is final even when it is no.
        bool IgnoreOthersIfExists = false;
        Requirement RequiredState{};
    };

    void MapButton(Controller::Buttons button, Requirement requiredButtonState, bool ignoreOthersIfExists);
    void MapAxis(Controller::Axis axis, float threshold, Requirement requiredButtonState, bool ignoreOthersIfExists);
    void MapAxisButton(Controller::AxisButtons button, Requirement requiredButtonState, bool ignoreOthersIfExists);
    void MapKey(KeyCode key, bool ignoreOthersIfExists);
    void Clear() { _entries.Clear(); }

    bool HasMapping() const { return !_entries.empty(); }
    Entry& FirstEntry() { return _entries[0]; }
    const Entry& FirstEntry() const { return _entries[0]; }
    const Requirement& RequiredState() const { return FirstEntry().RequiredState; }
    /// Null past the end.
    Entry* GetEntry(int index) { return _entries.IndexInRange(index) ? &_entries[index] : nullptr; }

    // Held, pressed in this frame, and released in this frame.
    bool GetButtonState(ControllerDevice* controller);
    bool GetButtonDown(ControllerDevice* controller);
    bool GetButtonUp(ControllerDevice* controller);

    /// The modifiers of the first entry are as it wants them.
    bool RequiredStateValid(const ControllerDevice* controller) const;
    /// The two answer to the same input of a pad.
    bool Conflicts(const ControllerActionButton* other) const;

    std::string Id;
    bool Enabled = true;
    /// The action is deaf until its inputs have been let go. `GetButtonDown` pays no heed to this.
    bool DisableUnitlClear = false;
    /// Its place in the controls banner.
    int DisplayPriority = 0;
    ControllerActionButton* LinkedAction = nullptr;
    List<Entry> _entries;
};

class ControllerActionAxis {
public:
    using Requirement = ControllerActionButton::Requirement;

    struct Entry {
        enum class Kind { SingleAxis, Keys };

        Kind MappingType = Kind::SingleAxis;
        Controller::Axis Axis0 = Controller::Axis::Count;
        /// The dead zone.
        float Threshold = 0;
        /// The keys for -1 and for +1.
        KeyCode Key0 = KeyCode::None;
        KeyCode Key1 = KeyCode::None;
        Requirement RequiredState{};
    };

    /// This frame's length in seconds.
    static inline float ElapsedTime = 0;

    void MapAxis(Controller::Axis axis, float threshold, Requirement requiredButtonState);
    void MapKeys(KeyCode key0, KeyCode key1);
    void Clear() { _entries.Clear(); }

    bool HasMapping() const { return !_entries.empty(); }
    Entry& FirstEntry() { return _entries[0]; }
    const Entry& FirstEntry() const { return _entries[0]; }
    const Requirement& RequiredState() const { return FirstEntry().RequiredState; }

    /// That of the first entry which is not at rest.
    float GetValue(ControllerDevice* controller) const;
    bool Active(ControllerDevice* controller) const;
    bool RequiredStateValid(const ControllerDevice* controller) const;

    std::string Id;
    bool Enabled = true;
    /// The value is multiplied by `ElapsedTime`.
    bool TimeBased = true;
    float Scale = 1;
    List<Entry> _entries;
};

class ControllerActionVector {
public:
    using Requirement = ControllerActionButton::Requirement;

    /// At rest, that of the linked vector.
    Vector2 GetValue(ControllerDevice* controller);

    bool HasMapping() const;
    bool HasMappingExcludeLinked() const { return X->HasMapping() && Y->HasMapping(); }
    /// Null when neither this vector nor the linked one is bound.
    ControllerActionAxis* MappedX() const;
    Requirement RequiredState() const;
    Requirement RequiredStateExcludeLinked() const { return X->HasMapping() ? X->RequiredState() : nullptr; }
    bool Active(ControllerDevice* controller) const;
    bool RequiredStateValid(const ControllerDevice* controller) const;

    std::string Id;
    ControllerActionAxis* X = nullptr;
    ControllerActionAxis* Y = nullptr;
    int DisplayPriority = 0;
    ControllerActionVector* LinkedAction = nullptr;
    bool Enabled = true;
    /// The vector reads zero until it has come to rest.
    bool DisabledUntilClear = false;
};

} // namespace sod
