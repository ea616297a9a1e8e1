// A cloud flies to where it was sent, becomes one that rains, and makes way when its caster has too many.

#include "content/ids/Limits.h"
#include "content/ids/ProjectileID.h"
#include "game/entities/ProjectilePool.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/world/collision/SolidQueries.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/tiles/Tile.h"

namespace sod::ProjectileAI {
namespace {

/// Halts the cloud on this axis once it has come to the target. True when it has.
bool HasArrived(float& speed, float place, float target) {
    if ((speed < 0 && place < target) || (speed > 0 && place > target)) {
        speed = 0;
    }
    // An axis without speed counts as arrived from the start, so a cloud sent straight up waits
    // only for its height.
    return speed == 0;
}

void Travel(Projectile& cloud) {
    const Vector2 target(cloud.ai[0], cloud.ai[1]);
    // A 0 on either axis means no target, and the cloud then flies on without halting.
    if (target.X != 0 && target.Y != 0) {
        // Both calls must be made before the test. Joined directly by &&, the second would be
        // skipped until X had arrived, and the cloud would overshoot its height.
        const bool arrivedX = HasArrived(cloud.velocity.X, cloud.Center().X, target.X);
        const bool arrivedY = HasArrived(cloud.velocity.Y, cloud.Center().Y, target.Y);
        // Only the owner's machine ends the cloud; on the others it hangs still until they learn
        // of it.
        if (arrivedX && arrivedY && IsOwnedHere(cloud)) {
            cloud.Kill();
        }
    }
    cloud.rotation += cloud.velocity.X * 0.02f;
    Animate(cloud, 5, 4);
}

struct RainingCloud {
    /// The age at which it fades. One that must make way is made this old.
    static constexpr float kLife = 18000;
    Projectile& cloud;

    float& stepsSinceDrop() const { return cloud.ai[0]; }
    float& age() const { return cloud.ai[1]; }
    float& stepsSinceCount() const { return cloud.localAI[0]; }
    bool IsOfBlood() const { return cloud.type == ProjectileID::BloodCloudRaining; }
};

void Rain(RainingCloud raining, Point under) {
    const Projectile& cloud = raining.cloud;
    // The count must exceed the limit, so blood falls on every 11th step and rain on every 9th. It
    // runs on each machine, but only the owner's makes the drop.
    if (++raining.stepsSinceDrop() <= (raining.IsOfBlood() ? 10.0f : 8.0f)) {
        return;
    }
    raining.stepsSinceDrop() = 0;
    if (IsOwnedHere(cloud)) {
        // Spreads the drops from 14 pixels left to 14 right of the middle of the cloud's
        // underside.
        const Vector2 place(under.X + Main::rand().Next(-14, 15), under.Y);
        Projectile::NewProjectile(cloud.GetProjectileSource_FromThis(), place, {0, 5},
                                  raining.IsOfBlood() ? ProjectileID::BloodRain : ProjectileID::RainFriendly,
                                  cloud.damage, 0, cloud.owner);
    }
}

void RetireOldest(RainingCloud raining) {
    int count = 0;
    Projectile* oldest = nullptr;
    float oldestAge = 0;
    for (int slot = 0; slot < Main::maxProjectiles; slot++) {
        Projectile& other = Main::projectile[slot];
        const float age = other.ai[1];
        // Clouds that have reached kLife are already fading and don't count, so one that makes way
        // isn't chosen twice.
        if (!other.active || other.owner != raining.cloud.owner || other.type != raining.cloud.type ||
            age >= RainingCloud::kLife) {
            continue;
        }
        count++;
        // Starts from 0, so a cloud of age 0 is counted but can't be the oldest; hence the null
        // test below.
        if (age > oldestAge) {
            oldest = &other;
            oldestAge = age;
        }
    }

    // One blood cloud or two rain clouds may stay. With rain clouds aged 900, 500 and 20, the
    // first is set to kLife and Hang fades it out. Each call retires one at most.
    if (count > (raining.IsOfBlood() ? 1 : 2) && oldest != nullptr) {
        oldest->netUpdate = true;
        RainingCloud{*oldest}.age() = RainingCloud::kLife;
    }
}

void Hang(Projectile& cloud) {
    const RainingCloud raining{cloud};
    const Point under = Vector2(cloud.Center().X, cloud.position.Y + ToFloat(cloud.height)).ToPoint();
    // Solid ground in the strip just below the cloud stops the rain and shortens the animation
    // from six frames to three.
    const bool blocked = Collision::SolidTiles(under.ToVector2(), 2, 20);
    if (++cloud.frameCounter > 8) {
        cloud.frameCounter = 0;
        cloud.frame++;
        if (cloud.frame >= (blocked ? 3 : 6)) {
            cloud.frame = 0;
        }
    }

    // A fading cloud no longer rains. It loses 5 in visibility each step and ends only when alpha
    // goes past kInvisible, not on reaching it.
    if (++raining.age() >= RainingCloud::kLife) {
        cloud.alpha += 5;
        if (cloud.alpha > kInvisible) {
            cloud.alpha = kInvisible;
            cloud.Kill();
        }
    } else if (!blocked) {
        Rain(raining, under);
    }

    // Counts on every tenth step, as a walk through all projectiles is more than each step needs.
    if (++raining.stepsSinceCount() >= 10) {
        raining.stepsSinceCount() = 0;
        RetireOldest(raining);
    }
}

void BounceOffShimmer(Projectile& drop) {
    const Point cell = Vector2(drop.Center().X, drop.position.Y + ToFloat(drop.height)).ToTileCoordinates();
    // Only a falling drop can bounce, so one that was just turned upwards isn't turned back in the
    // next step. The bounds are tested before the tile is read.
    if (drop.velocity.Y <= 0 || !WorldGen::InWorld(cell.X, cell.Y)) {
        return;
    }
    const Tile tile = Main::tile(cell.X, cell.Y);
    // Only a cell filled to the brim with shimmer throws the drop back.
    if (tile.liquid() == 255 && tile.shimmer()) {
        drop.velocity.Y *= -1;
        drop.netUpdate = true;
    }
}

} // namespace

void AI_045(Projectile& projectile) {
    switch (projectile.type) {
    case ProjectileID::RainCloudMoving:
    case ProjectileID::BloodCloudMoving:
        Travel(projectile);
        break;
    case ProjectileID::RainCloudRaining:
    case ProjectileID::BloodCloudRaining:
        Hang(projectile);
        break;
    case ProjectileID::RainFriendly:
        BounceOffShimmer(projectile);
        projectile.alpha = 50;
        break;
    case ProjectileID::BloodRain:
        BounceOffShimmer(projectile);
        projectile.alpha = 100;
        break;
    case ProjectileID::RainNimbus:
        BounceOffShimmer(projectile);
        // Comes after the bounce, so a drop that was turned round points along its new way at
        // once.
        PointAlongFlight(projectile);
        break;
    default:
        break;
    }
}

} // namespace sod::ProjectileAI
