#pragma once

#include "game/state/TileProperties.h"
#include "game/state/WorldSize.h"
#include "game/world/tiles/Tile.h"

// Questions about one cell. They change nothing, and any thread may ask them. They differ in small ways on which
// their callers rely, so none is a substitute for another.
namespace sod::WorldGen {

/// Whether (x, y) is inside the world, and at least `fluff` cells from its edges.
inline bool InWorld(int x, int y, int fluff = 0) {
    return x >= fluff && x < Main::maxTilesX - fluff && y >= fluff && y < Main::maxTilesY - fluff;
}

/// Whether a header is that of a present tile that is not actuated, halved or sloped.
constexpr bool IsFullBlockHeader(int tileSHeader) {
    constexpr int kShapeBits = Tile::kActiveBit | Tile::kActuatedBit | Tile::kHalfBrickBit | Tile::kSlopeMask;
    return (tileSHeader & kShapeBits) == Tile::kActiveBit;
}

/// Whether a type is solid from every side, unlike a platform.
inline bool IsBlockType(int type) {
    return Main::tileSolid[type] && !Main::tileSolidTop[type];
}

/// SolidTile for a header and a type that the caller has already read.
inline bool IsSolidBlock(int tileSHeader, int tileType) {
    return IsFullBlockHeader(tileSHeader) && IsBlockType(tileType);
}

/// A block of any shape, actuated or not; platforms do not count.
inline bool IsBlock(Tile tile) {
    return tile.active() && IsBlockType(tile.type());
}

inline bool HoldsBlock(int x, int y) {
    return IsBlock(Main::tile(x, y));
}

/// A solid tile of any shape, actuated or not; platforms count.
inline bool HoldsSolid(int x, int y) {
    const Tile tile = Main::tile(x, y);
    return tile.active() && Main::tileSolid[tile.type()];
}

/// A solid tile of any shape that is not actuated; platforms count.
inline bool IsSolidCell(Tile tile) {
    return tile.nactive() && Main::tileSolid[tile.type()];
}

inline bool IsSolidCell(int x, int y) {
    return IsSolidCell(Main::tile(x, y));
}

/// A full solid block that is not actuated; platforms do not count. What is outside the world is solid.
bool SolidTile(int i, int j, bool noDoors = false);
bool SolidTile(Point p);
bool SolidTile(Tile tileCache, bool noDoors);
/// This form takes a cell that is not loaded for solid.
bool SolidTile(Tile testTile);

/// A full solid block or a platform; true for a cell that is not loaded. By position, stairs count too.
bool SolidTile2(Tile testTile);
bool SolidTile2(int i, int j);

/// A solid block of any shape that is not actuated; platforms do not count.
bool SolidOrSlopedTile(Tile tile);
bool SolidOrSlopedTile(int x, int y);

/// Like SolidOrSlopedTile, but by position it is false on the world's outermost cells.
bool SolidTile3(Tile t);
bool SolidTile3(int i, int j);

/// Something can stand on the tile; true for a cell that is not loaded.
bool SolidTileAllowBottomSlope(int i, int j);
/// Something can hang from the tile; true for a cell that is not loaded.
bool SolidTileAllowTopSlope(int i, int j);
/// A block whose right face is whole.
bool SolidTileAllowLeftSlope(int i, int j);
/// A block whose left face is whole.
bool SolidTileAllowRightSlope(int i, int j);
/// A full solid block to which things may attach; true for a cell that is not loaded.
bool SolidTileNoAttach(int i, int j);

/// No tile, or an actuated one.
bool TileEmpty(int i, int j);
/// A solid tile of any shape, platforms included; true for a cell that is not loaded.
bool ActiveAndWalkableTile(int i, int j);
/// A rope, or a platform or a track that a rope passes through.
bool IsRope(int x, int y);
/// Whether a platform's frame is one with a level top.
bool PlatformProperTopFrame(int frameX);
bool IsLockedDoor(Tile t);
bool IsLockedDoor(int x, int y);

} // namespace sod::WorldGen
