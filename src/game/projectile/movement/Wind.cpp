/*
 * Pushes projectiles sideways with the wind, but only those that `ShouldUseWindPhysics` admits and
 * whose center is above the surface and not in front of a wall.
 */
#include "base/utils/AnyOf.h"
#include "content/ids/ProjectileSets.h"
#include "content/ids/WallID.h"
#include "game/entities/Projectile.h"
#include "game/projectile/ProjectileStyles.h"
#include "game/projectile/movement/Movement.h"
#include "game/state/TileSize.h"
#include "game/state/Weather.h"
#include "game/state/WorldSize.h"
#include "game/world/tiles/Tile.h"

namespace sod {

bool ShouldUseWindPhysics(const Projectile& projectile) {
    if (!Main::windPhysics) {
        return false;
    }
    // An entry for the type overrides the style: true shuts the wind out, and false lets it in
    // even for a style not listed below. Without an entry, the style decides.
    if (const std::optional<bool> immune = ProjectileID::Sets::WindPhysicsImmunity[projectile.type]) {
        return !*immune;
    }
    using namespace ProjectileStyle;
    return IsAnyOf(projectile.aiStyle,
                   {StraightFlyer, Thrown,         BouncingBolt, FallingBlock, Bouncer,     Explosive, Tombstone,
                    MusicNote,     CrystalShard,   FrostBolt,    GemBolt,      BeachBall,   Flare,     FireworkRocket,
                    RopeCoil,      ExplosiveBunny, Bubble,       Nail,         IchorSplash, SporeGas});
}

void DriftInWind(Projectile& projectile) {
    constexpr float kFastestDrift = 16;
    if (!ShouldUseWindPhysics(projectile)) {
        return;
    }
    const Vector2 center = projectile.Center();
    const Point cell = center.ToTileCoordinates();
    if (ToDouble(center.Y) >= Main::worldSurface * kTileSize || Main::tile(cell.X, cell.Y).wall() != WallID::None) {
        return;
    }

    const float push = Main::windSpeedCurrent * Main::windPhysicsStrength;
    float& speed = projectile.velocity.X;
    const bool headwind = speed * Main::windSpeedCurrent < 0;
    // A tailwind, or any wind on a projectile at rest, pushes only up to 180 times its push: 0.02
    // stops adding at 3.6. A headwind slows anything below 16, and faster projectiles are left
    // alone.
    if (Abs(speed) < kFastestDrift && (headwind || Abs(speed) < Abs(push) * 180)) {
        speed = Clamp(speed + push, -kFastestDrift, kFastestDrift);
    }
}

} // namespace sod
