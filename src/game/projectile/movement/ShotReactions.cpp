// What the shots and spells with a rule of their own do when they hit a tile.
#include "content/ids/DustID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/views/Common.h"
#include "game/entities/views/Objects.h"
#include "game/entities/views/Shots.h"
#include "game/entities/views/Weapons.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/projectile/hits/OnHitExtras.h"
#include "game/projectile/movement/TileHit.h"
#include "game/state/Hsl.h"
#include "game/state/RandomUtils.h"
#include "game/world/collision/PortalHelper.h"

namespace sod {
namespace {

using namespace ProjectileAI;
using namespace ProjectileID;

// Only the owner's copy places the portal, and it passes on both the velocity from before the tile
// and the one left after it. That comes before `DieAtWall`, which moves the bolt and kills it.
void OpenPortal(const TileHit& hit) {
    Projectile& bolt = hit.projectile;
    if (Main::LogicClient() && bolt.alpha > 0) {
        SoundEngine::PlaySound(PortalBoltView{bolt}.hasLaunched() == 0 ? SoundID::Item115 : SoundID::Item114,
                               bolt.position);
    }
    if (IsOwnedHere(bolt)) {
        PortalHelper::TryPlacingPortal(bolt, hit.entry, bolt.velocity);
    }
    hit.DieAtWall();
}

// The first bounce sheds 1 * 4 + 10 = 14 dusts and the fifth 30, evenly spaced round a circle from
// a random starting angle. Each flies at 0.8 to 1.2 times the base speed of 3 plus the bounces,
// and the hues run once round the colour wheel.
void ShedRainbowRing(const Projectile& cat, float bounces) {
    const float count = bounces * 4 + 10;
    const Vector2 first = Utils::RotatedByRandom({0.0f, -3 - bounces}, ToDouble(MathHelper::TwoPi));
    for (int index = 0; index < count; index++) {
        Dust& dust = Emit(cat.Center(), {.type = DustID::RainbowTorch, .size = bounces / 3 + 1, .noGravity = true});
        const Vector2 outward = first.RotatedBy(ToDouble(index * MathHelper::TwoPi / count)) * Vector2(1.05f, 1.0f);
        dust.velocity = outward * (Main::rand().NextFloat() * 0.4f + 0.8f);
        dust.color = Main::hslToRgb(index / count, 1, 0.5f);
    }
}

/// Each bounce is a higher note and a wider burst than the last.
void BounceAndMeow(const TileHit& hit) {
    constexpr float kLastBounce = 5;
    Projectile& cat = hit.projectile;
    float& bounces = BouncingBoltView{cat}.bounces();
    // The clamp holds the count in 1 to 5 whatever it was before, so the fifth hit is the last. It
    // also bounds what is worked out from it below, such as the damage box, which grows from 48 to
    // 80 pixels a side.
    bounces = Clamp(bounces + 1, 1, kLastBounce);
    SoundEngine::PlaySound(SoundID::Meowmere, cat.position, ToInt(bounces) + 5);
    if (bounces == kLastBounce) {
        hit.DieAtWall();
    } else {
        hit.Reflect();
    }

    ShedRainbowRing(cat, bounces);
    if (IsOwnedHere(cat)) {
        const ScopedValue unlimitedHits(cat.penetrate, -1);
        // `Resize` changes the width and height, so they are kept here to restore the cat after
        // the damage.
        const Point size(cat.width, cat.height);
        const int side = ToInt(bounces) * 8 + 40;
        cat.Resize(side, side);
        cat.Damage();
        cat.Resize(size.X, size.Y);
    }
}

// A hit costs one `penetrate` even in a corner, where both axes are struck. The test reads the
// count before the decrement: a dart at 2 drops to 1 and bounces, while one at 1 drops to 0, is
// killed and seeks no new target.
void BounceCrystalDart(const TileHit& hit) {
    Projectile& dart = hit.projectile;
    if (hit.HitX() || hit.HitY()) {
        if (dart.penetrate-- < 2) {
            dart.Kill();
        }
        hit.Reflect();
    }
    if (dart.penetrate >= 1 && IsOwnedHere(dart)) {
        RetargetCrystalDart(dart, -1);
    }
}

/// A tendril glances off a wall that it was already touching, and ends on one that it runs into.
void BendShadowFlame(const TileHit& hit) {
    Projectile& flame = hit.projectile;
    for (const auto axis : {&Vector2::X, &Vector2::Y}) {
        if (flame.velocity.*axis == hit.entry.*axis) {
            continue;
        }
        // Under one pixel of speed left means that the wall was already at hand. With an entry
        // speed of 6, a remainder of 0.5 becomes -6, while a remainder of 2 ends the flame.
        if (Abs(flame.velocity.*axis) < 1) {
            flame.velocity.*axis = -(hit.entry.*axis);
        } else {
            flame.Kill();
        }
    }
}

void MirrorBeam(const TileHit& hit) {
    Projectile& beam = hit.projectile;
    // Each struck axis covers the rest of its way before `Reflect`, because afterwards the
    // velocity points away from the wall. An axis that was not struck is not advanced here.
    beam.position += {hit.HitX() ? beam.velocity.X : 0, hit.HitY() ? beam.velocity.Y : 0};
    hit.Reflect();
}

void BounceMeteorShot(const TileHit& hit) {
    Projectile& shot = hit.projectile;
    if (shot.penetrate < 2) {
        return shot.Kill();
    }
    // `ChipTiles` reads the current velocity, so it has to run before `Reflect` turns that round.
    hit.ChipTiles();
    SoundEngine::PlaySound(SoundID::Item10, shot.position);
    shot.penetrate--;
    hit.Reflect();
}

/// These stop at the tile and play out their ending there.
bool Halt(const TileHit& hit) {
    // Returning true keeps the shot from the later reactions, which might kill it. Cases that call
    // `MoveIntoWall` do so before they set the velocity, since the move uses what the tile left of
    // it.
    Projectile& shot = hit.projectile;
    switch (shot.type) {
    case ZorirarLaserFriendly:
        hit.MoveIntoWall();
        shot.numUpdates = 0;
        return true;
    case InfluxWaver:
        InfluxWaveView{shot}.cuts() = 1;
        InfluxWaveView{shot}.slashTicks() = 0;
        shot.netUpdate = true;
        shot.velocity = hit.entry / 2;
        return true;
    case PortalGunBolt:
        OpenPortal(hit);
        return true;
    case LunarFlare:
        LunarFlareView{shot}.age() = 0;
        LunarFlareView{shot}.state() = -1;
        shot.netUpdate = true;
        return true;
    case HavenBlade2Shot:
        hit.MoveIntoWall();
        shot.velocity = hit.entry * 0.01f;
        SwordSlashView{shot}.isBlocked() = 1;
        return true;
    case Flames:
        shot.velocity = hit.entry * 0.95f;
        shot.position -= shot.velocity;
        return true;
    case LaserMachinegunLaser:
    case SaucerLaser:
    case ZorirarLaser:
        if (LaserView{shot}.hasStruck() != 1) {
            LaserView{shot}.hasStruck() = 1;
            hit.MoveIntoWall();
            shot.velocity = hit.entry;
        }
        return true;
    case CultistBossLightningOrbArc:
    case VortexLightning:
    case MoonlordArrowTrail:
        // Growth of 0 becomes 2, which fails this test at the next hit, so the bolt is not moved
        // up and stopped a second time.
        if (LightningView{shot}.growth() < 1) {
            LightningView{shot}.growth() += 2;
            hit.MoveIntoWall();
            shot.velocity = {};
        }
        return true;
    default:
        return false;
    }
}

/// These count their bounces, and die like any shot when they have none left.
bool BounceWhileItLasts(const TileHit& hit) {
    Projectile& shot = hit.projectile;
    switch (shot.type) {
    case Bee:
    case Wasp:
    case GiantBee:
    case PulseBolt:
        // False hands the shot on to the later reactions. With `penetrate` at 2 it bounces twice,
        // and the third hit is handed on.
        if (shot.penetrate <= 0) {
            return false;
        }
        if (shot.type == PulseBolt) {
            shot.damage = ToInt(shot.damage * 0.9f);
        }
        shot.penetrate--;
        hit.Reflect();
        return true;
    case TinyEater:
        if (BouncingShotView{shot}.bounces() >= 5) {
            return false;
        }
        BouncingShotView{shot}.bounces()++;
        hit.Reflect();
        return true;
    case CandyCorn:
    case JackOLantern:
        // Every struck axis counts, so a corner adds 2: a CandyCorn at 3 goes to 5 there and is
        // killed. A JackOLantern is counted too, but has no limit here.
        BouncingShotView{shot}.bounces() += hit.BounceX() + hit.BounceY();
        if (shot.type == CandyCorn && BouncingShotView{shot}.bounces() > 4) {
            shot.Kill();
        }
        return true;
    case CrystalDart:
        BounceCrystalDart(hit);
        return true;
    case MeteorShot:
        BounceMeteorShot(hit);
        return true;
    case Meowmere:
        BounceAndMeow(hit);
        return true;
    default:
        return false;
    }
}

bool Rebound(const TileHit& hit) {
    Projectile& shot = hit.projectile;
    switch (shot.type) {
    case MagnetSphereBall:
    case Typhoon:
    case SodhavenerBeam:
    case FairyQueenMagicItemShot:
    case CrystalStorm:
    case NebulaArcanumExplosionShotShard:
    case CrystalPulse2:
        hit.Reflect();
        return true;
    case Xenopopper:
        hit.Reflect();
        XenopopperView{shot}.aim() = shot.velocity.ToRotation();
        return true;
    case NebulaArcanum:
        hit.Bounce(0.35f);
        return true;
    case WeatherPainShot:
        hit.BounceIfFast(0.75f, 0.75f);
        return true;
    case FlyingKnife:
        if (FlyingKnifeView{shot}.state() <= 0) {
            FlyingKnifeView{shot}.state() = -10;
        }
        // An axis can have changed from an entry speed of 0, and `BounceX` would then set it back
        // to zero. The check leaves such a change alone, and the one for Y does the same.
        if (hit.entry.X != 0) {
            hit.BounceX();
        }
        if (hit.entry.Y != 0) {
            hit.BounceY();
        }
        return true;
    case IchorSplash:
        AgeingView{shot}.age() += 100;
        hit.Reflect();
        return true;
    case ShadowFlame:
        BendShadowFlame(hit);
        return true;
    case ShadowBeamHostile:
    case ShadowBeamFriendly:
        MirrorBeam(hit);
        return true;
    default:
        return false;
    }
}

} // namespace

// The three tables share no type, so at most one of them acts on a shot. False means that no table
// lists the type, or that a counted shot such as Bee has no bounces left; `ReactToTileHit` then
// tries the other reactions.
bool ReactAsShot(const TileHit& hit) {
    return Halt(hit) || BounceWhileItLasts(hit) || Rebound(hit);
}

} // namespace sod
