#include "game/projectile/ai/Behaviours.h"

namespace sod::ProjectileAI {

void AI_071_Typhoon(Projectile&) {
    Pending();
}

void AI_072_Bubble(Projectile&) {
    Pending();
}

void AI_073_FireworkFountain(Projectile&) {
    Pending();
}

void AI_074_MountLaser(Projectile&) {
    Pending();
}

void AI_075(Projectile&) {
    Pending();
}

void AI_076_MountCrosshair(Projectile&) {
    Pending();
}

void AI_077_Electrosphere(Projectile&) {
    Pending();
}

void AI_078_Xenopopper(Projectile&) {
    Pending();
}

void AI_081_InfluxWaver(Projectile&) {
    Pending();
}

void AI_087_ClingerWall(Projectile&) {
    Pending();
}

void AI_090_MagicLantern(Projectile&) {
    Pending();
}

void AI_091_ShadowFlame(Projectile&) {
    Pending();
}

void AI_092(Projectile&) {
    Pending();
}

void AI_093_StickingNail(Projectile&) {
    Pending();
}

void AI_094_CoinPortal(Projectile&) {
    Pending();
}

void AI_095_ToxicBubble(Projectile&) {
    Pending();
}

void AI_096_IchorSplash(Projectile&) {
    Pending();
}

void AI_097_FlyingPiggyBank(Projectile&) {
    Pending();
}

void AI_099_1(Projectile&) {
    Pending();
}

void AI_099_2(Projectile&) {
    Pending();
}

void AI_100_Medusa(Projectile&) {
    Pending();
}

void AI_101_AttachedRay(Projectile&) {
    Pending();
}

void AI_102_CelestialShot(Projectile&) {
    Pending();
}

void AI_103_StardustTowerMark(Projectile&) {
    Pending();
}

void AI_104_BrainOfConfusion(Projectile&) {
    Pending();
}

void AI_105_SporeTrap(Projectile&) {
    Pending();
}

void AI_106_SporeGas(Projectile&) {
    Pending();
}

void AI_107_HoveringCurse(Projectile&) {
    Pending();
}

void AI_108_SummoningPortal(Projectile&) {
    Pending();
}

void AI_109_MechanicWrench(Projectile&) {
    Pending();
}

void AI_110_HealingSyringe(Projectile&) {
    Pending();
}

void AI_111_DryadsWard(Projectile&) {
    Pending();
}

void AI_112_DriftingSeed(Projectile&) {
    Pending();
}

void AI_113_StickingJavelin(Projectile&) {
    Pending();
}

void AI_114_PortalGate(Projectile&) {
    Pending();
}

void AI_115_BeamSpark(Projectile&) {
    Pending();
}

void AI_116_SolarFlareRay(Projectile&) {
    Pending();
}

void AI_117_ExplosionBurst(Projectile&) {
    Pending();
}

void AI_118_NebulaArcanum(Projectile&) {
    Pending();
}

void AI_119_NebulaSubshot(Projectile&) {
    Pending();
}

void AI_120_StardustGuardian(Projectile&) {
    Pending();
}

void AI_121_StardustDragon(Projectile&) {
    Pending();
}

void AI_122_HomingBolt(Projectile&) {
    Pending();
}

void AI_123_CelestialSentry(Projectile&) {
    Pending();
}

void AI_124_FloatingPet(Projectile&) {
    Pending();
}

void AI_125_WireKite(Projectile&) {
    Pending();
}

void AI_126_FireColumn(Projectile&) {
    Pending();
}

void AI_127_Sandnado(Projectile&) {
    Pending();
}

void AI_128_SandnadoMark(Projectile&) {
    Pending();
}

void AI_129_SpiritFlame(Projectile&) {
    Pending();
}

} // namespace sod::ProjectileAI
