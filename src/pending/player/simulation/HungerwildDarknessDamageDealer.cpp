/*
 * Reset only calls Pending() and clears no member itself.
 */
#include "player/simulation/HungerwildDarknessDamageDealer.h"

#include "common/core/Pending.h"

namespace sod {

void HungerwildDarknessDamageDealer::Reset() {
    Pending();
}

} // namespace sod
