// What a projectile does on a tile when its behaviour decides. Most just die.
#include "base/utils/AnyOf.h"
#include "content/ids/Limits.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Player.h"
#include "game/entities/ProjectilePool.h"
#include "game/entities/views/Common.h"
#include "game/entities/views/Objects.h"
#include "game/entities/views/Shots.h"
#include "game/entities/views/Weapons.h"
#include "game/projectile/ProjectileStyles.h"
#include "game/projectile/ai/flail/Flail.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/projectile/hits/GroundExplosions.h"
#include "game/projectile/hits/OnHitExtras.h"
#include "game/projectile/movement/TileHit.h"

namespace sod {
namespace {

using namespace ProjectileAI;
using namespace ProjectileID;
namespace Style = ProjectileStyle;

/// A counterweight glances off and a little toward its owner.
void BounceCounterweight(const TileHit& hit) {
    Projectile& weight = hit.projectile;
    // A yoyo that is not a counterweight leaves here with the velocity that the tile left it.
    if (!weight.counterweight || !(hit.HitX() || hit.HitY())) {
        return;
    }
    hit.Reflect();
    // The pull home is as long as the reflected velocity, so the 3 to 1 blend cannot make the
    // weight faster. Reflected straight at its owner at 8, it stays at 8 and is then halved to 4;
    // reflected straight away, it drops to 6 - 2 = 4 and keeps that.
    const Vector2 home = WithLength(OwnerOf(weight).Center() - weight.Center(), weight.velocity.Length());
    weight.velocity = weight.velocity * 0.75f + home * 0.25f;
    if (weight.velocity.Length() > 6) {
        weight.velocity *= 0.5f;
    }
}

void StickFlare(const TileHit& hit) {
    Projectile& flare = hit.projectile;
    // Only the first hit moves the flare. It goes by the entry velocity and not by what the tile
    // left, so it sinks into the tile, half as deep when wet.
    if (FirstTime(FlareView{flare}.isStuck())) {
        flare.position += flare.wet ? hit.entry / 2 : hit.entry;
        flare.velocity = {};
    }
}

void DriveNailIn(const TileHit& hit) {
    Projectile& nail = hit.projectile;
    if (nail.velocity == hit.entry) {
        return;
    }
    NailView{nail}.hold() = 1;
    NailView{nail}.ticks() = 0;
    nail.netUpdate = true;
    // The nail keeps moving at a speed of 3 along its entry direction, so tiles must no longer
    // stop it. `MoveIntoWall` comes before that speed is set, as it needs the remainder that the
    // tile left.
    nail.tileCollide = false;
    hit.MoveIntoWall();
    nail.velocity = WithLength(hit.entry, 3);
}

void TurnBack(const TileHit& hit) {
    Projectile& weapon = hit.projectile;
    if (weapon.type == LightDisc) {
        // The normal points against the entry on each struck axis: a disc that came in at X = 5
        // and hit on X alone gets (-1, 0). The bounce point lies 8 pixels times the scale ahead of
        // the center.
        const Vector2 normal(hit.HitX() ? -SignOf(hit.entry.X) : 0, hit.HitY() ? -SignOf(hit.entry.Y) : 0);
        const Vector2 rim = weapon.velocity.SafeNormalize(Vector2::UnitX) * 8 * weapon.scale;
        LightDisc_Bounce(weapon, weapon.Center() + rim, normal);
    }
    hit.Thud();
    weapon.netUpdate = true;
    // These three bounce on and are not told to return by this hit.
    if (IsAnyOf(weapon.type, {ThornChakram, LightDisc, BouncingShield})) {
        return hit.Reflect();
    }
    BoomerangView{weapon}.isReturning() = 1;
    // Other styles, and the Anchor, start their return from the velocity that the tile left them.
    if (IsAnyOf(weapon.aiStyle, {Style::Boomerang, Style::MechanicWrench}) && weapon.type != Anchor) {
        weapon.velocity = -hit.entry;
    }
}

void BounceBolt(const TileHit& hit) {
    Projectile& bolt = hit.projectile;
    if (bolt.type == CursedFlameHostile) {
        return hit.DieAtWall();
    }
    SoundEngine::PlaySound(SoundID::Item10, bolt.position);
    // The count includes the hit that ends the bolt: a BallofFire bounces five times and dies on
    // the sixth hit.
    const int mostBounces = bolt.type == BallofFire ? 6 : bolt.type == BallofFrost ? 8 : 5;
    if (++BouncingBoltView{bolt}.bounces() >= mostBounces) {
        return hit.DieAtWall();
    }
    hit.BounceY(bolt.type == BallofFire && bolt.velocity.Y > 4 ? 0.8f : 1);
    hit.BounceX();
}

void StopMissile(const TileHit& hit) {
    Projectile& missile = hit.projectile;
    // While `cursorX` is not negative, a RainbowRodBullet survives and only slows to a tenth on
    // each struck axis. Any other missile is killed by its owner's copy alone; elsewhere this hit
    // changes nothing.
    if (missile.type == RainbowRodBullet && SteeredMissileView{missile}.cursorX() >= 0) {
        missile.velocity *= Vector2(hit.HitX() ? 0.1f : 1, hit.HitY() ? 0.1f : 1);
    } else if (IsOwnedHere(missile)) {
        missile.Kill();
    }
}

/// Only one other ball of the owner's outlives this one's landing.
void RetireOlderBalls(const Projectile& ball) {
    bool spared = false;
    for (int slot = Main::maxProjectiles; slot >= 0; slot--) {
        Projectile& other = Main::projectile[slot];
        if (&other == &ball || !other.active || other.owner != ball.owner || other.type != ball.type) {
            continue;
        }
        // The exchange stands first so that the first match is spared whatever its time. Say this
        // ball has 600 ticks left and the others, from the highest slot down, have 500, 400 and
        // 20: the first is spared, the second is cut to 2, and the last is left to run out.
        if (std::exchange(spared, true) && other.timeLeft < ball.timeLeft && other.timeLeft > 30) {
            other.timeLeft = 2;
        }
    }
}

void SlamGround(const TileHit& hit) {
    // Speed is judged by the entry, since the tile has already cut the velocity. The velocity
    // stays as it is here, so the boulder still makes its usual bounce afterwards.
    if ((hit.HitX() && Abs(hit.entry.X) > 3) || (hit.HitY() && Abs(hit.entry.Y) > 3)) {
        for (int chip = 0; chip < 10; chip++) {
            hit.ChipTiles();
        }
        SoundEngine::PlaySound(SoundID::Dig, hit.projectile.Center());
        MakeBoulderOfEarthExplosion(hit.projectile);
    }
}

void BounceThrowable(const TileHit& hit) {
    Projectile& object = hit.projectile;
    const auto bounce = [&](float share, float leastFall) {
        hit.BounceX(share);
        hit.BounceUp(share, leastFall);
    };
    switch (object.type) {
    case MolotovFire:
    case MolotovFire2:
    case MolotovFire3:
    case SaucerScrap:
        // Only the sideways speed turns back; the vertical speed stays as the tile left it.
        hit.BounceX(0.1f);
        return;
    case CursedDartFlame:
        return;
    case Glowstick:
        return bounce(0.2f, 1.5f);
    case SpikyBallTrap:
        return bounce(0.9f, 1);
    case ThornBall:
        return bounce(0.9f, 3);
    case FairyGlowstick:
        // The first hit sends it back the way it came, on both axes and at full speed. Later hits
        // fall through to the common bounce.
        if (FirstTime(FairyGlowstickView{object}.phase())) {
            object.velocity = -hit.entry;
            return;
        }
        break;
    case DripplerFlailExtraBall:
        RetireOlderBalls(object);
        break;
    case BoulderStaffOfEarth:
        SlamGround(hit);
        break;
    }
    // Halving brings the object to rest: a landing at 8 rises at 4, and if it comes down as fast
    // as it rose, the next ones give 2 and 1. A fall at 1 no longer passes the limit, so it stays
    // down.
    bounce(0.5f, 1);
}

/// Leaves it the three ticks in which an explosive turns into its blast.
void Detonate(Projectile& explosive) {
    explosive.velocity = {};
    explosive.alpha = kInvisible;
    explosive.timeLeft = 3;
}

void BounceExplosive(const TileHit& hit) {
    Projectile& explosive = hit.projectile;
    const float share = explosive.type == Dynamite ? 0.32f : 0.4f;
    hit.BounceX(share);
    if (explosive.type != BombZirarozodUdore) {
        hit.BounceUp(share, 0.7f);
    }
    // For these the bounce above does not last, because `Detonate` clears the velocity. The other
    // explosives keep it and go on until their time runs out or something else ends them.
    if (IsAnyOf(explosive.type, {RocketI,
                                 RocketII,
                                 RocketIII,
                                 RocketIV,
                                 RocketSkeleton,
                                 RocketSnowmanI,
                                 RocketSnowmanII,
                                 RocketSnowmanIII,
                                 RocketSnowmanIV,
                                 ClusterRocketI,
                                 ClusterRocketII,
                                 WetRocket,
                                 LavaRocket,
                                 HoneyRocket,
                                 MiniNukeRocketI,
                                 MiniNukeRocketII,
                                 DryRocket,
                                 ClusterSnowmanRocketI,
                                 ClusterSnowmanRocketII,
                                 WetSnowmanRocket,
                                 LavaSnowmanRocket,
                                 HoneySnowmanRocket,
                                 MiniNukeSnowmanRocketI,
                                 MiniNukeSnowmanRocketII,
                                 DrySnowmanRocket,
                                 SantankMountRocket})) {
        Detonate(explosive);
    }
}

} // namespace

// Last in line, for projectiles that no rule for their type has claimed. A style without a case
// dies at the wall, so a new one that should survive tiles needs its own. `wetVelocity` matters to
// the flail alone, whose handler receives it.
void ReactByStyle(const TileHit& hit, Vector2& wetVelocity) {
    Projectile& projectile = hit.projectile;
    switch (projectile.aiStyle) {
    case Style::FlameBurstTower:
    case Style::BallistaTower:
    case Style::LightningAura:
    case Style::ExplosiveTrap:
        hit.MoveIntoWall();
        projectile.velocity = {};
        return;
    case Style::Yoyo:
        return BounceCounterweight(hit);
    case Style::Flare:
        return StickFlare(hit);
    case Style::Nail:
        return DriveNailIn(hit);
    case Style::Boomerang:
    case Style::Harpoon:
    case Style::Flairon:
    case Style::MechanicWrench:
    case Style::Piranha:
        return TurnBack(hit);
    case Style::BouncingBolt:
        return BounceBolt(hit);
    case Style::SteeredMissile:
        return StopMissile(hit);
    case Style::Bouncer:
        return BounceThrowable(hit);
    case Style::Flail:
        return AI_015_HandleMovementCollision(projectile, wetVelocity, hit.entry);
    case Style::Explosive:
        return BounceExplosive(hit);
    case Style::Tombstone:
        hit.BounceX(0.75f);
        hit.BounceUp(0.7f, 1.5f);
        return;
    case Style::MusicNote:
        return hit.Reflect();
    case Style::Bobber:
        hit.BounceX(0.3f);
        hit.BounceUp(0.3f, 1);
        return;
    case Style::Bottle:
        projectile.netUpdate = true;
        return Detonate(projectile);
    default:
        return hit.DieAtWall();
    }
}

} // namespace sod
