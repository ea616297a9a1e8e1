// How a projectile meets tiles: with which box, and whether platforms stop it.
#include "base/utils/AnyOf.h"
#include "content/ids/ProjectileSets.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/Projectile.h"
#include "game/entities/views/Companions.h"
#include "game/projectile/ProjectileStyles.h"
#include "game/projectile/movement/Movement.h"
#include "game/state/TypeProperties.h"

namespace sod {
namespace {

using namespace ProjectileID;
namespace Style = ProjectileStyle;

constexpr Vector2 kKiteAnchor{0.75f, 0.75f};

// The projectile's own size plays no part, so a change of its width or height leaves this box as
// it was.
TileBox Square(int side) {
    return {side, side};
}

// The change applies to the whole width and height, not to each side: a 22 by 22 projectile grown
// by -12 gets a 10 by 10 box. Nothing stops the result at zero, so a shrunken type must be larger
// than the amount taken off.
TileBox Grown(const Projectile& projectile, int pixels) {
    return {projectile.width + pixels, projectile.height + pixels};
}

// An empty result leaves the choice to the style. A type listed here never reaches that step, even
// when it gets its own size back.
std::optional<TileBox> BoxOfType(const Projectile& projectile) {
    // clang-format off
    switch (projectile.type) {
    case KiteWyvern: case KiteBoneSerpent: case KiteWorldFeeder: case KiteGoldfish: case KiteKoi:
    case KiteCrawltipede: case KiteWanderingEye:
        // Kites keep their own width, but the height is fixed for each group, whatever the height
        // of the projectile.
        return TileBox{projectile.width, 34, kKiteAnchor};
    case KiteBunny: case KiteBunnyCorrupt: case KiteBunnyCrimson: case KiteSpectrum: case KiteUnicorn:
        return TileBox{projectile.width, 58, kKiteAnchor};
    case KitePigron: case KiteShark: case KiteSandShark:
        return TileBox{projectile.width, 38, kKiteAnchor};
    case KiteManEater: case KiteJellyfishBlue: case KiteJellyfishPink: case KiteAngryTrapper:
        return TileBox{projectile.width, 22, kKiteAnchor};
    case WeatherPainShot:
        return TileBox{18, 32};

    case Bomb: case WetBomb: case LavaBomb: case DryBomb: case DirtBomb:
        return Grown(projectile, -8);
    case FlowerPow: case FlowerPowPetal: case JavelinFriendly: case JavelinHostile: case SiegeJavelinHostile:
    case SiegeBallistraProj: case SiegeJavelinHostileT3: case DripplerFlail: case DripplerFlailExtraBall:
        return Grown(projectile, -12);
    case ThornChakram: case PossessedHatchet: case MechanicalPiranha: case ChlorophyteOrb: case RainCloudMoving:
    case BloodCloudMoving: case BouncingShield:
        return Grown(projectile, -20);
    case MagnetSphereBall:
        return Grown(projectile, -36);
    // These two keep clear of the walls while they dash.
    case DeadlySphere:
        // The box is 6 pixels larger from phase 6 on and the plain size before that. `BatOfLight`
        // follows the same pattern, but from phase 0, so only a negative phase gives it the plain
        // size.
        return Grown(projectile, ChargingMinionView{projectile}.phase() >= 6 ? 6 : 0);
    case BatOfLight:
        return Grown(projectile, DivingMinionView{projectile}.phase() >= 0 ? 6 : 0);

    case VampireKnife: case NailFriendly: case FairyQueenMagicItemShot:
        return Square(4);
    case Shuriken: case RainbowFront: case PoisonDartBlowgun: case LostSoulFriendly: case Stake:
    case ApprenticeStaffT3Shot:
        return Square(6);
    case MechanicWrench: case NebulaBlaze1: case NebulaBlaze2: case CombatWrench:
        return Square(8);
    case EnchantedBoomerang: case Flamarang: case WoodenBoomerang: case LightDisc: case IceBoomerang: case GolemFist:
    case Skull: case BoxingGlove: case Bananarang: case ChainKnife: case DeathSickle: case GoldenShowerFriendly:
    case GoldenShowerHostile: case PaladinsHammerFriendly: case BloodyMachete: case FruitcakeChakram:
    case OrnamentFriendly: case NorthPoleSpear: case NorthPoleSnowflake: case ChainGuillotine: case FlyingKnife:
    case ShadowFlame: case ShadowFlameKnife: case FrostDaggerfish: case ToxicBubble: case ClothiersCurse:
    case BoneJavelin: case BoneDagger: case Daybreak: case Ale: case SiegePhoenixBowShot: case BookOfSkullsSkull:
    case Football: case Shroomerang: case TentacleSpike: case BloodButcherer: case Trimarang:
        return Square(10);
    case BoulderStaffOfEarth: case ThornBall:
        return Square(26);
    case NebulaArcanum:
        // This box follows the scale: 1 gives a side of 20 and 1.5 gives 30.
        return Square(ToInt(projectile.scale * 20));
    case FrostHydra:
        return TileBox{26, projectile.height};
    default:
        return std::nullopt;
    }
    // clang-format on
}

/// A companion drops through a platform only to follow its owner down.
bool WantsToDrop(const Projectile& projectile) {
    // Y grows downward, so a larger bottom is a lower one. With the projectile's bottom at 100,
    // the three types named here drop once the owner's is below 104, and other pets once it is
    // below 112. Anything that is not a pet gets true at once, wherever its owner stands.
    const Player& owner = Main::player[projectile.owner];
    if (IsAnyOf(projectile.type, {CrimsonHeart, SiegeFlameBurstTowerT3Shot, CompanionCube})) {
        return owner.Bottom().Y > projectile.Bottom().Y + 4;
    }
    return !Main::projPet[projectile.type] || owner.Bottom().Y - 12 > projectile.Bottom().Y;
}

} // namespace

TileBox TileBoxOf(const Projectile& projectile) {
    // The type comes first, so a type with a box of its own overrides what its style would give.
    if (const std::optional<TileBox> box = BoxOfType(projectile)) {
        return *box;
    }
    switch (projectile.aiStyle) {
    case Style::GemBolt:
    case Style::ExplosiveBunny:
        return Grown(projectile, -8);
    case Style::SwordBeam:
        return Grown(projectile, -12);
    case Style::Sickle:
        return Grown(projectile, -36);
    case Style::SteeredMissile:
        return Square(4);
    case Style::FlameBurstTower:
    case Style::BallistaTower:
    case Style::ExplosiveTrap:
        return {16, projectile.height};
    case Style::LightningAura:
        return {16, projectile.height, Vector2(0.5f, 1.0f)};
    default:
        return Grown(projectile, 0);
    }
}

// The first rule that applies decides, so their order matters. A projectile that decides for
// itself comes before all others, and the types and styles that platforms stop come before those
// that pass. An ordinary shot reaches `WantsToDrop`, which lets it through.
bool FallsThroughPlatforms(const Projectile& projectile) {
    const int type = projectile.type;
    const int style = projectile.aiStyle;
    if (projectile.decidesManualFallThrough) {
        return projectile.shouldFallThrough;
    }
    if (type == VaskelsDrone) {
        // Wrapping brings the angle within half a turn either way, so full turns do not count. The
        // drone passes when tipped a quarter turn or more: a tilt of 3 radians falls through and
        // one of 1 is stopped.
        const float tilt = MathHelper::WrapAngle(projectile.rotation);
        return tilt >= MathHelper::PiOver2 || tilt < -MathHelper::PiOver2;
    }
    if (IsAnyOf(style, {Style::GroundSentry, Style::FlameBurstTower, Style::BallistaTower, Style::LightningAura,
                        Style::ExplosiveTrap}) ||
        IsAnyOf(type, {Starfury, FallingStar, Hook, BallofFire, SpikyBall}) ||
        (style == Style::FallingBlock && Sets::FallingBlockDoesNotFallThroughPlatforms[type])) {
        return false;
    }
    // These minions and birds pass without a look at where their owner is.
    return IsAnyOf(style, {Style::ShootingMinion, Style::DashingMinion}) || IsAnyOf(type, {Raven, BabyBird}) ||
           WantsToDrop(projectile);
}

} // namespace sod
