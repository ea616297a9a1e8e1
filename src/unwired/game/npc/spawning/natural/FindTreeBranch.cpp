/*
 * Answers two questions for natural spawning by reading tiles around a spot: where a tree branch
 * is, and whether desert walls stand above. FindTreeBranch passes over the whole area once and
 * keeps a random pick as it goes, so it needs no list of candidates.
 */
#include "unwired/game/npc/spawning/natural/FindTreeBranch.h"

#include "content/ids/TileSets.h"
#include "content/ids/WallSets.h"
#include "game/state/GameRandom.h"
#include "game/world/editing/TilePredicates.h"

namespace sod::Spawning {
namespace {

bool IsTreeBranch(Tile tile) {
    if (!tile.IsLoaded() || !tile.active() || !TileID::Sets::IsATreeTrunk[tile.type()]) {
        return false;
    }
    // A column is 22 wide and a row group is three rows, 66 high. Frame (44, 198) gives column 2
    // in group 3, which is leafy.
    constexpr int kFrameSize = 22;
    const int column = tile.frameX() / kFrameSize;
    const int rowGroup = tile.frameY() / (3 * kFrameSize);
    const bool leafy = rowGroup == 3 && column >= 2 && column <= 4;
    const bool bare = (column == 3 && rowGroup == 0) || (column == 4 && rowGroup == 1);
    return leafy || bare;
}

} // namespace

bool FindTreeBranch(int landX, int landY, int& treeBranchX, int& treeBranchY) {
    treeBranchX = landX;
    treeBranchY = landY;
    // The margin of 11 covers the ten columns scanned on each side.
    if (!WorldGen::InWorld(landX, landY, 11)) {
        return false;
    }

    // The first branch is taken outright. A later one replaces it with a chance of one in odds,
    // which grows only when a pick is made.
    int odds = 1;
    for (int x = landX - 10; x <= landX + 10; x++) {
        for (int y = landY - 30; y <= landY + 30; y++) {
            if (IsTreeBranch(Main::tile(x, y)) && Main::rand().Next(odds) == 0) {
                treeBranchX = x;
                treeBranchY = y;
                odds++;
            }
        }
    }
    return treeBranchX != landX || treeBranchY != landY;
}

bool Spawning_FlyingAntlionCheck(int x, int y) {
    if (!WorldGen::InWorld(x, y, 10)) {
        return false;
    }
    // Up to 50 rows are checked, stopping at row 10: from y = 30 only rows 30 to 10 have to pass.
    for (int row = y; row > y - 50 && row >= 10; row--) {
        const int wall = Main::tile(x, row).wall();
        if (!WallID::Sets::Conversion::HardenedSand[wall] && !WallID::Sets::Conversion::Sandstone[wall]) {
            return false;
        }
    }
    return true;
}

} // namespace sod::Spawning
