/*
 * Tests achievements from the event in play to the file that keeps them. Events go in through
 * AchievementsHelper, completions come out through a handler that notes their names, and the tests
 * ask the manager for state and progress. Restart drops the state in memory and loads it from
 * disk, which is how the tests tell what was saved from what was just remembered. One test of
 * BossTally stands apart and works on plain statistics.
 */
#include "content/assets/AssetInitializer.h"
#include "content/ids/ItemID.h"
#include "content/ids/NPCID.h"
#include "content/ids/StatisticIDs.h"
#include "content/ids/TileID.h"
#include "engine/Files.h"
#include "framework/platform/users/LocalUser.h"
#include "framework/platform/users/PersistentUserData.h"
#include "framework/platform/users/UserManagement.h"
#include "game/achievements/AchievementInitializer.h"
#include "game/achievements/AchievementManager.h"
#include "game/achievements/AchievementsHelper.h"
#include "game/entities/Item.h"
#include "game/entities/NPCPool.h"
#include "game/entities/PlayerPool.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/WorldModes.h"
#include "interface/itemslot/ItemSlot.h"
#include "support/EnglishTexts.h"
#include "support/RunningGame.h"
#include "support/SmallWorld.h"
#include "unwired/game/achievements/BossTally.h"

namespace sod {
namespace {

// Filled by the handler that Restart adds. It outlives the single test, so the fixture's
// constructor empties it.
List<std::string> _announced;

// The members are set up before the constructor's body and in their order here: game must come
// first, since file and player are taken from it.
class Achievements : public testing::Test {
protected:
    Achievements() {
        LoadEnglish();
        _announced.Clear();
        Restart();
    }

    /// Forgets what is in memory and reads the files, as the next start of the game does.
    void Restart() {
        LocalUserGameState::Current().Achievements.Reset();
        AchievementInitializer::Load();
        // Added after Load, so achievements that come back from the file as completed are not
        // noted as new.
        Main::Achievements().OnAchievementCompleted.Add([](Achievement& done) { _announced.Add(done.Name); });
    }

    static bool IsCompleted(std::string_view name) {
        return Deref(Main::Achievements().GetAchievement(name)).IsCompleted();
    }
    // For achievements with a tracker only, as the result is used without a check; IsCompleted
    // works for the others too.
    static float ProgressOf(std::string_view name) {
        return Main::Achievements().GetAchievement(name)->GetTracker()->Value;
    }

