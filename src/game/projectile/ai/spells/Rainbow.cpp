// A rainbow: its head climbs and bends down, and leaves a band of segments that hang in the sky for 40 seconds.

#include "content/ids/ProjectileID.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/tiles/Tile.h"

namespace sod::ProjectileAI {
namespace {

// Runs both parts of a rainbow from one entry point, which picks the role by type. The head lays
// segments where it is owned, then bends its velocity and resets it to a set speed; a segment
// reads its angle from the tiny velocity it was spawned with and fades by its remaining time.
// `localAI[0]` is a step counter in the head and a first-step flag in a segment.
constexpr int kLife = 2400;

void LaySegment(Projectile& head) {
    float& steps = head.localAI[0];
    // The first segment comes on the fifth call; the reset to 3 then gives one on every second
    // call (5, 7, 9).
    if (++steps > 4) {
        steps = 3;
        // The thousandth of the velocity hardly moves the segment, but `Hang` still reads its
        // heading from it.
        Spawn(head, {.type = ProjectileID::RainbowBack,
                     .velocity = head.velocity * 0.001f,
                     .damage = head.damage,
                     .knockBack = head.knockBack});
    }
    head.timeLeft = Min(head.timeLeft, kLife);
}

void Lead(Projectile& head) {
    constexpr float kSpeed = 15.95f;
    constexpr float kBend = 30;
    const Point cell = head.Center().ToTileCoordinates();
    if (!WorldGen::InWorld(cell.X, cell.Y, 2)) {
        head.Kill();
        return;
    }
    if (IsOwnedHere(head)) {
        LaySegment(head);
    }

    Vector2& velocity = head.velocity;
    float& progress = head.ai[0];
    // A climb counts extra: at a velocity.Y of -15 a step adds 1 + 5 = 6.
    progress += 1 + Max(-velocity.Y, 0) / 3;
    if (progress > kBend) {
        velocity.Y += 0.5f;
        velocity.X *= velocity.Y > 0 ? 0.95f : 1.05f;
    }
    velocity = WithLength(velocity, head.scale * kSpeed);
    head.rotation = velocity.ToRotation() - 1.57f;
}

void Hang(Projectile& segment) {
    constexpr int kFade = 10;
    if (FirstTime(segment.localAI[0])) {
        segment.spriteDirection = segment.velocity.X > 0 ? -1 : 1;
        segment.rotation = segment.velocity.ToRotation() - 1.57f;
        segment.timeLeft = kLife;
    }
    segment.velocity *= 0.98f;
    // The smallest of time left, time passed and 10, so it fades in over ten steps and out over
    // the last ten.
    const int shown = Min(segment.timeLeft, kLife - segment.timeLeft, kFade);
    segment.alpha = kInvisible - shown * kInvisible / kFade;
}

} // namespace

void AI_046(Projectile& projectile) {
    const Point cell = projectile.Center().ToTileCoordinates();
    if (const Tile tile = Main::tile(cell.X, cell.Y); tile.liquid() > 0 && tile.shimmer()) {
        projectile.Kill();
    }
    if (projectile.type == ProjectileID::RainbowFront) {
        Lead(projectile);
    } else {
        Hang(projectile);
    }
}

} // namespace sod::ProjectileAI
