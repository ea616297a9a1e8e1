#include "game/npc/NPC.h"

namespace sod {

int NPC::GetBrainOfCthuluCreepersCount() {
    Pending();
    return 0;
}

void NPC::SpawnStardustMark_StardustTower() {
    Pending();
}

void NPC::SpawnStardustMark_StardustWorm() {
    Pending();
}

} // namespace sod
