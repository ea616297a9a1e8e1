#include "content/ids/BuffID.h"
#include "content/ids/ItemSets.h"
#include "content/ids/NPCID.h"
#include "content/ids/ProjectileID.h"
#include "framework/services/NetMode.h"
#include "game/projectile/hits/Debuffs.h"
#include "game/projectile/hits/LifeSteal.h"
#include "support/ShootingRange.h"

namespace sod {
namespace {

using namespace ProjectileID;

class ProjectileHits : public ShootingRange {
protected:
    /// What one pass takes from a creature, which then is open to the next.
    static int DamageOf(Projectile& shot, NPC& npc) {
        const int before = npc.life;
        shot.Damage();
        npc.immune.Fill(0);
        return before - npc.life;
    }
};

TEST_F(ProjectileHits, APiercingShotTakesTheLowestSlotsAndStops) {
    const Array<NPC*, 3> row{&Dummy(At(0, 0)), &Dummy(At(0, 0)), &Dummy(At(0, 0))};
    const Projectile& knife = Fire(ThrowingKnife, At(0, 0));
    Tick();
    EXPECT_NEAR(Wounds(*row[0]), 100, 15);
    EXPECT_GT(Wounds(*row[1]), 0);
    EXPECT_EQ(Wounds(*row[2]), 0);
    EXPECT_FALSE(knife.active);
}

TEST_F(ProjectileHits, SharedImmunityStopsPiercingShotsButNotSingleOnes) {
    NPC& npc = Dummy(At(0, 0));
    Fire(Shuriken, At(0, 0)).Damage();
    EXPECT_EQ(npc.immune[0], 10);
    const int wounds = Wounds(npc);
    Fire(Shuriken, At(0, 0)).Damage();
    EXPECT_EQ(Wounds(npc), wounds);
    Fire(WoodenArrowFriendly, At(0, 0)).Damage();
    EXPECT_GT(Wounds(npc), wounds);
}

TEST_F(ProjectileHits, OwnCooldownsBindOneProjectileAndTypeCooldownsAll) {
    NPC& npc = Dummy(At(0, 0));
    Projectile& once = Fire(SuperStar, At(0, 0));
    EXPECT_GT(DamageOf(once, npc), 0);
    EXPECT_EQ(DamageOf(once, npc), 0);
    EXPECT_GT(DamageOf(Fire(SuperStar, At(0, 0)), npc), 0);

    EXPECT_GT(DamageOf(Fire(DeathSickle, At(0, 0)), npc), 0);
    Main::GameUpdateCount += 9;
    EXPECT_EQ(DamageOf(Fire(DeathSickle, At(0, 0)), npc), 0);
    Main::GameUpdateCount++;
    EXPECT_GT(DamageOf(Fire(DeathSickle, At(0, 0)), npc), 0);
}

TEST_F(ProjectileHits, SidesDecideWhoIsHitAndOnlyTheOwnersMachineStrikes) {
    NPC& guide = Dummy(At(0, 0), NPCID::Guide);
    NPC& zombie = Dummy(At(200, 0));
    EXPECT_EQ(DamageOf(Fire(Bullet, At(0, 0)), guide), 0);
    EXPECT_GT(DamageOf(Fire(RottenEgg, At(0, 0)), guide), 0);
    EXPECT_GT(DamageOf(Fire(Stinger, At(0, 0)), guide), 0);
    EXPECT_EQ(DamageOf(Fire(Stinger, At(200, 0)), zombie), 0);
    EXPECT_EQ(DamageOf(Fire(ShadowOrb, At(200, 0)), zombie), 0);

    Projectile& foreign = Fire(Bullet, At(200, 0));
    foreign.owner = 1;
    EXPECT_EQ(DamageOf(foreign, zombie), 0);
}

TEST_F(ProjectileHits, InANetworkedGameACreatureIsHitWhereItIsShownAndStaysWhereItIs) {
    Main::netMode = Main::kClientHost;
    NPC& npc = Dummy(At(0, 0));
    npc.netOffset = {100, 0};
    EXPECT_EQ(DamageOf(Fire(Bullet, At(0, 0)), npc), 0);
    EXPECT_GT(DamageOf(Fire(Bullet, At(100, 0)), npc), 0);
    EXPECT_EQ(npc.Center(), At(0, 0));
}

TEST_F(ProjectileHits, SomeShotsAreWorthMoreOrLess) {
    NPC& wolf = Dummy(At(0, 0), NPCID::Werewolf);
    EXPECT_NEAR(DamageOf(Fire(SilverBullet, At(0, 0)), wolf), 300, 45);
    EXPECT_NEAR(DamageOf(Fire(RocketI, At(0, 0)), wolf), 200, 30);
    Projectile& junk = Fire(PewMaticHornShot, At(0, 0));
    junk.ai[1] = 3;
    EXPECT_NEAR(DamageOf(junk, wolf), 10, 2);
    Projectile& jester = Fire(JestersArrow, At(0, 0));
    jester.Damage();
    EXPECT_EQ(jester.damage, 90);
}

TEST_F(ProjectileHits, WhipTagsAddToSummonsOnly) {
    NPC& npc = Dummy(At(0, 0));
    Fire(SwordWhip, At(0, 0)).StatusNPC(npc.whoAmI);
    Fire(CoolWhip, At(0, 0)).StatusNPC(npc.whoAmI);
    EXPECT_NEAR(DamageOf(Fire(HornetStinger, At(0, 0), {}, 1), npc), 16, 3);
    EXPECT_EQ(DamageOf(Fire(Bullet, At(0, 0), {}, 1), npc), 1);
}

TEST_F(ProjectileHits, ABoomerangTurnsOnceAndAJavelinSticks) {
    NPC& npc = Dummy(At(0, 0));
    Projectile& boomerang = Fire(WoodenBoomerang, At(0, 0), {6, 0});
    DamageOf(boomerang, npc);
    DamageOf(boomerang, npc);
    EXPECT_EQ(boomerang.velocity.X, -6);

    for (int count = 0; count < 7; count++) {
        DamageOf(Fire(BoneJavelin, At(0, 0)), npc);
    }
    EXPECT_EQ(CountOf(BoneJavelin), 6);
    EXPECT_GE(npc.FindBuffIndex(BuffID::BoneJavelin), 0);
}

TEST_F(ProjectileHits, ShapesReachBeyondTheBox) {
    const auto touches = [](Projectile& shot, Vector2 point) {
        return shot.Colliding(shot.Hitbox(), {ToInt(point.X), ToInt(point.Y), 2, 2});
    };
    Projectile& flail = Fire(BallOHurt, At(0, 0));
    EXPECT_TRUE(touches(flail, owner.MountedCenter() + Vector2(50, 0)));
    EXPECT_FALSE(touches(flail, owner.MountedCenter() + Vector2(0, 50)));

    Projectile& beam = Fire(LastPrismLaser, At(0, 0), {1, 0});
    beam.localAI[1] = 300;
    EXPECT_TRUE(touches(beam, At(250, 5)));
    EXPECT_FALSE(touches(beam, At(350, 0)));
    EXPECT_FALSE(touches(Fire(HallowBossLastingRainbow, At(0, 0)), At(0, 0)));
}

TEST_F(ProjectileHits, ASpearDoesNotReachThroughAWall) {
    owner.SetCenter(At(-30, 0));
    NPC& npc = Dummy(At(40, 0));
    EXPECT_GT(DamageOf(Fire(Spear, At(40, 0)), npc), 0);
    Fill(0, -10, 1, 20);
    EXPECT_EQ(DamageOf(Fire(Spear, At(40, 0)), npc), 0);
}

TEST_F(ProjectileHits, AHostileShotDealsDoubleAndItsDebuff) {
    Fire(PoisonDartTrap, owner.Center(), {}, 30).Damage();
    EXPECT_NEAR(1000 - owner.statLife, 60, 10);
    EXPECT_GE(owner.FindBuffIndex(BuffID::Poisoned), 0);

    owner.creativeGodMode = true;
    StatusPlayer(Fire(GoldenShowerHostile, At(0, 0)), 0);
    EXPECT_LT(owner.FindBuffIndex(BuffID::Ichor), 0);
}

TEST_F(ProjectileHits, RivalsAreHitButNotTeamMates) {
    Main::maxActivePlayers = 2;
    Player& rival = Main::player[1];
    rival.whoAmI = 1;
    rival.active = rival.hostile = owner.hostile = true;
    rival.statLife = rival.statLifeMax2 = 1000;
    rival.SetCenter(At(0, 0));
    rival.team = owner.team = 1;
    Projectile& star = Fire(Shuriken, At(0, 0));
    star.Damage();
    EXPECT_EQ(rival.statLife, 1000);

    rival.team = 2;
    star.Damage();
    EXPECT_LT(rival.statLife, 1000);
    EXPECT_EQ(star.playerImmune[1], 40);
}

TEST_F(ProjectileHits, MagicKnocksBoostersOutForTheNebulaSet) {
    owner.setNebula = true;
    NPC& npc = Dummy(At(0, 0));
    const auto isBooster = [](const Item& item) { return item.active && ItemID::Sets::NebulaPickup[item.type]; };
    for (int blow = 0; blow < 100 && std::ranges::none_of(Main::item, isBooster); blow++) {
        DamageOf(Fire(AmethystBolt, At(0, 0)), npc);
    }
    const auto booster = std::ranges::find_if(Main::item, isBooster);
    ASSERT_NE(booster, Main::item.end());
    EXPECT_EQ(booster->stack, 1);
    EXPECT_LT(booster->Distance(npc.Center()), 50);
}

TEST_F(ProjectileHits, LifeStealNeedsAWholePointAndABudget) {
    const NPC& npc = Dummy(At(0, 0));
    const Projectile& knife = Fire(VampireKnife, At(0, 0));
    owner.lifeSteal = 1;
    vampireHeal(knife, 13, At(0, 0), npc);
    EXPECT_EQ(CountOf(VampireHeal), 0);
    vampireHeal(knife, 14, At(0, 0), npc);
    vampireHeal(knife, 14, At(0, 0), npc);
    EXPECT_EQ(CountOf(VampireHeal), 1);
}

} // namespace
} // namespace sod
