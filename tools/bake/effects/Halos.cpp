#include "bake/effects/Halos.h"

#include "bake/kit/Chance.h"

#include <cmath>
#include <numbers>

namespace sod::bake {
namespace {

/// Calls `paint` with each pixel's distance from the middle of a square.
template <typename Painter>
Canvas Round(int side, Painter paint) {
    const double middle = (side - 1) / 2.0;
    return Painted(side, side, [&](int x, int y) { return paint(std::hypot(x - middle, y - middle), x, y); });
}

/// From 0 at `from` to 1 at `to`, softly.
double Ease(double from, double to, double at) {
    const double share = std::clamp((at - from) / (to - from), 0.0, 1.0);
    return share * share * (3 - 2 * share);
}

/// Tongues of fire that lick outwards from a circle. The game turns three of these against each other.
Canvas FireRing(const Ramp& fire, std::uint32_t seed) {
    constexpr int kSide = 200;
    constexpr double kRadius = 80;
    constexpr int kTurn = 512;
    return Round(kSide, [&](double distance, int x, int y) {
        const double angle = std::atan2(y - kSide / 2 + 0.5, x - kSide / 2 + 0.5);
        const int around = static_cast<int>((angle / (2 * std::numbers::pi) + 0.5) * kTurn);
        const int lean = static_cast<int>(distance - kRadius);
        const int leap = Billow(around + lean, 0, 16, kTurn, seed) + Billow(around + 2 * lean, 0, 8, kTurn, seed + 1);
        const double height = 3 + leap * leap / 16000.0;
        const double share = (distance - kRadius) / height;
        if (share < -0.5 || share > 1) {
            return kClear;
        }
        const int shade = share < 0      ? kShadow
                          : share < 0.25 ? kGlint
                          : share < 0.5  ? kLight
                          : share < 0.8  ? kBase
                                         : kShadow;
        return fire[shade].WithAlpha(share < 0 ? 120 : 255);
    });
}

/// Seven bands over the horizon.
Canvas Rainbow() {
    constexpr int kWidth = 64;
    constexpr int kBands = 7;
    return Painted(kWidth, kWidth / 2, [](int x, int y) {
        const double distance = std::hypot(x - kWidth / 2 + 0.5, kWidth / 2 - y - 0.5);
        const int band = static_cast<int>((kWidth / 2 - distance) / 1.7);
        return distance > kWidth / 2 || band >= kBands ? kClear : Hue(band * 45).WithAlpha(190);
    });
}

/// Facets around scattered points, each of its own grey, repeating.
Canvas Facets(int side, int cell) {
    return Painted(side, side, [=](int x, int y) {
        int nearest = side * side;
        int grey = 0;
        for (int down = y / cell - 1; down <= y / cell + 1; ++down) {
            for (int across = x / cell - 1; across <= x / cell + 1; ++across) {
                const int column = Canvas::Wrap(across, side / cell);
                const int row = Canvas::Wrap(down, side / cell);
                const int right = across * cell + Pick(column, row, 1, cell) - x;
                const int below = down * cell + Pick(column, row, 2, cell) - y;
                if (right * right + below * below < nearest) {
                    nearest = right * right + below * below;
                    grey = Pick(column, row, 3, 256);
                }
            }
        }
        const auto shade = static_cast<std::uint8_t>(grey);
        return Rgba{shade, shade, shade, 255};
    });
}

} // namespace

void BakeHalos(Tray& tray) {
    const ArtBook& art = tray.art();
    const Ramp fire = art.RampOf("fire");
    tray.Add("FlameRing", Stacked({FireRing(fire, 11), FireRing(fire, 23), FireRing(fire, 37)}));

    // Whatever buries the player's head leaves this hole in the dark.
    tray.AddTexels("Extra_49", Round(160, [](double distance, int, int) {
                       return kWhite.WithAlpha(static_cast<int>(255 * Ease(34, 78, distance)));
                   }));
    // A shock wave, which the game tints.
    tray.AddTexels("Extra_174", Round(128, [](double distance, int, int) {
                       const double rim = Ease(40, 56, distance) * (1 - Ease(58, 63, distance));
                       return kWhite.WithAlpha(static_cast<int>(255 * rim));
                   }));
    tray.AddTexels("Extra_156", Rainbow().Scaled(8));

    // A crystal's facets and the colours that run over them.
    tray.AddTexels("Extra_179", Facets(256, 32));
    tray.AddTexels("Extra_180", Painted(256, 16, [&](int x, int) {
                       const int way = x < 128 ? x : 255 - x;
                       return Mix(art.RampOf("pink")[kLight], art.RampOf("cyan")[kLight], way * 100 / 127);
                   }));
}

} // namespace sod::bake
