/*
 * Keeps a running sum of looks for every block of 4 by 4 cells and paints pictures of the part in
 * view from it. Replace adjusts the sums as cells change, and LookAt decides whether the pictures
 * are still good enough or must be made again. When they are remade, Average merges blocks into
 * coarser texels as the view zooms out, and small gaps in the shape picture are filled with
 * ground. Clear has to come before the rest, as it sizes the table that they index.
 */
#include "interface/map/MapOverview.h"

#include "game/state/FrameState.h"

namespace sod {
namespace {

/// What the shares of a texel come to if all of it is known.
constexpr int kWhole = 240;

// Adds the four channels, each a byte. Sixteen cells of at most 15 give at most 240, so 180 means
// three quarters are known.
int KnownShare(std::uint32_t shape) {
    return ToInt(shape & 0xFF) + ToInt(shape >> 8 & 0xFF) + ToInt(shape >> 16 & 0xFF) + ToInt(shape >> 24);
}

/// Where light never came to the heart of the ground, it is ground nevertheless.
void FillHoles(std::span<std::uint32_t> shapes, int width) {
    constexpr int kReach = 3;
    // Tests read this copy, so a texel filled here can't count as known for the next one and let
    // the filling spread.
    const std::vector<std::uint32_t> seen(shapes.begin(), shapes.end());
    const int last = ToInt(std::ssize(seen));
    const auto isKnownAlong = [&](int index, int step) {
        for (int i = 1; i <= kReach; ++i) {
            const int place = index + i * step;
            if (place >= 0 && place < last && KnownShare(seen[std::size_t(place)]) > kWhole / 2) {
                return true;
            }
        }
        return false;
    };
    for (int i = 0; i < last; ++i) {
        const int known = KnownShare(seen[std::size_t(i)]);
        // A hole needs a mostly known texel within three steps on all four sides, so the open rim
        // of the explored area isn't filled.
        if (known < kWhole && isKnownAlong(i, -1) && isKnownAlong(i, 1) && isKnownAlong(i, -width) &&
            isKnownAlong(i, width)) {
            // The top byte is ground. A texel with 100 known gains 140 there, and as the total is
            // then 240, the byte can't overflow.
            shapes[std::size_t(i)] += static_cast<std::uint32_t>(kWhole - known) << 24;
        }
    }
}

} // namespace

void MapOverview::Clear(int width, int height) {
    _size = {width, height};
    _columns = (width + kCells - 1) / kCells;
    _rows = (height + kCells - 1) / kCells;
    _looks.assign(std::size_t(_columns) * std::size_t(_rows), {});
    _shown = {};
    _landmarks.clear();
    _replaced.clear();
}

// Subtracts and adds all four channels at once. Borrows between bytes cancel out as long as `was`
// is exactly what this cell added before: 16 cells of sky are 0xF0, and turning one to ground
// gives 0x0F0000E1. A wrong `was` would spoil neighbouring channels for good. The cell must lie in
// the world, since nothing checks it here.
void MapOverview::Replace(int x, int y, Look was, Look is) {
    Look& look = _looks[std::size_t(y / kCells) * std::size_t(_columns) + std::size_t(x / kCells)];
    look.shape += is.shape - was.shape;
    look.color += is.color - was.color;
    _hasChanged |= is.shape != was.shape || is.color != was.color;
}

std::uint32_t MapOverview::ShapeAround(int x, int y) const {
    const bool isInWorld = Rectangle(0, 0, _size.X, _size.Y).Contains(x, y);
    return isInWorld ? _looks[std::size_t(y / kCells * _columns + x / kCells)].shape : 0;
}

bool MapOverview::IsKnown(int x, int y) const {
    return KnownShare(ShapeAround(x, y)) > kWhole / 2;
}

bool MapOverview::IsSky(int x, int y) const {
    return ToInt(ShapeAround(x, y) & 0xFF) > kWhole / 2;
}

void MapOverview::LookAt(Rectangle cells, float leastSide) {
    // Somewhat more is drawn than is in view, or each step of the view would need new pictures.
    constexpr int kBlock = 16;
    int side = kCells;
    // Sides are 4 times a power of two: a leastSide of 5 gives 8.
    while (ToFloat(side) < leastSide) {
        side *= 2;
    }
    const int columns = (_size.X + side - 1) / side;
    const int rows = (_size.Y + side - 1) / side;
    // Edges snap to blocks of 16 texels with spare ones around. With a side of 4, cells 1000 to
    // 1400 are texels 250 to 350, and 224 to 368 are drawn if the world reaches that far.
    const int left = Max(cells.Left() / side / kBlock - 1, 0) * kBlock;
    const int top = Max(cells.Top() / side / kBlock - 1, 0) * kBlock;
    const int right = Min((cells.Right() / side / kBlock + 2) * kBlock, columns);
    const int bottom = Min((cells.Bottom() / side / kBlock + 2) * kBlock, rows);
    const Rectangle wanted(left, top, right - left, bottom - top);
    // The more of the world they show, the smaller and the dearer a change is.
    const auto ticksBetween = static_cast<std::uint32_t>(15 * side / kCells);
    // There a pixel of art is more than two cells.
    const bool isFromAfar = leastSide > 2;
    // A new view or zoom repaints at once, while changed cells alone wait: 15 updates at a side of
    // 4, 60 at 16.
    if (side == _side && wanted == _shown && isFromAfar == _isFromAfar &&
        (!_hasChanged || Main::GameUpdateCount - _tick < ticksBetween)) {
        return;
    }
    _side = side;
    _shown = wanted;
    _tick = Main::GameUpdateCount;
    // The exchange stands first so that the flag is cleared whichever condition holds. Mere
    // panning keeps the landmarks. The old _isFromAfar is still needed here, so it is set only
    // afterwards.
    if (std::exchange(_hasChanged, false) || isFromAfar != _isFromAfar) {
        _landmarks.clear();
        _replaced.clear();
        if (isFromAfar) {
            FindLandmarks();
        }
    }
    _isFromAfar = isFromAfar;
    PaintWithoutLandmarks();
}

Asset<Texture2D> MapOverview::Paint(std::uint32_t Look::* part) const {
    const engine::TexturePtr texture = engine::Texture::Create(_shown.Width, _shown.Height);
    texture->filter = engine::TextureFilter::Linear;
    auto* texel = reinterpret_cast<std::uint32_t*>(texture->RawData().data());
    const int step = _side / kCells;
    // The bottom row comes first.
    for (int y = _shown.Bottom() - 1; y >= _shown.Top(); --y) {
        for (int x = _shown.Left(); x < _shown.Right(); ++x) {
            *texel++ = Average(part, x * step, y * step, step);
        }
    }
    if (part == &Look::shape) {
        FillHoles({texel - _shown.Width * _shown.Height, texel}, _shown.Width);
    }
    return Asset<Texture2D>(std::make_shared<Texture2D>(texture));
}

std::uint32_t MapOverview::Average(std::uint32_t Look::* part, int left, int top, int step) const {
    if (step == 1) {
        return _looks[std::size_t(top) * std::size_t(_columns) + std::size_t(left)].*part;
    }
    // Each sum holds two channels in 16 bits apiece. A channel of 240 over 16 by 16 blocks comes
    // to 61440, which still fits; 32 by 32 would spill into its neighbour.
    constexpr std::uint32_t kEveryOther = 0x00FF00FF;
    // Two channels to a sum, with room for what they carry over.
    std::uint32_t even = 0;
    std::uint32_t odd = 0;
    for (int y = top; y < Min(top + step, _rows); ++y) {
        const Look* row = &_looks[std::size_t(y) * std::size_t(_columns)];
        for (int x = left; x < Min(left + step, _columns); ++x) {
            even += row[x].*part & kEveryOther;
            odd += row[x].*part >> 8 & kEveryOther;
        }
    }
    // The divisor is the full square even where the world ends inside the texel, so a texel half
    // outside gets half the share.
    const auto share = static_cast<std::uint32_t>(step * step);
    const auto divided = [share](std::uint32_t sum) { return (sum >> 16) / share << 16 | (sum & 0xFFFF) / share; };
    return divided(even) | divided(odd) << 8;
}

} // namespace sod
