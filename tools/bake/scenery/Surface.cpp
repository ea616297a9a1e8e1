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
        // The remainder picks the column and the quotient the row, so quarter 1 is the upper right
        // and quarter 2 the lower left.
        sheet.Paste(frame, quarter % 2 * frame.width(), quarter / 2 * frame.height());
    }
    return sheet;
}

/// A long, low cloud in four greys: billows that rise towards the middle, lit from above, on a dark and level
/// underside.
Canvas DrawGreyHeap(Spot size, const Ramp& ramp, Dice& dice) {
    // Only a silhouette: the billows are merged here in white, and the painting below asks merely
    // whether a pixel is filled.
    Canvas mass(size.x, size.y);
    for (int x = 0; x < size.x;) {
        // Runs from -1 at the left end to just under 1, so the square root below never gets a
        // negative number. At x = 0 a billow is 6 high; in the middle of a heap 60 tall, with a
        // roll of 80, it is 6 + 48 = 54.
        const double fromMiddle = 2.0 * x / size.x - 1;
        const int height =
            6 + static_cast<int>(size.y * std::sqrt(1 - fromMiddle * fromMiddle)) * dice.Roll(55, 100) / 100;
        const int width = height * dice.Roll(14, 26) / 10;
        // The oval is twice as tall as the billow and centred on the bottom edge, so only its
        // upper half shows and the base is level.
        DrawScallopedOval(mass, {x - width / 2, size.y - height, width, 2 * height}, std::max(5, height / 2), kWhite,
                          dice);
        // The step is less than a billow's width, which makes neighbours overlap, and at least 6,
        // so the loop moves on even for the small ones.
        x += std::max(6, width * dice.Roll(25, 60) / 100);
    }
    const std::uint32_t seed = dice.NewSeed();
    return Painted(size.x, size.y, [&](int x, int y) {
        const int fromBase = size.y - 1 - y;
        // 1 at the base, falling to 0 at two fifths of the height. Below that a pixel must have
        // filled neighbours `taper` away on both sides, which draws the ends in: about 200 / 9 =
        // 22 pixels at the base of a heap 200 wide.
        const double drop = std::max(0.0, 1 - 2.5 * fromBase / size.y);
        const int taper =
            drop > 0 ? static_cast<int>(drop * drop * size.x / 9) + Billow(x, 4 * y, 8, 768, seed + 1) * size.y / 1800
                     : 0;
        if (!mass.Filled(x, y) || !mass.Filled(x - taper, y) || !mass.Filled(x + taper, y)) {
            return kClear;
        }
        const int rim = 2 + size.y / 14;
        const int wave = Billow(x, 2 * y, 16, 768, seed) * size.y / 1100;
        // The first match wins, so the bands must stay in order from the base up. At height 64
        // with no wave, the lowest 4 rows are translucent, those below 10 dark and those below 21
        // middling. Higher up, a pixel with nothing above and to the left of it is lit.
        return fromBase < size.y / 16 + wave / 2        ? Mix(ramp[kShadow], ramp[kBase], 60).WithAlpha(120)
               : fromBase < size.y / 6 + wave           ? Mix(ramp[kShadow], ramp[kBase], 15)
               : fromBase < size.y / 3 + wave           ? Mix(ramp[kShadow], ramp[kBase], 55)
               : !mass.Filled(x - rim, y - 2 * rim + 2) ? Mix(ramp[kLight], ramp[kBase], 15)
                                                        : ramp[kBase];
    });
}

/// An overcast that hangs over the mountains: a grey veil full of long banks, the lower ones smaller, farther off and
/// paler, with a ragged edge above and haze below.
Canvas DrawCloudBank(const Ramp& ramp, Dice dice) {
    constexpr int kRows = 6;
    constexpr int kSolidFrom = 70;
    constexpr int kHaze = 310;
    constexpr Spot kSize{768, 700};
    const Rgba distance = Mix(ramp[kBase], ramp[kLight], 50);
    Canvas bank = Painted(kSize.x, kSize.y, [&](int x, int y) {
        const int edge = kSolidFrom - Billow(x, 0, 64, kSize.x, 5) / 5;
        return y < edge
                   ? kClear
                   : Mix(ramp[kBase], distance, std::min(100, y / 3)).WithAlpha(255 - std::max(0, y - kHaze) * 2 / 3);
    });
    // From the farthest row to the nearest, so that near clouds cover far ones. Row 5 is 19 in
    // size and tinted 61 percent towards the distance, row 0 is 84 and tinted 6.
    for (int row = kRows - 1; row >= 0; --row) {
        const int size = 84 - 13 * row;
        const Ramp greys = ramp.Tinted(distance, 6 + 11 * row);
        for (int x = dice.Roll(0, 200); x < kSize.x + 100; x += size * dice.Roll(20, 60) / 10) {
            const Spot extent{size * dice.Roll(30, 68) / 10, size * dice.Roll(45, 110) / 100};
            // The rows crowd together lower down: before the roll the bases lie at 100, 152, 198,
            // 238, 272 and 300.
            const int base = 100 + 55 * row - 3 * row * row + dice.Roll(-size / 3, size / 3);
            // Wrapping across the edge keeps the bank seamless when it repeats; x may run 100 past
            // the width before the remainder brings it back.
            bank.DrawWrappedAcross(DrawGreyHeap(extent, greys, dice), x % kSize.x, base - extent.y);
        }
    }
    return bank;
}

Canvas DrawRainbow(int radius) {
    constexpr int kBandWidth = 7;
    return Painted(2 * radius, radius, [radius](int x, int y) {
        // Counts pixels inwards from the outer rim. The division below is whole, so each run of 7
        // pixels shares one hue, from 0 at the rim to 270 innermost. The arc fades over its last
        // 85 rows, down to an alpha of 3 at the foot.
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
        // The seed comes from the entry's name, so adding or reordering entries leaves the other
        // layers as they were.
        const Canvas layer =
            DrawLandscape(art, entry, entry.Word(0), entry.Word(1), entry.Number("ground", 100), SeedOf(entry.name));
        tray.AddTexels(names.front(), entry.HasWord("quarters") ? AsQuarters(layer) : layer);
        // The picture is stored once under the first name and the rest point to it. An entry with
        // a single name gives an empty span here.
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

// BakeSurface is reached through this object, which pairs it with the family's name.
const FamilyRegistration kBackgrounds{{.name = "backgrounds", .bake = BakeSurface}};

} // namespace
} // namespace sod::bake
