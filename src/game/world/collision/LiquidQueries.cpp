/*
 * Tests boxes and columns of cells against the liquid in the tile grid. The box queries walk a
 * window of cells and stop at the first one that counts, with ReachesLiquid comparing the box with
 * the filled part of a cell. WetCollision and DrownCollision first cut a smaller box out of the
 * one they are given. The column queries turn a cell's amount of liquid into a height in pixels.
 * Of these queries only WetCollision sets `honey` and `shimmer`.
 */
#include "game/world/collision/LiquidQueries.h"

#include "game/state/TileSize.h"
#include "game/world/collision/CellWindow.h"
#include "game/world/editing/TilePredicates.h"

namespace sod::Collision {
namespace {

/// Whether the box reaches into the filled part of a cell of this row.
bool ReachesLiquid(const Box& box, int y, Tile tile) {
    // An amount of 128 leaves the upper 8 pixels of the cell empty. A box that only touches the
    // surface does not reach it.
    const float emptyPixels = (256 - tile.liquid()) / 16.0f;
    const float surface = y * kTileSize + emptyPixels;
    return box.bottom > surface && box.top < surface + (kTileSize - ToInt(emptyPixels));
}

bool WetBy(Tile tile) {
    honey = tile.honey();
    shimmer = tile.shimmer();
    return true;
}

} // namespace

bool WetCollision(Vector2 Position, int Width, int Height) {
    honey = false;
    shimmer = false;

    // A box of 20 by 42 pixels gives a core of 10 by 21, which starts 5 pixels in from the left
    // and 11 down from the top.
    const int coreWidth = Min(Width, 10);
    const int coreHeight = Min(Height / 2, Height);
    const Box core({Position.X + Width / 2 - coreWidth / 2, Position.Y + Height / 2 - coreHeight / 2}, coreWidth,
                   coreHeight);
    const CellWindow window = CellWindow::Overlapped({Position, Width, Height}, core);
    for (int x = window.left; x < window.right; ++x) {
        for (int y = window.top; y < window.bottom; ++y) {
            const Tile tile = Main::tile(x, y);
            if (tile.liquid() != 0) {
                if (ReachesLiquid(core, y, tile)) {
                    // The first cell found decides the flags, going down each column from the
                    // left. Lava counts as wet too, so two false flags do not prove water.
                    return WetBy(tile);
                }
            } else if (tile.active() && tile.slope() != 0 && Main::tile(x, y - 1).liquid() != 0) {
                // A slope holds no liquid itself, but its open half is filled from above.
                return WetBy(Main::tile(x, y - 1));
            }
        }
    }
    return false;
}

bool LavaCollision(Vector2 Position, int Width, int Height) {
    const Box box(Position, Width, Height);
    const CellWindow window = CellWindow::Overlapped(box);
    for (int y = window.top; y < window.bottom; ++y) {
        for (int x = window.left; x < window.right; ++x) {
            const Tile tile = Main::tile(x, y);
            if (tile.liquid() != 0 && tile.lava() && ReachesLiquid(box, y, tile)) {
                return true;
            }
        }
    }
    return false;
}

bool DrownCollision(Vector2 Position, int Width, int Height, float gravDir, bool includeSlopes) {
    const int headWidth = Min(Width, 10);
    Vector2 headCorner(Position.X + Width / 2 - headWidth / 2, Position.Y - 2);
    if (gravDir == -1) {
        headCorner.Y += Height / 2 - 6;
    }
    const Box head(headCorner, headWidth, Min(Height, 12));
    const CellWindow window = CellWindow::Overlapped({Position, Width, Height}, head);
    const int overheadRow = gravDir == 1 ? window.top : window.bottom - 1;

    for (int x = window.left; x < window.right; ++x) {
        for (int y = window.top; y < window.bottom; ++y) {
            const Tile tile = Main::tile(x, y);
            if (tile.liquid() == 0 || tile.lava() || tile.shimmer()) {
                continue;
            }
            // Liquid that shares its cell with a block in the overhead row does not drown. With
            // `includeSlopes`, only a full block is such a ceiling, so liquid in a sloped or half
            // block there counts.
            const bool isCeiling = y == overheadRow && tile.active() && WorldGen::IsBlockType(tile.type()) &&
                                   !(includeSlopes && tile.blockType() != Tile::Type_Solid);
            if (!isCeiling && ReachesLiquid(head, y, tile)) {
                return true;
            }
        }
    }
    return false;
}

bool GetWaterLine(int X, int Y, float& waterLineHeight) {
    waterLineHeight = 0;
    // Liquid two rows up means that the surface lies above the three rows searched below.
    if (Main::tile(X, Y - 2).liquid() != 0) {
        return false;
    }
    for (int row = Y - 1; row <= Y + 1; ++row) {
        if (const int amount = Main::tile(X, row).liquid(); amount != 0) {
            // Measured up from the bottom edge of the cell: an amount of 128 puts the surface 8
            // pixels above it.
            waterLineHeight = static_cast<float>((row + 1) * kTileSize - amount / 16);
            return true;
        }
    }
    return false;
}

bool GetWaterLine(Point cell, float& waterLineHeight) {
    return GetWaterLine(cell.X, cell.Y, waterLineHeight);
}

bool GetWaterLineIterate(int X, int Y, float& waterLineHeight) {
    waterLineHeight = 0;
    // Stops at the first dry cell, or at row 0. A dry start cell does not move, and still succeeds
    // if the cell below it holds liquid.
    while (Y > 0 && Main::tile(X, Y).liquid() != 0) {
        --Y;
    }
    if (Main::tile(X, Y + 1).liquid() == 0) {
        return false;
    }
    waterLineHeight = static_cast<float>((Y + 1) * kTileSize - Main::tile(X, Y).liquid() / 16);
    return true;
}

bool GetWaterLineIterate(Point cell, float& waterLineHeight) {
    return GetWaterLineIterate(cell.X, cell.Y, waterLineHeight);
}

} // namespace sod::Collision
