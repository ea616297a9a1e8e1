/*
 * Calls companions to an owner on a stone floor and checks how they follow, fight, rest and leave.
 * Call fires the projectile, Live renews its buff before each tick, and Dismiss clears it away
 * again. Owner, floor and projectile table are shared by the passes of a loop, so a pass removes
 * its companion, and any prey and shots, before the next type is called. The two broad tests find
 * their types by asking the game's own code about each ID.
 */
#include "base/utils/AnyOf.h"
#include "content/ids/AllProjectiles.h"
#include "content/ids/ProjectileSets.h"
#include "game/player/buffs/CompanionBuffs.h"
#include "game/projectile/ProjectileStyles.h"
#include "game/state/TypeProperties.h"
#include "support/ShootingRange.h"

namespace sod {
namespace {

using namespace ProjectileID;

/// A stone floor under the open air, on which the owner stands with every buff that a companion could ask for.
class CompanionsTest : public ShootingRange {
protected:
    static constexpr int kFloor = 20;

    CompanionsTest() {
        Fill(-60, kFloor, 120, 3);
        owner.maxMinions = 10;
        owner.highestStormTigerGemOriginalDamage = owner.highestZavuzezCounterOriginalDamage = 100;
        PlaceOwner(0);
    }

    void PlaceOwner(float x) {
        owner.SetBottom(At(x, kFloor * 16));
        owner.velocity = Vector2::Zero;
    }

    Projectile& Call(int type, int damage = 100) {
        Projectile& companion = Fire(type, owner.Center(), {}, damage);
        companion.originalDamage = damage;
        owner.ownedProjectileCounts[type] = 1;
        return companion;
    }

    /// As the player's buff does in each update.
    void Keep(int type, bool keep) {
        // A companion with a flag has it set directly; a pet gets its buff in slot 0. A type with
        // neither is left alone, so Live can take any type.
        if (bool Player::* flag = CompanionFlagOf(type)) {
            owner.*flag = keep;
        } else if (const int buff = BuffOfPet(type); buff != 0) {
            owner.buffType[0] = keep ? buff : 0;
            owner.buffTime[0] = keep ? 2 : 0;
        }
    }

    void Live(int type, int ticks) {
        for (int tick = 0; tick < ticks; tick++) {
            Keep(type, true);
            // Zeroed before each tick so that the room taken by minions is counted afresh and does
            // not add up from tick to tick.
            owner.numMinions = 0;
            owner.slotsMinions = 0;
            Tick();
        }
    }

