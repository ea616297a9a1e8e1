// The colour in which each projectile is drawn, given the light on it. An alpha below the other channels makes it glow.

#include "base/utils/Interpolation.h"
#include "content/ids/ProjectileSets.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/Projectile.h"
#include "game/entities/views/Companions.h"
#include "game/entities/views/Objects.h"
#include "game/entities/views/Shots.h"
#include "game/entities/views/Weapons.h"
#include "game/projectile/ProjectileStyles.h"
#include "game/state/Pulses.h"
#include "game/world/collision/PortalGate.h"
#include "game/world/collision/PortalHelper.h"
#include "game/world/editing/TilePredicates.h"

namespace sod {
namespace {

// Declared ahead because a Shade holds a Rule and a Rule takes a Shade. Rules are plain function
// pointers that capture nothing, so their numbers have to reach them through this argument.
struct Shade;
using Rule = Color (*)(Projectile& shot, Color light, const Shade& shade);

Color Gray(int value, int alpha) {
    return {value, value, value, alpha};
}

Color Whiten(Color light, float amount) {
    // The alpha moves toward 255 together with the channels. Rules that need the light's own alpha
    // put it back afterwards.
    return Color::Lerp(light, Color::White, amount);
}

/// The light, darkened and faded by the projectile's alpha.
Color Dim(const Projectile& shot, Color light) {
    // The channels are scaled, but the alpha is lowered by subtraction. For light with an alpha of
    // 255 the two keep pace. If AdjustLight has halved it to 127, a projectile alpha of 127
    // already brings it to 0 while the channels are still at half, so the projectile ends as a
    // glow.
    return {light * ((255 - shot.alpha) / 255.0f), Clamp(light.A - shot.alpha, 0, 255)};
}

/// A rule and its numbers. Each rule reads only those that its name speaks of.
struct Shade {
    // Null marks a type without a row in kShades, which GetAlpha then passes on to OwnColor.
    Rule rule = nullptr;
    Color color{};
    float whiteness = 0;
    /// Replaces the alpha of whitened light, unless it is -1.
    int alpha = -1;
    /// The projectile's alpha from which nothing is drawn.
    int hiddenFrom = INT_MAX;
};

// Neither the light nor the projectile's alpha changes this colour. A projectile that fades in
// therefore appears all at once, when its alpha drops below `hiddenFrom`.
constexpr Shade Fixed(Color color, int hiddenFrom = INT_MAX) {
    return {.rule = [](Projectile&, Color, const Shade& shade) { return shade.color; },
            .color = color,
            .hiddenFrom = hiddenFrom};
}

/// Its own colour, faded by its alpha.
constexpr Shade Faded(Color color) {
    // The multiplication scales the alpha along with the channels, so a glowing colour keeps its
    // share of glow while it fades.
    return {[](Projectile& shot, Color, const Shade& shade) { return shade.color * shot.Opacity(); }, color};
}

Color WhitenedLight(Projectile&, Color light, const Shade& shade) {
    const Color color = Whiten(light, shade.whiteness);
    // The new alpha replaces the whitened one outright, however bright or dark the place is.
    return shade.alpha < 0 ? color : Color(color, shade.alpha);
}

constexpr Shade Whitened(float whiteness, int alpha = -1) {
    return {.rule = WhitenedLight, .whiteness = whiteness, .alpha = alpha};
}

constexpr Shade WhitenedFaded(float whiteness, int alpha = -1) {
    const Rule rule = [](Projectile& shot, Color light, const Shade& shade) {
        // The fade comes after the alpha has been replaced and so applies to it too: a given alpha
        // of 128 is about 64 at half opacity. A whiteness of 0 leaves the light as it is and only
        // fades it.
        return WhitenedLight(shot, light, shade) * shot.Opacity();
    };
    return {.rule = rule, .whiteness = whiteness, .alpha = alpha};
}

/// A white ghost that covers `cover` when it is opaque, and one less for every `fading` of its alpha.
template <int cover, int fading>
Color Ghost(Projectile& shot, Color, const Shade&) {
    // The division drops fractions, and the pairs in use keep the result from going below zero: at
    // an alpha of 255, Ghost<128, 2> gives 128 - 127 = 1 and Ghost<63, 4> gives 63 - 63 = 0. At an
    // alpha of 100, Ghost<128, 2> gives channels of 155 and an alpha of 78.
    return Gray(255 - shot.alpha, cover - shot.alpha / fading);
}

Color PureLight(Projectile& shot, Color, const Shade&) {
    // With an alpha of 0 it covers nothing behind it and only adds its own brightness, which falls
    // as the projectile fades.
    return Gray(255 - shot.alpha, 0);
}

// Named because two places need it: the table below, and GetAlpha for spore traps, which are
// chosen by behaviour instead of type.
constexpr Shade kStandardGhost{Ghost<255, 1>};

// A row here wins over the switches further down, so a type that needs a formula of its own must
// not be listed. The second number of Fixed is the alpha from which the shot is hidden: 1 shows it
// only when it is wholly opaque, and 140 shows it up to 139.
constexpr auto kShades = ProjectileID::Sets::Factory.CreateGroupedSet<Shade>(
    {},
    {
        {Fixed(Color::White),
         {ProjectileID::UpbeatStar, ProjectileID::SparkleGuitar, ProjectileID::FirstFractal, ProjectileID::Smolstar,
          ProjectileID::FlamingMace, ProjectileID::SilverBullet, ProjectileID::ShimmerArrow, ProjectileID::MoonBoulder,
          ProjectileID::Flamarang, ProjectileID::Sunfury, ProjectileID::DemonSickle, ProjectileID::DemonScythe,
          ProjectileID::CultistRitual, ProjectileID::ChristmasHook, ProjectileID::SpelunkerGlowstick,
          ProjectileID::IlluminantHook, ProjectileID::FlyingKnife, ProjectileID::MagicLantern}},
        {Fixed({255, 255, 255, 200}),
         {ProjectileID::Sodhavener, ProjectileID::SolarWhipSword, ProjectileID::LastPrism,
          ProjectileID::PossessedHatchet, ProjectileID::FlowerPetal, ProjectileID::SaucerDeathray,
          ProjectileID::ChargedBlasterOrb, ProjectileID::Hellwing, ProjectileID::Meowmere,
          ProjectileID::MonkStaffT3_AltShot, ProjectileID::SuperStarSlash, ProjectileID::Muramasa}},
        {Fixed({255, 255, 255, 175}), {ProjectileID::MushroomSpear}},
        {Fixed({255, 255, 255, 150}), {ProjectileID::LunaticCultistPet, ProjectileID::OrnamentStar}},
        {Fixed({255, 255, 255, 127}), {ProjectileID::SolarWhipSwordExplosion, ProjectileID::DaybreakExplosion}},
        {Fixed({255, 255, 255, 50}), {ProjectileID::ShadowOrb, ProjectileID::ChlorophyteOrb}},
        {Fixed({255, 255, 255, 0}),
         {ProjectileID::JestersArrow, ProjectileID::MagicMissile, ProjectileID::Glowstick,
          ProjectileID::StickyGlowstick, ProjectileID::QuarterNote, ProjectileID::EighthNote,
          ProjectileID::TiedEighthNote, ProjectileID::HallowStar, ProjectileID::Wisp, ProjectileID::BouncyGlowstick,
          ProjectileID::FairyGlowstick}},
        {Fixed({250, 250, 250, 200}), {ProjectileID::Typhoon}},
        {Fixed({250, 250, 250, 150}), {ProjectileID::Blizzard}},
        {Fixed({250, 250, 250, 50}), {ProjectileID::PaladinsHammerHostile}},
        {Fixed({200, 200, 200, 200}), {ProjectileID::Kraken}},
        {Fixed({200, 200, 200, 50}), {ProjectileID::FlamingScythe}},
        {Fixed({200, 200, 200, 25}),
         {ProjectileID::BallofFire, ProjectileID::MagicDagger, ProjectileID::CrystalStorm,
          ProjectileID::CursedFlameFriendly, ProjectileID::CursedFlameHostile, ProjectileID::BallofFrost,
          ProjectileID::Fireball}},
        {Fixed({200, 200, 200, 0}), {ProjectileID::HolyArrow, ProjectileID::FlamingJack}},
        {Fixed({200, 200, 255, 125}), {ProjectileID::FrostHydra}},
        {Fixed({255, 100, 20, 200}), {ProjectileID::Nail}},
        {Fixed({255, 200, 255, 200}), {ProjectileID::Chik}},
        {Fixed({255, 255, 200, 200}), {ProjectileID::HelFire}},
        {Fixed(Color::Transparent),
         {ProjectileID::RainbowRodBullet, ProjectileID::RainbowFront, ProjectileID::GreekFire1,
          ProjectileID::GreekFire2, ProjectileID::GreekFire3, ProjectileID::MolotovFire, ProjectileID::MolotovFire2,
          ProjectileID::MolotovFire3}},
        {Fixed({255, 255, 255, 200}, 1),
         {ProjectileID::BookOfSkullsSkull, ProjectileID::CrystalDart, ProjectileID::CursedDart,
          ProjectileID::IchorDart}},
        {Fixed({255, 255, 255, 0}, 1), {ProjectileID::PoisonFang, ProjectileID::VenomFang}},
        {Fixed({255, 255, 255, 100}, 140), {ProjectileID::BulletHighVelocity}},
        {Fixed({255, 255, 255, 0}, 151), {ProjectileID::GreenLaser}},
        {Fixed({200, 200, 200, 25}, 255), {ProjectileID::BombZirarozodUdore}},

        {Faded(Color::White),
         {ProjectileID::Flamelash, ProjectileID::HallowBossLastingRainbow, ProjectileID::HallowBossRainbowStreak,
          ProjectileID::FairyQueenPet, ProjectileID::FireWhip, ProjectileID::FairyQueenMagicItemShot,
          ProjectileID::HoundiusShootiusFireball, ProjectileID::PhantasmalEye, ProjectileID::PhantasmalSphere,
          ProjectileID::CultistBossIceMist, ProjectileID::CultistBossFireBall, ProjectileID::SiegeDrakinShot,
          ProjectileID::InsanityShadowFriendly, ProjectileID::InsanityShadowHostile}},
        {Faded({255, 255, 255, 200}), {ProjectileID::InfluxWaver, ProjectileID::SiegeSquireSonicBoom}},
        {Faded({255, 255, 255, 128}),
         {ProjectileID::RayGunnerLaser, ProjectileID::Electrosphere, ProjectileID::LaserDrill,
          ProjectileID::PhantasmalBolt, ProjectileID::MartianWalkerLaser, ProjectileID::SiegeDarkMageBolt,
          ProjectileID::SiegeZedidFireball, ProjectileID::ApprenticeStaffT3Shot}},
        {Faded({255, 255, 255, 127}),
         {ProjectileID::Volcano, ProjectileID::NebulaBlaze1, ProjectileID::NebulaBlaze2,
          ProjectileID::SiegeExplosiveTrapT1Explosion, ProjectileID::SiegeExplosiveTrapT2Explosion,
          ProjectileID::SiegeExplosiveTrapT3Explosion}},
        {Faded({255, 255, 255, 100}), {ProjectileID::MoonlordBullet}},
        {Faded({255, 255, 255, 0}),
         {ProjectileID::Starfury, ProjectileID::ManaCloakStar, ProjectileID::BeeCloakStar, ProjectileID::StarVeilStar,
          ProjectileID::StarCloakStar, ProjectileID::SuperStar, ProjectileID::GigaZapperSpear,
          ProjectileID::CultistBossLightningOrb, ProjectileID::MonkStaffT2Ghast}},
        {Faded({250, 250, 250, 100}), {ProjectileID::NorthPoleSpear, ProjectileID::NorthPoleSnowflake}},
        {Faded({200, 200, 200, 100}), {ProjectileID::CoinPortal}},
        {Faded({150, 255, 255, 0}), {ProjectileID::SkyFracture}},

        {Whitened(0.25f),
         {ProjectileID::StormTigerTier1, ProjectileID::StormTigerTier2, ProjectileID::StormTigerTier3,
          ProjectileID::CoolWhip}},
        {Whitened(0.75f),
         {ProjectileID::BulletDeadeye, ProjectileID::FlamingWood, ProjectileID::PineNeedleHostile,
          ProjectileID::OrnamentHostile, ProjectileID::OrnamentHostileShrapnel, ProjectileID::BatOfLight}},
        {Whitened(0.8f, 25),
         {ProjectileID::MartianTurretBolt, ProjectileID::BrainScramblerBolt, ProjectileID::ThunderStaffShot,
          ProjectileID::ThunderSpearShot}},
        {Whitened(0.8f, 127), {ProjectileID::SiegeLightningBugZap}},
        {WhitenedFaded(0), {ProjectileID::Xenopopper, ProjectileID::SiegeOgreSpit}},
        {WhitenedFaded(0.4f),
         {ProjectileID::QueenSlimeMinionBlueSpike, ProjectileID::QueenSlimeMinionPinkBall,
          ProjectileID::SiegeExplosiveTrapT1, ProjectileID::SiegeExplosiveTrapT2, ProjectileID::SiegeExplosiveTrapT3,
          ProjectileID::BookStaffShot}},
        {WhitenedFaded(0.5f, 200),
         {ProjectileID::SiegeFlameBurstTowerT1Shot, ProjectileID::SiegeFlameBurstTowerT2Shot,
          ProjectileID::SiegeFlameBurstTowerT3Shot}},
        {WhitenedFaded(0.66f), {ProjectileID::HappyBomb}},
        {WhitenedFaded(0.75f), {ProjectileID::NorthPoleWeapon}},
        {WhitenedFaded(0.8f),
         {ProjectileID::AntiGravityHook, ProjectileID::LunarHookSolar, ProjectileID::LunarHookVortex,
          ProjectileID::LunarHookNebula, ProjectileID::LunarHookStardust}},
        {WhitenedFaded(0.85f, 128), {ProjectileID::Ostrel, ProjectileID::Didavezur}},

        {kStandardGhost,
         {ProjectileID::StardustGuardian, ProjectileID::StardustDragon1, ProjectileID::StardustDragon2,
          ProjectileID::StardustDragon3, ProjectileID::StardustDragon4, ProjectileID::SiegeZedidArrow,
          ProjectileID::NettleBurstRight, ProjectileID::NettleBurstLeft, ProjectileID::NettleBurstEnd,
          ProjectileID::CrystalVileShardHead, ProjectileID::CrystalVileShardShaft, ProjectileID::Twinkle,
          ProjectileID::NebulaBolt, ProjectileID::VortexVortexLightning, ProjectileID::VortexVortexPortal,
          ProjectileID::NebulaArcanum, ProjectileID::MoonlordTurret, ProjectileID::MonkStaffT3,
          ProjectileID::BloodNautilusTears}},
        {{Ghost<128, 2>}, {ProjectileID::NebulaSphere, ProjectileID::DesertDjinnCurse, ProjectileID::SpiritFlame}},
        {{Ghost<127, 2>}, {ProjectileID::RainbowCrystal, ProjectileID::LunarFlare}},
        {{Ghost<64, 4>}, {ProjectileID::Daybreak}},
        {{Ghost<63, 4>}, {ProjectileID::MedusaHeadRay, ProjectileID::MinecartMechLaser, ProjectileID::SolarFlareRay}},
        {{PureLight},
         {ProjectileID::SodhavenerBeam, ProjectileID::PhantasmArrow, ProjectileID::MoonlordArrowTrail,
          ProjectileID::RainbowCrystalExplosion, ProjectileID::SandnadoHostileMark, ProjectileID::Mushroom,
          ProjectileID::RainbowBack, ProjectileID::StardustTowerMark, ProjectileID::MagnetSphereBall}},
        {{.rule = PureLight, .hiddenFrom = 200},
         {ProjectileID::EyeLaser, ProjectileID::PurpleLaser, ProjectileID::CrystalBullet, ProjectileID::CrystalShard,
          ProjectileID::DeathLaser, ProjectileID::CursedBullet, ProjectileID::IchorBullet, ProjectileID::VenomBullet,
          ProjectileID::PartyBullet, ProjectileID::NanoBullet, ProjectileID::ExplosiveBullet,
          ProjectileID::GoldenBullet, ProjectileID::ZapinatorLaser}},
        {{.rule = PureLight, .hiddenFrom = 201}, {ProjectileID::FrostBeam, ProjectileID::EyeBeam}},
    });

/// These fade out in their last half second, whatever their behaviour does.
constexpr auto kFadeWithAge =
    ProjectileID::Sets::Factory.CreateBoolSet({ProjectileID::MagnetSphereBall, ProjectileID::NebulaSphere,
                                               ProjectileID::DesertDjinnCurse, ProjectileID::SpiritFlame});

/// The types that change the light and are then dimmed like any other.
Color AdjustLight(const Projectile& shot, Color light) {
    // What is returned here still goes through Dim, unlike the colours from OwnColor, StateColor
    // and TimedColor, which are final.
    switch (shot.type) {
    case ProjectileID::ZoologistStrikeGreen:
    case ProjectileID::ZoologistStrikeRed:
        // Half the alpha with full channels gives a partial glow.
        return {light, light.A / 2};
    case ProjectileID::VolatileGelatinBall:
        return {light, ToInt(light.A * 0.75f)};
    case ProjectileID::ZavuzezMinion: {
        // The alpha is scaled by 0.85 here and again below. From mode 2 on, green and blue lose
        // another 0.3, which turns the minion red: white light becomes about (216, 151, 151, 183).
        const Color pale = light * 0.85f;
        const float calm = FlyingMinionView{shot}.mode() >= 2 ? 0.7f : 1;
        return {pale.R, ToInt(pale.G * calm), ToInt(pale.B * calm), ToInt(pale.A * 0.85f)};
    }
    case ProjectileID::ReleaseLantern:
        return Color::Lerp(light, {255, 200, 60}, 0.5f);
    case ProjectileID::FinalFractal:
    case ProjectileID::HorsemanPumpkin:
        // Ignores the light. Since Dim fades it once more, it vanishes faster than its opacity
        // falls: at half opacity the channels are near 64, and the alpha has reached about 0.
        return Color::White * shot.Opacity();
    default:
        return light;
    }
}

Color WardColor(const Projectile& ward, Color light) {
    if (DryadsWardView{ward}.hasCrystals() != 1) {
        return Whiten(light, 0.75f);
    }
    // Built from the light, so the tint darkens with the place. White light gives (127, 0, 255).
    const Color bane(light.R / 2, 0, int{light.G});
    // Swings between 0 and 1 once in 120 ticks: 0.5 at an age of 0, 1 at 30 and 0 at 90.
    const float pulse = std::sin(Mod(DryadsWardView{ward}.age(), 120) * MathHelper::TwoPi / 120) * 0.5f + 0.5f;
    // Both the light and the white it is mixed with shift toward the tint. At a pulse of 0 this
    // equals the plain three-quarter whitening above, and at 1 it is the tint alone.
    return Color::Lerp(Color::Lerp(light, bane, pulse), Color::Lerp(Color::White, bane, pulse), 0.75f);
}

/// A beam appears over its first steps, once it is clear of the sword.
Color SwordBeamColor(const Projectile& beam) {
    const float age = SwordBeamView{beam}.age();
    // Zero up to an age of 5 and about 127 at 10. From 15 on the value goes unused, so it needs no
    // upper limit.
    const int strength = ToInt(Max(age - 5, 0) / 10 * 255);
    // Once fully shown, the beam uses its alpha directly as cover, so an alpha of 0 is pure glow
    // and a higher one covers more.
    return age >= 15 ? Gray(255, beam.alpha) : Gray(strength, strength);
}

/// The types that follow a clock.
std::optional<Color> TimedColor(const Projectile& shot, Color light) {
    switch (shot.type) {
    case ProjectileID::Skull:
        // The channels stay at 255 and only the cover moves, on a cycle of 40 ticks.
        return Gray(255, ToInt(Utils::WrappedLerp(0, 255, shot.timeLeft % 40 / 40.0f)));
    case ProjectileID::DryadsWardCircle:
        return WardColor(shot, light);
    case ProjectileID::UnholyTridentFriendly:
    case ProjectileID::UnholyTridentHostile:
    case ProjectileID::SwordBeam:
    case ProjectileID::HavenBeam:
    case ProjectileID::LightBeam:
    case ProjectileID::NightBeam:
    case ProjectileID::EnchantedBeam:
        return SwordBeamColor(shot);
    case ProjectileID::CrystalLeaf:
        // The pulse comes from a global, so all leaves brighten together. A value of 200 gives 0.7
        // * 255 + 50, about 228, and the limit holds brighter moments at 255.
        return Gray(Min(ToInt((Main::mouseTextColor / 200.0f - 0.3f) * 255) + 50, 255), 200);
    case ProjectileID::CrystalLeafShot: {
        // The leaf's shot follows the same global, but its alpha moves too: 200 gives a pulse of
        // 0.4, with channels of about 152 and an alpha of about 40.
        const float pulse = Main::mouseTextColor / 100.0f - 1.6f;
        return Gray(Min(ToInt(pulse * 255) + 50, 255), ToInt(pulse * 100));
    }
    case ProjectileID::IceSickle:
        // Over the last 255 ticks the cover drains away while the channels stay full, so the
        // sickle turns into light instead of darkening.
        return Gray(255, Min(shot.timeLeft, 255));
    case ProjectileID::DeathSickle: {
        // Full until 85 ticks are left, then falling by 3 a tick. The alpha keeps to 100 parts in
        // 255: with 50 ticks left the strength is 150 and the alpha 58.
        const int strength = Min(3 * shot.timeLeft, 255);
        return Gray(strength, ToInt(strength / 255.0f * 100));
    }
    case ProjectileID::StarWrath:
        // The cosine gives a share between 0 and 0.5, so purple makes up half the colour at most.
        // Only the lit part is faded by opacity.
        return Color::Lerp(Whiten(light, 0.5f) * shot.Opacity(), Whiten(Color::Purple, 0.33f),
                           std::cos(FallingStarView{shot}.spin()) * 0.25f + 0.25f);
    default:
        return std::nullopt;
    }
}

/// The types that follow their own state, their owner's or the world's.
std::optional<Color> StateColor(const Projectile& shot, Color light) {
    switch (shot.type) {
    case ProjectileID::Trident:
        // Reads the owner, not the trident: it is fully bright while its player is wet and dimmed
        // as usual otherwise.
        return Main::player[shot.owner].wet ? Color::White : Dim(shot, light);
    case ProjectileID::Missile:
    case ProjectileID::Present: {
        const Point cell = shot.Center().ToTileCoordinates();
        // Slightly brighter in open space than inside a solid tile or beyond the world. The bounds
        // are tested first, so that SolidTile is not asked about a cell outside them.
        return Whiten(light, WorldGen::InWorld(cell.X, cell.Y) && !WorldGen::SolidTile(cell) ? 0.15f : 0.05f);
    }
    case ProjectileID::PaladinsHammerFriendly:
        // Glows on the way out and takes the plain light on the way back. Neither colour is faded
        // by the hammer's alpha.
        return BoomerangView{shot}.isReturning() == 1 ? light : Gray(250, 50);
    case ProjectileID::CursedSapling:
        return shot.frame >= 6 && shot.frame <= 9 ? Color::White : Dim(shot, light);
    case ProjectileID::PortalGunBolt:
        return PortalHelper::GetPortalColor(shot.owner, ToInt(PortalBoltView{shot}.form()));
    case ProjectileID::PortalGunGate:
        // The gate has the same colour as the bolt of its form, but with a fixed alpha.
        return Color(PortalHelper::GetPortalColor(shot.owner, ToInt(PortalHelper::Gate{shot}.form())), 227);
    default:
        // OwnColor, StateColor and TimedColor form a chain, each passing on the types it does not
        // know. An empty result from the last one sends GetAlpha to AdjustLight and Dim.
        return TimedColor(shot, light);
    }
}

/// The types with a formula that no other shares.
std::optional<Color> OwnColor(const Projectile& shot, Color light) {
    // How much of the projectile is there: 255 when opaque and 0 when fully faded.
    const int presence = 255 - shot.alpha;
    switch (shot.type) {
    case ProjectileID::SiegeDarkMageRaise:
    case ProjectileID::SiegePhoenixBowShot:
        // The cover falls by about three quarters of the alpha and is held at 0 from 240 on, while
        // the channels still have 15 left. At an alpha of 100 it is 180 - 50 - 25 = 105.
        return Gray(presence, Max(180 - shot.alpha / 2 - shot.alpha / 4, 0));
    case ProjectileID::VampireKnife:
        return Gray(presence, presence / 3);
    case ProjectileID::FallingStar:
    case ProjectileID::BlueFairy:
    case ProjectileID::PinkFairy:
    case ProjectileID::GreenFairy:
    case ProjectileID::StarCannonStar:
        return Gray(255, light.A - shot.alpha);
    case ProjectileID::FrostWave:
    case ProjectileID::FrostShard:
        // The alpha is passed on as cover without being turned round, so at 0 the frost is pure
        // glow and it grows denser as the value rises.
        return Gray(200, shot.alpha);
    case ProjectileID::SolarFlareChainsaw:
    case ProjectileID::SolarFlareDrill:
        return Gray(250, presence);
    case ProjectileID::SaucerScrap:
        return Gray(200, presence);
    case ProjectileID::SharpTears:
    case ProjectileID::RuruzedivIceSpike:
        return Color::Lerp(light, Color::Black, 0.25f);
    case ProjectileID::WeatherPainShot:
        // The channels are held to 210 even in full light, and the opacity then fades the fixed
        // alpha of 185 with them.
        return Color(Min(light.R, 210), Min(light.G, 210), Min(light.B, 210), 185) * shot.Opacity();
    case ProjectileID::Meteor1:
    case ProjectileID::Meteor2:
    case ProjectileID::Meteor3:
        // Dark places still show the meteors at 150 in each channel. Their own alpha plays no
        // part.
        return Color(Max(light.R, 150), Max(light.G, 150), Max(light.B, 150));
    case ProjectileID::Spike:
        // Runs against Dim: at an alpha of 0 the spike covers nothing and glows, and it covers
        // more as the value rises.
        return Color(Whiten(light, 0.5f), ToInt(shot.alpha / 255.0f * Whiten(light, 0.5f).A));
    case ProjectileID::ClothiersCurse:
        // Whitening would raise the alpha as well, so the light's own is put back.
        return Color(Whiten(light, 0.5f), int{light.A});
    case ProjectileID::Celeb2Weapon:
        // Scaling by the light's alpha lowers all four channels, including the alpha just put
        // back: an alpha of 128 ends near 64.
        return Color(Whiten(light, 0.8f), int{light.A}) * (light.A / 255.0f);
    default:
        return StateColor(shot, light);
    }
}

} // namespace

Color Projectile::GetAlpha(Color newColor) {
    // Must come before the rules, since they read `alpha`. The value is stored in the projectile
    // and remains after this call. With 15 ticks left it is 127, and with none it is 255.
    if (kFadeWithAge[type] && timeLeft < 30) {
        alpha = ToInt(255 - timeLeft / 30.0f * 255);
    }

    // The behaviour is asked first, so a spore trap gets the standard ghost even if its type has a
    // row.
    const Shade& shade = aiStyle == ProjectileStyle::SporeTrap ? kStandardGhost : kShades[type];
    if (shade.rule != nullptr) {
        return alpha >= shade.hiddenFrom ? Color::Transparent : shade.rule(*this, newColor, shade);
    }
    // The fallback is computed even when OwnColor has an answer, so Dim and AdjustLight must go on
    // reading the projectile without changing it.
    return OwnColor(*this, newColor).value_or(Dim(*this, AdjustLight(*this, newColor)));
}

} // namespace sod
