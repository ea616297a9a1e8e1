/*
 * Handles town housing requests without moving anyone: homes, rooms and the travelling NPC stay as
 * they are.
 */
#include "game/npc/town/Housing.h"

namespace sod {

void WorldGen::QuickFindHome(int) {
    Pending();
}

void WorldGen::SpawnTravelNPC() {
    Pending();
}

void WorldGen::UnspawnTravelNPC() {
    Pending();
}

bool WorldGen::MoveTownNPC(int, int, int) {
    Pending();
    // Empty braces yield false for a bool, so the move is reported as not made.
    return {};
}

void WorldGen::moveRoom(int, int, int) {
    Pending();
}

void WorldGen::kickOut(int) {
    Pending();
}

} // namespace sod
