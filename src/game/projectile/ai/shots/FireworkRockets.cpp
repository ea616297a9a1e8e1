// The short climb of a firework, with flames at its tail. Its bang is its death.

#include "content/ids/DustID.h"
#include "content/ids/ProjectileID.h"
#include "game/entities/Player.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"

namespace sod::ProjectileAI {
namespace {

// Each call of AI_034 points the rocket along its flight and then adds fire according to its
// origin. Thrown rockets burst once and then burn with three flames, box rockets wait a few steps,
// and others burn with one flame at once. The step count in ai[0] goes up only for the first two
// kinds. The rotation must be set before EmitFlame, which uses it to find the tail.
struct Rocket {
    Projectile& shot;

    float& age() const { return shot.ai[0]; }
    /// Thrown by a player, with a burst of fire.
    bool IsThrown() const { return shot.ai[1] == 1; }
    // Relies on the box rockets having consecutive ids from red to yellow.
    bool IsFromBox() const {
        return shot.type >= ProjectileID::RocketFireworksBoxRed && shot.type <= ProjectileID::RocketFireworksBoxYellow;
    }
};

/// Turned with the rocket, so that it stays at the tail.
void EmitFlame(const Projectile& rocket, float y) {
    // The place is measured on an upright rocket, y units below its top edge.
    Dust& flame = Emit({rocket.position + Vector2(2.0f, y), 8, 8}, {.type = DustID::Torch,
                                                                    .speed = rocket.velocity,
                                                                    .alpha = 100,
                                                                    .scale = 1.2f,
                                                                    .pace = 0.2f,
                                                                    .noGravity = true});
    // Moves the finished mote around the centre, so it has to follow Emit, which picks the
    // position.
    flame.position = flame.position.RotatedBy(ToDouble(rocket.rotation), rocket.Center());
}

void BurstIntoFlight(const Projectile& rocket) {
    for (int i = 0; i < 8; i++) {
        // The push takes in a tenth of the owner's velocity, so the burst drifts along with a
        // running player. The position then moves half a step ahead.
        Emit(rocket, {.type = DustID::Torch,
                      .alpha = 100,
                      .scale = 1.8f,
                      .pace = 3,
                      .push = rocket.velocity / 4 + OwnerOf(rocket).velocity * 0.1f,
                      .fadeIn = 0.5f,
                      .noGravity = true})
            .position += rocket.velocity / 2;
    }
}

} // namespace

void AI_034(Projectile& projectile) {
    const Rocket rocket{projectile};
    projectile.rotation = projectile.velocity.ToRotation() + MathHelper::PiOver2;
    if (rocket.IsThrown()) {
        // Age 1 bursts, age 2 shows nothing, and the flames begin at age 3.
        if (++rocket.age() == 1) {
            BurstIntoFlight(projectile);
        }
        if (rocket.age() > 2) {
            for (const float y : {20.0f, 15.0f, 10.0f}) {
                EmitFlame(projectile, y);
            }
        }
    } else if (!rocket.IsFromBox() || ++rocket.age() > 4) {
        // The || counts the age only for box rockets, which light up on their fifth step.
        EmitFlame(projectile, 20);
    }
}

} // namespace sod::ProjectileAI
