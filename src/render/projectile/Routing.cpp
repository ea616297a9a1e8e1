// Takes one projectile through its draw: a routine of its own, or else its trail, its tether and one sprite path.

#include "content/assets/TextureLoaders.h"
#include "content/ids/ItemUseIDs.h"
#include "content/ids/ProjectileSets.h"
#include "game/entities/Item.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/views/Common.h"
#include "game/player/actions/ContainerProjectiles.h"
#include "game/projectile/ProjectileStyles.h"
#include "game/projectile/VoidLensHelper.h"
#include "game/state/Drawing.h"
#include "game/state/FrameState.h"
#include "render/projectile/DrawProjectiles.h"
#include "render/projectile/DrawnProjectile.h"
#include "render/projectile/SpecialDraws.h"
#include "render/projectile/Tethers.h"
#include "render/scene/EntitySprites.h"
#include "render/sky/FarrowdaleAnimation.h"

namespace sod {
namespace ProjectileDrawing {
namespace {

// Decides how a projectile gets onto the screen. DrawProjDirect first handles the void lens, then
// asks OwnRoutineOf for a routine that takes over the whole draw. Whatever has none goes through
// three layers in order: a backdrop by type, a tether to the owner, and one sprite path out of a
// table. The last two share a DrawnProjectile, through which the fishing line hands the pole's tip
// on. The lens also registers itself with the local player and tries its interaction while it is
// drawn, and it refills one static list, which must be cleared each time.
void DrawVoidLens(Projectile& lens) {
    static List<DrawData> _voidLensData;
    Main::LocalPlayer().interactableProjectiles.Add(lens.whoAmI);
    _voidLensData.Clear();
    VoidLensHelper(lens).DrawToDrawData(_voidLensData, Main::TryInteractingWithVoidLens(lens));
    for (const DrawData& data : _voidLensData) {
        Main::EntitySpriteDraw(data);
    }
}

/// Each blade of the flock takes its own place in the rainbow.
void DrawEmpressBlade(Projectile& blade) {
    // At least 1, because it is the divisor of the remainder and of the fraction below.
    const int flock = Max(OwnerOf(blade).maxMinions, 1);
    // The clock turns the whole rainbow once in 3 seconds, and the identity shifts each blade by a
    // share of it. At 4.5 seconds, blade 7 in a flock of 4 gets 0.5 + 3/4 = 1.25. Blades whose
    // identities differ by a multiple of the flock share a hue.
    const float hue = Mod(Main::GlobalTimeWrappedHourly, 3) / 3 + ToFloat(blade.identity % flock) / flock;
    // The drawer is shared by all blades, so both colours must be set again before each Draw, or a
    // blade would trail the colours of the one before. The hue can reach almost 2, so it is
    // wrapped: 1.25 becomes 0.25.
    Main::empressBladeDrawer.ColorStart = blade.GetFairyQueenWeaponsColor(0, 0, Mod(hue, 1));
    // Half a turn further round the rainbow: a start at 0.25 ends at 0.75.
    Main::empressBladeDrawer.ColorEnd = blade.GetFairyQueenWeaponsColor(0, 0, Mod(hue + 0.5f, 1));
    // The ribbon goes first, so that the blade drawn next lies over it.
    Main::empressBladeDrawer.Draw(blade);
    // Takes the hue as it was summed, not wrapped, so it can be above 1 here.
    Main::DrawProj_EmpressBlade(blade, hue);
}

using OwnRoutine = void (*)(Projectile&);

// Indexed by projectile type. The null default means that a type has no routine of its own and
// goes on to the layered draw. A type listed here gets no backdrop, tether or sprite path from
// this code, so its routine has to draw all that it needs.
constexpr auto kOwnRoutines = ProjectileID::Sets::Factory.CreateCustomSet<OwnRoutine>(
    nullptr, {
                 {ProjectileID::LightsBane, Main::DrawProj_LightsBane},
                 {ProjectileID::NightsEdge, Main::DrawProj_NightsEdge},
                 {ProjectileID::TrueNightsEdge, Main::DrawProj_TrueNightsEdge},
                 {ProjectileID::Excalibur, Main::DrawProj_Excalibur},
                 {ProjectileID::TrueExcalibur, Main::DrawProj_TrueExcalibur},
                 {ProjectileID::HavenBlade2, Main::DrawProj_HavenBlade2},
                 {ProjectileID::HavenBlade2Shot, Main::DrawProj_HavenBlade2Shot},
                 {ProjectileID::TheHorsemansBlade, Main::DrawProj_TheHorsemansBlade},
                 {ProjectileID::FairyQueenLance, Main::DrawProj_FairyQueenLance},
                 {ProjectileID::FairyQueenRangedItemShot, Main::DrawProj_FairyQueenRangedItemShot},
                 {ProjectileID::EmpressBlade, DrawEmpressBlade},
                 {ProjectileID::PiercingStarlight, Main::DrawProj_PiercingStarlight},
                 {ProjectileID::TwinsPet, Main::DrawTwinsPet},
                 {ProjectileID::CoolWhipProj, Main::DrawProj_CoolWhipMinion},
                 {ProjectileID::HallowBossDeathAurora, Main::DrawMurderAurora},
                 {ProjectileID::PrincessWeapon, Main::DrawProj_PrincessWeapon},
                 {ProjectileID::FairyQueenSunDance, Main::DrawProj_SunDance},
                 {ProjectileID::HallowBossSplitShotCore, Main::DrawProj_PelletStorms},
             });

// Looks at the style first and the type second. A whip, kite or worm pet therefore takes its
// style's routine even if its type has an entry in the table.
OwnRoutine OwnRoutineOf(const Projectile& projectile) {
    switch (projectile.aiStyle) {
    // One routine serves every projectile of the style, so a new whip needs no entry of its own.
    case ProjectileStyle::Whip:
        return Main::DrawWhip;
    case ProjectileStyle::Kite:
        return Main::DrawKite;
    // These pets are drawn segment by segment from their past places, which the sprite paths do
    // not do.
    case ProjectileStyle::WormPet:
        return Main::DrawMultisegmentPet;
    default:
        // May be null, and the caller has to test for it.
        return kOwnRoutines[projectile.type];
    }
}

// Called before the tether and the sprite, so what it draws lies beneath both. The switch has no
// default: any other type simply gets no backdrop. A type named here still needs its sprite path,
// as this adds to the draw and does not replace it.
void DrawBackdrop(Projectile& projectile) {
    switch (projectile.type) {
    // Two trails go down here, and the drone itself follows through DrawWholeTexturePath.
    case ProjectileID::VaskelsDrone:
        Main::DrawContinuousTrail(projectile);
        break;
    case ProjectileID::JuminoStardropAnimation:
        // The animation is held by pointer and may not exist. The projectile then goes on to its
        // sprite path without it.
        if (Main::_farrowAnimation) {
            // The projectile's own age is the clock of the animation, so each one plays from its
            // own beginning.
            Main::_farrowAnimation->Draw(*Main::spriteBatch, ToInt(AgeingView{projectile}.age()),
                                         ToScreen(projectile.Center()));
        }
        break;
    // Flamelash, MagicMissile and RainbowRodBullet share this shape: a ribbon here from a drawer
    // kept in Main, then the sprite from DrawWholeTexturePath on top.
    case ProjectileID::Flamelash:
        Main::flameLashDrawer.Draw(projectile);
        break;
    case ProjectileID::MagicMissile:
        Main::magicMissileDrawer.Draw(projectile);
        break;
    // A temporary drawer is enough, since the disc's colours and width are fixed inside its Draw.
    // The disc has no entry in kSpritePaths, so its sprite comes from the general path.
    case ProjectileID::LightDisc:
        LightDiscDrawer().Draw(projectile);
        break;
    // Its ribbon is drawn from both sides. The sprite over it comes from DrawStandardPath.
    case ProjectileID::FinalFractal:
        FinalFractalHelper::Draw(projectile);
        break;
    case ProjectileID::RainbowRodBullet:
        Main::rainbowRodDrawer.Draw(projectile);
        break;
    }
}

// Picks one of three ways to tie the projectile to its owner's hand. The order of the tests
// matters, because the last branch takes everything that the first two turn down.
void DrawTether(DrawnProjectile& drawn) {
    Projectile& projectile = drawn.projectile;
    const Player& owner = OwnerOf(projectile);
    // Goes by style and not by type, so every yoyo gets a string. DrawYoyoString also turns the
    // owner's held item, so leaving out this call would change more than the string.
    if (projectile.aiStyle == ProjectileStyle::Yoyo) {
        DrawYoyoString(projectile, HandOf(owner));
    } else if (projectile.bobber && owner.inventory[owner.selectedItem].holdStyle != ItemHoldStyleID::None) {
        // The tip is kept for the sprite path that runs next. It is the point before the player's
        // rotation is applied, while the line itself starts from the rotated one.
        drawn.poleTip = Main::DrawProj_FishingLine(projectile, HandOf(owner));
    } else {
        // Reached by every projectile that is neither a yoyo nor a bobber on a held pole, whether
        // or not it has a chain. Choosing is therefore left to DrawChain.
        DrawChain(projectile, HandOf(owner));
    }
}

// Stands in the table for a type without a sprite. DrawProjDirect calls the entry without a null
// test, so an empty function is needed here and not a null pointer. The backdrop and tether steps
// still run for such a type.
void DrawNothing(DrawnProjectile&) {}

// Written by path and read by type: each group names a function and the types that use it, and the
// result is indexed with projectile.type. Types that are not listed take DrawGeneralPath, so a new
// projectile is drawn without an entry here. Moving a type to another group changes only its
// sprite, as the backdrop and tether are chosen elsewhere. For golf balls the table is not
// consulted at all.
constexpr auto kSpritePaths = ProjectileID::Sets::Factory.CreateGroupedSet<void (*)(DrawnProjectile&)>(
    DrawGeneralPath,
    {
        {DrawStandardPath,
         {ProjectileID::BoulderStaffOfEarth,
          ProjectileID::MiniSharkron,
          ProjectileID::Meteor1,
          ProjectileID::Meteor2,
          ProjectileID::Meteor3,
          ProjectileID::MartianTurretBolt,
          ProjectileID::BrainScramblerBolt,
          ProjectileID::RayGunnerLaser,
          ProjectileID::PhantasmalEye,
          ProjectileID::PhantasmalSphere,
          ProjectileID::ChargedBlasterOrb,
          ProjectileID::PhantasmalBolt,
          ProjectileID::StarWrath,
          ProjectileID::BoneGloveProj,
          ProjectileID::DeadlySphere,
          ProjectileID::NebulaBolt,
          ProjectileID::MechanicWrench,
          ProjectileID::ClothiersCurse,
          ProjectileID::MartianWalkerLaser,
          ProjectileID::PortalGunBolt,
          ProjectileID::Daybreak,
          ProjectileID::MoonlordBullet,
          ProjectileID::MoonlordArrow,
          ProjectileID::MoonlordArrowTrail,
          ProjectileID::SkyFracture,
          ProjectileID::BlackBolt,
          ProjectileID::SiegeFlameBurstTowerT1Shot,
          ProjectileID::SiegeFlameBurstTowerT2Shot,
          ProjectileID::SiegeFlameBurstTowerT3Shot,
          ProjectileID::SiegeDrakinShot,
          ProjectileID::SiegeDarkMageBolt,
          ProjectileID::SiegeBallistraProj,
          ProjectileID::SiegeLightningBugZap,
          ProjectileID::SiegeSquireSonicBoom,
          ProjectileID::SiegeZedidFireball,
          ProjectileID::MonkStaffT2Ghast,
          ProjectileID::SiegePhoenixBowShot,
          ProjectileID::MonkStaffT3_AltShot,
          ProjectileID::SiegeZedidArrow,
          ProjectileID::ApprenticeStaffT3Shot,
          ProjectileID::SuperStarSlash,
          ProjectileID::ThunderStaffShot,
          ProjectileID::ThunderSpearShot,
          ProjectileID::BatOfLight,
          ProjectileID::BloodShot,
          ProjectileID::BloodNautilusShot,
          ProjectileID::WhiteTigerPounce,
          ProjectileID::BloodArrow,
          ProjectileID::StormTigerTier1,
          ProjectileID::StormTigerTier2,
          ProjectileID::StormTigerTier3,
          ProjectileID::Smolstar,
          ProjectileID::HallowBossLastingRainbow,
          ProjectileID::HallowBossRainbowStreak,
          ProjectileID::MoonLordPet,
          ProjectileID::SiegeZedidPet,
          ProjectileID::CombatWrench,
          ProjectileID::RockGolemRock,
          ProjectileID::ScytheWhipProj,
          ProjectileID::FairyQueenMagicItemShot,
          ProjectileID::FinalFractal,
          ProjectileID::InsanityShadowFriendly,
          ProjectileID::InsanityShadowHostile,
          ProjectileID::BladeOfGrass,
          ProjectileID::Muramasa,
          ProjectileID::HorsemanPumpkin}},
        {DrawWholeTexturePath,
         {ProjectileID::MagicMissile,
          ProjectileID::BallOHurt,
          ProjectileID::BlueMoon,
          ProjectileID::Flamelash,
          ProjectileID::Sunfury,
          ProjectileID::TheDaoofPow,
          ProjectileID::RainbowRodBullet,
          ProjectileID::TheMeatball,
          ProjectileID::SpearTrap,
          ProjectileID::FlowerPow,
          ProjectileID::Xenopopper,
          ProjectileID::AntiGravityHook,
          ProjectileID::CultistBossIceMist,
          ProjectileID::CultistRitual,
          ProjectileID::Meowmere,
          ProjectileID::Twinkle,
          ProjectileID::StardustTowerMark,
          ProjectileID::VortexVortexLightning,
          ProjectileID::VortexVortexPortal,
          ProjectileID::NurseSyringeHurt,
          ProjectileID::NurseSyringeHeal,
          ProjectileID::VortexBeaterRocket,
          ProjectileID::NebulaArcanum,
          ProjectileID::NebulaArcanumSubshot,
          ProjectileID::MoonlordTurret,
          ProjectileID::LunarHookSolar,
          ProjectileID::LunarHookVortex,
          ProjectileID::LunarHookNebula,
          ProjectileID::LunarHookStardust,
          ProjectileID::CompanionCube,
          ProjectileID::SiegeJavelinHostile,
          ProjectileID::SiegeDarkMageRaise,
          ProjectileID::SiegeOgreSpit,
          ProjectileID::SiegeJavelinHostileT3,
          ProjectileID::MonkStaffT1,
          ProjectileID::MonkStaffT2,
          ProjectileID::MonkStaffT3,
          ProjectileID::MonkStaffT3_Alt,
          ProjectileID::QueenBeeStinger,
          ProjectileID::DripplerFlail,
          ProjectileID::PaperAirplaneA,
          ProjectileID::PaperAirplaneB,
          ProjectileID::RollingCactusSpike,
          ProjectileID::Geode,
          ProjectileID::ClusterRocketI,
          ProjectileID::ClusterGrenadeI,
          ProjectileID::ClusterMineI,
          ProjectileID::ClusterRocketII,
          ProjectileID::ClusterGrenadeII,
          ProjectileID::ClusterMineII,
          ProjectileID::WetRocket,
          ProjectileID::WetGrenade,
          ProjectileID::WetMine,
          ProjectileID::LavaRocket,
          ProjectileID::LavaGrenade,
          ProjectileID::LavaMine,
          ProjectileID::HoneyRocket,
          ProjectileID::HoneyGrenade,
          ProjectileID::HoneyMine,
          ProjectileID::MiniNukeRocketI,
          ProjectileID::MiniNukeGrenadeI,
          ProjectileID::MiniNukeMineI,
          ProjectileID::MiniNukeRocketII,
          ProjectileID::MiniNukeGrenadeII,
          ProjectileID::MiniNukeMineII,
          ProjectileID::DryRocket,
          ProjectileID::DryGrenade,
          ProjectileID::DryMine,
          ProjectileID::ClusterSnowmanRocketI,
          ProjectileID::ClusterSnowmanRocketII,
          ProjectileID::WetSnowmanRocket,
          ProjectileID::LavaSnowmanRocket,
          ProjectileID::HoneySnowmanRocket,
          ProjectileID::MiniNukeSnowmanRocketI,
          ProjectileID::MiniNukeSnowmanRocketII,
          ProjectileID::DrySnowmanRocket,
          ProjectileID::BloodNautilusTears,
          ProjectileID::RulerStab,
          ProjectileID::SquirrelHook,
          ProjectileID::QueenSlimeMinionPinkBall,
          ProjectileID::QueenSlimeGelAttack,
          ProjectileID::DripplerFlailExtraBall,
          ProjectileID::GelBalloon,
          ProjectileID::VolatileGelatinBall,
          ProjectileID::CopperShortswordStab,
          ProjectileID::TinShortswordStab,
          ProjectileID::IronShortswordStab,
          ProjectileID::LeadShortswordStab,
          ProjectileID::SilverShortswordStab,
          ProjectileID::TungstenShortswordStab,
          ProjectileID::GoldShortswordStab,
          ProjectileID::PlatinumShortswordStab,
          ProjectileID::TentacleSpike,
          ProjectileID::BloodButcherer,
          ProjectileID::Trimarang,
          ProjectileID::Waffle,
          ProjectileID::DirtiestBlock,
          ProjectileID::VaskelsDrone}},
        {DrawCentredFramedPath,
         {ProjectileID::CultistBossLightningOrb,
          ProjectileID::CultistBossFireBall,
          ProjectileID::CultistBossFireBallClone,
          ProjectileID::CrimsonHeart,
          ProjectileID::CoinPortal,
          ProjectileID::MedusaHead,
          ProjectileID::StardustJellyfishSmall,
          ProjectileID::NebulaEye,
          ProjectileID::NebulaSphere,
          ProjectileID::SantaBombs,
          ProjectileID::TruffleSpore,
          ProjectileID::AncientDoomProjectile,
          ProjectileID::DesertDjinnCurse,
          ProjectileID::PortalGunGate,
          ProjectileID::SolarWhipSwordExplosion,
          ProjectileID::StardustCellMinion,
          ProjectileID::StardustCellMinionShot,
          ProjectileID::StardustGuardian,
          ProjectileID::StardustDragon1,
          ProjectileID::StardustDragon2,
          ProjectileID::StardustDragon3,
          ProjectileID::StardustDragon4,
          ProjectileID::NebulaBlaze1,
          ProjectileID::NebulaBlaze2,
          ProjectileID::RainbowCrystal,
          ProjectileID::RainbowCrystalExplosion,
          ProjectileID::LunarFlare,
          ProjectileID::SuspiciousTentacle,
          ProjectileID::StaticHook,
          ProjectileID::SandnadoHostileMark,
          ProjectileID::SpiritFlame,
          ProjectileID::SiegeFlameBurstTowerT1,
          ProjectileID::SiegeFlameBurstTowerT2,
          ProjectileID::SiegeFlameBurstTowerT3,
          ProjectileID::SiegeBallistraTowerT1,
          ProjectileID::SiegeBallistraTowerT2,
          ProjectileID::SiegeBallistraTowerT3,
          ProjectileID::SiegeExplosiveTrapT1,
          ProjectileID::SiegeExplosiveTrapT2,
          ProjectileID::SiegeExplosiveTrapT3,
          ProjectileID::SiegePetDragon,
          ProjectileID::SiegePetGhost,
          ProjectileID::SiegePetGato,
          ProjectileID::BookStaffShot,
          ProjectileID::Celeb2Rocket,
          ProjectileID::Celeb2RocketExplosive,
          ProjectileID::Celeb2RocketLarge,
          ProjectileID::Celeb2RocketExplosiveLarge,
          ProjectileID::VampireFrog,
          ProjectileID::BabyBird,
          ProjectileID::UpbeatStar,
          ProjectileID::ScarabBomb,
          ProjectileID::ClusterFragmentsI,
          ProjectileID::ClusterFragmentsII,
          ProjectileID::ChumBucket,
          ProjectileID::StormTigerGem,
          ProjectileID::DandelionSeed,
          ProjectileID::ReleaseDoves,
          ProjectileID::ReleaseLantern,
          ProjectileID::SparkleGuitar,
          ProjectileID::FirstFractal,
          ProjectileID::Football,
          ProjectileID::ClusterSnowmanFragmentsI,
          ProjectileID::ClusterSnowmanFragmentsII,
          ProjectileID::BouncingShield,
          ProjectileID::FairyGlowstick,
          ProjectileID::VazArUdivoraPet,
          ProjectileID::SkeletronPet,
          ProjectileID::QueenBeePet,
          ProjectileID::ZirarozodUdorePet,
          ProjectileID::DukeFishronPet,
          ProjectileID::FairyQueenPet,
          ProjectileID::DurezozuPet,
          ProjectileID::IceQueenPet,
          ProjectileID::WetBomb,
          ProjectileID::LavaBomb,
          ProjectileID::HoneyBomb,
          ProjectileID::DryBomb,
          ProjectileID::TitaniumStormShard,
          ProjectileID::DirtBomb,
          ProjectileID::DirtStickyBomb,
          ProjectileID::FlinxMinion,
          ProjectileID::DaybreakExplosion,
          ProjectileID::DadazudIdu,
          ProjectileID::RuruzedivRangedProjectile,
          ProjectileID::ZavuzezMinion,
          ProjectileID::HoundiusShootiusFireball,
          ProjectileID::PewMaticHornShot,
          ProjectileID::ZavuzezCounter,
          ProjectileID::Volcano,
          ProjectileID::JuminoStardropAnimation}},
        {DrawMinionSheet,
         {ProjectileID::OneEyedPirate, ProjectileID::SoulscourgePirate, ProjectileID::PirateCaptain,
          ProjectileID::MiniMinotaur, ProjectileID::UFOMinion}},
        {DrawDashingTwin, {ProjectileID::Spazmamini}},
        {DrawSharkBolt, {ProjectileID::SharknadoBolt}},
        {DrawFlameJet, {ProjectileID::Flames}},
        {DrawSegmentedBeam,
         {ProjectileID::StardustSoldierLaser, ProjectileID::ChargedBlasterLaser, ProjectileID::SolarWhipSword,
          ProjectileID::PhantasmalDeathray, ProjectileID::MoonLeech, ProjectileID::SaucerDeathray}},
        {DrawStretchedRay,
         {ProjectileID::MedusaHeadRay, ProjectileID::SolarFlareRay, ProjectileID::MinecartMechLaser,
          ProjectileID::LastPrismLaser, ProjectileID::MoonlordTurretLaser}},
        {DrawHeldWeapon,
         {ProjectileID::LaserMachinegun, ProjectileID::ChargedBlasterCannon, ProjectileID::PortalGun,
          ProjectileID::VortexBeater, ProjectileID::Phantasm, ProjectileID::LastPrism, ProjectileID::SiegePhoenixBow,
          ProjectileID::Celeb2Weapon}},
        {DrawEchoes,
         {ProjectileID::LaserMachinegunLaser, ProjectileID::SaucerLaser, ProjectileID::ZorirarLaser,
          ProjectileID::GigaZapperSpear, ProjectileID::Typhoon, ProjectileID::RuruzedivIceSpike,
          ProjectileID::SharpTears, ProjectileID::Electrosphere, ProjectileID::ElectrosphereMissile,
          ProjectileID::Sharknado, ProjectileID::Cthulunado}},
        {DrawStarTrail,
         {ProjectileID::FallingStar, ProjectileID::SuperStar, ProjectileID::StarCannonStar,
          ProjectileID::SiegeElderWins}},
        {DrawCloakStar,
         {ProjectileID::Starfury, ProjectileID::ManaCloakStar, ProjectileID::BeeCloakStar, ProjectileID::StarVeilStar,
          ProjectileID::StarCloakStar}},
        {DrawWireKite, {ProjectileID::WireKite}},
        {DrawColumnOrRing,
         {ProjectileID::SandnadoFriendly, ProjectileID::SandnadoHostile, ProjectileID::DryadsWardCircle,
          ProjectileID::MysticSnakeCoil}},
        {DrawSiegeEffect,
         {ProjectileID::SiegeDarkMageHeal, ProjectileID::SiegeZedidFlameBreath, ProjectileID::SiegeLightningAuraT1,
          ProjectileID::SiegeLightningAuraT2, ProjectileID::SiegeLightningAuraT3,
          ProjectileID::SiegeExplosiveTrapT1Explosion, ProjectileID::SiegeExplosiveTrapT2Explosion,
          ProjectileID::SiegeExplosiveTrapT3Explosion, ProjectileID::SiegeApprenticeStorm}},
        {DrawDrillBeam, {ProjectileID::LaserDrill}},
        {DrawLightningArc, {ProjectileID::CultistBossLightningOrbArc}},
        {DrawLightningTrail, {ProjectileID::VortexLightning}},
        {DrawNothing, {ProjectileID::SiegeWin}},
    });

} // namespace

} // namespace ProjectileDrawing

// The order of the steps is the order of depth: what is drawn later covers what came before. The
// early returns also matter, because a projectile that leaves through one of them gets none of the
// later layers.
void Main::DrawProjDirect(Projectile& projectile) {
    using namespace ProjectileDrawing;
    // Runs before any branch, so the void lens and the projectiles with their own routine are
    // prepared in the same way as the rest.
    PrepareDrawnProjectileDrawing(projectile);
    // The lens returns before LoadProjectile and draws from the list that its helper fills.
    if (projectile.type == ProjectileID::VoidLens) {
        DrawVoidLens(projectile);
        return;
    }

    // Must come before the routines and paths below, since they draw with the texture of this
    // type.
    LoadProjectile(projectile.type);
    // The pointer doubles as the test: null means no routine, and the draw goes on below.
    if (const OwnRoutine draw = OwnRoutineOf(projectile)) {
        draw(projectile);
        return;
    }

    // Made only now, because the routines above take the bare projectile. It is passed on by
    // reference, so what the tether writes into it reaches the sprite path.
    DrawnProjectile drawn(projectile);
    DrawBackdrop(projectile);
    // Has to run before the sprite path, both to lie beneath the sprite and to set poleTip in
    // time.
    DrawTether(drawn);
    // Golf balls are chosen by their set and not by type, so they share the standard path whatever
    // the table holds for them.
    const auto draw =
        ProjectileID::Sets::IsAGolfBall[projectile.type] ? DrawStandardPath : kSpritePaths[projectile.type];
    // Needs no null test: the table's default and all of its groups name a function.
    draw(drawn);
}

} // namespace sod
