#include "base/core/BitsByte.h"
#include "base/core/DateTime.h"
#include "base/core/Guid.h"
#include "base/core/Log.h"
#include "base/core/Utf16.h"

#include <gtest/gtest.h>

namespace sod {
namespace {

TEST(Numbers, NeverTrapOrGoUndefined) {
    const float nan = std::nanf("");
    EXPECT_EQ(ToInt(nan), 0);
    EXPECT_EQ(ToInt(3e9f), INT32_MAX);
    EXPECT_EQ(ToInt(-1e300), INT32_MIN);
    EXPECT_EQ(ToInt(-1.9f), -1);
    EXPECT_EQ(ToByte(300.7f), 44);
    EXPECT_EQ(Div(7, 0), 0);
    EXPECT_EQ(Mod(7, 0), 7);
    EXPECT_EQ(Div(INT32_MIN, -1), INT32_MIN);
    EXPECT_EQ(Mod(INT32_MIN, -1), 0);
    EXPECT_EQ(Clamp(5, 3, 1), 1);
    EXPECT_TRUE(std::isnan(Min(1, nan)) && std::isnan(Max(nan, 1)));
    for (const float value : {0.5f, 1.5f, 2.5f, -2.5f, -3.5f, 0.49999997f, 8388607.5f, 1e20f}) {
        EXPECT_EQ(Round(value), std::nearbyint(value));
    }
}

TEST(BitsByte, ChainsSevenFlagsToAByte) {
    Array<bool, 10> flags;
    EXPECT_EQ(BitsByte::ComposeBitsBytesChain(true, flags), List<BitsByte>{0});
    flags[9] = true;
    EXPECT_EQ(BitsByte::ComposeBitsBytesChain(true, flags), (List<BitsByte>{0x80, 0x04}));
    BinaryReader reader(std::vector<uint8_t>{0x80, 0x04, 0x11});
    EXPECT_EQ(BitsByte::DecomposeBitsBytesChain(reader).Count(), 2);
    EXPECT_EQ(reader.Remaining(), 1);
}

TEST(Utf16, CountsUnitsAndSurvivesDamage) {
    EXPECT_EQ(Utf16Length("aé😀"), 4);
    EXPECT_EQ(ToUtf8(ToUtf16("aé😀")), "aé😀");
    EXPECT_EQ(Utf16Substring("a😀", 0, 2), "a\uFFFD");
    EXPECT_EQ(ToValidUtf8("a\xE2\x82"), "a\uFFFD");
    EXPECT_EQ(ToValidUtf8("\xFFz"), "\uFFFDz");
}

TEST(DateTime, StoresLocalTimesAsUtc) {
    setenv("TZ", "EAST-2", 1);
    tzset();
    const ScopeGuard restoreZone([] {
        unsetenv("TZ");
        tzset();
    });
    const DateTime utc(2024, 2, 29, 23, 30, 0, DateTimeKind::Utc);
    const DateTime local = utc.ToLocalTime();
    EXPECT_EQ(local.ToString(), "2024-03-01 01:30:00");
    EXPECT_EQ(utc.ToBinary(), utc.Ticks | int64_t{1} << 62);
    EXPECT_EQ(local.ToBinary(), utc.Ticks | INT64_MIN);
    for (const DateTime time : {utc, local, DateTime(0, DateTimeKind::Local), DateTime::MaxValue}) {
        EXPECT_EQ(DateTime::FromBinary(time.ToBinary()), time);
        EXPECT_EQ(DateTime::FromBinary(time.ToBinary()).Kind, time.Kind);
    }
    EXPECT_EQ(DateTime::MaxValue.ToString(), "9999-12-31 23:59:59");
    EXPECT_THROW(DateTime::FromBinary(INT64_MAX), ArgumentException);
}

TEST(Guid, StoresItsFirstGroupsLittleEndian) {
    const std::string text = "03020100-0504-0706-0809-0a0b0c0d0e0f";
    const Guid guid = Guid::Parse(text);
    EXPECT_EQ(guid.ToByteArray(), (Array<uint8_t, 16>{0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15}));
    EXPECT_EQ(guid.ToString(), text);
    EXPECT_FALSE(Guid::TryParse("03020100-0504-0706-0809-0a0b0c0d0e0g"));
    EXPECT_FALSE(Guid::TryParse("{}"));
    EXPECT_NE(Guid::NewGuid(), Guid::NewGuid());
}

TEST(Log, CanBeWatchedByTests) {
    const Log::Capture capture;
    Log::Error("{} left as it is");
    Log::Warning("slot {}", 3);
    EXPECT_EQ(capture.Errors(), List<std::string>{"{} left as it is"});
    EXPECT_EQ(capture.Warnings(), List<std::string>{"slot 3"});
}

} // namespace
} // namespace sod
