#include "render/npc/NPCDraw.h"

namespace sod {

void DrawNPCAttachments(const NPCDraw&) {
    Pending();
}

void DrawNPCInsides(const NPCDraw&) {
    Pending();
}

bool DrawNPCInItsOwnWay(NPCDraw&) {
    Pending();
    return false;
}

void DrawRainbowSlimeBody(NPCDraw& draw) {
    Pending();
    draw.Queue(draw.Body());
}

void DrawShimmeringResident(NPCDraw& draw) {
    Pending();
    draw.Queue(draw.Body());
}

void DrawNPCOverlays(NPCDraw&) {
    Pending();
}

void Main::DrawNPCExtras(NPCDraw&, bool) {
    Pending();
}

} // namespace sod
