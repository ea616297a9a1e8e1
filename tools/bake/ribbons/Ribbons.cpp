// What the shader of glowing ribbons samples: colours along a ribbon, its shape, and the noise that eats into it.
// Ribbons begin at the left edge, and the middle row is their spine.
#include "bake/kit/Chance.h"
#include "bake/kit/Family.h"

#include <algorithm>
#include <cmath>

namespace sod::bake {
namespace {

constexpr int kLength = 128;
constexpr int kBreadth = 64;

Rgba Grey(double brightness) {
    const auto level = static_cast<std::uint8_t>(255 * std::clamp(brightness, 0.0, 1.0));
    return {level, level, level, 255};
}

/// From its head, over the middle, to its tail.
Canvas Gradient(Rgba head, Rgba middle, Rgba tail) {
    return Painted(kLength, 4, [=](int x, int) {
        const int percent = x * 200 / (kLength - 1);
        return percent <= 100 ? Mix(head, middle, percent) : Mix(middle, tail, percent - 100);
    });
}

/// Brightest along the spine, within a head that is round and a tail that narrows by `taper`.
Canvas Shape(double taper, double core) {
    return Painted(kLength, kBreadth, [=](int x, int y) {
        const double along = (x + 0.5) / kLength;
        const double across = std::abs((y + 0.5) / kBreadth * 2 - 1);
        const double head = std::sqrt(std::min(along / 0.12, 1.0));
        const double reach = head * (1 - taper * along);
        const double inside = std::max(1 - across / std::max(reach, 0.01), 0.0);
        return Grey(std::pow(inside, core) * (1 - 0.4 * along));
    });
}

/// Streaks that run along the ribbon, repeating on both axes.
Canvas Streaks(int cell, std::uint32_t seed) {
    return Painted(kLength, kLength, [=](int x, int y) {
        const int coarse = Billow(x / 2, y, cell, kLength / 2, seed);
        const int fine = Billow(x, 2 * y, cell / 2, kLength, seed + 1);
        return Grey((0.65 * coarse + 0.35 * fine) / 255);
    });
}

void BakeRibbons(Tray& tray) {
    tray.AddTexels("Extra_192", Gradient(Hex(0xffffff), Hex(0xb0d0ff), Hex(0x6a5cff)));
    tray.AddTexels("Extra_194", Shape(0.7, 2.4));
    tray.AddTexels("Extra_193", Streaks(16, 11));

    tray.AddTexels("Extra_191", Gradient(Hex(0xfff4c0), Hex(0xffa030), Hex(0xd02818)));
    tray.AddTexels("Extra_189", Shape(0.5, 2.0));
    tray.AddTexels("Extra_190", Streaks(8, 23));

    tray.AddTexels("Extra_195", Gradient(Hex(0xffffff), Hex(0xffffff), Hex(0xe0e0ff)));
    tray.AddTexels("Extra_197", Shape(0.4, 3.0));
    tray.AddTexels("Extra_196", Streaks(16, 37));

    tray.AddTexels("Extra_201", Gradient(Hex(0xffffff), Hex(0xf4f4ff), Hex(0xc8c8ff)));
    tray.AddTexels("Extra_209", Gradient(Hex(0xffffff), Hex(0xffe8ff), Hex(0xd8c8ff)));
    tray.AddTexels("Extra_210", Streaks(16, 53));
    tray.AddTexels("Extra_252", Streaks(32, 71));
}

const FamilyRegistration kRibbons{{.name = "ribbons", .bake = BakeRibbons}};

} // namespace
} // namespace sod::bake
