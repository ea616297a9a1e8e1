/*
 * Settles what becomes of a projectile that tiles have stopped. `ReactToTileHit` pairs it with the
 * velocity it came with and tries the ricochet of two seeking types, then the rules for single
 * types, and last those by style. The moves in `TileHit` compare that entry with the live
 * velocity, so the entry must be taken before the tiles change it. The result is false only for a
 * ricocheting shot that is used up; other shots may be killed and still give true.
 */
#include "game/projectile/movement/TileHit.h"

#include "base/utils/AnyOf.h"
#include "base/utils/Interpolation.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/NPCPool.h"
#include "game/entities/views/Common.h"
#include "game/projectile/ProjectileStyles.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/projectile/movement/Movement.h"
#include "game/state/TypeProperties.h"
#include "game/world/collision/TileContact.h"

namespace sod {
namespace {

using namespace ProjectileID;

/// The creature that a ricochet turns on, which only its owner chooses.
const NPC* RicochetTarget(const Projectile& shot) {
    // Other machines get no target and keep the plain bounce; the owner's new aim is marked for
    // sending with `netUpdate`.
    const int slot = ProjectileAI::IsOwnedHere(shot) ? shot.FindTargetWithLineOfSight() : -1;
    return slot == -1 ? nullptr : &Main::npc[slot];
}

/// A seeking shot is weakened by its first tile and ended by its last. Returns whether it lives on.
bool Ricochet(const TileHit& hit) {
    Projectile& shot = hit.projectile;
    const bool isArrow = shot.type == ChlorophyteArrow;
    const float tilesHit = ++BouncingShotView{shot}.bounces();
    if (tilesHit == 1) {
        shot.damage = ToInt(shot.damage * 0.66f);
    }
    // The arrow ends on its fourth tile and the NanoBullet on its second. Damage drops only once,
    // so 100 becomes 66 and stays there.
    if (tilesHit >= (isArrow ? 4 : 2)) {
        shot.Kill();
        return false;
    }

    if (isArrow) {
        shot.velocity = -hit.entry;
    } else {
        hit.Reflect();
    }
    if (const NPC* target = RicochetTarget(shot)) {
        Vector2 aim = target->Center();
        if (isArrow) {
            // An arrow drops, so it aims the higher the farther it has to go.
            const float farness = Utils::GetLerpValue(0.0f, 300.0f, shot.Distance(aim));
            // For a target 40 pixels tall, the aim is 4 pixels above its center at no distance and
            // 20 above at 300 pixels.
            aim.Y -= MathHelper::Lerp(target->height * 0.1f, target->height * 0.5f, farness);
        }
        // The speed from the bounce is kept and only the direction changes; with the aim exactly
        // on the shot, it flies straight up.
        shot.velocity = (aim - shot.Center()).SafeNormalize(-Vector2::UnitY) * shot.velocity.Length();
        shot.netUpdate = true;
    }
    return true;
}

/// Companions and their like steer round tiles by themselves.
bool IgnoresTileHits(const Projectile& projectile) {
    return Main::projPet[projectile.type] || projectile.aiStyle == ProjectileStyle::Kite ||
           IsAnyOf(projectile.type,
                   {CrimsonHeart, ChumBucket, SuspiciousTentacle, FrostHydra, SpiderHiver, HoundiusShootius});
}

} // namespace

bool TileHit::BounceX(float share) const {
    const bool hit = HitX();
    if (hit) {
        // The entry speed is used because the tile has already cut the live one: an entry of 8
        // with a share of 0.5 gives -4.
        projectile.velocity.X = entry.X * -share;
    }
    return hit;
}

bool TileHit::BounceY(float share) const {
    const bool hit = HitY();
    if (hit) {
        projectile.velocity.Y = entry.Y * -share;
    }
    return hit;
}

bool TileHit::BounceUp(float share, float leastSpeed) const {
    // Falling is positive Y, so a hit on a ceiling never bounces here and the vertical speed stays
    // as the tile left it.
    return entry.Y > leastSpeed && BounceY(share);
}

void TileHit::Bounce(float share) const {
    BounceX(share);
    BounceY(share);
}

void TileHit::BounceIfFast(float shareX, float shareY) const {
    if (Abs(entry.X) > 1) {
        BounceX(shareX);
    }
    if (Abs(entry.Y) > 1) {
        BounceY(shareY);
    }
}

void TileHit::DieAtWall() const {
    MoveIntoWall();
    projectile.Kill();
}

void TileHit::ChipTiles() const {
    Collision::HitTiles(projectile.position, projectile.velocity, projectile.width, projectile.height);
}

void TileHit::Thud() const {
    ChipTiles();
    SoundEngine::PlaySound(SoundID::Dig, projectile.position);
}

bool ReactToTileHit(Projectile& projectile, Vector2 entryVelocity, Vector2& wetVelocity) {
    const TileHit hit{projectile, entryVelocity};
    if (IsAnyOf(projectile.type, {ChlorophyteArrow, NanoBullet})) {
        return Ricochet(hit);
    }
    if (ReactAsShot(hit) || ReactAsBouncingObject(hit)) {
        return true;
    }
    if (projectile.aiStyle == ProjectileStyle::Raven) {
        hit.Bounce(0.6f);
    } else if (!IgnoresTileHits(projectile)) {
        ReactByStyle(hit, wetVelocity);
    }
    return true;
}

} // namespace sod
