// The pixels of art that moving liquid covers, and how they are shaded.
#include "content/ids/Limits.h"
#include "render/tiles/FlowMask.h"
#include "render/tiles/FlowingLiquid.h"

namespace sod {
namespace {

using Part = FlowingLiquid::Part;
using Cell = FlowingLiquid::Cell;

using Mask = FlowMask;

constexpr int kArtPixel = FlowMask::kArtPixel;
/// In art pixels, as all that follows.
constexpr int kCellWidth = FlowMask::kCellWidth;
constexpr int kSurfaceRows = FlowMask::kSurfaceRows;

/// The weights in the middles of four cells, between which the pixels lie.
struct Four {
    float upperLeft;
    float upperRight;
    float lowerLeft;
    float lowerRight;
};

int Scatter(int place) {
    const std::uint32_t bits = static_cast<std::uint32_t>(place) * 0x9e3779b1u;
    return static_cast<int>((bits ^ (bits >> 15)) * 0x2c1b3c6du >> 8);
}

/// Water falls in strands of light and shade, one to a column.
class Strand {
public:
    Strand(int x, int time) {
        const int scatter = Scatter(x);
        const int kind = scatter / 1024 % 4;
        _part = kind < 2 ? Part::Light : kind == 2 ? Part::Shade : Part::Inside;
        _length = (6 + scatter / 128 % 8) * (kind < 2 ? 1 : 2);
        _shift = scatter % 97 - time;
    }

    Part At(int y) const {
        constexpr int kRepeat = 32;
        return ((y + _shift) & (kRepeat - 1)) < _length ? _part : Part::Inside;
    }

private:
    Part _part;
    int _length;
    int _shift;
};

/// Lava has a dark skin. Bright blobs sink through its middle, and a few flakes of crust.
Part MoltenAt(float depth, int x, int y, int time) {
    const float along = ToFloat(y) - 0.2f * ToFloat(time);
    const float across = ToFloat(x);
    const float blob = std::sin(0.12f * along + 0.2f * across) * std::sin(0.5f * across - 0.04f * along + 1);
    const float crust = std::sin(0.21f * along - 0.3f * across) * std::sin(0.6f * across + 0.11f * along);
    return depth < 0.6f || crust < -0.9f ? Part::Shade : depth > 0.7f && blob > 0.75f ? Part::Light : Part::Inside;
}

/// Honey gleams all along its lit side.
Part GlossAt(float depth, float slope) {
    constexpr float kFlank = 0.04f;
    return slope > kFlank && depth > 0.66f && depth < 0.82f ? Part::Light
           : slope < -kFlank && depth < 0.72f               ? Part::Shade
                                                            : Part::Inside;
}

/// Froth where a stream breaks into a surface, and what it throws up beside it.
bool IsFoam(const Mask& mask, int x, int y, Point place, int time) {
    if (mask.blow[x] <= 0) {
        return false;
    }
    // In art pixels, and negative above the surface.
    const int next = Min(y + 1, Mask::kRows - 1);
    const float slope = mask.pool[x][next] - mask.pool[x][next - 1];
    if (slope <= 0) {
        return false;
    }
    const float sunk = (mask.pool[x][y] - 0.5f) / slope;
    const float height = Min(2 * mask.blow[x], 1.0f);
    const int leap = 1 + Scatter(place.X / 2 * 31 + time / 5 * 57) % 4;
    const int dip = Scatter(place.X * 17 + time / 9 * 43) % 3;
    return sunk > -height * ToFloat(leap) && sunk < height * ToFloat(dip);
}

/// The shades within a column of a fall's cell. Columns and rows are those of the mask.
class FallShades {
public:
    FallShades(const Cell& cell, const Mask& mask, Point corner, int x, int time)
        : _cell(cell), _mask(mask), _place(corner.X + x, corner.Y - kSurfaceRows), _x(x), _time(time),
          _strand(_place.X, time) {}

