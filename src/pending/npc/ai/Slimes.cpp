/*
 * Setting the colour is one Pending() call; no field is assigned here.
 */
#include "npc/NPC.h"

namespace sod {

void NPC::AI_001_SetRainbowSlimeColor() {
    Pending();
}

} // namespace sod
