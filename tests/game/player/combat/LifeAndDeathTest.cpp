#include "base/core/DateTime.h"
#include "content/ids/AllTiles.h"
#include "content/ids/BuffID.h"
#include "content/ids/ItemID.h"
#include "content/ids/NPCID.h"
#include "content/ids/PlayerIDs.h"
#include "content/ids/ProjectileID.h"
#include "content/localization/LanguageManager.h"
#include "game/entities/Item.h"
#include "game/entities/NPCPool.h"
#include "game/entities/ProjectilePool.h"
#include "game/entities/Slots.h"
#include "game/npc/combat/Bystanders.h"
#include "game/player/actions/Melee.h"
#include "game/player/combat/Immunity.h"
#include "game/player/combat/ImmunityCooldownID.h"
#include "game/player/combat/PlayerDeathReason.h"
#include "game/player/combat/Respawn.h"
#include "game/player/combat/Respite.h"
#include "game/player/movement/Hazards.h"
#include "game/projectile/hits/DamagePass.h"
#include "game/state/FrameState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/SharedWorld.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldSize.h"
#include "game/world/collision/SolidQueries.h"
#include "support/Hero.h"

#include <gmock/gmock.h>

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

    const auto wait = [this] {
        for (int tick = 0; tick < 200; tick++) {
            UpdateImmunity(hero);
            WatchGround(hero);
        }
    };
    const ScopedValue sharedGame(Main::netMode, Main::kClientOnly);
    wait();
    EXPECT_EQ(Hit(10) + Hit(10, ImmunityCooldownID::TileContactDamage) + Hit(10, ImmunityCooldownID::Lava), 0)
        << "somebody who has not moved yet";
    hero.controlLeft = true;
    wait();
    EXPECT_EQ(Hit(10), 10);
}

TEST_F(LifeAndDeathTest, WhatIsLeftOfAPlayerStaysOnTheGround) {
    SmallWorld::Fill(60, 125, 80, 1, TileID::Stone);
    Spawn_SetPosition(hero, 100, 125);
    Hit(500);
    ASSERT_TRUE(hero.dead);
    for (int tick = 0; tick < 120; tick++) {
        hero.UpdateDead();
    }
    for (const Vector2& part : {hero.headPosition, hero.bodyPosition, hero.legPosition}) {
        EXPECT_LT(Abs(part.Y), hero.height);
    }
}

TEST_F(LifeAndDeathTest, WhatOthersDoToTheGroundHurtsOnlyWhoMoves) {
    const ScopedValue sharedGame(Main::netMode, Main::kClientOnly);
    SmallWorld::Fill(90, 125, 40, 1, TileID::Stone);
    Spawn_SetPosition(hero, 100, 125);
    hero.controlLeft = true;
    UpdateImmunity(hero);
    hero.controlLeft = false;
    const auto stand = [this](int ticks) {
        hero.velocity = Vector2::Zero;
        for (int tick = 0; tick < ticks; tick++) {
            UpdateImmunity(hero);
            Motion::UpdateLiquids(hero);
            WatchGround(hero);
        }
    };
    stand(100);
    Hit(1);
    stand(100);
    EXPECT_FALSE(IsResting(hero)) << "in a fight";
    stand(100);
    EXPECT_TRUE(IsResting(hero));

    const auto pour = [](int amount) {
        for (int y = 120; y < 125; y++) {
            Main::tile(100, y).liquid(ToByte(amount));
            Main::tile(100, y).lava(true);
        }
    };
    pour(255);
    hero.statLife = 100;
    stand(400);
    EXPECT_EQ(hero.statLife, 100);
    EXPECT_EQ(Hit(10), 0);
    EXPECT_EQ(hero.Hurt(PlayerDeathReason::ByNPC(0), 10, 1), 10);
    stand(400);
    EXPECT_EQ(hero.statLife, 90);
    for (const auto& [type, damage] : {std::pair(ProjectileID::Explosives, 0), {ProjectileID::Dynamite, 1}}) {
        const int blast = Projectile::NewProjectile({}, hero.Center(), {}, type, 500, 0, hero.whoAmI);
        hero.immune = false;
        EXPECT_EQ(hero.Hurt(PlayerDeathReason::ByProjectile(-1, blast), 1, 0), damage) << type;
    }
    const auto isPoisonedByGas = [this] {
        const int gas = Projectile::NewProjectile({}, hero.Center(), {}, ProjectileID::GasTrap, 0, 0);
        // It is the world's own.
        shotsLetLoose[gas] = false;
        for (int tick = 0; tick < 40; tick++) {
            Main::projectile[gas].Update(gas);
        }
        return hero.FindBuffIndex(BuffID::Poisoned) >= 0;
    };
    EXPECT_FALSE(isPoisonedByGas());

    hero.controlLeft = true;
    stand(400);
    EXPECT_EQ(hero.statLife, 89) << "awake in a pit";
    pour(0);
    stand(1);
    hero.position.X += 400;
    stand(1);
    hero.position.X -= 400;
    EXPECT_TRUE(isPoisonedByGas());
    pour(255);
    stand(400);
    EXPECT_TRUE(hero.dead);
}

