/*
 * Update, reset and dust spawning each make one call to Pending() and touch no member.
 */
#include "features/tileentities/TeleportPylonsSystem.h"

namespace sod {

void TeleportPylonsSystem::Update() {
    Pending();
}

void TeleportPylonsSystem::Reset() {
    Pending();
}

void TeleportPylonsSystem::SpawnInWorldDust(int, Rectangle) {
    Pending();
}

} // namespace sod
