/*
 * Holds two generation passes: one wipes every cell, the other scatters work over random cells.
 */
#include "unwired/game/worldgen/toolkit/Passes.h"

#include "game/state/Dice.h"
#include "game/state/WorldSize.h"
#include "game/world/tiles/Cells.h"
#include "game/world/tiles/Tile.h"
#include "game/worldgen/pipeline/GameConfiguration.h"
#include "game/worldgen/pipeline/GenerationProgress.h"

namespace sod::Passes {

void Clear::ApplyPass(GenerationProgress&, const GameConfiguration&) {
    Cells::ForWorld(0, [](int x, int y) { Main::tile(x, y).ClearEverything(); });
}

void ScatterCustom::ApplyPass(GenerationProgress&, const GameConfiguration&) {
    // Refused cells are not counted and draws have no limit, so the callable must accept often
    // enough to finish. A count of zero draws nothing.
    for (int remaining = _count; remaining > 0;) {
        const Point cell{GenDice::Next(1, Main::maxTilesX), GenDice::Next(1, Main::maxTilesY)};
        if (_perUnit(cell.X, cell.Y)) {
            remaining--;
        }
    }
}

} // namespace sod::Passes
