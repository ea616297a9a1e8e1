// What falls through the air, drawn as streams whose width and place change but gently from row to row.
#include "game/world/tiles/Tile.h"
#include "render/tiles/FlowMask.h"
#include "render/tiles/FlowingLiquid.h"

namespace sod {
namespace {

/// In cells, as all that follows.
constexpr float kSlimmest = 0.6f;
/// How fast a stream follows what is in its cells, by the row.
constexpr float kWidening = 0.15f;
constexpr float kDrift = 0.3f;

/// A gentle wave, from -1 to 1.
float Wave(float place) {
    return std::sin(place) * 0.6f + std::sin(place * 2.3f + 1) * 0.4f;
}

/// How deep within one of the drops that fall ahead of a wide mass the place is.
float DropAt(float across, float ahead) {
    constexpr float kApart = 0.8f;
    const int number = ToInt(std::floor(across / kApart));
    const float chance = 0.5f + 0.5f * Wave(ToFloat(number) * 5.1f);
    if (chance < 0.35f) {
        return -1;
    }
    const float beside = across - (ToFloat(number) + 0.5f) * kApart;
    const float below = (ahead - 0.3f - 0.6f * chance) * 0.6f;
    return 0.08f + 0.08f * chance - std::sqrt(beside * beside + below * below);
}

/// Whether there is liquid that does not fall.
bool IsPool(const FlowingLiquid::Cell& cell) {
    return !cell.isSolid && !cell.isInAir && cell.dryTicks == 0;
}

} // namespace

void FlowingLiquid::FindStreams() {
    _streams.clear();
    const int endColumn = _area.Width - 1;
    for (int row = Max(_firstWet, 2); row < Min(_endWet, _area.Height - 1); row++) {
        const auto forEachRun = [&](auto isPart, auto visit) {
            for (int column = 1; column < endColumn; column++) {
                const int first = column;
                while (column < endColumn && isPart(At(column, row), At(first, row))) {
                    column++;
                }
                if (column > first) {
                    visit(first, column);
                }
            }
        };
        forEachRun([](const Cell& cell, const Cell&) { return cell.IsWet(); },
                   [&](int first, int end) { TopplePile(first, end, row); });
        forEachRun([](const Cell& cell, const Cell& before) { return cell.isInAir && cell.type == before.type; },
                   [&](int first, int end) { AddStreamRow(first, end, row); });
    }
    FindTops();
    FindBottoms();
    // Pools are blended without what falls beside them.
    for (const StreamRow& stream : _streams) {
        for (int column = stream.first; column < stream.end; column++) {
            Cell& cell = At(column, stream.row);
            cell.weight = cell.isLip ? cell.weight : 0;
        }
    }
}

/// A narrow heap of liquid with nothing to hold it falls apart at once, and looks like part of what falls on it.
void FlowingLiquid::TopplePile(int first, int end, int row) {
    constexpr int kWidest = 5;
    const int walls = (At(first - 1, row).isSolid ? 1 : 0) + (At(end, row).isSolid ? 1 : 0);
    const bool goesOn = At(first - 1, row).IsWet() || At(end, row).IsWet();
    if (end - first > kWidest || walls == 2 || goesOn) {
        return;
    }
    bool isFed = false;
    for (int column = first; column < end; column++) {
        const Cell& above = At(column, row - 1);
        isFed = isFed || (walls == 0 ? above.IsWet() : above.isInAir && At(column, row - 2).isInAir);
    }
    for (int column = first; isFed && column < end; column++) {
        Cell& cell = At(column, row);
        cell.isInAir = cell.isInAir || !At(column, row + 1).isSolid;
    }
}

void FlowingLiquid::AddStreamRow(int first, int end, int row) {
    const int index = static_cast<int>(_streams.size());
    float most = 0;
    float sum = 0;
    float moment = 0;
    float mostAbove = 0;
    int above = -1;
    for (int column = first; column < end; column++) {
        Cell& cell = At(column, row);
        cell.stream = index;
        most = Max(most, cell.flow);
        sum += cell.flow;
        moment += cell.flow * (ToFloat(column) + 0.5f);
        if (const Cell& source = At(column, row - 1); source.stream >= 0) {
            if (source.flow >= mostAbove) {
                mostAbove = source.flow;
                above = source.stream;
            }
            _streams[source.stream].below = index;
        }
    }
    StreamRow stream{.row = row, .first = first, .end = end, .above = above};
    stream.fallen = above >= 0 ? _streams[above].fallen + 1 : 0;
    float middle = ToFloat(first + end) / 2;
    float width = kSlimmest;
    if (sum > 0) {
        middle = moment / sum;
        // Beside the fullest column, the others count for what they hold.
        width = Clamp(std::sqrt(most), kSlimmest, 1.0f) + sum / most - 1;
    }
    if (above >= 0) {
        const StreamRow& source = _streams[above];
        const float widening = Clamp(0.2f * (width - 1.5f), kWidening, 0.6f);
        middle = MathHelper::Lerp((source.left + source.right) / 2, middle, Max(widening, kDrift));
        width = MathHelper::Lerp(source.right - source.left, width, widening);
    }
    stream.left = middle - width / 2;
    stream.right = middle + width / 2;
    Cling(stream);
    _streams.push_back(stream);
}

/// A stream runs down a wall beside it, and leaves a pool without a gap.
void FlowingLiquid::Cling(StreamRow& stream) const {
    constexpr float kReach = 2.5f;
    const StreamRow* source = stream.above >= 0 ? &_streams[stream.above] : nullptr;
    const auto holds = [&](int column, bool heldSource) {
        const Cell& beside = At(column, stream.row);
        return beside.isSolid || ((!source || heldSource) && IsPool(beside));
    };
    const float first = ToFloat(stream.first);
    const float end = ToFloat(stream.end);
    stream.clingsLeft = stream.left < first + kReach && holds(stream.first - 1, source && source->clingsLeft);
    stream.clingsRight = stream.right > end - kReach && holds(stream.end, source && source->clingsRight);
    if (stream.clingsLeft) {
        stream.left = first;
        stream.right = Max(stream.right, first + kSlimmest);
    }
    if (stream.clingsRight) {
        stream.right = end;
        stream.left = Min(stream.left, end - kSlimmest);
    }
}

void FlowingLiquid::FindTops() {
    for (StreamRow& stream : _streams) {
        if (stream.above >= 0 && _streams[stream.above].top < ToFloat(stream.row)) {
            stream.top = _streams[stream.above].top;
            continue;
        }
        int dryTicks = kForgotten;
        bool isUnderPool = false;
        for (int column = stream.first; column < stream.end; column++) {
            dryTicks = Min(dryTicks, int{At(column, stream.row).dryTicks});
            isUnderPool = isUnderPool || IsPool(At(column, stream.row - 1));
        }
        if (isUnderPool) {
            continue;
        }
        const float level =
            Max(JoinPool(stream.first, stream.first - 1, stream.row), JoinPool(stream.end - 1, stream.end, stream.row));
        // With nothing more from above, its end sinks through the row.
        constexpr float kTicksPerRow = 4;
        const float dryness = ToFloat(dryTicks) / (kTicksPerRow * kSlowness[At(stream.first, stream.row).type]);
        stream.top = ToFloat(stream.row) + (level > 0 ? 1 - level : Min(dryness, 1.0f));
    }
}

/// Where a stream leaves a pool, the surface runs on into it. Gives its level.
float FlowingLiquid::JoinPool(int column, int beside, int row) {
    const Cell& pool = At(beside, row);
    if (!IsPool(pool)) {
        return 0;
    }
    Cell& lip = At(column, row);
    lip.weight = Max(lip.weight, pool.weight);
    lip.isLip = At(column, row + 1).isLip = true;
    return pool.level;
}

void FlowingLiquid::FindBottoms() {
    for (int index = static_cast<int>(_streams.size()) - 1; index >= 0; index--) {
        StreamRow& stream = _streams[index];
        if (stream.below >= 0) {
            const StreamRow& next = _streams[stream.below];
            stream.bottom = next.bottom;
            stream.top = next.above == index ? next.top : stream.top;
            stream.left = MathHelper::Lerp(next.left, stream.left, kDrift);
            stream.right = MathHelper::Lerp(next.right, stream.right, kDrift);
            Cling(stream);
            continue;
        }
        bool lands = false;
        for (int column = stream.first; column < stream.end; column++) {
            const Cell& below = At(column, stream.row + 1);
            lands = lands || below.isSolid || IsPool(below);
        }
        if (!lands) {
            FindTip(stream);
        } else if (stream.above >= 0) {
            const int middle = Clamp(ToInt((stream.left + stream.right) / 2), stream.first, stream.end - 1);
            stream.ground = ToFloat(stream.row + 2) - At(middle, stream.row + 1).level;
        } else {
            // A ripple on a pool is no stream.
            for (int column = stream.first; column < stream.end; column++) {
                At(column, stream.row).isInAir = false;
                At(column, stream.row).isLip = true;
            }
            stream.right = stream.left;
        }
    }
}

/// The last rows fill up while a stream falls on.
void FlowingLiquid::FindTip(StreamRow& stream) const {
    constexpr int kFillingRows = 4;
    constexpr float kFull = 0.4f;
    stream.bottom = ToFloat(stream.row + 1);
    const StreamRow* last = &stream;
    for (int step = 0; step < kFillingRows && last; step++) {
        float level = 0;
        for (int column = last->first; column < last->end; column++) {
            level = Max(level, At(column, last->row).level);
        }
        stream.bottom -= 1 - Min(level / kFull, 1.0f);
        last = last->above >= 0 ? &_streams[last->above] : nullptr;
    }
    constexpr float kDrop = 0.9f;
    stream.top = Min(stream.top, stream.bottom - kDrop);
}

bool FlowingLiquid::BlendStreams(FlowMask& mask, int column, int row) const {
    // Those in the cell and right beside it.
    int near[2]{-1, -1};
    int count = 0;
    for (const int down : {0, -1, 1}) {
        for (const int across : {0, -1, 1}) {
            const int index = At(column + across, row + down).stream;
            const auto isSame = [&](int other) {
                return other == index || _streams[other].above == index || _streams[other].below == index;
            };
            if (index >= 0 && count < 2 && (count == 0 || !isSame(near[0]))) {
                near[count++] = index;
            }
        }
    }
    if (count == 0) {
        return false;
    }
    for (auto& pixels : mask.stream) {
        std::ranges::fill(pixels, -1.0f);
    }
    for (const int index : std::span(near).first(count)) {
        BlendStream(mask, index, {column, row});
    }
    bool isAny = mask.splashFrom < FlowMask::kRows;
    for (int x = 0; x < FlowMask::kColumns; x++) {
        for (int y = 0; y < FlowMask::kRows; y++) {
            if (mask.stream[x][y] > 0) {
                mask.depth[x][y] = Max(mask.depth[x][y], 0.5f + Min(mask.stream[x][y], 0.5f));
                isAny = true;
            }
        }
    }
    return isAny;
}

void FlowingLiquid::BlendStream(FlowMask& mask, int index, Point cell) const {
    const StreamRow* stream = &_streams[index];
    const int type = At(stream->first, stream->row).type;
    const bool drips = type != Tile::Liquid_Lava && type != Tile::Liquid_Honey;
    for (int y = 0; y < FlowMask::kRows; y++) {
        const float down = ToFloat(cell.Y) + (ToFloat(y - FlowMask::kSurfaceRows) + 0.5f) / FlowMask::kCellWidth;
        while (stream->above >= 0 && down < ToFloat(stream->row) + 0.5f) {
            stream = &_streams[stream->above];
        }
        while (stream->below >= 0 && down >= ToFloat(stream->row) + 1.5f) {
            stream = &_streams[stream->below];
        }
        // It begins within the pool above it, and reaches down to the ground.
        const float middle = ToFloat(stream->row) + 0.5f;
        if (down < middle - 1 || down > middle + 2 || stream->left >= stream->right) {
            continue;
        }
        const StreamRow& next = stream->below >= 0 && down > middle ? _streams[stream->below] : *stream;
        constexpr int kSplashing = 2;
        if (next.fallen >= kSplashing && down > next.ground - 0.6f) {
            mask.splashFrom = Min(mask.splashFrom, y);
        }
        // What it clings to hides its edge.
        const StreamRow& here = down < middle + 0.5f ? *stream : next;
        const float share = Clamp(down - middle, 0.0f, 1.0f);
        const float sway = 0.05f * Wave(0.9f * down - 0.06f * ToFloat(_time));
        const float left = MathHelper::Lerp(stream->left, next.left, share) + sway - (here.clingsLeft ? 1 : 0);
        const float right = MathHelper::Lerp(stream->right, next.right, share) + sway + (here.clingsRight ? 1 : 0);
        const float radius = (right - left) / 2;
        constexpr float kLongestEnd = 3;
        const bool isEnd = down > stream->bottom - kLongestEnd || down < stream->top + kLongestEnd;
        for (int x = 0; x < FlowMask::kColumns; x++) {
            const float across = ToFloat(cell.X) + (ToFloat(x) - 0.5f) / FlowMask::kCellWidth;
            float depth = Min(across - left, right - across);
            if (isEnd && depth > 0) {
                // Both ends are round. A wide mass hangs down in fingers, and drops fall ahead of it.
                const float out = 1 - depth / radius;
                const float roundness = Min(radius, 1.2f) * (1 - std::sqrt(1 - out * out));
                const float finger = Clamp(0.3f * (radius - 0.5f), 0.0f, 0.5f) * (1 + Wave(2.7f * across));
                const float ahead = down - (stream->bottom - roundness - finger);
                depth = std::min({depth, drips && ahead > 0 && radius > 1 ? DropAt(across, ahead) : -ahead,
                                  down - stream->top - roundness});
            }
            mask.stream[x][y] = Max(mask.stream[x][y], depth);
        }
    }
}

} // namespace sod
