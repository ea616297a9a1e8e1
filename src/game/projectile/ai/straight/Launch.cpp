// How a shot appears: most are spawned invisible and fade in, and many play their own firing sound, so that a creature
// or a trap need not. Those whose sound or fade goes with a burst of dust see to it themselves.

#include "content/ids/ProjectileSets.h"
#include "content/ids/SoundID.h"
#include "game/audio/SoundEngine.h"
#include "game/projectile/ai/straight/Members.h"
#include "game/projectile/ai/toolkit/Steps.h"

namespace sod::ProjectileAI {
namespace {

// Two tables, looked up by projectile type, decide how a shot becomes noticeable. PlayLaunchSound
// reads the first and plays a sound on the step that a first-step test accepts. FadeInByType reads
// the second and lowers the shot's alpha step by step, by a fixed amount, by one that grows with
// speed, or after a short wait. A type without a row gets the defaults, which mean no sound and a
// fade of nothing. All state between steps lies in the shot's own slots: the launch mark in ai[1]
// or localAI[0], the wait in localAI[1]. A type's other routines must leave the slots it uses here
// alone.
struct LaunchSound {
    // Null, the default, keeps a type silent here.
    const LegacySoundStyle* sound = nullptr;
    // The test also sets the mark, so this choice decides which slot is used up: ai[1] by default,
    // localAI[0] with IsLaunchingLocally. Choose the one that the type's own routines do not need.
    bool (*isLaunching)(Projectile&) = IsLaunching;
    // Otherwise the sound comes from position, the corner of the box.
    bool fromCentre = false;
};

// A row fills the fields in their order: sound, test, place. Item17 has three rows because its
// types differ in the last two: PoisonDart marks ai[1], HornetStinger marks localAI[0], and
// VortexAcid marks localAI[0] and sounds from its centre.
constexpr auto kLaunchSounds = ProjectileID::Sets::Factory.CreateGroupedSet<LaunchSound>(
    {}, {
            {{&SoundID::Item33}, {ProjectileID::EyeLaser, ProjectileID::EyeBeam, ProjectileID::DeathLaser}},
            {{&SoundID::Item11},
             {ProjectileID::BulletSnowman, ProjectileID::SniperBullet, ProjectileID::AncientDoomProjectile,
              ProjectileID::BulletDeadeye}},
            {{&SoundID::Item12},
             {ProjectileID::RayGunnerLaser, ProjectileID::MartianWalkerLaser, ProjectileID::PinkLaser,
              ProjectileID::MiniRetinaLaser, ProjectileID::FrostBeam, ProjectileID::NebulaLaser,
              ProjectileID::BrainScramblerBolt, ProjectileID::GigaZapperSpear, ProjectileID::MartianTurretBolt}},
            {{&SoundID::Item17},
             {ProjectileID::PoisonDart, ProjectileID::PoisonDartTrap, ProjectileID::VenomDartTrap,
              ProjectileID::PygmySpear, ProjectileID::SeedDezazudi, ProjectileID::PoisonSeedDezazudi,
              ProjectileID::FlowerPowPetal, ProjectileID::IceSpike, ProjectileID::JungleSpike}},
            {{&SoundID::Item5}, {ProjectileID::WoodenArrowHostile, ProjectileID::FlamingArrow}},
            {{&SoundID::NPCDeath19}, {ProjectileID::MiniSharkron}},
            {{&SoundID::Item42}, {ProjectileID::Missile, ProjectileID::FlamingWood}},
            {{&SoundID::Item154},
             {ProjectileID::SpikedSlimeSpike, ProjectileID::QueenSlimeMinionBlueSpike,
              ProjectileID::QueenSlimeMinionPinkBall}},
            {{&SoundID::Item155}, {ProjectileID::QueenSlimeGelAttack}},
            {{&SoundID::Item17, IsLaunchingLocally},
             {ProjectileID::HornetStinger, ProjectileID::SalamanderSpit, ProjectileID::Nail}},
            {{&SoundID::Item17, IsLaunchingLocally, true}, {ProjectileID::VortexAcid, ProjectileID::SiegeOgreSpit}},
            {{&SoundID::Item1, IsLaunchingLocally}, {ProjectileID::PineNeedleHostile}},
        });

struct Fade {
    // Taken off alpha on each step. It is added to the share from perSpeed, so a row may set
    // either one.
    int perStep = 0;
    /// For each unit of speed: fast shots appear at once.
    float perSpeed = 0;
    /// Steps to stay invisible first.
    int delay = 0;
};

// A bare number is perStep, the first field; the other fields are named. The rate kInvisible
// clears a whole fade in one step.
constexpr auto kFades = ProjectileID::Sets::Factory.CreateGroupedSet<Fade>(
    {},
    {
        {{10},
         {ProjectileID::PurpleLaser, ProjectileID::FrostBeam, ProjectileID::AncientDoomProjectile,
          ProjectileID::ZapinatorLaser, ProjectileID::EyeBeam}},
        {{15}, {ProjectileID::Bullet,          ProjectileID::GreenLaser,    ProjectileID::MeteorShot,
                ProjectileID::EyeLaser,        ProjectileID::PinkLaser,     ProjectileID::CrystalBullet,
                ProjectileID::DeathLaser,      ProjectileID::CursedBullet,  ProjectileID::BulletSnowman,
                ProjectileID::CopperCoin,      ProjectileID::SilverCoin,    ProjectileID::GoldCoin,
                ProjectileID::PlatinumCoin,    ProjectileID::BulletDeadeye, ProjectileID::IchorBullet,
                ProjectileID::VenomBullet,     ProjectileID::PartyBullet,   ProjectileID::NanoBullet,
                ProjectileID::ExplosiveBullet, ProjectileID::GoldenBullet,  ProjectileID::MiniRetinaLaser,
                ProjectileID::PortalGunBolt}},
        {{20},
         {ProjectileID::Stynger, ProjectileID::SiegeDrakinShot, ProjectileID::SiegeDarkMageBolt,
          ProjectileID::SiegeOgreSpit, ProjectileID::BloodShot, ProjectileID::BloodNautilusShot,
          ProjectileID::BloodArrow}},
        {{25},
         {ProjectileID::LaserMachinegunLaser, ProjectileID::SaucerLaser, ProjectileID::ZorirarLaser,
          ProjectileID::MoonlordArrow, ProjectileID::MoonlordArrowTrail, ProjectileID::SiegeZedidArrow,
          ProjectileID::ChlorophyteBullet, ProjectileID::PulseBolt, ProjectileID::VortexBeaterRocket}},
        {{30},
         {ProjectileID::ChargedBlasterOrb, ProjectileID::MonkStaffT3_AltShot, ProjectileID::SeedDezazudi,
          ProjectileID::PoisonSeedDezazudi}},
        {{40},
         {ProjectileID::BrainScramblerBolt, ProjectileID::CultistBossFireBall, ProjectileID::CultistBossFireBallClone,
          ProjectileID::NebulaBlaze1, ProjectileID::NebulaBlaze2, ProjectileID::MartianTurretBolt,
          ProjectileID::SiegeLightningBugZap, ProjectileID::SiegeSquireSonicBoom, ProjectileID::MiniSharkron}},
        {{50},
         {ProjectileID::Stake, ProjectileID::IceSpike, ProjectileID::JungleSpike, ProjectileID::SpikedSlimeSpike,
          ProjectileID::QueenSlimeMinionBlueSpike, ProjectileID::QueenSlimeMinionPinkBall,
          ProjectileID::QueenSlimeGelAttack, ProjectileID::VolatileGelatinBall, ProjectileID::ClothiersCurse,
          ProjectileID::PoisonFang, ProjectileID::VenomFang, ProjectileID::CandyCorn}},
        {{75}, {ProjectileID::BookOfSkullsSkull}},
        {{100}, {ProjectileID::Missile, ProjectileID::FlamingWood}},
        {{kInvisible}, {ProjectileID::Skull}},
        {{.perStep = 15, .delay = 2}, {ProjectileID::NebulaLaser, ProjectileID::VortexLaser}},
        {{.perStep = 50, .delay = 2}, {ProjectileID::BeeArrow}},
        {{.perSpeed = 0.9f},
         {ProjectileID::BulletHighVelocity, ProjectileID::SniperBullet, ProjectileID::RayGunnerLaser,
          ProjectileID::PhantasmalBolt, ProjectileID::MartianWalkerLaser}},
        {{.perSpeed = 0.3f}, {ProjectileID::MoonlordBullet}},
    });

} // namespace

// This runs before the type's own beforeFading routine, so a mark set here is already spent when
// that routine looks. GigaZapperSpear shows how to have both: its sound marks ai[1], its sparks
// localAI[0].
void PlayLaunchSound(Projectile& shot) {
    const LaunchSound& launch = kLaunchSounds[shot.type];
    // The null check must come first, because isLaunching writes its mark. The other way round, a
    // silent type would lose the content of ai[1].
    if (launch.sound != nullptr && launch.isLaunching(shot)) {
        SoundEngine::PlaySound(launch.sound, launch.fromCentre ? shot.Center() : shot.position);
    }
}

void FadeInByType(Projectile& shot) {
    const Fade& fade = kFades[shot.type];
    float& stepsWaited = shot.localAI[1];
    // The count is touched only for types with a delay, since others keep their own values in this
    // slot; MoonlordArrow stores a coordinate there. With a delay of 2, the first two calls return
    // at counts 1 and 2, and the third begins the fade.
    if (fade.delay > 0 && ++stepsWaited <= fade.delay) {
        return;
    }
    if (shot.alpha > 0) {
        // At speed 20, a perSpeed of 0.9 takes 18 off alpha in this step.
        FadeIn(shot, fade.perStep + ToByte(fade.perSpeed * shot.velocity.Length()));
    }
}

} // namespace sod::ProjectileAI
