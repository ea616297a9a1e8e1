// Sun, moons, stars, clouds and rain.
#include "bake/kit/Family.h"
#include "bake/kit/Puff.h"
#include "bake/sky/EventSkies.h"

#include <cmath>
#include <numbers>

namespace sod::bake {
namespace {

constexpr int kSunSize = 57;
constexpr int kMoonSize = 25;
constexpr int kMoonPhases = 8;

/// A disc of one colour in a ring of short rays and a soft halo. The sky turns and scales it, which would tear pixels
/// of art, so it is drawn texel by texel with soft edges.
Canvas DrawSun(const Ramp& disc, const Ramp& corona) {
    constexpr int kSize = 2 * kSunSize;
    constexpr double kCentre = (kSize - 1) / 2.0;
    constexpr int kRays = 12;
    return Painted(kSize, kSize, [&](int x, int y) {
        const double radius = std::hypot(x - kCentre, y - kCentre) / 2;
        const auto inside = [](double depth) { return static_cast<int>(255 * std::clamp(2 * depth + 0.5, 0.0, 1.0)); };
        const Rgba halo = corona[kGlint].WithAlpha(static_cast<int>(28 - radius) / 3 * 14);
        // Each ray is a wedge, widest at its foot.
        const double turn = std::atan2(y - kCentre, x - kCentre) * kRays / (2 * std::numbers::pi);
        const double aside = std::abs(turn - std::round(turn)) * 2 * std::numbers::pi / kRays * radius;
        const int ray = std::min(inside(2.6 * (1 - (radius - 15) / 6) - aside), inside(radius - 15));
        const Rgba around = Mix(halo, corona[kLight].WithAlpha(210), ray * 100 / 255);
        return Mix(around, disc[radius > 12.5 ? kLight : kGlint], inside(13.5 - radius) * 100 / 255);
    });
}

Canvas DrawFullMoon(const ArtBook& art, const Ramp& ramp, const std::string& markings) {
    Canvas moon(kMoonSize, kMoonSize);
    moon.Oval(1, 1, kMoonSize - 2, kMoonSize - 2, kWhite);
    moon.ShadeAsBody(ramp, 2);
    const Canvas marks = art.Paint(markings, {ramp});
    return Painted(kMoonSize, kMoonSize, [&](int x, int y) {
        return moon.Filled(x, y) ? Over(marks.At(x - 1, y - 1), moon.At(x, y)) : kClear;
    });
}

/// Phase 0 is full and 4 new; the dark side stays faintly visible.
Canvas InPhase(const Canvas& full, int phase) {
    constexpr int kCentre = kMoonSize / 2;
    const double terminator = std::cos(2 * std::numbers::pi * phase / kMoonPhases);
    return Painted(kMoonSize, kMoonSize, [&](int x, int y) {
        const double halfWidth = std::sqrt(std::max(0, kCentre * kCentre - (y - kCentre) * (y - kCentre)));
        const int towardsShadow = phase < kMoonPhases / 2 ? x - kCentre : kCentre - x;
        const Rgba color = full.At(x, y);
        return towardsShadow < terminator * halfWidth || !color.visible() ? color : Mix(color, kInk, 65).WithAlpha(90);
    });
}

void AddSunAndMoons(Tray& tray) {
    const ArtBook& art = tray.art();
    Canvas sun = DrawSun(art.RampOf("gold"), art.RampOf("gold"));
    tray.AddTexels("Sun", sun);
    sun.Draw(art.Paint("shades").Scaled(2), 34, 48);
    tray.AddTexels("Sun2", sun);
    tray.AddTexels("Sun3", DrawSun({{kInk, kInk, art.RampOf("fire")[kGlint], kInk, kInk}}, art.RampOf("fire")));
    for (const Entry& moon : art.Catalogue("moons")) {
        const Canvas full = DrawFullMoon(art, art.RampOf(moon.Word(0), moon), moon.Word(1));
        std::vector<Canvas> phases;
        for (int phase = 0; phase < kMoonPhases; ++phase) {
            phases.push_back(InPhase(full, phase));
        }
        tray.Add(moon.name, Stacked(phases));
    }
    tray.Add("Moon_Smiley", DrawFullMoon(art, art.RampOf("yellow"), "smile"));
}

/// Gives specks of another shade the colour of most of what is around them, and keeps the outline.
Canvas WithoutSpecks(const Canvas& cloud) {
    return Painted(cloud.width(), cloud.height(), [&](int x, int y) {
        const auto isAt = [&](int place, Rgba color) {
            return cloud.At(x + place % 3 - 1, y + place / 3 - 1) == color;
        };
        Rgba most = cloud.At(x, y);
        int best = 0;
        for (int place = 0; place < 9 && most.visible(); ++place) {
            const Rgba color = cloud.At(x + place % 3 - 1, y + place / 3 - 1);
            int count = 0;
            for (int other = 0; other < 9; ++other) {
                count += isAt(other, color) ? 1 : 0;
            }
            if (color.visible() && count > best) {
                most = color;
                best = count;
            }
        }
        return best > 4 ? most : cloud.At(x, y);
    });
}

/// Billows heaped highest near the middle, on a shaded base that sags a little here and there.
Canvas DrawHeap(Spot size, const Ramp& ramp, Dice& dice) {
    Canvas cloud(size.x, size.y);
    const int lobe = std::max(5, size.y / 3);
    for (const Box percent : {Box{dice.Roll(20, 40), 0, 40, 110},
                              {dice.Roll(8, 16), dice.Roll(25, 42), 36, 90},
                              {dice.Roll(48, 58), dice.Roll(22, 42), 34, 90},
                              {0, 62, 36, 60},
                              {62, 60, 38, 60},
                              {26, 55, 44, 66}}) {
        DrawPuff(cloud,
                 {size.x * percent.left / 100, size.y * percent.top / 100, size.x * percent.width / 100,
                  size.y * percent.height / 100},
                 lobe, ramp, dice);
    }
    cloud = WithoutSpecks(WithoutSpecks(cloud));
    const std::uint32_t sags = static_cast<std::uint32_t>(dice.Roll(0, 999));
    const int ends = 4 + size.y / 8;
    return Painted(size.x, size.y, [&](int x, int y) {
        const int fromBase = size.y - 1 - y - Billow(x, 0, 16, 256, sags) * (2 + size.y / 14) / 256;
        if (fromBase < 0) {
            return kClear;
        }
        // Its ends are round, also where the billows reach beyond the picture.
        const double below = std::max(0, ends - fromBase);
        const int inset = static_cast<int>(ends - std::sqrt(ends * ends - below * below));
        if (!cloud.Filled(x - inset, y) || !cloud.Filled(x + inset, y) || !cloud.Filled(x, y)) {
            return kClear;
        }
        return fromBase < 2 + size.y / 14 + Billow(x, 0, 8, 256, 1) / 100 ? ramp[kShadow] : cloud.At(x, y);
    });
}

Canvas DrawFlock(Spot size, const Ramp& ramp, Dice& dice) {
    Canvas flock(size.x, size.y);
    for (int x = 0; x < size.x - 34; x += dice.Roll(14, 26)) {
        const Canvas tuft = DrawHeap({dice.Roll(22, 34), dice.Roll(9, 13)}, ramp, dice);
        flock.Draw(tuft, x, dice.Roll(0, size.y - tuft.height()));
    }
    return flock;
}

Canvas DrawWisps(Spot size, const Ramp& ramp, Dice& dice) {
    Canvas wisps(size.x, size.y);
    for (int y = 0; y < size.y - 4; y += dice.Roll(3, 6)) {
        const int length = dice.Roll(size.x / 3, size.x * 3 / 4);
        const int left = dice.Roll(0, size.x - length);
        wisps.Oval(left, y + 1, length, 4, ramp[kBase].WithAlpha(150));
        wisps.Oval(left + length / 6, y, length / 2, 4, ramp[kLight].WithAlpha(200));
    }
    return wisps;
}

Canvas DrawShapedCloud(const Canvas& shape, const Ramp& ramp, Dice& dice) {
    constexpr int kStep = 7;
    Canvas cloud((shape.width() + 1) * kStep, (shape.height() + 1) * kStep);
    for (int y = 0; y < shape.height(); ++y) {
        for (int x = 0; x < shape.width(); ++x) {
            if (const int size = dice.Roll(10, 13); shape.Filled(x, y)) {
                cloud.Oval((x + 1) * kStep - size / 2, (y + 1) * kStep - size / 2, size, size, kWhite);
            }
        }
    }
    cloud.ShadeAsBody(ramp, 3);
    return cloud;
}

void AddClouds(Tray& tray) {
    const Ramp ramp = tray.art().RampOf("cumulus");
    for (const Entry& entry : tray.art().Catalogue("clouds")) {
        const std::string& kind = entry.Word(0);
        if (!Matches("shape|heap|flock|wisps", kind)) {
            entry.Fail("there is no kind of cloud '" + kind + "'");
        }
        for (const std::string& name : ExpandBraces(entry, "Cloud_" + entry.name)) {
            Dice dice(SeedOf(name));
            if (kind == "shape") {
                tray.Add(name, DrawShapedCloud(tray.art().Paint(entry.Word(1)), ramp, dice));
                continue;
            }
            const Spot size{entry.ToNumber(entry.Word(1)) * dice.Roll(80, 110) / 100, entry.ToNumber(entry.Word(2))};
            tray.Add(name, (kind == "heap" ? DrawHeap : kind == "flock" ? DrawFlock : DrawWisps)(size, ramp, dice));
        }
    }
}

/// Bright drops that trail a fading streak, three lengths to each colour. The game turns them round as they fall.
Canvas DrawRain(const ArtBook& art) {
    constexpr int kDropsPerColor = 3;
    constexpr int kLength = 20;
    constexpr int kHead = 3;
    const std::vector<Entry>& colors = art.Catalogue("rain");
    constexpr int kStyles = 15;
    return Painted(2 * kDropsPerColor * kStyles, kLength, [&](int x, int y) {
        const int drop = x / 2;
        const Entry* entry = art.Find("rain", std::to_string(drop / kDropsPerColor));
        entry = entry != nullptr ? entry : &colors.front();
        const Rgba color = art.ColorOf(entry->Word(0), *entry);
        const int streak = 8 + 4 * (drop % kDropsPerColor);
        return x % 2 == 1  ? kClear
               : y < kHead ? Mix(color, kWhite, 65)
                           : color.WithAlpha(230 * (streak + kHead - y) / streak);
    });
}

void BakeSky(Tray& tray) {
    tray.AddNamedSprites();
    AddSunAndMoons(tray);
    AddClouds(tray);
    tray.Add("Rain", DrawRain(tray.art()));
    AddEventSkies(tray);
}

const FamilyRegistration kSky{{.name = "sky", .bake = BakeSky}};

} // namespace
} // namespace sod::bake
