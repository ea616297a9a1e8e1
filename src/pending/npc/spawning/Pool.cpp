/*
 * Functions over the pool of NPCs that agree on an empty answer: none found, a count of 0, a first
 * index of -1.
 */
#include "npc/NPC.h"

namespace sod {

// Returns 200 for every input, a different failure value from the -1 of FindFirstNPC.
int NPC::NewNPC(const IEntitySource&, int, int, int, int, float, float, float, float, int) {
    Pending();
    return 200;
}

int NPC::GetAvailableAmountOfNPCsToSpawnUpToSlot(int, int) {
    Pending();
    return 0;
}

bool NPC::AnyNPCs(int) {
    Pending();
    return false;
}

int NPC::CountNPCS(int) {
    Pending();
    return 0;
}

int NPC::FindFirstNPC(int) {
    Pending();
    return -1;
}

void NPC::ClearFoundActiveNPCs() {
    Pending();
}

void NPC::UpdateFoundActiveNPCs() {
    Pending();
}

void NPC::SpawnWithHigherTime(int) {
    Pending();
}

void NPC::EncourageDespawn(int) {
    Pending();
}

void NPC::DiscourageDespawn(int) {
    Pending();
}

} // namespace sod
