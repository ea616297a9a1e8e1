/*
 * Carries out the network load step as one Pending() call, with no registration of its own.
 */
#include "game/net/NetworkInitializer.h"

namespace sod {

void NetworkInitializer::Load() {
    Pending();
}

} // namespace sod
