#include "content/ids/ItemID.h"
#include "content/ids/NPCID.h"
#include "content/ids/ProjectileID.h"
#include "content/localization/Language.h"
#include "game/entities/PlayerRecords.h"
#include "game/projectile/fishing/Bobber.h"
#include "game/projectile/fishing/FishingAttempt.h"
#include "game/state/WorldTime.h"
#include "support/ShootingRange.h"

namespace sod {
namespace {

/// An angler on the shore of a pond whose surface is at row 0.
class FishingTest : public ShootingRange {
protected:
    FishingTest() {
        owner.inventory[0].SetDefaults(ItemID::GoldenFishingRod);
        owner.inventory[1].SetDefaults(ItemID::MasterBait);
        owner.inventory[1].stack = 99;
        owner.SetCenter(At(-200, -30));
        Main::worldSurface = kY + 50;
        Main::rockLayer = kY + 100;
    }

    static void Fill(int width, int depth, int liquid = Tile::Liquid_Water) {
        ShootingRange::Fill(-30, 0, 90, 20);
        for (int x = 0; x < width; x++) {
            for (int y = 0; y < depth; y++) {
                Cell(x, y).active(false);
                Cell(x, y).liquid(255);
                Cell(x, y).liquidType(liquid);
            }
        }
    }

    Projectile& Cast() { return Fire(ProjectileID::BobberGolden, At(24, 4)); }

    /// Everything that bites in many attempts.
    std::set<int> Catches(Projectile& bobber, int attempts = 3000) {
        std::set<int> found;
        for (int i = 0; i < attempts; i++) {
            bobber.localAI[1] = 0;
            bobber.FishingCheck();
            found.insert(Bobber{bobber}.pendingCatch());
        }
        found.erase(0);
        return found;
    }
};

TEST_F(FishingTest, APondOf74CellsSaysWhyNothingBites) {
    Fill(37, 2);
    Projectile& bobber = Cast();
    EXPECT_TRUE(Catches(bobber, 500).empty());
    EXPECT_EQ(owner.displayedFishingInfo, Language::GetTextValue("GameUI.NotEnoughWater"));
    Cell(0, 2).active(false);
    Cell(0, 2).liquid(255);
    EXPECT_FALSE(Catches(bobber).empty());
    EXPECT_NE(owner.displayedFishingInfo, Language::GetTextValue("GameUI.NotEnoughWater"));
}

TEST_F(FishingTest, AFishIsHookedReeledInAndKept) {
    Fill(40, 10);
    Projectile& projectile = Cast();
    const Bobber bobber{projectile};
    int ticks = 0;
    for (; bobber.load() >= 0 && ticks < 6000; ticks++) {
        Tick();
    }
    ASSERT_LT(bobber.load(), 0);
    bobber.load() = ItemID::Bass;
    bobber.state() = Bobber::kReeling;
    Tick(200);
    EXPECT_FALSE(projectile.active);
    EXPECT_TRUE(owner.HasItem(ItemID::Bass));
}

TEST_F(FishingTest, EachLiquidHasItsOwnFish) {
    const int waterFish[] = {ItemID::Bass, ItemID::Trout};
    Fill(40, 10, Tile::Liquid_Lava);
    Projectile& bobber = Cast();
    EXPECT_TRUE(Catches(bobber).empty()) << "not with this tackle";
    owner.accLavaFishing = true;
    std::set<int> found = Catches(bobber, 20000);
    EXPECT_TRUE(found.contains(ItemID::Obsidifish));
    EXPECT_TRUE(found.contains(ItemID::LavaCrate));

    Fill(40, 10, Tile::Liquid_Honey);
    EXPECT_EQ(Catches(bobber), std::set<int>{ItemID::Honeyfin});

    Fill(40, 10);
    found = Catches(bobber);
    EXPECT_TRUE(found.contains(waterFish[0]));
    EXPECT_TRUE(found.contains(ItemID::WoodenCrate));
    EXPECT_FALSE(found.contains(ItemID::Honeyfin));
}

TEST_F(FishingTest, ABloodMoonSendsUpCreatures) {
    Fill(40, 10);
    Main::bloodMoon = true;
    Main::dayTime = false;
    const std::set<int> found = Catches(Cast());
    EXPECT_TRUE(found.contains(-NPCID::ZombieMerman));
    EXPECT_FALSE(found.contains(-NPCID::BloodNautilus)) << "only in the harder world";
}

TEST_F(FishingTest, OnlyAnOceanTemptsTheSeasBoss) {
    owner.inventory[1].SetDefaults(ItemID::TruffleWorm);
    Fill(40, 10);
    Projectile& bobber = Cast();
    EXPECT_TRUE(Catches(bobber, 50).empty());
    Fill(58, 19);
    EXPECT_EQ(Catches(bobber, 1), std::set<int>{1});
    EXPECT_LT(bobber.ai[1], 0);
}

TEST_F(FishingTest, BiomesAndDepthsDecideTheCatch) {
    FishingAttempt fisher{.waterTilesCount = 500, .waterNeededToFish = 300, .fishingLevel = 100};
    fisher.X = 600;
    const auto find = [&] {
        std::set<int> found;
        for (int i = 0; i < 400; i++) {
            found.insert(FishingCheck_RollItemDrop(fisher, owner));
        }
        return found;
    };
    EXPECT_EQ(find(), std::set<int>{ItemID::Bass});

    fisher.uncommon = true;
    owner.SetZoneJungle(true);
    EXPECT_TRUE(find().contains(ItemID::DoubleCod));
    fisher.heightLevel = FishingHeight::Caverns;
    EXPECT_TRUE(find().contains(ItemID::VariegatedLardfish));
    fisher.questFish = ItemID::Mudfish;
    EXPECT_TRUE(find().contains(ItemID::Mudfish));
    owner.SetZoneJungle(false);
    EXPECT_FALSE(find().contains(ItemID::Mudfish)) << "it lives in the jungle only";

    fisher.crate = fisher.rare = true;
    owner.SetZoneCorrupt(true);
    EXPECT_EQ(find(), std::set<int>{ItemID::CorruptFishingCrate});
    fisher.rolledEnemySpawn = NPCID::ZombieMerman;
    EXPECT_EQ(find(), std::set<int>{0});
}

} // namespace
} // namespace sod
