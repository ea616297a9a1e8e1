/*
 * Special drawing for some NPCs: two routines queue the body, while the others add nothing to the
 * draw.
 */
#include "render/npc/SpecialDraws.h"

namespace sod {

bool DrawOtherNPCInItsOwnWay(NPCDraw&) {
    Pending();
    // False for any NPC handed in, whatever its type.
    return false;
}

void DrawRainbowSlimeBody(NPCDraw& draw) {
    Pending();
    // Queues the body exactly once, with no tint or extra layer added here.
    draw.Queue(draw.Body());
}

void DrawShimmeringResident(NPCDraw& draw) {
    Pending();
    // Same single body entry as the rainbow slime gets.
    draw.Queue(draw.Body());
}

void DrawOtherNPCOverlays(NPCDraw&) {
    Pending();
}

} // namespace sod
