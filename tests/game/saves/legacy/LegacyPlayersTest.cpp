#include "game/saves/legacy/LegacyPlayers.h"
#include "content/ids/BuffID.h"
#include "content/ids/ItemID.h"
#include "content/ids/PlayerIDs.h"
#include "framework/platform/files/SavePaths.h"
#include "framework/services/FileUtilities.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerFileData.h"
#include "game/saves/characters/CapturedPlayer.h"
#include "game/saves/characters/PlayerFormat.h"
#include "game/saves/legacy/ItemConversion.h"
#include "game/saves/legacy/ItemRemapUtility.h"
#include "game/saves/legacy/LegacyCharacterReader.h"
#include "support/OldCharacters.h"
#include "support/RunningGame.h"
#include "support/SmallWorld.h"

#include <gtest/gtest.h>

namespace sod {
namespace {

using namespace oldfiles;

class LegacyPlayersTest : public testing::Test {
protected:
    std::shared_ptr<PlayerFileData> Load(const Bytes& file, const std::string& name) {
        path = Main::OldPlayerPath() + "/" + name;
        FileUtilities::CreateDirectory(Main::OldPlayerPath());
        FileUtilities::WriteAllBytes(path, file, false);
        return Player::GetFileData(path, false);
    }

    RunningGame game;
    SmallWorld world;
    std::string path;
};

TEST_F(LegacyPlayersTest, AConsoleCharacterOfEveryLayoutArrivesWhole) {
    for (const int version : {5,  9,   14,  17,  20,  36,  37,  38,   47,   57,   58,   80,  82,
                              97, 115, 118, 124, 130, 136, 140, 1000, 1001, 1002, 1003, 1004}) {
        SCOPED_TRACE(version);
        const int last = version >= 58 ? 57 : version >= 15 ? 47 : 43;
        const ConsoleFile file{version, false, {{3, {ItemID::Torch, 12, 0}}, {last, {ItemID::Torch, 5, 0}}}};
        const auto entry = Load(Encipher(file.Write()), "Mara.plr");
        const Player& player = *entry->Player();
        ASSERT_EQ(player.loadStatus, PlayerLoadStatus::Ok);
        EXPECT_EQ(entry->Name, "Mara");
        EXPECT_EQ(player.hair, 9);
        EXPECT_FALSE(player.Male());
        EXPECT_EQ(player.statLifeMax, 500);
        EXPECT_EQ(player.statManaMax, 200);
        EXPECT_EQ(player.shoeColor, Color(18, 19, 20));
        EXPECT_EQ(player.inventory[3].type, ItemID::Torch);
        EXPECT_EQ(player.inventory[3].stack, 12);
        EXPECT_EQ(player.inventory[last < 57 ? last + 10 : last].stack, 5);
        EXPECT_EQ(player.inventory[3].favorited, version >= 114);
        EXPECT_EQ(player.buffType[1], version >= 11 ? BuffID::Swiftness : 0);
        EXPECT_EQ(player.spN[0], "Meadow");
        EXPECT_EQ(player.anglerQuestsFinished, version >= 98 ? 21 : 0);
        EXPECT_EQ(player.builderAccStatus[0], 1);
        EXPECT_EQ(player.builderAccStatus[9], version >= 1001 ? 2 : 0);
        EXPECT_EQ(player.bartenderQuestLog, version >= 1002 ? 31 : 0);
        EXPECT_EQ(entry->GetPlayTime().Ticks, version >= 138 ? 70'000'000 : 0);
    }
}

TEST_F(LegacyPlayersTest, ASwitchCharacterHasNoInvasionFlag) {
    ConsoleFile file{1004, true, {{57, {ItemID::Torch, 5, 0}}}};
    Load(Encipher(file.Write()), "Mara.plr");
    PlayerFileData entry(path, false);
    entry.SetPlayer(std::make_shared<Player>());
    ASSERT_TRUE(Player_OldSwitch::LoadPlayer(path, entry));
    EXPECT_EQ(entry.Player()->inventory[57].stack, 5);
    EXPECT_EQ(entry.Player()->bartenderQuestLog, 31);
    EXPECT_FALSE(entry.Player()->downedSiegeEventAnyDifficulty);
}

TEST_F(LegacyPlayersTest, LostItemsArePaidForFromTheEndOfTheBag) {
    // The second set piece of the build that numbered its own items from 4001, and one of its masks.
    const auto entry =
        Load(Encipher(ConsoleFile{1002, false, {{0, {4002, 1, 0}}, {1, {4001, 1, 0}}}}.Write()), "Mara.plr");
    const Player& player = *entry->Player();
    EXPECT_TRUE(player.inventory[0].IsAir());
    EXPECT_EQ(player.inventory[53].type, ItemID::PlatinumCoin);
    EXPECT_EQ(player.inventory[53].stack, 1);
    EXPECT_EQ(player.inventory[52].type, ItemID::GoldCoin);
    EXPECT_EQ(player.inventory[52].stack, 50);
}

TEST_F(LegacyPlayersTest, ALaterReleaseShowsOnlyItsName) {
    const auto entry = Load(Encipher(ConsoleFile{1005}.Write()), "Mara.plr");
    EXPECT_EQ(entry->Player()->loadStatus, PlayerLoadStatus::LaterVersion);
    EXPECT_EQ(entry->Name, "Mara");
}

TEST_F(LegacyPlayersTest, AMobileCharacterOfEveryReleaseArrivesWhole) {
    for (int version = 0; version <= 24; ++version) {
        SCOPED_TRACE(version);
        const auto entry = Load(MobileFile{version}.Write(), "Mara.player");
        const Player& player = *entry->Player();
        ASSERT_EQ(player.loadStatus, PlayerLoadStatus::Ok);
        EXPECT_EQ(entry->Name, "Mara");
        EXPECT_EQ(player.difficulty, PlayerDifficultyID::Hardcore);
        EXPECT_EQ(player.statLife, 500);
        EXPECT_EQ(player.statMana, 400);
        EXPECT_EQ(player.shoeColor, Color(18, 19, 20));
        EXPECT_EQ(player.inventory[54].type, ItemID::Torch);
        EXPECT_EQ(player.inventory[54].stack, 7);
        EXPECT_EQ(player.buffType[0], 1);
        EXPECT_EQ(player.buffType[1], 2);
        EXPECT_EQ(player.buffType[2], 0);
        EXPECT_EQ(player.anglerQuestsFinished, version >= 21 ? 21 : 0);
    }
    for (const int version : {-1, 25}) {
        EXPECT_EQ(Load(MobileFile{version}.Write(), "Mara.player")->Player()->loadStatus, PlayerLoadStatus::Damaged);
    }
}

TEST_F(LegacyPlayersTest, EveryTruncationIsRefusedAndLeftAlone) {
    const Bytes console = ConsoleFile{1004}.Write();
    const Bytes mobile = MobileFile{21}.Write();
    for (std::size_t length = 0; length < console.size() - 16; length += 16) {
        Bytes part = Encipher(Bytes(console.begin(), console.begin() + length));
        ASSERT_EQ(Load(part, "Cut.plr")->Player()->loadStatus, PlayerLoadStatus::Damaged) << length;
        ASSERT_EQ(FileUtilities::ReadAllBytes(path, false), part);
    }
    for (std::size_t length = 0; length < mobile.size(); ++length) {
        const Bytes part(mobile.begin(), mobile.begin() + length);
        ASSERT_EQ(Load(part, "Cut.player")->Player()->loadStatus, PlayerLoadStatus::Damaged) << length;
        ASSERT_EQ(FileUtilities::ReadAllBytes(path, false), part);
    }
}

TEST_F(LegacyPlayersTest, TheFirstSaveIsACurrentFileBesideTheOldOne) {
    for (const auto& [file, name] : {std::pair(Encipher(ConsoleFile{1004}.Write()), "Console.plr"),
                                     std::pair(MobileFile{24}.Write(), "Mobile.player")}) {
        const auto entry = Load(file, name);
        Player::SavePlayer(*entry);
        EXPECT_EQ(FileUtilities::ReadAllBytes(path, false), file);
        EXPECT_TRUE(entry->Path.starts_with(Main::PlayerPath()) && entry->Path.ends_with(".plr")) << entry->Path;
        EXPECT_EQ(Player::GetFileData(entry->Path, false)->Player()->anglerQuestsFinished, 21);
    }
    // So is one that cannot wait.
    const Bytes file = MobileFile{24}.Write();
    const ScopedValue active(Main::ActivePlayerFileData(), Load(file, "Mara.player"));
    FileUtilities::CreateDirectory(Main::PlayerPath());
    EXPECT_TRUE(TrySavingCharacterAtOnce());
    EXPECT_EQ(FileUtilities::ReadAllBytes(path, false), file);
}

TEST_F(LegacyPlayersTest, TheEarlyMetalsToolsKeepTheirNegativeNumbers) {
    Item slot;
    LegacyCharacter::Fill(slot, {-13, 1});
    EXPECT_EQ(slot.type, ItemID::CopperPickaxe);
}

TEST(LegacyItems, AreConvertedOrSold) {
    struct Case {
        bool (*modify)(LegacyItem&, bool);
        LegacyItem stored;
        LegacyItem result;
    };
    for (const Case& item : std::initializer_list<Case>{
             {ItemConversion_OldConsole::ModifyItem, {10000, 2}, {ItemID::PlatinumCoin, 1}},
             {ItemConversion_OldConsole::ModifyItem, {10001, 32767}, {ItemID::PlatinumCoin, 32767}},
             {ItemConversion_OldConsole::ModifyItem, {603, 1, 90}, {2890, 1, 60}},
             {ItemConversion_OldMobile::ModifyItem, {5049, 3}, {ItemID::CopperCoin, 150}},
             {ItemConversion_OldMobile::ModifyItem, {5049, 30000}, {ItemID::CopperCoin, 32767}},
             {ItemConversion_OldMobile::ModifyItem, {5074, 2}, {ItemID::SilverCoin, 20}},
             {ItemConversion_OldMobile::ModifyItem, {5074, 1}, {ItemID::SilverCoin, 10}},
         }) {
        LegacyItem converted = item.stored;
        EXPECT_TRUE(item.modify(converted, true));
        EXPECT_EQ(converted.type, item.result.type) << item.stored.type;
        EXPECT_EQ(converted.stack, item.result.stack) << item.stored.type;
        EXPECT_EQ(converted.prefix, item.result.prefix) << item.stored.type;
    }
    LegacyItem unknown{10040};
    EXPECT_FALSE(ItemConversion_OldConsole::ModifyItem(unknown, true));
    EXPECT_EQ(ItemRemapUtility::RemapItemID(-20, false), 3765);
    EXPECT_EQ(ItemRemapUtility::RemapItemID(4005, true), 10004);
    EXPECT_EQ(ItemRemapUtility::RemapItemID(4005, false), 0);
    EXPECT_EQ(ItemRemapUtility::RemapItemID(10030, true), 0);
}

} // namespace
} // namespace sod
