/*
 * Per-frame sky update that ignores the game time and activates no sky directly.
 */
#include "render/sky/SkyManager.h"

namespace sod {

void SkyManager::Update(const GameTime&) {
    Pending();
}

} // namespace sod
