/*
 * Walks left and right from a cell, counts fitting tiles with nothing solid above them, and
 * compares the sum with a required spread.
 */
#include "unwired/game/worldgen/toolkit/CountSandHorizontally.h"

#include "game/world/editing/TilePredicates.h"

namespace sod::StrayMethods {
namespace {

int CountSide(int i, int j, int direction, std::span<const bool> fittingTypes, int limit) {
    int count = 0;
    // A gap ends the walk, while a covered or unfitting tile is only passed over.
    for (int x = i + direction; x >= 1 && x < Main::maxTilesX - 1 && count < limit && Main::tile(x, j).active();
         x += direction) {
        if (fittingTypes[Main::tile(x, j).type()] && !WorldGen::SolidTileAllowBottomSlope(x, j - 1)) {
            count++;
        }
    }
    return count;
}

} // namespace

bool CountSandHorizontally(int i, int j, std::span<const bool> fittingTypes, int requiredTotalSpread,
                           int spreadInEachAxis) {
    // The centre counts as one untested, so the default of 4 needs three more from both sides
    // together.
    return WorldGen::InWorld(i, j, 2) && CountSide(i, j, -1, fittingTypes, spreadInEachAxis) +
                                                 CountSide(i, j, 1, fittingTypes, spreadInEachAxis) + 1 >=
                                             requiredTotalSpread;
}

} // namespace sod::StrayMethods
