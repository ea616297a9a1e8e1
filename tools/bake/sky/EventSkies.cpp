/*
 * Paints the skies shown during events and the things that move in them, and hands each picture to
 * the tray under its name. AddEventSkies is the way in: it first adds the four celestial skies
 * with their planets, beam, rocks, meteor, stars and lightning, then lanterns, balloons, slimes
 * and saucers. The celestial pictures are computed pixel by pixel: a formula, often fed with noise
 * from Clouds, gives a brightness, and Dithered turns it into one of a few colours. The others
 * start from sprites or ramps of the art book. Seeds are constants, so a rerun repeats the same
 * pictures.
 */
#include "bake/sky/EventSkies.h"

#include "bake/kit/Chance.h"
#include "bake/kit/Family.h"

#include <cmath>
#include <functional>
#include <numbers>

namespace sod::bake {
namespace {

// Backdrops are stretched over the screen, so they are drawn in texels; `density` is asked in units of two.
constexpr int kBackdropWidth = 320;
constexpr int kBackdropHeight = 180;

/// The colour that far along a row of colours; between two of them pixels alternate in a fixed pattern.
Rgba Dithered(std::span<const Rgba> colors, double at, int x, int y) {
    // Each threshold from 0 to 15 occurs once, so a fraction of the way to the next colour becomes
    // that share of the pixels in a 4 by 4 tile. With six colours, 0.5 gives step 2.5: colour 2,
    // and colour 3 where 8 exceeds the threshold, which is 8 pixels of 16.
    constexpr int kThresholds[4][4] = {{0, 8, 2, 10}, {12, 4, 14, 6}, {3, 11, 1, 9}, {15, 7, 13, 5}};
    const double step = std::clamp(at, 0.0, 1.0) * static_cast<double>(colors.size() - 1);
    const int whole = static_cast<int>(step);
    const bool next = (step - whole) * 16 > kThresholds[y & 3][x & 3];
    // The limit keeps the index on the last colour at the upper end. The row of colours must not
    // be empty.
    return colors[static_cast<std::size_t>(std::min(whole + next, static_cast<int>(colors.size()) - 1))];
}

/// Clouds of several sizes, 0 to 1.
double Clouds(double x, double y, int cell, std::uint32_t seed) {
    // Noise is sampled at twice the coordinates, so `cell` doubles as well for the largest size.
    // Rounding down keeps steps even below zero, where a plain cast would make the step around 0
    // twice as wide.
    const int left = static_cast<int>(std::floor(x * 2));
    const int top = static_cast<int>(std::floor(y * 2));
    const int period = cell * 64;
    // The three sizes weigh 4, 2 and 1, hence the 7 in the divisor. The smallest uses half a cell,
    // so `cell` must be at least 2; the period is a multiple of each size for the even cells used
    // here.
    return (Billow(left, top, cell * 2, period, seed) * 4 + Billow(left, top, cell, period, seed + 1) * 2 +
            Billow(left, top, cell / 2, period, seed + 2)) /
           (7 * 255.0);
}

void ScatterStars(Canvas& sky, int count, std::uint32_t seed) {
    Dice dice(seed);
    for (int star = 0; star < count; ++star) {
        const int x = dice.Roll(0, sky.width() - 1);
        const int y = dice.Roll(0, sky.height() - 1);
        // Mixing with what is there lets a star take on some of the gas's colour, so the gas has
        // to be painted first.
        sky.Set(x, y, Mix(sky.At(x, y), kWhite, dice.Roll(30, 90)));
    }
}

struct Celestial {
    std::string folder;
    // From the darkest to the brightest, as density picks along this row.
    std::array<Rgba, 6> gas;
    /// How bright the gas is at a point, 0 to 1.
    std::function<double(double x, double y)> density;
    // Places the stars only; the gas has seeds of its own inside `density`.
    std::uint32_t seed;
    int stars;
};

Canvas DrawBackdrop(const Celestial& celestial) {
    // The picture is 640 by 360. Halving the coordinates gives `density` a field of 320 by 180,
    // while the dither pattern still uses the full ones.
    Canvas sky = Painted(kBackdropWidth * 2, kBackdropHeight * 2, [&](int x, int y) {
        return Dithered(celestial.gas, celestial.density(x / 2.0, y / 2.0), x, y);
    });
    ScatterStars(sky, celestial.stars, celestial.seed);
    return sky;
}

struct Planet {
    int radius;
    // From the darkest to the lightest; the fourth also colours the glow of air.
    std::array<Rgba, 5> surface;
    bool banded;
    /// Half the ring's width, or 0.
    int ring;
    Rgba ringColor;
};

/// Lit from the upper left, with a thin glow of air.
Canvas DrawPlanet(const Planet& planet, std::uint32_t seed) {
    // Leaves 4 pixels around the disc for the glow, or 2 around the ring if that is wider. Radius
    // 52 with ring 98 gives a half of 100.
    const int half = std::max(planet.radius + 4, planet.ring + 2);
    const auto ringAt = [&](int x, int y) {
        // The slope of 0.3 tilts the ring and the factor 3.4 flattens it. For ring 98 it lies
        // between about 70.6 and 98, with a dark gap 3 wide around 84.3. A ring of 0 never passes
        // the tests below.
        const double distance = std::hypot(x, (y + x * 0.3) * 3.4);
        const bool gap = std::abs(distance - planet.ring * 0.86) < 1.5;
        return planet.ring > 0 && distance < planet.ring && distance > planet.ring * 0.72 && !gap;
    };
    return Painted(half * 2, half * 2, [&](int column, int row) {
        const int x = column - half;
        const int y = row - half;
        const double distance = std::hypot(x, y) / planet.radius;
        const bool ring = ringAt(x, y);
        // Beside the disc the whole ring shows; across it only the lower half does, which passes
        // in front. The upper half is left out, as it lies behind the planet.
        if (ring && (distance > 1 || y + x * 0.3 > 0)) {
            return planet.ringColor.WithAlpha((x + y) % 2 == 0 ? 255 : 200);
        }
        if (distance > 1) {
            // The glow starts at 90 and loses 24 for each pixel away from the disc, so it is used
            // up after 3.75 pixels, within the margin of 4.
            return planet.surface[3].WithAlpha(static_cast<int>(90 - (distance - 1) * planet.radius * 24));
        }
        // The root needs a distance of at most 1, which the return above ensures.
        const double bulge = std::sqrt(1 - distance * distance);
        // About 1.04 at the upper left rim, 0.75 in the middle and -0.04 at the lower right. The
        // bulge lifts the middle, so the disc looks round rather than evenly slanted.
        const double light = 0.5 + (-x - y) / (planet.radius * 2.6) + bulge * 0.25;
        // For bands the noise is sampled slowly across and quickly down, which draws it out
        // sideways eight times as long as tall. The 200 keeps the samples above zero.
        const double relief = planet.banded ? Clouds(x * 0.25 + 200, y * 2.0 + x * 0.4 + 200, 16, seed)
                                            : Clouds(x + 200, y + 200, 24, seed);
        // With medium relief the middle of the disc gives 0.5625 + 0.25 - 0.2 = 0.61, a little
        // above the third of the five colours.
        return Dithered(planet.surface, light * 0.75 + relief * 0.5 - 0.2, x & 255, y & 255);
    });
}

/// A shaft of light that fades toward its ends and edges.
Canvas DrawBeam() {
    constexpr int kWidth = 70;
    constexpr int kHeight = 1200;
    return Painted(kWidth, kHeight, [](int x, int y) {
        const double across = std::sin(std::numbers::pi * (x + 0.5) / kWidth);
        // Full strength is reached after 60 rows at the top, but the fade at the bottom takes 500.
        const double along = std::min(1.0, std::min(y / 60.0, (kHeight - y) / 500.0));
        // Sampling quickly across and slowly down draws the noise out into long streaks along the
        // beam.
        const int streak = Billow(x * 4, y / 8, 16, 1024, 77) / 4;
        return Hex(0xff9cf4).WithAlpha(static_cast<int>(across * along * (170 + streak)));
    });
}

Canvas DrawRock(int size, std::uint32_t seed) {
    Dice dice(seed);
    std::vector<Spot> corners;
    for (int corner = 0; corner < 7; ++corner) {
        const double angle = corner * 2 * std::numbers::pi / 7;
        // The corners stand at even angles, 35 to 50 percent of the size from the centre: for size
        // 9, between 3.15 and 4.5 pixels. Going round in order keeps the outline from crossing
        // itself.
        const double reach = size * dice.Roll(70, 100) / 200.0;
        corners.push_back({static_cast<int>(std::lround(size / 2.0 + std::cos(angle) * reach)),
                           static_cast<int>(std::lround(size / 2.0 + std::sin(angle) * reach))});
    }
    Canvas rock(size + 2, size + 2);
    rock.Polygon(corners, kWhite);
    rock.ShadeAsBody(Ramp::Around(Hex(0x8a4c94)), 2);
    return rock;
}

/// The head at the lower left, its fire streaming away to the upper right.
Canvas DrawMeteor(int frame) {
    constexpr int kSize = 26;
    constexpr std::array kFire{Hex(0x7c1410), Hex(0xd8400c), Hex(0xfc8c20), Hex(0xfed048), Hex(0xfffac8)};
    return Painted(kSize, kSize, [&](int x, int y) {
        // Measures along the diagonal from the lower left corner, 0 there and 25 at the upper
        // right; `across` is the distance to either side of it.
        const double along = (x + kSize - 1 - y) / 2.0;
        const double across = std::abs(x - (kSize - 1 - y)) / 2.0;
        // The noise repeats after 64 and moves by 16 a frame, so four frames make a closed loop.
        // The mask also brings negative values into range.
        const double flicker = Billow((x * 3 + frame * 16) & 63, (y * 3 - frame * 16) & 63, 8, 64, 5) / 255.0;
        // The head is tested before the flames, which would otherwise cover it. It is round,
        // centred 4 along the diagonal, and hottest slightly towards the front.
        if (std::hypot(along - 4, across) < 3.6) {
            return Dithered(kFire, 1 - std::hypot(along - 3, across) / 9, x, y);
        }
        // Falls from 1 at the head to 0 twenty steps farther along, and faster to the sides, which
        // gives the tail its point. The flicker only takes heat away.
        const double heat = (1 - (along - 4) / 20) - across / 4.5 - flicker * 0.35;
        return along > 3 && heat > 0 ? Dithered(kFire, heat * 1.1, x, y).WithAlpha(static_cast<int>(110 + heat * 200))
                                     : kClear;
    });
}

Canvas DrawStar(bool pointed) {
    constexpr int kHalf = 8;
    return Painted(kHalf * 2 + 1, kHalf * 2 + 1, [=](int column, int row) {
        const int x = std::abs(column - kHalf);
        const int y = std::abs(row - kHalf);
        // In the pointed star x * y is 0 on the axes and grows quickly between them, which leaves
        // four rays. Along an axis the glow lasts 7 pixels, while at {2, 2} it is already below
        // zero. The round one ends at 4.5 pixels.
        const double glow = pointed ? 1.2 / (0.35 + x * y + (x + y) * 0.16) - 0.75 : 1 - std::hypot(x, y) / 4.5;
        return Mix(Hex(0x4cc8ff), kWhite, static_cast<int>(std::clamp(glow, 0.0, 1.0) * 100))
            .WithAlpha(static_cast<int>(glow * 255));
    });
}

Canvas DrawLightning(bool flash) {
    constexpr int kWidth = 60;
    constexpr int kHeight = 110;
    Canvas sky(kWidth, kHeight);
    const Rgba halo = Hex(0x2cd8c0);
    const auto draw = [&](Rgba color, int extra) {
        // Each pass starts from the same dice, so halo and core take the same path. Colour and
        // extra thickness must not affect the rolls, or the two would part.
        Dice dice(311);
        // A lambda can't call itself by name, so it gets itself as `again`; the stated return type
        // is what lets that call compile.
        const auto branch = [&](Spot from, int bottom, int drift, int thickness, auto& again) -> void {
            while (from.y < bottom) {
                // A step goes down by at least 5 rows, so the loop ends. The clamp keeps the bolt
                // 3 pixels inside both sides.
                const Spot to{std::clamp(from.x + dice.Roll(-7, 7) + drift, 3, kWidth - 4), from.y + dice.Roll(5, 11)};
                sky.Line(from, to, color, thickness + extra);
                // Only the main bolt forks. A fork has thickness 1, so it stops here before
                // rolling, and it runs at most about 30 rows further with a steady drift to one
                // side.
                if (thickness > 1 && dice.Roll(0, 3) == 0) {
                    again(to, std::min(bottom, to.y + 30), dice.Roll(0, 1) == 0 ? -4 : 4, 1, again);
                }
                from = to;
            }
        };
        branch({kWidth / 2, 0}, kHeight - 6, 0, 2, branch);
    };
    // The wide, translucent halo goes first and the core over it: 7 and 3 pixels for the flash, 5
    // and 2 for the bolt.
    draw(halo.WithAlpha(flash ? 150 : 80), flash ? 5 : 3);
    draw(Hex(flash ? 0xffffff : 0xa8fcec), flash ? 1 : 0);
    return sky;
}

void AddCelestialSkies(Tray& tray) {
    const Celestial skies[] = {
        {"NebulaSky",
         {Hex(0x0c0618), Hex(0x1c0c38), Hex(0x40145c), Hex(0x7c2080), Hex(0xc0409c), Hex(0xf890c8)},
         [](double x, double y) {
             // The sine bends the gas into folds. The power darkens the middle tones: a fold of
             // 0.5 becomes 0.287 * 1.5 - 0.05 = 0.38.
             const double fold = Clouds(x + 40 * std::sin(y / 26.0) + 200, y * 1.4 + 200, 64, 11);
             return std::pow(fold, 1.8) * 1.5 - 0.05;
         },
         3,
         240},
        {"SolarSky",
         {Hex(0x140404), Hex(0x34080a), Hex(0x641410), Hex(0xa83010), Hex(0xe86c14), Hex(0xfcc040)},
         [](double x, double y) {
             const double flame = Clouds(x + 200, y * 2.2 + 30 * std::sin(x / 30.0) + 200, 64, 21);
             // The squared term is 0 at the top and nears 0.6 at the bottom, so the fire gathers
             // below. A flame of 0.5 gives 0.155 at the top and about 0.75 at the bottom.
             return flame * 0.55 + std::pow(y / static_cast<double>(kBackdropHeight), 2) * 0.6 - 0.12;
         },
         5,
         90},
        {"StarDustSky",
         {Hex(0x02040f), Hex(0x06102c), Hex(0x0c2454), Hex(0x184888), Hex(0x3c88c4), Hex(0xa8e4fc)},
         [](double x, double y) {
             // Distance from a slanting line that runs from y = 150 at the left edge to about 28
             // at the right. The bell curve below leaves 37 percent of the dust at 60 units from
             // it.
             const double band = std::abs(y - 150 + x * 0.38) / 60.0;
             return Clouds(x + 200, y + 200, 32, 31) * std::exp(-band * band) * 0.95 + 0.08;
         },
         7,
         700},
        {"VortexSky",
         {Hex(0x020c0c), Hex(0x061e20), Hex(0x0a3c3c), Hex(0x126860), Hex(0x24a48c), Hex(0x80f0cc)},
         [](double x, double y) {
             const double dx = x - kBackdropWidth * 0.5;
             const double dy = (y - kBackdropHeight * 0.45) * 1.7;
             const double distance = std::hypot(dx, dy);
             // Doubling the angle makes two arms, and adding the distance winds them into a
             // spiral. Further on their strength fades with distance, from 0.67 at the centre to
             // 0.33 at 60 units.
             const double arms = 0.5 + 0.5 * std::cos(2 * std::atan2(dy, dx) + distance / 17.0);
             return Clouds(x + 200, y + 200, 32, 41) * 0.4 + arms * 40 / (60 + distance) - 0.12;
         },
         9,
         140},
    };
    for (const Celestial& sky : skies) {
        tray.AddTexels("Misc/" + sky.folder + "/Background", DrawBackdrop(sky));
    }

    tray.Add(
        "Misc/NebulaSky/Planet",
        DrawPlanet({64, {Hex(0x240c3c), Hex(0x5c1c74), Hex(0x9c34a0), Hex(0xe070c8), Hex(0xfcc8ec)}, true, 0, {}}, 51));
    tray.Add("Misc/SolarSky/Planet",
             DrawPlanet({70, {Hex(0x3c0c08), Hex(0x8c2008), Hex(0xd8500c), Hex(0xfc9c2c), Hex(0xfff0a0)}, false, 0, {}},
                        52));
    tray.Add(
        "Misc/StarDustSky/Planet",
        DrawPlanet(
            {52, {Hex(0x081838), Hex(0x14407c), Hex(0x2c7cc0), Hex(0x74c8f4), Hex(0xe4fcff)}, false, 98, Hex(0x9cd8f8)},
            53));
    tray.Add(
        "Misc/VortexSky/Planet",
        DrawPlanet({60, {Hex(0x04201e), Hex(0x0c4c44), Hex(0x1c8874), Hex(0x50d0ac), Hex(0xccfce8)}, true, 0, {}}, 54));

    tray.AddTexels("Misc/NebulaSky/Beam", DrawBeam());
    for (int rock = 0; rock < 3; ++rock) {
        tray.Add(Numbered("Misc/NebulaSky/Rock_", rock), DrawRock(9 + rock * 3, static_cast<std::uint32_t>(61 + rock)));
    }
    tray.Add("Misc/SolarSky/Meteor", Stacked({DrawMeteor(0), DrawMeteor(1), DrawMeteor(2), DrawMeteor(3)}));
    tray.Add("Misc/StarDustSky/Star 0", DrawStar(false));
    tray.Add("Misc/StarDustSky/Star 1", DrawStar(true));
    tray.Add("Misc/VortexSky/Bolt", DrawLightning(false));
    // The same path as the bolt, since both use the same dice, so the two match when laid over
    // each other.
    tray.Add("Misc/VortexSky/Flash", DrawLightning(true));
}

/// Pictures side by side, each centred in its cell.
Canvas InRow(const std::vector<Canvas>& pictures, Spot cell) {
    Canvas row(cell.x * static_cast<int>(pictures.size()), cell.y);
    for (std::size_t index = 0; index < pictures.size(); ++index) {
        const Canvas& picture = pictures[index];
        // Nothing is scaled or cut to the cell, so a picture larger than its cell would run into
        // its neighbours.
        row.Draw(picture, cell.x * static_cast<int>(index) + (cell.x - picture.width()) / 2,
                 (cell.y - picture.height()) / 2);
    }
    return row;
}

/// Three shapes across and three frames down: the string swings.
Canvas DrawBalloons(const ArtBook& art, std::span<const std::string> ramps) {
    constexpr Spot kCell{16, 32};
    const char* const shapes[] = {"sky.balloon.round", "sky.balloon.long", "sky.balloon.heart"};
    std::vector<Canvas> frames;
    for (int frame = 0; frame < 3; ++frame) {
        std::vector<Canvas> balloons;
        for (std::size_t shape = 0; shape < 3; ++shape) {
            // Takes one ramp per shape by position, so `ramps` needs at least three names.
            const Canvas bulb = art.Paint(shapes[shape], {art.RampOf(ramps[shape])});
            Canvas balloon(kCell.x, kCell.y);
            balloon.Draw(bulb, (kCell.x - bulb.width()) / 2, 1);
            for (int y = bulb.height() + 1; y < kCell.y - 1; ++y) {
                // The swing grows with the distance from the bulb, so the string stays tied at the
                // top and moves most at its end; 10 rows down it is at most 1.6 pixels. A phase of
                // 2.1 is about a third of a turn, so the three frames loop evenly.
                const double swing = std::sin(y / 3.0 + frame * 2.1) * (y - bulb.height()) * 0.16;
                balloon.Set(kCell.x / 2 + static_cast<int>(std::lround(swing)), y, Hex(0xe8e0d0));
            }
            balloons.push_back(balloon);
        }
        frames.push_back(InRow(balloons, kCell));
    }
    return Stacked(frames);
}

/// A slime on its way down: it stretches and wobbles.
Canvas DrawFallingSlime(const ArtBook& art, const std::string& rampName, bool crowned) {
    constexpr Spot kCell{20, 22};
    const Ramp ramp = art.RampOf(rampName);
    std::vector<Canvas> frames;
    // Out and back again, so the last frame leads into the first. The body gets narrower by as
    // much as it gets taller.
    for (const int stretch : {0, 1, 2, 1}) {
        Canvas slime(kCell.x, kCell.y);
        const int width = 16 - stretch;
        const int height = 12 + stretch;
        const int left = (kCell.x - width) / 2;
        // Measured up from the bottom, so the base stays in place and the top moves: row 8 when at
        // rest, row 6 when stretched by 2.
        const int top = kCell.y - 2 - height;
        slime.Oval(left, top, width, height, kWhite);
        // A second oval in the lower half fills out the flanks, so the body sits broad instead of
        // egg-shaped.
        slime.Oval(left + 1, top + height / 2 - 1, width - 2, height / 2 + 1, kWhite);
        slime.ShadeAsBody(ramp, 2);
        slime.Outline(ramp[kOutline]);
        // Eyes and glint come after the shading and the outline, which work on the plain white
        // body.
        slime.Rect(left + 4, top + height / 2, 2, 2, kInk);
        slime.Rect(left + width - 6, top + height / 2, 2, 2, kInk);
        slime.Rect(left + 4, top + 2, 2, 1, ramp[kGlint]);
        if (crowned) {
            // Placed relative to `top`, so the crown rises and falls with the body.
            slime.Draw(art.Paint("sky.crown"), kCell.x / 2 - 4, top - 4);
        }
        frames.push_back(slime);
    }
    return Stacked(frames);
}

/// The saucer, or only its lamps, which run around the rim.
Canvas DrawSaucer(const ArtBook& art, const std::string& sprite, bool lampsOnly) {
    std::vector<Canvas> frames;
    const Canvas saucer = art.Paint(sprite);
    const Canvas lamps = art.Paint(sprite + ".lamps");
    for (int frame = 0; frame < 3; ++frame) {
        frames.push_back(Painted(saucer.width(), saucer.height(), [&](int x, int y) {
            // Lamps go in groups of three columns, one group in three being dark. The dark one is
            // columns 6 to 8 in frame 1 and 3 to 5 in frame 2, so the gap runs left. An unlit lamp
            // shows the saucer, or nothing when only lamps are wanted.
            const bool lit = lamps.Filled(x, y) && (x / 3 + frame) % 3 != 0;
            return lit ? lamps.At(x, y) : lampsOnly ? kClear : saucer.At(x, y);
        }));
    }
    return Stacked(frames);
}

} // namespace

void AddEventSkies(Tray& tray) {
    const ArtBook& art = tray.art();
    AddCelestialSkies(tray);
    tray.Add(
        "Extra_134",
        InRow({art.Paint("sky.lantern.drum"), art.Paint("sky.lantern.drop"), art.Paint("sky.lantern.box")}, {14, 18}));
    // One row for each sheet; within a row the colours go to the round, the long and the
    // heart-shaped balloon.
    const std::string balloons[][3] = {
        {"red", "cyan", "pink"}, {"yellow", "lime", "purple"}, {"gold", "platinum", "orichalcum"}};
    for (int sheet = 0; sheet < 3; ++sheet) {
        tray.Add(Numbered("Extra_", 69 + sheet), DrawBalloons(art, balloons[sheet]));
    }
    tray.Add("Misc/Sky_Slime_1", DrawFallingSlime(art, "green", false));
    tray.Add("Misc/Sky_Slime_2", DrawFallingSlime(art, "blue", false));
    tray.Add("Misc/Sky_Slime_3", DrawFallingSlime(art, "purple", false));
    tray.Add("Misc/Sky_Slime_4", DrawFallingSlime(art, "sapphire", true));
    tray.Add("Extra_5", DrawSaucer(art, "sky.saucer.scout", false));
    tray.Add("Extra_6", DrawSaucer(art, "sky.saucer.cruiser", false));
    // Made from the same sprites as the two saucers above, so size and frames match and the lamps
    // fit over them.
    tray.Add("Glow_90", DrawSaucer(art, "sky.saucer.scout", true));
    tray.Add("Glow_91", DrawSaucer(art, "sky.saucer.cruiser", true));
}

} // namespace sod::bake
