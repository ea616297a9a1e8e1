/*
 * Leaves critter cage frames unchanged, making a single Pending() call per animation step.
 */
#include "game/state/CritterCages.h"

#include "common/core/Pending.h"

namespace sod::Main {

void AnimateTiles_CritterCages() {
    Pending();
}

} // namespace sod::Main
