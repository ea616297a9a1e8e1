/*
 * Takes a pair of integers for a town NPC spawn attempt and spawns nobody itself.
 */
#include "game/npc/town/TownSpawning.h"

namespace sod {

void WorldGen::TrySpawningTownNPC(int, int) {
    Pending();
}

} // namespace sod
