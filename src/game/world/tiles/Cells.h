// Small questions and raw edits that generation asks and makes everywhere. Nothing here reframes a cell.
#pragma once

#include "base/utils/AnyOf.h"
#include "content/ids/WallID.h"
#include "game/state/WorldSize.h"
#include "game/world/tiles/Tile.h"

namespace sod::Cells {

/// The four side neighbours: left, right, above, below.
inline constexpr Point kSides[] = {{-1, 0}, {1, 0}, {0, -1}, {0, 1}};

inline int WorldArea() {
    return Main::maxTilesX * Main::maxTilesY;
}

/// The world's width in small worlds.
inline double WidthScale() {
    return Main::maxTilesX / 4200.0;
}

/// Whether a column lies strictly between two shares of the world's width.
inline bool InBand(int x, double from, double to) {
    return x > Main::maxTilesX * from && x < Main::maxTilesX * to;
}

/// Whether the cell has a tile of one of the types. An emptied cell keeps its type, but holds nothing.
inline bool Holds(int x, int y, std::integral auto... types) {
    const Tile tile = Main::tile(x, y);
    return tile.active() && IsAnyOf(tile.type(), {types...});
}

inline void Put(int x, int y, int type) {
    const Tile tile = Main::tile(x, y);
    tile.type(type);
    tile.active(true);
}

/// Takes away a slope or half height.
inline void Flatten(int x, int y) {
    const Tile tile = Main::tile(x, y);
    tile.sTileHeader(tile.sTileHeader() & ~(Tile::kSlopeMask | Tile::kHalfBrickBit));
}

inline void FillWithLava(int x, int y) {
    Main::tile(x, y).liquid(255);
    Main::tile(x, y).lava(true);
}

/// The first row from `from` down that has a tile, or the first that is not above `limit`.
inline int Ground(int x, int from, double limit) {
    int y = from;
    while (y < limit && !Main::tile(x, y).active()) {
        y++;
    }
    return y;
}

/// Whether `test` holds for a cell of the box, whose edges are included. Goes column by column.
bool Any(int left, int top, int right, int bottom, auto test) {
    for (int x = left; x <= right; x++) {
        for (int y = top; y <= bottom; y++) {
            if (test(x, y)) {
                return true;
            }
        }
    }
    return false;
}

bool AnyAround(int x, int y, int radius, auto test) {
    return Any(x - radius, y - radius, x + radius, y + radius, test);
}

/// Visits the box, whose edges are included, column by column.
void ForEach(int left, int top, int right, int bottom, auto visit) {
    for (int x = left; x <= right; x++) {
        for (int y = top; y <= bottom; y++) {
            visit(x, y);
        }
    }
}

void ForArea(Rectangle area, auto visit) {
    ForEach(area.X, area.Y, area.Right() - 1, area.Bottom() - 1, visit);
}

/// Visits every cell that is at least `margin` from the world's edges.
void ForWorld(int margin, auto visit) {
    ForEach(margin, margin, Main::maxTilesX - margin - 1, Main::maxTilesY - margin - 1, visit);
}

/// Visits the cells of the world in the square that reaches `half` to each side of a point.
void ForBrush(Vector2D centre, double half, auto visit) {
    ForEach(Max(0, ToInt(centre.X - half)), Max(0, ToInt(centre.Y - half)),
            Min(Main::maxTilesX, ToInt(centre.X + half)) - 1, Min(Main::maxTilesY, ToInt(centre.Y + half)) - 1, visit);
}

inline double Taxicab(int x, int y, Vector2D centre) {
    return Abs(x - centre.X) + Abs(y - centre.Y);
}

inline double Distance(int x, int y, Vector2D centre) {
    return Vector2D::Distance({x, y}, centre);
}

inline bool HasOpenSide(int x, int y) {
    return !Main::tile(x - 1, y).active() || !Main::tile(x + 1, y).active() || !Main::tile(x, y - 1).active() ||
           !Main::tile(x, y + 1).active();
}

/// Whether the cell or one of the eight around it is without a tile.
inline bool IsExposed(int x, int y) {
    return AnyAround(x, y, 1, [](int i, int j) { return !Main::tile(i, j).active(); });
}

/// Whether a gap without walls starts at the cell that is tall enough to count as the open air.
inline bool IsUnderOpenSky(int x, int y) {
    const auto isWalled = [](int i, int j) { return Main::tile(i, j).wall() != WallID::None; };
    return !Any(x, y, x, y + 4, isWalled) && !Any(x - 2, y, x + 2, y, isWalled) && Ground(x, y, y + 4) == y + 4;
}

/// Whether one of the first `count` recorded columns is nearer to x than `distance`.
bool AnyColumnWithin(const auto& columns, int count, int x, int distance) {
    return std::any_of(columns.begin(), columns.begin() + count,
                       [&](int column) { return Abs(column - x) < distance; });
}

/// Writes a whole object of plain 18-pixel frames, whatever was there.
inline void Stamp(Point corner, Point size, int type, Point firstFrame = {}) {
    for (int i = 0; i < size.X; i++) {
        for (int j = 0; j < size.Y; j++) {
            Put(corner.X + i, corner.Y + j, type);
            Main::tile(corner.X + i, corner.Y + j).SetFrameXY(firstFrame.X + i * 18, firstFrame.Y + j * 18);
        }
    }
}

} // namespace sod::Cells
