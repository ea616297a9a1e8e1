// The backdrops above ground. The game enlarges them itself, so here a texel is an art pixel.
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

/// An overcast bank that hangs behind the mountains.
Canvas DrawCloudBank(const Ramp& ramp, Dice dice) {
    Canvas bank(768, 700);
    for (int row = 0; row < 3; ++row) {
        const int top = 20 + 50 * row;
        for (int x = 0; x < bank.width(); x += dice.Roll(40, 80)) {
            Canvas billow(dice.Roll(100, 170), 110);
            DrawPuff(billow, {0, 0, billow.width(), billow.height()}, 26, ramp, dice);
            bank.DrawWrappedAcross(billow, x, top + dice.Roll(0, 36));
        }
    }
    for (int y = 190; y < bank.height(); ++y) {
        for (int x = 0; x < bank.width(); ++x) {
            const Rgba above = bank.Filled(x, y) ? bank.At(x, y) : ramp[kShadow];
            bank.Set(x, y, Mix(above, ramp[kBase], std::min(100, (y - 190) * 4)).WithAlpha(255 - (y - 190) / 2));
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
    tray.AddTexels("Background_112", DrawCloudBank(Ramp::Around(Hex(0xc4d0e4)).Flattened(55), Dice(1)));
    tray.AddTexels("Background_113", DrawCloudBank(Ramp::Around(Hex(0xdce4f0)).Flattened(50), Dice(2)));
}

const FamilyRegistration kBackgrounds{{.name = "backgrounds", .bake = BakeSurface}};

} // namespace
} // namespace sod::bake
