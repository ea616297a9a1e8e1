/*
 * Finds, tests, writes and removes the rectangle of tiles that makes up one object, and holds
 * small helpers for framing, drops, sounds and ground. A Footprint stores just a place, a type and
 * a frame; its queries read the world afresh, so the same one can be asked before and after a
 * change. Writing does not frame anything: callers do that once the object is complete.
 */
#include "game/world/objects/Footprint.h"

#include "content/ids/ItemID.h"
#include "content/ids/TileSets.h"
#include "content/ids/WallID.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Item.h"
#include "game/state/NetMessage.h"
#include "game/state/TileSize.h"
#include "game/world/editing/KillTile.h"
#include "game/world/framing/TileFrame.h"
#include "game/world/objects/ObjectDrops.h"
#include "game/world/wiring/Signal.h"

namespace sod::WorldGen {

Footprint Footprint::Around(int x, int y, int type, int width, int height) {
    const Tile tile = Main::tile(x, y);
    // For a 2 by 3 object, a cell at (10, 20) with frame (54, 72) is sheet column 3, row 4. The
    // remainders 1 and 1 put the corner at (9, 19) and its frame at (36, 54). The cell's type is
    // not compared, so callers still have to test the result.
    const int column = tile.frameX() / kFrameStep;
    const int row = tile.frameY() / kFrameStep;
    const Point frame((column - column % width) * kFrameStep, (row - row % height) * kFrameStep);
    return {type, x - column % width, y - row % height, width, height, frame};
}

bool Footprint::IsVacant() const {
    // The null cell beyond the world's edge looks empty, but cannot be written.
    return All([](Tile tile, int, int) { return !tile.active() && tile != Tile::s_Null; });
}

bool Footprint::IsDry() const {
    return All([](Tile tile, int, int) { return tile.liquid() == 0; });
}

bool Footprint::IsWalled() const {
    return All([](Tile tile, int, int) { return tile.wall() != WallID::None; });
}

bool Footprint::IsWhole() const {
    // Stricter than HasAllCells: a cell of a neighbouring object of the same type fails here by
    // its frame.
    return All([&](Tile tile, int column, int row) {
        return Owns(tile) && tile.frameX() == frame.X + column * kFrameStep &&
               tile.frameY() == frame.Y + row * kFrameStep;
    });
}

void Footprint::Write() const {
    // Sets these three things without testing the cells, so paint, walls and liquid stay as they
    // were.
    ForEach([&](Tile tile, int column, int row) {
        tile.active(true);
        tile.SetFrameXY(frame.X + column * kFrameStep, frame.Y + row * kFrameStep);
        tile.type(type);
    });
}

bool Footprint::TryStand(CellTest ground) const {
    if (!IsVacant() || !StandsOn(ground)) {
        return false;
    }
    Write();
    return true;
}

bool Footprint::Kill() const {
    ForEach([&](Tile tile, int column, int row) {
        if (Owns(tile)) {
            KillTile(left + column, top + row);
        }
    });
    // A second pass over the world, because KillTile may have left a cell standing.
    return All([&](Tile tile, int, int) { return !Owns(tile); });
}

bool Footprint::Break(Point dropCell, int style) const {
    // Lasts until the return, so checks set off by the removal cannot drop the item a second time.
    // A partly surviving object drops nothing here.
    const Demolition demolition;
    const bool isGone = Kill();
    if (isGone) {
        DropAt(dropCell, GetObjectItemDrop(type, style));
    }
    return isGone;
}

void Footprint::ReframeAround() const {
    ReframeArea(left - 1, top - 1, left + width, top + height);
}

void Footprint::SkipWires() const {
    if (Wiring::running) {
        ForEach([&](Tile, int column, int row) { Wiring::SkipWire(left + column, top + row); });
    }
}

void Footprint::Send() const {
    NetMessage::SendTileSquare(-1, left, top, width, height);
}

void ReframeArea(int left, int top, int right, int bottom) {
    // Framing a cell can run its object's check, so a new object must be fully written before this
    // is called.
    for (int x = left; x <= right; x++) {
        for (int y = top; y <= bottom; y++) {
            TileFrame(x, y);
        }
    }
}

void DropAt(Point cell, int item, int stack, Point box) {
    if (item != ItemID::None) {
        Item::NewItem({}, cell.X * kTileSize, cell.Y * kTileSize, box.X, box.Y, item, stack);
    }
}

void PlaySoundAt(int sound, int x, int y) {
    SoundEngine::PlaySound(sound, x * kTileSize, y * kTileSize);
}

bool IsClearOfEdges(int x, int y) {
    constexpr int kMargin = 5;
    return x >= kMargin && x <= Main::maxTilesX - kMargin && y >= kMargin && y <= Main::maxTilesY - kMargin;
}

bool IsCeiling(int x, int y) {
    return SolidOrSlopedTile(x, y);
}

bool IsFurnitureTop(int x, int y) {
    const Tile tile = Main::tile(x, y);
    return tile.nactive() && Main::tileSolidTop[tile.type()] && tile.frameY() == 0;
}

bool IsPlatformAt(int x, int y) {
    // An actuated platform counts too, whereas IsFurnitureTop asks for `nactive`.
    const Tile tile = Main::tile(x, y);
    return tile.active() && TileID::Sets::Platforms[tile.type()];
}

bool IsSnowyGround(int type) {
    return TileID::Sets::Snow[type] || TileID::Sets::Conversion::Ice[type] || type == TileID::BreakableIce ||
           type == TileID::Slush;
}

bool IsSandyGround(int type) {
    using namespace TileID::Sets::Conversion;
    return Sand[type] || HardenedSand[type] || Sandstone[type];
}

bool IsMeadowGrass(int type) {
    return IsGreenGrass(type) || type == TileID::HallowedGrass;
}

bool IsGreenGrass(int type) {
    return type == TileID::Grass || type == TileID::GolfGrass || type == TileID::GolfGrassHallowed;
}

} // namespace sod::WorldGen
