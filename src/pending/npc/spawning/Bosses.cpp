/*
 * Boss spawning functions that call Pending() and place no NPC themselves.
 */
#include "npc/NPC.h"

namespace sod {

void NPC::SpawnOnPlayer(int, int) {
    Pending();
}

void NPC::SpawnBoss(int, int, int, int) {
    Pending();
}

// Returns false for every player index, as MechSpawn does for every position and type.
bool NPC::SpawnMechQueen(int) {
    Pending();
    return false;
}

void NPC::SpawnSkeletron(int) {
    Pending();
}

void NPC::SpawnWOF(Vector2) {
    Pending();
}

bool NPC::MechSpawn(float, float, int) {
    Pending();
    return false;
}

void NPC::ViolentlySpawnNerdySlime() {
    Pending();
}

} // namespace sod
