/*
 * Two world generation passes with one signature, so that the same caller can run either. Both
 * leave the progress and the configuration unread and call Pending.
 */
#include "worldgen/passes/StandardPasses.h"

#include "common/core/Pending.h"
#include "game/settings/GameConfiguration.h"
#include "worldgen/pipeline/GenerationProgress.h"

namespace sod::WorldGen {

void TrapsPass(GenerationProgress&, const GameConfiguration&) {
    Pending();
}

void PilesPass(GenerationProgress&, const GameConfiguration&) {
    Pending();
}

} // namespace sod::WorldGen
