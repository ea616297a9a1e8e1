/*
 * Carries out the shared steps that behaviours call for ownership, spawning, braking, animation
 * and light. RollToRest acts on the answer of BrakeOnGround, and the shorter Animate passes its
 * type's frame count to the longer one. Braking and animating count by calls, so a second call in
 * one update step brakes or advances twice.
 */
#include "game/projectile/ai/toolkit/Steps.h"

#include "game/entities/PlayerPool.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TypeProperties.h"
#include "game/world/editing/CellActions.h"
#include "game/world/editing/DelegateSlots.h"
#include "game/world/editing/TilePlotting.h"
#include "game/world/light/Lighting.h"

namespace sod::ProjectileAI {

bool IsOwnedHere(const Projectile& projectile) {
    return projectile.owner == Main::myPlayer();
}

Player& OwnerOf(const Projectile& projectile) {
    return Main::player[projectile.owner];
}

void Spawn(const Projectile& parent, const Offspring& child) {
    Projectile::NewProjectile(parent.GetProjectileSource_FromThis(), parent.Center(), child.velocity, child.type,
                              child.damage, child.knockBack, parent.owner, child.ai0, child.ai1);
}

bool BrakeOnGround(Projectile& projectile, float friction) {
    Vector2& velocity = projectile.velocity;
    // No vertical speed stands for lying on the ground. A projectile already at rest gives false,
    // so RollToRest doesn't ask for a network update in each step.
    if (velocity.Y != 0 || velocity.X == 0) {
        return false;
    }
    velocity.X *= friction;
    return Abs(velocity.X) < 0.01f;
}

void RollToRest(Projectile& projectile, float friction) {
    if (BrakeOnGround(projectile, friction)) {
        projectile.velocity.X = 0;
        projectile.netUpdate = true;
    }
}

void Animate(Projectile& projectile, int stepsPerFrame, int frames) {
    if (++projectile.frameCounter < stepsPerFrame) {
        return;
    }
    projectile.frameCounter = 0;
    if (++projectile.frame >= frames) {
        projectile.frame = 0;
    }
}

void Animate(Projectile& projectile, int stepsPerFrame) {
    Animate(projectile, stepsPerFrame, Main::projFrames[projectile.type]);
}

void Glow(const Projectile& projectile, Vector3 light) {
    Lighting::AddLight(projectile.Center(), light);
}

void LightLine(Vector2 from, Vector2 to, float width, Vector3 light) {
    // The plotting callback gets its light through this shared slot, so it must be set before the
    // line is plotted.
    DelegateMethods::v3_1 = light;
    Utils::PlotTileLine(from, to, width, DelegateMethods::CastLightOpen);
}

} // namespace sod::ProjectileAI
