// The steps that the placers and checks of all objects share.
#pragma once

#include "game/state/WorldGenFlags.h"
#include "game/world/editing/TilePredicates.h"

namespace sod::WorldGen {

/// From one cell of a sheet to the next: 16 pixels of picture and a gap of 2.
inline constexpr int kFrameStep = 18;

/// The cells of one object, and the frames that they should have.
struct Footprint {
    using CellTest = bool (*)(int x, int y);

    int type = 0;
    int left = 0;
    int top = 0;
    int width = 1;
    int height = 1;
    /// The frame of the top-left cell.
    Point frame{};

    /// The object that the cell belongs to, on a sheet of equal blocks of that size.
    static Footprint Around(int x, int y, int type, int width, int height);

    /// The row under the object.
    int Floor() const { return top + height; }
    /// Which block of the sheet the frame is in.
    int StyleColumn() const { return frame.X / (width * kFrameStep); }
    int StyleRow() const { return frame.Y / (height * kFrameStep); }

    /// Visits the cells column by column, as `action(tile, column, row)`.
    template <class Action>
    void ForEach(Action action) const {
        for (int column = 0; column < width; column++) {
            for (int row = 0; row < height; row++) {
                action(Main::tile(left + column, top + row), column, row);
            }
        }
    }

    /// Whether `test(tile, column, row)` holds for every cell.
    template <class Test>
    bool All(Test test) const {
        bool all = true;
        ForEach([&](Tile tile, int column, int row) { all = all && test(tile, column, row); });
        return all;
    }

    /// Whether `test(x, y)` holds in one row for every column.
    template <class Test>
    bool AllAlong(int y, Test test) const {
        for (int x = left; x < left + width; x++) {
            if (!test(x, y)) {
                return false;
            }
        }
        return true;
    }

    bool Owns(Tile tile) const { return tile.active() && tile.type() == type; }
    bool HasAllCells() const {
        return All([this](Tile tile, int, int) { return Owns(tile); });
    }
    bool IsVacant() const;
    bool IsDry() const;
    bool IsWalled() const;
    /// Every cell holds the type with its proper frame.
    bool IsWhole() const;
    bool StandsOn(CellTest test) const { return AllAlong(Floor(), test); }
    bool HangsFrom(CellTest test) const { return AllAlong(top - 1, test); }
    /// Whole, and on ground that carries every column.
    bool IsStanding() const { return IsWhole() && StandsOn(SolidTileAllowBottomSlope); }

    void Write() const;
    /// Writes the object if its cells are free and `ground` holds under every column.
    bool TryStand(CellTest ground = SolidTile2) const;

    /// Removes the cells that hold the type. False if one withstands, as under a container that holds something.
    bool Kill() const;
    /// Removes the object and drops the item of the style at a cell, once nothing of it is left. False if something is.
    bool Break(Point dropCell, int style = 0) const;
    /// Frames the object's cells and the ring around them.
    void ReframeAround() const;
    /// Keeps the wire signal under way, if there is one, from reaching the object again.
    void SkipWires() const;
    /// Sends the cells to the other machines.
    void Send() const;
};

/// While one lives the checks stand back, since removing a cell frames the rest of its object.
class [[nodiscard]] Demolition {
    ScopedValue<bool> _flag{destroyObject, true};
};

/// Frames a rectangle column by column; all four bounds are included.
void ReframeArea(int left, int top, int right, int bottom);
/// Spawns an item in a box whose corner is a cell's. Does nothing for `ItemID::None`.
void DropAt(Point cell, int item, int stack = 1, Point box = {32, 32});
void PlaySoundAt(int sound, int x, int y);

/// Whether (x, y) is far enough from the world's edges for furniture.
bool IsClearOfEdges(int x, int y);
/// A solid tile of any shape that is not actuated and is no platform.
bool IsCeiling(int x, int y);
/// The top row of a table, a shelf or the like.
bool IsFurnitureTop(int x, int y);
bool IsPlatformAt(int x, int y);
bool IsSnowyGround(int type);
bool IsSandyGround(int type);
/// Plain or hallowed grass, mown or not.
bool IsMeadowGrass(int type);
/// The grass whose green a pile's moss is painted in.
bool IsGreenGrass(int type);

} // namespace sod::WorldGen
