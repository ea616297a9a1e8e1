#include "render/tiles/WallFace.h"

#include "content/ids/WallID.h"
#include "framework/graphics/SpriteBatch.h"
#include "framework/graphics/Texture2D.h"
#include "game/state/TileProperties.h"
#include "game/state/TileSize.h"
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

/// How far a long straight end hangs on into the open at most.
constexpr int kLongest = 80;
/// An end counts as straight in its middle if it runs on for this many cells to both sides.
constexpr int kStraight = 6;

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

bool EndsBelow(int x, int y, int wall) {
    return Main::tile(x, y).wall() == wall && Main::tile(x, y + 1).wall() == WallID::None;
}

/// From 0 at the corners of an end to 1 where it runs on straight to both sides.
float Straightness(int x, int y, int wall) {
    int reach = 0;
    while (reach < kStraight && EndsBelow(x - reach - 1, y, wall) && EndsBelow(x + reach + 1, y, wall)) {
        reach++;
    }
    return ToFloat(reach) / kStraight;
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
        return cell.active() || IsJoined(cell) || Main::wallHouse[cell.wall()];
    };
    if (const Tile cell = TileData::Safe(x, y); cell.wall() == WallID::None || belongsToMore(cell)) {
        return false;
    }
    Array<Point, kMost> cells{Point(x, y)};
    int count = 1;
    for (int index = 0; index < count; index++) {
        for (const Point way : kWays) {
            const Point next(cells[index].X + way.X, cells[index].Y + way.Y);
            const Tile beside = TileData::Safe(next.X, next.Y);
            if (beside.active() && Main::tileSolid[beside.type()]) {
                return false;
            }
            if (beside.wall() == WallID::None) {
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
    return true;
}

Rectangle WallFace::SourceAt(int x, int y) {
    return {(x + y / kCells.Y * kShift) % kCells.X * kTileSize, kFaceTop + y % kCells.Y * kTileSize, kTileSize,
            kTileSize};
}

void WallFace::FrayEnd(SpriteBatch& batch, Texture2D& sheet, const LightView& light, int x, int y, Vector2 corner) {
    const int wall = Main::tile(x, y).wall();
    const float straightness = EndsBelow(x, y, wall) ? Straightness(x, y, wall) : 0;
    if (straightness == 0) {
        return;
    }
    constexpr int kStrip = 4;
    constexpr int kRim = 6;
    for (int along = 0; along < kTileSize; along += kStrip) {
        const int place = x * kTileSize + along;
        const float wave = 0.55f * Wave(place, 176, 1) + 0.3f * Wave(place, 56, 2) + 0.15f * Wave(place, 12, 3);
        const int length = ToInt(straightness * (wave * 1.4f - 0.2f) * kLongest) / 2 * 2;
        for (int down = 0; down < length; down += kTileSize) {
            const int row = y + 1 + down / kTileSize;
            const VertexColors cell = RockSwell::Shaded(light.Corners(x, row), x, row);
            const float left = ToFloat(along) / kTileSize;
            const float right = ToFloat(along + kStrip) / kTileSize;
            const int part = Min(length - down, kTileSize);
            const float bottom = ToFloat(part) / kTileSize;
            Rectangle source = SourceAt(x, row);
            source.X += along;
            source.Width = kStrip;
            source.Height = part;
            const Vector2 top = corner + Vector2(along, kTileSize + down);
            batch.Draw(&sheet, top, source,
                       VertexColors(LightWithin(cell, left, 0), LightWithin(cell, right, 0),
                                    LightWithin(cell, right, bottom), LightWithin(cell, left, bottom)));
            if (down + part == length) {
                // The lower edge of the frame that is open only there.
                const Rectangle rim(kWallPitch + 8 + along, 2 * kWallPitch + 24, kStrip, kRim);
                batch.Draw(&sheet, top + Vector2(0, part), rim, LightWithin(cell, left, bottom));
            }
        }
    }
}

} // namespace sod