TEST_F(LifeAndDeathTest, WhoeverRestsIsGuardedWhereTheGroundHoldsNobodyAnyMore) {
    const ScopedValue sharedGame(Main::netMode, Main::kClientOnly);
    for (const auto& [type, isTrap] : {std::pair(TileID::Dirt, false),
                                       {TileID::Rope, true},
                                       {TileID::Cobweb, true},
                                       {TileID::CrackedBlueDungeonBrick, true}}) {
        for (const int row : {125, 127}) {
            SmallWorld::Fill(90, 125, 40, 5, TileID::Stone);
            Spawn_SetPosition(hero, 100, 125);
            NoteArrival(hero);
            WatchGround(hero);
            hero.velocity = Vector2::Zero;
            for (int tick = 0; tick < 200; tick++) {
                UpdateRespite(hero);
            }
            ASSERT_TRUE(IsResting(hero));
            Main::tile(103, row).ResetToType(type);
            hero.controlLeft = true;
            UpdateRespite(hero);
            hero.controlLeft = false;
            EXPECT_EQ(IsGuarded(hero), isTrap) << type << " in row " << row;
        }
    }
}

TEST_F(LifeAndDeathTest, WhoeverWalksOnFromWhereTheyArriveIsNoLongerGuarded) {
    const ScopedValue sharedGame(Main::netMode, Main::kClientOnly);
    SmallWorld::Fill(90, 125, 40, 5, TileID::Stone);
    Spawn_SetPosition(hero, 100, 125);
    NoteArrival(hero);
    hero.immune = true;
    for (const auto& [steps, isGuarded] : {std::pair(0, true), {9, true}, {12, false}}) {
        Spawn_SetPosition(hero, 100 + steps, 125);
        WatchGround(hero);
        EXPECT_EQ(IsGuarded(hero), isGuarded) << steps;
    }
}

TEST_F(LifeAndDeathTest, WhatAStatueHasCalledHurtsOnlyWhoWantsToFightPlayers) {
    const Point place = hero.Center().ToPoint();
    NPC& imp = Main::npc[NPC::NewNPC({}, place.X, place.Y, NPCID::FireImp)];
    imp.SpawnedFromStatue = true;
    const NPC& spell =
        Main::npc[NPC::NewNPC(imp.GetSpawnSourceForProjectileNPC(), place.X, place.Y, NPCID::BurningSphere)];
    const int shot = Projectile::NewProjectile(imp.GetSpawnSource_ForProjectile(), hero.Center(), {},
                                               ProjectileID::HarpyFeather, 9, 0);
    const auto sparing = [&] { return Spares(imp, hero) + Spares(spell, hero) + Spares(Main::projectile[shot], hero); };
    EXPECT_EQ(sparing(), 0) << "alone";
    const ScopedValue sharedGame(Main::netMode, Main::kClientOnly);
    imp.PlayerInteraction(hero.whoAmI);
    EXPECT_EQ(sparing(), 3);
    hero.hostile = true;
    EXPECT_EQ(sparing(), 0);
}

TEST_F(LifeAndDeathTest, ABossGoesWithWhoeverItCameForUnlessOthersFightIt) {
    const ScopedValue sharedGame(Main::netMode, Main::kHostOnly);
    const ScopedValue both(Main::maxActivePlayers, hero.whoAmI + 2);
    Player& caller = Main::player[hero.whoAmI + 1];
    caller.active = true;
    for (const bool isFought : {true, false}) {
        NPC& queen = Main::npc[NPC::NewNPC(NPC::GetBossSpawnSource(caller.whoAmI), 800, 800, NPCID::QueenBee)];
        const NPC& bee = Main::npc[NPC::NewNPC(queen.GetSpawnSourceForNPCFromNPCAI(), 800, 800, NPCID::Bee)];
        queen.playerInteraction[hero.whoAmI] = isFought;
        DismissCalledBy(hero.whoAmI);
        EXPECT_TRUE(queen.active && bee.active);
        DismissCalledBy(caller.whoAmI);
        EXPECT_EQ(queen.active, isFought);
        EXPECT_EQ(bee.active, isFought);
        queen.active = false;
    }
}

