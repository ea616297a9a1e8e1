#include "ui/overlays/EmoteBubble.h"

namespace sod {

void EmoteBubble::MakeLocalPlayerEmote(int) {
    Pending();
}

} // namespace sod
