// Yo-yos: they fly to the cursor as far as their string lets them, hover there, and come back when let go.

#include "game/projectile/ai/tethered/Yoyo.h"

#include "content/ids/DustID.h"
#include "content/ids/ProjectileSets.h"
#include "game/entities/Player.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Siblings.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/projectile/ai/toolkit/Targets.h"
#include "game/state/View.h"
#include "game/world/collision/LineOfSight.h"

namespace sod::ProjectileAI {
namespace {

/// What its type, the string and its owner's haste make of a throw.
struct Throw {
    float range;
    float topSpeed;
    /// The steps over which it takes on a new velocity.
    float inertia;
    /// How near counts as arrived.
    float arrival;
    bool isSecond;
};

// A lower meleeSpeed is faster: 1 gives a haste of 1 and 0.6 gives 0.7, which divides range and
// top speed and so raises both. Inertia falls as speed grows, being 9 at a top speed of 10, and
// stops at 1 because BlendVelocity divides by it.
Throw ThrowOf(const Projectile& spool, const Player& owner, bool isSecond) {
    const float length = ProjectileID::Sets::YoyosMaximumRange[spool.type];
    const float haste = (owner.meleeSpeed * 3 + 1) * 0.25f;
    const float topSpeed = ProjectileID::Sets::YoyosTopSpeed[spool.type] / haste;
    return {.range = (owner.yoyoString ? length * 1.25f + 30 : length) / haste,
            .topSpeed = topSpeed,
            .inertia = Max(14 - topSpeed * 0.5f, 1.0f),
            .arrival = topSpeed * 0.5f + (isSecond ? 25.0f : 5.0f),
            .isSecond = isSecond};
}

/// A glove throws a second one of the same kind, which circles what the first one holds.
bool IsSecond(const Projectile& spool) {
    bool second = false;
    // The lower slot counts as the first. This is asked anew in every step, so when the first yoyo
    // is gone, the second takes over its part.
    ForEachSibling(spool, [&](const Projectile& other) { second |= other.whoAmI < spool.whoAmI; });
    return second;
}

void WearOut(Yoyo yoyo, const Player& owner, bool isSecond) {
    yoyo.age()++;
    if (isSecond) {
        yoyo.age() += Main::rand().Next(10, 31) * 0.1f;
    }
    const float seconds = yoyo.age() / 60 / ((owner.meleeSpeed + 1) / 2);
    const float limit = ProjectileID::Sets::YoyosLifeTimeMultiplier[yoyo.spool.type];
    if (limit != -1 && seconds > limit) {
        yoyo.goalX() = -1;
    }
}

void ThrowSpark(Yoyo yoyo) {
    Projectile& spool = yoyo.spool;
    if (++yoyo.stepsSinceSpark() < 6) {
        return;
    }
    yoyo.stepsSinceSpark() = 0;

    const int x = Main::rand().Next(-100, 101);
    const int y = Main::rand().Next(-100, 101);
    Vector2 scatter = WithLength(Vector2(x, y), Main::rand().Next(10, 41) * 0.1f);
    if (OneIn(3)) {
        scatter *= 2;
    }
    Vector2 velocity = spool.velocity * 0.25f + scatter;
    const int prey = FindPrey(spool, {.range = 400, .measure = Measure::Manhattan});
    if (prey >= 0) {
        velocity = WithLength(Main::npc[prey].Center() - spool.Center(), 8);
    }
    velocity *= 0.8f;
    Projectile::NewProjectile(spool.GetProjectileSource_FromThis(), spool.Center() - velocity, velocity,
                              ProjectileID::SodhavenerBeam, spool.damage, spool.knockBack, spool.owner);
}

void PoseOwner(Projectile& spool, Player& owner) {
    owner.heldProj = spool.whoAmI;
    owner.SetDummyItemTime(2);
    spool.direction = spool.Center().X > owner.Center().X ? 1 : -1;
    owner.ChangeDir(spool.direction);
}

void ShedFlames(const Projectile& spool) {
    if (spool.type == ProjectileID::HelFire && OneIn(2)) {
        Emit(spool, {.type = DustID::Torch, .size = 1.6f, .noGravity = true});
    } else if (spool.type == ProjectileID::Cascade && OneIn(6)) {
        Emit(spool, {.type = DustID::Torch, .noGravity = true});
    }
}

void Return(Projectile& spool, Vector2 toOwner, const Throw& thrown) {
    const float distance = toOwner.Length();
    spool.tileCollide = false;
    // At a top speed of 10 it comes home at 15 and is caught within 25 pixels, before it can fly
    // past.
    if (distance > 2000 || distance < thrown.topSpeed * 1.5f + 10) {
        spool.Kill();
        return;
    }
    // A very hasty owner's has no inertia at all.
    const float inertia = ToFloat(Max(ToInt(thrown.inertia * 0.8f), 1));
    // BlendVelocity divides by the inertia, hence the floor of 1 above: 1 * 0.8 would be cut to 0.
    BlendVelocity(spool, WithLength(toOwner, thrown.topSpeed * 1.5f), inertia);
}

// Reads this machine's mouse, so it may run only for the local player's yoyo. Letting go, or being
// stoned or frozen, sets a goal X of -1, which makes FlyOut skip its steering.
void FollowCursor(Yoyo yoyo, const Player& owner, float range) {
    if (!owner.channel || owner.stoned || owner.frozen) {
        yoyo.HeadFor({-1, 0});
        return;
    }

    const Vector2 cursor = Main::ReverseGravitySupport(Main::MouseScreen()) + Main::screenPosition();
    Vector2 way = cursor - owner.Center();
    if (way.Length() > range) {
        way = WithLength(way, range);
    }
    // HeadFor asks for a network update, so a goal that stays the same is left alone.
    if (owner.Center() + way == yoyo.Goal()) {
        return;
    }
    // Keeps the goal a pixel inside the string, as Steer treats what lies beyond the range as too
    // far.
    if (way.Length() > range - 1) {
        way = WithLength(way, range - 1);
    }
    yoyo.HeadFor(owner.Center() + way);
}

/// Halves what would carry it even farther away.
void SlackenOutward(float& speed, float toOwner) {
    // Opposite signs mean moving away on this axis: a speed of 8 with the owner at -100 becomes 4.
    if (speed * toOwner < 0) {
        speed *= 0.5f;
    }
}

void Steer(Yoyo yoyo, Vector2 toOwner, const Throw& thrown) {
    Vector2& velocity = yoyo.spool.velocity;
    const bool isFar = toOwner.Length() > thrown.range;
    if (isFar) {
        SlackenOutward(velocity.X, toOwner.X);
        SlackenOutward(velocity.Y, toOwner.Y);
    }

    const float leastSpeed = thrown.topSpeed * 0.6f;
    const Vector2 way = yoyo.Goal() - yoyo.spool.Center();
    const float distance = way.Length();
    if (distance > thrown.arrival) {
        // Half the distance as speed slows the approach: 12 pixels away it wants 6. Beyond the
        // range, an inertia of 1 drops the old velocity entirely and turns the yoyo at once.
        const Vector2 wanted = WithLength(way, Min(distance * 0.5f, thrown.topSpeed));
        BlendVelocity(yoyo.spool, wanted, isFar ? 1 : thrown.inertia);
    } else if (!thrown.isSecond) {
        velocity *= 0.8f;
    } else if (velocity.Length() < leastSpeed) {
        BlendVelocity(yoyo.spool, WithLength(velocity, leastSpeed), thrown.inertia);
    }
    // Keeps the second one from settling: at 60 percent of top speed it overshoots the goal and
    // has to turn back. A velocity of zero stays zero, since WithLength can't give it a direction.
    if (thrown.isSecond && !isFar && velocity.Length() < leastSpeed) {
        velocity = WithLength(velocity, leastSpeed);
    }
}

void FlyOut(Yoyo yoyo, const Player& owner, Vector2 toOwner, const Throw& thrown) {
    Projectile& spool = yoyo.spool;
    if (spool.velocity.Length() > thrown.topSpeed) {
        spool.velocity *= 0.98f;
    }
    if (IsOwnedHere(spool)) {
        FollowCursor(yoyo, owner, thrown.range);
        if (toOwner.Length() > thrown.range * 1.3f) {
            yoyo.HeadFor({-1.0f, yoyo.goalY()});
        }
    }
    // Asked only now because FollowCursor or the range test may just have set X to -1, which isn't
    // a place to steer to.
    if (!yoyo.IsReturning()) {
        Steer(yoyo, toOwner, thrown);
    }
}

} // namespace

void AI_099_2(Projectile& projectile) {
    const Yoyo yoyo{projectile};
    Player& owner = OwnerOf(projectile);
    const bool isSecond = IsSecond(projectile);
    if (IsOwnedHere(projectile)) {
        WearOut(yoyo, owner, isSecond);
        if (projectile.type == ProjectileID::Sodhavener) {
            ThrowSpark(yoyo);
        }
    }
    if (owner.dead) {
        projectile.Kill();
        return;
    }

    if (!isSecond) {
        PoseOwner(projectile, owner);
    }
    // A NaN would spread to the position, and both distance tests in Return are false for NaN, so
    // they wouldn't end it.
    if (projectile.velocity.HasNaNs()) {
        projectile.Kill();
    }
    // Renewed in each step, so the yoyo doesn't time out while this runs but ends through Kill.
    projectile.timeLeft = 6;
    ShedFlames(projectile);

    const Throw thrown = ThrowOf(projectile, owner, isSecond);
    const Vector2 toOwner = owner.Center() - projectile.Center();
    if (yoyo.IsReturning()) {
        Return(projectile, toOwner, thrown);
    } else {
        FlyOut(yoyo, owner, toOwner, thrown);
    }
    projectile.rotation += 0.45f;
}

} // namespace sod::ProjectileAI
