/*
 * Emote creation, update and drawing; the emote number is ignored and no bubble is returned.
 */
#include "ui/overlays/EmoteBubble.h"

namespace sod {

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
