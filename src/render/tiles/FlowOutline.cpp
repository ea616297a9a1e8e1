// The pieces that moving liquid is drawn with.
#include "game/world/tiles/Tile.h"
#include "render/tiles/FlowingLiquid.h"
#include "render/tiles/LiquidShapes.h"

namespace sod {
namespace {

using Cell = FlowingLiquid::Cell;
using Piece = FlowingLiquid::Piece;

constexpr int kArtPixel = FlowingLiquid::kArtPixel;
/// In art pixels, as all that follows.
constexpr int kCellWidth = FlowingLiquid::kCellWidth;
/// The room over a half block.
constexpr int kHalfBlock = kCellWidth / 2;

// The picture of falls: the left side, two middles, the right side and a narrow fall, and below them the feet and the
// colour of the rim, half clear and full.
constexpr int kLeftSide = 0;
constexpr int kMiddle = 1;
constexpr int kRightSide = 3;
constexpr int kNarrow = 4;
constexpr int kRepeat = 32;
constexpr int kFeetY = kRepeat + kCellWidth;
constexpr int kSoftRim = 3 * kCellWidth;
constexpr int kFootHeight = 5;
constexpr int kFootFrames = 4;

// By liquid: how many ticks a fall takes for an art pixel, and a foot for a frame.
constexpr Array<int, 4> kTicksToSink{1, 6, 10, 2};
constexpr Array<int, 4> kTicksOfFoot{5, 16, 16, 8};

/// What is lower has no surface, in cells.
constexpr float kShown = 0.06f;

/// Where the surface lies that is in no part of its cell, but above it.
constexpr int kAbove = -1;

/// How much farther each column of a fall's end reaches back than the farthest.
constexpr Array<int, 8> kRoundEnd{5, 2, 1, 0, 0, 1, 2, 5};
/// The same at its upper end, which thins out.
constexpr Array<int, 8> kThinEnd{12, 7, 3, 0, 0, 3, 7, 12};
/// A wide one is round as a whole: from its side inwards, below and above.
constexpr Array<int, 16> kWideFoot{14, 11, 9, 7, 6, 5, 4, 4, 3, 3, 2, 2, 1, 1, 0, 0};
constexpr Array<int, 16> kWideTail{22, 20, 18, 16, 14, 12, 11, 9, 8, 6, 5, 4, 3, 2, 1, 0};
/// Its strands join into a heavy foot, and part into long tails.
constexpr Array<int, 24> kFeet{1, 1, 2, 1, 0, 0, 0, 0, 0, 1, 1, 0, 0, 0, 1, 2, 2, 1, 0, 0, 0, 0, 0, 1};
constexpr Array<int, 24> kTails{9, 6, 3, 1, 0, 0, 1, 3, 6, 9, 11, 8, 6, 5, 6, 8, 11, 8, 5, 3, 2, 3, 6, 8};
/// What lies above the cell and further up no longer shows in it.
constexpr int kCellsOfTail = 3;
constexpr int kLongestTail = (kCellsOfTail - 1) * kCellWidth + 6;
/// How far up into its pool each column of a fall shows.
constexpr Array<int, 8> kRunIn{0, 2, 4, 4, 1, 3, 3, 0};
/// By how much a surface bends down towards the side on which it runs on, from there inwards.
constexpr Array<int, 8> kBend{5, 3, 2, 1, 1, 0, 0, 0};

/// How far down a surface can lie that belongs to the cell.
int LowestIn(const Cell& cell) {
    return cell.isOnLedge ? kCellWidth + kHalfBlock : kCellWidth;
}

Rectangle InTexels(int x, int y, int width, int height) {
    return {x * kArtPixel, y * kArtPixel, width * kArtPixel, height * kArtPixel};
}

} // namespace

std::span<const Piece> FlowingLiquid::Outline(int column, int row) {
    _pieces.clear();
    const Cell& cell = At(column, row);
    if (cell.isPool || IsHalfBlock(column, row)) {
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
        constexpr float kTouching = 0.95f;
        if ((above.isPool && above.level > kShown) || (above.isRoof && cell.level > kTouching)) {
            return 1 + Max(above.level, 0.1f);
        }
        return cell.isOnLedge ? LevelOnLedge(cell.level) : Min(cell.level, cell.crest);
    };
    const float height = heightAt(column);
    const int beside = column + way;
    if (beside >= 0 && beside < _area.Width && At(column, row).crest < 1 && At(beside, row).IsHollow()) {
        return 0;
    }
    const bool isLevel = beside < 0 || beside == _area.Width || At(beside, row).isSolid || At(beside, row).IsPassing();
    return isLevel ? height : (height + heightAt(beside)) / 2;
}

/// Whether the surface beside that cell bends down into a fall there.
bool FlowingLiquid::RunsInto(int column, int row) const {
    const int x = Clamp(column, 0, _area.Width - 1);
    const Cell& cell = At(x, row);
    // On a pool it only slopes down to the rest of it.
    const Cell& below = At(x, Min(row + 1, _area.Height - 1));
    return !cell.isSolid && !cell.isPool && !cell.IsPassing() && (!below.isPool || below.isSpout);
}

Array<int, FlowingLiquid::kCellWidth> FlowingLiquid::SurfaceIn(int column, int row) const {
    const float middle = HeightBeside(column, row, 0);
    const float sides[] = {HeightBeside(column, row, -1), HeightBeside(column, row, 1)};
    const int lowest = LowestIn(At(column, row));
    const Cell& above = At(column, Max(row - 1, 0));
    const int covered = above.isPool ? ToInt(Round(kCellWidth * above.level)) : kCellWidth;
    // On open ground it already ends in a slope.
    const bool isThin = At(column, row).crest < 1;
    const bool runsLeft = !isThin && RunsInto(column - 1, row);
    const bool runsRight = !isThin && RunsInto(column + 1, row);
    Array<int, kCellWidth> tops;
    for (int x = 0; x < kCellWidth; x++) {
        const float across = (ToFloat(x) + 0.5f) / kCellWidth * 2 - 1;
        const float height = MathHelper::Lerp(middle, sides[across > 0], Abs(across));
        const int top = Clamp(ToInt(Round(kCellWidth * (1 - height))), kAbove, lowest);
        const int bend = Max(runsLeft ? kBend[x] : 0, runsRight ? kBend[kCellWidth - 1 - x] : 0);
        // Under a film, the bend goes on.
        const int bent = top == kAbove ? bend - covered : top + bend;
        tops[x] = top == kAbove && bent <= 0 ? kAbove : bent;
    }
    return tops;
}

void FlowingLiquid::OutlinePool(int column, int row) {
    const bool isOnHalfBlock = At(column, row).isSolid;
    if (isOnHalfBlock && !At(column, row - 1).isPool && At(column, row - 1).head < kCellWidth) {
        return;
    }
    const int bottom = isOnHalfBlock ? kHalfBlock : kCellWidth;
    Array<int, kCellWidth> tops = SurfaceIn(column, isOnHalfBlock ? row - 1 : row);
    for (int x = 0; x < kCellWidth && isOnHalfBlock; x++) {
        tops[x] = Max(tops[x] - kCellWidth, kAbove);
    }
    /// How far down a surface's picture gleams, and how much of that lies above the cell.
    constexpr int kGleam = 4;
    Array<int, kCellWidth> film;
    film.Fill(kGleam);
    const bool isDeep = row > 1 && At(column, row - 2).isPool && At(column, row - 2).level > kShown;
    if (!isOnHalfBlock && row > 0 && At(column, row - 1).isPool && !isDeep) {
        // What lies above can end within the cell.
        const Array<int, kCellWidth> above = SurfaceIn(column, row - 1);
        for (int x = 0; x < kCellWidth; x++) {
            tops[x] = tops[x] == kAbove && above[x] >= kCellWidth ? 0 : tops[x];
            film[x] = tops[x] == kAbove ? kCellWidth - above[x] : kGleam;
        }
    }
    int first = 0;
    for (int x = 1; x <= kCellWidth; x++) {
        const int top = tops[first];
        if (x < kCellWidth && tops[x] == top && Min(film[x], kGleam) == Min(film[first], kGleam)) {
            continue;
        }
        if (top < bottom) {
            int start = Max(top, 0);
            const bool isUnderFilm = top == kAbove && film[first] < kGleam;
            if (isUnderFilm) {
                // The gleam under a surface runs on from the cell above.
                const int height = kGleam - film[first];
                _pieces.push_back({InTexels(first, 0, x - first, height),
                                   kLiquidSurfaceFrame + Point(first * kArtPixel, film[first] * kArtPixel), false});
                start = height;
            }
            _pieces.push_back({InTexels(first, start, x - first, bottom - start),
                               (top == kAbove ? kLiquidInnerFrame : kLiquidSurfaceFrame) + Point(first * kArtPixel, 0),
                               false, false, isUnderFilm});
        }
        first = x;
    }
    // Where it is steep, its bright line runs on down the side.
    const int topAtLeft = RunsInto(column - 1, row) ? kCellWidth : kAbove;
    const int topAtRight = RunsInto(column + 1, row) ? kCellWidth : kAbove;
    for (int x = 0; x < kCellWidth; x++) {
        const int left = x > 0 ? tops[x - 1] : topAtLeft;
        const int right = x + 1 < kCellWidth ? tops[x + 1] : topAtRight;
        AddRim(x, tops[x] + 1, Min(Max(left, right), bottom));
    }
    SoftenSteps(tops, bottom);
}

/// Where a level surface steps down by a pixel, the upper line runs out over the lower one.
void FlowingLiquid::SoftenSteps(const Array<int, kCellWidth>& tops, int bottom) {
    constexpr int kLength = 2;
    for (int x = 1; x < kCellWidth; x++) {
        const int way = tops[x] - tops[x - 1];
        const int lower = way > 0 ? x : x - 1;
        const int end = lower + way * kLength;
        if (Abs(way) == 1 && end >= 0 && end < kCellWidth && tops[end] == tops[lower] && tops[lower] < bottom) {
            _pieces.push_back({InTexels(Min(lower, end + 1), tops[lower] - 1, kLength, 1),
                               {kSoftRim * kArtPixel, kFeetY * kArtPixel},
                               true});
        }
    }
}

void FlowingLiquid::AddRim(int x, int top, int bottom) {
    if (bottom > top) {
        _pieces.push_back(
            {InTexels(x, top, 1, bottom - top), {kNarrow * kCellWidth * kArtPixel, kFeetY * kArtPixel}, true});
    }
}

int FlowingLiquid::SurfaceAt(int column, int row) const {
    return Clamp(ToInt(Round(kCellWidth * (1 - HeightBeside(column, row, 0)))), 0, LowestIn(At(column, row)));
}

/// Where a fall bends down from a film its top is that of the bend. Out of a pool its strands begin one by one.
void FlowingLiquid::PourFrom(int column, int row, FallShape& shape) const {
    constexpr int kRim = 3;
    const Array<int, kCellWidth> surface = SurfaceIn(column, row - 1);
    for (int x = 0; x < kCellWidth; x++) {
        const int top = surface[x] - kCellWidth;
        shape.isOpen[x] = top >= 0;
        shape.tops[x] = top > 0 ? top : -Clamp(-top - kRim, 0, kRunIn[x]);
    }
}

/// How far down its cell a fall starts, or how far above it, up to where that no longer shows.
float FlowingLiquid::StartOfFall(int column, int row) const {
    float start = At(column, row).tail;
    for (int up = 1; up <= kCellsOfTail && start <= ToFloat((1 - up) * kCellWidth) && row >= up; up++) {
        const Cell& above = At(column, row - up);
        if (above.isPool) {
            return -kCellsOfTail * kCellWidth;
        }
        if (!above.HasFall()) {
            break;
        }
        start = above.tail - ToFloat(up * kCellWidth);
    }
    return start;
}

/// The lower end of a fall is round as a whole, and can lie in two cells.
void FlowingLiquid::RoundFoot(int column, int row, FallShape& shape) const {
    const int rowBelow = Min(row + 1, _area.Height - 1);
    const Cell& cell = At(column, row);
    const Cell& below = At(column, rowBelow);
    const auto endOf = [&](int x) {
        const float head = At(x, row).head;
        return head == kCellWidth ? head + At(x, rowBelow).head : head;
    };
    const int ground = cell.isPool     ? Min(SurfaceAt(column, row), kCellWidth)
                       : below.isSolid ? kCellWidth
                       : below.isPool  ? kCellWidth + SurfaceAt(column, rowBelow)
                                       : 2 * kCellWidth;
    if (endOf(column) >= ToFloat(ground)) {
        return;
    }
    const Sides sides = SidesOf(column, row);
    // A short fall is as round as a long one, but in proportion.
    const int longest = Min(ToInt(endOf(column) - StartOfFall(column, row)) / 3, kWideFoot[0]);
    const bool isDrop = IsDrop(column, row);
    for (int x = 0; x < kCellWidth; x++) {
        const int beside = Clamp(x < kCellWidth / 2 ? column - 1 : column + 1, 0, _area.Width - 1);
        const bool runsOn = At(beside, row).HasFall() && At(beside, row).type == cell.type;
        const float across = runsOn ? Abs((ToFloat(x) + 0.5f) / kCellWidth - 0.5f) : 0;
        const int end = ToInt(MathHelper::Lerp(endOf(column), endOf(beside), across));
        const int nearest = kWideFoot[sides.Nearest(x)];
        const int wide = isDrop ? nearest : nearest - kWideFoot[sides.Middle()] + kFeet[StrandAt(column, x)];
        const int foot = sides.IsNarrow() ? kRoundEnd[x] : wide * longest / kWideFoot[0];
        shape.bottoms[x] = Min(shape.bottoms[x], Clamp(end - foot, 0, kCellWidth));
    }
}

/// The upper end thins out over several cells, which all go by how wide and long the fall is below its start.
void FlowingLiquid::ThinOutTail(int column, int row, FallShape& shape) {
    const float startOfFall = StartOfFall(column, row);
    if (startOfFall <= -kCellsOfTail * kCellWidth) {
        return;
    }
    const int firstRow = Max(row + ToInt(std::floor(startOfFall / kCellWidth)), 0);
    const bool isLong = firstRow + 1 < _area.Height && At(column, firstRow + 1).HasFall();
    const Sides sides = SidesOf(column, isLong ? firstRow + 1 : firstRow);
    float length = 0;
    for (int y = firstRow; y < Min(firstRow + 2 * kCellsOfTail, _area.Height) && At(column, y).HasFall(); y++) {
        length += At(column, y).head - At(column, y).tail;
    }
    const int longest = Min(ToInt(length * 2 / 3), kLongestTail);
    const bool isDrop = IsDrop(column, row);
    const auto startAt = [&](int x) {
        const Cell& under = At(x, Min(row + 1, _area.Height - 1));
        return At(x, row).HasFall() ? StartOfFall(x, row) : under.HasFall() ? kCellWidth + under.tail : startOfFall;
    };
    // All columns of a drop end together.
    const auto topAt = [&](int x) {
        return isDrop ? std::max({startAt(Max(x - 1, 0)), startAt(x), startAt(Min(x + 1, _area.Width - 1))})
                      : startAt(x);
    };
    const float ownTop = topAt(column);
    int tip = 0;
    for (int x = 0; x < kCellWidth; x++) {
        const int beside = Clamp(x < kCellWidth / 2 ? column - 1 : column + 1, 0, _area.Width - 1);
        const float across = Abs((ToFloat(x) + 0.5f) / kCellWidth - 0.5f);
        const int start = ToInt(std::floor(MathHelper::Lerp(ownTop, topAt(beside), across)));
        const int wide = kWideTail[sides.Nearest(x)] - kWideTail[sides.Middle()] + TailAt(column, row, x);
        const int round = kWideFoot[sides.Nearest(x)] * longest / kLongestTail;
        const int tail = sides.IsNarrow() ? Min(kThinEnd[x], longest)
                         : isDrop         ? round
                                          : Min(wide * longest / kLongestTail, kLongestTail);
        shape.tops[x] = Clamp(start + tail, 0, kCellWidth);
        shape.isOpen[x] = isDrop && start + tail >= 0;
        tip = shape.tops[x] < shape.tops[tip] ? x : tip;
    }
    const int top = shape.tops[tip];
    if (top > 0 && top < kCellWidth && row > 0 && At(column, row - 1).IsHollow()) {
        // Drops part from it, and stay behind.
        constexpr int kNearest = 2;
        constexpr int kWay = 7;
        const int way = (_time / kTicksToSink[At(column, row).type] + 3 * (column + _area.X)) % kWay;
        const int height = way < kWay / 2 ? 3 : 2;
        _pieces.push_back({InTexels(tip, top - kNearest - way - height, 1, height),
                           {(kNarrow * kCellWidth + kCellWidth / 2) * kArtPixel, 0},
                           true});
    }
}

/// Whether the fall is part of one heavy drop of water, which has no strands.
bool FlowingLiquid::IsDrop(int column, int row) const {
    const auto isWide = [&](int y) {
        return At(column, y).HasFall() && (IsJoined(column, y, -1) || IsJoined(column, y, 1));
    };
    return At(column, row).isDrop && (isWide(row) || isWide(Max(row - 1, 0)) || isWide(Min(row + 1, _area.Height - 1)));
}

FlowingLiquid::Sides FlowingLiquid::SidesOf(int column, int row) const {
    const auto toEnd = [&](int way) {
        const int beside = Clamp(column + way, 0, _area.Width - 1);
        return !IsJoined(column, row, way)                             ? 0
               : At(beside, row).isSolid || IsJoined(beside, row, way) ? 2 * kCellWidth
                                                                       : kCellWidth;
    };
    return {toEnd(-1), toEnd(1)};
}

/// Strands side by side are of several lengths, and thick liquid parts only a little.
int FlowingLiquid::TailAt(int column, int row, int x) const {
    constexpr Array<int, 4> kStiffness{1, 3, 4, 1};
    constexpr Array<int, 5> kShorter{0, 5, 2, 7, 3};
    const int group = ((column + _area.X) * kCellWidth + x) / kTails.Length();
    return (kTails[StrandAt(column, x)] + kShorter[group % kShorter.Length()]) / kStiffness[At(column, row).type];
}

int FlowingLiquid::StrandAt(int column, int x) const {
    return ((column + _area.X) * kCellWidth + x) % kTails.Length();
}

/// In the air, also with the pool that it falls past.
bool FlowingLiquid::IsJoined(int column, int row, int way) const {
    constexpr float kDeep = 0.5f;
    const Cell& cell = At(Clamp(column, 0, _area.Width - 1), row);
    const Cell& beside = At(Clamp(column + way, 0, _area.Width - 1), row);
    return beside.isSolid || (beside.HasFall() && beside.type == cell.type) ||
           (!cell.isPool && beside.isPool && beside.level > kDeep);
}

/// It is smooth, with a bright edge above and at its sides.
void FlowingLiquid::OutlineDrop(const FallShape& shape, bool endsAtLeft, bool endsAtRight) {
    Array<int, kCellWidth> insides;
    for (int x = 0; x < kCellWidth; x++) {
        const int top = shape.tops[x];
        const int bottom = shape.bottoms[x];
        const bool isSide = (x == 0 && endsAtLeft) || (x + 1 == kCellWidth && endsAtRight);
        const int beside = Max(shape.tops[Max(x - 1, 0)], shape.tops[Min(x + 1, kCellWidth - 1)]);
        insides[x] = isSide ? bottom : Min(Max(beside, top + (shape.isOpen[x] ? 1 : 0)), bottom);
        AddRim(x, top, insides[x]);
    }
    int first = 0;
    for (int x = 1; x <= kCellWidth; x++) {
        const int top = insides[first];
        const int bottom = shape.bottoms[first];
        if (x < kCellWidth && insides[x] == top && shape.bottoms[x] == bottom) {
            continue;
        }
        if (top < bottom) {
            _pieces.push_back({InTexels(first, top, x - first, bottom - top),
                               kLiquidInnerFrame + Point(first * kArtPixel, 0), true, false, true});
        }
        first = x;
    }
}

void FlowingLiquid::OutlineFall(int column, int row) {
    const Cell& cell = At(column, row);
    const Cell& above = At(column, Max(row - 1, 0));
    const bool isLeftJoined = IsJoined(column, row, -1);
    const bool isRightJoined = IsJoined(column, row, 1);
    const int look = isLeftJoined ? (isRightJoined ? kMiddle + (column + _area.X) % 2 : kRightSide)
                                  : (isRightJoined ? kLeftSide : kNarrow);
    const int place = (_area.Y + row) * kCellWidth - _time / kTicksToSink[cell.type];
    const int surface = cell.isPool ? SurfaceAt(column, row) : kCellWidth;

    FallShape shape;
    shape.bottoms.Fill(surface);
    const bool isPoured = above.isPool && !cell.isPool && cell.tail == 0;
    if (isPoured) {
        PourFrom(column, row, shape);
    }
    ThinOutTail(column, row, shape);
    RoundFoot(column, row, shape);
    if (IsDrop(column, row)) {
        OutlineDrop(shape, !isLeftJoined, !isRightJoined);
        OutlineFoot(column, row);
        return;
    }
    int first = 0;
    for (int x = 1; x <= kCellWidth; x++) {
        const int top = shape.tops[first];
        const int bottom = shape.bottoms[first];
        if (x < kCellWidth && shape.tops[x] == top && shape.bottoms[x] == bottom &&
            shape.isOpen[x] == shape.isOpen[first]) {
            continue;
        }
        const auto add = [&](int from, int to, bool isRunIn) {
            if (to > from) {
                const int along = ((place + from) % kRepeat + kRepeat) % kRepeat;
                _pieces.push_back({InTexels(first, from, x - first, to - from),
                                   {(look * kCellWidth + first) * kArtPixel, along * kArtPixel},
                                   true,
                                   isRunIn});
            }
        };
        add(top, 0, true);
        add(Max(top, 0) + (shape.isOpen[first] ? 1 : 0), bottom, false);
        first = x;
    }
    // The sides have a rim of their own.
    const int endOfBend = isPoured ? kCellWidth - (isRightJoined ? 0 : 1) : 0;
    for (int x = isLeftJoined ? 0 : 1; x < endOfBend; x++) {
        const int top = Max(shape.tops[x], 0);
        const int beside = Max(shape.tops[Max(x - 1, 0)], shape.tops[Min(x + 1, kCellWidth - 1)]);
        AddRim(x, top + (shape.isOpen[x] ? 1 : 0), Min(beside, shape.bottoms[x]));
    }
    // The surface runs on over the lip.
    for (int x = 0; x < kCellWidth; x++) {
        const int top = shape.tops[x];
        if (shape.isOpen[x] && top < shape.bottoms[x]) {
            _pieces.push_back({InTexels(x, top, 1, 1), kLiquidSurfaceFrame + Point(x * kArtPixel, 0), false});
        }
    }
    OutlineFoot(column, row);
}

/// Where a fall lands it splashes.
void FlowingLiquid::OutlineFoot(int column, int row) {
    const Cell& cell = At(column, row);
    const Cell& above = At(column, Max(row - 1, 0));
    const Cell& below = At(column, Min(row + 1, _area.Height - 1));
    const bool isLeftJoined = IsJoined(column, row, -1);
    const bool isRightJoined = IsJoined(column, row, 1);
    const int surface = cell.isPool ? SurfaceAt(column, row) : kCellWidth;
    const bool isLanded =
        cell.isPool ? cell.head >= ToFloat(Min(surface, kCellWidth)) : below.isSolid && cell.head == kCellWidth;
    if (!isLanded || cell.isSpout || (cell.isPool && above.isPool)) {
        return;
    }
    constexpr int kHalf = kCellWidth / 2;
    // No two that are side by side look alike.
    const int frame = (_time / kTicksOfFoot[cell.type] + 3 * (column + _area.X)) % kFootFrames;
    // It sinks into the pool before the thin end of its fall.
    const int height = Clamp((surface - ToInt(StartOfFall(column, row)) - kCellWidth) / 2, 0, kFootHeight);
    if (height == 0) {
        return;
    }
    const auto addFoot = [&](int x, int width, int from) {
        _pieces.push_back({InTexels(x, surface - height + 1, width, height),
                           {from * kArtPixel, (kFeetY + frame * kFootHeight) * kArtPixel},
                           true});
    };
    // The halves of a foot lie at both sides of its middle, and spread only on what is as high.
    const auto isLevelWith = [&](int x) {
        return x >= 0 && x < _area.Width && At(x, row).isPool && Abs(SurfaceAt(x, row) - surface) <= 1;
    };
    if (isLeftJoined) {
        addFoot(0, kHalf, kCellWidth);
    } else if (isLevelWith(column - 1)) {
        addFoot(-kHalf, kCellWidth, 0);
    }
    if (isRightJoined) {
        addFoot(kHalf, kHalf, kCellWidth + kHalf);
    } else if (isLevelWith(column + 1)) {
        addFoot(kHalf, kCellWidth, 2 * kCellWidth);
    }
}

} // namespace sod
