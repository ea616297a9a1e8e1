#include "game/npc/ai/Behaviours.h"

#include "pending/game/npc/ai/StandStill.h"

namespace sod {

void AI_008_Casters(NPC& npc) {
    StandStill(npc);
}

void AI_010_CursedSkulls(NPC& npc) {
    StandStill(npc);
}

void AI_013_VinePlants(NPC& npc) {
    StandStill(npc);
}

void AI_016_Fish(NPC& npc) {
    StandStill(npc);
}

void AI_017_Vultures(NPC& npc) {
    StandStill(npc);
}

void AI_018_Jellyfish(NPC& npc) {
    StandStill(npc);
}

void AI_019_Antlion(NPC& npc) {
    StandStill(npc);
}

void AI_020_SpikeBall(NPC& npc) {
    StandStill(npc);
}

void AI_021_BlazingWheel(NPC& npc) {
    StandStill(npc);
}

void AI_022_Hoverers(NPC& npc) {
    StandStill(npc);
}

void AI_023_FlyingWeapons(NPC& npc) {
    StandStill(npc);
}

void AI_024_Birds(NPC& npc) {
    StandStill(npc);
}

void AI_025_Mimics(NPC& npc) {
    StandStill(npc);
}

void AI_026_Unicorns(NPC& npc) {
    StandStill(npc);
}

void AI_038_Snowmen(NPC& npc) {
    StandStill(npc);
}

void AI_039_ShellRollers(NPC& npc) {
    StandStill(npc);
}

void AI_040_WallCrawlers(NPC& npc) {
    StandStill(npc);
}

void AI_041_Hoppers(NPC& npc) {
    StandStill(npc);
}

void AI_042_LostGirl(NPC& npc) {
    StandStill(npc);
}

void AI_044_FlyingFish(NPC& npc) {
    StandStill(npc);
}

void AI_049_RainCloud(NPC& npc) {
    StandStill(npc);
}

void AI_056_DungeonSpirit(NPC& npc) {
    StandStill(npc);
}

void AI_057_TreeBosses(NPC& npc) {
    StandStill(npc);
}

void AI_058_PumpkinKing(NPC& npc) {
    StandStill(npc);
}

void AI_059_PumpkinKingBlade(NPC& npc) {
    StandStill(npc);
}

void AI_060_IceQueen(NPC& npc) {
    StandStill(npc);
}

void AI_061_SantaTank(NPC& npc) {
    StandStill(npc);
}

void AI_062_ElfCopter(NPC& npc) {
    StandStill(npc);
}

void AI_063_Flocko(NPC& npc) {
    StandStill(npc);
}

void AI_064_Fireflies(NPC& npc) {
    StandStill(npc);
}

void AI_065_Butterflies(NPC& npc) {
    StandStill(npc);
}

void AI_066_Grubs(NPC& npc) {
    StandStill(npc);
}

void AI_067_Snails(NPC& npc) {
    StandStill(npc);
}

void AI_068_WaterBirds(NPC& npc) {
    StandStill(npc);
}

void AI_072_ForceBubble(NPC& npc) {
    StandStill(npc);
}

void AI_073_MartianTurret(NPC& npc) {
    StandStill(npc);
}

void AI_074_Drones(NPC& npc) {
    StandStill(npc);
}

void AI_075_Riders(NPC& npc) {
    StandStill(npc);
}

void AI_076_SaucerCore(NPC& npc) {
    StandStill(npc);
}

void AI_080_MartianProbe(NPC& npc) {
    StandStill(npc);
}

void AI_085_FloatingCells(NPC& npc) {
    StandStill(npc);
}

void AI_086_Apparitions(NPC& npc) {
    StandStill(npc);
}

void AI_087_BigMimics(NPC& npc) {
    StandStill(npc);
}

void AI_088_Vuvazaz(NPC& npc) {
    StandStill(npc);
}

void AI_089_VuvazazEgg(NPC& npc) {
    StandStill(npc);
}

void AI_090_VuvazazSpawn(NPC& npc) {
    StandStill(npc);
}

void AI_091_GraniteFlyer(NPC& npc) {
    StandStill(npc);
}

void AI_092_TargetDummy(NPC& npc) {
    StandStill(npc);
}

void AI_093_PirateShip(NPC& npc) {
    StandStill(npc);
}

void AI_094_CelestialTowers(NPC& npc) {
    StandStill(npc);
}

void AI_095_SmallStardustCell(NPC& npc) {
    StandStill(npc);
}

void AI_096_StardustJellyfish(NPC& npc) {
    StandStill(npc);
}

void AI_097_NebulaBrain(NPC& npc) {
    StandStill(npc);
}

void AI_098_FlareSpitter(NPC& npc) {
    StandStill(npc);
}

void AI_102_SandElemental(NPC& npc) {
    StandStill(npc);
}

void AI_103_SandSharks(NPC& npc) {
    StandStill(npc);
}

void AI_104_SiegeAttackerTest(NPC& npc) {
    StandStill(npc);
}

void AI_105_SiegeCrystal(NPC& npc) {
    StandStill(npc);
}

void AI_106_SiegePortal(NPC& npc) {
    StandStill(npc);
}

void AI_107_ImprovedWalkers(NPC& npc) {
    StandStill(npc);
}

void AI_108_DivingFlyer(NPC& npc) {
    StandStill(npc);
}

void AI_109_DarkMage(NPC& npc) {
    StandStill(npc);
}

void AI_110_Zedid(NPC& npc) {
    StandStill(npc);
}

void AI_111_SiegeLightningBug(NPC& npc) {
    StandStill(npc);
}

void AI_112_FairyCritter(NPC& npc) {
    StandStill(npc);
}

void AI_113_WindyBalloon(NPC& npc) {
    StandStill(npc);
}

void AI_114_Dragonflies(NPC& npc) {
    StandStill(npc);
}

void AI_115_LadyBugs(NPC& npc) {
    StandStill(npc);
}

void AI_116_WaterStriders(NPC& npc) {
    StandStill(npc);
}

void AI_117_BloodNautilus(NPC& npc) {
    StandStill(npc);
}

void AI_118_Seahorses(NPC& npc) {
    StandStill(npc);
}

void AI_119_Dandelion(NPC& npc) {
    StandStill(npc);
}

void AI_120_HallowBoss(NPC& npc) {
    StandStill(npc);
}

void AI_121_QueenSlime(NPC& npc) {
    StandStill(npc);
}

void AI_122_PirateGhost(NPC& npc) {
    StandStill(npc);
}

void AI_123_Ruruzediv(NPC& npc) {
    StandStill(npc);
}

void AI_124_Faller(NPC& npc) {
    StandStill(npc);
}

void AI_125_ClumsySlimeBalloon(NPC& npc) {
    StandStill(npc);
}

} // namespace sod
