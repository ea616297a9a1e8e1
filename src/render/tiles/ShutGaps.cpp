#include "render/tiles/ShutGaps.h"

#include "game/state/TileProperties.h"
#include "game/world/framing/Framing.h"
#include "render/tiles/TileDrawInfo.h"
#include "render/tiles/TileDrawTexture.h"
#include "render/tiles/Veins.h"

namespace sod {
namespace {

struct Way {
    int side;
    int opposite;
    Point step;
};

constexpr int kAllSides = Framing::kAbove | Framing::kBelow | Framing::kLeftOf | Framing::kRightOf;
constexpr Way kWays[] = {{Framing::kAbove, Framing::kBelow, {0, -1}},
                         {Framing::kBelow, Framing::kAbove, {0, 1}},
                         {Framing::kLeftOf, Framing::kRightOf, {-1, 0}},
                         {Framing::kRightOf, Framing::kLeftOf, {1, 0}}};

/// The sides of its cell that the block leaves open, at least in part.
int CutSides(Tile tile) {
    if (tile.halfBrick()) {
        return Framing::kAbove | Framing::kLeftOf | Framing::kRightOf;
    }
    return (tile.topSlope() ? Framing::kAbove : 0) | (tile.bottomSlope() ? Framing::kBelow : 0) |
           (tile.leftSlope() ? Framing::kLeftOf : 0) | (tile.rightSlope() ? Framing::kRightOf : 0);
}

bool IsWildGround(Tile tile) {
    return tile.active() && !tile.inActive() && !tile.invisibleBlock() && tile.color() == 0 &&
           Main::tileSolid[tile.type()] && !Main::tileSolidTop[tile.type()] && !Main::wallHouse[tile.wall()] &&
           (IsVein(tile.type()) || SoilOf(tile.type()));
}

/// Follows the gap from cell to cell, but not back through the side that it came from.
bool IsGapShut(int x, int y, int from, int furthest) {
    const Tile tile = TileData::Safe(x, y);
    if (furthest == 0 || !IsWildGround(tile)) {
        return false;
    }
    const int cut = CutSides(tile) & ~from;
    for (const Way& way : kWays) {
        if ((cut & way.side) == 0) {
            continue;
        }
        const Point next(x + way.step.X, y + way.step.Y);
        const Tile beyond = TileData::Safe(next.X, next.Y);
        const bool runsOn = (CutSides(beyond) & way.opposite) != 0;
        if (!IsWildGround(beyond) || (runsOn && !IsGapShut(next.X, next.Y, way.opposite, furthest - 1))) {
            return false;
        }
    }
    return true;
}

/// Bare soil that fills its cell, or nothing.
std::optional<int> WholeSoil(int x, int y) {
    const Tile tile = TileData::Safe(x, y);
    if (!IsWildGround(tile) || tile.blockType() != Tile::Type_Solid) {
        return std::nullopt;
    }
    const int soil = IsVein(tile.type()) ? SoilAround(x, y) : tile.type();
    return SoilOf(soil) == soil ? std::optional(soil) : std::nullopt;
}

} // namespace

bool HasShutGap(int x, int y) {
    constexpr int kFurthest = 4;
    return IsGapShut(x, y, 0, kFurthest);
}

void DrawRimOfHole(const TileDrawInfo& draw) {
    const Point hole(draw.x, draw.y - 1);
    if (const Tile tile = TileData::Safe(hole.X, hole.Y); tile.active() || tile.liquid() > 0) {
        return;
    }
    const std::optional<int> roof = WholeSoil(hole.X, hole.Y - 1);
    const std::optional<int> floor = WholeSoil(draw.x, draw.y);
    if (!roof || !floor || !WholeSoil(hole.X - 1, hole.Y) || !WholeSoil(hole.X + 1, hole.Y)) {
        return;
    }
    // In texels, for each pair of columns.
    using Heights = Array<int, 8>;
    constexpr Heights kHeights[] = {{8, 6, 4, 2, 2, 0, 2, 4}, {4, 4, 2, 0, 2, 4, 4, 6}, {6, 4, 2, 2, 0, 2, 4, 8}};
    /// How much of the straight outline around the hole is covered.
    constexpr int kOutline = 4;
    const Vector2 corner = draw.CellCorner() - Vector2(0, kTileSize);
    for (const bool isRoof : {true, false}) {
        Texture2D* const sheet = TileSheet(isRoof ? *roof : *floor);
        if (!sheet) {
            continue;
        }
        const Color color = draw.light.ColorAt(draw.x, isRoof ? hole.Y - 1 : draw.y);
        const Heights& heights = kHeights[(draw.x * 5 + draw.y * 3 + (isRoof ? 1 : 0)) % 3];
        const Point rim = Framing::FrameJoinedOn(kAllSides & ~(isRoof ? Framing::kBelow : Framing::kAbove), 1);
        const Point ground = Framing::FrameJoinedOn(kAllSides, 1);
        for (int step = 0; step < heights.Length(); step++) {
            const int length = heights[step] + kOutline;
            draw.spriteBatch2.Draw(sheet, corner + Vector2(2 * step, isRoof ? -kOutline : kTileSize - heights[step]),
                                   Rectangle(rim.X + 2 * step, rim.Y + (isRoof ? kTileSize - length : 0), 2, length),
                                   color);
        }
        for (const bool isLeft : {true, false}) {
            const int length = heights[isLeft ? 0 : heights.Length() - 1];
            const Point offset(isLeft ? -kOutline : kTileSize, isRoof ? 0 : kTileSize - length);
            draw.spriteBatch2.Draw(sheet, corner + Vector2(offset.X, offset.Y),
                                   Rectangle(ground.X, ground.Y + offset.Y, kOutline, length), color);
        }
    }
}

} // namespace sod
