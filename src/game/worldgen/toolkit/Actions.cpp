/*
 * Does the work of the chain links that edit, count or draw a cell. A link acts on its cell first
 * and then calls UnitApply, which notes the offset from the origin in the link's output set, if
 * one is set, and runs the next link. Later links therefore see the tile as the earlier ones left
 * it, and the result that travels back is normally that of the rest of the chain. A link that
 * turns a cell down returns without calling UnitApply, so the cell is neither recorded nor passed
 * on.
 */
#include "game/worldgen/toolkit/Actions.h"

#include "content/assets/TextureAssets.h"
#include "content/ids/WallID.h"
#include "content/ids/WorldInteractionIDs.h"
#include "framework/graphics/SpriteBatch.h"
#include "game/state/Dice.h"
#include "game/state/GenRandom.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/RandomUtils.h"
#include "game/state/TileSize.h"
#include "game/world/editing/PlaceTile.h"
#include "game/world/editing/SlopeTile.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/framing/TileFrame.h"
#include "game/world/objects/Stalactites.h"
#include "game/world/tiles/Cells.h"
#include "game/world/tiles/Tile.h"
#include "game/world/tiles/TileDataType.h"
#include "game/worldgen/GenVars.h"
#include "game/worldgen/toolkit/WorldUtils.h"

