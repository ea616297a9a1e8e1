// The light that a projectile gives.
#include "content/ids/ProjectileID.h"
#include "game/entities/Projectile.h"
#include "game/entities/views/Companions.h"
#include "game/projectile/Visuals.h"
#include "game/state/GameRandom.h"
#include "game/state/Pulses.h"
#include "game/state/WorldModes.h"
#include "game/world/editing/CellActions.h"
#include "game/world/light/Lighting.h"

namespace sod {
namespace {

using namespace ProjectileID;

/// One component of a light's colour: a multiple of the projectile's `light`, unless it is fixed.
struct Channel {
    constexpr Channel(float multiple = 1, bool isFixed = false) : value(multiple), fixed(isFixed) {}

    float At(float strength) const { return fixed ? value : value * strength; }

    float value;
    bool fixed;
};

constexpr Channel Fixed(float value) {
    return {value, true};
}

struct Tint {
    Channel red;
    Channel green;
    Channel blue;
};

struct TintRow {
    std::array<int, 5> types;
    Tint tint;
};

constexpr TintRow kTintRows[] = {
    {{FireArrow, FlamingArrow}, {1, 0.75f, 0.55f}},
    {{UnholyArrow}, {0.5f, 0.1f, 1}},
    {{Starfury}, {1, 0.1f, 0.6f}},
    {{FallingStar, StarCannonStar}, {0.9f, 0.8f, 0.1f}},
    {{Bullet, BulletSnowman, BulletDeadeye, BulletHighVelocity, SniperBullet}, {1, 0.7f, 0.1f}},
    {{BallofFire}, {Fixed(1), 0.4f, 0.1f}},
    {{MagicMissile}, {0.1f, 0.4f, Fixed(1)}},
    {{ShadowOrb}, {0.6f, 0.1f, 1}},
    {{Flamarang, ExplosiveBullet}, {1, 0.5f, 0.1f}},
    {{GreenLaser}, {0.1f, 1, 0.3f}},
    {{WaterStream}, {0, 0, 1}},
    {{WaterBolt}, {0, 0.3f, Fixed(1)}},
    {{Flamelash}, {1, 0.1f, 0.1f}},
    {{MeteorShot}, {Fixed(0.8f), 0.2f, 0.6f}},
    {{HellfireArrow}, {1, 0.8f, 0.6f}},
    {{DemonSickle, DemonScythe}, {0.6f, 0.1f, Fixed(1)}},
    {{Glowstick}, {0.7f, 1, 0.8f}},
    {{StickyGlowstick}, {0.7f, 0.8f, 1}},
    {{BlueFairy}, {0.45f, 0.75f, Fixed(1)}},
    {{DualHookBlue}, {0.4f, 0.6f, 1}},
    {{DualHookRed}, {1, 0.4f, 0.6f}},
    {{QuarterNote, EighthNote, TiedEighthNote}, {1, 0.3f, 0.6f}},
    {{IceBlock}, {0, 0.8f, 1}},
    {{EyeLaser, PurpleLaser}, {0.7f, 0, 1}},
    {{PinkLaser, MiniRetinaLaser}, {0.8f, 0, 0.5f}},
    {{PinkFairy}, {1, 0.45f, Fixed(0.75f)}},
    {{GreenFairy}, {0.45f, Fixed(1), 0.75f}},
    {{CrystalBullet, CrystalShard}, {0.05f, 0.2f, 1}},
    {{HallowStar}, {0.8f, 0.6f, 1}},
    {{MagicDagger}, {1, 1, 0.01f}},
    {{CrystalStorm}, {0.5f, 0, 1}},
    {{CursedFlameFriendly, CursedFlameHostile, CursedArrow, CursedBullet}, {0.35f, 1, 0}},
    {{DeathLaser}, {1, 0.5f, 0}},
    {{LightDisc}, {0, 0.5f, 1}},
    {{IceBoomerang}, {0.25f, 0.75f, 1}},
    {{UnholyTridentFriendly, UnholyTridentHostile}, {0.5f, 0.05f, 1}},
    {{SwordBeam}, {1, 1, 0.25f}},
    {{Mushroom}, {0.1f, 0.4f, 1}},
    {{HavenBeam, NightBeam}, {0.2f, 1, 0.6f}},
    {{LightBeam}, {1, 0, 0.6f}},
    {{FrostburnArrow}, {0.35f, 0.55f, 1}},
    {{EnchantedBeam}, {0.3f, Fixed(0.4f), 1}},
    {{ChlorophyteBullet}, {0.4f, 1, 0.4f}},
    {{FlowerPetal, CrystalLeaf, ChlorophyteOrb}, {0.25f, 1, 0.5f}},
    {{BallofFrost}, {0, 0.4f, 1}},
    {{MagnetSphereBall}, {0.1f, 1, 1}},
    {{FrostBeam}, {0.1f, 0.9f, 1}},
    {{IceSickle, FrostHydra, ZapinatorLaser}, {0.1f, 0.7f, 1}},
    {{DeathSickle}, {0.7f, 0.1f, 1}},
    {{IchorArrow, IchorBullet}, {1, 1, 0}},
    {{VenomBullet}, {0.8f, 0.1f, 1}},
    {{PartyBullet}, {1, 0.1f, 0.8f}},
    {{NanoBullet}, {0.1f, 0.5f, 1}},
    {{GoldenBullet}, {0.9f, 1, 0.4f}},
    {{VampireKnife}, {1, 0.2f, 0.1f}},
    {{FlamingScythe}, {1, 0.9f, 0.1f}},
    {{ChristmasHook}, {1, 0.6f, 0.1f}},
    {{AntiGravityHook}, {0, 1, 0.8f}},
    {{SpelunkerGlowstick}, {1.05f, 0.95f, 0.55f}},
    {{IlluminantHook}, {Fixed(0.3f), 0, Fixed(0.25f)}},
    {{CrystalVileShardHead, CrystalVileShardShaft}, {1, 0.3f, 1}},
    {{BouncyGlowstick}, {1, 0.6f, 0.85f}},
    {{FairyGlowstick}, {0.9f, Fixed(0.35f), 1}},
    {{SilverBullet}, {1, 0.7f, 0.7f}},
    {{FishingBobberGlowingStar}, {0.6f, 0.5f, 0.1f}},
    {{FishingBobberGlowingLava}, {0.8f, 0.35f, 0}},
    {{FishingBobberGlowingKrypton}, {0, 0.65f, 0}},
    {{FishingBobberGlowingXenon}, {0, 0.35f, 0.7f}},
    {{FishingBobberGlowingArgon}, {0.9f, 0.5f, 0.5f}},
    {{FishingBobberGlowingViolet}, {0.75f, 0.75f, 0.75f}},
};

/// By type; white where no row says otherwise.
constexpr auto kTints = [] {
    Array<Tint, ProjectileID::Room> tints{};
    for (const TintRow& row : kTintRows) {
        for (const int type : row.types) {
            tints[type] = row.tint;
        }
    }
    return tints;
}();

Vector3 RainbowColor() {
    return Vector3(Main::DiscoR, Main::DiscoG, Main::DiscoB) / 255;
}

float Flicker() {
    return Main::rand().Next(28, 42) * 0.005f + (270 - Main::mouseTextColor) / 500.0f;
}

Vector3 LightColor(const Projectile& projectile) {
    const float strength = projectile.light;
    switch (projectile.type) {
    case RainbowRodBullet:
        return RainbowColor();
    case FishingBobberGlowingRainbow:
        return RainbowColor() * strength;
    case RainbowBack:
        return (RainbowColor() + Vector3(1, 1, 1)) * 0.5f * strength;
    case Truffle:
        return Vector3(0.3f, 0.4f, 1.75f) * strength * projectile.Opacity();
    case Wisp:
        return Vector3(0.5f, 0.9f, 1) * strength;
    case EyeBeam:
        return Main::getGoodWorld ? Vector3() : Vector3(1, 1, 0.1f) * strength;
    case Shroomerang: {
        const float flicker = Flicker();
        return {0.1f, flicker * 0.5f + 0.3f, flicker + 0.6f};
    }
    case Trimarang: {
        const float flicker = Flicker();
        return {flicker * 0.25f + 0.3f, flicker * 0.75f + 0.35f, flicker + 0.5f};
    }
    default:
        const Tint& tint = kTints[projectile.type];
        return {tint.red.At(strength), tint.green.At(strength), tint.blue.At(strength)};
    }
}

} // namespace

void ProjLight(Projectile& projectile) {
    if (projectile.light <= 0) {
        return;
    }
    const Vector3 color = LightColor(projectile);
    if (projectile.type == Wisp) {
        projectile.light = WispView{projectile}.isRushing() != 0 ? 1 : 1.5f;
    } else if (projectile.type == FairyGlowstick) {
        LightRoundCorners(projectile.Center(), color);
    }
    Lighting::AddLight(projectile.Center(), color);
}

} // namespace sod