    Part At(int y) const {
        if (_mask.pool[_x][y] > 0.5f) {
            return Part::Inside;
        }
        const float depth = _mask.depth[_x][y];
        switch (_cell.type) {
        case 1:
            return MoltenAt(depth, _place.X, _place.Y + y, _time);
        case 2:
            return GlossAt(depth, _mask.depth[_x + 1][y] - _mask.depth[_x - 1][y]);
        default:
            return _strand.At(_place.Y + y);
        }
    }

private:
    const Cell& _cell;
    const Mask& _mask;
    Point _place;
    int _x;
    int _time;
    Strand _strand;
};

/// The four corners are upper left, lower left, upper right and lower right.
void Blend(const std::array<Four, 4>& corners, float (&pixels)[Mask::kColumns][Mask::kRows]) {
    for (int x = 0; x < Mask::kColumns; x++) {
        const float across = (ToFloat(x) - 0.5f) / kCellWidth + 0.5f;
        const int right = across >= 1 ? 1 : 0;
        const auto blend = [&](float left, float beside) {
            return MathHelper::Lerp(left, beside, across - ToFloat(right));
        };
        const Four& upper = corners[2 * right];
        const Four& lower = corners[2 * right + 1];
        const float levels[] = {blend(upper.upperLeft, upper.upperRight), blend(upper.lowerLeft, upper.lowerRight),
                                blend(lower.upperLeft, lower.upperRight), blend(lower.lowerLeft, lower.lowerRight)};
        for (int y = 0; y < Mask::kRows; y++) {
            const float down = (ToFloat(y - kSurfaceRows) + 0.5f) / kCellWidth + 0.5f;
            pixels[x][y] = down < 1 ? MathHelper::Lerp(levels[0], levels[1], down)
                                    : MathHelper::Lerp(levels[2], levels[3], down - 1);
        }
    }
}

/// The edges of a fall waver as it sinks, those of thick liquids slowly.
void Ripple(Mask& mask, int type, Point place, int time) {
    const bool isThick = type == 1 || type == 2;
    const float speed = isThick ? 0.2f : 1;
    const float turns = isThick ? 0.11f : 0.25f;
    for (int y = 0; y < Mask::kRows; y++) {
        const float along = turns * (ToFloat(place.Y + y) - speed * ToFloat(time));
        for (int x = 0; x < Mask::kColumns; x++) {
            if (mask.pool[x][y] <= 0.3f) {
                mask.depth[x][y] += 0.05f * std::sin(along + 0.5f * ToFloat(place.X + x));
            }
        }
    }
}

/// Collects the pieces of a cell, column by column. Columns that are alike become one.
class Pieces {
public:
    explicit Pieces(std::vector<FlowingLiquid::Piece>& all) : _all(all) {}

    void Add(int x, int y, Part part, int depth) {
        const int top = y * kArtPixel;
        if (_all.size() > _first && _all.back().part == part && _all.back().area.Bottom() == top) {
            _all.back().area.Height += kArtPixel;
        } else {
            _all.push_back({{x * kArtPixel, top, kArtPixel, kArtPixel}, part, depth * kArtPixel});
        }
    }

