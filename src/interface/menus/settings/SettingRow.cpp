/*
 * Converts a setting between the number behind its `value` and the three other forms it takes: the
 * place of an option, a position along a slider, and an entry in the preferences. A row holds no
 * current value itself; reading and writing go through its two function pointers. Load and Save
 * are counterparts, so a change to how one treats a form has to be made in the other too.
 */
#include "interface/menus/settings/SettingRow.h"

#include "content/localization/DecimalSign.h"
#include "game/saves/Preferences.h"

namespace sod {
namespace {

/// The place of the option with that value; -1 if there is none.
int OptionFor(const SettingOptions& options, int value) {
    for (int place = 0; place < options.count; place++) {
        if (options.list[place].value == value) {
            return place;
        }
    }
    return -1;
}

/// By name or by number; any other text stands for the first.
int NamedValue(std::span<const std::string_view> names, const std::string& text) {
    for (int value = 0; value < std::ssize(names); value++) {
        if (text == names[static_cast<std::size_t>(value)] || text == std::to_string(value)) {
            return value;
        }
    }
    return 0;
}

} // namespace

int SettingRow::ChosenOption() const {
    return OptionFor(options, ToInt(value.get()));
}

// The track is two straight pieces that meet at the middle value, each taking half of it. From 0
// to 10 with middle 1, the value 1 is at 0.5 and 5.5 is at 0.5 + 4.5 / 9 / 2 = 0.75. Neither end
// may equal the middle, or a division by zero follows.
float SettingRow::Position() const {
    const float now = value.get();
    const float halfway = middle.value_or((lowest + highest) / 2);
    // The second comparison turns the first round for a slider that runs downwards. From 1 to 0.8,
    // halfway is 0.9, so 0.95 belongs to the first half and gives 0.25.
    const bool isInFirstHalf = (now <= halfway) == (lowest <= highest);
    return Clamp(isInFirstHalf ? (now - lowest) / (halfway - lowest) / 2
                               : 0.5f + (now - halfway) / (highest - halfway) / 2,
                 0.0f, 1.0f);
}

void SettingRow::SetPosition(float position) const {
    // In double precision, so that a step gives the very number that is shown for it.
    const double step = Round(static_cast<double>(position) * steps) / steps;
    const double first = static_cast<double>(lowest);
    const double last = static_cast<double>(highest);
    const double halfway = middle ? static_cast<double>(*middle) : (first + last) / 2;
    value.set(static_cast<float>(step <= 0.5 ? first + step * 2 * (halfway - first)
                                             : halfway + (step * 2 - 1) * (last - halfway)));
}

void SettingRow::Load(const Preferences& settings) const {
    if (!names.empty()) {
        // The usual value is handed over as a number in text form, which NamedValue understands as
        // well as a name.
        value.set(ToFloat(NamedValue(names, settings.Get(key, std::to_string(ToInt(Usual()))))));
    } else if (value.form == SettingValue::Form::Flag) {
        // The usual flag is turned round before the lookup and the result turned back, so a
        // missing key still gives the usual value.
        value.set(settings.Get(key, (Usual() != 0) != writesOpposite) != writesOpposite ? 1 : 0);
    } else if (value.form == SettingValue::Form::Fraction) {
        value.set(settings.Get(key, Usual()));
    } else {
        const int stored = settings.Get(key, ToInt(Usual()));
        const bool isKnown = takesAnyNumber || options.count == 0 || OptionFor(options, stored) >= 0;
        value.set(ToFloat(isKnown ? stored : options.list[0].value));
    }
}

void SettingRow::Save(Preferences& settings) const {
    const float now = value.get();
    if (writesName) {
        // NamedValue also keeps the index in range: a number without a name is saved under the
        // first one. `names` must not be empty when `writesName` is set.
        settings.Put(key, names[static_cast<std::size_t>(NamedValue(names, std::to_string(ToInt(now))))]);
    } else if (value.form == SettingValue::Form::Flag) {
        settings.Put(key, (now != 0) != writesOpposite);
    } else if (value.form == SettingValue::Form::Fraction) {
        settings.Put(key, now);
    } else {
        settings.Put(key, ToInt(now));
    }
}

std::string SettingText::Percent(float fraction) {
    return fmt::format("{}%", ToInt(Round(fraction * 100)));
}

std::string SettingText::Seconds(float seconds) {
    return Language::GetTextValue("Mobile.TooltipTime", seconds);
}

std::string SettingText::Times(float factor) {
    return Language::WithDecimalSign(fmt::format("x{:.2f}", factor));
}

} // namespace sod
