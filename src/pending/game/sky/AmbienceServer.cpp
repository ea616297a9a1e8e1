/*
 * Runs ambience updates and forced spawns without creating an entity; the spawn details arrive by
 * value.
 */
#include "game/sky/AmbienceServer.h"

namespace sod {

void AmbienceServer::Update() {
    Pending();
}

void AmbienceServer::ForceEntitySpawn(AmbienceSpawnInfo) {
    Pending();
}

} // namespace sod