    void EndColumn() {
        const auto isAlike = [](const FlowingLiquid::Piece& one, const FlowingLiquid::Piece& other) {
            return one.area.Y == other.area.Y && one.area.Height == other.area.Height && one.part == other.part &&
                   one.depth == other.depth;
        };
        const std::span all(_all);
        const auto previous = all.subspan(_previous, _first - _previous);
        if (_first > _previous && std::ranges::equal(previous, all.subspan(_first), isAlike)) {
            for (FlowingLiquid::Piece& piece : previous) {
                piece.area.Width += kArtPixel;
            }
            _all.resize(_first);
        } else {
            _previous = _first;
            _first = _all.size();
        }
    }

private:
    std::vector<FlowingLiquid::Piece>& _all;
    std::size_t _previous = 0;
    /// Of the column that is being added.
    std::size_t _first = 0;
};

} // namespace

std::span<const FlowingLiquid::Piece> FlowingLiquid::Outline(int column, int row) {
    _pieces.clear();
    // Rock counts differently for each four of the nine cells, as liquid that touches it.
    const auto blendOf = [&](auto weightOf) {
        const auto fourAt = [&](int left, int top) {
            const Cell* at[4] = {&At(left, top), &At(left + 1, top), &At(left, top + 1), &At(left + 1, top + 1)};
            const auto weight = [&](int place) {
                const Cell& upright = *at[place ^ 2];
                const Cell& beside = *at[place ^ 1];
                return !at[place]->isSolid ? weightOf(*at[place])
                       : !upright.isSolid  ? (place >= 2 ? 1 : weightOf(upright))
                       : !beside.isSolid   ? weightOf(beside)
                                           : weightOf(*at[place ^ 3]);
            };
            return Four{weight(0), weight(1), weight(2), weight(3)};
        };
        return std::array{fourAt(column - 1, row - 1), fourAt(column - 1, row), fourAt(column, row - 1),
                          fourAt(column, row)};
    };
    const auto poolWeight = [](const Cell& cell) { return cell.isInAir ? 0 : cell.weight; };
    const auto fours = blendOf([&](const Cell& cell) { return Max(poolWeight(cell), cell.fallWeight); });
    float least = 1;
    float most = 0;
    for (const Four& four : fours) {
        least = std::min({least, four.upperLeft, four.upperRight, four.lowerLeft, four.lowerRight});
        most = std::max({most, four.upperLeft, four.upperRight, four.lowerLeft, four.lowerRight});
    }
    if (most <= 0.5f) {
        return _pieces;
    }
    const Cell& cell = At(column, row);
    // It has neither rims nor a surface.
    const bool isFull = least > 0.5f;
    const bool hasFall = HasFallNear(column, row);
    if (isFull && !cell.isInAir && cell.fallWeight == 0) {
        _pieces.push_back({{0, 0, kTileSize, kTileSize}, Part::Inside, 0});
        return _pieces;
    }

    const Point corner((_area.X + column) * kCellWidth - 1, (_area.Y + row) * kCellWidth);
    Mask mask;
    Blend(fours, mask.depth);
    if (hasFall) {
        Blend(blendOf(poolWeight), mask.pool);
        Ripple(mask, cell.type, {corner.X, corner.Y - kSurfaceRows}, _time);
        // Only what has fallen some way stirs up foam.
        const auto blow = [&](int x) {
            return row < 3
                       ? 0
                       : std::min({At(x, row - 1).fallWeight, At(x, row - 2).fallWeight, At(x, row - 3).fallWeight});
        };
        const float blows[] = {blow(column - 1), blow(column), blow(column + 1)};
        for (int x = 0; x < Mask::kColumns; x++) {
            const float across = (ToFloat(x) - 0.5f) / kCellWidth + 0.5f;
            mask.blow[x] = across < 1 ? MathHelper::Lerp(blows[0], blows[1], across)
                                      : MathHelper::Lerp(blows[1], blows[2], across - 1);
        }
    } else {
        std::memcpy(mask.pool, mask.depth, sizeof mask.pool);
    }
    Pieces pieces(_pieces);
    for (int x = 1; x <= kCellWidth; x++) {
        const FallShades shades(cell, mask, corner, x, _time);
        for (int y = kSurfaceRows; y < Mask::kRows; y++) {
            if (hasFall && cell.type == 0 && IsFoam(mask, x, y, {corner.X + x, corner.Y + y}, _time)) {
                pieces.Add(x - 1, y - kSurfaceRows, Part::Foam, 0);
                continue;
            }
            if (isFull) {
                pieces.Add(x - 1, y - kSurfaceRows, shades.At(y), 0);
                continue;
            }
            if (!mask.IsWet(x, y)) {
                continue;
            }
            int depth = 0;
            while (depth < kSurfaceRows && mask.IsWet(x, y - depth - 1)) {
                depth++;
            }
            const int underTop = Min(y - depth + 1, Mask::kRows - 1);
            const bool goesOnLeft = mask.IsWet(x - 1, underTop);
            const bool goesOnRight = mask.IsWet(x + 1, underTop);
            // The flanks of a fall have no light, but a pool's surface may have a step.
            const bool isLevel = cell.isInAir ? goesOnLeft && goesOnRight : goesOnLeft || goesOnRight;
            const bool isSurface = depth < kSurfaceRows && isLevel;
            const bool isSkin = cell.type != 2 && cell.isInAir;
            const Part part = isSurface                          ? Part::Surface
                              : !isSkin && !mask.IsWet(x - 1, y) ? Part::LeftRim
                              : !isSkin && !mask.IsWet(x + 1, y) ? Part::RightRim
                                                                 : shades.At(y);
            pieces.Add(x - 1, y - kSurfaceRows, part, isSurface ? depth : 0);
        }
        pieces.EndColumn();
    }
    return _pieces;
}

} // namespace sod