    RunningGame game;
    const std::string file = game.userData.Path() + "/achievements.dat";
    Player& player = Main::LocalPlayer();
};

TEST_F(Achievements, AllHaveWordsAndAPictureOfTheirOwn) {
    const List<Achievement*> all = Main::Achievements().CreateAchievementsList();
    ASSERT_GE(all.Count(), 115);
    std::set<int> icons;
    std::set<std::string> titles;
    for (const Achievement* achievement : all) {
        icons.insert(Main::Achievements().GetIconIndex(achievement->Name));
        titles.insert(achievement->FriendlyName.Value());
        // A text that equals its own key would mean that no words were found for it.
        EXPECT_NE(achievement->Description.Value(), achievement->Description.Key());
    }
    EXPECT_EQ(std::ssize(icons), all.Count());
    // As many different icons as achievements, with the highest at count - 1: the pictures fill
    // the sheet without a gap or a double.
    EXPECT_EQ(*icons.rbegin(), all.Count() - 1);
    EXPECT_EQ(std::ssize(titles), all.Count());
}

TEST_F(Achievements, WoodIsAnnouncedOnceAndForAll) {
    Item wood;
    wood.SetDefaults(ItemID::PalmWood);
    AchievementsHelper::NotifyItemPickup(player, wood);
    // The second piece of wood must stay silent, and so must the one picked up after the restart,
    // when the completion is known from the file alone.
    AchievementsHelper::NotifyItemPickup(player, wood);
    EXPECT_THAT(_announced, testing::ElementsAre("TIMBER"));

    Restart();
    EXPECT_TRUE(IsCompleted("TIMBER"));
    AchievementsHelper::NotifyItemPickup(player, wood);
    EXPECT_EQ(_announced.Count(), 1);
}

TEST_F(Achievements, ProgressIsCountedAndKept) {
    AchievementsHelper::HandleNurseService(2500);
    for (int errand = 0; errand < 10; errand++) {
        AchievementsHelper::HandleAnglerService();
    }
    AchievementsHelper::NotifyNPCKilledDirect(player, NPCID::Zazirurad);
    AchievementsHelper::NotifyNPCKilledDirect(player, NPCID::Doderevudi);
    AchievementsHelper::NotifyNPCKilledDirect(player, NPCID::TheDestroyer);
    Main::Achievements().Save();

    // The first pass checks the values in memory, the second the same values after Restart has
    // read them from the file.
    for (int pass = 0; pass < 2; pass++) {
        EXPECT_EQ(ProgressOf("FREQUENT_FLYER"), 2500);
        EXPECT_EQ(ProgressOf("TROUT_MONKEY"), 10);
        EXPECT_TRUE(IsCompleted("GOOD_LITTLE_SLAVE"));
        EXPECT_EQ(ProgressOf("BUCKETS_OF_BOLTS"), 2) << "the twins count as one";
        Restart();
    }
    // Three kills gave a progress of 2; this one is the missing third and completes the
    // achievement, on top of progress that came from disk.
    AchievementsHelper::NotifyNPCKilledDirect(player, NPCID::ZirarozodUdore);
    EXPECT_TRUE(IsCompleted("BUCKETS_OF_BOLTS"));
}

TEST_F(Achievements, AKillCountsForWhoeverOnThisScreenFought) {
    AssetInitializer::CreateAssetServices(game.Probe().Services());
    // A second user on the same device, with number 1, to match the player put into slot 1 below.
    LocalUser& guest = *UserManagement::LocalUsers.Emplace(std::make_shared<LocalUser>(1, PlatformUser()));
    Restart();
    LocalUser::UnloadState();
    Main::player.Replace(1).whoAmI = 1;
    NPC& eye = Main::npc[0];
    eye.SetDefaults(NPCID::VazarUdivora);
    // Marks player 1 as the one who fought, so the kill belongs to the guest and not to the first
    // user.
    eye.playerInteraction[1] = true;
    AchievementsHelper::NotifyNPCKilled(eye);
    // IsCompleted asks the user whose state is loaded. That is the first user here and the guest
    // after LoadState, and the UnloadState at the end switches back.
    EXPECT_FALSE(IsCompleted("EYE_ON_YOU"));
    guest.LoadState();
    EXPECT_TRUE(IsCompleted("EYE_ON_YOU"));
    LocalUser::UnloadState();
}

TEST_F(Achievements, OnlyMinedBlocksCount) {
    Main::gameMenu() = false;
    AchievementsHelper::NotifyTileDestroyed(player, TileID::Heart);
    EXPECT_FALSE(IsCompleted("HEART_BREAKER"));
    // The same heart is destroyed twice, and this flag is the one difference between the two
    // calls. It falls back to its old value when the test ends.
    const ScopedValue mining(AchievementsHelper::CurrentlyMining, true);
    AchievementsHelper::NotifyTileDestroyed(player, TileID::Heart);
    EXPECT_TRUE(IsCompleted("HEART_BREAKER"));
}

TEST_F(Achievements, TheStatisticsSurviveTheNextStart) {
    LocalUser& user = *UserManagement::PrimaryPlayer;
    user.PersistentUserData->TotalWires = 42;
    // Saving the achievements is expected to store the user's statistics along with them. The copy
    // in memory is wiped next, so the 42 must come from the file.
    Main::Achievements().Save();
    *user.PersistentUserData = {};
    Restart();
    EXPECT_EQ(user.PersistentUserData->TotalWires, 42u);
}

TEST(BossTally, CountsTheBossesThatMatter) {
    PersistentUserData statistics;
    // A boss outside the range that the loop goes through, so its effect on the tallies is tested
    // separately from the others.
    statistics.OnKillBoss(eBossKillStatistics::MourningWood);
    for (int boss = eBossKillStatistics::KingSlime; boss <= eBossKillStatistics::ZirarozodUdore; boss++) {
        statistics.OnKillBoss(boss);
    }
    // King Slime falls a second time, yet the prime bosses still count as beaten once: a repeated
    // kill does not make another round.
    statistics.OnKillBoss(eBossKillStatistics::KingSlime);
    EXPECT_EQ(BossTally::GetProgressNumberOfTimesKilledAllBosses(statistics), 44);
    EXPECT_EQ(BossTally::GetNumberOfTimesKilledAllBosses(statistics), 0);
    EXPECT_EQ(BossTally::GetNumberOfTimesKilledPrimeBosses(statistics), 1);
    EXPECT_EQ(BossTally::GetNormalBossCount(statistics), 6);
    EXPECT_EQ(BossTally::GetHardBossCount(statistics), 3);
}

TEST_F(Achievements, AnUnreadableStoreIsKeptAside) {
    // Forty-eight equal bytes are no valid store. Loading must keep them unchanged in the .bad
    // file, so nothing is lost when a new store is written.
    const std::vector<std::uint8_t> damaged(48, 7);
    engine::Files::Replace(file, damaged);
    Restart();
    EXPECT_EQ(engine::Files::Read(file + ".bad"), damaged);
}

TEST_F(Achievements, AllMechanicalBossesMustFallInOneFight) {
    constexpr int kBosses[] = {NPCID::Zazirurad, NPCID::Doderevudi, NPCID::TheDestroyer, NPCID::ZirarozodUdore};
    // Puts all four into the first slots and then lets the helper look, so that it knows the fight
    // has begun with everyone present.
    const auto spawnAll = [&] {
        for (int slot = 0; slot < 4; slot++) {
            Main::npc[slot].SetDefaults(kBosses[slot]);
            Main::npc[slot].active = true;
        }
        AchievementsHelper::CheckMechaMayhem();
    };
    // The boss is made inactive before the helper hears of its type, so the check already sees it
    // gone.
    const auto kill = [&](int slot) {
        Main::npc[slot].active = false;
        AchievementsHelper::CheckMechaMayhem(kBosses[slot]);
    };
    spawnAll();
    kill(2);
    // Slot 3 vanishes without a report of its death, which is how an escape looks to the helper.
    // The two kills after it must then not complete anything.
    Main::npc[3].active = false;
    kill(1);
    kill(0);
    EXPECT_FALSE(IsCompleted("MECHA_MAYHEM")) << "one of them got away";

    spawnAll();
    // Slot 0 leaves without a report as well, but this does not spoil the fight: the achievement
    // comes with the last of the other three, and not before.
    Main::npc[0].active = false;
    for (const int slot : {1, 2, 3}) {
        EXPECT_FALSE(IsCompleted("MECHA_MAYHEM"));
        kill(slot);
    }
    EXPECT_TRUE(IsCompleted("MECHA_MAYHEM"));
}

TEST_F(Achievements, TheMechanicalBossesMayComeAsOneBody) {
    const SmallWorld world;
    // A floor one tile high at row 100. The player is placed ten tiles above it, with tiles turned
    // into pixels by the factor 16.
    SmallWorld::Fill(0, 100, Main::maxTilesX, 1, TileID::Stone);
    player.active = true;
    player.position = Vector2(100, 90) * 16;
    Main::getGoodWorld = true;
    ASSERT_TRUE(NPC::SpawnMechQueen(player.whoAmI));
    // The bosses are looked up by type, since the spawn chose their slots. Each is made inactive
    // and then reported, as in a normal fight.
    for (const int type : {NPCID::ZirarozodUdore, NPCID::TheDestroyer, NPCID::Zazirurad, NPCID::Doderevudi}) {
        Main::npc[NPC::FindFirstNPC(type)].active = false;
        AchievementsHelper::CheckMechaMayhem(type);
    }
    EXPECT_TRUE(IsCompleted("MECHA_MAYHEM"));
}

TEST_F(Achievements, ClothesCountHoweverTheyArePutOn) {
    for (const int type : {ItemID::TopHat, ItemID::TuxedoShirt, ItemID::TuxedoPants}) {
        EXPECT_FALSE(IsCompleted("FASHION_STATEMENT"));
        player.inventory[5].SetDefaults(type);
        // Puts the piece on straight from its inventory slot, one of the ways clothes can be worn.
        // The check before each piece shows that an incomplete outfit is not enough.
        ItemSlot::SwapEquip(player.inventory, ItemSlot::Context::InventoryItem, 5);
    }
    EXPECT_TRUE(IsCompleted("FASHION_STATEMENT"));
}

} // namespace
} // namespace sod
