// Chum floats to the surface and draws fish to its pool, until ten have been caught over it.

#include "base/utils/Interpolation.h"
#include "content/ids/GoreID.h"
#include "content/ids/Limits.h"
#include "game/entities/Gore.h"
#include "game/entities/ProjectilePool.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/state/ProjectileTrackers.h"

namespace sod::ProjectileAI {
namespace {

// Moves a lump of chum and keeps its fishing spot registered. On each tick the lump is nudged away
// from its neighbours, then floats or falls, splashes during its first ticks in water and sheds
// bits. While it has life and catches left it reports its place to the chum helper. At ten catches
// its remaining time is cut to the shrinking period, and from then on it only fades in size and
// reports no more.
struct Chum {
    static constexpr float kCatches = 10;
    static constexpr int kShrinkingTicks = 60;
    Projectile& lump;

    float& catches() const { return lump.ai[0]; }
    int& splashTicks() const { return lump.frameCounter; }
};

void Spread(Projectile& lump) {
    for (int slot = 0; slot < Main::maxProjectiles; slot++) {
        const Projectile& other = Main::projectile[slot];
        // Neighbours are lumps of the same type whose offsets across and down add up to less than
        // half a width. Each one adds its own small push, so a crowd spreads faster than a pair.
        if (&other != &lump && other.active && other.type == lump.type &&
            ManhattanLength(other.position - lump.position) < ToFloat(lump.width) / 2) {
            lump.velocity.X += lump.position.X < other.position.X ? -0.05f : 0.05f;
            lump.velocity.Y += lump.position.Y < other.position.Y ? -0.05f : 0.05f;
        }
    }
}

void Float(Projectile& lump) {
    Vector2& velocity = lump.velocity;
    const Vector2 center = lump.Center();
    const Point cell = center.ToTileCoordinates();
    const float surface = lump.AI_061_FishingBobber_GetWaterLine(cell.X, cell.Y);
    velocity.X *= 0.9f;
    // Sinking is braked hard, while a rise keeps its speed.
    velocity.Y *= velocity.Y > 0 ? 0.5f : 1;
    if (surface < center.Y) {
        // Under water the lump speeds up towards the surface, at most 8 a tick and not past the
        // line. At 3 below the surface with a velocity of -5, the largest of -5.1, -8 and -3 is
        // -3, which lands exactly on it.
        velocity.Y = Max(velocity.Y - 0.1f, -8, surface - center.Y);
    } else {
        // At or above the line, the velocity is the whole gap, so the lump follows the water down
        // at once.
        velocity.Y = surface - center.Y;
    }
}

void Fall(Projectile& lump) {
    // A vertical speed of 0 is taken as lying on the ground, which adds friction to the drag in
    // the air.
    lump.velocity.X *= lump.velocity.Y == 0 ? 0.95f : 1;
    lump.velocity.X *= 0.98f;
    lump.velocity.Y = Min(lump.velocity.Y + 0.3f, 15.9f);
}

void Splash(const Projectile& lump) {
    const Vector2 surface = lump.position + Vector2(0, 6);
    for (const auto& [type, speed] :
         {std::pair(GoreID::ChumBucket, 10.0f), std::pair(GoreID::ChumBucketFloatingChunks, 4.0f)}) {
        for (int i = 0; i < 2; i++) {
            Vector2 velocity = Main::rand().NextVector2Circular(speed, speed);
            // Turns the lower half of the circle upwards, so no piece starts out downwards.
            velocity.Y = -Abs(velocity.Y);
            Gore::NewGore(surface, velocity, type);
        }
    }
}

void ShedBits(const Projectile& lump) {
    // In water a bit comes off about once in 90 ticks. In the air it takes a speed of 0.8 as well
    // as a chance of one in five.
    if (!(lump.wet ? OneIn(90) : lump.velocity.Length() >= 0.8f && OneIn(5))) {
        return;
    }
    Gore& bit = Gore::NewGoreDirect(lump.position + Vector2(0, 6), {}, GoreID::ChumBucket, lump.scale * 0.7f);
    if (lump.wet) {
        bit.velocity = {0.75f * Main::rand().NextFloatDirection(), Main::rand().NextFloat()};
    } else {
        bit.velocity.Y = Abs(bit.velocity.Y);
    }
}

} // namespace

void AI_163_Chum(Projectile& projectile) {
    const Chum chum{projectile};
    Spread(projectile);
    if (projectile.wet) {
        Float(projectile);
    } else {
        Fall(projectile);
    }
    PickLookOnce(projectile, 4);
    // The count is not reset, so a lump that leaves the water and returns goes on from where it
    // stopped and splashes for ten ticks in total.
    if (projectile.wet && chum.splashTicks() < 10) {
        chum.splashTicks()++;
        Splash(projectile);
    }

    // Full size down to 60 ticks left, then in step with the time: at 30 ticks it is half size.
    projectile.scale = Utils::GetLerpValue(0, Chum::kShrinkingTicks, projectile.timeLeft, true);
    projectile.rotation += projectile.velocity.X * 0.14f;
    ShedBits(projectile);
    if (projectile.timeLeft <= Chum::kShrinkingTicks) {
        return;
    }
    if (chum.catches() >= Chum::kCatches) {
        // Cutting the time rather than killing the lump lets it shrink away first.
        projectile.timeLeft = Chum::kShrinkingTicks;
        projectile.netUpdate = true;
    } else {
        Main::ChumBucketProjectileHelper.AddChumLocation(projectile.Center() + Vector2(0, 16));
    }
}

} // namespace sod::ProjectileAI
