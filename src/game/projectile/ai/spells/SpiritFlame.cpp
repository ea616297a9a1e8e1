// A flame that looks for a creature and burns out soon when it sees none.

#include "content/ids/DustID.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/projectile/ai/toolkit/Targets.h"
#include "game/world/collision/LineOfSight.h"
#include "game/world/collision/SolidQueries.h"

namespace sod::ProjectileAI {
namespace {

// Homes in on a creature whose slot number is kept in `ai[0]`, where negative values mean none.
// Where the flame is owned, `SeekPrey` fills that slot and flags an update; the chase then reads
// it on each step. When the prey is gone `BurnOut` clears the slot, and only a later step that
// still finds none cuts the remaining time. Searches are spaced by a countdown in `localAI[0]`.
struct Flame {
    static constexpr float kNone = -1;
    /// As `kNone`, but it may burn on for a while.
    static constexpr float kNoneYet = -2;
    Projectile& shot;

    float& prey() const { return shot.ai[0]; }
    float& ringAngle() const { return shot.ai[1]; }
    float& ticksToSearch() const { return shot.localAI[0]; }
};

bool Sees(const Projectile& shot, const NPC& npc) {
    return Collision::CanHitLine(shot.Center(), 0, 0, npc.Center(), 0, 0) ||
           Collision::CanHitLine(shot.Center(), 0, 0, npc.Top(), 0, 0);
}

void SeekPrey(Flame flame) {
    Projectile& shot = flame.shot;
    flame.ticksToSearch() = 5;
    ForEachPrey(shot, [&](const NPC& npc) {
        const float distance = shot.Distance(npc.Center());
        // `prey` changes during the loop, so the rival is the best found so far and the nearest
        // visible creature within 400 wins. The line of sight is tested last, for candidates that
        // pass the rest.
        const NPC* rival = CreatureInSlot(flame.prey());
        const bool better = flame.prey() < 0 || rival == nullptr || shot.Distance(rival->Center()) > distance;
        if (better && distance < 400 && Sees(shot, npc)) {
            flame.prey() = ToFloat(npc.whoAmI);
        }
    });
    if (flame.prey() >= 0) {
        // A find renews the lifetime, which undoes a cut made by `BurnOut`.
        shot.timeLeft = 420;
        shot.netUpdate = true;
    }
}

bool IsInsideTiles(const Projectile& shot) {
    return Collision::SolidCollision(shot.position, shot.width, shot.height);
}

void ShowThrough(Projectile& shot) {
    if (shot.timeLeft > 30) {
        if (shot.alpha > 0) {
            shot.alpha -= 12;
        }
        // Inside tiles it stays half transparent: 128 drops to 116 on the next step and is put
        // back to 128.
        if (shot.alpha <= 127 && IsInsideTiles(shot)) {
            shot.alpha = 128;
        }
    }
    // Steps of 12 can overshoot, as from 4 to -8.
    shot.alpha = Max(shot.alpha, 0);
}

void ShowRing(Flame flame) {
    const Projectile& shot = flame.shot;
    flame.ringAngle()++;
    for (int i = 0; i < 3; i++) {
        if (!OneIn(3)) {
            continue;
        }
        // Three points a third of a turn apart, on a circle of radius 10 that turns by one radian
        // a step.
        const Vector2 place =
            shot.Center() + Vector2(0, 10).RotatedBy(ToDouble(ToFloat(i) * MathHelper::TwoPi / 3 + flame.ringAngle()));
        Emit(shot.Center(), {.type = DustID::Shadowflame,
                             .speed = {0, -2},
                             .pace = 0,
                             .push = shot.DirectionFrom(place),
                             .place = place,
                             .size = shot.timeLeft < 60    ? 1.6f
                                     : shot.timeLeft < 120 ? 1.1f
                                                           : 0.5f,
                             .fadeIn = 0.5f,
                             .noGravity = true})
            .alpha = 200;
    }
}

void BurnOut(Flame flame) {
    Projectile& shot = flame.shot;
    // `kNone` leaves 5 ticks and `kNoneYet` up to 240. Prey that was just lost is only cleared
    // here, so the owner's side can search once more before the short limit applies.
    if (flame.prey() == Flame::kNone) {
        shot.timeLeft = Min(shot.timeLeft, 5);
    } else if (flame.prey() == Flame::kNoneYet) {
        shot.timeLeft = Min(shot.timeLeft, 240);
    } else if (flame.prey() >= 0) {
        flame.prey() = Flame::kNone;
        shot.netUpdate = true;
    }
}

} // namespace

void AI_129_SpiritFlame(Projectile& projectile) {
    const Flame flame{projectile};
    if (flame.ticksToSearch() > 0) {
        flame.ticksToSearch()--;
    }
    if (IsOwnedHere(projectile) && flame.ticksToSearch() == 0 && flame.prey() < 0) {
        SeekPrey(flame);
    }

    ShowThrough(projectile);
    Animate(projectile, 5, 4);
    ShowRing(flame);
    // Touching tiles ends it within two ticks; the test on the time left keeps a flame that is
    // already ending from being prolonged.
    if (projectile.timeLeft > 2 && IsInsideTiles(projectile)) {
        projectile.timeLeft = 2;
    }

    const NPC* prey = CreatureInSlot(flame.prey());
    if (flame.prey() < 0 || prey == nullptr || !prey->active) {
        BurnOut(flame);
    } else if (projectile.Distance(prey->Center()) > 1) {
        const Vector2 ahead = (prey->Center() - projectile.Center()).SafeNormalize(Vector2::UnitY);
        BlendVelocity(projectile, ahead * 7.5f, 3);
    }
}

} // namespace sod::ProjectileAI
