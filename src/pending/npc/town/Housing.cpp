/*
 * Housing and travelling NPC functions that each only call Pending().
 */
#include "npc/town/Housing.h"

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

} // namespace sod
