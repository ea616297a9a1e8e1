/*
 * Turns time spans and clock times into text for the player. LocalizedDuration goes from days down
 * to seconds and has CountOf word each count, either in English words or with the language's short
 * unit.
 */
#include "content/localization/Durations.h"

#include "content/localization/Language.h"

namespace sod::Lang {
namespace {

struct Unit {
    const char* word;
    const char* shortKey;
    int64_t ticks;
};

constexpr Unit kDay{" day", "Misc.ShortDays", TimeSpan::TicksPerDay};
constexpr Unit kHour{" hour", "Misc.ShortHours", TimeSpan::TicksPerHour};
constexpr Unit kMinute{" minute", "Misc.ShortMinutes", TimeSpan::TicksPerMinute};
constexpr Unit kSecond{" second", "Misc.ShortSeconds", TimeSpan::TicksPerSecond};

std::string CountOf(int count, const Unit& unit, bool spelledOut) {
    if (spelledOut) {
        return fmt::format("{}{}{}", count, unit.word, count == 1 ? "" : "s");
    }
    return fmt::format("{} {}", count, Language::GetTextValue(unit.shortKey));
}

} // namespace

std::string LocalizedDuration(TimeSpan time, bool abbreviated, bool showAllAvailableUnits) {
    // The unit words and their plural "s" are English, so other languages get the short units even
    // when no abbreviation was asked for.
    const bool spelledOut = !abbreviated && GameCulture::FromCultureName(GameCulture::CultureName::English).IsActive();
    std::string text;
    for (const auto& [count, unit] : {std::pair(time.Days(), kDay), {time.Hours(), kHour}, {time.Minutes(), kMinute}}) {
        if (count < 1) {
            continue;
        }
        if (!showAllAvailableUnits) {
            // Exactly one unit stays as it is, while 1 hour 30 minutes becomes "2 hours".
            return CountOf(time.Ticks > unit.ticks ? count + 1 : count, unit, spelledOut);
        }
        text += CountOf(count, unit, spelledOut) + " ";
    }
    // Seconds are written even when zero, so a span of no length still gives a text.
    return text + CountOf(time.Seconds(), kSecond, spelledOut);
}

std::string ClockTime(int hour, int minute) {
    if (Language::GetTextValue("Number.HoursOnClock") == "24") {
        return fmt::format("{}:{:02}", hour, minute);
    }
    // Hour 0 gives 11 % 12 + 1 = 12, and hour 13 gives 24 % 12 + 1 = 1.
    return fmt::format("{}:{:02} {}", (hour + 11) % 12 + 1, minute,
                       Language::GetTextValue(hour < 12 ? "GameUI.TimeAtMorning" : "GameUI.TimePastMorning"));
}

} // namespace sod::Lang
