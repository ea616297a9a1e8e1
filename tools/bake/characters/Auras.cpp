// What surrounds a player for a while: webs, sparks, barriers, gates and things to ride on.
#include "bake/characters/Figure.h"
#include "bake/kit/Chance.h"

#include <cmath>
#include <numbers>

namespace sod::bake::figure {
namespace {

// Paints effects that surround a player, mostly from formulas and partly from sprites, and adds
// each to the tray under its image name. BakeAuras is the way in: it picks ramps, sizes and frame
// counts and leaves the drawing to the helpers. Round shapes go through Disc, which hands its
// painter a radius and an angle instead of pixels. Strip calls a painter once for each frame
// number and stacks the results, so a moving pattern closes its loop only if its period fits the
// frame count given there.
Canvas Strip(int frames, const std::function<Canvas(int frame)>& paint) {
    std::vector<Canvas> painted;
    for (int frame = 0; frame < frames; ++frame) {
        painted.push_back(paint(frame));
    }
    return Stacked(painted);
}

/// An oval picture, coloured by the distance from its middle (0 to 1) and the angle (in turns, 0 to 1).
Canvas Disc(int width, int height, const std::function<Rgba(double radius, double turn)>& paint) {
    return Painted(width, height, [&](int x, int y) {
        // Measured from pixel centres, so both sides match: at width 26, x = 0 gives -0.96 and x =
        // 25 gives 0.96.
        const double across = (2.0 * x + 1) / width - 1;
        const double down = (2.0 * y + 1) / height - 1;
        const double radius = std::hypot(across, down);
        // Turn 0 points left and, as y grows downwards, runs clockwise: 0.25 is up, 0.5 right,
        // 0.75 down.
        return radius > 1 ? kClear : paint(radius, std::atan2(down, across) / (2 * std::numbers::pi) + 0.5);
    });
}

double Fraction(double value) {
    return value - std::floor(value);
}

Canvas Web(const Ramp& silk, int width, int height) {
    return Disc(width, height, [&](double radius, double turn) {
        // Multiplying by the radius keeps the eight spokes equally thick all the way out. Below
        // radius 0.12 every angle passes, which makes a solid hub.
        const bool spoke = std::abs(Fraction(turn * 8) - 0.5) * radius < 0.06;
        return spoke ? silk[kLight] : Fraction(radius * 3.4) > 0.74 ? silk[kShadow] : kClear;
    });
}

/// A bright rim with dashes that run round it.
Canvas Ring(const Ramp& ramp, int width, int height, double phase) {
    return Disc(width, height, [&](double radius, double turn) {
        return radius < 0.8 ? ramp[kBase].WithAlpha(40) : ramp[Fraction(turn * 4 + phase) < 0.35 ? kGlint : kBase];
    });
}

Canvas Whirl(const Ramp& ramp, int frame) {
    return Disc(18, 28, [&](double radius, double turn) {
        // Two arms, bent into spirals by the radius. Eight frames shift the pattern by one whole
        // period, so the strip loops.
        const int arm = Fraction(turn * 2 + radius * 1.5 + frame / 8.0) < 0.5 ? 1 : 0;
        // Inside the rim the radius adds 0 to 2 and the arm 0 or 1, so the index stays within 0 to
        // 3.
        return ramp[radius > 0.88 ? kLight : static_cast<int>(radius * 2.6) + arm];
    });
}

Canvas Arc(const Ramp& spark, int frame) {
    Canvas arc(kWidth, kHeight);
    Dice dice(static_cast<std::uint32_t>(frame + 1));
    Spot from{dice.Roll(3, 16), 3};
    while (from.y < 22) {
        // The clamp leaves room at both sides for the outline that follows.
        const Spot to{std::clamp(from.x + dice.Roll(-5, 5), 2, 17), from.y + dice.Roll(2, 4)};
        arc.Line(from, to, spark[kGlint]);
        from = to;
    }
    arc.Outline(spark[kBase].WithAlpha(140));
    return arc;
}

Canvas Carpet(const ArtBook& art, int frame) {
    const Canvas flat = art.Paint("carpet");
    constexpr int kRipple[] = {0, 0, 1, 2, 2, 1};
    // Columns move in groups of three, and six frames bring the wave round. At x = 6 in frame 1
    // the shift is 2, so row 5 shows the carpet's row 3.
    return Painted(flat.width(), 8, [&](int x, int y) { return flat.At(x, y - kRipple[(x / 3 + frame) % 6]); });
}

/// Two columns, fast and slow, of a funnel whose bands run round it.
Canvas Whirlwind(const Ramp& smoke) {
    return Painted(17, 8 * 13, [&](int x, int y) {
        const int row = y % 13;
        const int inset = row / 3;
        // Column 8 and row 12 stay clear as gaps between cells. The funnel narrows from 8 pixels
        // to 2.
        const int column = x % 9;
        const bool inside = row < 12 && column >= inset && column < 8 - inset;
        return inside ? smoke[kShadow + (column + row * 2 + y / 13) % 4 * 3 / 4] : kClear;
    });
}

/// The moods of the television head side by side, each in four frames.
Canvas Screens(const ArtBook& art) {
    const std::vector<Canvas> faces = art.PaintStrip("screens", 7);
    Canvas sheet(6 * (kWidth + 1), 4 * kHeight);
    for (int mood = 1; mood < 6; ++mood) {
        for (int frame = 0; frame < 4; ++frame) {
            // Faces count from 0 but moods from 1, so the sheet's first column stays empty.
            sheet.Draw(faces[static_cast<std::size_t>(mood - 1)].Tinted(kWhite, frame % 3 * 15),
                       mood * (kWidth + 1) + 6, frame * kHeight + 7);
        }
    }
    return sheet;
}

Canvas Rimmed(const Canvas& picture) {
    // One pixel more on each side gives the outline somewhere to go.
    Canvas rimmed(picture.width() + 2, picture.height() + 2);
    rimmed.Draw(picture, 1, 1);
    rimmed.OutlineInOwnShades();
    return rimmed;
}

} // namespace

void BakeAuras(Tray& tray) {
    const ArtBook& art = tray.art();
    tray.Add("Extra_31", Web(art.RampOf("white"), 26, 26).Cropped(0, 0, 26, 14));
    tray.Add("Extra_32", Web(art.RampOf("white"), 30, 30));
    tray.Add("Extra_73", Whirlwind(art.RampOf("sand")));
    tray.Add("Glow_25", Strip(7, [&](int frame) { return Arc(art.RampOf("cyan"), frame); }));
    tray.Add("Glow_309", Screens(art));
    tray.Add("FlyingCarpet", Strip(6, [&](int frame) { return Carpet(art, frame); }));
    tray.Add("IceBarrier",
             Strip(12, [&](int frame) { return Ring(art.RampOf("ice"), kWidth, kHeight, frame / 12.0); }));

    tray.Add("Extra_183", Strip(8, [&](int frame) { return Whirl(art.RampOf("purple"), frame); }));
    tray.Add("Extra_184", Strip(8, [&](int frame) { return Whirl(art.RampOf("blue"), frame); }));
    // The same size and rim limit as in Whirl, so this white rim lies exactly over the coloured
    // one.
    const Canvas gateRim = Disc(18, 28, [](double radius, double) { return radius > 0.88 ? kWhite : kClear; });
    tray.Add("Extra_242", Strip(8, [&](int) { return gateRim; }));

    const Canvas sign = Ring(art.RampOf("gold"), 15, 15, 0);
    tray.Add("Extra_74", sign);
    tray.Add("Glow_217", sign);
    for (int charge = 0; charge < 3; ++charge) {
        // Only the right half is kept: charge 2 is 16 wide, cropped to 8 from column 8.
        const Canvas shield = Ring(art.RampOf("fire"), 12 + 2 * charge, 18 + 4 * charge, 0);
        tray.Add(Numbered("Extra_", 61 + charge), shield.Cropped(6 + charge, 0, 6 + charge, shield.height()));
    }

    for (const Entry& line : art.Catalogue("gear")) {
        const std::vector<Canvas> frames = art.PaintStrip(
            line.Word(0), line.Number("width", art.SpriteOf(line.Word(0)).width()), {art.RampOf(line.Word(1), line)});
        // Each frame is outlined before stacking, so no outline runs into its neighbour.
        tray.Add(line.name, Strip(static_cast<int>(frames.size()),
                                  [&](int frame) { return Rimmed(frames[static_cast<std::size_t>(frame)]); }));
    }
}

} // namespace sod::bake::figure
