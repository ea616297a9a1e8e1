/*
 * Initialize only calls Pending(); no seed value is set here.
 */
#include "player/simulation/HungerwildSeed.h"

namespace sod {

void HungerwildSeed::Initialize() {
    Pending();
}

} // namespace sod
