// What townsfolk throw: the mechanic's wrench, which comes back, and the nurse's syringe, which heals a neighbour.

#include "content/ids/NPCID.h"
#include "content/ids/ProjectileID.h"
#include "game/entities/NPC.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/projectile/ai/toolkit/Targets.h"

namespace sod::ProjectileAI {
namespace {

// Steers two thrown objects towards a creature at the speed they were thrown with. Both AIs call
// NoteSpeed first, because speed() later sets the pace of the homing and tells when the target is
// less than a step away. The wrench flies out freely for 30 ticks before it homes on its thrower;
// the syringe homes on its patient from the start and heals on arrival.
struct Throw {
    Projectile& object;

    /// The speed of the first step, which it keeps.
    float& speed() const { return object.localAI[1]; }

    void NoteSpeed() const {
        // 0 stands for not yet noted, so later changes to the velocity don't alter the stored
        // speed.
        if (speed() == 0) {
            speed() = object.velocity.Length();
        }
    }
};

} // namespace

void AI_109_MechanicWrench(Projectile& projectile) {
    float& returns = projectile.ai[0];
    float& ticksOut = projectile.localAI[0];
    const Throw wrench{projectile};
    wrench.NoteSpeed();
    if (returns == 0) {
        if (++ticksOut > 30) {
            returns = 1;
            ticksOut = 0;
            return;
        }
    } else if (returns == 1) {
        const NPC* thrower = CreatureInSlot(projectile.ai[1]);
        // Another creature may have taken the slot since the throw, so the type is checked as well
        // as the life.
        if (projectile.type != ProjectileID::MechanicWrench || thrower == nullptr || !thrower->active ||
            thrower->type != NPCID::Mechanic) {
            projectile.Kill();
            return;
        }
        NPC::lazyNPCOwnedProjectileSearchArray[thrower->whoAmI] = projectile.whoAmI;
        // Walls can't hold it up on the way back.
        projectile.tileCollide = false;
        const Vector2 way = thrower->Center() - projectile.Center();
        if (way.Length() < wrench.speed()) {
            projectile.Kill();
            return;
        }
        // Only 4% of the wanted velocity enters per step, so the wrench swings round gradually:
        // flying away at 10, it still does 9.2 after one step.
        projectile.velocity = Vector2::Lerp(projectile.velocity, WithLength(way, wrench.speed()), 0.04f);
    }
    projectile.rotation += MathHelper::Pi / 10;
}

void AI_110_HealingSyringe(Projectile& projectile) {
    constexpr int kMostHealing = 20;
    const Throw syringe{projectile};
    syringe.NoteSpeed();
    NPC* patient = CreatureInSlot(projectile.ai[0]);
    if (patient == nullptr || !patient->active || !patient->townNPC) {
        projectile.Kill();
        return;
    }

    const Vector2 way = patient->Center() - projectile.Center();
    if (way.Length() < syringe.speed() || projectile.Hitbox().Intersects(patient->Hitbox())) {
        projectile.Kill();
        // Never fills beyond the maximum: a patient missing 8 life gets 8, one missing 100 gets
        // 20, and a healthy one gets neither life nor effect.
        const int healing = Min(patient->lifeMax - patient->life, kMostHealing);
        if (healing >= 1) {
            patient->life += healing;
            patient->HealEffect(healing);
        }
        return;
    }

    // It never climbs faster than it does already, so it always comes down in an arc.
    Vector2 wanted = WithLength(way, syringe.speed());
    // With a rise of 5 and a wish to rise at 8, the larger value is -5, plus 1 is -4, and the
    // blend gives -4.96.
    wanted.Y = Max(wanted.Y, projectile.velocity.Y) + 1;
    projectile.velocity = Vector2::Lerp(projectile.velocity, wanted, 0.04f);
    projectile.rotation += projectile.velocity.X * 0.05f;
}

} // namespace sod::ProjectileAI
