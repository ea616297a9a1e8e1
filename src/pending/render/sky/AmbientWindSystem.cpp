/*
 * Update hook for ambient wind, which spawns nothing directly and returns nothing.
 */
#include "render/sky/AmbientWindSystem.h"

namespace sod {

void AmbientWindSystem::Update() {
    Pending();
}

} // namespace sod
