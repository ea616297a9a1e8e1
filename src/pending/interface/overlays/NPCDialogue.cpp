/*
 * Chat and shop entry points of Main that call Pending() and use none of their arguments.
 */
#include "interface/overlays/NPCDialogue.h"

namespace sod {

void Main::GUIChatDraw() {
    Pending();
}

void Main::DrawNPCChatBubble(int) {
    Pending();
}

void Main::SetNPCShopIndex(int) {
    Pending();
}

// Reports false for every index.
bool Main::TryFreeingElderSlime(int) {
    Pending();
    return {};
}

} // namespace sod
