#include "features/tileentities/TeleportPylonsSystem.h"

namespace sod {

void TeleportPylonsSystem::Update() {
    Pending();
}

} // namespace sod
