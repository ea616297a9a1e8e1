/*
 * Declares the routines that decide what a projectile does in one pass of its update. They share
 * one signature and return nothing, so their results are whatever they change on the projectile or
 * in the world. The pass clears netUpdate and counts down the timers first, then runs the
 * behaviour, and afterwards applies wind, liquids, movement, damage and ageing. A velocity set
 * here therefore carries the projectile in the same pass, and a netUpdate raised here is dealt
 * with at the end of that pass on the machine that owns the projectile.
 */
#pragma once

// One routine to a behaviour style, named for its number. Each runs once per update step, before the projectile moves.

namespace sod {

// A forward declaration is enough for reference parameters; a file that touches the projectile's
// members needs its full header.
class Projectile;

namespace ProjectileAI {

/// Arrows, bullets and bolts.
void AI_001(Projectile& projectile);
/// Knives, flasks and other thrown things.
void AI_002(Projectile& projectile);
/// Boomerangs.
void AI_003(Projectile& projectile);
// While a behaviour runs, oldPosition still holds the place where the previous pass began its
// move. It is overwritten only after the behaviour, wind and liquids are done.
void AI_004(Projectile& projectile);
void AI_005(Projectile& projectile);
/// Powders.
void AI_006(Projectile& projectile);
/// Grappling hooks.
void AI_007_GrapplingHooks(Projectile& projectile);
// numUpdates is lowered before the behaviour runs: with extraUpdates at 2 it reads 1, 0 and then
// -1. Work meant for once a tick has to test for one of these values, and -1 is the one that comes
// up whatever the number of extra updates.
void AI_008(Projectile& projectile);
void AI_009_MagicMissiles(Projectile& projectile);
/// Falling blocks.
void AI_010(Projectile& projectile);
// timeLeft is lowered after the behaviour. Setting it to 2 on every pass keeps a projectile alive,
// since it ages to 1; setting it to 1 lets it reach 0 and end in the same pass. A penetrate of 0
// ends it too.
void AI_011(Projectile& projectile);
void AI_012(Projectile& projectile);
void AI_013(Projectile& projectile);
/// Things that bounce and roll.
void AI_014(Projectile& projectile);
/// Flails.
void AI_015_Flails(Projectile& projectile);
/// Explosives.
void AI_016(Projectile& projectile);
/// Tombstones.
void AI_017(Projectile& projectile);
// After the move, direction is set from the sign of velocity.X, with 0 counting as right. A
// direction chosen in a behaviour lasts only if manualDirectionChange is set or the style is
// exempt from that step.
void AI_018(Projectile& projectile);
/// Spears and lances.
void AI_019_Spears(Projectile& projectile);
// soundDelay drops by one before the behaviour runs, so a delay set to 10 reads 9 on the next pass
// and 0 on the tenth.
void AI_020(Projectile& projectile);
void AI_021(Projectile& projectile);
void AI_022(Projectile& projectile);
void AI_023(Projectile& projectile);
void AI_024(Projectile& projectile);
void AI_025(Projectile& projectile);

// For a minion or sentry, damage is recomputed from originalDamage and the owner's minionDamage
// just before the behaviour on the last pass of each tick. A change made to damage in a behaviour
// does not outlast that; a lasting one belongs in originalDamage.
void AI_026(Projectile& projectile);
void AI_027(Projectile& projectile);
void AI_028(Projectile& projectile);
void AI_029(Projectile& projectile);
void AI_030(Projectile& projectile);
void AI_031(Projectile& projectile);
void AI_032(Projectile& projectile);
void AI_033(Projectile& projectile);
void AI_034(Projectile& projectile);
void AI_035(Projectile& projectile);
void AI_036(Projectile& projectile);
void AI_037(Projectile& projectile);
void AI_038(Projectile& projectile);
void AI_039(Projectile& projectile);
void AI_040(Projectile& projectile);
void AI_041(Projectile& projectile);
void AI_042(Projectile& projectile);
void AI_043(Projectile& projectile);
void AI_044(Projectile& projectile);
void AI_045(Projectile& projectile);
void AI_046(Projectile& projectile);
void AI_047_MagnetSphere(Projectile& projectile);
void AI_048(Projectile& projectile);
void AI_049(Projectile& projectile);
void AI_050(Projectile& projectile);
void AI_051(Projectile& projectile);
void AI_052(Projectile& projectile);
void AI_053(Projectile& projectile);
void AI_054(Projectile& projectile);
void AI_055(Projectile& projectile);
void AI_056(Projectile& projectile);
void AI_057(Projectile& projectile);
void AI_058(Projectile& projectile);
void AI_059(Projectile& projectile);
void AI_060(Projectile& projectile);
void AI_061_FishingBobber(Projectile& projectile);
void AI_062(Projectile& projectile);
void AI_063(Projectile& projectile);
void AI_064(Projectile& projectile);
void AI_065(Projectile& projectile);
void AI_066(Projectile& projectile);
void AI_067_FreakingPirates(Projectile& projectile);
void AI_068(Projectile& projectile);
void AI_069(Projectile& projectile);
void AI_070(Projectile& projectile);

// Clearing active in a behaviour does not cut the pass short at once: wind, liquids and movement
// still follow. The check after movement then skips light, damage, trail and ageing.
void AI_071_Typhoon(Projectile& projectile);
void AI_072_Bubble(Projectile& projectile);
void AI_073_FireworkFountain(Projectile& projectile);
void AI_074_MountLaser(Projectile& projectile);
void AI_075(Projectile& projectile);
void AI_076_MountCrosshair(Projectile& projectile);
void AI_077_Electrosphere(Projectile& projectile);
void AI_078_Xenopopper(Projectile& projectile);
void AI_079_SaucerDeathray(Projectile& projectile);
void AI_080_SaucerMissile(Projectile& projectile);
void AI_081_InfluxWaver(Projectile& projectile);
void AI_082_PhantasmalEye(Projectile& projectile);
void AI_083_PhantasmalSphere(Projectile& projectile);
void AI_084_Deathray(Projectile& projectile);
void AI_085_MoonLeech(Projectile& projectile);
void AI_086_IceMist(Projectile& projectile);
void AI_087_ClingerWall(Projectile& projectile);
// Types whose trail is kept once per frame record a point when frameCounter is 0 at the end of a
// pass. Changing how a behaviour steps that counter therefore changes the spacing of the trail as
// well.
void AI_088_Lightning(Projectile& projectile);
void AI_089_CultistRitual(Projectile& projectile);
void AI_090_MagicLantern(Projectile& projectile);
void AI_091_ShadowFlame(Projectile& projectile);
void AI_092(Projectile& projectile);
void AI_093_StickingNail(Projectile& projectile);
void AI_094_CoinPortal(Projectile& projectile);
void AI_095_ToxicBubble(Projectile& projectile);
void AI_096_IchorSplash(Projectile& projectile);
void AI_097_FlyingPiggyBank(Projectile& projectile);
void AI_098_CultistParticle(Projectile& projectile);
/// The counterweights of yo-yos.
void AI_099_1(Projectile& projectile);
/// Yo-yos.
void AI_099_2(Projectile& projectile);
// Style 99 is split in two, so a style number does not always lead to a single routine.
void AI_100_Medusa(Projectile& projectile);
void AI_101_AttachedRay(Projectile& projectile);
void AI_102_CelestialShot(Projectile& projectile);
void AI_103_StardustTowerMark(Projectile& projectile);
void AI_104_BrainOfConfusion(Projectile& projectile);
void AI_105_SporeTrap(Projectile& projectile);
void AI_106_SporeGas(Projectile& projectile);
void AI_107_HoveringCurse(Projectile& projectile);
void AI_108_SummoningPortal(Projectile& projectile);
void AI_109_MechanicWrench(Projectile& projectile);
void AI_110_HealingSyringe(Projectile& projectile);
void AI_111_DryadsWard(Projectile& projectile);
void AI_112_DriftingSeed(Projectile& projectile);
void AI_113_StickingJavelin(Projectile& projectile);
void AI_114_PortalGate(Projectile& projectile);
void AI_115_BeamSpark(Projectile& projectile);
void AI_116_SolarFlareRay(Projectile& projectile);
void AI_117_ExplosionBurst(Projectile& projectile);
void AI_118_NebulaArcanum(Projectile& projectile);
void AI_119_NebulaSubshot(Projectile& projectile);
// The check for an owner who has left comes after the behaviour, so a behaviour can still run once
// with an inactive owner.
void AI_120_StardustGuardian(Projectile& projectile);
void AI_121_StardustDragon(Projectile& projectile);
void AI_122_HomingBolt(Projectile& projectile);
void AI_123_CelestialSentry(Projectile& projectile);
void AI_124_FloatingPet(Projectile& projectile);
void AI_125_WireKite(Projectile& projectile);
void AI_126_FireColumn(Projectile& projectile);
void AI_127_Sandnado(Projectile& projectile);
void AI_128_SandnadoMark(Projectile& projectile);
void AI_129_SpiritFlame(Projectile& projectile);

// Types in the IsASiegeTurret set lose no timeLeft while the siege is on, so timeLeft cannot serve
// them as a clock during that time.
void AI_130_FlameBurstTower(Projectile& projectile);
void AI_131_FlameBurstShot(Projectile& projectile);
void AI_132_CrystalDestruction(Projectile& projectile);
void AI_133_DarkMageSpell(Projectile& projectile);
void AI_134_Ballista(Projectile& projectile);
void AI_135_OgreStomp(Projectile& projectile);
void AI_136_ZedidBreath(Projectile& projectile);
void AI_137_LightningAura(Projectile& projectile);
void AI_138_ExplosiveTrap(Projectile& projectile);
void AI_139_ExplosiveTrapExplosion(Projectile& projectile);
void AI_140_MonkStaffT1(Projectile& projectile);
void AI_141_MonkStaffT1Explosion(Projectile& projectile);
void AI_142_MonkStaffT2And3(Projectile& projectile);
void AI_143_MonkStaffT2Ghast(Projectile& projectile);
void AI_144_SiegePet(Projectile& projectile);
void AI_145_BookStaffStorm(Projectile& projectile);
// The numbers go from 145 to 147 here, so a routine's place in the list does not give its style
// number.
void AI_147_Celeb2Rocket(Projectile& projectile);
void AI_148_StarSpawner(Projectile& projectile);
void AI_149_GolfBall(Projectile& projectile);
void AI_150_GolfClubHelper(Projectile& projectile);
void AI_151_SuperStar(Projectile& projectile);
void AI_152_SuperStarSlash(Projectile& projectile);
void AI_153_ToiletPop(Projectile& projectile);
void AI_154_VoidLens(Projectile& projectile);
void AI_155_MysticSnakeCoil(Projectile& projectile);
void AI_156_BatOfLight(Projectile& projectile);
void AI_157_SharpTears(Projectile& projectile);
void AI_158_BabyBird(Projectile& projectile);
void AI_159_PaperAirplanes(Projectile& projectile);
void AI_160_Kites(Projectile& projectile);
void AI_161_RapierStabs(Projectile& projectile);
void AI_162_TigerPounce(Projectile& projectile);
void AI_163_Chum(Projectile& projectile);
void AI_164_StormTigerGem(Projectile& projectile);
void AI_165_Whip(Projectile& projectile);
void AI_166_Dove(Projectile& projectile);
void AI_167_SparkleGuitar(Projectile& projectile);
// Raising netUpdate on every pass is throttled. Each message adds 5 to netSpam and each pass takes
// 1 off, so from 0 it climbs by 4 a pass and reaches the limit of 60 after 15 messages. From then
// on about one pass in five sends, and the requests between are held in netUpdate2.
void AI_168_FirstFractal(Projectile& projectile);
void AI_169_Smolstars(Projectile& projectile);
void AI_170_FairyGlowstick(Projectile& projectile);
void AI_171_HallowBossRainbowStreak(Projectile& projectile);
void AI_172_HallowBossRainbowPelletStorm(Projectile& projectile);
void AI_173_HallowBossRainbowTrail(Projectile& projectile);
void AI_174_MultisegmentPet(Projectile& projectile);
void AI_175_TitaniumStormShards(Projectile& projectile);
void AI_176_EdgyLightning(Projectile& projectile);
void AI_177_IceWhipSlicer(Projectile& projectile);
void AI_178_FireExplosion(Projectile& projectile);
void AI_179_FairyQueenLance(Projectile& projectile);
void AI_180_FairyQueenSunDance(Projectile& projectile);
void AI_181_FairyQueenRangedItemShot(Projectile& projectile);
void AI_182_FinalFractal(Projectile& projectile);
void AI_183_ZoologistStrike(Projectile& projectile);
void AI_184_BadTorchLuck(Projectile& projectile);
void AI_185_LifeDrain(Projectile& projectile);
void AI_186_PrincessWeapon(Projectile& projectile);
void AI_187_ShadowHand(Projectile& projectile);
void AI_188_LightsBane(Projectile& projectile);
void AI_189_Volcano(Projectile& projectile);
void AI_190_NightsEdge(Projectile& projectile);
void AI_191_TrueNightsEdge(Projectile& projectile);
void AI_192_JuminoAnimation(Projectile& projectile);
void AI_193_Flamethrower(Projectile& projectile);
void AI_194_HorsemanPumpkin(Projectile& projectile);
// A rotation or spriteDirection set in a behaviour goes into the pose trails in the same pass,
// paired with the position after the move.
void AI_195_VaskelsDrone(Projectile& projectile);

} // namespace ProjectileAI

} // namespace sod
