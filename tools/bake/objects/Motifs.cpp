// The parts of objects that are computed rather than listed: flames, gears, books, grain, emblems and paintings.
#include "bake/objects/Motifs.h"

#include "bake/kit/Chance.h"

#include <cmath>
#include <numbers>

namespace sod::bake::objects {
namespace {

constexpr int kEmblemSize = 6;
constexpr std::array<std::string_view, 10> kDyes{"red",  "blue",   "green", "purple", "orange",
                                                 "teal", "yellow", "brown", "pink",   "cyan"};

Ramp Dye(const ArtBook& art, std::uint32_t choice) {
    return art.RampOf(kDyes[choice % kDyes.size()]);
}

/// Twice the size, with the steps of its slopes filled in and its corners rounded.
Canvas Doubled(const Canvas& shape) {
    return Painted(2 * shape.width(), 2 * shape.height(), [&](int x, int y) {
        const int column = x / 2;
        const int row = y / 2;
        const int across = x % 2 == 0 ? -1 : 1;
        const int down = y % 2 == 0 ? -1 : 1;
        const Rgba beside = shape.At(column + across, row);
        const bool isSlope = beside == shape.At(column, row + down) && beside != shape.At(column - across, row) &&
                             beside != shape.At(column, row - down);
        return isSlope && beside != kInk && shape.At(column, row) != kInk ? beside : shape.At(column, row);
    });
}

Canvas Landscape(const ArtBook& art, int width, int height, Dice& dice) {
    constexpr std::array<std::array<std::string_view, 3>, 6> kMoods{{{"cyan", "grass", "yellow"},
                                                                     {"orange", "clay", "yellow"},
                                                                     {"granite", "pine", "white"},
                                                                     {"pink", "fairy", "white"},
                                                                     {"ice", "snow", "yellow"},
                                                                     {"blight", "blightstone", "red"}}};
    const auto& mood = kMoods[static_cast<std::size_t>(dice.Roll(0, 5))];
    const Ramp sky = art.RampOf(mood[0]);
    const Ramp land = art.RampOf(mood[1]);
    Canvas scene = Painted(width, height, [&](int, int y) { return sky[kShadow + 3 * y / height]; });
    const int sun = std::max(3, height / 4);
    scene.Oval(dice.Roll(1, std::max(1, width - sun - 1)), 1, sun, sun, art.RampOf(mood[2])[kLight]);

    for (int ridge = 0; ridge < 2; ++ridge) {
        const std::uint32_t seed = dice.NewSeed();
        for (int x = 0; x < width; ++x) {
            const int top = height * (2 + ridge) / 5 + Billow(x, 0, 8, 64, seed) * height / 700;
            scene.Rect(x, top, 1, height, land[kShadow + ridge]);
            scene.Set(x, top, land[kBase + ridge]);
        }
    }
    return scene;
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

Canvas EmblemShape(const ArtBook& art, std::string_view name) {
    const Entry* emblem = art.Find("emblems", name);
    const std::vector<Entry>& order = art.Catalogue("emblem-order");
    if (emblem == nullptr) {
        const std::vector<Canvas> row = art.PaintStrip(order.back().name, kEmblemSize);
        return row[SeedOf(name) % row.size()];
    }
    for (const Entry& row : order) {
        if (const auto found = std::ranges::find(row.words, emblem->Word(0)); found != row.words.end()) {
            return art.PaintStrip(row.name, kEmblemSize).at(static_cast<std::size_t>(found - row.words.begin()));
        }
    }
    emblem->Fail("there is no emblem '" + emblem->Word(0) + "'");
}

Ramp EmblemRamp(const ArtBook& art, std::string_view name) {
    const Entry* hue = art.Find("hues", name);
    return hue != nullptr ? art.RampOf(hue->Word(0), *hue) : Dye(art, SeedOf(name) / 16);
}

Canvas Figure(const Canvas& emblem, const Ramp& ramp, bool large) {
    const Canvas shape = large ? Doubled(emblem) : emblem;
    Canvas figure = Painted(shape.width() + 2, shape.height() + 2, [&](int column, int row) {
        const int x = column - 1;
        const int y = row - 1;
        if (!shape.Filled(x, y) || shape.At(x, y) == kInk) {
            return shape.Filled(x, y) ? ramp[kOutline] : kClear;
        }
        const bool isShaded = !shape.Filled(x, y + 1) || (large && !shape.Filled(x + 1, y));
        return ramp[!shape.Filled(x, y - 1) ? kLight : isShaded ? kShadow : kBase];
    });
    figure.Outline(ramp[kOutline]);
    return figure;
}

Canvas Scene(const ArtBook& art, int width, int height, std::string_view name) {
    Dice dice(SeedOf(name));
    Canvas scene = Landscape(art, width, height, dice);
    if (art.Find("emblems", name) != nullptr || !dice.OneIn(3)) {
        const Canvas figure = Figure(EmblemShape(art, name), EmblemRamp(art, name), width >= 16 && height >= 16);
        const int room = width - figure.width();
        scene.Draw(figure, dice.Roll(room / 4, room - room / 4), height - figure.height() - height / 10);
    }
    return scene;
}

} // namespace sod::bake::objects
