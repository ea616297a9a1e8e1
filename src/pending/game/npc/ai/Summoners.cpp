/*
 * Runs both stardust mark spawners as Pending() calls that create no projectile themselves.
 */
#include "game/npc/NPC.h"

namespace sod {

void NPC::SpawnStardustMark_StardustTower() {
    Pending();
}

void NPC::SpawnStardustMark_StardustWorm() {
    Pending();
}

} // namespace sod