namespace sod {

namespace Actions {
namespace {

// Clearing first keeps the old cell's wall, paint, slope and liquid from surviving under the new
// tile. A caller that wants any of them back must read it before this call.
void Replace(int x, int y, int type) {
    Main::tile(x, y).Clear(TileDataType::Tile | TileDataType::TilePaint | TileDataType::Wall | TileDataType::WallPaint |
                           TileDataType::Liquid | TileDataType::Slope);
    Cells::Put(x, y, type);
}

} // namespace

bool Clear::Apply(Point origin, int x, int y) const {
    Main::tile(x, y).ClearEverything();
    return UnitApply(origin, x, y);
}

bool ClearMetadata::Apply(Point origin, int x, int y) const {
    Main::tile(x, y).ClearMetadata();
    return UnitApply(origin, x, y);
}

// Writes the wall id alone and requests no reframing; ClearWall is the link that takes a framing
// flag.
bool RemoveWall::Apply(Point origin, int x, int y) const {
    Main::tile(x, y).wall(WallID::None);
    return UnitApply(origin, x, y);
}

bool ClearTile::Apply(Point origin, int x, int y) const {
    WorldUtils::ClearTile(x, y, _frameNeighbors);
    return UnitApply(origin, x, y);
}

bool ClearWall::Apply(Point origin, int x, int y) const {
    WorldUtils::ClearWall(x, y, _frameNeighbors);
    return UnitApply(origin, x, y);
}

bool SetFrames::Apply(Point origin, int x, int y) const {
    WorldUtils::TileFrame(x, y, _frameNeighbors);
    return UnitApply(origin, x, y);
}

// The side chain finishes with this cell before the main chain gets it, so the main chain sees its
// edits. Its result is dropped, and both get the same origin.
bool ContinueWrapper::Apply(Point origin, int x, int y) const {
    _action->Apply(origin, x, y);
    return UnitApply(origin, x, y);
}

// Counts arrivals, not distinct cells: a cell that comes down the chain twice adds two, and a
// rejection further on takes nothing back.
bool Count::Apply(Point origin, int x, int y) const {
    ++*_count;
    return UnitApply(origin, x, y);
}

bool Custom::Apply(Point origin, int x, int y) const {
    // Kept in a variable, and tested last, so that a success here can't short-circuit the rest of
    // the chain.
    const bool succeeded = _perUnit(x, y);
    return UnitApply(origin, x, y) || succeeded;
}

bool DebugDraw::Apply(Point origin, int x, int y) const {
    // Cell coordinates become world pixels, and subtracting the screen position turns those into
    // screen pixels.
    const Rectangle box(x * kTileSize - ToInt(Main::screenPosition().X),
                        y * kTileSize - ToInt(Main::screenPosition().Y), 16, 16);
    _spriteBatch->Draw(TextureAssets::MagicPixel.Value(), box, _color);
    return UnitApply(origin, x, y);
}

bool HalfBlock::Apply(Point origin, int x, int y) const {
    Main::tile(x, y).halfBrick(_value);
    return UnitApply(origin, x, y);
}

// Nothing here checks whether the tile was placed; the cell goes down the chain either way.
bool PlaceTile::Apply(Point origin, int x, int y) const {
    WorldGen::PlaceTile(x, y, _type, true, false, -1, _style);
    return UnitApply(origin, x, y);
}

bool PlaceWall::Apply(Point origin, int x, int y) const {
    Main::tile(x, y).wall(_type);
    WorldGen::SquareWallFrame(x, y, true);
    // The four cells that share an edge with this one are reframed too, since their walls now
    // border a different one.
    if (_neighbors) {
        for (const Point step : {Point(1, 0), Point(-1, 0), Point(0, -1), Point(0, 1)}) {
            WorldGen::SquareWallFrame(x + step.X, y + step.Y, true);
        }
    }
    return UnitApply(origin, x, y);
}

bool SetLiquid::Apply(Point origin, int x, int y) const {
    Main::tile(x, y).liquidType(_type);
    Main::tile(x, y).liquid(_value);
    return UnitApply(origin, x, y);
}

bool SetSlope::Apply(Point origin, int x, int y) const {
    WorldGen::SlopeTile(x, y, _slope);
    return UnitApply(origin, x, y);
}

bool SetTile::Apply(Point origin, int x, int y) const {
    Replace(x, y, _type);
    // The neighbour flag counts only when self framing is on, so the default pair of false and
    // true frames nothing.
    if (_doFraming) {
        WorldUtils::TileFrame(x, y, _doNeighborFraming);
    }
    return UnitApply(origin, x, y);
}

bool SetTileKeepWall::Apply(Point origin, int x, int y) const {
    const Tile tile = Main::tile(x, y);
    // Id and frame are read before Replace, which wipes the wall. Wall paint is not carried over.
    const int wall = tile.wall();
    const Point wallFrame(tile.wallFrameX(), tile.wallFrameY());
    Replace(x, y, _type);
    if (wall != WallID::None) {
        tile.wall(wall);
        tile.wallFrameX(wallFrame.X);
        tile.wallFrameY(wallFrame.Y);
    }
    if (_doFraming) {
        WorldUtils::TileFrame(x, y, _doNeighborFraming);
    }
    return UnitApply(origin, x, y);
}

// Cells with the same x + y share a band, and the pattern repeats every 26 cells. Bands climb to
// 12 and fall again, and the clamp keeps the step within 1 to 12, giving DeepRedPaint and the
// eleven ids after it. For x = 60 and y = 7, 8 + 7 gives band 15, then 24 - 15 = 9, so the paint
// is DeepRedPaint + 8.
int SetTileAndWallRainbowPaint::GetPaintIDForPosition(int x, int y) {
    const int band = (x % 52 + y % 52) % 26;
    return PaintID::DeepRedPaint - 1 + Clamp(band < 13 ? band : 24 - band, 1, 12);
}

bool SetTileAndWallRainbowPaint::Apply(Point origin, int x, int y) const {
    const int paint = GetPaintIDForPosition(x, y);
    Main::tile(x, y).color(paint);
    Main::tile(x, y).wallColor(paint);
    return UnitApply(origin, x, y);
}

bool Smooth::Apply(Point origin, int x, int y) const {
    Tile::SmoothSlope(x, y, _applyToNeighbors);
    return UnitApply(origin, x, y);
}

bool SwapSolidTile::Apply(Point origin, int x, int y) const {
    if (!WorldGen::SolidTile(x, y)) {
        // The rest of the chain is skipped in either case; IgnoreFailures only changes the result
        // reported.
        return Fail();
    }
    Main::tile(x, y).ResetToType(_type);
    return UnitApply(origin, x, y);
}

TileScanner& TileScanner::Output(Counts& results) {
    _tileCounts = &results;
    // Listed types start at zero, and try_emplace leaves counts that are already there. Apply
    // counts any type found in the table, so other keys of the caller's are counted as well. The
    // table must outlive the scanner and its copies.
    for (const int type : _tileIds) {
        results.try_emplace(type, 0);
    }
    return *this;
}

int TileScanner::GetCount(int tileId) const {
    const auto found = _tileCounts->find(tileId);
    return found == _tileCounts->end() ? -1 : found->second;
}

bool TileScanner::Apply(Point origin, int x, int y) const {
    // A lookup with find never adds an entry, so unlisted types stay out of the table and GetCount
    // can still answer -1 for them.
    const auto found = _tileCounts->find(Main::tile(x, y).type());
    if (Main::tile(x, y).active() && found != _tileCounts->end()) {
        found->second++;
    }
    return UnitApply(origin, x, y);
}

} // namespace Actions

bool ActionGrass::Apply(Point origin, int x, int y) const {
    if (Main::tile(x, y).active() || Main::tile(x, y - 1).active()) {
        // A plain false, so IgnoreFailures has no effect on this rejection.
        return false;
    }
    WorldGen::PlaceTile(x, y, Utils::SelectRandom(WorldGen::genRand(), {TileID::Plants, TileID::Plants2}), true);
    return UnitApply(origin, x, y);
}

bool ActionStalagtite::Apply(Point origin, int x, int y) const {
    WorldGen::PlaceTight(x, y);
    return UnitApply(origin, x, y);
}

bool ActionPlaceStatue::Apply(Point origin, int x, int y) const {
    const Point16 statue =
        GenVars::statueList[_statueIndex == -1 ? GenDice::Next(2, GenVars::statueList.Count()) : _statueIndex];
    WorldGen::PlaceTile(x, y, statue.X, true, false, -1, statue.Y);
    return UnitApply(origin, x, y);
}

bool ActionVines::Apply(Point origin, int x, int y) const {
    const int length = GenDice::Between(_minLength, _maxLength);
    int hung = 0;
    // Stops early at the first occupied cell. With a length of 8 and a tile at y + 3, three pieces
    // are hung, at y to y + 2, and the link still succeeds. Only the top cell is passed on.
    for (; hung < length && !Main::tile(x, y + hung).active(); hung++) {
        Cells::Put(x, y + hung, _vineId);
    }
    return hung > 0 && UnitApply(origin, x, y);
}

} // namespace sod
