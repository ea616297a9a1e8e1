/*
 * Takes the player by reference and draws nothing over the gate directly.
 */
#include "render/player/ReturnGatePlayerRenderer.h"

namespace sod {

void ReturnGatePlayerRenderer::OverReturnGateInWorld(Player&) {
    Pending();
}

} // namespace sod