TEST_F(LifeAndDeathTest, BossesHurtOnlyWhoFightsThem) {
    const Point place = hero.Center().ToPoint();
    NPC& queen = Main::npc[NPC::NewNPC(NPC::GetBossSpawnSource(hero.whoAmI), place.X, place.Y, NPCID::QueenBee)];
    NPC& bee = Main::npc[NPC::NewNPC(queen.GetSpawnSourceForNPCFromNPCAI(), place.X, place.Y, NPCID::Bee)];
    const int shot = Projectile::NewProjectile(queen.GetSpawnSource_ForProjectile(), hero.Center(), {},
                                               ProjectileID::QueenBeeStinger, 9, 0);
    const auto sparing = [&] { return Spares(queen, hero) + Spares(bee, hero) + Spares(Main::projectile[shot], hero); };
    EXPECT_EQ(sparing(), 0) << "alone";
    const ScopedValue sharedGame(Main::netMode, Main::kClientOnly);
    EXPECT_EQ(sparing(), 3);
    bee.PlayerInteraction(hero.whoAmI);
    EXPECT_EQ(sparing(), 3) << "a minion has struck while they used no weapon";

    Player& onlooker = Main::player[hero.whoAmI + 1];
    onlooker.active = true;
    onlooker.position = queen.position;
    hero.position.X += 400;
    const ScopedValue both(Main::maxActivePlayers, onlooker.whoAmI + 1);
    const auto target = [&queen] {
        queen.TargetClosest();
        return queen.target;
    };
    EXPECT_EQ(target(), onlooker.whoAmI);
    TakeUpArms(hero);
    bee.PlayerInteraction(hero.whoAmI);
    EXPECT_EQ(sparing(), 0);
    EXPECT_EQ(target(), hero.whoAmI);
}

TEST_F(LifeAndDeathTest, AnArmyHurtsOnlyWhoHasStruckIt) {
    const Point place = hero.Center().ToPoint();
    NPC& archer = Main::npc[NPC::NewNPC({}, place.X, place.Y, NPCID::GoblinArcher)];
    const NPC& peon = Main::npc[NPC::NewNPC({}, place.X, place.Y, NPCID::GoblinPeon)];
    const int shot = Projectile::NewProjectile(archer.GetSpawnSource_ForProjectile(), hero.Center(), {},
                                               ProjectileID::WoodenArrowHostile, 9, 0);
    const auto sparing = [&] { return Spares(peon, hero) + Spares(Main::projectile[shot], hero); };
    EXPECT_EQ(sparing(), 0) << "alone";
    const ScopedValue sharedGame(Main::netMode, Main::kClientOnly);
    EXPECT_EQ(sparing(), 2);
    archer.PlayerInteraction(hero.whoAmI);
    EXPECT_EQ(sparing(), 0);
    Main::GameUpdateCount += 1800;
    EXPECT_EQ(sparing(), 2);
}

TEST_F(LifeAndDeathTest, OnlyWhoeverUsesAWeaponIsDrawnIntoABossFight) {
    const ScopedValue sharedGame(Main::netMode, Main::kClientOnly | Main::kHostOnly);
    const Point place = hero.Center().ToPoint();
    NPC& king = Main::npc[NPC::NewNPC(NPC::GetBossSpawnSource(hero.whoAmI + 1), place.X, place.Y, NPCID::KingSlime)];
    const auto isDrawnIn = [&](int held, int shot = ProjectileID::WoodenArrowFriendly) {
        hero.HeldItem() = MakeItem(held);
        hero.itemAnimation = 20;
        hero.Update(hero.whoAmI);
        const int slot = Projectile::NewProjectile({}, king.Center(), {}, shot, 10, 0, Main::myPlayer());
        (void)HitCreatures(Main::projectile[slot], king.Hitbox(), 1);
        Main::GameUpdateCount += 180;
        king.immune.Fill(0);
        king.lastInteraction = Main::maxPlayers;
        return std::exchange(king.playerInteraction[hero.whoAmI], false);
    };
    EXPECT_FALSE(isDrawnIn(ItemID::Torch));
    EXPECT_TRUE(isDrawnIn(ItemID::SlimeCrown)) << "who called it";
    Main::GameUpdateCount += 1800;
    Main::tile(Player::tileTargetX(), Player::tileTargetY()).ResetToType(TileID::Dirt);
    EXPECT_FALSE(isDrawnIn(ItemID::CopperPickaxe)) << "who digs";
    EXPECT_TRUE(isDrawnIn(ItemID::WoodenBow));
    EXPECT_FALSE(isDrawnIn(ItemID::WoodenBow, ProjectileID::SandBallFalling));
}

