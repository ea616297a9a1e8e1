// What a flail does when it meets tiles, and the dust that it trails.

#include "base/utils/Angles.h"
#include "content/ids/DustID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/DustPool.h"
#include "game/entities/Player.h"
#include "game/projectile/ai/flail/Flail.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/projectile/hits/GroundExplosions.h"
#include "game/state/TileProperties.h"
#include "game/state/TileSize.h"
#include "game/world/collision/CellWindow.h"
#include "game/world/collision/TileContact.h"
#include "game/world/editing/KillTile.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/framing/Framing.h"
#include "game/world/tiles/Tile.h"

namespace sod {
namespace ProjectileAI {
namespace {

// Turns a flail's contact with tiles into a bounce, dust and, after enough bounces on the way
// back, a haul through the tiles. AI_015_HandleMovementCollision bounces both axes first and then
// reads the phase: a throw ends in Slam, while other phases strike the tiles only after a hard
// hit. Slam moves the flail on to Rebounding, which the phase code carries further. Phase and
// bounce count live in the projectile's own slots, so nothing is kept here between calls.
constexpr int kBouncesBeforeHaulingIn = 10;

// True for a block that is not frame-important and has no block on top, so dust rises only from an
// exposed surface.
bool HasOpenTop(int x, int y) {
    const Tile tile = Framing::GetTileSafely(x, y);
    const Tile above = Framing::GetTileSafely(x, y - 1);
    return tile.active() && WorldGen::IsBlockType(tile.type()) && !Main::tileFrameImportant[tile.type()] &&
           !(above.active() && WorldGen::IsBlockType(above.type()));
}

struct SmokeRing {
    int alpha;
    // Factor on the puff's own sideways speed; below 1 it narrows the ring's drift.
    float spread;
    // Taken off the vertical speed. Y grows downwards, so a larger lift makes the puff rise
    // faster.
    float lift;
    // Speed added along the heading of the impact.
    float carry;
};

void PuffSmokeRing(const Projectile& ball, Vector2 origin, Vector2 heading, const SmokeRing& ring) {
    for (int i = 0; i < 8; i++) {
        // Eight puffs, 45 degrees apart, on an ellipse 7 pixels wide and 4.9 high to each side.
        const Vector2 offset = Utils::ToRotationVector2(i * MathHelper::TwoPi / 8) * Vector2(7, 4.9f);
        Dust& puff = Emit(ball, {.type = DustID::Smoke,
                                 .alpha = ring.alpha,
                                 .color = Color::White * 0.5f,
                                 .place = origin + offset,
                                 .size = 0.4f,
                                 .noLight = true});
        puff.velocity = Vector2(puff.velocity.X * ring.spread, puff.velocity.Y - ring.lift) + heading * ring.carry;
        puff.fadeIn = 0.3f + 0.4f * Main::rand().NextFloat();
    }
}

/// An impact that threw up no dust from the ground makes up for it with a second ring.
void CreateImpactExplosion2_FlailTileCollision(const Projectile& ball, Vector2 explosionOrigin, bool causedShockwaves,
                                               Vector2 velocityBeforeCollision) {
    // This velocity was read after the tile had cut it and before Bounce turned it, so the smoke
    // drifts along what was left of the flight.
    const Vector2 heading = WithLength(velocityBeforeCollision, 1);
    PuffSmokeRing(ball, explosionOrigin, heading,
                  {.alpha = causedShockwaves ? 0 : 50, .spread = 0.8f, .lift = 0.8f, .carry = 2});
    if (!causedShockwaves) {
        PuffSmokeRing(ball, explosionOrigin, heading, {.alpha = 100, .spread = 0.4f, .lift = 1, .carry = 1.5f});
    }
}

void Slam(Flail flail, Vector2 impactVelocity) {
    Projectile& ball = flail.ball;
    // Become and not Enter: the steps already flown count towards the 15 that Rebound allows.
    // Leaving Thrown also keeps a second contact from slamming again.
    flail.Become(FlailPhase::Rebounding);
    ball.localNPCHitCooldown = kFlailHitCooldown;

    // The scan covers just the tiles under the ball's own box, and the ball's width then serves as
    // the range.
    Point first = ball.TopLeft().ToTileCoordinates();
    Point last = ball.BottomRight().ToTileCoordinates();
    bool causedShockwaves = false;
    ball.CreateImpactExplosion(2, ball.Center(), first, last, ball.width, causedShockwaves);
    CreateImpactExplosion2_FlailTileCollision(ball, ball.Center(), causedShockwaves, impactVelocity);
    // Moves the ball only after the dust, which is centered on the place of impact. StrikeTiles,
    // called next, works from the moved position.
    ball.position -= impactVelocity;
}

void StrikeTiles(Projectile& ball, Vector2 impactVelocity, int times) {
    ball.netUpdate = true;
    // Only the tile hits repeat. A slam passes 2 but still makes a single sound.
    for (int i = 0; i < times; i++) {
        Collision::HitTiles(ball.position, impactVelocity, ball.width, ball.height);
    }
    SoundEngine::PlaySound(SoundID::Dig, ball.position);
}

/// Bounces one axis if a tile stopped it. True when the hit was hard.
bool Bounce(Flail flail, float& speed, float lastSpeed) {
    // An exact comparison is right here: an axis that no tile touched still holds the very same
    // value.
    if (speed == lastSpeed) {
        return false;
    }

    const FlailPhase phase = flail.phase();
    const bool lively = phase == FlailPhase::Thrown || phase == FlailPhase::Rebounding;
    // A speed of 10 comes back as -4 for a thrown or rebounding ball, as -2 on the way home or
    // while hauled, and as 0 once dropped, so a dropped ball stays down.
    speed = -lastSpeed * (lively ? 0.4f : phase == FlailPhase::Dropped ? 0 : 0.2f);
    // Counts axes, not contacts: a hit in a corner adds two.
    flail.bounces()++;
    return Abs(lastSpeed) > 4;
}

void DripBlood(const Projectile& ball, bool fast) {
    const Vector2 carry = ball.velocity / 4;
    // One in 10 below a speed of 8 and one in 4 above it; a throw halves these to 5 and 2.
    const int oneIn = (ball.velocity.Length() < 8 ? 10 : 4) / (fast ? 2 : 1);
    for (int i = 0; i < 2; i++) {
        if (OneIn(oneIn)) {
            Emit(ball, {.type = DustID::Blood, .scale = 0.8f, .push = carry, .fadeIn = 1.3f});
        }
    }

    for (int i = 0; i < 10; i++) {
        // Ten tries a step give on average half a drop along the chain during a throw, and a
        // quarter otherwise.
        if (OneIn(fast ? 20 : 40)) {
            const Vector2 link = Vector2::Lerp(OwnerOf(ball).Center(), ball.Center(), Main::rand().NextFloat());
            Emit(DustArea(link).Grown(8), {.type = DustID::Blood, .scale = 1.3f, .push = carry});
        }
    }
}

} // namespace

void AI_015_HandleMovementCollision(Projectile& projectile, Vector2& wetVelocity, Vector2 lastVelocity) {
    const Flail flail{projectile};
    // The stopped axis is already cut by the tile here, but not yet reversed. It must be copied
    // before the two Bounce calls overwrite it.
    const Vector2 impactVelocity = projectile.velocity;
    const bool hardSideways = Bounce(flail, projectile.velocity.X, lastVelocity.X);
    const bool hardUpOrDown = Bounce(flail, projectile.velocity.Y, lastVelocity.Y);

    if (flail.phase() == FlailPhase::Thrown) {
        Slam(flail, impactVelocity);
        StrikeTiles(projectile, impactVelocity, 2);
    } else if (hardSideways || hardUpOrDown) {
        StrikeTiles(projectile, impactVelocity, 1);
    }

    const bool onItsWayBack = flail.phase() == FlailPhase::Returning || flail.phase() == FlailPhase::HauledIn;
    // Bounces from earlier phases count too. A ball that keeps hitting tiles on its way home is
    // switched to the phase in which HaulIn turns tile collision off.
    if (onItsWayBack && flail.bounces() >= kBouncesBeforeHaulingIn) {
        flail.Become(FlailPhase::HauledIn);
    }
    if (projectile.wet) {
        // The caller keeps a second velocity for liquids, which has to take on the bounce as well.
        wetVelocity = projectile.velocity;
    }
}

void AI_015_Flails_Dust(const Projectile& projectile, bool doFastThrowDust) {
    const Vector2 speed = projectile.velocity * 0.4f;
    switch (projectile.type) {
    case ProjectileID::BallOHurt:
        // One in one during a throw means dust on each step.
        if (OneIn(doFastThrowDust ? 1 : 15)) {
            Emit(projectile, {.type = DustID::Corruption, .alpha = 150, .scale = 1.3f});
        }
        break;
    case ProjectileID::BlueMoon:
        Emit(
            projectile,
            {.type = DustID::WaterMagic, .speed = speed, .alpha = 100, .scale = 1.5f, .pace = 0.5f, .noGravity = true});
        break;
    case ProjectileID::Sunfury:
        Emit(projectile,
             {.type = DustID::Torch, .speed = speed, .alpha = 100, .scale = 3, .pace = 2, .noGravity = true});
        break;
    case ProjectileID::TheMeatball:
        Emit(projectile,
             {.type = DustID::Crimson, .speed = speed, .alpha = 140, .scale = 1.5f, .pace = 0.25f, .noGravity = true});
        break;
    case ProjectileID::DripplerFlail:
        DripBlood(projectile, doFastThrowDust);
        break;
    case ProjectileID::FlamingMace:
        // AI_015_Flails has already turned a mace in other liquids into the plain one, so this
        // leaves out the mace in lava.
        if (!projectile.wet) {
            Emit(projectile, {.type = DustID::Torch,
                              .speed = speed,
                              .alpha = 100,
                              .scale = 1.2f,
                              .pace = 2,
                              .push = projectile.velocity / 2,
                              .noGravity = true});
        }
        break;
    }
}

} // namespace ProjectileAI

void Projectile::CreateImpactExplosion(int dustAmountMultiplier, Vector2 explosionOrigin, Point& scanAreaStart,
                                       Point& scanAreaEnd, int explosionRange, bool& causedShockwaves) {
    // An output: cleared first, then set for good by the first cell that throws up dust.
    causedShockwaves = false;
    for (int x = scanAreaStart.X; x <= scanAreaEnd.X; x++) {
        for (int y = scanAreaStart.Y; y <= scanAreaEnd.Y; y++) {
            // Distance is measured to the tile's top left corner, not to its middle.
            if (explosionOrigin.Distance(Vector2(x, y) * kTileSize) > explosionRange ||
                !ProjectileAI::HasOpenTop(x, y)) {
                continue;
            }

            const int amount = WorldGen::KillTile_GetTileDustAmount(true, Main::tile(x, y)) * dustAmountMultiplier;
            for (int i = 0; i < amount; i++) {
                ThrowUpTileDust(x, y, 9).scale += 0.12f;
            }
            // Starts at 1, so the second, weaker batch is one smaller: a tile amount of 3 with a
            // multiplier of 2 gives 6 and then 5.
            for (int i = 1; i < amount; i++) {
                ThrowUpTileDust(x, y, 5);
            }
            causedShockwaves |= amount > 0;
        }
    }
}

} // namespace sod
