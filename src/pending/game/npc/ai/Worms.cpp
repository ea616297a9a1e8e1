/*
 * Counts zero Eater of Worlds segments, whatever game mode number is given.
 */
#include "game/npc/NPC.h"

namespace sod {

int NPC::GetEaterOfWorldsSegmentsCount() {
    Pending();
    return 0;
}

int NPC::GetEaterOfWorldsSegmentsCountByGamemode(int) {
    Pending();
    return 0;
}

} // namespace sod
