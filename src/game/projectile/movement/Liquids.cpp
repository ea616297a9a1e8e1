// Entering and leaving liquids.
#include "base/utils/AnyOf.h"
#include "content/ids/DustID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/views/Objects.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/projectile/movement/Movement.h"
#include "game/world/collision/LiquidQueries.h"

namespace sod {
namespace {

using namespace ProjectileAI;

constexpr int kDropsInSplash = 10;
constexpr int kTicksBetweenSplashes = 10;

enum class Crossing { Entering, Leaving };

// Y grows downwards, so the lift is negated to throw the drop up. The sideways speed is stretched
// after emission, which spreads the splash wider than it is tall.
Dust& EmitDrop(const DustArea& area, int type, float lift, int alpha) {
    Dust& drop = Emit(area, {.type = type, .push = {0.0f, -lift}, .size = 1.3f, .noGravity = true});
    drop.velocity.X *= 2.5f;
    drop.alpha = alpha;
    return drop;
}

Color ShimmerDropColor() {
    // Next(6) yields 0 to 5, so the first three colours each have one chance in six and the last
    // takes the remaining half.
    switch (Main::rand().Next(6)) {
    case 0:
        return {255, 255, 210};
    case 1:
        return {190, 245, 255};
    case 2:
        return {255, 150, 255};
    default:
        return {190, 175, 255};
    }
}

void Splash(const Projectile& projectile, bool inLava, Crossing crossing) {
    // The strip reaches 6 pixels past both sides and starts 8 above the middle. A 10 by 10
    // projectile gets one 22 wide, from 3 above its top edge.
    const DustArea surface(projectile.position + Vector2(-6, projectile.height / 2 - 8), projectile.width + 12, 24);
    if (!inLava && projectile.shimmerWet) {
        for (int drop = 0; drop < kDropsInSplash; drop++) {
            Dust& dust = EmitDrop(surface, DustID::ShimmerSplash, 4, 0);
            dust.color = ShimmerDropColor();
            SoundEngine::PlaySound(SoundID::Splash, projectile.position, crossing == Crossing::Entering ? 4 : 5);
        }
        return;
    }

    for (int drop = 0; drop < kDropsInSplash; drop++) {
        if (inLava) {
            EmitDrop(surface, DustID::Lava, 1.5f, 100);
        } else if (projectile.honeyWet) {
            EmitDrop(surface, DustID::Honey, 1, 100);
        } else {
            EmitDrop(surface.Moved({0, crossing == Crossing::Leaving ? 8 : 0}), Dust::dustWater(), 4, 100);
        }
    }
    SoundEngine::PlaySound(SoundID::Splash, projectile.position);
}

void Enter(Projectile& projectile, bool inLava) {
    // A running wetCount means it left a liquid moments ago, so bobbing at the surface stays
    // silent. The wet flag is still set below.
    if (projectile.type != ProjectileID::BeachBall && projectile.wetCount == 0 && !projectile.wet) {
        Splash(projectile, inLava, Crossing::Entering);
    }
    projectile.wet = true;
}

void Leave(Projectile& projectile) {
    projectile.wet = false;
    if (projectile.type == ProjectileID::BeachBall) {
        projectile.velocity.Y *= 0.5f;
    } else if (projectile.wetCount == 0) {
        // MeetLiquids takes one off at the end of this same pass, so 9 remain for the next one.
        projectile.wetCount = kTicksBetweenSplashes;
        // The projectile is already out, so the kind of liquid comes from the lavaWet, honeyWet
        // and shimmerWet flags. MeetLiquids must clear them after this call, not before.
        Splash(projectile, projectile.lavaWet, Crossing::Leaving);
    }
}

void Douse(Projectile& projectile) {
    using namespace ProjectileID;
    if (IsAnyOf(projectile.type, {BallofFire, Flames, FlamesTrap, Flamelash})) {
        projectile.Kill();
    } else if (projectile.type == FireArrow) {
        projectile.type = WoodenArrowFriendly;
        projectile.light = 0;
    }
}

} // namespace

bool MeetLiquids(Projectile& projectile) {
    using namespace ProjectileID;
    if (IsAnyOf(projectile.type, {BulletHighVelocity, SniperBullet, MoonlordBullet})) {
        projectile.wet = false;
    }
    if (projectile.ignoreWater) {
        return true;
    }
    // Stops here before a NaN position reaches the tile lookups.
    if (projectile.position.HasNaNs()) {
        return false;
    }

    const bool inLava = Collision::LavaCollision(projectile.position, projectile.width, projectile.height);
    bool inLiquid = Collision::WetCollision(projectile.position, projectile.width, projectile.height);
    // The flags build up with |= for as long as the projectile stays wet, so one that has touched
    // lava counts as lavaWet until it is dry again.
    projectile.lavaWet |= inLava;
    projectile.honeyWet |= Collision::honey;
    projectile.shimmerWet |= Collision::shimmer;

    // The wet flag still dates from the previous pass because Enter runs further down. Fire
    // therefore goes out one pass after entering, and lava does not put it out.
    if (projectile.wet && !projectile.lavaWet) {
        Douse(projectile);
    }
    // Clearing both inLiquid and wet makes lava count as dry here, so neither Enter nor Leave
    // runs.
    if (projectile.type == Flamelash && projectile.lavaWet) {
        inLiquid = projectile.wet = projectile.lavaWet = false;
    }
    if (projectile.type == IceBlock) {
        inLiquid = projectile.wet = false;
        // Uses the local inLava, which survives the reset of the flags above.
        if (inLava && IceBlockView{projectile}.thaw() >= 0) {
            projectile.Kill();
        }
    }

    if (inLiquid) {
        Enter(projectile, inLava);
    } else if (projectile.wet) {
        Leave(projectile);
    }
    if (!projectile.wet) {
        projectile.lavaWet = projectile.shimmerWet = projectile.honeyWet = false;
    }
    if (projectile.wetCount > 0) {
        projectile.wetCount--;
    }
    return true;
}

} // namespace sod
