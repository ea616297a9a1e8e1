#include "render/tiles/RockSwell.h"

#include "base/math/Channels.h"

namespace sod::RockSwell {
namespace {

/// The shape repeats after this many cells, a power of two.
constexpr int kPeriod = 256;
constexpr int kDarkest = 190;
constexpr int kBrightest = 284;

using Map = std::array<std::uint16_t, static_cast<std::size_t>(kPeriod) * kPeriod>;

/// A repeatable number from 0 to 1 for a point of a lattice.
float Roughness(int x, int y, int lattice) {
    std::uint32_t hash = static_cast<std::uint32_t>(x % lattice) * 374761393U +
                         static_cast<std::uint32_t>(y % lattice) * 668265263U +
                         static_cast<std::uint32_t>(lattice) * 2246822519U;
    hash = (hash ^ (hash >> 13)) * 1274126177U;
    return static_cast<float>((hash ^ (hash >> 16)) & 0xffff) / 65535.0f;
}

/// Bumps that are `size` cells apart.
float Bumps(int x, int y, int size) {
    const int lattice = kPeriod / size;
    const int column = x / size;
    const int row = y / size;
    const float across = MathHelper::SmoothStep(0, 1, static_cast<float>(x % size) / static_cast<float>(size));
    const float down = MathHelper::SmoothStep(0, 1, static_cast<float>(y % size) / static_cast<float>(size));
    const auto along = [&](int line) {
        return MathHelper::Lerp(Roughness(column, line, lattice), Roughness(column + 1, line, lattice), across);
    };
    return MathHelper::Lerp(along(row), along(row + 1), down);
}

const Map& Heights() {
    static const Map map = [] {
        Map heights{};
        for (int y = 0; y < kPeriod; ++y) {
            for (int x = 0; x < kPeriod; ++x) {
                const float height = 0.85f * Bumps(x, y, 16) + 0.15f * Bumps(x, y, 8);
                const float steep = Clamp((height - 0.5f) * 1.7f + 0.5f, 0.0f, 1.0f);
                heights[static_cast<std::size_t>(y * kPeriod + x)] =
                    static_cast<std::uint16_t>(MathHelper::Lerp(kDarkest, kBrightest, steep));
            }
        }
        return heights;
    }();
    return map;
}

int HeightOn(const Map& map, int x, int y) {
    constexpr int kMask = kPeriod - 1;
    return map[static_cast<std::size_t>((y & kMask) * kPeriod + (x & kMask))];
}

/// `std::floor` is a call where the processor may lack the instruction.
int WholeBelow(float value) {
    const int whole = ToInt(value);
    return ToFloat(whole) > value ? whole - 1 : whole;
}

Color Shaded(Color color, int share) {
    return ToColor(ToChannels(color) * (ToFloat(share) / 256), color.A);
}

template <class ShareAt>
VertexColors ShadedBy(const VertexColors& colors, ShareAt shareAt) {
    return {Shaded(colors.TopLeftColor, shareAt(0, 0)), Shaded(colors.TopRightColor, shareAt(1, 0)),
            Shaded(colors.BottomRightColor, shareAt(1, 1)), Shaded(colors.BottomLeftColor, shareAt(0, 1))};
}

} // namespace

int At(int x, int y) {
    return HeightOn(Heights(), x, y);
}

VertexColors Shaded(const VertexColors& colors, int x, int y) {
    const Map& map = Heights();
    return ShadedBy(colors, [&](int right, int down) { return HeightOn(map, x + right, y + down); });
}

VertexColors Shaded(const VertexColors& colors, Vector2 cell) {
    const Map& map = Heights();
    const int x = WholeBelow(cell.X);
    const int y = WholeBelow(cell.Y);
    const float across = cell.X - static_cast<float>(x);
    const float down = cell.Y - static_cast<float>(y);
    // The four corners share the heights between which they lie.
    float rows[3][2];
    for (int row = 0; row < 3; ++row) {
        const float heights[] = {ToFloat(HeightOn(map, x, y + row)), ToFloat(HeightOn(map, x + 1, y + row)),
                                 ToFloat(HeightOn(map, x + 2, y + row))};
        rows[row][0] = MathHelper::Lerp(heights[0], heights[1], across);
        rows[row][1] = MathHelper::Lerp(heights[1], heights[2], across);
    }
    return ShadedBy(colors, [&](int column, int row) {
        return ToInt(MathHelper::Lerp(rows[row][column], rows[row + 1][column], down));
    });
}

} // namespace sod::RockSwell
