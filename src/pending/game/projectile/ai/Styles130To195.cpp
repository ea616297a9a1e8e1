#include "game/projectile/ai/Behaviours.h"

namespace sod::ProjectileAI {

void AI_130_FlameBurstTower(Projectile&) {
    Pending();
}

void AI_131_FlameBurstShot(Projectile&) {
    Pending();
}

void AI_132_CrystalDestruction(Projectile&) {
    Pending();
}

void AI_133_DarkMageSpell(Projectile&) {
    Pending();
}

void AI_134_Ballista(Projectile&) {
    Pending();
}

void AI_135_OgreStomp(Projectile&) {
    Pending();
}

void AI_136_ZedidBreath(Projectile&) {
    Pending();
}

void AI_137_LightningAura(Projectile&) {
    Pending();
}

void AI_138_ExplosiveTrap(Projectile&) {
    Pending();
}

void AI_139_ExplosiveTrapExplosion(Projectile&) {
    Pending();
}

void AI_140_MonkStaffT1(Projectile&) {
    Pending();
}

void AI_141_MonkStaffT1Explosion(Projectile&) {
    Pending();
}

void AI_142_MonkStaffT2And3(Projectile&) {
    Pending();
}

void AI_143_MonkStaffT2Ghast(Projectile&) {
    Pending();
}

void AI_144_SiegePet(Projectile&) {
    Pending();
}

void AI_145_BookStaffStorm(Projectile&) {
    Pending();
}

void AI_147_Celeb2Rocket(Projectile&) {
    Pending();
}

void AI_148_StarSpawner(Projectile&) {
    Pending();
}

void AI_149_GolfBall(Projectile&) {
    Pending();
}

void AI_150_GolfClubHelper(Projectile&) {
    Pending();
}

void AI_151_SuperStar(Projectile&) {
    Pending();
}

void AI_152_SuperStarSlash(Projectile&) {
    Pending();
}

void AI_153_ToiletPop(Projectile&) {
    Pending();
}

void AI_154_VoidLens(Projectile&) {
    Pending();
}

void AI_155_MysticSnakeCoil(Projectile&) {
    Pending();
}

void AI_156_BatOfLight(Projectile&) {
    Pending();
}

void AI_157_SharpTears(Projectile&) {
    Pending();
}

void AI_158_BabyBird(Projectile&) {
    Pending();
}

void AI_159_PaperAirplanes(Projectile&) {
    Pending();
}

void AI_160_Kites(Projectile&) {
    Pending();
}

void AI_162_TigerPounce(Projectile&) {
    Pending();
}

void AI_163_Chum(Projectile&) {
    Pending();
}

void AI_164_StormTigerGem(Projectile&) {
    Pending();
}

void AI_165_Whip(Projectile&) {
    Pending();
}

void AI_166_Dove(Projectile&) {
    Pending();
}

void AI_167_SparkleGuitar(Projectile&) {
    Pending();
}

void AI_168_FirstFractal(Projectile&) {
    Pending();
}

void AI_169_Smolstars(Projectile&) {
    Pending();
}

void AI_170_FairyGlowstick(Projectile&) {
    Pending();
}

void AI_171_HallowBossRainbowStreak(Projectile&) {
    Pending();
}

void AI_172_HallowBossRainbowPelletStorm(Projectile&) {
    Pending();
}

void AI_173_HallowBossRainbowTrail(Projectile&) {
    Pending();
}

void AI_174_MultisegmentPet(Projectile&) {
    Pending();
}

void AI_175_TitaniumStormShards(Projectile&) {
    Pending();
}

void AI_176_EdgyLightning(Projectile&) {
    Pending();
}

void AI_177_IceWhipSlicer(Projectile&) {
    Pending();
}

void AI_178_FireExplosion(Projectile&) {
    Pending();
}

void AI_179_FairyQueenLance(Projectile&) {
    Pending();
}

void AI_180_FairyQueenSunDance(Projectile&) {
    Pending();
}

void AI_181_FairyQueenRangedItemShot(Projectile&) {
    Pending();
}

void AI_182_FinalFractal(Projectile&) {
    Pending();
}

void AI_183_ZoologistStrike(Projectile&) {
    Pending();
}

void AI_184_BadTorchLuck(Projectile&) {
    Pending();
}

void AI_185_LifeDrain(Projectile&) {
    Pending();
}

void AI_186_PrincessWeapon(Projectile&) {
    Pending();
}

void AI_187_ShadowHand(Projectile&) {
    Pending();
}

void AI_188_LightsBane(Projectile&) {
    Pending();
}

void AI_189_Volcano(Projectile&) {
    Pending();
}

void AI_190_NightsEdge(Projectile&) {
    Pending();
}

void AI_191_TrueNightsEdge(Projectile&) {
    Pending();
}

void AI_192_JuminoAnimation(Projectile&) {
    Pending();
}

void AI_193_Flamethrower(Projectile&) {
    Pending();
}

void AI_194_HorsemanPumpkin(Projectile&) {
    Pending();
}

void AI_195_VaskelsDrone(Projectile&) {
    Pending();
}

} // namespace sod::ProjectileAI
