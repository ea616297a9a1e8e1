#include "game/npc/ai/Behaviours.h"

#include "pending/game/npc/ai/StandStill.h"

namespace sod {

void AI_038_Snowmen(NPC& npc) {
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

void AI_088_Vuvazaz(NPC& npc) {
    StandStill(npc);
}

void AI_089_VuvazazEgg(NPC& npc) {
    StandStill(npc);
}

void AI_090_VuvazazSpawn(NPC& npc) {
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

void AI_117_BloodNautilus(NPC& npc) {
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

} // namespace sod
