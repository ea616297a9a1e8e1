/*
 * Judges single cells by their header bits, type and, for platforms and locked doors, frame. The
 * forms that take a position fetch the tile and then test it or pass it to a form that takes a
 * tile. The solid tests differ in whether platforms count, which slopes and half bricks pass, and
 * how a cell that is not loaded is answered, so check all three before exchanging one for another.
 */
#include "game/world/editing/TilePredicates.h"

#include "content/ids/TileSets.h"
#include "game/world/objects/TileObjectData.h"

namespace sod::WorldGen {
namespace {

bool IsPlatform(Tile tile) {
    return TileID::Sets::Platforms[tile.type()];
}

bool IsRopeTile(Tile tile) {
    return tile.active() && Main::tileRope[tile.type()];
}

} // namespace

bool SolidTile(int i, int j, bool noDoors) {
    return SolidTile(Main::tile(i, j), noDoors);
}

bool SolidTile(Point p) {
    return SolidTile(p.X, p.Y);
}

bool SolidTile(Tile tileCache, bool noDoors) {
    // The comparison with s_Null comes first, so the header and type of a null tile are not read.
    // With `noDoors`, a closed door does not count as solid.
    return tileCache == Tile::s_Null || (IsSolidBlock(tileCache.sTileHeader(), tileCache.type()) &&
                                         !(noDoors && tileCache.type() == TileID::ClosedDoor));
}

bool SolidTile(Tile testTile) {
    return !testTile.IsLoaded() || IsSolidBlock(testTile.sTileHeader(), testTile.type());
}

bool SolidTile2(Tile testTile) {
    return !testTile.IsLoaded() || (IsFullBlockHeader(testTile.sTileHeader()) && Main::tileSolid[testTile.type()]);
}

bool SolidTile2(int i, int j) {
    const Tile tile = Main::tile(i, j);
    // A sloped tile passes only if it is a platform with a top slope, and a half brick fails. The
    // form that takes a tile turns down every slope.
    return !tile.IsLoaded() ||
           (IsSolidCell(tile) && !tile.halfBrick() && (tile.slope() == 0 || (IsPlatform(tile) && tile.topSlope())));
}

bool SolidOrSlopedTile(Tile tile) {
    return IsSolidCell(tile) && !Main::tileSolidTop[tile.type()];
}

bool SolidOrSlopedTile(int x, int y) {
    return SolidOrSlopedTile(Main::tile(x, y));
}

bool SolidTile3(Tile t) {
    return SolidOrSlopedTile(t);
}

bool SolidTile3(int i, int j) {
    // The bounds are tested first, so no tile is fetched for a position outside the world.
    return InWorld(i, j, 1) && SolidTile3(Main::tile(i, j));
}

bool SolidTileAllowBottomSlope(int i, int j) {
    const Tile tile = Main::tile(i, j);
    if (!tile.IsLoaded()) {
        return true;
    }
    // What matters is a level top: a bottom slope passes, a half brick does not. A platform with a
    // top slope passes only if its frame has a level top.
    return tile.nactive() && (Main::tileSolid[tile.type()] || Main::tileSolidTop[tile.type()]) && !tile.halfBrick() &&
           (!tile.topSlope() || (IsPlatform(tile) && PlatformProperTopFrame(tile.frameX())));
}

bool SolidTileAllowTopSlope(int i, int j) {
    const Tile tile = Main::tile(i, j);
    if (!tile.IsLoaded()) {
        return true;
    }
    // What matters here is the underside, so half bricks and top slopes pass.
    return tile.nactive() && (Main::tileSolid[tile.type()] || tile.type() == TileID::PlanterBox) &&
           (!tile.bottomSlope() || (IsPlatform(tile) && tile.halfBrick()));
}

bool SolidTileAllowLeftSlope(int i, int j) {
    const Tile tile = Main::tile(i, j);
    return IsSolidCell(tile) && !tile.rightSlope() && !IsPlatform(tile);
}

bool SolidTileAllowRightSlope(int i, int j) {
    const Tile tile = Main::tile(i, j);
    return IsSolidCell(tile) && !tile.leftSlope() && !IsPlatform(tile);
}

bool SolidTileNoAttach(int i, int j) {
    const Tile tile = Main::tile(i, j);
    // Passing the tile picks the stricter SolidTile2, so stairs do not count.
    return !tile.IsLoaded() || (SolidTile2(tile) && !Main::tileNoAttach[tile.type()]);
}

bool TileEmpty(int i, int j) {
    return !Main::tile(i, j).nactive();
}

bool ActiveAndWalkableTile(int i, int j) {
    const Tile tile = Main::tile(i, j);
    return !tile.IsLoaded() || IsSolidCell(tile);
}

bool IsRope(int x, int y) {
    const Tile tile = Main::tile(x, y);
    if (IsRopeTile(tile)) {
        return true;
    }
    // A platform or track counts only between ropes directly above and below, so both of those
    // rows are read.
    return tile.active() && (tile.type() == TileID::MinecartTrack || IsPlatform(tile)) &&
           IsRopeTile(Main::tile(x, y - 1)) && IsRopeTile(Main::tile(x, y + 1));
}

bool PlatformProperTopFrame(int frameX) {
    // Each column is one platform frame wide: a frameX of eight widths is column 8, which fails.
    const int column = Div(frameX, TileObjectData::PlatformFrameWidth());
    return (column >= 0 && column <= 7) || (column >= 12 && column <= 16) || column == 25 || column == 26;
}

bool IsLockedDoor(Tile t) {
    // The lock shows only in the frame: frameY 594 with frameX 0 is locked, with frameX 54 it is
    // not.
    return t.type() == TileID::ClosedDoor && t.frameY() >= 594 && t.frameY() <= 646 && t.frameX() < 54;
}

bool IsLockedDoor(int x, int y) {
    return IsLockedDoor(Main::tile(x, y));
}

} // namespace sod::WorldGen
