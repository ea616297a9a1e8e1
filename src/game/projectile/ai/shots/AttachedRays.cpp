// Rays that fade out where they were made: at a held head of stone, or on a minecart.

#include "content/ids/Limits.h"
#include "content/ids/ProjectileID.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/ProjectilePool.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Steps.h"

namespace sod::ProjectileAI {
namespace {

// Ages a ray over 20 steps while it fades, and keeps it in place on its anchor, whose slot is in
// ai[0]: a projectile for the head's ray, a player for the cart's. The follow helpers move the ray
// or kill it when the anchor is lost, and only a ray that lives on is turned along its velocity.
constexpr float kLife = 20;

/// The velocity holds the way to the head's centre.
Step FollowHead(Projectile& ray, int slot) {
    if (slot < 0 || slot > Main::maxProjectiles || !Main::projectile[slot].active ||
        Main::projectile[slot].type != ProjectileID::MedusaHead) {
        // The type is checked as well, since a slot may by now hold a different projectile.
        return KillAndEnd(ray);
    }
    ray.SetCenter(Main::projectile[slot].Center() - ray.velocity);
    return Step::Continues;
}

Step FollowCart(Projectile& laser, int slot) {
    if (slot < 0 || slot > Main::maxPlayers || !Main::player[slot].active || Main::player[slot].dead) {
        return KillAndEnd(laser);
    }
    const Player& owner = OwnerOf(laser);
    // Adds the owner's own movement and takes off the velocity, which gives the ray its direction
    // and must not carry it away.
    laser.position += owner.position - owner.oldPosition - laser.velocity;
    const float cartSpeed = Main::player[slot].velocity.X;
    // A cart that stands still keeps its ray; one that reverses ends it.
    if (cartSpeed != 0 && SignOf(cartSpeed) != SignOf(laser.velocity.X)) {
        return KillAndEnd(laser);
    }
    return Step::Continues;
}

} // namespace

void AI_101_AttachedRay(Projectile& projectile) {
    const int anchor = ToInt(projectile.ai[0]);
    float& age = projectile.localAI[0];
    age++;
    projectile.alpha = ToInt(MathHelper::Lerp(0, 255, age / kLife));
    if (age >= kLife) {
        projectile.Kill();
        return;
    }

    const bool ofHead = projectile.type == ProjectileID::MedusaHeadRay;
    if ((ofHead ? FollowHead(projectile, anchor) : FollowCart(projectile, anchor)) == Step::Continues) {
        PointAlongFlight(projectile, MathHelper::PiOver2);
    }
}

} // namespace sod::ProjectileAI
