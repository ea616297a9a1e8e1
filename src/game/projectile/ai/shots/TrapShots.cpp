// The spear that a trap thrusts out and pulls back, and the unseen source of a flame trap's fire.

#include "content/ids/ProjectileID.h"
#include "content/ids/SoundID.h"
#include "game/audio/SoundEngine.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/world/collision/SolidQueries.h"

namespace sod::ProjectileAI {

/// The spear of a trap.
void AI_037(Projectile& projectile) {
    constexpr float kReach = 300;
    float& isReturning = projectile.ai[0];
    if (FirstTime(projectile.ai[1])) {
        // The root lies a step and a half behind the start. It is stored once and read back each
        // step, as length and angle are both measured from it.
        const Vector2 root = projectile.Center() - projectile.velocity * 1.5f;
        projectile.localAI[0] = root.X;
        projectile.localAI[1] = root.Y;
    }
    const Vector2 root(projectile.localAI[0], projectile.localAI[1]);
    const float length = projectile.Distance(root);
    projectile.rotation = (projectile.Center() - root).ToRotation() - MathHelper::PiOver2;

    const bool isInTiles = Collision::SolidCollision(projectile.position, projectile.width, projectile.height);
    if (isReturning == 0) {
        // Turns back at the first tile or beyond 300. The spear must be clear of tiles by the next
        // step, since the returning branch kills it there.
        if (isInTiles || length > kReach) {
            projectile.velocity = -projectile.velocity;
            isReturning++;
        }
    } else if (isInTiles || length < projectile.velocity.Length()) {
        // Less than one step from the root, another move would carry it past.
        projectile.Kill();
    }
}

/// The flames of a trap.
void AI_038(Projectile& projectile) {
    float& stepsSinceFlame = projectile.ai[0];
    // Five steps return here and the sixth fires, after which the count starts again.
    if (++stepsSinceFlame < 6) {
        return;
    }
    stepsSinceFlame = 0;
    SoundEngine::PlaySound(SoundID::Item34, projectile.position);
    // The sound plays regardless, but only the owner's side creates the flame, so that several
    // machines don't each add one.
    if (IsOwnedHere(projectile)) {
        Projectile::NewProjectile(projectile.GetProjectileSource_FromThis(), projectile.position, projectile.velocity,
                                  ProjectileID::FlamesTrap, projectile.damage, projectile.knockBack, projectile.owner);
    }
}

} // namespace sod::ProjectileAI
