// The backdrops above ground. The game enlarges them itself, so here a texel is an art pixel.
#include "bake/kit/Chance.h"
#include "bake/kit/Family.h"
#include "bake/scenery/Landscape.h"

#include <cmath>

namespace sod::bake {
namespace {

/// The same frame in each quarter. The game leaves out two rows at the top of each.
Canvas AsQuarters(const Canvas& frame) {
    Canvas sheet(2 * frame.width(), 2 * frame.height());
    for (int quarter = 0; quarter < 4; ++quarter) {
        sheet.Paste(frame, quarter % 2 * frame.width(), quarter / 2 * frame.height());
    }
    return sheet;
}

/// An overcast bank that hangs behind the mountains: tiers of billows, each with a bright brim, that melt into haze.
Canvas DrawCloudBank(const Ramp& ramp, Dice dice) {
    constexpr int kTiers = 4;
    constexpr int kTierHeight = 44;
    constexpr int kHaze = 20 + kTiers * kTierHeight;
    Canvas bank(768, 700);
    for (int tier = 0; tier < kTiers; ++tier) {
        const int top = 24 + kTierHeight * tier;
        std::vector<Spot> billows;
        for (int x = 0; x < bank.width(); x += dice.Roll(22, 46)) {
            billows.push_back({x, dice.Roll(0, 22)});
        }
        const auto paint = [&](Spot shift, Rgba color) {
            for (const Spot billow : billows) {
                const int width = 60 + (billow.x * 7 + billow.y * 13) % 44;
                for (const int copy : {-bank.width(), 0, bank.width()}) {
                    bank.Oval(billow.x + copy + shift.x, top + billow.y + shift.y, width, width * 4 / 5, color);
                }
            }
        };
        const Rgba body = Mix(ramp[kLight], ramp[kShadow], 12 + 14 * tier);
        paint({-2, -4}, Mix(ramp[kGlint], body, 30));
        paint({0, 0}, body);
        bank.Rect(0, top + 40, bank.width(), bank.height(), body);
    }
    for (int y = kHaze; y < bank.height(); ++y) {
        bank.Rect(0, y, bank.width(), 1,
                  Mix(bank.At(0, kHaze - 1), ramp[kBase], std::min(100, y - kHaze)).WithAlpha(255 - (y - kHaze) / 2));
    }
    return bank;
}

Canvas DrawRainbow(int radius) {
    constexpr int kBandWidth = 7;
    return Painted(2 * radius, radius, [radius](int x, int y) {
        const int inwards = radius - 1 - static_cast<int>(std::hypot(x - radius, y - radius));
        if (inwards < 0 || inwards >= 7 * kBandWidth) {
            return kClear;
        }
        return Mix(Hue(inwards / kBandWidth * 45), kWhite, 25).WithAlpha(3 * (radius - y));
    });
}

void BakeSurface(Tray& tray) {
    const ArtBook& art = tray.art();
    for (const Entry& entry : art.Catalogue("backdrops")) {
        const std::vector<std::string> names = ExpandBraces(entry, "Background_" + entry.name);
        const Canvas layer =
            DrawLandscape(art, entry, entry.Word(0), entry.Word(1), entry.Number("ground", 100), SeedOf(entry.name));
        tray.AddTexels(names.front(), entry.HasWord("quarters") ? AsQuarters(layer) : layer);
        for (const std::string& name : std::span(names).subspan(1)) {
            tray.Alias(name, names.front());
        }
    }
    tray.AddTexels("Background_0", DrawSkyGradient(48, 1400, 800));
    tray.AddTexels("Background_49", Painted(48, 1400, [](int, int y) { return Hex(0xb4bcc8).WithAlpha(70 + y / 16); }));
    tray.AddTexels("Background_18", DrawRainbow(320));
    tray.AddTexels("Background_19", DrawRainbow(240));
    tray.AddTexels("Background_112", DrawCloudBank(Ramp::Around(Hex(0xc4d0e4)).Flattened(35), Dice(1)));
    tray.AddTexels("Background_113", DrawCloudBank(Ramp::Around(Hex(0xdce4f0)).Flattened(35), Dice(2)));
}

const FamilyRegistration kBackgrounds{{.name = "backgrounds", .bake = BakeSurface}};

} // namespace
} // namespace sod::bake
