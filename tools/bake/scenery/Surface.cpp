// The backdrops above ground. The game enlarges them itself, so here a texel is an art pixel.
#include "bake/kit/Chance.h"
#include "bake/kit/Family.h"
#include "bake/kit/Puff.h"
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

/// An overcast that hangs over the mountains: rows of dark bellies, the lower ones smaller, farther off and paler, with
/// a ragged edge above and haze below.
Canvas DrawCloudBank(const Ramp& ramp, Dice dice) {
    constexpr int kRows = 6;
    constexpr int kSolidFrom = 92;
    constexpr int kHaze = 310;
    constexpr Spot kSize{768, 700};
    const Rgba distance = Mix(ramp[kBase], ramp[kLight], 50);
    Canvas bank = Painted(kSize.x, kSize.y, [&](int, int y) {
        return y < kSolidFrom ? kClear : distance.WithAlpha(255 - std::max(0, y - kHaze) * 2 / 3);
    });
    for (int row = kRows - 1; row >= 0; --row) {
        const int size = 130 - 20 * row;
        const Ramp greys = ramp.Tinted(distance, 14 * row);
        const int top = 20 + 70 * row - 4 * row * row;
        for (int x = 0; x < kSize.x; x += dice.Roll(size * 3 / 5, size)) {
            const Spot extent{size * dice.Roll(100, 160) / 100, size * dice.Roll(44, 62) / 100};
            Canvas belly(extent.x, extent.y);
            DrawPuff(belly, {0, 0, extent.x, extent.y}, size / 5, greys, dice);
            bank.DrawWrappedAcross(belly, x, top + dice.Roll(-size / 7, size / 7));
        }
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
    tray.AddTexels("Background_112", DrawCloudBank(art.RampOf("overcast").Tinted(Hex(0x8e9ab4), 35), Dice(1)));
    tray.AddTexels("Background_113", DrawCloudBank(art.RampOf("overcast"), Dice(2)));
}

const FamilyRegistration kBackgrounds{{.name = "backgrounds", .bake = BakeSurface}};

} // namespace
} // namespace sod::bake
