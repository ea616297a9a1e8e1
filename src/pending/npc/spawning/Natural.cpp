/*
 * Natural spawning functions and the conditions around them. Each condition answers false, so no
 * danger, nearby cultist or invasion is reported.
 */
#include "npc/NPC.h"

namespace sod {

void NPC::SpawnNPC() {
    Pending();
}

void NPC::SetRemixHax() {
    Pending();
}

void NPC::ResetRemixHax() {
    Pending();
}

bool NPC::AnyDanger(bool, bool) {
    Pending();
    return false;
}

bool NPC::AnyoneNearCultists() {
    Pending();
    return false;
}

bool NPC::BusyWithAnyInvasionOfSorts() {
    Pending();
    return false;
}

// No tile position is accepted as spawning ground.
bool NPC::IsValidSpawningGroundTile(int, int) {
    Pending();
    return false;
}

void NPC::SpawnFaelings(int) {
    Pending();
}

void NPC::setFireFlyChance() {
    Pending();
}

} // namespace sod
