// A slow ball of lightning that strikes whatever is near it.

#include "content/ids/ProjectileID.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Siblings.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/projectile/ai/toolkit/Targets.h"
#include "game/world/collision/LineOfSight.h"

namespace sod::ProjectileAI {
namespace {

/// With less time left than this it no longer strikes.
constexpr int kFading = 30;

// Gathers the creatures in sight, picks one at random and strikes it if the charge is full.
void AI_047_MagnetSphere_TryAttacking(Projectile& sphere) {
    if (sphere.timeLeft < kFading) {
        return;
    }
    constexpr int kMostChoices = 20;
    constexpr float kReach = 300;
    Array<int, kMostChoices> choices{};
    int count = 0;
    const Vector2 centre = sphere.Center();
    // Adds both axes instead of measuring straight: a creature 200 across and 150 down counts as
    // 350 away and is not near, though the straight distance is 250.
    const auto isNear = [centre](const NPC& npc) { return ManhattanLength(npc.Center() - centre) < kReach; };
    ForEachPreyWithin(kReach, sphere, isNear, [&](const NPC& npc) {
        // The cap keeps the writes inside the array; creatures found after the twentieth are
        // passed over.
        if (count < kMostChoices && Collision::CanHit(centre, 1, 1, npc.Center(), 1, 1)) {
            choices[count++] = npc.whoAmI;
        }
    });
    // Leaves before the charge is touched, so it neither grows nor resets while nothing is in
    // sight.
    if (count == 0) {
        return;
    }

    const NPC& target = Main::npc[choices[Main::rand().Next(count)]];
    float& charge = sphere.localAI[0];
    // Eight steps with a target only charge; the ninth strikes and starts the count again.
    if (++charge <= 8) {
        return;
    }
    charge = 0;
    // The bolt starts four steps of flight ahead of the sphere's centre, and its aim is taken from
    // that point.
    const Vector2 from = sphere.position + sphere.Size() * 0.5f + sphere.velocity * 4;
    Projectile::NewProjectile(sphere.GetProjectileSource_FromThis(), from, WithLength(target.Center() - from, 6),
                              ProjectileID::MagnetSphereBolt, sphere.damage, sphere.knockBack, sphere.owner);
}

} // namespace

void AI_047_MagnetSphere(Projectile& projectile) {
    if (projectile.ai[0] == 0) {
        projectile.ai[0] = projectile.velocity.X;
        projectile.ai[1] = projectile.velocity.Y;
    }
    projectile.rotation += ManhattanLength(projectile.velocity) * (projectile.velocity.X > 0 ? 0.001f : -0.001f);
    Animate(projectile, 7, 5);
    // The braking stops at a speed of 2 or less, so the sphere drifts on instead of coming to
    // rest.
    if (projectile.velocity.Length() > 2) {
        projectile.velocity *= 0.98f;
    }

    // The newest makes the others fade. Those that do have no more to say to each other.
    if (projectile.timeLeft > kFading) {
        ForEachSibling(projectile, [&](Projectile& other) {
            // Less time left is taken to mean older. Spheres with equal time spare each other.
            if (other.timeLeft < projectile.timeLeft) {
                other.timeLeft = Min(other.timeLeft, kFading);
            }
        });
    }
    AI_047_MagnetSphere_TryAttacking(projectile);
}

} // namespace sod::ProjectileAI
