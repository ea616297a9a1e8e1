#include "render/tiles/WallFace.h"

#include "content/ids/WallID.h"
#include "framework/graphics/SpriteBatch.h"
#include "framework/graphics/Texture2D.h"
#include "game/state/TileProperties.h"
#include "game/state/TileSize.h"
#include "game/state/WorldSize.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/tiles/Tile.h"
#include "render/tiles/RockSwell.h"

namespace sod {
namespace {

constexpr int kWallPitch = 36;
constexpr int kFaceTop = 5 * kWallPitch;
constexpr Point kCells{28, 10};
/// How many cells each repeat is shifted across from the one above.
constexpr int kShift = 11;

/// A side on which a wall may end in a long straight line, as it does where the ground was cut in boxes.
struct Side {
    Point way;
    /// How far the wall goes on into the open at most.
    int longest;
    /// The line counts as straight in its middle if it runs on for this many cells to both sides.
    int straight;
    /// The rim of the frame that is open only there.
    Point rim;
};

constexpr Side kSides[] = {{{0, 1}, 80, 6, {kWallPitch + 8, 2 * kWallPitch + 24}},
                           {{-1, 0}, 56, 4, {2, kWallPitch + 8}},
                           {{1, 0}, 56, 4, {4 * kWallPitch + 24, kWallPitch + 8}}};

/// A few cells that stand up from the rest of a wall, behind the ground or a pool, look like a gravestone.
bool IsStub(int x, int y) {
    constexpr int kLongest = 3;
    const auto isWhole = [](Tile cell) {
        return cell.active() && Main::tileSolid[cell.type()] && cell.blockType() == Tile::Type_Solid;
    };
    if (isWhole(TileData::Safe(x, y))) {
        return false;
    }
    bool endsInOpen = false;
    int length = 0;
    for (const int way : {-1, 1}) {
        for (int column = way < 0 ? x : x + 1;; column += way) {
            const Tile cell = TileData::Safe(column, y);
            if (cell.wall() == WallID::None || isWhole(cell)) {
                endsInOpen |= !isWhole(cell);
                break;
            }
            const Tile foot = TileData::Safe(column, y + 1);
            const bool stands = foot.liquid() > 0 || (foot.active() && Main::tileSolid[foot.type()]);
            if (++length > kLongest || !stands || TileData::Safe(column, y - 1).wall() != WallID::None) {
                return false;
            }
        }
    }
    return endsInOpen;
}

/// Evenly scattered from 0 to 1.
float Knot(int place, unsigned octave) {
    unsigned bits = static_cast<unsigned>(place) * 0x9e3779b1u + octave * 0x85ebca6bu;
    bits = (bits ^ (bits >> 15)) * 0x2c1b3c6du;
    return ToFloat((bits ^ (bits >> 13)) % 1024) / 1023;
}

float Wave(int x, int period, unsigned octave) {
    const float within = ToFloat(x % period) / period;
    return MathHelper::SmoothStep(Knot(x / period, octave), Knot(x / period + 1, octave), within);
}

bool EndsAt(const Side& side, int x, int y, int wall) {
    return Main::tile(x, y).wall() == wall && Main::tile(x + side.way.X, y + side.way.Y).wall() == WallID::None;
}

/// From 0 at the corners of an end to 1 where it runs on straight to both sides.
float Straightness(const Side& side, int x, int y, int wall) {
    const Point along(Abs(side.way.Y), Abs(side.way.X));
    int reach = 0;
    while (reach < side.straight && EndsAt(side, x - along.X * (reach + 1), y - along.Y * (reach + 1), wall) &&
           EndsAt(side, x + along.X * (reach + 1), y + along.Y * (reach + 1), wall)) {
        reach++;
    }
    return ToFloat(reach) / ToFloat(side.straight);
}

/// The light on what a wall shows in the open cells beside it.
struct LightBeyond {
    const LightView& light;
    bool isIlluminated;

    Color OnRim(Point cell) const { return isIlluminated ? Color::White : light.ColorAt(cell.X, cell.Y); }

