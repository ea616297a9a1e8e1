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
constexpr int kFootHeight = 9;
constexpr int kFootFrames = 4;
/// Below the feet, a sheet that runs over the ground.
constexpr int kRunY = kFeetY + kFootFrames * kFootHeight;
/// Less would hide behind the turf of a slope here and there.
constexpr int kThinnestRun = 4;
constexpr int kFoam = 2;

// By liquid: how many ticks a fall takes for an art pixel, and a foot for a frame.
constexpr Array<int, 4> kTicksToSink{1, 6, 10, 2};
constexpr Array<int, 4> kTicksOfFoot{5, 16, 16, 8};

/// What is lower has no surface, in cells.
constexpr float kShown = 0.06f;

/// Where the surface lies that is in no part of its cell, but above it.
constexpr int kAbove = -1;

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
    if (RunsDownSlope(column, row)) {
        OutlineSheet(column, row);
    } else if (cell.isPool || IsHalfBlock(column, row)) {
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
        // A sheet never bares the edge that it runs over.
        const int most = At(column, row).runWay != 0 ? lowest - 1 : top + bend;
        // Under a film, the bend goes on.
        const int bent = top == kAbove ? bend - covered : Min(top + bend, most);
        tops[x] = top == kAbove && bent <= 0 ? kAbove : bent;
    }
    // Down the side of a single step it comes from the sheet above.
    for (const int way : {-1, 1}) {
        const int uphill = Clamp(column - way, 0, _area.Width - 1);
        const Cell& step = At(uphill, row);
        if (above.isPool || !step.isSolid || step.slopeWay == way || At(uphill, Max(row - 1, 0)).runWay != way) {
            continue;
        }
        const int start = IsHalfBlock(uphill, row) ? kHalfBlock - 1 : 0;
        for (int down = 0; down < kThinnestRun; down++) {
            int& top = tops[way > 0 ? down : kCellWidth - 1 - down];
            top = Min(top, start + down);
        }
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
    const int runWay = At(column, row).runWay;
    const bool isOnHill = runWay != 0 && RunsDownSlope(Clamp(column + runWay, 0, _area.Width - 1), row);
    for (int x = 0; x < kCellWidth && isOnHill; x++) {
        if (tops[x] != kAbove) {
            tops[x] = Max(tops[x], Min(tops[x] + TroughIn(column, row, x), bottom - kThinnestRun));
        }
    }
    int first = 0;
    for (int x = 1; x <= kCellWidth; x++) {
        const int top = tops[first];
        if (x < kCellWidth && tops[x] == top && Min(film[x], kGleam) == Min(film[first], kGleam)) {
            continue;
        }
        if (top < bottom && top >= 0 && runWay != 0) {
            AddRun(column, row, first, x - first, top, bottom - top);
        } else if (top < bottom) {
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
    if (At(column, row).type != Tile::Liquid_Lava) {
        // Half clear, its bright line would be grey.
        SoftenSteps(tops, bottom);
    }
}

/// As high as the sheet that it comes from.
int FlowingLiquid::ThicknessOfSheet(int column, int row) const {
    const int above = Clamp(column - At(column, row).runWay, 0, _area.Width - 1);
    return Clamp(kCellWidth + 1 - SurfaceAt(At(above, row).isPool ? above : column, row), 2, 4);
}

/// What runs down a slope lies close on it, and is thinnest at its front.
void FlowingLiquid::OutlineSheet(int column, int row) {
    const int way = At(column, row).runWay;
    const int thickness = ThicknessOfSheet(column, row);
    const auto goesOn = [&](int down) {
        const Cell& next = At(Clamp(column + way, 0, _area.Width - 1), Min(row + down, _area.Height - 1));
        return next.isPool || next.HasFall();
    };
    const bool isFront = !goesOn(1) && !goesOn(2);
    const int uphill = Clamp(column - way, 0, _area.Width - 1);
    const Cell& side = At(uphill, row);
    const Cell& edge = At(uphill, Max(row - 1, 0));
    const bool isFromSlope = edge.isSolid && edge.slopeWay == way && RunsDownSlope(uphill, Max(row - 2, 0));
    const bool isFromLedge = !edge.isSolid && edge.runWay == way && !At(column, Max(row - 1, 0)).isPool;
    const bool isUnderStep = side.isSolid && side.slopeWay == 0 && (isFromSlope || isFromLedge);
    for (int x = 0; x < kCellWidth && At(column, row).level > kShown; x++) {
        const int down = way > 0 ? x : kCellWidth - 1 - x;
        const int trough = TroughIn(column, row, x);
        const int swell = Max(thickness - Max(trough, 0), kThinnestRun);
        const int height = isFront ? Min(swell, (kCellWidth - down + 1) / 2) : swell;
        const int top = kCellWidth + down + 1 - height;
        AddRun(column, row, x, 1, top, height);
        // Past a single step in the slope it runs on down the side of the block.
        const int start = isUnderStep && down < kThinnestRun ? down : top;
        if (start < top) {
            AddRun(column, row, x, 1, start, top - start);
        }
        if (trough < 0) {
            AddRim(x, start, top + Min(height, kFoam));
        }
    }
}

/// Where in the picture of a sheet a column of it lies, as it moves along.
int FlowingLiquid::AlongRun(int column, int row, int x) const {
    const Cell& cell = At(column, row);
    const int place = (column + _area.X) * kCellWidth + x - cell.runWay * _time / kTicksToSink[cell.type];
    return (place % kRepeat + kRepeat) % kRepeat;
}

/// Thin liquid runs downhill in swells that never bare the ground. Below 0 there is foam on them. Where a fall lands it
/// stays even.
int FlowingLiquid::TroughIn(int column, int row, int x) const {
    constexpr Array<int, kRepeat> kTroughs{0, -1, -1, -1, 0, 0, 1, 1, 2, 2, 2, 2, 1, 0, -1, -1,
                                           0, 1,  2,  2,  2, 1, 0, 0, 0, 1, 1, 2, 2, 2, 2,  1};
    const Cell& cell = At(column, row);
    const bool isThin = cell.type == Tile::Liquid_Water || cell.type == Tile::Liquid_Shimmer;
    return isThin && !cell.HasFall() ? kTroughs[AlongRun(column, row, x)] : 0;
}

/// Part of a sheet that runs over its ground, with the strands that move along in it.
void FlowingLiquid::AddRun(int column, int row, int x, int width, int top, int height) {
    const int along = AlongRun(column, row, x);
    _pieces.push_back({InTexels(x, top, width, height), {along * kArtPixel, kRunY * kArtPixel}, true});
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

/// How far down its cell a fall reaches in each column: to the pool, the slope or the level ground under it.
Array<int, FlowingLiquid::kCellWidth> FlowingLiquid::LandingIn(int column, int row) const {
    const int slopeWay = At(column, Min(row + 1, _area.Height - 1)).slopeWay;
    Array<int, kCellWidth> tops;
    tops.Fill(kCellWidth);
    if (RunsDownSlope(column, row) || (!At(column, row).isPool && slopeWay != 0)) {
        const int thickness = At(column, row).isPool ? ThicknessOfSheet(column, row) : 0;
        for (int x = 0; x < kCellWidth; x++) {
            tops[x] += (slopeWay > 0 ? x : kCellWidth - 1 - x) + 1 - thickness;
        }
    } else if (At(column, row).isPool) {
        tops = SurfaceIn(column, row);
        for (int& top : tops) {
            top = Clamp(top, 0, kCellWidth);
        }
    }
    return tops;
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

/// From -1 at the left side of a fall to 1 at its right.
float FlowingLiquid::AcrossFall(const Fall& fall, int column, int x) {
    const int width = (fall.end - fall.first) * kCellWidth;
    return ToFloat(2 * ((column - fall.first) * kCellWidth + x) + 1 - width) / ToFloat(width);
}

float FlowingLiquid::DepthOfFoot(const Fall& fall) {
    return Min(0.36f * ToFloat(fall.end - fall.first) * kCellWidth + 1, 0.4f * ToFloat(fall.length));
}

/// What falls is heavy and round below.
void FlowingLiquid::RoundFoot(int column, int row, FallShape& shape) const {
    const Stream& stream = _streams[At(column, row).stream];
    if (stream.hasLanded) {
        return;
    }
    const Fall& fall = _falls[stream.fall];
    const float depth = DepthOfFoot(fall);
    if (stream.end - 2 * ToInt(depth) - 3 * kCellWidth > (row + 1) * kCellWidth) {
        return;
    }
    for (int x = 0; x < kCellWidth; x++) {
        const float across = AcrossFall(fall, column, x);
        float foot = depth * (1 - std::sqrt(1 - across * across));
        if (stream.isFed && fall.length > 2 * kCellWidth) {
            // The front of a stream is ragged, and thins out.
            constexpr Array<int, 8> kRagged{4, 1, 0, 3, 6, 2, 0, 5};
            const bool isThin = At(column, row).type == Tile::Liquid_Water;
            foot = depth * across * across * 2 + ToFloat(isThin ? kRagged[x] : kRagged[x] / 3);
        }
        const int end = ToInt(Round(EndBeside(stream, x) - foot));
        shape.bottoms[x] = Min(shape.bottoms[x], Clamp(end - row * kCellWidth, 0, kCellWidth));
    }
}

/// Where the columns of a fall differ, it leads from one to the next.
float FlowingLiquid::EndBeside(const Stream& stream, int x) const {
    const int beside = x < kCellWidth / 2 ? stream.left : stream.right;
    const float own = ToFloat(stream.end);
    return beside < 0
               ? own
               : MathHelper::Lerp(own, ToFloat(_streams[beside].end), Abs((ToFloat(x) + 0.5f) / kCellWidth - 0.5f));
}

/// How far the end of what ran over an edge keeps to that side. It leaves the edge last, and swings free below it.
float FlowingLiquid::LeanToEdge(const Fall& fall, int row) const {
    constexpr float kMost = 0.9f;
    constexpr int kReach = 5;
    if (fall.end - fall.first > 1) {
        return 0;
    }
    for (int up = 0; up < kReach && up <= row; up++) {
        const bool isLeft = At(Max(fall.first - 1, 0), row - up).isSolid;
        const bool isRight = At(Min(fall.end, _area.Width - 1), row - up).isSolid;
        if (isLeft || isRight) {
            return kMost * (1 - ToFloat(up) / kReach) * ToFloat(isRight - isLeft);
        }
    }
    return 0;
}

/// Behind it narrows to a tail. That of thin liquid is torn into a few strands, from which drops part.
void FlowingLiquid::TearTail(int column, int row, FallShape& shape) {
    constexpr int kWidestTail = 7 * kCellWidth;
    constexpr int kNarrowestTorn = 3 * kCellWidth;
    /// Of the width, and of the length.
    constexpr float kRibbon = 0.36f;
    constexpr float kRibbonLength = 0.4f;
    /// How much shorter it is in places, from its left side to its right.
    constexpr Array<float, 11> kTorn{0.22f, 0.14f, 0.12f, 0.34f, 0.05f, 0, 0, 0.03f, 0.38f, 0.2f, 0.25f};
    const Cell& cell = At(column, row);
    const Stream& stream = _streams[cell.stream];
    if (stream.isFed) {
        return;
    }
    const Fall& fall = _falls[stream.fall];
    const int width = (fall.end - fall.first) * kCellWidth;
    const int tails = (width - 1) / kWidestTail + 1;
    const bool isTorn =
        (cell.type == Tile::Liquid_Water || cell.type == Tile::Liquid_Shimmer) && width >= kNarrowestTorn;
    // What has landed collapses into a heap without upright sides.
    const float loose = stream.hasLanded ? ToFloat(fall.length) : 0.9f * (ToFloat(fall.length) - DepthOfFoot(fall));
    const float length = Min(loose, 1.5f * ToFloat(width + kCellWidth));
    if (ToFloat(row * kCellWidth) > Max(ToFloat(fall.start), ToFloat(stream.start) - length * 3 / 4) + length) {
        return;
    }
    const float lean = LeanToEdge(fall, stream.start / kCellWidth);
    const float aside = lean != 0 ? lean : 0.08f * ToFloat((fall.first + _area.X) % 5 - 2);
    const auto widen = [](float across) { return 0.6f * std::pow(across, 0.7f) + 0.4f * std::pow(across, 4.0f); };
    const auto startAt = [&](int x) {
        const float place = (AcrossFall(fall, column, x) + 1) / 2 * ToFloat(tails);
        const float across = (place - std::floor(place)) * 2 - 1;
        const float fromTail = (across - aside) / (1 - aside * (across > aside ? 1 : -1));
        const float beyond = Abs(fromTail) - kRibbon;
        float tail = beyond < 0 ? 0.3f * kRibbonLength * fromTail * fromTail / (kRibbon * kRibbon)
                                : MathHelper::Lerp(kRibbonLength, 1, widen(beyond / (1 - kRibbon)));
        if (isTorn && beyond < 0) {
            const float along = (fromTail / kRibbon + 1) / 2 * kTorn.Length();
            tail = kTorn[Clamp(ToInt(std::floor(along)), 0, kTorn.Length() - 1)];
        }
        const float start = Max(ToFloat(fall.start) + length * tail, ToFloat(stream.start) + length * tail / 4);
        return ToInt(Round(start)) - row * kCellWidth;
    };
    for (int x = 0; x < kCellWidth; x++) {
        const int start = startAt(x);
        shape.tops[x] = Clamp(start, 0, kCellWidth);
        // Light falls on it from the left.
        const int left = x > 0 ? startAt(x - 1) : start;
        shape.rims[x] = Clamp(Min(left, start + 6), 0, kCellWidth);
    }
    if (isTorn && column == (fall.first + fall.end) / 2 && row == stream.start / kCellWidth) {
        constexpr Point kDrops[] = {{-3, -1}, {2, -3}, {-1, -7}};
        for (const Point drop : kDrops) {
            const int lag = (_time / 2 + drop.X) % 4;
            _pieces.push_back({InTexels(drop.X, stream.start % kCellWidth + drop.Y - lag, drop.X < 0 ? 1 : 2, 2),
                               {(kNarrow * kCellWidth + kCellWidth / 2) * kArtPixel, 0},
                               true});
        }
    }
}

/// Whether the block at that side is closed towards the cell. Beside a slope that begins there, liquid is in the open.
bool FlowingLiquid::IsWalled(int column, int row, int way) const {
    const Cell& beside = At(Clamp(column + way, 0, _area.Width - 1), row);
    return beside.isSolid && beside.openWay != -way;
}

/// In the air, also with the pool that it falls past.
bool FlowingLiquid::IsJoined(int column, int row, int way) const {
    constexpr float kDeep = 0.5f;
    const Cell& cell = At(Clamp(column, 0, _area.Width - 1), row);
    const Cell& beside = At(Clamp(column + way, 0, _area.Width - 1), row);
    return IsWalled(column, row, way) || (beside.HasFall() && beside.type == cell.type) ||
           (!cell.isPool && beside.isPool && beside.level > kDeep);
}

void FlowingLiquid::OutlineFall(int column, int row) {
    const Cell& cell = At(column, row);
    const Cell& above = At(column, Max(row - 1, 0));
    const bool isLeftJoined = IsJoined(column, row, -1);
    const bool isRightJoined = IsJoined(column, row, 1);
    const int look = isLeftJoined ? (isRightJoined ? kMiddle + (column + _area.X) % 2 : kRightSide)
                                  : (isRightJoined ? kLeftSide : kNarrow);
    const int place = (_area.Y + row) * kCellWidth - _time / kTicksToSink[cell.type];

    FallShape shape;
    shape.bottoms = LandingIn(column, row);
    const bool isPoured = above.isPool && !cell.isPool && cell.tail == 0;
    if (isPoured) {
        PourFrom(column, row, shape);
    }
    TearTail(column, row, shape);
    RoundFoot(column, row, shape);
    const bool isLeftWalled = IsWalled(column, row, -1);
    const bool isRightWalled = IsWalled(column, row, 1);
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
                                   isRunIn,
                                   false,
                                   first == 0 && isLeftWalled,
                                   x == kCellWidth && isRightWalled});
            }
        };
        add(top, 0, true);
        add(Max(top, 0) + (shape.isOpen[first] ? 1 : 0), Min(bottom, kCellWidth), false);
        // Over a slope it goes on below the cell.
        add(kCellWidth, bottom, false);
        first = x;
    }
    // The sides have a rim of their own.
    const int endOfBend = isPoured ? kCellWidth - (isRightJoined ? 0 : 1) : 0;
    for (int x = isLeftJoined ? 0 : 1; x < endOfBend; x++) {
        const int top = Max(shape.tops[x], 0);
        const int beside = Max(shape.tops[Max(x - 1, 0)], shape.tops[Min(x + 1, kCellWidth - 1)]);
        AddRim(x, top + (shape.isOpen[x] ? 1 : 0), Min(beside, shape.bottoms[x]));
    }
    for (int x = 0; x < kCellWidth; x++) {
        AddRim(x, Max(shape.tops[x], 0), Min(shape.rims[x], shape.bottoms[x]));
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
    // No two that are side by side look alike.
    const int frame = (_time / kTicksOfFoot[cell.type] + 3 * (column + _area.X)) % kFootFrames;
    // It sinks into the pool before the thin end of its fall.
    const Stream& stream = _streams[cell.stream];
    const int left = surface + (row - 1) * kCellWidth - stream.start;
    const int height = stream.isFed ? kFootHeight : Clamp(left, 0, kFootHeight);
    if (height == 0) {
        return;
    }
    // It is as wide as its fall, and follows whatever that lands on.
    const auto addFoot = [&](const Array<int, kCellWidth>& tops, int cellX, int start, int end, int from) {
        for (int first = start, x = start + 1; x <= end; x++) {
            if (x == end || tops[x] != tops[first]) {
                _pieces.push_back({InTexels(cellX + first, tops[first] - height + 1, x - first, height),
                                   {(from + first - start) * kArtPixel, (kFeetY + frame * kFootHeight) * kArtPixel},
                                   true});
                first = x;
            }
        }
    };
    constexpr int kHalf = kCellWidth / 2;
    const Array<int, kCellWidth> tops = LandingIn(column, row);
    addFoot(tops, 0, 0, kHalf, isLeftJoined ? kCellWidth : kHalf);
    addFoot(tops, 0, kHalf, kCellWidth, isRightJoined ? kCellWidth + kHalf : 2 * kCellWidth);
    // At its sides it spreads over the pool.
    const auto isPoolAt = [&](int x) { return x >= 0 && x < _area.Width && At(x, row).isPool; };
    if (!isLeftJoined && isPoolAt(column - 1)) {
        addFoot(LandingIn(column - 1, row), -kCellWidth, kHalf, kCellWidth, 0);
    }
    if (!isRightJoined && isPoolAt(column + 1)) {
        addFoot(LandingIn(column + 1, row), kCellWidth, 0, kHalf, 2 * kCellWidth + kHalf);
    }
}

} // namespace sod
