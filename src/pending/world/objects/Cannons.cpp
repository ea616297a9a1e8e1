/*
 * Calls Pending() in each function, ignoring positions and shot settings; ShootFromCannon does not
 * consult BunnyCannonCanFire, which answers false.
 */
#include "world/objects/Cannons.h"

namespace sod {

void WorldGen::PlaceCannon(int, int, int, int) {
    Pending();
}

void WorldGen::CheckCannon(int, int, int) {
    Pending();
}

void WorldGen::SwitchCannon(int, int) {
    Pending();
}

void WorldGen::ShootFromCannon(int, int, int, int, int, float, int, bool) {
    Pending();
}

bool WorldGen::BunnyCannonCanFire() {
    Pending();
    return {};
}

} // namespace sod