    VertexColors OnFace(Point cell) const {
        return isIlluminated ? VertexColors(Color::White)
                             : RockSwell::Shaded(light.Corners(cell.X, cell.Y), cell.X, cell.Y);
    }
};

/// Part of a cell's face, in texels, as if the wall went on there.
void DrawPart(SpriteBatch& batch, Texture2D& sheet, const LightBeyond& light, Point cell, Vector2 corner,
              Rectangle part) {
    const VertexColors colors = light.OnFace(cell);
    const auto lightAt = [&](int x, int y) {
        return LightWithin(colors, ToFloat(x) / kTileSize, ToFloat(y) / kTileSize);
    };
    const Rectangle face = WallFace::SourceAt(cell.X, cell.Y);
    batch.Draw(&sheet, corner + part.TopLeft(), Rectangle(face.X + part.X, face.Y + part.Y, part.Width, part.Height),
               VertexColors(lightAt(part.X, part.Y), lightAt(part.Right(), part.Y),
                            lightAt(part.Right(), part.Bottom()), lightAt(part.X, part.Bottom())));
}

/// Where a wall ends before the sky in steps of a cell, it runs up to the higher part in a slope.
void RampUp(SpriteBatch& batch, Texture2D& sheet, const LightBeyond& light, int x, int y, Vector2 corner) {
    constexpr Array<int, 4> kHeights{14, 10, 6, 2};
    constexpr int kStrip = kTileSize / kHeights.Length();
    constexpr int kRim = 6;
    constexpr Point kTopRim{kWallPitch + 8, 2};
    const int wall = Main::tile(x, y).wall();
    const Tile above = Main::tile(x, y - 1);
    // A hole in the midst of a wall has no sky above it.
    const bool isHole = TileData::Safe(x, y - 2).wall() == wall;
    if (isHole || y > Main::worldSurface || above.wall() != WallID::None ||
        (above.active() && Main::tileSolid[above.type()])) {
        return;
    }
    const Point open(x, y - 1);
    for (const int side : {-1, 1}) {
        if (Main::tile(x + side, y - 1).wall() != wall) {
            continue;
        }
        for (int step = 0; step < kHeights.Length(); step++) {
            const int along = side < 0 ? step * kStrip : kTileSize - (step + 1) * kStrip;
            const int height = kHeights[step];
            DrawPart(batch, sheet, light, open, corner - Vector2(0, kTileSize),
                     {along, kTileSize - height, kStrip, height});
            batch.Draw(&sheet, corner + Vector2(along, -height - kRim),
                       Rectangle(kTopRim.X + along, kTopRim.Y, kStrip, kRim), light.OnRim(open));
        }
    }
}

/// Where the rims of two sides of a hole meet, they would cross and stand out like horns.
void RoundCorners(SpriteBatch& batch, Texture2D& sheet, const LightBeyond& light, int x, int y, Vector2 corner) {
    // Wider than high, and then higher than wide.
    constexpr Point kSizes[] = {{6, 4}, {4, 6}};
    for (const int way : {-1, 1}) {
        const Point open(x, y + way);
        const Tile hole = Main::tile(open.X, open.Y);
        if (hole.wall() != WallID::None || WorldGen::IsSolidBlock(hole.sTileHeader(), hole.type())) {
            continue;
        }
        for (const int side : {-1, 1}) {
            if (Main::tile(x + side, open.Y).wall() == WallID::None) {
                continue;
            }
            for (const Point size : kSizes) {
                DrawPart(batch, sheet, light, open, corner + Vector2(0, way * kTileSize),
                         {side < 0 ? 0 : kTileSize - size.X, way > 0 ? 0 : kTileSize - size.Y, size.X, size.Y});
            }
        }
    }
}

} // namespace

bool WallFace::Has(const Texture2D& sheet) {
    return sheet.Height == kFaceTop + kCells.Y * kTileSize;
}

bool WallFace::IsJoined(Tile cell) {
    const int column = cell.wallFrameX() / kWallPitch;
    const int row = cell.wallFrameY() / kWallPitch;
    return (row == 1 && column >= 1 && column <= 3) || ((row == 1 || row == 2) && column >= 6 && column <= 8) ||
           (row <= 2 && (column == 10 || column == 11));
}

bool WallFace::IsScrap(int x, int y) {
    constexpr int kMost = 8;
    constexpr Point kWays[] = {{0, -1}, {0, 1}, {-1, 0}, {1, 0}};
    const auto belongsToMore = [](Tile cell) {
        return (cell.active() && !Main::tileCut[cell.type()]) || IsJoined(cell) || Main::wallHouse[cell.wall()];
    };
    const Tile cell = TileData::Safe(x, y);
    if (cell.wall() == WallID::None || Main::wallHouse[cell.wall()]) {
        return false;
    }
    if (IsStub(x, y)) {
        return true;
    }
    if (cell.slope() != 0 && cell.active()) {
        // Behind a slope it only shows where it goes on beside the open corner.
        const Tile across = TileData::Safe(x + (cell.leftSlope() ? -1 : 1), y);
        const Tile along = TileData::Safe(x, y + (cell.topSlope() ? -1 : 1));
        return across.wall() == WallID::None && along.wall() == WallID::None;
    }
    if (belongsToMore(cell)) {
        return false;
    }
    Array<Point, kMost> cells{Point(x, y)};
    int count = 1;
    // Sides on the open less those on ground.
    int openness = 0;
    for (int index = 0; index < count; index++) {
        for (const Point way : kWays) {
            const Point next(cells[index].X + way.X, cells[index].Y + way.Y);
            const Tile beside = TileData::Safe(next.X, next.Y);
            if (beside.active() && Main::tileSolid[beside.type()]) {
                openness--;
                continue;
            }
            if (beside.wall() == WallID::None) {
                openness++;
                continue;
            }
            if (belongsToMore(beside)) {
                return false;
            }
            const auto known = cells.begin() + count;
            if (std::find(cells.begin(), known, next) != known) {
                continue;
            }
            if (count == kMost) {
                return false;
            }
            cells[count++] = next;
        }
    }
    return openness >= 0;
}

Rectangle WallFace::SourceAt(int x, int y) {
    return {(x + y / kCells.Y * kShift) % kCells.X * kTileSize, kFaceTop + y % kCells.Y * kTileSize, kTileSize,
            kTileSize};
}

void WallFace::FrayEnd(SpriteBatch& batch, Texture2D& sheet, const LightView& lightMap, int x, int y, Vector2 corner) {
    const LightBeyond light{lightMap, Main::tile(x, y).fullbrightWall()};
    RampUp(batch, sheet, light, x, y, corner);
    RoundCorners(batch, sheet, light, x, y, corner);
    const int wall = Main::tile(x, y).wall();
    constexpr int kStrip = 4;
    constexpr int kRim = 6;
    for (const Side& side : kSides) {
        const float straightness = EndsAt(side, x, y, wall) ? Straightness(side, x, y, wall) : 0;
        if (straightness == 0) {
            continue;
        }
        const bool isUpright = side.way.X != 0;
        // The two sides of a pillar differ.
        const int place = (isUpright ? y : x) * kTileSize + (side.way.X > 0 ? 1000 : 0);
        Array<int, kTileSize / kStrip> lengths;
        for (int strip = 0; strip < lengths.Length(); strip++) {
            const int at = place + strip * kStrip;
            const float wave = 0.55f * Wave(at, 176, 1) + 0.3f * Wave(at, 56, 2) + 0.15f * Wave(at, 12, 3);
            lengths[strip] = Max(ToInt(straightness * (wave * 1.4f - 0.2f) * ToFloat(side.longest)) / 4 * 4, 0);
        }
        // Strips of one length are drawn as one.
        for (int first = 0, next = 0; first < lengths.Length(); first = next) {
            const int length = lengths[first];
            while (next < lengths.Length() && lengths[next] == length) {
                next++;
            }
            if (length == 0) {
                continue;
            }
            const int along = first * kStrip;
            const int width = (next - first) * kStrip;
            Point last;
            for (int out = 0; out < length; out += kTileSize) {
                last = {x + side.way.X * (1 + out / kTileSize), y + side.way.Y * (1 + out / kTileSize)};
                const int size = Min(length - out, kTileSize);
                const Rectangle part = isUpright ? Rectangle(side.way.X < 0 ? kTileSize - size : 0, along, size, width)
                                                 : Rectangle(along, 0, width, size);
                DrawPart(batch, sheet, light, last, corner + Vector2(last.X - x, last.Y - y) * kTileSize, part);
            }
            const Vector2 tip = isUpright ? Vector2(side.way.X < 0 ? -length - kRim : kTileSize + length, along)
                                          : Vector2(along, kTileSize + length);
            const Rectangle rim = isUpright ? Rectangle(side.rim.X, side.rim.Y + along, kRim, width)
                                            : Rectangle(side.rim.X + along, side.rim.Y, width, kRim);
            batch.Draw(&sheet, corner + tip, rim, light.OnRim(last));
        }
    }
}

} // namespace sod
