#pragma once

#include "base/core/Numbers.h"

#include <compare>
#include <string>

namespace sod {

/// A length of time in ticks of 100 nanoseconds.
struct TimeSpan {
    static constexpr int64_t TicksPerMillisecond = 10'000;
    static constexpr int64_t TicksPerSecond = 1000 * TicksPerMillisecond;
    static constexpr int64_t TicksPerMinute = 60 * TicksPerSecond;
    static constexpr int64_t TicksPerHour = 60 * TicksPerMinute;
    static constexpr int64_t TicksPerDay = 24 * TicksPerHour;
    static const TimeSpan Zero;

    int64_t Ticks = 0;

    constexpr TimeSpan() = default;
    constexpr explicit TimeSpan(int64_t ticks) : Ticks(ticks) {}
    constexpr TimeSpan(int hours, int minutes, int seconds)
        : Ticks(hours * TicksPerHour + minutes * TicksPerMinute + seconds * TicksPerSecond) {}

    static constexpr TimeSpan FromMilliseconds(double count) { return From(count, TicksPerMillisecond); }
    static constexpr TimeSpan FromSeconds(double count) { return From(count, TicksPerSecond); }

    // The components, as a clock shows them.
    constexpr int Days() const { return ToInt(Ticks / TicksPerDay); }
    constexpr int Hours() const { return ToInt(Ticks / TicksPerHour % 24); }
    constexpr int Minutes() const { return ToInt(Ticks / TicksPerMinute % 60); }
    constexpr int Seconds() const { return ToInt(Ticks / TicksPerSecond % 60); }

    // The whole length in one unit.
    constexpr double TotalSeconds() const { return ToDouble(Ticks) / TicksPerSecond; }
    constexpr double TotalMilliseconds() const { return ToDouble(Ticks) / TicksPerMillisecond; }

    /// "[-][d.]hh:mm:ss[.fffffff]"
    std::string ToString() const;

    constexpr TimeSpan operator+(TimeSpan other) const { return TimeSpan(Ticks + other.Ticks); }
    constexpr TimeSpan operator-(TimeSpan other) const { return TimeSpan(Ticks - other.Ticks); }
    constexpr TimeSpan& operator+=(TimeSpan other) { return *this = *this + other; }
    constexpr auto operator<=>(const TimeSpan&) const = default;

private:
    static constexpr TimeSpan From(double count, int64_t unit) {
        return TimeSpan(ToLong(Round(count * ToDouble(unit))));
    }
};

inline constexpr TimeSpan TimeSpan::Zero{};

enum class DateTimeKind : uint8_t { Unspecified, Utc, Local };

/// A calendar date and time of day, in ticks since the first midnight of the year 1. Comparisons ignore the kind.
struct DateTime {
    static constexpr int64_t UnixEpochTicks = 719'162 * TimeSpan::TicksPerDay;
    static const DateTime MinValue;
    static const DateTime MaxValue;

    int64_t Ticks = 0;
    DateTimeKind Kind = DateTimeKind::Unspecified;

    constexpr DateTime() = default;
    constexpr explicit DateTime(int64_t ticks, DateTimeKind kind = DateTimeKind::Unspecified)
        : Ticks(ticks), Kind(kind) {}
    /// Throws for a date that does not exist.
    DateTime(int year, int month, int day, int hour = 0, int minute = 0, int second = 0,
             DateTimeKind kind = DateTimeKind::Unspecified);

    static DateTime Now();
    static DateTime UtcNow();
    static constexpr DateTime FromUnixSeconds(int64_t seconds) {
        return DateTime(UnixEpochTicks + seconds * TimeSpan::TicksPerSecond, DateTimeKind::Utc);
    }

    /// The stored form: ticks in bits 0 to 61, bit 62 for UTC, bit 63 for a local time (whose ticks are stored as UTC).
    int64_t ToBinary() const;
    /// Throws `ArgumentException` for ticks beyond the year 9999.
    static DateTime FromBinary(int64_t binary);

    DateTime ToLocalTime() const;

    int Year() const;
    int Month() const;
    int Day() const;
    constexpr TimeSpan TimeOfDay() const { return TimeSpan(Ticks % TimeSpan::TicksPerDay); }
    constexpr int Hour() const { return TimeOfDay().Hours(); }
    constexpr int Minute() const { return TimeOfDay().Minutes(); }
    constexpr int Second() const { return TimeOfDay().Seconds(); }

    /// "yyyy-MM-dd HH:mm:ss"
    std::string ToString() const;
    /// By a `strftime` format.
    std::string Format(const char* format) const;

    constexpr DateTime operator+(TimeSpan span) const { return DateTime(Ticks + span.Ticks, Kind); }
    constexpr DateTime operator-(TimeSpan span) const { return DateTime(Ticks - span.Ticks, Kind); }
    constexpr TimeSpan operator-(DateTime other) const { return TimeSpan(Ticks - other.Ticks); }
    constexpr bool operator==(const DateTime& other) const { return Ticks == other.Ticks; }
    constexpr auto operator<=>(const DateTime& other) const { return Ticks <=> other.Ticks; }
};

inline constexpr DateTime DateTime::MinValue{};
inline constexpr DateTime DateTime::MaxValue{3'652'059 * TimeSpan::TicksPerDay - 1};

} // namespace sod
