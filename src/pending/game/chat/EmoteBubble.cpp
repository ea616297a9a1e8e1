/*
 * Both creation methods return -1 without making a bubble, and updating and drawing only call
 * Pending().
 */
#include "game/chat/EmoteBubble.h"

namespace sod {

int EmoteBubble::NewBubble(int, const WorldUIAnchor&, int) {
    Pending();
    return -1;
}

// The last anchor is a pointer and is not dereferenced here.
int EmoteBubble::NewBubbleNPC(const WorldUIAnchor&, int, const WorldUIAnchor*) {
    Pending();
    return -1;
}

void EmoteBubble::MakeLocalPlayerEmote(int) {
    Pending();
}

void EmoteBubble::UpdateAll() {
    Pending();
}

void EmoteBubble::DrawAll(SpriteBatch&) {
    Pending();
}

} // namespace sod
