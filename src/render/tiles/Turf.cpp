/*
 * Fits the edges of grass to what lies around them, so that turf neither borders on foreign soil
 * like open air nor stops abruptly at bare ground. TurnTurfToAir replaces the frame held in the
 * draw info and so affects only what is drawn from it afterwards. The other two entry points lay
 * extra strips over bare soil and beside half blocks. All of them read the neighbouring cells and
 * leave the tiles themselves unchanged.
 */
#include "render/tiles/Turf.h"

#include "content/ids/TileSets.h"
#include "game/state/TileProperties.h"
#include "game/state/TileSize.h"
#include "game/state/WorldSize.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/framing/Framing.h"
#include "game/world/tiles/Soil.h"
#include "render/tiles/TileDrawInfo.h"
#include "render/tiles/TileDrawTexture.h"
#include "render/tiles/TilePaintSystemV2.h"
#include "render/tiles/Veins.h"

namespace sod {
namespace {

using WorldGen::IsBlock;

constexpr int kAllSides = Framing::kAbove | Framing::kBelow | Framing::kLeftOf | Framing::kRightOf;

bool IsGrassOn(Tile tile, int soil) {
    return IsBlock(tile) && WorldGen::SoilOfGrass(tile.type()) == soil;
}

/// What the grass of another cell shows in this one, in the paint that it has there. `part` is measured from the
/// corner.
void DrawGrassOf(const TileDrawInfo& draw, Tile grass, Rectangle part, Point source) {
    // A type without a sheet draws nothing. The paint is that of the grass, while the light is
    // that of the cell being drawn on.
    if (Texture2D* const sheet = TileSheet(grass.type())) {
        const PaintScope painted(draw.spriteBatch2, TilePaintSystemV2::GetTileEffect(grass.type(), 0, grass.color()));
        draw.spriteBatch2.Draw(sheet, draw.CellCorner() + Vector2(part.X, part.Y),
                               Rectangle(source.X, source.Y, part.Width, part.Height), draw.finalColor);
    }
}

/// How far below the top of its cell the ground begins at a column of texels.
int DepthOfGround(Tile tile, int column) {
    // At column 4 a right slope begins 4 deep and a left one 10, so grass laid at this depth
    // follows the slant.
    return tile.halfBrick() ? 8 : !tile.topSlope() ? 0 : tile.rightSlope() ? column : kTileSize - 2 - column;
}

/// Where grass ends at a step of bare soil, it hangs down the step, climbs it and bends into its foot.
void DrawTurfAtStep(const TileDrawInfo& draw) {
    const Tile own = draw.tileCache;
    if (own.blockType() != Tile::Type_Solid) {
        return;
    }
    // In texels, from the grass onward.
    constexpr Array<int, 8> kWidths{8, 8, 6, 8, 6, 4, 4, 2};
    constexpr Array<int, 4> kHeights{8, 6, 6, 2};
    constexpr int kOutline = 4;
    const auto at = [&](int across, int down) { return TileData::Safe(draw.x + across, draw.y + down); };
    const Tile above = at(0, -1);
    for (const int side : {-1, 1}) {
        const bool isLeft = side < 0;
        const Tile beside = at(side, 0);
        // Each piece is cut from the frame at the same offset at which it lands in the cell. The
        // side missing from `joined` is the one where the frame shows its edge; `skipped` reads
        // further down, past the outline.
        const auto draws = [&](Tile grass, Rectangle part, int joined, int skipped = 0) {
            const Point frame = Framing::FrameJoinedOn(joined, 1);
            DrawGrassOf(draw, grass, part, {frame.X + part.X, frame.Y + part.Y + skipped});
        };
        if (IsBlock(beside)) {
            // The foot of a step: the grass beside has open air over it while a block stands on
            // this cell. Columns of 8, 6, 6 and 2 texels lead from the shared edge inward. Any
            // other block beside covers this face, so the side ends here either way.
            if (IsBlock(above) && !IsBlock(at(side, -1)) && beside.blockType() == Tile::Type_Solid &&
                IsGrassOn(beside, draw.typeCache)) {
                for (int step = 0; step < kHeights.Length(); step++) {
                    draws(beside, {isLeft ? 2 * step : kTileSize - 2 - 2 * step, 0, 2, kHeights[step]},
                          kAllSides & ~Framing::kAbove, kOutline);
                }
            }
            continue;
        }
        // Grass above has precedence over grass at the foot, so a step with both is covered from
        // the top only.
        const bool hangs = IsGrassOn(above, draw.typeCache);
        const Tile foot = at(side, 1);
        if (!hangs && !IsGrassOn(foot, draw.typeCache)) {
            continue;
        }
        for (int step = 0; step < kWidths.Length(); step++) {
            // Hanging grass puts its first strip at row 0, climbing grass puts the same strip at
            // row 14.
            const int row = 2 * (hangs ? step : kWidths.Length() - 1 - step);
            draws(hangs ? above : foot, {isLeft ? 0 : kTileSize - kWidths[step], row, kWidths[step], 2},
                  kAllSides & ~(isLeft ? Framing::kLeftOf : Framing::kRightOf));
        }
    }
}

/// Buried grass shows at the open corners where that beside it goes on. Elsewhere it would be a chip within the soil.
Point FrameOfCorners(const TileDrawInfo& draw, int soil) {
    enum Corner { UpLeft = 1, UpRight = 2, DownLeft = 4, DownRight = 8 };
    const auto at = [&](int across, int down) { return TileData::Safe(draw.x + across, draw.y + down); };
    // A corner counts when no block fills it and one of the two cells next to it is grass on the
    // same soil. Up left and up right give 1 + 2 = 3, the frame at (108, 18).
    int open = 0;
    for (const auto& [corner, across, down] :
         {std::tuple(UpLeft, -1, -1), {UpRight, 1, -1}, {DownLeft, -1, 1}, {DownRight, 1, 1}}) {
        const bool goesOn = IsGrassOn(at(across, 0), soil) || IsGrassOn(at(0, down), soil);
        open |= goesOn && !IsBlock(at(across, down)) ? corner : 0;
    }
    // By the sum of the open corners.
    constexpr Array<Point, 16> kFrames{Point(),        Point(54, 108),  Point(36, 108),  Point(108, 18),
                                       Point(54, 90),  Point(180, 0),   Point(90, 306),  Point(108, 324),
                                       Point(36, 90),  Point(36, 306),  Point(198, 0),   Point(108, 360),
                                       Point(108, 36), Point(108, 342), Point(108, 378), Point(144, 234)};
    return open == 0 ? Framing::FrameJoinedOn(kAllSides, draw.x % 3) : kFrames[open];
}

} // namespace

void TurnTurfToAir(TileDrawInfo& draw) {
    const std::optional<int> soil = WorldGen::SoilOfGrass(draw.typeCache);
    if (!soil) {
        return;
    }
    struct Neighbour {
        int side;
        Tile tile;
    };
    const auto at = [&](int across, int down) { return TileData::Safe(draw.x + across, draw.y + down); };
    const Neighbour around[] = {{Framing::kAbove, at(0, -1)},
                                {Framing::kLeftOf, at(-1, 0)},
                                {Framing::kRightOf, at(1, 0)},
                                {Framing::kBelow, at(0, 1)}};
    int joined = 0;
    bool meetsOther = false;
    for (const auto& [side, tile] : around) {
        const std::optional<int> other = IsBlock(tile) ? SoilOf(tile.type()) : std::nullopt;
        // Any block joins, even one of another soil, so that no grassy edge shows against it.
        joined |= IsBlock(tile) ? side : 0;
        meetsOther = meetsOther || (other && other != soil);
    }
    const Tile own = draw.tileCache;
    // A slope or half block leaves air on its cut sides even with a neighbour there, so these
    // count as open.
    joined &= ~((own.topSlope() || own.halfBrick() ? Framing::kAbove : 0) | (own.leftSlope() ? Framing::kLeftOf : 0) |
                (own.rightSlope() ? Framing::kRightOf : 0) | (own.bottomSlope() ? Framing::kBelow : 0));
    if (!meetsOther && joined != kAllSides) {
        return;
    }
    // Modulo 3 a step right adds 1 and a step down adds 2, so adjoining cells get different
    // variants.
    const Point frame = joined == kAllSides ? FrameOfCorners(draw, *soil)
                                            : Framing::FrameJoinedOn(joined, (draw.x * 7 + draw.y * 5) % 3);
    draw.tileFrameX = frame.X;
    draw.tileFrameY = frame.Y;
}

void DrawEndOfTurf(const TileDrawInfo& draw) {
    if (SoilOf(draw.typeCache) != draw.typeCache) {
        return;
    }
    // Comes before the test for a block above, since the foot of a step is drawn just where this
    // cell is covered.
    DrawTurfAtStep(draw);
    const Tile own = draw.tileCache;
    if (IsBlock(TileData::Safe(draw.x, draw.y - 1)) || own.bottomSlope()) {
        return;
    }
    const auto grassAt = [&](int across) {
        // The same level is tried first, then one higher, then one lower. Only grass with no block
        // on it counts, as buried grass has no open upper edge to carry on.
        for (const int down : {0, -1, 1}) {
            const Tile tile = TileData::Safe(draw.x + across, draw.y + down);
            if (IsBlock(tile) && WorldGen::SoilOfGrass(tile.type()) == draw.typeCache &&
                !IsBlock(TileData::Safe(draw.x + across, draw.y + down - 1))) {
                return std::optional(tile);
            }
        }
        return std::optional<Tile>();
    };
    for (const int side : {-1, 1}) {
        const std::optional<Tile> grass = grassAt(side);
        if (!grass) {
            continue;
        }
        // In texels, from the grass outward.
        constexpr Array<int, 8> kHeights{10, 8, 10, 6, 8, 4, 0, 4};
        // Strips two texels wide cross the whole cell, from column 0 to 14 with grass on the left
        // and from 14 to 0 with grass on the right. The height of 0 leaves a gap before the last
        // tuft.
        for (int step = 0; step < kHeights.Length(); step++) {
            const int column = side < 0 ? 2 * step : kTileSize - 2 - 2 * step;
            DrawGrassOf(draw, *grass, {column, DepthOfGround(own, column), 2, kHeights[step]},
                        {kFramePitch + column, 0});
        }
    }
}

void DrawFootOfMound(const TileDrawInfo& draw) {
    const Tile own = draw.tileCache;
    if (!own.halfBrick() || own.color() != 0 || draw.y > Main::worldSurface) {
        return;
    }
    const std::optional<int> soil = SoilOf(draw.typeCache);
    if (!soil) {
        return;
    }
    // In texels, from the last column of the half block outward.
    struct Step {
        int width;
        int height;
    };
    constexpr Step kSteps[] = {{2, 8}, {2, 6}, {4, 4}, {4, 2}};
    constexpr int kOutline = 4;
    const Point frame = Framing::FrameJoinedOn(kAllSides & ~Framing::kAbove, 1);
    for (const int side : {-1, 1}) {
        const Tile beside = TileData::Safe(draw.x + side, draw.y);
        const Tile ground = TileData::Safe(draw.x + side, draw.y + 1);
        // The mound needs dry, empty space beside it and a full block of the same soil underneath
        // to rest on.
        if (beside.liquid() > 0 || IsBlock(beside) || !IsBlock(ground) || ground.blockType() != Tile::Type_Solid ||
            SoilOf(ground.type()) != soil) {
            continue;
        }
        // Starts inside the half block, so the first step covers its last two columns. The others
        // end 2, 6 and 10 texels outside.
        int out = -kSteps[0].width;
        for (const auto& [width, height] : kSteps) {
            const int column = side < 0 ? -out - width : kTileSize + out;
            // Wraps the column into the frame: on the left -6 reads at 10, on the right 18 reads
            // at 2. The extra 4 rows run over the upper edge of the ground below.
            const Rectangle source(frame.X + (column + kTileSize) % kTileSize, frame.Y, width, height + kOutline);
            draw.spriteBatch2.Draw(draw.drawTexture, draw.CellCorner() + Vector2(column, kTileSize - height), source,
                                   draw.finalColor);
            out += width;
        }
    }
}

} // namespace sod
