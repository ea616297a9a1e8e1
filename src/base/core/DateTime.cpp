/*
 * Converts between ticks, calendar fields, local time and the stored 64-bit form. Ticks become
 * Unix seconds so that the C library can split them into fields or report the zone offset;
 * building a date from fields goes through std::chrono instead. Fields are always split as if UTC,
 * because the ticks of a local DateTime already include its offset.
 */
#include "base/core/DateTime.h"

#include "base/core/Clock.h"
#include "base/core/Exceptions.h"

#include <chrono>
#include <ctime>
#include <fmt/format.h>

namespace sod {
namespace {

constexpr uint64_t kUtcFlag = uint64_t{1} << 62;
constexpr uint64_t kLocalFlag = uint64_t{1} << 63;
// The 62 bits left for ticks reach about 4.6e18, above the 3.2e18 of MaxValue.
constexpr uint64_t kTicksMask = kUtcFlag - 1;

std::time_t UnixSeconds(int64_t ticks) {
    // Each term is divided by itself so that non-negative ticks round down, even before 1970. Half
    // a second before the epoch gives -1, where dividing the difference would give 0.
    return ticks / TimeSpan::TicksPerSecond - DateTime::UnixEpochTicks / TimeSpan::TicksPerSecond;
}

std::tm CalendarFields(int64_t ticks) {
    const std::time_t seconds = UnixSeconds(ticks);
    std::tm fields{};
    gmtime_r(&seconds, &fields);
    return fields;
}

/// How far local time is ahead of UTC at that instant.
int64_t ZoneOffsetTicks(int64_t utcTicks) {
    const std::time_t seconds = UnixSeconds(utcTicks);
    std::tm fields{};
    localtime_r(&seconds, &fields);
    return fields.tm_gmtoff * TimeSpan::TicksPerSecond;
}

// In a zone two hours ahead, 14:00 first yields an offset of two hours; the offset is then looked
// up at 12:00 UTC, and the result is 12:00.
int64_t LocalToUtcTicks(int64_t localTicks) {
    // The offset belongs to the instant being sought, so a first guess is refined once.
    return localTicks - ZoneOffsetTicks(localTicks - ZoneOffsetTicks(localTicks));
}

} // namespace

std::string TimeSpan::ToString() const {
    // Negative ticks make each component negative or zero, so the sign is written once and the
    // parts as absolute values. Minus 1.5 seconds reads "-00:00:01.5000000".
    std::string text = Ticks < 0 ? "-" : "";
    if (Days() != 0) {
        text += fmt::format("{}.", Abs(Days()));
    }
    text += fmt::format("{:02}:{:02}:{:02}", Abs(Hours()), Abs(Minutes()), Abs(Seconds()));
    if (Ticks % TicksPerSecond != 0) {
        text += fmt::format(".{:07}", Abs(Ticks % TicksPerSecond));
    }
    return text;
}

DateTime::DateTime(int year, int month, int day, int hour, int minute, int second, DateTimeKind kind) : Kind(kind) {
    // An impossible day such as 30 February can be formed here without an error; ok() is what
    // detects it.
    const std::chrono::year_month_day date = std::chrono::year(year) / month / day;
    if (year < 1 || year > 9999 || !date.ok()) {
        throw ArgumentOutOfRangeException(fmt::format("There is no date {}-{}-{}.", year, month, day));
    }
    const int64_t unixDays = std::chrono::sys_days(date).time_since_epoch().count();
    Ticks = UnixEpochTicks + unixDays * TimeSpan::TicksPerDay + TimeSpan(hour, minute, second).Ticks;
}

DateTime DateTime::Now() {
    return UtcNow().ToLocalTime();
}

DateTime DateTime::UtcNow() {
    return Clock::UtcNow();
}

int64_t DateTime::ToBinary() const {
    if (Kind == DateTimeKind::Local) {
        // In zones ahead of UTC the ticks can turn negative here. The mask wraps them modulo 2^62
        // and keeps their sign bits out of the flags.
        return static_cast<int64_t>((static_cast<uint64_t>(LocalToUtcTicks(Ticks)) & kTicksMask) | kLocalFlag);
    }
    return static_cast<int64_t>(static_cast<uint64_t>(Ticks) | (Kind == DateTimeKind::Utc ? kUtcFlag : 0));
}

DateTime DateTime::FromBinary(int64_t binary) {
    const auto bits = static_cast<uint64_t>(binary);
    auto ticks = static_cast<int64_t>(bits & kTicksMask);
    const bool isLocal = (bits & kLocalFlag) != 0;
    // The first hours of the calendar lie before its start in UTC, and are stored wrapped around.
    if (isLocal && ticks > static_cast<int64_t>(kTicksMask) - TimeSpan::TicksPerDay) {
        // An hour before the start, -36e9 ticks, was stored as 2^62 - 36e9; subtracting 2^62
        // restores it.
        ticks -= static_cast<int64_t>(kUtcFlag);
    }
    // In zones behind UTC, the last local hours of 9999 fall into the next year in UTC, hence a
    // day's allowance for local values.
    if (ticks > MaxValue.Ticks + (isLocal ? TimeSpan::TicksPerDay : 0)) {
        throw ArgumentException("The stored date lies beyond the year 9999.");
    }
    if (isLocal) {
        return DateTime(ticks, DateTimeKind::Utc).ToLocalTime();
    }
    return DateTime(ticks, (bits & kUtcFlag) != 0 ? DateTimeKind::Utc : DateTimeKind::Unspecified);
}

// An unspecified kind is treated as UTC. Clamping keeps the offset from carrying the result
// outside the calendar.
DateTime DateTime::ToLocalTime() const {
    return Kind == DateTimeKind::Local
               ? *this
               : DateTime(Clamp(Ticks + ZoneOffsetTicks(Ticks), 0, MaxValue.Ticks), DateTimeKind::Local);
}

int DateTime::Year() const {
    return CalendarFields(Ticks).tm_year + 1900;
}

int DateTime::Month() const {
    return CalendarFields(Ticks).tm_mon + 1;
}

int DateTime::Day() const {
    return CalendarFields(Ticks).tm_mday;
}

std::string DateTime::ToString() const {
    return fmt::format("{:04}-{:02}-{:02} {:02}:{:02}:{:02}", Year(), Month(), Day(), Hour(), Minute(), Second());
}

std::string DateTime::Format(const char* format) const {
    const std::tm fields = CalendarFields(Ticks);
    char text[256];
    // strftime returns 0 when the text and its terminator exceed the buffer, so an overlong result
    // comes back empty.
    return {text, std::strftime(text, sizeof(text), format, &fields)};
}

} // namespace sod
