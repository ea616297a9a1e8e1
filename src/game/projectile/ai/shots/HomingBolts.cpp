// Bolts and arrows that fly at the one creature they were meant for.

#include "content/ids/ProjectileID.h"
#include "game/entities/Dust.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/projectile/ai/toolkit/Targets.h"

namespace sod::ProjectileAI {
namespace {

// AI_122_HomingBolt looks up the creature whose slot is in ai[0], strikes if the two overlap, and
// otherwise flies at it. Phantasm arrows go through FlyPhantasm, which can hold them still for a
// while and lets them fade out when the prey is gone; other bolts die at once without prey. The
// overlap is tested before any movement, so even a waiting arrow can strike.
struct Bolt {
    static constexpr float kNone = -1;
    Projectile& shot;

    float& prey() const { return shot.ai[0]; }
    float& ticksToWait() const { return shot.ai[1]; }
    float& isStriking() const { return shot.localAI[1]; }
    bool IsArrow() const { return shot.type == ProjectileID::PhantasmArrow; }
};

void Strike(Bolt bolt) {
    bolt.shot.Kill();
    if (bolt.IsArrow()) {
        // The flag is set before Damage() runs, so it already holds during that call.
        bolt.isStriking() = 1;
        bolt.shot.Damage();
    }
}

void FlyPhantasm(Bolt bolt, const NPC* prey) {
    Projectile& arrow = bolt.shot;
    if (bolt.ticksToWait() > 0) {
        bolt.ticksToWait()--;
        // Wipes out the flight direction, which matters below if the prey is lost meanwhile.
        arrow.velocity = Vector2::Zero;
        return;
    }

    if (prey != nullptr) {
        arrow.velocity = WithLength(prey->Center() - arrow.Center(), 12);
        FadeIn(arrow, 15);
    } else {
        // An arrow that lost its prey while waiting has no direction to fly on in. One already in
        // flight keeps its course, now stopped by tiles, and fades by 10 a step.
        if (arrow.velocity == Vector2::Zero) {
            arrow.Kill();
        }
        arrow.tileCollide = true;
        arrow.alpha += 10;
        if (arrow.alpha > kInvisible) {
            arrow.Kill();
        }
    }
    PointAlongFlight(arrow, -MathHelper::PiOver2);
}

} // namespace

void AI_122_HomingBolt(Projectile& projectile) {
    const Bolt bolt{projectile};
    const NPC* prey = bolt.prey() != Bolt::kNone ? CreatureInSlot(bolt.prey()) : nullptr;
    // An inactive creature counts as no prey at all, which spares the code below a second test.
    if (prey != nullptr && !prey->active) {
        prey = nullptr;
    }
    if (prey != nullptr && projectile.Hitbox().Intersects(prey->Hitbox())) {
        Strike(bolt);
        return;
    }

    if (bolt.IsArrow()) {
        if (prey == nullptr && bolt.prey() != Bolt::kNone) {
            // Forgetting the slot keeps the arrow from chasing a newcomer that takes it over. It
            // also makes this branch, and its network update, happen once.
            bolt.prey() = Bolt::kNone;
            projectile.netUpdate = true;
        }
        FlyPhantasm(bolt, prey);
    } else if (prey == nullptr) {
        projectile.Kill();
    } else {
        // The velocity is replaced, not bent, so a bolt turns at once and keeps a speed of 5.
        projectile.velocity = WithLength(prey->Center() - projectile.Center(), 5);
        Dust::QuickDust(projectile.Center(), Color::Red);
    }
}

} // namespace sod::ProjectileAI
