// The pieces that moving liquid is drawn with.
#include "render/tiles/FlowingLiquid.h"
#include "render/tiles/LiquidShapes.h"

namespace sod {
namespace {

using Cell = FlowingLiquid::Cell;
using Piece = FlowingLiquid::Piece;

constexpr int kArtPixel = FlowingLiquid::kArtPixel;
/// In art pixels, as all that follows.
constexpr int kCellWidth = FlowingLiquid::kCellWidth;

// The picture of falls: the left side, two middles, the right side and a narrow fall, and below them the feet.
constexpr int kLeftSide = 0;
constexpr int kMiddle = 1;
constexpr int kRightSide = 3;
constexpr int kNarrow = 4;
constexpr int kRepeat = 32;
constexpr int kFeetY = kRepeat + kCellWidth;
constexpr int kFootHeight = 5;
constexpr int kFootFrames = 4;

// By liquid: how many ticks a fall takes for an art pixel, and a foot for a frame.
constexpr Array<int, 4> kTicksToSink{1, 6, 10, 2};
constexpr Array<int, 4> kTicksOfFoot{5, 16, 16, 8};

/// Where the surface lies that is in no part of its cell, but above it.
constexpr int kAbove = -1;

/// How much farther each column of a fall's end reaches back than the farthest.
constexpr Array<int, 8> kRaggedEnd{3, 1, 2, 0, 1, 0, 2, 4};
constexpr Array<int, 8> kRoundEnd{5, 2, 1, 0, 0, 1, 2, 5};
/// By how much a surface bends down towards the side on which it runs on, from there inwards.
constexpr Array<int, 8> kBend{5, 3, 2, 1, 1, 0, 0, 0};

Rectangle InTexels(int x, int y, int width, int height) {
    return {x * kArtPixel, y * kArtPixel, width * kArtPixel, height * kArtPixel};
}

} // namespace

std::span<const Piece> FlowingLiquid::Outline(int column, int row) {
    _pieces.clear();
    const Cell& cell = At(column, row);
    if (cell.isPool) {
        OutlinePool(column, row);
    }
    if (cell.HasFall()) {
        OutlineFall(column, row);
    }
    return _pieces;
}

float FlowingLiquid::HeightBeside(int column, int row, int way) const {
    const auto heightAt = [&](int x) {
        const Cell& cell = At(x, row);
        const Cell& above = At(x, Max(row - 1, 0));
        const Cell& below = At(x, Min(row + 1, _area.Height - 1));
        if (!cell.isPool) {
            return below.isPool ? below.level - 1 : 0;
        }
        // Under liquid, or a roof that it touches, it has no surface.
        constexpr float kShown = 0.06f;
        constexpr float kTouching = 0.95f;
        if ((above.isPool && above.level > kShown) || (above.isSolid && cell.level > kTouching)) {
            return 1 + Max(above.level, 0.1f);
        }
        const float height = cell.level;
        // A film on a half block lies on its top, within the cell below.
        return cell.isOverHalfBlock && height < 0.5f ? 2 * height - 0.5f : height;
    };
    const float height = heightAt(column);
    const int beside = column + way;
    const bool isLevel = beside < 0 || beside == _area.Width || At(beside, row).isSolid || At(beside, row).IsPassing();
    return isLevel ? height : (height + heightAt(beside)) / 2;
}

float FlowingLiquid::DepthOnHalfBlock(int column, int row) const {
    constexpr float kRoom = 0.5f;
    const Cell& above = At(column, row - 1);
    if (!above.isOutlined || (above.HasFall() && above.head == kCellWidth)) {
        return kRoom;
    }
    return above.isPool ? Clamp(kRoom + HeightBeside(column, row - 1, 0), 0.0f, kRoom) : 0;
}

Array<int, FlowingLiquid::kCellWidth> FlowingLiquid::SurfaceIn(int column, int row) const {
    const float middle = HeightBeside(column, row, 0);
    const float sides[] = {HeightBeside(column, row, -1), HeightBeside(column, row, 1)};
    const auto runsTo = [&](int way) {
        const int x = Clamp(column + way, 0, _area.Width - 1);
        const Cell& beside = At(x, row);
        // On a pool it only slopes down to the rest of it.
        const Cell& below = At(x, Min(row + 1, _area.Height - 1));
        return !beside.isSolid && !beside.isPool && !beside.IsPassing() && (!below.isPool || below.isSpout);
    };
    const Cell& above = At(column, Max(row - 1, 0));
    const int covered = above.isPool ? ToInt(Round(kCellWidth * above.level)) : kCellWidth;
    const bool runsLeft = runsTo(-1);
    const bool runsRight = runsTo(1);
    Array<int, kCellWidth> tops;
    for (int x = 0; x < kCellWidth; x++) {
        const float across = (ToFloat(x) + 0.5f) / kCellWidth * 2 - 1;
        const float height = MathHelper::Lerp(middle, sides[across > 0], Abs(across));
        const int top = Clamp(ToInt(Round(kCellWidth * (1 - height))), kAbove, kCellWidth);
        const int bend = Max(runsLeft ? kBend[x] : 0, runsRight ? kBend[kCellWidth - 1 - x] : 0);
        // Under a film, the bend goes on.
        const int bent = top == kAbove ? bend - covered : top + bend;
        tops[x] = top == kAbove && bent <= 0 ? kAbove : Min(bent, kCellWidth);
    }
    return tops;
}

void FlowingLiquid::OutlinePool(int column, int row) {
    Array<int, kCellWidth> tops = SurfaceIn(column, row);
    if (row > 0 && At(column, row - 1).isPool) {
        // What lies above can end within the cell.
        const Array<int, kCellWidth> above = SurfaceIn(column, row - 1);
        for (int x = 0; x < kCellWidth; x++) {
            tops[x] = tops[x] == kAbove && above[x] == kCellWidth ? 0 : tops[x];
        }
    }
    int first = 0;
    for (int x = 1; x <= kCellWidth; x++) {
        const int top = tops[first];
        if (x < kCellWidth && tops[x] == top) {
            continue;
        }
        if (top < kCellWidth) {
            const int start = Max(top, 0);
            _pieces.push_back({InTexels(first, start, x - first, kCellWidth - start),
                               (top == kAbove ? kLiquidInnerFrame : kLiquidSurfaceFrame) + Point(first * kArtPixel, 0),
                               false});
        }
        first = x;
    }
}

void FlowingLiquid::OutlineFall(int column, int row) {
    const Cell& cell = At(column, row);
    const Cell& above = At(column, Max(row - 1, 0));
    const Cell& below = At(column, Min(row + 1, _area.Height - 1));
    // In the air, also with the pool that it falls past.
    const auto isJoined = [&](int x) {
        constexpr float kDeep = 0.5f;
        const Cell& beside = At(Clamp(x, 0, _area.Width - 1), row);
        return beside.isSolid || (beside.HasFall() && beside.type == cell.type) ||
               (!cell.isPool && beside.isPool && beside.level > kDeep);
    };
    const bool isLeftJoined = isJoined(column - 1);
    const bool isRightJoined = isJoined(column + 1);
    const int look = isLeftJoined ? (isRightJoined ? kMiddle + (column + _area.X) % 2 : kRightSide)
                                  : (isRightJoined ? kLeftSide : kNarrow);
    const int place = (_area.Y + row) * kCellWidth - _time / kTicksToSink[cell.type];

    // Its ends are ragged, or round in thick liquids, and can lie in two cells.
    const Array<int, 8>& endShape = cell.type == 1 || cell.type == 2 ? kRoundEnd : kRaggedEnd;
    const bool startsHere = !above.isPool && !(above.HasFall() && above.tail == 0);
    const bool endsHere = !cell.isPool && !below.isPool && !below.isSolid && below.head < kCellWidth;
    const int start = ToInt(cell.tail) - (above.HasFall() ? kCellWidth - ToInt(above.tail) : 0);
    const int end = ToInt(cell.head) + (cell.head == kCellWidth ? ToInt(below.head) : 0);
    const float height = cell.isPool ? Clamp(HeightBeside(column, row, 0), 0.0f, 1.0f) : 0;
    const int surface = ToInt(Round(kCellWidth * (1 - height)));
    const auto partOf = [&](int x) {
        // A wide fall is round as a whole.
        const bool isWithin = x < kCellWidth / 2 ? isLeftJoined : isRightJoined;
        const int back = isWithin && &endShape == &kRoundEnd ? 0 : endShape[x];
        const int top = startsHere ? Clamp(start + back, 0, kCellWidth) : 0;
        const int bottom = endsHere ? Clamp(end - back, 0, kCellWidth) : kCellWidth;
        return std::pair(top, Min(bottom, surface));
    };
    int first = 0;
    std::pair<int, int> last;
    for (int x = 0; x <= kCellWidth; x++) {
        const std::pair<int, int> part = x < kCellWidth ? partOf(x) : std::pair(-1, -1);
        if (x > 0 && part != last) {
            if (const auto [top, bottom] = last; bottom > top) {
                const int along = ((place + top) % kRepeat + kRepeat) % kRepeat;
                _pieces.push_back({InTexels(first, top, x - first, bottom - top),
                                   {(look * kCellWidth + first) * kArtPixel, along * kArtPixel},
                                   true});
            }
            first = x;
        }
        last = part;
    }

    const bool isLanded = cell.isPool ? cell.head >= ToFloat(surface) : below.isSolid && cell.head == kCellWidth;
    if (!isLanded || cell.isSpout || (cell.isPool && above.isPool)) {
        return;
    }
    constexpr int kHalf = kCellWidth / 2;
    const int frame = _time / kTicksOfFoot[cell.type] % kFootFrames;
    const auto addFoot = [&](int x, int width, int from) {
        _pieces.push_back({InTexels(x, surface - kFootHeight + 1, width, kFootHeight),
                           {from * kArtPixel, (kFeetY + frame * kFootHeight) * kArtPixel},
                           true});
    };
    // The halves of a foot lie at both sides of its middle.
    isLeftJoined ? addFoot(0, kHalf, kCellWidth) : addFoot(-kHalf, kCellWidth, 0);
    isRightJoined ? addFoot(kHalf, kHalf, kCellWidth + kHalf) : addFoot(kHalf, kCellWidth, 2 * kCellWidth);
}

} // namespace sod
