// The parts of objects that are computed rather than listed: flames, gears, books and grain.
#include "bake/objects/Motifs.h"

#include "bake/kit/Chance.h"

#include <cmath>
#include <numbers>

namespace sod::bake::objects {
namespace {

constexpr std::array<std::string_view, 10> kDyes{"red",  "blue",   "green", "purple", "orange",
                                                 "teal", "yellow", "brown", "pink",   "cyan"};

Ramp Dye(const ArtBook& art, std::uint32_t choice) {
    return art.RampOf(kDyes[choice % kDyes.size()]);
}

} // namespace

bool IsRim(const Canvas& shape, int x, int y) {
    return shape.Filled(x, y) &&
           !(shape.Filled(x - 1, y) && shape.Filled(x + 1, y) && shape.Filled(x, y - 1) && shape.Filled(x, y + 1));
}

Canvas Solid(const Canvas& shape, const Ramp& ramp) {
    return Painted(shape.width(), shape.height(), [&](int x, int y) {
        if (!shape.Filled(x, y)) {
            return kClear;
        }
        if (IsRim(shape, x, y)) {
            return ramp[kOutline];
        }
        const int lit = 2 * IsRim(shape, x, y - 1) + IsRim(shape, x - 1, y);
        const int shaded = IsRim(shape, x, y + 1) + IsRim(shape, x + 1, y);
        return ramp[lit > shaded ? kLight : lit < shaded ? kShadow : kBase];
    });
}

Canvas Flame(int width, int height, const Ramp& fire, int frame) {
    Canvas flame(width, height);
    for (int x = 0; x < width; ++x) {
        const int inset = std::min(x, width - 1 - x);
        const int flicker = width > 4 ? Pick(x, frame, 7, 3) : (width % 2 == 0 && x == width / 2 ? 1 : 0);
        const int tall =
            std::max(1, height * (inset + 2) / ((width - 1) / 2 + 2) - flicker - (inset == 0 && width > 2));
        for (int up = 0; up < tall; ++up) {
            const int depth = std::min(inset + (width <= 4 ? 1 : 0), (tall - up) * 2 / 3 + (width <= 4 ? 1 : 0));
            flame.Set(x, height - 1 - up, fire[kShadow + depth]);
        }
    }
    return flame;
}

Canvas Wheel(int size, const Ramp& ramp, int frame) {
    constexpr int kTeeth = 8;
    const double radius = size / 2.0;
    const Canvas shape = Painted(size, size, [&](int x, int y) {
        const double across = x + 0.5 - radius;
        const double down = y + 0.5 - radius;
        const double tooth = std::cos(std::atan2(down, across) * kTeeth + frame * std::numbers::pi / 2);
        return std::hypot(across, down) < radius - (tooth > 0 ? 0 : 1.3) ? kWhite : kClear;
    });
    Canvas wheel = Solid(shape, ramp);
    wheel.Rect(size / 2 - 1, size / 2 - 1, 2 + size % 2, 2 + size % 2, ramp[kOutline]);
    return wheel;
}

Canvas Bubbles(int width, int height, const Ramp& ramp, int frame) {
    Canvas bubbles(width, height);
    for (int x = 0; x < width; x += 3) {
        bubbles.SetWrapped(x, Pick(x, 0, 3, height) - frame, ramp[kGlint]);
    }
    return bubbles;
}

Canvas Books(const ArtBook& art, int width, int height, std::uint32_t seed) {
    Canvas books(width, height);
    Dice dice(seed);
    for (int x = 0; x + 1 < width; x += dice.OneIn(7) ? 3 : 2) {
        const Ramp cover = Dye(art, dice.NewSeed());
        const int top = dice.Roll(0, 2);
        books.Rect(x, top, 1, height, cover[kBase]);
        books.Rect(x + 1, top, 1, height, cover[kShadow]);
        books.Set(x, top + 1, art.RampOf("gold")[kLight]);
    }
    return books;
}

Canvas Grain(std::string_view grain, int width, int height, const Look& look) {
    const Ramp& main = look.ramps[0];
    const Ramp& trim = look.ramps[1];
    return Painted(width, height, [&](int x, int y) {
        const int staggered = x + y / 3 % 2 * 2;
        if (grain == "bricks") {
            return y % 3 == 2 || staggered % 4 == 3 ? main[kShadow] : kClear;
        }
        if (grain == "spots") {
            return y % 3 == 1 && staggered % 4 == 1 ? trim[kLight] : kClear;
        }
        if (grain == "shine") {
            return (x + y) % 7 == 2 ? main[kGlint] : kClear;
        }
        if (grain == "bands") {
            return y % 4 == 1 ? trim[kBase] : kClear;
        }
        if (grain == "reeds") {
            return x % 2 == 1 ? main[kShadow] : (y + x) % 5 == 0 ? main[kGlint] : kClear;
        }
        return (grain == "boards" ? y : x) % 3 == 2 ? main[kShadow] : kClear;
    });
}

Canvas Figure(const Canvas& shape, const Ramp& ramp) {
    Canvas figure = Painted(shape.width() + 2, shape.height() + 2, [&](int column, int row) {
        const int x = column - 1;
        const int y = row - 1;
        return !shape.Filled(x, y)       ? kClear
               : !shape.Filled(x, y - 1) ? ramp[kLight]
                                         : ramp[shape.Filled(x, y + 1) ? kBase : kShadow];
    });
    figure.Outline(ramp[kOutline]);
    // It would fill the narrow gaps within, and make an 8 of a 6.
    const auto isNear = [&](int x, int y, Spot way) {
        constexpr int kNarrow = 3;
        int steps = 1;
        while (steps <= kNarrow && !shape.Filled(x + steps * way.x, y + steps * way.y)) {
            ++steps;
        }
        return steps <= kNarrow;
    };
    for (int y = 0; y < shape.height(); ++y) {
        for (int x = 0; x < shape.width(); ++x) {
            if (!shape.Filled(x, y) &&
                ((isNear(x, y, {0, -1}) && isNear(x, y, {0, 1})) || (isNear(x, y, {-1, 0}) && isNear(x, y, {1, 0})))) {
                figure.Set(x + 1, y + 1, kClear);
            }
        }
    }
    return figure;
}

} // namespace sod::bake::objects
