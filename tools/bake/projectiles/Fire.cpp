/*
 * Paints an explosion as a row of frames, from a bright ball of fire to thinning smoke. BurstIn
 * takes only the number and sizes of the frames from the room it is given, and works out a Cloud
 * for each. HeatAt then gives the heat of every pixel, which decides between clear, fire and
 * smoke.
 */
#include "bake/projectiles/Fire.h"

#include "bake/kit/Chance.h"

#include <cmath>

namespace sod::bake::projectiles {
namespace {

struct Cloud {
    double radius;
    /// How far its tongues have licked upwards, in pixels.
    int lick = 0;
    // The frames of a burst share this seed, so the same tongues travel upwards instead of
    // flickering.
    std::uint32_t seed = 1;
};

/// From 1 in the middle to 0 at the ragged edge, and less beyond.
double HeatAt(const Cloud& cloud, double right, double down) {
    constexpr int kPeriod = 96;
    const double lean = std::sin(down * 0.3 + cloud.lick) * cloud.radius * 0.06;
    const int x = static_cast<int>(std::lround(right + lean)) + kPeriod;
    // Adding the lick moves the sampled spot down, so the pattern itself appears to rise.
    const int y = static_cast<int>(std::lround(down * 0.7)) + cloud.lick + kPeriod;
    const int coarse = cloud.radius > 14 ? 12 : 6;
    const double ragged =
        (3.0 * Billow(x, y, coarse, kPeriod, cloud.seed) + 2.0 * Billow(x, y, coarse / 2, kPeriod, cloud.seed + 1) +
         Billow(x, y, coarse / 3, kPeriod, cloud.seed + 2)) /
            (6 * 255.0) -
        0.5;
    // Distances above the middle count for less, which stretches the flames upwards.
    const double distance = std::hypot(right + lean, down < 0 ? down * 0.85 : down) / cloud.radius;
    // Its tongues end where they would tear off.
    return 1 - distance + ragged * 1.3 * std::min(distance + 0.2, std::clamp(3.2 - 2.2 * distance, 0.0, 1.0));
}

template <class Shade>
Canvas PaintedAround(int width, int height, Shade shade) {
    return Painted(width, height, [&](int x, int y) { return shade(x + 0.5 - width / 2.0, y + 0.5 - height / 2.0); });
}

} // namespace

std::vector<Canvas> BurstIn(const std::vector<Canvas>& room, const Ramp& fire, const Ramp& smoke) {
    std::vector<Canvas> frames;
    for (std::size_t index = 0; index < room.size(); ++index) {
        const int width = room[index].width();
        const int height = room[index].height();
        // The age runs from 0 to 1. The lower limit of 1 avoids dividing by zero when there is a
        // single frame.
        const double age = static_cast<double>(index) / static_cast<double>(std::max<std::size_t>(room.size() - 1, 1));
        // The root makes the cloud grow fastest at the start: from 0.24 of the shorter side, it
        // reaches 0.305 at a quarter of the time and 0.37 at the end.
        const Cloud cloud{std::min(width, height) * (0.24 + 0.13 * std::sqrt(age)), static_cast<int>(index) * 3};
        // It cools from the edge inwards, and breaks up once it is smoke.
        const double cooling = 1.75 * age;
        const double gaps = std::max(0.0, age - 0.4) * 0.5;
        frames.push_back(PaintedAround(width, height, [&](double right, double down) {
            const double heat = HeatAt(cloud, right, down);
            if (heat <= gaps) {
                return kClear;
            }
            const double glow = heat * 1.6 + 0.55 - cooling;
            // The hottest shade comes first, as the first limit passed decides. Halfway through, a
            // heat of 0.5 gives 0.8 + 0.55 - 0.875 = 0.475, the base shade.
            for (const auto& [least, shade] :
                 {std::pair{1.15, kGlint}, {0.8, kLight}, {0.45, kBase}, {0.15, kShadow}}) {
                if (glow > least) {
                    return fire[shade];
                }
            }
            if (age < 0.3) {
                return fire[kOutline];
            }
            // Smoke is lit where the spot up and to the left is cooler, as if the light came from
            // there.
            const bool isLit = HeatAt(cloud, right - 2, down - 2) < heat - 0.05;
            return smoke[isLit ? kLight : glow > -0.25 ? kShadow : kBase].WithAlpha(age < 1 ? 225 : 150);
        }));
    }
    return frames;
}

} // namespace sod::bake::projectiles
