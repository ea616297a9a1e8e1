// The backdrops of the caves and of the underworld.
#include "bake/kit/Chance.h"
#include "bake/kit/Family.h"
#include "bake/scenery/CaveShapes.h"

#include <array>

namespace sod::bake {
namespace {

/// A cave backdrop repeats at this size, and carries a margin of its own pattern on both sides. The game doubles it.
constexpr Spot kPeriod{640, 384};
constexpr int kMargin = 8;
constexpr int kPiece = 8;
constexpr int kStripHeight = 4 * kPiece;
constexpr int kMagmaFrames = 3;

/// Cracks in which the melt glows: each branches off the last now and then, and dims toward its end.
void DrawMoltenCracks(Canvas& face, Rgba melt, std::uint32_t seed, int frame) {
    constexpr int kCracks = 34;
    Dice dice(seed);
    Spot at;
    for (int crack = 0; crack < kCracks; ++crack) {
        if (crack % 4 == 0) {
            at = {dice.Roll(0, kPeriod.x - 1), dice.Roll(0, kPeriod.y - 1)};
        }
        const int pulse = (crack / 4 + frame) % kMagmaFrames * 7;
        const int length = dice.Roll(14, 44);
        const Spot lean{dice.Roll(0, 1) * 2 - 1, dice.Roll(0, 1) * 2 - 1};
        Spot fork = at;
        for (int step = 0; step < length; ++step) {
            face.SetWrapped(at.x, at.y, Mix(melt, kInk, 48 + 40 * step / length + pulse));
            if (step % 7 < 3 || dice.OneIn(4)) {
                at.x += lean.x;
            } else {
                at.y += lean.y;
            }
            fork = step == length / 2 ? at : fork;
        }
        at = fork;
    }
}

Canvas DrawCaveFace(const ArtBook& art, const Entry& cave, int frame) {
    // What is far is cooler and plainer than the walls. Pale rock is darkened more, so that all of it lies behind them.
    constexpr Rgba kHaze = Hex(0x4c5c8c);
    constexpr Rgba kDepths = Hex(0x121628);
    const Ramp bare = art.RampOf(cave.Word(0), cave).Flattened(35).Tinted(kHaze, 40);
    const Ramp rock = bare.Tinted(kDepths, 58 + (bare[kBase].r + bare[kBase].g + bare[kBase].b) / 30);
    const std::uint32_t seed = SeedOf(cave.name);
    Canvas face(kPeriod.x, kPeriod.y);
    if (!DrawCaveShapes(face, cave.Text("shape"), rock, seed)) {
        cave.Fail("there is no shape '" + cave.Text("shape") + "'");
    }
    if (cave.Has("seam")) {
        DrawMoltenCracks(face, art.ColorOf(cave.Text("seam"), cave), seed, frame);
    }
    Dice dice(seed);
    constexpr int kFlecks = 26;
    for (int fleck = 0; cave.Has("fleck") && fleck < kFlecks; ++fleck) {
        const Ramp ramp = art.RampOf(cave.Text("fleck"), cave).Tinted(kInk, 48);
        const Spot at{dice.Roll(0, kPeriod.x - 2), dice.Roll(0, kPeriod.y - 2)};
        face.Rect(at.x, at.y, 2, 2, ramp[kShadow]);
        face.Set(at.x, at.y, ramp[kLight]);
    }
    return face;
}

Canvas WithMargins(const Canvas& face) {
    return Painted(face.width() + 2 * kMargin, face.height(),
                   [&](int x, int y) { return face.Wrapped(x - kMargin, y); });
}

/// The layer below begins in hills before the one above, which runs on only where nothing follows it.
Canvas DrawSeam(const Canvas* above, const Canvas* below) {
    return Painted(kPeriod.x, kStripHeight, [&](int x, int y) {
        const int hills = 8 + Billow(x, 0, 64, kPeriod.x, 7) * 19 / 256 + Billow(x, 0, 16, kPeriod.x, 8) * 5 / 256;
        const int last = kStripHeight - kPiece;
        if (below == nullptr) {
            return y >= last && y < last + 1 + hills / 6 ? above->Wrapped(x, y - last) : kClear;
        }
        const int line = above == nullptr ? last + 1 + hills / 6 : kStripHeight - 1 - hills;
        return y < line ? kClear : below->Wrapped(x, y - kStripHeight);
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
        AddUnderEveryName(tray, cave, "Background_", WithMargins(Stacked(frames)));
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
        AddUnderEveryName(tray, seam, "Background_", WithMargins(Stacked(frames)));
    }
}

/// How far crags reach up at each column.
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

/// The face of a crag: cracks, and `shade` percent of darkness.
Rgba CragPixel(Rgba rock, int shade, Spot at, int width, std::uint32_t seed) {
    const auto wave = [&](int lean, int cell, std::uint32_t octave) {
        return Billow(at.x + at.y / lean, at.y / 3, cell, width, seed + octave);
    };
    const bool isCrack = std::abs(wave(-3, 16, 2) - 128) < 7 && wave(2, 16, 3) > 150;
    return Mix(rock, kInk, shade + (isCrack ? 22 : 0));
}

/// Lava that pours far away, in strands that are brightest in the middle. `across` is counted from there. It comes over
/// a ledge at its left, and ends in the glow of its own spray.
Rgba FallPixel(const Ramp& lava, Rgba rock, int across, int y, int frame, int fromTop, int fromBottom) {
    constexpr int kSpray = 12;
    const int height = kSpray - fromBottom;
    if (height > 0 && std::abs(across) > 2 && std::abs(across) <= 3 + height) {
        const int near = (3 + height - std::abs(across)) / 2 * 2;
        return Mix(near > 6 ? lava[kBase] : lava[kShadow], rock, 55).WithAlpha(std::min(60 + 18 * near, 230));
    }
    // In the four frames it sinks by as much as it takes to look the same again.
    constexpr int kRepeat = 32;
    constexpr std::array<int, 9> kStarts{5, 22, 12, 27, 0, 17, 8, 25, 14};
    const int along = Canvas::Wrap(y - kRepeat / 4 * frame, kRepeat);
    constexpr int kBend = 4;
    if (fromTop < 0 || (fromTop < kBend && across > fromTop * 2 - 3)) {
        return kClear;
    }
    if (fromTop < 2 && across < -3) {
        const int reach = fromTop == 0 ? 8 : 12;
        return across > -reach ? Mix(lava[fromTop == 0 ? kBase : kShadow], rock, 55) : kClear;
    }
    const int left = fromTop < kBend ? -4 : along < 9 ? -4 : along < 20 ? -3 : -2;
    const int right = along > 5 && along < 15 ? 2 : along < 26 ? 3 : 4;
    if (across < left || across > right) {
        return kClear;
    }
    const int strand = Canvas::Wrap(along + kStarts[static_cast<std::size_t>(across + 4)], kRepeat);
    const bool isEdge = across == left || across == right;
    const Rgba color = isEdge ? lava[kShadow] : Mix(lava[kShadow], lava[kBase], strand < 17 ? 90 : 45);
    return Mix(color, rock, isEdge ? 65 : 45);
}

/// Crags, lit from below, with lava pouring between them when it moves. The game enlarges them to more than a screen,
/// so that none is seen twice. Above them all is clear: each layer begins at a height of its own, where a roof would
/// cut off what lies behind.
Canvas DrawUnderworldLayer(const ArtBook& art, const Entry& layer, int frame) {
    constexpr Spot kSize{512, 320};
    constexpr int kFading = 40;
    const Rgba rock = art.ColorOf(layer.Text("rock"), layer);
    const Rgba abyss = art.ColorOf(layer.Text("abyss", "#000000"), layer);
    const Ramp lava = art.RampOf("lava");
    const int floor = layer.Number("floor", 0) / 2;
    const int size = layer.Number("size", 0) / 2;
    Dice dice(SeedOf(layer.name));
    std::vector<int> crags = CragHeights(kSize.x, size, dice);
    const std::array falls{dice.Roll(kSize.x / 8, kSize.x / 4), dice.Roll(kSize.x / 2, kSize.x * 3 / 4)};
    const int cliff = size * 3 / 2;
    const bool pours = layer.HasWord("quarters");
    std::array<int, falls.size()> feet{};
    for (std::size_t i = 0; i < falls.size() && pours; ++i) {
        // The fall runs down the face of a peak, from a ledge just below the top.
        const auto column = [&](int across) -> int& {
            return crags[static_cast<std::size_t>(Canvas::Wrap(falls[i] + across, kSize.x))];
        };
        feet[i] = column(0);
        constexpr int kLedge = 12;
        for (int across = -cliff / 2; across <= cliff / 2; ++across) {
            const int beyond = std::max({-kLedge - across, across - 4, 0});
            column(across) =
                std::max(column(across), cliff - 2 - beyond * 3 + Pick(across, falls[i], 7, beyond == 0 ? 1 : 4));
        }
    }
    const std::uint32_t seed = dice.NewSeed();
    const auto height = [&crags](int x) { return crags[static_cast<std::size_t>(Canvas::Wrap(x, kSize.x))]; };
    const auto land = [&](int x, int y) {
        if (y >= floor - height(x)) {
            // The light from the lava thins out upwards in ragged bands.
            const int distance = std::max(floor - y, (y - floor) / 2);
            const int reach = size - distance + Billow(x, y, 8, kSize.x, seed) / 16;
            const int glow = std::clamp(layer.Number("glow", 0) * reach / size, 0, 100) / 5 * 5;
            const int ridge = x + Billow(x, y / 2, 16, kSize.x, seed + 5) / 16 - 8;
            // The side away from the light is in shade, which is lost farther down.
            const int below = y - floor + height(x);
            const int shade = height(ridge + 7) < height(ridge - 7) - 2 ? std::max(46 - below / 6 * 5, 0) : 0;
            const Rgba face = CragPixel(rock, shade, {x, y}, kSize.x, seed);
            const bool isRim = y < floor - std::min({height(x - 1), height(x), height(x + 1)}) + 2;
            const Rgba lit = Mix(face, Mix(lava[kShadow], lava[kBase], glow), glow + (isRim ? 17 : 0));
            const int fading = std::max(y + 1 - (kSize.y - kFading), 0) * 100 / kFading;
            return Mix(Mix(lit, kInk, std::clamp(y - floor, 0, 20)), abyss, layer.Has("abyss") ? fading : 0);
        }
        return kClear;
    };
    return Painted(kSize.x, kSize.y, [&](int x, int y) {
        const std::size_t i = x < kSize.x * 3 / 8 ? 0 : 1;
        const int fromFoot = floor - feet[i] - y;
        return pours && fromFoot > 0
                   ? Over(FallPixel(lava, rock, x - falls[i], y, frame, y - floor + cliff, fromFoot), land(x, y))
                   : land(x, y);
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
            texels = left.Cropped(0, 0, 2 * left.width(), left.height());
            texels.Paste(pair(1), left.width(), 0);
        } else {
            texels = DrawUnderworldLayer(tray.art(), layer, 0);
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
