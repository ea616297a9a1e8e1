/*
 * Calls Pending() and leaves the reference outputs, three bool& and three int&, as the caller set
 * them.
 */
#include "world/growth/Cactus.h"

namespace sod {

void WorldGen::GetCactusType(int, int, int, int, bool&, bool&, bool&) {
    Pending();
}

void WorldGen::GetBiomeInfluence(int, int, int, int, int&, int&, int&) {
    Pending();
}

} // namespace sod
