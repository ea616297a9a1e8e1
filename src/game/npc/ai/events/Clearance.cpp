/*
 * Scans one column downward from a cell and stops at the first solid or sloped tile, the world's
 * bottom edge or the depth limit.
 */
#include "game/npc/ai/events/Clearance.h"

#include "game/world/editing/TilePredicates.h"

namespace sod {

std::optional<float> ClearanceBelow(int x, int y) {
    constexpr int kDepth = 150;
    if (WorldGen::SolidOrSlopedTile(x, y)) {
        return std::nullopt;
    }
    for (int row = 0; row < kDepth; ++row) {
        if (y + row >= Main::maxTilesY) {
            return 16 * row;
        }
        if (WorldGen::SolidOrSlopedTile(x, y + row)) {
            // The starting cell is not counted: a tile 3 rows down gives 32.
            return 16 * (row - 1);
        }
    }
    return 16 * kDepth;
}

} // namespace sod
