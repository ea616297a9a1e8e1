// A glowstick that, once it has bounced, drifts away from walls until it hangs still.

#include "content/ids/SoundID.h"
#include "game/audio/SoundEngine.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/world/editing/TilePredicates.h"

namespace sod::ProjectileAI {
namespace {

// Values of ai[1]. The first lasts for a single tick, in which the stick is straightened and its
// sideways speed removed.
constexpr float kJustBounced = 1;
constexpr float kFloating = 2;

/// The nearer a solid tile, the harder it pushes.
Vector2 PushFromWalls(const Projectile& stick) {
    constexpr int kReach = 10;
    const Point cell = stick.Center().ToTileCoordinates();
    Vector2 push{};
    int walls = 0;
    for (int x = cell.X - kReach; x <= cell.X + kReach; x++) {
        for (int y = cell.Y - kReach; y <= cell.Y + kReach; y++) {
            if (WorldGen::SolidTile(x, y)) {
                const Vector2 away(cell.X - x, cell.Y - y);
                // A tile 4 cells away pushes with (10 - 4) * 3 = 18. In the corners of the square,
                // 10 cells away or more, the push is 0.
                push += WithLength(away, Max(kReach - away.Length(), 0) * 3);
                walls++;
            }
        }
    }
    // An average, so many walls do not push harder than one. Distant corner tiles still count in
    // the divisor and weaken it.
    return walls == 0 ? Vector2::Zero : push / ToFloat(walls);
}

} // namespace

void AI_170_FairyGlowstick(Projectile& projectile) {
    float& phase = projectile.ai[1];
    if (phase == kJustBounced) {
        SoundEngine::PlaySound(SoundID::Item28, projectile.position);
        projectile.rotation = 0;
        projectile.velocity.X = 0;
        phase = kFloating;
    }
    Animate(projectile, 5);

    // The scan covers 21 by 21 cells, so it runs only every tenth tick and only while the stick
    // still moves.
    if (projectile.velocity.Length() > 1 && projectile.timeLeft % 10 == 0) {
        const Vector2 push = PushFromWalls(projectile);
        // A strong enough push replaces the velocity and is not added to it. A weaker one is
        // ignored.
        projectile.velocity = push.Length() > 1 ? push : projectile.velocity;
    }
    projectile.velocity *= 0.95f;
    // Below a speed of 1 the stick stops dead, and the scan above then no longer runs. Without a
    // new push, a speed of 2 ends after 14 ticks.
    if (projectile.velocity.Length() < 1) {
        projectile.velocity = {};
        projectile.netUpdate = true;
    }
}

} // namespace sod::ProjectileAI