TEST_F(LifeAndDeathTest, TrapsThatAreNotTheWorldsOwnHurtOnlyWhoWantsToFightPlayers) {
    constexpr int kAbove = 90;
    constexpr int kBelow = 110;
    const ScopedValue surface(Main::worldSurface, 100.0);
    const auto spares = [this](const IEntitySource& source, int type) {
        const int shot = Projectile::NewProjectile(source, {}, {}, type, 70, 10);
        return Spares(Main::projectile[shot], hero);
    };
    const auto all = [&] {
        return std::array{spares(EntitySource_TileBreak(50, kAbove), ProjectileID::Boulder),
                          spares(EntitySource_TileBreak(50, kBelow), ProjectileID::Boulder),
                          spares(EntitySource_TileBreak(50, kBelow), ProjectileID::LifeCrystalBoulder),
                          spares(EntitySource_TileInteraction(50, kBelow, hero), ProjectileID::GasTrap),
                          spares(EntitySource_Wiring(50, kAbove), ProjectileID::PoisonDart),
                          spares(EntitySource_Wiring(50, kBelow), ProjectileID::PoisonDart)};
    };
    constexpr std::array<bool, 6> kNone{};
    EXPECT_EQ(all(), kNone) << "alone";
    {
        const ScopedValue guests(Main::hasHadGuests, true);
        EXPECT_TRUE(spares(EntitySource_Wiring(50, kAbove), ProjectileID::PoisonDart)) << "alone, after others";
    }
    const ScopedValue sharedGame(Main::netMode, Main::kClientHost);
    EXPECT_EQ(all(), (std::array{true, false, true, true, true, false}));
    NPC& resident = Main::npc[NPC::NewNPC({}, 50 * 16, kBelow * 16, NPCID::Guide)];
    resident.homeless = false;
    resident.homeTileX = 50;
    resident.homeTileY = kBelow;
    EXPECT_EQ(all(), (std::array{true, true, true, true, true, true})) << "among residents";
    const ScopedValue trapWorld(Main::goFlintWorld, true);
    EXPECT_EQ(all(), kNone);
}

TEST_F(LifeAndDeathTest, NobodyWakesUpInAPit) {
    Main::spawnTileX() = 100;
    Main::spawnTileY() = 125;
    SmallWorld::Fill(60, 125, 80, 15, TileID::Stone);
    const auto wakesAt = [this] {
        hero.Spawn_SetPositionAtWorldSpawn();
        return hero.Bottom().ToTileCoordinates();
    };
    EXPECT_EQ(wakesAt(), Point(100, 125));
    SmallWorld::Fill(97, 125, 7, 1, TileID::Spikes);
    EXPECT_EQ(wakesAt(), Point(88, 125));
    for (int x = 97; x < 104; x++) {
        for (int y = 125; y < 135; y++) {
            Main::tile(x, y).active(false);
            Main::tile(x, y).liquid(255);
            Main::tile(x, y).lava(y > 130);
        }
    }
    EXPECT_EQ(wakesAt(), Point(88, 125));
    for (int x = 97; x < 104; x++) {
        for (int y = 125; y < 135; y++) {
            Main::tile(x, y).lava(false);
        }
    }
    EXPECT_EQ(wakesAt(), Point(88, 125));
    SmallWorld::Fill(0, 125, 200, 1, TileID::Spikes);
    EXPECT_EQ(wakesAt(), Point(100, 125)) << "With no safe place far and wide, this one becomes safe.";
    EXPECT_EQ(Main::tile(100, 125).type(), TileID::Dirt);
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

TEST_F(LifeAndDeathTest, WhereGravestonesHurtThoseOfGuestsDoNot) {
    const ScopedValue sharedGame(Main::netMode, Main::kClientHost);
    const ScopedValue harshWorld(Main::getGoodWorld, true);
    Player& guest = Main::player[hero.whoAmI + 1];
    guest.active = true;
    for (Player* dead : {&hero, &guest}) {
        dead->KillMe(PlayerDeathReason::LegacyDefault(), 100, 1);
    }
    EXPECT_EQ(Main::projectile[0].damage, 70);
    EXPECT_EQ(Main::projectile[1].damage, 0);
}

TEST_F(LifeAndDeathTest, NobodyWakesUpInsideTheRock) {
    Main::spawnTileX() = 100;
    Main::spawnTileY() = 125;
    SmallWorld::Fill(90, 80, 20, 60, TileID::Obsidian);
    hero.Spawn_SetPositionAtWorldSpawn();
    EXPECT_EQ(hero.Bottom(), Vector2(100 * 16 + 8, 125 * 16));
    EXPECT_FALSE(Collision::SolidCollision(hero.position, hero.width, hero.height));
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
