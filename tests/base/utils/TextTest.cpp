#include "base/utils/CommandLine.h"
#include "base/utils/Crc32.h"
#include "base/utils/PlainText.h"
#include "base/utils/Strings.h"
#include "content/ids/ItemID.h"
#include "game/items/Coins.h"
#include "unwired/framework/services/CSVReader.h"
#include "unwired/framework/services/CSVWriter.h"

#include <gtest/gtest.h>

namespace sod {
namespace {

using Texts = List<std::string>;

TEST(Strings, PercentagesLoseOnlyNeedlessZeros) {
    const std::pair<float, const char*> cases[] = {
        {0.5f, "50%"}, {1, "100%"}, {0.005f, ".5%"}, {0, "0%"}, {1e-6f, "0%"}};
    for (const auto& [fraction, text] : cases) {
        EXPECT_EQ(Utils::PrettifyPercentDisplay(fraction, "P2"), text);
    }
    EXPECT_EQ(Utils::PrettifyPercentDisplay(0.123456f, "P4"), "12.3456%");
}

TEST(Strings, FillsNamedPlaceholders) {
    EXPECT_EQ(Utils::FormatWith("Hé {Name}{?x}{?!Name}{name} {0}\n!", {{"Name", "Bo"}}), "Hé Bo {0}\n!");
}

TEST(PlainText, LeavesNothingThatATerminalWouldObey) {
    EXPECT_EQ(Utils::PlainText("a\x1B[2J\xC2\x9B\xC2\xC2\x9B\x9B\xC2\x01\x9B£é", 100), "a[2J£é");
    EXPECT_EQ(Utils::PlainText("aé", 2), "a");
}

TEST(PlainText, LooksTheSameWithoutLettersThatDoNotShow) {
    EXPECT_EQ(Utils::VisibleText("An\u200Bna"), "Anna");
    EXPECT_EQ(Utils::VisibleText("\u2800 Anna\u3000 \u00A0Berg\U000E0041 "), "Anna Berg");
    EXPECT_EQ(Utils::VisibleText("\u200D\uFE0F"), "");
    EXPECT_EQ(Utils::VisibleText("Ánna"), "Ánna");
}

TEST(Crc32, MatchesTheStandardCheckValue) {
    EXPECT_EQ(Crc32::Calculate("123456789"), ToInt(0xCBF43926));
    EXPECT_EQ(Crc32::Calculate("6789", Crc32::Calculate("", Crc32::Calculate("12345"))), ToInt(0xCBF43926));
    EXPECT_EQ(Crc32::Calculate("\u0131"), Crc32::Calculate("1"));
}

TEST(CommandLine, JoinsTheWordsOfEachSwitch) {
    const auto switches =
        Utils::ParseArguements(Texts{"stray", "-Port", "1", "+world", "My", "", "World", "-port", "2", "-x"});
    EXPECT_EQ(switches.Keys(), (Texts{"-port", "+world", "-x"}));
    EXPECT_EQ(switches.Values(), (Texts{"2", "My World", ""}));
    EXPECT_EQ(Utils::ConvertMonoArgsToDotNet(Texts{"-port", "7777", "-world", "My", "World"}),
              (Texts{"", "-port", "7777", "-world", "My World"}));
}

TEST(Coins, CountSplitAndCap) {
    Array<Item, 3> slots;
    for (Item& item : slots) {
        item.type = ItemID::PlatinumCoin;
        item.stack = 9999;
    }
    bool overFlowing = true;
    EXPECT_EQ(Utils::CoinsCount(overFlowing, slots, {1}), 19'998'000'000);
    EXPECT_EQ(Utils::CoinsSplit(1'234'567), (Array{67, 45, 23, 1}));
    EXPECT_EQ(Utils::CoinsCombineStacks(overFlowing, {999'999'998}), 999'999'998);
    EXPECT_FALSE(overFlowing);
    EXPECT_EQ(Utils::CoinsCombineStacks(overFlowing, {500'000'000, 500'000'000}), Utils::MaxCoins);
    EXPECT_TRUE(overFlowing);
}

TEST(CSV, ReadsWhatItWrites) {
    const Texts record{"a,b", "say \"hi\"", ""};
    CSVWriter writer({"x", "y", "z"});
    writer.WriteLine(record);
    writer.Close();
    CSVReader reader = CSVReader::LoadFromText(writer.SaveData);
    EXPECT_EQ(reader.Headers, (Texts{"x", "y", "z"}));
    EXPECT_EQ(reader.ReadLine(), record);
    EXPECT_FALSE(reader.ReadLine());
}

TEST(CSV, LogsBadLinesAndGoesOn) {
    const Log::Capture log;
    CSVReader reader = CSVReader::LoadFromText("x,y\r\n,\r\n\"a\"b\rc,\"open\n\"d\"\"e\r");
    EXPECT_EQ(reader.ReadLine(), (Texts{"a", "b"}));
    EXPECT_TRUE(log.Errors().empty());
    EXPECT_EQ(reader.ReadLine(), Texts{"c"});
    EXPECT_TRUE(log.Contains("Bad CSV line"));
    EXPECT_EQ(reader.ReadLine(), (Texts{"d\"", "e"}));
}

} // namespace
} // namespace sod
