#include "base/core/DateTime.h"
#include "content/ids/AllProjectiles.h"
#include "content/ids/AllTiles.h"
#include "content/ids/BuffID.h"
#include "content/ids/ItemID.h"
#include "content/ids/PlayerIDs.h"
#include "content/localization/LanguageManager.h"
#include "game/entities/Item.h"
#include "game/entities/ProjectilePool.h"
#include "game/entities/Slots.h"
#include "game/player/actions/Melee.h"
#include "game/player/combat/Immunity.h"
#include "game/player/combat/PlayerDeathReason.h"
#include "game/player/combat/Respawn.h"
#include "game/player/movement/Hazards.h"
#include "game/projectile/hits/DamagePass.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/WorldModes.h"
#include "game/world/collision/LiquidQueries.h"
#include "game/world/collision/SolidQueries.h"
#include "game/world/tiles/Tile.h"
#include "support/Hero.h"

#include <gtest/gtest.h>

namespace sod {
namespace {

class LifeAndDeathTest : public HeroTest {
protected:
    double Hit(int damage, int kind = -1) {
        return hero.Hurt(PlayerDeathReason::LegacyDefault(), damage, 1, false, false, false, kind);
    }
};

TEST_F(LifeAndDeathTest, DefenseCountsForMoreInHarderModes) {
    hero.statDefense = 40;
    hero.endurance = 0.1f;
    for (const auto& [mode, damage] :
         {std::pair{GameModeData::NormalMode, 72}, {GameModeData::ExpertMode, 63}, {GameModeData::MasterMode, 54}}) {
        Main::GameModeInfo = mode;
        hero.statLife = 100;
        hero.immune = false;
        EXPECT_EQ(Hit(100), damage);
        EXPECT_EQ(hero.statLife, 100 - damage);
    }
}

TEST_F(LifeAndDeathTest, EachKindOfHitHasItsOwnImmunity) {
    EXPECT_EQ(Hit(10), 10);
    EXPECT_EQ(hero.velocity, Vector2(4.5f, -3.5f));
    EXPECT_EQ(Hit(10, 3), 10);
    for (int tick = 0; tick < 40; tick++) {
        ASSERT_EQ(Hit(10) + Hit(10, 3), 0);
        UpdateImmunity(hero);
    }
    EXPECT_EQ(Hit(10) + Hit(10, 3), 20);
}

TEST_F(LifeAndDeathTest, ThreeBeetlesTakeNearlyHalfOfABlow) {
    hero.beetleDefense = true;
    hero.beetleOrbs = 3;
    EXPECT_EQ(Hit(100), 55);
    EXPECT_EQ(hero.buffType[0], BuffID::BeetleEndurance2);
}

TEST_F(LifeAndDeathTest, ADeathCostsHalfTheCoinsAndEndsAboveABuriedSpawn) {
    Main::spawnTileX() = 100;
    Main::spawnTileY() = 125;
    SmallWorld::Fill(90, 120, 20, 10, TileID::Stone);
    hero.inventory[5].SetDefaults(ItemID::GoldCoin);
    hero.inventory[5].stack = 7;
    Main::mouseItem().SetDefaults(ItemID::IronBroadsword);
    // What was put away in the middle of a swing.
    hero.inventory[kCursorSlot] = MakeItem(ItemID::GoldCoin, 8);
    // A hook holds.
    hero.grappling[hero.grapCount++] = 0;
    Hit(500);
    ASSERT_TRUE(hero.dead);
    EXPECT_TRUE(Main::mouseItem().IsAir());
    EXPECT_TRUE(hero.HasItem(ItemID::IronBroadsword));
    EXPECT_EQ(hero.inventory[5].stack, 3);
    EXPECT_EQ(hero.lostCoins, 40'000);

    for (int tick = 0; tick < 600; tick++) {
        ASSERT_TRUE(hero.dead);
        hero.UpdateDead();
    }
    EXPECT_FALSE(hero.dead);
    EXPECT_EQ(hero.statLife, 100);
    EXPECT_EQ(hero.immuneTime, 180);
    EXPECT_EQ(hero.Bottom(), Vector2(100 * 16 + 8, 120 * 16));
    EXPECT_EQ(hero.grapCount, 0);
}

TEST_F(LifeAndDeathTest, ABlowCostsOneFootballOfAStack) {
    hero.hasFootball = true;
    hero.inventory[5] = MakeItem(ItemID::Football, 5);
    Main::mouseItem() = MakeItem(ItemID::Football);
    Hit(1);
    EXPECT_EQ(hero.inventory[5].stack, 4);
    EXPECT_TRUE(Main::mouseItem().IsAir());
    EXPECT_EQ(std::ranges::count(Main::projectile, ProjectileID::Football, &Projectile::type), 2);
}

TEST_F(LifeAndDeathTest, AMirrorComesTooLateForWhoeverHasJustDied) {
    hero.HeldItem().SetDefaults(ItemID::MagicMirror);
    hero.SetItemAnimation(90);
    hero.SetItemTime(hero.HeldItem().useTime / 2 + 1);
    Hit(500);
    hero.ItemCheck();
    EXPECT_TRUE(hero.dead);
}

TEST_F(LifeAndDeathTest, WhoeverComesBackToAWorldAfterADeathHasHalfTheirLife) {
    hero.statLifeMax = 400;
    hero.statLifeMax2 = 100;
    hero.statLife = 0;
    hero.Spawn(PlayerSpawnContext::SpawningIntoWorld);
    EXPECT_EQ(hero.statLife, 200);
}

TEST_F(LifeAndDeathTest, ATombstoneIsDatedInTheGamesLanguage) {
    constexpr const char* kMonths[] = {"Januar", "Februar", "März",      "April",   "Mai",      "Juni",
                                       "Juli",   "August",  "September", "Oktober", "November", "Dezember"};
    LanguageManager::Instance().SetLanguage("de-DE");
    hero.KillMe(PlayerDeathReason::LegacyDefault(), 100, 1);
    const DateTime now = DateTime::Now();
    EXPECT_THAT(Main::projectile[0].miscText,
                testing::EndsWith(fmt::format("\n{}. {} {}", now.Day(), kMonths[now.Month() - 1], now.Year())));
    LoadEnglish();
}

TEST_F(LifeAndDeathTest, NobodyWakesUpInRockOrLava) {
    Main::spawnTileX() = 100;
    Main::spawnTileY() = 125;
    SmallWorld::Fill(90, 80, 20, 60, TileID::Obsidian);
    hero.Spawn_SetPositionAtWorldSpawn();
    EXPECT_EQ(hero.Bottom(), Vector2(100 * 16 + 8, 125 * 16));
    EXPECT_FALSE(Collision::SolidCollision(hero.position, hero.width, hero.height));

    // The room that has been cleared becomes a pit, with a pool wider than whoever falls in.
    for (int x = 95; x <= 105; x++) {
        for (int y = 125; y < 131; y++) {
            Tile tile = Main::tile(x, y);
            tile.active(false);
            tile.lava(y >= 128);
            tile.liquid(y >= 128 ? 255 : 0);
        }
    }
    hero.Spawn_SetPositionAtWorldSpawn();
    EXPECT_EQ(hero.Bottom(), Vector2(100 * 16 + 8, 131 * 16));
    EXPECT_FALSE(Collision::LavaCollision(Vector2(95, 128) * 16, 11 * 16, 3 * 16));
}

TEST_F(LifeAndDeathTest, WhoeverReturnsToAShaftArrivesBesideIt) {
    Main::spawnTileX() = 100;
    Main::spawnTileY() = 125;
    for (const auto& [left, width, bank, arrival] :
         {std::tuple(99, 3, 125, Point(98, 125)), {99, 2, 125, Point(101, 125)}, {95, 11, 122, Point(94, 122)}}) {
        SmallWorld::Fill(50, 100, 100, 200, TileID::Stone);
        const auto dig = [](Rectangle cells) {
            for (int x = cells.X; x < cells.Right(); x++) {
                for (int y = cells.Y; y < cells.Bottom(); y++) {
                    Main::tile(x, y).active(false);
                }
            }
        };
        dig({50, 100, 100, bank - 100});
        dig({left, 100, width, 200});
        hero.Spawn_SetPositionAtWorldSpawn();
        EXPECT_EQ(hero.Bottom(), Vector2(arrival.X * 16 + 8, arrival.Y * 16));
    }
}

TEST_F(LifeAndDeathTest, MediumcoreStartsOverWithNewTools) {
    hero.difficulty = PlayerDifficultyID::MediumCore;
    hero.inventory[0].SetDefaults(ItemID::Wood);
    hero.armor[0].SetDefaults(ItemID::IronHelmet);
    Hit(500);
    EXPECT_EQ(hero.inventory[0].type, ItemID::CopperShortsword);
    EXPECT_TRUE(hero.armor[0].IsAir());
}

TEST_F(LifeAndDeathTest, TimeAwayCountsTowardTheRespawn) {
    hero.dead = true;
    hero.respawnTimer = 600;
    hero.lastTimePlayerWasSaved = (DateTime::UtcNow() - TimeSpan::FromSeconds(20)).ToBinary();
    Player::AdjustRespawnTimerForWorldJoining(hero);
    EXPECT_FALSE(hero.dead);
}

} // namespace

} // namespace sod
