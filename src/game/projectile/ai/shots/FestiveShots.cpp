// Shots of the holidays: a flaming scythe, a spear that sheds snowflakes, and presents.

#include "content/ids/ProjectileID.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Steps.h"

namespace sod::ProjectileAI {
namespace {

// Three separate flight behaviours, each called once per step. AI_056 speeds up and spins, AI_057
// flies straight before it drops, and AI_058 switches for good from a rising to a falling state.
// Only AI_057 calls ShedSnowflake, and only where the spear is owned, so that each flake is made
// once; its timing is kept in localAI.
void ShedSnowflake(Projectile& spear) {
    constexpr float kInterval = 8;
    float& steps = spear.localAI[0];
    /// Added to the first interval; below 0 from then on.
    float& headStart = spear.localAI[1];
    // 0 means not drawn yet, so a draw of 0 is repeated on the next step. With a draw of 4 the
    // first flake comes after 12 steps, later ones after 8.
    if (headStart == 0) {
        headStart = ToFloat(Main::rand().Next(7));
    }
    if (++steps < kInterval + Max(headStart, 0)) {
        return;
    }
    steps = 0;
    headStart = -1;
    Spawn(spear, {.type = ProjectileID::NorthPoleSnowflake,
                  .damage = ToInt(ToFloat(spear.damage) * 0.7f),
                  .knockBack = spear.knockBack * 0.55f,
                  .ai1 = ToFloat(Main::rand().Next(3))});
}

} // namespace

/// The scythe.
void AI_056(Projectile& projectile) {
    // ai[0] and ai[1] carry the starting pose and are read just this once; afterwards the rotation
    // builds on itself.
    if (FirstTime(projectile.localAI[0])) {
        projectile.rotation = projectile.ai[0];
        projectile.spriteDirection = -ToInt(projectile.ai[1]);
    }
    // Tested before the speed-up, so the last one can pass 16 a little. A start at 8 takes 15
    // steps.
    if (ManhattanLength(projectile.velocity) < 16) {
        projectile.velocity *= 1.05f;
    }
    projectile.direction = projectile.velocity.X < 0 ? -1 : 1;
    projectile.rotation += ManhattanLength(projectile.velocity) * 0.025f * ToFloat(projectile.direction);
}

/// The spear of the north pole.
void AI_057(Projectile& projectile) {
    constexpr float kStraightSteps = 30;
    float& age = projectile.ai[0];
    if (++age > kStraightSteps) {
        // Holding the count at the limit makes every later step pass the test above.
        age = kStraightSteps;
        projectile.velocity.X *= 0.995f;
        projectile.velocity.Y = Min(projectile.velocity.Y + 0.25f, kTerminalSpeed);
    }
    PointAlongFlight(projectile);
    FadeIn(projectile, 50);
    if (IsOwnedHere(projectile)) {
        ShedSnowflake(projectile);
    }
}

/// Presents, which open their parachute once they begin to fall.
void AI_058(Projectile& projectile) {
    float& isFalling = projectile.ai[0];
    float& age = projectile.ai[1];
    FadeIn(projectile, 50);
    if (isFalling == 0) {
        projectile.frame = 0;
        if (++age > 30) {
            projectile.velocity.Y += 0.1f;
        }
        if (projectile.velocity.Y >= 0) {
            isFalling = 1;
        }
    }
    // Not an else: the step that ends the climb already shows the second frame and slows the
    // present.
    if (isFalling == 1) {
        projectile.frame = 1;
        projectile.velocity.X *= 0.99f;
        projectile.velocity.Y = Min(projectile.velocity.Y + 0.1f, 3);
    }
    PointAlongFlight(projectile);
}

} // namespace sod::ProjectileAI
