/*
 * Answers whether cells can hold up an object placed against them. AnchorValid judges one cell
 * against a set of anchor kinds, and CheckTileAnchors applies it along the sides of a block. The
 * four edge tests judge a single face of a tile and accept cells that are not loaded, so that an
 * object is not refused support merely because its neighbour is unknown. Nothing here changes the
 * world.
 */
#include "game/world/objects/Anchors.h"

#include "content/ids/TileSets.h"
#include "content/ids/WallID.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/framing/Framing.h"
#include "game/world/objects/Footprint.h"
#include "game/world/objects/TileObjectData.h"

namespace sod::WorldGen {
namespace {

// An actuated tile fails here, since nactive() asks for a tile that is present and not actuated.
bool HasAttachableFaces(Tile tile) {
    return tile.nactive() && WorldGen::IsBlockType(tile.type()) && !Main::tileNoAttach[tile.type()];
}

/// The level frames of a platform, and those of stairs that end in a level piece.
bool IsLevelPlatform(Tile tile) {
    // Shapes 0 to 7 are level unless the platform is a half block; 12 to 16, 25 and 26 are level
    // either way.
    const int shape = tile.frameX() / TileObjectData::PlatformFrameWidth();
    return shape == 25 || shape == 26 || (shape >= 12 && shape <= 16) ||
           (shape >= 0 && shape <= 7 && !tile.halfBrick());
}

} // namespace

// One matching kind is enough, so the tests run in turn until one succeeds. Kinds without a test
// here, such as Tree or Platform, do not make a cell valid by themselves.
bool AnchorValid(Tile tileCache, AnchorType anchor) {
    const AnchorData kinds{anchor};
    // An absent or actuated tile counts as empty, and a present one never satisfies EmptyTile.
    if (!tileCache.nactive()) {
        return kinds.Allows(AnchorType::EmptyTile);
    }
    const int type = tileCache.type();
    const bool full = tileCache.blockType() == Tile::Type_Solid;
    const bool platform = TileID::Sets::Platforms[type];
    if (kinds.Allows(AnchorType::SolidTile) && HasAttachableFaces(tileCache) && full) {
        return true;
    }
    // Half blocks and tiles with a sloped top pass, because their underside is still whole.
    if (kinds.Allows(AnchorType::SolidBottom) &&
        (WorldGen::IsBlockType(type) || tileCache.halfBrick() || tileCache.topSlope()) &&
        !TileID::Sets::NotReallySolid[type] && !tileCache.bottomSlope()) {
        return true;
    }
    // Either kind accepts a level platform or a tile that is both solid and solid-topped.
    // Platforms are judged by their frame alone.
    if ((kinds.Allows(AnchorType::SolidWithTop) || kinds.Allows(AnchorType::Table)) &&
        (platform ? IsLevelPlatform(tileCache) : Main::tileSolid[type] && Main::tileSolidTop[type])) {
        return true;
    }
    if (kinds.Allows(AnchorType::Table) && !platform && Main::tileTable[type] && full) {
        return true;
    }
    return kinds.Allows(AnchorType::SolidSide) && WorldGen::IsBlockType(type) && !tileCache.halfBrick() &&
           tileCache.bottomSlope();
}

bool TopEdgeCanBeAttachedTo(int i, int j) {
    const Tile tile = Main::tile(i, j);
    if (!tile.IsLoaded()) {
        return true;
    }
    const int type = tile.type();
    // A sloped platform still counts when its frame has a proper top, as where stairs end.
    const bool level = !tile.topSlope() || (TileID::Sets::Platforms[type] && PlatformProperTopFrame(tile.frameX()));
    return tile.nactive() && (Main::tileSolid[type] || Main::tileSolidTop[type]) && level && !tile.halfBrick();
}

bool BottomEdgeCanBeAttachedTo(int i, int j) {
    const Tile tile = Main::tile(i, j);
    // Half blocks are welcome here, unlike at the sides: they lack their upper half, not their
    // underside.
    return !tile.IsLoaded() || (HasAttachableFaces(tile) && !tile.bottomSlope());
}

bool RightEdgeCanBeAttachedTo(int i, int j) {
    const Tile tile = Main::tile(i, j);
    return !tile.IsLoaded() || (HasAttachableFaces(tile) && !tile.rightSlope() && !tile.halfBrick());
}

bool LeftEdgeCanBeAttachedTo(int i, int j) {
    const Tile tile = Main::tile(i, j);
    return !tile.IsLoaded() || (HasAttachableFaces(tile) && !tile.leftSlope() && !tile.halfBrick());
}

bool IsBelowANonHammeredPlatform(int x, int y) {
    // The check on y comes first, so that row -1 is never read.
    return y > 0 && IsPlatformAt(x, y - 1) && Main::tile(x, y - 1).blockType() == Tile::Type_Solid;
}

bool NearFriendlyWall(int x, int y) {
    // Cells within the margin of the world's edge count as friendly, which also keeps the four
    // neighbour reads below inside the world.
    if (!InWorld(x, y, 2)) {
        return true;
    }
    const auto friendly = [](int cellX, int cellY) {
        const int wall = Main::tile(cellX, cellY).wall();
        return wall == WallID::None || Main::wallHouse[wall];
    };
    return friendly(x, y) || friendly(x - 1, y) || friendly(x + 1, y) || friendly(x, y - 1) || friendly(x, y + 1);
}

bool CheckTileFrames(int type, int sx, int sy, int w, int h, int styleX, int frameXinc, int styleY, int frameYinc) {
    const Footprint block{type, sx, sy, w, h};
    return block.All([&](Tile tile, int column, int row) {
        // The style is counted in whole blocks: for w = 2, styleX = 3 and frameXinc = 18, column 1
        // must have frameX 18 * (1 + 6) = 126.
        return block.Owns(tile) && tile.frameX() == frameXinc * (column + w * styleX) &&
               tile.frameY() == frameYinc * (row + h * styleY);
    });
}

// The two bits of the mode add up: 3 demands all four sides, and 0 demands nothing and gives true.
// Corner cells are not tested.
bool CheckTileAnchors(int sx, int sy, int w, int h, int mode, AnchorType anchor) {
    const auto holds = [anchor](int x, int y) { return AnchorValid(Framing::GetTileSafely(x, y), anchor); };
    if ((mode & kAnchorsBeside) != 0) {
        for (int y = sy; y < sy + h; y++) {
            if (!holds(sx - 1, y) || !holds(sx + w, y)) {
                return false;
            }
        }
    }
    const Footprint block{.left = sx, .width = w};
    return (mode & kAnchorsAboveAndBelow) == 0 || (block.AllAlong(sy - 1, holds) && block.AllAlong(sy + h, holds));
}

} // namespace sod::WorldGen