    void Dismiss(Projectile& companion) {
        companion.active = false;
        owner.ownedProjectileCounts[companion.type] = 0;
    }
};

std::vector<int> TypesWhere(auto&& isWanted) {
    std::vector<int> types;
    for (int type = 1; type < ProjectileID::Count; type++) {
        if (isWanted(type)) {
            types.push_back(type);
        }
    }
    return types;
}

TEST_F(CompanionsTest, EachStaysWithItsOwnerAndGoesWithItsBuff) {
    // The later parts of the dragon are left out because they need a part before them, which the
    // dragon's own test links through ai[0].
    const auto follows = [](int type) {
        return (CompanionFlagOf(type) != nullptr || BuffOfPet(type) != 0) &&
               !IsAnyOf(type, {StardustDragon2, StardustDragon3, StardustDragon4});
    };
    for (const int type : TypesWhere(follows)) {
        SCOPED_TRACE(type);
        PlaceOwner(-300);
        Projectile& companion = Call(type);
        Live(type, 60);
        PlaceOwner(500);
        Live(type, 400);
        ASSERT_TRUE(companion.active);
        EXPECT_LT(companion.Distance(owner.Center()), 300);
        EXPECT_GE(companion.frame, 0);
        EXPECT_LT(companion.frame, Max(Main::projFrames[type], 1) * (type == DadazudIdu ? 3 : 1));
        EXPECT_FALSE(companion.position.HasNaNs());

        Keep(type, false);
        // Plain ticks, since Live would give the buff back.
        Tick(12);
        EXPECT_FALSE(companion.active);
        Dismiss(companion);
    }
}

TEST_F(CompanionsTest, EachFighterWoundsWhatComesNear) {
    const auto fights = [](int type) {
        Projectile defaults;
        defaults.SetDefaults(type);
        return (defaults.minion || defaults.sentry) &&
               !IsAnyOf(type, {StormTigerGem, ZavuzezCounter, StardustDragon2, StardustDragon3, StardustDragon4,
                               ProjectileID::None});
    };
    for (const int type : TypesWhere(fights)) {
        SCOPED_TRACE(type);
        PlaceOwner(-100);
        Projectile& fighter = Call(type);
        NPC& prey = Dummy(At(60, kFloor * 16 - 24));
        // These two are put on the prey itself; the others start at the owner, 160 pixels away.
        if (IsAnyOf(fighter.aiStyle, {ProjectileStyle::LightningAura, ProjectileStyle::ExplosiveTrap})) {
            fighter.SetCenter(prey.Center());
        }
        for (int tick = 0; tick < 1200 && Wounds(prey) == 0; tick++) {
            Live(type, 1);
        }
        EXPECT_GT(Wounds(prey), 0);
        prey.active = false;
        Dismiss(fighter);
        // A shot left in flight could wound the next type's prey and pass for that type's own hit.
        for (Projectile& shot : Main::projectile) {
            shot.active = false;
        }
    }
}

TEST_F(CompanionsTest, AMarkedEnemyIsAttackedBeforeANearerOne) {
    for (const int type : {Hornet, Raven, Retanimini, BatOfLight, FrostHydra}) {
        SCOPED_TRACE(type);
        PlaceOwner(-200);
        Projectile& fighter = Call(type);
        NPC& near = Dummy(At(-300, kFloor * 16 - 24));
        NPC& marked = Dummy(At(50, kFloor * 16 - 24));
        owner.MinionAttackTargetNPC = marked.whoAmI;
        // The owner stands 100 pixels from the near enemy and 250 from the marked one. The loop
        // ends at the first wound to either, so a fighter that goes for the near one first fails
        // the check below.
        for (int tick = 0; tick < 1200 && Wounds(marked) == 0 && Wounds(near) == 0; tick++) {
            Live(type, 1);
        }
        EXPECT_GT(Wounds(marked), 0);
        near.active = marked.active = false;
        owner.MinionAttackTargetNPC = -1;
        Dismiss(fighter);
        for (Projectile& shot : Main::projectile) {
            shot.active = false;
        }
    }
}

TEST_F(CompanionsTest, AGuardianStaysWhereItWasSentUntilItIsCalledBack) {
    Projectile& guardian = Call(StardustGuardian);
    for (const float place : {-300.0f, 300.0f}) {
        owner.MinionRestTargetPoint = owner.Center() + Vector2(place, -20);
        Live(StardustGuardian, 200);
        EXPECT_LT(guardian.Distance(owner.MinionRestTargetPoint), 30);
        EXPECT_EQ(guardian.alpha, 0);
    }

    // It comes back from a fight.
    NPC& enemy = Dummy(owner.Center() + Vector2(-100, 0));
    Live(StardustGuardian, 100);
    EXPECT_GT(Wounds(enemy), 0);
    enemy.active = false;
    Live(StardustGuardian, 200);
    EXPECT_LT(guardian.Distance(owner.MinionRestTargetPoint), 30);

    owner.MinionRestTargetPoint = {};
    Live(StardustGuardian, 200);
    EXPECT_LT(guardian.Distance(owner.Center()), 60);
}

TEST_F(CompanionsTest, ThoseForWhomThereIsNoRoomAnyMoreLeave) {
    Call(Hornet);
    Call(Hornet);
    Call(Raven);
    Live(Hornet, 2);
    owner.raven = true;
    EXPECT_EQ(CountOf(Hornet), 2);
    // Room shrinks from ten to one. Two Hornets and a Raven are there, and the check leaves open
    // which of the three remains.
    owner.maxMinions = 1;
    Live(Hornet, 2);
    EXPECT_EQ(CountOf(Hornet) + CountOf(Raven), 1);
}

TEST_F(CompanionsTest, AWalkerJumpsWallsAndADistantOneRejoinsItsOwnerAtOnce) {
    Fill(5, kFloor - 2, 1, 2);
    PlaceOwner(0);
    Projectile& puppy = Call(Puppy);
    Live(Puppy, 60);
    PlaceOwner(250);
    Live(Puppy, 200);
    EXPECT_EQ(puppy.ai[0], 0);
    EXPECT_GT(puppy.Center().X, At(5 * 16, 0).X);

    // 2500 pixels cannot be walked in the single tick that follows, so being within 20 pixels of
    // the owner proves a jump.
    puppy.position.X -= 2500;
    Live(Puppy, 1);
    EXPECT_LT(puppy.Distance(owner.Center()), 20);
}

TEST_F(CompanionsTest, AWalkerThatLandsBesideAWallStaysOutOfIt) {
    const float wall = At(4 * 16, 0).X;
    Fill(4, 0, 10, kFloor);
    PlaceOwner(40);
    Projectile& puppy = Call(Puppy);
    // In the air, with ai[0] at 1, its right side is 2 pixels short of the wall and it moves 10 a
    // tick: the first step would carry it 8 pixels into the stone if nothing held it back.
    puppy.ai[0] = 1;
    puppy.velocity = {10, 0};
    puppy.position = {wall - 2 - ToFloat(puppy.width), owner.Bottom().Y - 30};
    Live(Puppy, 60);
    EXPECT_EQ(puppy.ai[0], 0);
    EXPECT_LE(puppy.position.X + ToFloat(puppy.width), wall);
}

TEST_F(CompanionsTest, ADragonHoldsTogetherAndFallsApartWithoutItsBody) {
    Projectile& head = Call(StardustDragon1);
    Projectile& body = Call(StardustDragon2);
    Projectile& tail = Call(StardustDragon4);
    body.ai[0] = ToFloat(head.projUUID);
    tail.ai[0] = ToFloat(body.projUUID);
    Live(StardustDragon1, 30);
    EXPECT_FLOAT_EQ(head.scale, 1.02f);
    EXPECT_NEAR(tail.Distance(body.Center()), 16 * body.scale, 2);

    // The tail is then linked straight to the head, so no link is left dangling and it is the
    // missing body that ends both.
    body.active = false;
    tail.ai[0] = ToFloat(head.projUUID);
    Live(StardustDragon1, 2);
    EXPECT_FALSE(head.active || tail.active);
}

TEST_F(CompanionsTest, AnAuraFitsBetweenGroundAndCeiling) {
    for (const bool roofed : {false, true}) {
        // A width of 0 lays no roof. The open case comes first because the roof, once laid, stays.
        Fill(-4, kFloor - 7, roofed ? 9 : 0, 1);
        Projectile& aura = Call(SiegeLightningAuraT1);
        aura.SetCenter(At(8, kFloor * 16 - 8));
        Tick();
        // The aura is centred on the floor's surface, so its height is twice its reach upwards: 7
        // tiles to the roof's upper edge give 2 * 7 * 16 = 224, and in the open it reaches 160 up,
        // 320 in all.
        EXPECT_EQ(aura.height, roofed ? 2 * 7 * 16 : 320);
        EXPECT_FLOAT_EQ(aura.Center().Y, At(0, kFloor * 16).Y);
        Dismiss(aura);
    }
}

} // namespace
} // namespace sod
