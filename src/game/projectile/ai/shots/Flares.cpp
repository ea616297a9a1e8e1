// Flares stick where they land and burn on as a light. One falls when its tile goes.

#include "content/ids/DustID.h"
#include "content/ids/ProjectileID.h"
#include "framework/services/NetMode.h"
#include "game/entities/PlayerPool.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/state/FrameState.h"
#include "game/state/Hsl.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/ProjectileTrackers.h"
#include "game/world/collision/SolidQueries.h"

namespace sod::ProjectileAI {
namespace {

using namespace ProjectileID;

// Each step of AI_033 fades the flare in, sheds a spark once it is visible enough, and then runs
// either Stick or Fly by the flag in ai[2]. Fly stores the velocity in ai[0] and ai[1]; the spark
// and the rotation read it from there, so a stuck flare keeps its angle. Stick hands over to Fly
// again when the flare no longer touches solid tiles.
struct FlareView {
    static constexpr float kStraightSteps = 30;
    Projectile& shot;

    /// The last flight, which a stuck flare goes on pointing along.
    Vector2 Heading() const {
        const Vector2 heading(shot.ai[0], shot.ai[1]);
        // A zero vector has no direction to stretch to a length, so a flare that has not flown yet
        // counts as pointing right.
        return heading == Vector2::Zero ? Vector2::UnitX : heading;
    }
    void SetHeading(Vector2 velocity) const {
        shot.ai[0] = velocity.X;
        shot.ai[1] = velocity.Y;
    }
    float& isStuck() const { return shot.ai[2]; }
    float& flightSteps() const { return shot.localAI[1]; }
};

// Types not listed burn with the plain flare dust.
int DustOf(int type) {
    switch (type) {
    case ProjectileID::BlueFlare:
        return DustID::BlueFlare;
    case SpelunkerFlare:
        return DustID::IchorTorch;
    case CursedFlare:
        return DustID::CursedTorch;
    case RainbowFlare:
        return DustID::RainbowTorch;
    case ShimmerFlare:
        return DustID::ShimmerTorch;
    default:
        return DustID::Flare;
    }
}

void Burn(FlareView flare) {
    const Projectile& shot = flare.shot;
    const Vector2 tail = WithLength(flare.Heading(), 4);
    Dust& spark = Emit({shot.position - Vector2(0, 2), 6, 6}, {.type = DustOf(shot.type),
                                                               .speed = shot.velocity,
                                                               .alpha = 100,
                                                               .scale = 1.6f,
                                                               .push = -tail,
                                                               .noGravity = true});
    // The spark is moved 4 units back and also pushed that way, so it leaves from the tail.
    spark.position -= tail;
    if (shot.type == RainbowFlare) {
        // The hue runs once around the colour circle for every 1 / 0.6, about 1.67, units of the
        // global time. All rainbow flares share that clock and so show the same hue.
        spark.color = Main::hslToRgb(Mod(Main::GlobalTimeWrappedHourly * 0.6f, 1.0f), 1, 0.5f);
        spark.scale *= 0.5f;
        spark.velocity *= 0.75f;
    }
}

// Runs on every step while the flare is stuck, not just when it lands.
void Stick(FlareView flare) {
    Projectile& shot = flare.shot;
    if (!Collision::SolidCollision(shot.position, shot.width, shot.height)) {
        flare.isStuck() = 0;
        // Setting the count to its limit makes gravity work on the very next step, without another
        // 30 steps of straight flight.
        flare.flightSteps() = FlareView::kStraightSteps;
    }
    // A pure host has no local player to measure from, so that test has to come first.
    if (shot.type == SpelunkerFlare && !Main::NetHostOnly() &&
        shot.Distance(Main::LocalPlayer().Center()) < ToFloat(Main::screenWidth() + 480)) {
        Main::SpelunkerProjectileHelper.AddSpotToCheck(shot.Center());
    }
    // Never restored here, so a flare that comes loose falls without doing damage.
    shot.damage = 0;
}

void Fly(FlareView flare) {
    // Stored before gravity is added, so the heading is the velocity this step began with.
    flare.SetHeading(flare.shot.velocity);
    // Gravity sets in on the 30th step of flight; the count then stays there.
    if (++flare.flightSteps() >= FlareView::kStraightSteps) {
        flare.flightSteps() = FlareView::kStraightSteps;
        flare.shot.velocity.Y += 0.09f;
    }
}

} // namespace

void AI_033(Projectile& projectile) {
    const FlareView flare{projectile};
    FadeIn(projectile, 50);
    if (projectile.alpha < 70) {
        Burn(flare);
    }
    if (flare.isStuck() != 0) {
        Stick(flare);
    } else {
        Fly(flare);
    }
    LimitFallSpeed(projectile);
    // Reads the stored flight and not the velocity, which says nothing useful once the flare is
    // stuck.
    projectile.rotation = Vector2(projectile.ai[0], projectile.ai[1]).ToRotation() + kUprightSprite;
}

} // namespace sod::ProjectileAI
