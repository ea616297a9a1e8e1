// The fire and smoke of bombs, grenades and rockets. Most have done their damage in their last ticks alive, and the
// crater that follows is centred on the corner of the box as it is left here.
#include "content/ids/DustID.h"
#include "content/ids/GoreID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/SoundID.h"
#include "game/entities/Gore.h"
#include "game/entities/ProjectilePool.h"
#include "game/particles/Confetti.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/projectile/death/Blasts.h"
#include "game/projectile/death/Deaths.h"

namespace sod {
namespace {

using namespace ProjectileAI;
using namespace ProjectileDeaths;
using namespace ProjectileID;

// Plays out an explosive's death: DieAsExplosive picks a burst by type, and the burst makes the
// sound, sets the box, fills it with smoke and fire and throws out clouds. The order matters
// because the effects work from the projectile's current box, and the bursts of crater-making
// types end with a small one so that its corner lies near the centre. Types that have not yet done
// their harm also call Blast here.
constexpr int kSmallCore = 22;
constexpr int kPinpoint = 10;
constexpr int kSmallBlast = 128;
constexpr int kFireworkColors = 5;

/// Where a cloud's corner must be for the cloud to lie on the projectile's centre.
Vector2 CloudCorner(const Projectile& projectile) {
    return projectile.Center() - Vector2(24, 24);
}

void BurstAsBomb(Projectile& bomb) {
    PlayBlast(bomb);
    bomb.Resize(kSmallCore, kSmallCore);
    EmitSmoke(bomb, 20, 1.5f, 1.4f);
    EmitFire(bomb, 10, {2.5f, 1.5f, 5, 3});
    // The box is only 22 pixels wide here, so its corner serves as the middle; the bursts with
    // larger boxes go through CloudCorner instead.
    PuffClouds(bomb.position, 0.4f);
}

// Neither type has a blast size for its last ticks, so the harm is done here. Damage and knockback
// must be set before Blast, and the box is shrunk once more afterwards because the crater is
// centred on its corner.
void BurstAsHostileBomb(Projectile& bomb) {
    BurstAsBomb(bomb);
    bomb.damage = bomb.type == HappyBomb ? 60 : 40;
    if (bomb.type == HappyBomb) {
        bomb.knockBack = 8;
    }
    Blast(bomb, kSmallBlast);
    bomb.Resize(kSmallCore, kSmallCore);
}

void BurstAsDynamite(Projectile& charge) {
    PlayBlast(charge);
    // The other types spread their smoke and fire over whatever box they arrive with.
    if (charge.type == Dynamite) {
        charge.Resize(200, 200);
    }
    EmitSmoke(charge, 50, 2, 1.4f);
    EmitFire(charge, 80, {3, 2, 5, 3});
    for (int set = 0; set < 2; set++) {
        PuffClouds(CloudCorner(charge), 1, 1.5f, 1.5f);
    }
    // Comes last, after the wide effects, and leaves the corner 5 pixels from the centre for the
    // crater.
    charge.Resize(kPinpoint, kPinpoint);
}

void BurstAsRocket(Projectile& rocket, const LegacySoundStyle& sound) {
    Play(rocket, sound);
    rocket.Resize(kSmallCore, kSmallCore);
    EmitSmoke(rocket, 30, 1.5f, 1.4f);
    EmitFire(rocket, 20, {3.5f, 1.5f, 7, 3});
    for (const float pace : {0.4f, 0.8f}) {
        PuffClouds(rocket.position, pace);
    }
}

void BurstAsLargeRocket(Projectile& rocket, const LegacySoundStyle& sound) {
    Play(rocket, sound);
    rocket.Resize(80, 80);
    for (int index = 0; index < 40; index++) {
        Dust& smoke = Emit(rocket, {.type = DustID::Smoke, .alpha = 100, .scale = 2, .pace = 3});
        // About half the puffs start small and swell instead, with a fadeIn between 1 and 1.9.
        if (OneIn(2)) {
            smoke.scale = 0.5f;
            smoke.fadeIn = 1 + Main::rand().Next(10) * 0.1f;
        }
    }
    EmitFire(rocket, 70, {3, 2, 5, 2});
    for (const float pace : {0.33f, 0.66f, 1.0f}) {
        PuffClouds(CloudCorner(rocket), pace);
    }
    rocket.Resize(kPinpoint, kPinpoint);
}

void BurstAsPartyGrenade(Projectile& grenade) {
    UnifiedRandom& rand = Main::rand();
    PlayBlast(grenade);
    grenade.Resize(kSmallCore, kSmallCore);
    for (int index = 0; index < 8; index++) {
        // Adds 0 to 4 to the first firework dust, so the five colours must have consecutive ids.
        Emit(grenade,
             {.type = DustID::Fireworks + rand.Next(kFireworkColors), .pace = 1.4f, .fadeIn = 1, .noGravity = true});
    }
    for (int index = 0; index < 15; index++) {
        Emit(grenade,
             {.type = DustID::Confetti + rand.Next(kConfettiDustCount), .scale = 1.6f, .pace = 5, .noGravity = true});
        Emit(grenade, {.type = DustID::Confetti + rand.Next(kConfettiDustCount), .scale = 1.9f, .pace = 3});
    }
    for (const Vector2 diagonal : kDiagonals) {
        if (OneIn(2)) {
            Gore& scrap =
                Gore::NewGoreDirect(grenade.position, {}, GoreID::ConfettiRed + rand.Next(kConfettiGoreCount));
            // Keeps 40 percent of the scrap's random speed and adds its diagonal, so the scraps
            // part towards different corners.
            scrap.velocity = scrap.velocity * 0.4f + diagonal;
        }
    }
}

void BurstAsStynger(Projectile& bolt) {
    PlayBlast(bolt);
    EmitSmoke(bolt, 10, 1.5f, 0.9f);
    EmitFire(bolt, 5, {2.5f, 1.5f, 3, 2});
    PuffCloud(bolt.position, 0.3f, Jitter(1, 1));
    // A penetrate of -1 is unlimited, so the blast is not used up by the first creature it hits.
    bolt.penetrate = -1;
    bolt.maxPenetrate = 0;
    Blast(bolt, 150);
    // The effects above run on every machine, but shrapnel is spawned only by the owner's, or each
    // player would add a set.
    if (!IsOwnedHere(bolt)) {
        return;
    }

    // The upper bound is excluded, giving 2 to 5 pieces.
    for (int count = Main::rand().Next(2, 6); count > 0; count--) {
        // A jitter of exactly zero has no direction and falls back to straight up; the speed is 8
        // in any case.
        const Vector2 velocity = Jitter(100, 1).SafeNormalize(-Vector2::UnitY) * 8;
        // Starts one step back along the bolt's path, away from whatever it struck.
        const int slot =
            Projectile::NewProjectile(bolt.GetProjectileSource_FromThis(), bolt.Center() - bolt.oldVelocity, velocity,
                                      StyngerShrapnel, bolt.damage, bolt.knockBack, bolt.owner);
        Main::projectile[slot].maxPenetrate = 0;
    }
}

// Spawns nothing further, so the chain begun by the Stynger ends here.
void BurstAsShrapnel(Projectile& shard) {
    PlayBlast(shard);
    EmitSmoke(shard, 7, 1.5f, 0.8f);
    EmitFire(shard, 2, {2.5f, 1.5f, 2.5f, 1.5f});
    PuffCloud(shard.position, 0.2f, Jitter(1, 1));
    shard.penetrate = -1;
    Blast(shard, 100);
}

} // namespace

// False means the type is not handled here and nothing about the projectile has changed.
bool DieAsExplosive(Projectile& projectile) {
    // clang-format off
    switch (projectile.type) {
    case Bomb: case Grenade: case StickyBomb: case Landmine: case StickyGrenade: case BouncyBomb: case BouncyGrenade:
    case BombFish:
        BurstAsBomb(projectile);
        break;
    case HappyBomb: case BombZirarozodUdore:
        BurstAsHostileBomb(projectile);
        break;
    case Dynamite: case Explosives: case StickyDynamite: case BouncyDynamite: case TNTBarrel:
        BurstAsDynamite(projectile);
        break;
    case GrenadeI: case GrenadeII:
        BurstAsRocket(projectile, SoundID::Item62);
        break;
    case RocketI: case ProximityMineI: case RocketII: case ProximityMineII: case RocketSkeleton: case RocketSnowmanI:
    case RocketSnowmanII: case SantankMountRocket:
        BurstAsRocket(projectile, SoundID::Item14);
        break;
    case GrenadeIII:
        BurstAsLargeRocket(projectile, SoundID::Item62);
        break;
    case RocketIII: case ProximityMineIII: case GrenadeIV: case RocketIV: case ProximityMineIV: case RocketSnowmanIII:
    case RocketSnowmanIV:
        BurstAsLargeRocket(projectile, SoundID::Item14);
        break;
    case JackOLantern:
        BurstAsRocket(projectile, SoundID::Item14);
        // Has no entry among the blast sizes, so it deals its damage here; it digs no crater, so
        // the box needs no shrinking afterwards.
        Blast(projectile, kSmallBlast);
        break;
    case PartyGirlGrenade:
        BurstAsPartyGrenade(projectile);
        break;
    case Stynger:
        BurstAsStynger(projectile);
        break;
    case StyngerShrapnel:
        BurstAsShrapnel(projectile);
        break;
    default:
        return false;
    }
    // clang-format on
    return true;
}

} // namespace sod
