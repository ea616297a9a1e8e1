/*
 * Checks the bestiary's contents, how its entries open up, its search and its saved form. The
 * database is filled once and shared by the tests, while the tracker in Main holds the kills,
 * sightings and chats and is reset around each test. Tests feed the tracker and then ask an entry
 * for its unlock state, which follows from those records.
 */
#include "base/core/BinaryReader.h"
#include "base/core/BinaryWriter.h"
#include "content/ids/NPCID.h"
#include "content/localization/Language.h"
#include "game/bestiary/BestiaryDatabase.h"
#include "game/bestiary/BestiaryUnlocksTracker.h"
#include "game/bestiary/CommonTags.h"
#include "game/bestiary/EntryFilters.h"
#include "game/bestiary/UnlockProviders.h"
#include "game/items/ContentSamples.h"
#include "game/items/samples/NPCSamples.h"
#include "support/EnglishTexts.h"
#include "support/SmallWorld.h"

#include <gtest/gtest.h>

namespace sod {
namespace {

using enum BestiaryEntryUnlockState;

class Bestiary : public testing::Test {
protected:
    // The database is static and outlives each fixture, so only the first test pays for filling
    // it. The sorting IDs are rebuilt from the database's contents and therefore have to come
    // after Populate.
    Bestiary() {
        if (database.Entries.empty()) {
            ContentSamples::Initialize();
            BestiaryDatabaseNPCsPopulator::Populate(database);
            ContentSamples::RebuildBestiarySortingIDsByBestiaryDatabaseContents(database);
        }
        Main::BestiaryTracker.Reset();
    }
    ~Bestiary() override { Main::BestiaryTracker.Reset(); }

    // Registers the kills one at a time on the sample NPC, as fights would. A count of zero does
    // nothing.
    static void Kill(int netId, int times) {
        for (; times > 0; times--) {
            Main::BestiaryTracker.Kills.RegisterKill(ContentSamples::NpcsByNetId.at(netId));
        }
    }
    static BestiaryEntryUnlockState StateOf(int netId) {
        return database.FindEntryByNPCID(netId).GetInfo().UnlockState;
    }

    const SmallWorld world{40, 40};
    static inline BestiaryDatabase database;
};

TEST_F(Bestiary, ListsEveryCreatureThatIsShown) {
    EXPECT_GE(database.EntryCount(), 540);
    EXPECT_EQ(database.Filters.Count(), 60);
    EXPECT_EQ(database.SortSteps.Count(), 9);
    // A hidden creature's entry forgets what it is given.
    database.FindEntryByNPCID(NPCID::EaterofWorldsTail).AddTags({std::make_shared<BossBestiaryInfoElement>()});
    EXPECT_TRUE(database.FindEntryByNPCID(NPCID::EaterofWorldsTail).Info.empty());

    using namespace BestiaryDatabaseNPCsPopulator::CommonTags::SpawnConditions;
    const auto& trapper = database.FindEntryByNPCID(NPCID::AngryTrapper).Info;
    // The underground jungle has to come directly after the jungle, so a change in the order of
    // the tags breaks this.
    EXPECT_EQ(trapper.IndexOf(Biomes::UndergroundJungle), trapper.IndexOf(Biomes::Jungle) + 1);
}

TEST_F(Bestiary, EntriesOpenUpByKills) {
    int kills = 0;
    // Each number is a total of kills, taken just before and at a threshold: 9 still shows the
    // portrait only, 10 adds the stats, 25 the drops and 50 their rates.
    for (const auto& [next, state] : {std::pair(1, CanShowPortraitOnly_1),
                                      {9, CanShowPortraitOnly_1},
                                      {10, CanShowStats_2},
                                      {24, CanShowStats_2},
                                      {25, CanShowDropsWithoutDropRates_3},
                                      {49, CanShowDropsWithoutDropRates_3},
                                      {50, CanShowDropsWithDropRates_4}}) {
        // Registers only the difference to the previous total. The totals 1, 9, 10 and 24 become
        // 1, 8, 1 and 14 further kills.
        Kill(NPCID::Zombie, next - std::exchange(kills, next));
        EXPECT_EQ(StateOf(NPCID::Zombie), state) << next;
    }
    // A single kill opens this entry completely, where the zombie needed fifty. The two known
    // entries counted below are these two.
    Kill(NPCID::KingSlime, 1);
    EXPECT_EQ(StateOf(NPCID::KingSlime), CanShowDropsWithDropRates_4);
    EXPECT_EQ(database.CountKnownEntries(), 2);
}

// Seeing a plain bunny leaves the gold one closed, but seeing a gold frog opens it. The gold mouse
// stays closed even then, so one gold sighting does not open every gold critter.
TEST_F(Bestiary, GoldCrittersOpenTogetherWithTheirKin) {
    auto& sights = Main::BestiaryTracker.Sights;
    sights.SetWasSeenDirectly("Bunny");
    EXPECT_EQ(StateOf(NPCID::Bunny), CanShowDropsWithDropRates_4);
    EXPECT_EQ(StateOf(NPCID::GoldBunny), NotKnownAtAll_0);
    sights.SetWasSeenDirectly("GoldFrog");
    EXPECT_EQ(StateOf(NPCID::GoldBunny), CanShowDropsWithDropRates_4);
    EXPECT_EQ(StateOf(NPCID::GoldMouse), NotKnownAtAll_0);
}

TEST_F(Bestiary, SearchFindsOnlyWhatIsKnown) {
    Filters::BySearch search;
    search.SetSearch("SLIME KING");
    const BestiaryEntry& king = database.FindEntryByNPCID(NPCID::KingSlime);
    // The words match the king only after the kill, so a search cannot give away an entry that is
    // still locked.
    EXPECT_FALSE(search.FitsFilter(king));
    Kill(NPCID::KingSlime, 1);
    EXPECT_TRUE(search.FitsFilter(king));

    LoadEnglish();
    LanguageManager::Instance().SetLanguage("ru-RU");
    // The mixed case checks that letters are compared without regard to case beyond ASCII, too.
    search.SetSearch("бОСС");
    EXPECT_TRUE(search.FitsFilter(king));
    // The language manager is shared, so English has to come back before other tests read any
    // texts.
    LoadEnglish();
}

TEST_F(Bestiary, SurvivesASave) {
    Kill(NPCID::Zombie, 3);
    // A name that the game does not know must survive the round trip, and its count comes back
    // capped at 999,999,999.
    Main::BestiaryTracker.Kills.SetKillCountDirectly("Bat of another version", 2'000'000'000);
    Main::BestiaryTracker.Sights.SetWasSeenDirectly("Bunny");
    Main::BestiaryTracker.Chats.SetWasChatWithDirectly("Guide");
    BinaryWriter writer;
    Main::BestiaryTracker.Save(writer);
    Main::BestiaryTracker.Reset();

    BinaryReader reader(writer.Bytes());
    Main::BestiaryTracker.Load(reader, 0);
    EXPECT_EQ(Main::BestiaryTracker.Kills.GetKillCount("Zombie"), 3);
    EXPECT_EQ(Main::BestiaryTracker.Kills.GetKillCount("Bat of another version"), 999'999'999);
    EXPECT_EQ(StateOf(NPCID::Bunny), CanShowDropsWithDropRates_4);
    EXPECT_EQ(StateOf(NPCID::Guide), CanShowDropsWithDropRates_4);
    // Validation reads the same bytes from the start and has to end exactly where the data ends.
    reader.SetPosition(0);
    Main::BestiaryTracker.ValidateWorld(reader, 0);
    EXPECT_EQ(reader.Remaining(), 0);
}

} // namespace
} // namespace sod
