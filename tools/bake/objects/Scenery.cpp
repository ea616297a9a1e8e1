#include "bake/objects/Scenery.h"

#include "bake/kit/Chance.h"

#include <cmath>
#include <numbers>

namespace sod::bake::objects {
namespace {

/// A ridge as high as `topAt` says in each column, with a lit crest.
template <typename Top>
Canvas Ridge(const Ramp& ramp, Spot size, Top topAt) {
    Canvas ridge(size.x, size.y);
    for (int x = 0; x < size.x; ++x) {
        const int top = topAt(x);
        const bool isLit = topAt(x + 1) <= top;
        ridge.Rect(x, top, 1, size.y, ramp[kBase]);
        ridge.Set(x, top, ramp[isLit ? kLight : kBase]);
        ridge.Rect(x, top + 4, 1, size.y, ramp[kShadow]);
    }
    return ridge;
}

/// How far `x` is from the middle of its stretch of `pitch` pixels.
int FromMiddle(int x, int pitch) {
    return std::abs(Canvas::Wrap(x, pitch) - pitch / 2);
}

Canvas Woods(const Ramp& ramp, Spot size, int floor, int pitch) {
    Canvas woods(size.x, size.y);
    for (int x = 0; x < size.x; ++x) {
        const int tall = pitch + 3 + Pick(x / pitch, 0, 5, 3) - 2 * FromMiddle(x, pitch);
        woods.Rect(x, floor - tall, 1, tall, ramp[Canvas::Wrap(x, pitch) < pitch / 2 ? kBase : kShadow]);
    }
    return woods;
}

Canvas Town(const Ramp& ramp, Spot size, int floor, int pitch) {
    Canvas town(size.x, size.y);
    for (int left = 0, house = 0; left < size.x; left += pitch, ++house) {
        const int tall = 4 + Pick(house, 0, 9, 5);
        town.Rect(left, floor - tall, pitch - 1, tall, ramp[house % 2 == 0 ? kShadow : kBase]);
        town.Rect(left + pitch / 2 - 1, floor - tall - 1, 1, 1, ramp[kShadow]);
        town.Rect(left + 1, floor - tall + 2, 1, 1, ramp[kGlint]);
        town.Rect(left + pitch - 3, floor - 2, 1, 1, ramp[kGlint]);
    }
    return town;
}

Canvas Rays(const Ramp& ramp, Spot size, Spot from) {
    return Painted(size.x, size.y, [&](int x, int y) {
        const double turn = std::atan2(y - from.y + 0.1, x - from.x + 0.1) / std::numbers::pi * 8;
        return static_cast<int>(std::floor(turn)) % 2 == 0 ? ramp[kLight] : ramp[kBase];
    });
}

} // namespace

Canvas Scenery(std::string_view tool, std::span<const int> numbers, const Ramp& ramp, Spot size) {
    const auto number = [&](std::size_t index) { return index < numbers.size() ? numbers[index] : 0; };
    if (tool == "sky") {
        return Painted(size.x, size.y, [&](int, int y) {
            return ramp[number(0) + (number(1) - number(0)) * y / std::max(1, size.y - 1)];
        });
    }
    if (tool == "hills") {
        return Ridge(ramp, size, [&](int x) {
            const double turn = (x + number(3)) * 2 * std::numbers::pi / std::max(1, number(2));
            return number(0) - static_cast<int>(std::lround(number(1) * (1 + std::sin(turn)) / 2));
        });
    }
    if (tool == "peaks") {
        return Ridge(ramp, size, [&](int x) {
            const int pitch = std::max(2, number(2));
            return number(0) - number(1) + number(1) * FromMiddle(x + number(3), pitch) * 2 / pitch;
        });
    }
    if (tool == "waves") {
        return Painted(size.x, size.y, [&](int x, int y) {
            const int depth = y - number(0);
            const bool isCrest = depth % 3 == 0 && (x + depth * 2) % 7 < 3;
            return depth < 0 ? kClear : ramp[depth == 0 || isCrest ? kLight : depth < 6 ? kBase : kShadow];
        });
    }
    if (tool == "stars") {
        Canvas stars(size.x, size.y);
        for (int star = 0; star < number(0); ++star) {
            stars.Set(Pick(star, 1, 3, size.x), Pick(star, 2, 3, size.y * 2 / 3),
                      ramp[star % 3 == 0 ? kGlint : kLight]);
        }
        return stars;
    }
    if (tool == "woods") {
        return Woods(ramp, size, number(0), std::max(3, number(1)));
    }
    return tool == "town" ? Town(ramp, size, number(0), std::max(5, number(1)))
                          : Rays(ramp, size, {number(0), number(1)});
}

} // namespace sod::bake::objects
