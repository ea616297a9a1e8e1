/*
 * Finds the gaps that slopes and half blocks leave inside natural ground, and draws soil into the
 * corners of small dry holes and around posts. HasShutGap lets IsGapShut trace a gap through the
 * cut cells and falls back on IsGapDam, which looks for liquid on one side only.
 * DrawRimsOfDryHoles starts from one drawn tile, picks the open cells above and below it, and
 * passes them to DrawRimOfHole. IsWildGround decides what counts as natural, while BareSoil and
 * WholeSoil choose whose sheet is drawn. Nothing is kept between calls, so answers follow the
 * tiles as they stand.
 */
#include "render/tiles/ShutGaps.h"

#include "content/ids/TileSets.h"
#include "framework/graphics/SpriteBatch.h"
#include "game/state/TileProperties.h"
#include "game/state/TileSize.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/framing/Framing.h"
#include "render/tiles/LightView.h"
#include "render/tiles/TileDrawInfo.h"
#include "render/tiles/TileDrawTexture.h"
#include "render/tiles/Veins.h"

namespace sod {
namespace {

// One step to a neighbour: the side it leaves by, the side of the neighbour that it enters by, and
// the offset, with y growing downwards.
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

// Paint, a house wall behind, actuation or an invisible coating rules a block out, as does a type
// that is neither vein nor soil.
bool IsWildGround(Tile tile) {
    return tile.active() && !tile.inActive() && !tile.invisibleBlock() && tile.color() == 0 &&
           Main::tileSolid[tile.type()] && !Main::tileSolidTop[tile.type()] && !Main::wallHouse[tile.wall()] &&
           (IsVein(tile.type()) || SoilOf(tile.type()));
}

/// Follows the gap from cell to cell, but not back through the side that it came from.
bool IsGapShut(int x, int y, int from, int furthest) {
    // The gap is shut when each cut side, apart from `from`, meets wild ground. If the neighbour's
    // facing side is whole, the gap ends there; if that is cut too, the search goes on in the
    // neighbour. An uncut block has no side to test and can come out as shut, so IsShutIn checks
    // the shape first.
    const Tile tile = TileData::Safe(x, y);
    // The budget drops by one per cell, which also ends the search where cuts form a ring.
    // Starting from 4, a fifth cut cell in a row is reached with 0, and the gap counts as open.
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

/// Whether two blocks that touch at a corner hold liquid back there, though their slopes leave a gap in between.
bool IsGapDam(int x, int y) {
    const Tile tile = TileData::Safe(x, y);
    if (tile.slope() == 0 || !IsWildGround(tile)) {
        return false;
    }
    // The block's two cut sides face these cells. For a block at (10, 10) cut at its top and left
    // they are (9, 10) and (10, 9), and the block across the corner is (9, 9).
    const Point beside(x + (tile.leftSlope() ? -1 : 1), y);
    const Point beyond(x, y + (tile.topSlope() ? -1 : 1));
    const bool isWet = TileData::Safe(beside.X, beside.Y).liquid() > 0;
    // Exactly one of the two open cells must hold liquid; with both wet or both dry there is
    // nothing to hold back.
    return isWet != (TileData::Safe(beyond.X, beyond.Y).liquid() > 0) &&
           !WorldGen::SolidOrSlopedTile(beside.X, beside.Y) && !WorldGen::SolidOrSlopedTile(beyond.X, beyond.Y) &&
           IsWildGround(TileData::Safe(beside.X, beyond.Y));
}

/// Bare soil, or nothing.
std::optional<int> BareSoil(int x, int y) {
    const Tile tile = TileData::Safe(x, y);
    if (!IsWildGround(tile)) {
        return std::nullopt;
    }
    // A vein takes the soil around it. The comparison then keeps only types that are their own
    // soil, so one that SoilOf maps to another type yields nothing.
    const int soil = IsVein(tile.type()) ? SoilAround(x, y) : tile.type();
    return SoilOf(soil) == soil ? std::optional(soil) : std::nullopt;
}

/// Bare soil that fills its cell, or nothing.
std::optional<int> WholeSoil(int x, int y) {
    return TileData::Safe(x, y).blockType() == Tile::Type_Solid ? BareSoil(x, y) : std::nullopt;
}

/// How much of the straight outline around a hole is covered.
constexpr int kOutline = 4;

/// The soil closes up to the post, which leaves an art pixel free at each side.
void DrawGroundAroundPost(SpriteBatch& batch, Vector2 corner, int x, int y, const LightView& light) {
    constexpr int kGap = 2;
    const auto draw = [&](Point cell, int sides, Point offset, Point size) {
        const std::optional<int> soil = WholeSoil(cell.X, cell.Y);
        if (Texture2D* const sheet = soil ? TileSheet(*soil) : nullptr) {
            const Point frame = Framing::FrameJoinedOn(sides, 1);
            batch.Draw(sheet, corner + offset.ToVector2(), Rectangle(frame.X, frame.Y, size.X, size.Y),
                       light.ColorAt(cell.X, cell.Y));
        }
    };
    // Each strip is 6 texels wide: 4 cover the neighbour's outline and 2 reach into the post's
    // cell. With no solid block above the neighbour, its frame keeps the upper outline.
    for (const int side : {-1, 1}) {
        const bool isTop = !WorldGen::SolidOrSlopedTile(x + side, y - 1);
        draw({x + side, y}, isTop ? kAllSides & ~Framing::kAbove : kAllSides,
             {side < 0 ? -kOutline : kTileSize - kGap, 0}, {kOutline + kGap, kTileSize});
    }
    draw({x, y + 1}, kAllSides, {0, kTileSize}, {kTileSize, kOutline});
}

} // namespace

bool HasShutGap(int x, int y) {
    constexpr int kFurthest = 4;
    return IsGapShut(x, y, 0, kFurthest) || IsGapDam(x, y);
}

bool IsSmallHole(int x, int y) {
    constexpr int kMost = 12;
    // Most holes are large, and nearly all of those already are along one row and one column.
    int crossed = 1;
    // Counts the start cell and the open cells in straight lines from it, summed over all four
    // ways. The thirteenth ends the walk, so it cannot run on through open sky.
    for (const Way& way : kWays) {
        for (Point next = Point(x, y) + way.step; !WorldGen::SolidOrSlopedTile(next.X, next.Y);
             next = next + way.step) {
            if (++crossed > kMost) {
                return false;
            }
        }
    }
    // A flood fill in which one array is both the queue and the record of cells seen. It ends when
    // `index` catches up with `count`.
    Array<Point, kMost> cells{Point(x, y)};
    int count = 1;
    for (int index = 0; index < count; index++) {
        for (const Way& way : kWays) {
            const Point next = cells[index] + way.step;
            const auto known = std::span(cells.data(), count);
            if (WorldGen::SolidOrSlopedTile(next.X, next.Y) || std::ranges::find(known, next) != known.end()) {
                continue;
            }
            // Has to come before the write below, as the array holds 12 cells. A hole of exactly
            // 12 passes, and a new thirteenth cell makes it too large.
            if (count == kMost) {
                return false;
            }
            cells[count++] = next;
        }
    }
    // A single solid neighbour that is not wild ground, such as a painted block, disqualifies the
    // whole hole.
    return std::ranges::all_of(std::span(cells.data(), count), [](Point cell) {
        return std::ranges::all_of(kWays, [cell](const Way& way) {
            const Tile tile = TileData::Safe(cell.X + way.step.X, cell.Y + way.step.Y);
            return !WorldGen::SolidOrSlopedTile(tile) || IsWildGround(tile);
        });
    });
}

bool IsPostInGround(int x, int y) {
    const Tile tile = TileData::Safe(x, y);
    return tile.active() && TileID::Sets::IsBeam[tile.type()] && !tile.invisibleBlock() && WholeSoil(x - 1, y) &&
           WholeSoil(x + 1, y);
}

void DrawRimOfHole(SpriteBatch& batch, Vector2 corner, int x, int y, const LightView& light) {
    const bool isHalf = TileData::Safe(x, y).halfBrick();
    const bool canBeShallow = !isHalf && !WorldGen::SolidOrSlopedTile(x, y - 1);
    const auto isLowBank = [&](int column) {
        // A half block beside the hole serves as a bank only where no solid block lies above the
        // hole.
        return canBeShallow && TileData::Safe(column, y).halfBrick() && BareSoil(column, y);
    };
    const bool hasLeft = WholeSoil(x - 1, y) || isLowBank(x - 1);
    const bool hasRight = WholeSoil(x + 1, y) || isLowBank(x + 1);
    if (!hasLeft && !hasRight) {
        return;
    }
    // In texels, for each pair of columns. The shape of a corner reaches half as far as that of a whole cell.
    using Heights = Array<int, 8>;
    // With walls on both sides the soil sinks towards the middle and climbs again. The second
    // table is for one wall; for a right one it is read backwards, so step 7 takes entry 0.
    constexpr Heights kHeights[] = {{8, 6, 4, 2, 2, 0, 2, 4}, {4, 4, 2, 0, 2, 4, 4, 6}, {6, 4, 2, 2, 0, 2, 4, 8}};
    constexpr Heights kLeftHeights[] = {{8, 4, 2, 2, 0, 0, 0, 0}, {6, 4, 2, 0, 0, 0, 0, 0}, {4, 4, 2, 2, 0, 0, 0, 0}};
    // Over a half block, or between some, the hole is half as deep.
    const int highest = isHalf || isLowBank(x - 1) || isLowBank(x + 1) ? 4 : 8;
    const int floor = isHalf ? kTileSize / 2 : kTileSize;
    for (const bool isRoof : {true, false}) {
        if (isRoof && isHalf) {
            continue;
        }
        const int row = isRoof ? y - 1 : isHalf ? y : y + 1;
        const std::optional<int> soil = isHalf ? BareSoil(x, y) : WholeSoil(x, row);
        Texture2D* const sheet = soil ? TileSheet(*soil) : nullptr;
        if (!sheet) {
            continue;
        }
        const Color color = light.ColorAt(x, row);
        // The place picks the shape, so a hole looks the same each time it is drawn. With x = 10
        // and y = 4 the floor gets 62 % 3 = 2 and the roof 63 % 3 = 0.
        const int shape = (x * 5 + y * 3 + (isRoof ? 1 : 0)) % 3;
        const auto heightAt = [&](int step) {
            const int height =
                hasLeft && hasRight ? kHeights[shape][step] : kLeftHeights[shape][hasLeft ? step : 7 - step];
            return Min(height, highest);
        };
        const Point rim = Framing::FrameJoinedOn(kAllSides & ~(isRoof ? Framing::kBelow : Framing::kAbove), 1);
        const Point ground = Framing::FrameJoinedOn(kAllSides, 1);
        for (int step = 0; step < 8; step++) {
            const int height = heightAt(step);
            const int length = height + kOutline;
            if (height > 0) {
                // The strip hides the old outline and brings a new one to the soil's edge. On the
                // floor of a 16-texel cell, height 8 runs from 8 to 20 and is cut from the top of
                // the frame, where the open side is; a roof is cut from the bottom.
                batch.Draw(sheet, corner + Vector2(2 * step, isRoof ? -kOutline : floor - height),
                           Rectangle(rim.X + 2 * step, rim.Y + (isRoof ? kTileSize - length : 0), 2, length), color);
            }
        }
        // Plain ground as tall as the rim at the wall covers the wall's own outline, which would
        // otherwise part the new soil from it.
        for (const bool isLeft : {true, false}) {
            if (!(isLeft ? hasLeft : hasRight)) {
                continue;
            }
            const int length = heightAt(isLeft ? 0 : 7);
            const Point offset(isLeft ? -kOutline : kTileSize, isRoof ? 0 : floor - length);
            batch.Draw(sheet, corner + Vector2(offset.X, offset.Y),
                       Rectangle(ground.X, ground.Y + offset.Y, kOutline, length), color);
        }
    }
}

void DrawRimsOfDryHoles(const TileDrawInfo& draw) {
    const auto isWild = [](int x, int y) { return IsWildGround(TileData::Safe(x, y)); };
    const auto drawRim = [&](int y) {
        const Tile hole = TileData::Safe(draw.x, y);
        const bool isCorner = !hole.active() && (isWild(draw.x - 1, y) || isWild(draw.x + 1, y));
        // A notch one cell high is no hole, but as square.
        const auto isNotch = [&] { return isWild(draw.x, y - 1) && isWild(draw.x, y + 1); };
        if (isCorner && hole.liquid() == 0 && (isNotch() || IsSmallHole(draw.x, y))) {
            DrawRimOfHole(draw.spriteBatch2, draw.CellCorner() + Vector2(0, (y - draw.y) * kTileSize), draw.x, y,
                          draw.light);
        }
    };
    // The post is drawn from its left neighbour, which is this tile, so the corner moves one cell
    // to the right.
    if (IsPostInGround(draw.x + 1, draw.y)) {
        DrawGroundAroundPost(draw.spriteBatch2, draw.CellCorner() + Vector2(kTileSize, 0), draw.x + 1, draw.y,
                             draw.light);
    }
    drawRim(draw.y - 1);
    // An active tile two rows down has this same hole above it, so the hole is left to that tile;
    // otherwise both would lay the rim.
    if (!TileData::Safe(draw.x, draw.y + 2).active()) {
        drawRim(draw.y + 1);
    }
}

} // namespace sod
