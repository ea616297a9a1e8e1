#pragma once

// A setting is one row of SwitchTable.cpp, ChoiceTable.cpp or SliderTable.cpp, and this is what such a row can say.

#include "interface/menus/GUISettingID.h"

namespace sod {

class Preferences;

/// Reaches a setting's value as a number, whatever its type.
struct SettingValue {
    /// How config.json writes it.
    enum class Form { Flag, Whole, Fraction };

    Form form = Form::Flag;
    float (*get)() = nullptr;
    void (*set)(float value) = nullptr;
};

/// For a value that is more than a variable: `get`, a lambda, returns it, and `set` takes the new number.
template <class Get>
    requires std::is_class_v<Get>
constexpr SettingValue Through(Get, void (*set)(float value)) {
    using Value = std::invoke_result_t<Get>;
    constexpr auto form = std::is_same_v<Value, bool>       ? SettingValue::Form::Flag
                          : std::is_floating_point_v<Value> ? SettingValue::Form::Fraction
                                                            : SettingValue::Form::Whole;
    return {form, [] { return static_cast<float>(Get{}()); }, set};
}

template <class Reach>
constexpr SettingValue VariableAt(Reach) {
    using Variable = std::remove_reference_t<std::invoke_result_t<Reach>>;
    return Through([] { return Variable(Reach{}()); },
                   [](float value) {
                       if constexpr (std::is_floating_point_v<Variable>) {
                           Reach{}() = static_cast<Variable>(value);
                       } else {
                           Reach{}() = static_cast<Variable>(ToInt(Round(value)));
                       }
                   });
}

/// For a value that is a variable, or what a call returns a reference to.
#define SETTING_AT(variable) VariableAt([]() -> auto& { return variable; })

struct SettingOption {
    constexpr SettingOption(const char* titleKey = nullptr, int value = -1) : titleKey(titleKey), value(value) {}

    const char* titleKey;
    /// What the setting is while this option is chosen.
    int value;
};

/// An option without a value of its own stands for its place in the list.
struct SettingOptions {
    constexpr SettingOptions(std::initializer_list<SettingOption> options) {
        for (SettingOption option : options) {
            option.value = option.value < 0 ? count : option.value;
            list[count++] = option;
        }
    }

    SettingOption list[9];
    int count = 0;
};

struct SettingRow {
    /// Whoever joins on the same screen chooses for themselves, or shares what the first user chose.
    enum class Guests { Choose, Share };

    GUISettingID id{};
    const char* titleKey = nullptr;
    SettingValue value;

    /// What a new user has and a reset gives back.
    float usual = 0;
    /// In its place where that depends on the device.
    float (*usualHere)() = nullptr;

    /// Its name in config.json. A row without one is not kept.
    const char* key = nullptr;
    /// What config.json may call the values from 0 on.
    std::span<const std::string_view> names{};
    /// Save it by name.
    bool writesName = false;
    /// Save the opposite of the flag.
    bool writesOpposite = false;
    /// The value sorts out wrong numbers itself. Otherwise a stored number that is no option's gives the first option.
    bool takesAnyNumber = false;
    Guests guests = Guests::Choose;

    /// A choice's. A switch has two, for 1 and 0, and names them only if they are not simply on and off.
    SettingOptions options{};

    // A slider's values at its ends, and at its middle if that is not halfway between them.
    float lowest = 0;
    float highest = 1;
    std::optional<float> middle{};
    int steps = 100;
    std::string (*text)(float value) = nullptr;

    float Usual() const { return usualHere != nullptr ? usualHere() : usual; }
    void Reset() const { value.set(Usual()); }
    bool IsOn() const { return value.get() != 0; }
    /// The place of the option that is in force; -1 if none is.
    int ChosenOption() const;

    // Along the slider, from 0 to 1.
    float Position() const;
    void SetPosition(float position) const;

    void Load(const Preferences& settings) const;
    void Save(Preferences& settings) const;
};

// The texts of sliders.
namespace SettingText {

std::string Percent(float fraction);
std::string Seconds(float seconds);
std::string Times(float factor);

} // namespace SettingText

} // namespace sod
