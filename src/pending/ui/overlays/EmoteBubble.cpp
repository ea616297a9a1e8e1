#include "ui/overlays/EmoteBubble.h"

namespace sod {

void EmoteBubble::MakeLocalPlayerEmote(int) {
    Pending();
}

void EmoteBubble::UpdateAll() {
    Pending();
}

} // namespace sod
