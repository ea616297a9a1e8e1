// What hatches from a spider's egg: it runs and hops at what it sees, bites once, and soon dies.

#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/companions/Companions.h"
#include "game/world/collision/StepClimbing.h"

namespace sod::ProjectileAI {
namespace {

void Hunt(Projectile& spider) {
    const NPC* prey = CreatureInSlot(ToFloat(FindPrey(spider, {.range = 500})));
    if (prey == nullptr) {
        spider.velocity.X *= 0.95f;
        return;
    }
    const Vector2 way = prey->Center() - spider.Center();
    // Read before the hop, so the update in which the spider jumps still uses the ground values
    // below.
    const bool stands = spider.velocity.Y == 0;
    if (stands && way.Y < -50) {
        spider.velocity.Y = -6;
    }
    const float topSpeed = stands ? 5 : 8;
    const float step = stands ? 0.08f : 0.12f;
    // The limit is 8 in the air but 5 on the ground, so a faster spider is cut to 5 on its first
    // standing update.
    spider.velocity.X = Clamp(spider.velocity.X + step * SignOf(way.X), -topSpeed, topSpeed);
}

void Scuttle(Projectile& spider) {
    if (spider.velocity.Y != 0) {
        spider.frame = 3;
        return;
    }
    // Counts only while it runs, so a spider at rest holds its frame. Counts 0 to 8 show frames 0
    // to 2 for three updates each; frame 3 is kept for the air.
    spider.frameCounter += Abs(spider.velocity.X) > 0.2f ? 1 : 0;
    spider.frameCounter = spider.frameCounter >= 9 ? 0 : spider.frameCounter;
    spider.frame = spider.frameCounter / 3;
}

} // namespace

void AI_063(Projectile& projectile) {
    if (!OwnerOf(projectile).active) {
        projectile.active = false;
        return;
    }
    Hunt(projectile);
    float stepSpeed = 0;
    Collision::StepUp(projectile.position, projectile.velocity, projectile.width, projectile.height, stepSpeed,
                      projectile.gfxOffY);
    Scuttle(projectile);
    if (projectile.velocity.X != 0) {
        projectile.direction = projectile.velocity.X > 0 ? 1 : -1;
    }
    projectile.spriteDirection = -projectile.direction;
    // Gravity comes after Hunt and Scuttle, since both take a vertical speed of exactly 0 to mean
    // standing.
    projectile.velocity.Y += 0.2f;
    LimitFallSpeed(projectile);
}

} // namespace sod::ProjectileAI
