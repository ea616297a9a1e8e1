// The backdrops of the caves and of the underworld.
#include "bake/kit/Chance.h"
#include "bake/kit/Family.h"
#include "bake/scenery/CaveShapes.h"

#include <climits>

namespace sod::bake {
namespace {

/// A cave backdrop repeats at this size, in art pixels, and carries a margin of its own pattern on both sides.
constexpr Spot kPeriod{64, 48};
constexpr int kMargin = 8;
constexpr int kStripHeight = 8;
constexpr int kMagmaFrames = 3;

/// The stone that each pixel belongs to: the nearest of a scatter of points.
class Stones {
public:
    Stones(int size, std::uint32_t seed) {
        const Spot grid{kPeriod.x * 3 / (4 * size), kPeriod.y / size};
        Dice dice(seed);
        for (int row = 0; row < grid.y; ++row) {
            for (int column = 0; column < grid.x; ++column) {
                centres_.push_back({(column * 100 + row % 2 * 50 + dice.Roll(0, 60)) * kPeriod.x / (100 * grid.x),
                                    (row * 100 + dice.Roll(0, 70)) * kPeriod.y / (100 * grid.y)});
            }
        }
    }

    int At(int x, int y) const {
        std::pair nearest{INT_MAX, 0};
        for (std::size_t i = 0; i < centres_.size(); ++i) {
            const int across = Canvas::Wrap(x - centres_[i].x + kPeriod.x / 2, kPeriod.x) - kPeriod.x / 2;
            const int down = Canvas::Wrap(y - centres_[i].y + kPeriod.y / 2, kPeriod.y) - kPeriod.y / 2;
            nearest = std::min(nearest, {across * across + 2 * down * down, static_cast<int>(i)});
        }
        return nearest.second;
    }

private:
    std::vector<Spot> centres_;
};

Canvas DrawStones(const ArtBook& art, const Entry& cave, const Ramp& rock, std::uint32_t seed, int frame) {
    const Stones stones(cave.ToNumber(cave.Word(1)), seed);
    const bool molten = cave.Has("frames");
    return Painted(kPeriod.x, kPeriod.y, [&](int x, int y) {
        const int stone = stones.At(x, y);
        if (stones.At(x + 1, y) != stone || stones.At(x, y + 1) != stone) {
            const int strength = Billow(x, y * 4 / 3, 16, 64, seed);
            if (!cave.Has("seam") || strength < 120) {
                return rock[kOutline];
            }
            const int pulse = molten ? (strength / 24 + frame) % kMagmaFrames * 12 : 0;
            return Mix(art.ColorOf(cave.Text("seam"), cave), kInk, 58 - pulse);
        }
        if (stones.At(x, y - 1) != stone || stones.At(x - 1, y) != stone) {
            return rock[kLight];
        }
        const bool underside = stones.At(x + 1, y + 3) != stone || stones.At(x + 2, y) != stone;
        return underside ? rock[kShadow] : Mix(rock[kBase], rock[kShadow], Pick(stone, 0, seed, 3) * 25);
    });
}

Canvas DrawCaveFace(const ArtBook& art, const Entry& cave, int frame) {
    const Ramp bare = art.RampOf(cave.Word(0), cave).Flattened(20);
    // Pale rock is darkened more, so that all of it lies behind the walls.
    const Ramp rock = bare.Tinted(kInk, 58 + (bare[kBase].r + bare[kBase].g + bare[kBase].b) / 30);
    const std::uint32_t seed = SeedOf(cave.name);
    Canvas face(kPeriod.x, kPeriod.y);
    if (!cave.Has("shape")) {
        face = DrawStones(art, cave, rock, seed, frame);
    } else if (!DrawCaveShapes(face, cave.Text("shape"), rock, seed)) {
        cave.Fail("there is no shape '" + cave.Text("shape") + "'");
    }
    Dice dice(seed);
    for (int fleck = 0; cave.Has("fleck") && fleck < 5; ++fleck) {
        const Ramp ramp = art.RampOf(cave.Text("fleck"), cave).Tinted(kInk, 48);
        const Spot at{fleck * 12 + dice.Roll(0, 8), dice.Roll(0, kPeriod.y - 2)};
        face.Rect(at.x, at.y, 2, 2, ramp[kShadow]);
        face.Set(at.x, at.y, ramp[kLight]);
    }
    return face;
}

Canvas WithMargins(const Canvas& face) {
    return Painted(face.width() + 2 * kMargin, face.height(),
                   [&](int x, int y) { return face.Wrapped(x - kMargin, y); });
}

/// The layer above runs on into the strip and the layer below begins in it, along a ragged line.
Canvas DrawSeam(const Canvas* above, const Canvas* below) {
    return Painted(kPeriod.x, kStripHeight, [&](int x, int y) {
        const int line = 1 + Billow(x, 0, 4, kPeriod.x, 7) * 6 / 256;
        const Canvas* side = y < line ? above : below;
        if (side == nullptr) {
            return kClear;
        }
        const Rgba color = side->Wrapped(x, y < line ? y : y - kStripHeight);
        return y == line ? Mix(color, kInk, 60) : color;
    });
}

void AddUnderEveryName(Tray& tray, const Entry& entry, std::string_view prefix, const Canvas& texels) {
    for (const std::string& name : ExpandBraces(entry, std::string(prefix) + entry.name)) {
        tray.AddTexels(name, texels);
    }
}

void AddCaves(Tray& tray) {
    const ArtBook& art = tray.art();
    std::map<std::string, std::vector<Canvas>> facesByNumber;
    for (const Entry& cave : art.Catalogue("caves")) {
        std::vector<Canvas> frames;
        for (int frame = 0; frame < cave.Number("frames", 1); ++frame) {
            frames.push_back(DrawCaveFace(art, cave, frame));
        }
        AddUnderEveryName(tray, cave, "Background_", WithMargins(Stacked(frames)).Scaled(2));
        for (const std::string& number : ExpandBraces(cave, cave.name)) {
            facesByNumber[number] = frames;
        }
    }
    for (const Entry& seam : art.Catalogue("seams")) {
        const auto face = [&](int word, std::size_t frame) -> const Canvas* {
            const auto found = facesByNumber.find(seam.Word(word));
            if (found == facesByNumber.end() && seam.Word(word) != "none") {
                seam.Fail("there is no cave backdrop " + seam.Word(word));
            }
            return found == facesByNumber.end() ? nullptr : &found->second[frame % found->second.size()];
        };
        std::vector<Canvas> frames;
        for (std::size_t frame = 0; frame < kMagmaFrames; ++frame) {
            frames.push_back(DrawSeam(face(0, frame), face(1, frame)));
        }
        AddUnderEveryName(tray, seam, "Background_", WithMargins(Stacked(frames)).Scaled(2));
    }
}

/// How far crags reach from a floor or a roof at each column.
std::vector<int> CragHeights(int width, int size, Dice& dice) {
    std::vector<int> heights(static_cast<std::size_t>(width));
    const std::uint32_t seed = dice.NewSeed();
    for (int x = 0; x < width; ++x) {
        heights[static_cast<std::size_t>(x)] =
            (Billow(x, 0, 32, width, seed) * 3 + Billow(x, 0, 8, width, seed)) * size / 3000;
    }
    for (int centre = 0; centre < width; centre += dice.Roll(10, 34)) {
        const int tallest = dice.OneIn(3) ? size : size / 3;
        const int height = dice.Roll(tallest / 2, tallest);
        const int steepness = dice.Roll(2, 5);
        for (int offset = -height; offset <= height; ++offset) {
            int& column = heights[static_cast<std::size_t>(Canvas::Wrap(centre + offset, width))];
            column = std::max(column, height - std::abs(offset) * steepness + Pick(centre + offset, 0, seed, 3));
        }
    }
    return heights;
}

/// In art pixels: crags on the floor and the roof, lit from below, with lava pouring between them when it moves.
Canvas DrawUnderworldLayer(const ArtBook& art, const Entry& layer, int frame) {
    constexpr Spot kSize{256, 320};
    const Rgba rock = art.ColorOf(layer.Text("rock"), layer);
    const Ramp lava = art.RampOf("lava");
    const int floor = layer.Number("floor", 0) / 2;
    const int size = layer.Number("size", 0) / 2;
    Dice dice(SeedOf(layer.name));
    const std::vector<int> crags = CragHeights(kSize.x, size, dice);
    const std::vector<int> roof = CragHeights(kSize.x, size, dice);
    const int fall = dice.Roll(20, kSize.x - 20);
    const auto height = [&](const std::vector<int>& heights, int x) {
        return heights[static_cast<std::size_t>(Canvas::Wrap(x, kSize.x))];
    };
    return Painted(kSize.x, kSize.y, [&](int x, int y) {
        if (y >= floor - height(crags, x)) {
            const int glow = std::clamp(layer.Number("glow", 0) * (size - std::abs(y - floor)) / size, 0, 100) / 5 * 5;
            const bool litFace = y < floor - height(crags, x - 2);
            return Mix(rock, lava[kShadow], glow + (litFace ? 14 : 0));
        }
        if (y < 8 + height(roof, x)) {
            return Mix(rock, kInk, y < 8 + height(roof, x + 2) ? 25 : 0).WithAlpha(y * 32);
        }
        if (layer.HasWord("quarters") && std::abs(x - fall) <= 2) {
            return Mix(lava[(y - 3 * frame + 5 * x + 12) % 12 < 4 ? kBase : kShadow], rock, 15);
        }
        return kClear;
    });
}

void AddUnderworld(Tray& tray) {
    for (const Entry& layer : tray.art().Catalogue("underworld")) {
        Canvas texels;
        if (const int height = layer.Number("sky", 0); height > 0) {
            texels = Painted(256, height, [height](int, int y) {
                return Mix(Hex(0x180810), Hex(0x84363a), std::max(0, 100 - std::abs(y * 100 / height - 50) * 2));
            });
        } else if (layer.HasWord("quarters")) {
            const auto pair = [&](int first) {
                return Stacked(
                    {DrawUnderworldLayer(tray.art(), layer, first), DrawUnderworldLayer(tray.art(), layer, first + 2)});
            };
            const Canvas left = pair(0);
            Canvas sheet = left.Cropped(0, 0, 2 * left.width(), left.height());
            sheet.Paste(pair(1), left.width(), 0);
            texels = sheet.Scaled(2);
        } else {
            texels = DrawUnderworldLayer(tray.art(), layer, 0).Scaled(2);
        }
        AddUnderEveryName(tray, layer, "Backgrounds/Underworld ", texels);
    }
}

void BakeBelow(Tray& tray) {
    AddCaves(tray);
    AddUnderworld(tray);
}

const FamilyRegistration kCaves{{.name = "caves", .bake = BakeBelow}};

} // namespace
} // namespace sod::bake
