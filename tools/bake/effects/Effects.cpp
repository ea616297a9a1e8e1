// Dust, the cracks in a struck block, and the plain textures that the game stretches or that shaders sample.
#include "bake/effects/Halos.h"
#include "bake/kit/Chance.h"
#include "bake/kit/Family.h"
#include "bake/kit/IdNames.h"
#include "content/ids/DustID.h"

#include <cmath>

namespace sod::bake {
namespace {

/// The same colour with hardly any white in it. The game adds shining dust to what is behind it, and over a bright sky
/// anything paler turns white.
Rgba Purified(Rgba color) {
    const auto [least, most] = std::minmax({int{color.r}, int{color.g}, int{color.b}});
    constexpr int kNearlyGrey = 40;
    if (most - least < kNearlyGrey) {
        return color;
    }
    const int white = least * 85 / 100;
    const auto pure = [&](int channel) { return static_cast<std::uint8_t>((channel - white) * most / (most - white)); };
    return {pure(color.r), pure(color.g), pure(color.b), color.a};
}

/// A hundred types to a band of three rows, each speck 8x8 texels on a pitch of 10.
Canvas DrawDust(const ArtBook& art) {
    constexpr int kPitch = 10;
    constexpr int kTypesPerBand = 100;
    constexpr int kBands = 4;
    Canvas sheet(kTypesPerBand * kPitch, kBands * 3 * kPitch);
    for (int type = 0; type < DustID::Count; ++type) {
        const Entry* entry = art.Find("dust", DustName(type));
        if (entry == nullptr) {
            continue;
        }
        Ramp ramp = art.RampOf(entry->Word(1), *entry);
        if (art.SpriteOf(entry->Word(0)).header.Has("shines")) {
            std::ranges::transform(ramp.shades, ramp.shades.begin(), Purified);
        }
        const int texelsToPixel = art.SpriteOf(entry->Word(0)).header.Number("scale", 2);
        const std::vector<Canvas> specks = art.PaintStrip(entry->Word(0), 8 / texelsToPixel, {ramp});
        for (int row = 0; row < 3; ++row) {
            sheet.Paste(specks.at(static_cast<std::size_t>(row)).Scaled(texelsToPixel), type % kTypesPerBand * kPitch,
                        (type / kTypesPerBand * 3 + row) * kPitch);
        }
    }
    return sheet;
}

/// The template's digits are the grade of damage at which each pixel cracks.
Canvas DrawCracks(const ArtBook& art) {
    constexpr int kCell = 8;
    constexpr int kGrades = 4;
    const Sprite& cracks = art.SpriteOf("cracks");
    return Painted(cracks.width() / kCell * (kCell + 1), kGrades * (kCell + 1), [&](int x, int y) {
        const Spot inCell{x % (kCell + 1), y % (kCell + 1)};
        const auto cracked = [&](int row) {
            if (row < 0 || row >= kCell || inCell.x == kCell) {
                return false;
            }
            const char grade = cracks.rows.at(static_cast<std::size_t>(row))
                                   .at(static_cast<std::size_t>(x / (kCell + 1) * kCell + inCell.x));
            return grade != '.' && grade - '0' <= y / (kCell + 1);
        };
        return cracked(inCell.y) ? kInk.WithAlpha(215) : cracked(inCell.y - 1) ? kWhite.WithAlpha(45) : kClear;
    });
}

/// Repeating noise with an independent field in each colour channel, or the same in all three.
Canvas DrawNoise(int size, int coarsest, bool grey) {
    return Painted(size, size, [=](int x, int y) {
        const auto field = [&](std::uint32_t seed) {
            const int sum = 4 * Billow(x, y, coarsest, size, seed) + 2 * Billow(x, y, coarsest / 2, size, seed + 3) +
                            Billow(x, y, coarsest / 4, size, seed + 6);
            return static_cast<std::uint8_t>(sum / 7);
        };
        const std::uint8_t red = field(1);
        return grey ? Rgba{red, red, red, 255} : Rgba{red, field(2), field(3), 255};
    });
}

/// The stamps of the water's wave map: a square above a soft disc, each 62 wide inside a clear border. The shader knows
/// them by their lack of blue.
Canvas DrawRipples() {
    static constexpr Rgba kYellow{255, 255, 0, 255};
    Canvas stamps = Painted(64, 128, [](int x, int y) {
        return kYellow.WithAlpha(static_cast<int>(255 * (1 - std::hypot(x - 31.5, y - 95.5) / 31)) * 2);
    });
    stamps.Rect(1, 1, 62, 62, kYellow);
    return stamps;
}

void BakeEffects(Tray& tray) {
    tray.AddTexels("Dust", DrawDust(tray.art()));
    tray.Add("TileCracks", DrawCracks(tray.art()));
    tray.AddTexels("MagicPixel", Canvas(1, 1000, kWhite));
    // White in spite of its name: the game gives it its colour.
    tray.AddTexels("Black_Tile", Canvas(16, 16, kWhite));
    tray.AddTexels("fade-out", Canvas(16, 16, kBlack));
    tray.AddTexels("Misc/Perlin", DrawNoise(512, 64, true));
    tray.AddTexels("Misc/noise", DrawNoise(256, 16, false));
    tray.AddTexels("HWDNoise", DrawNoise(512, 32, false));
    tray.AddTexels("Misc/Ripples", DrawRipples());
    tray.AddNamedSprites();
    BakeHalos(tray);
}

const FamilyRegistration kEffects{{.name = "effects", .bake = BakeEffects}};

} // namespace
} // namespace sod::bake
