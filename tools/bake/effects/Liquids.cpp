// Pools, the liquid behind blocks, and waterfalls.
#include "bake/kit/Chance.h"
#include "bake/kit/Family.h"

#include <cmath>
#include <numbers>
#include <optional>

namespace sod::bake {
namespace {

constexpr int kCell = 8;
constexpr int kFrames = 16;
/// One frame of a pool is three cells wide and five tall; a shimmer's sparkles lie to the right of it.
constexpr Spot kPoolFrame{3 * kCell, 5 * kCell};
constexpr Spot kFallFrame{2 * kCell, 21};
/// Thick liquids have a sheet for each of eight cells in a row, side by side. Each row of cells begins three further
/// on.
constexpr int kThickCells = 8;
constexpr int kRowShift = 3;

/// Slow, wide swells from about -3 to 3, which run on from each cell to the next, and from frame to frame.
double Swell(int x, int y, int frame) {
    struct Wave {
        /// In eight cells to the right, and from one row of cells to the next.
        int across;
        int down;
        int turns;
        double height;
    };
    static constexpr Wave kWaves[] = {
        {1, 0, 1, 1.1}, {1, -1, -1, 0.9}, {2, -1, 1, 0.7}, {3, -1, -1, 0.7}, {2, 0, 0, 0.6}};
    double sum = 0;
    double phase = 0;
    for (const Wave& wave : kWaves) {
        const double rise = (wave.down + wave.across * kRowShift / double{kThickCells}) / kCell;
        const double turn =
            wave.across * x / double{kThickCells * kCell} + rise * y + wave.turns * frame / double{kFrames};
        sum += wave.height * std::cos(2 * std::numbers::pi * turn + phase);
        phase += 1.7;
    }
    return sum;
}

struct Liquid {
    Ramp ramp;
    /// Two or three rows for the surface of a thick liquid.
    std::optional<Canvas> crust;
    /// Of a thick liquid's eight.
    int cell = 0;

    bool IsThick() const { return crust.has_value(); }

    Rgba Depth(int x, int y, int frame) const {
        if (!IsThick()) {
            return ramp[kBase];
        }
        // Each row of a pool's rim stands for the same cell.
        const double swell = Swell(x + cell * kCell, y < 3 * kCell ? y % kCell : y - 3 * kCell, frame);
        return swell > 1.7    ? Mix(ramp[kBase], ramp[kLight], 70)
               : swell > 0.5  ? Mix(ramp[kBase], ramp[kLight], 30)
               : swell > -0.9 ? ramp[kBase]
                              : Mix(ramp[kBase], ramp[kShadow], swell > -1.8 ? 25 : 60);
    }

    /// `depth` is counted down from the surface.
    Rgba Surface(int x, int depth, int frame) const {
        if (IsThick()) {
            const Rgba skin = depth < crust->height() ? crust->Wrapped(x + cell * kCell, depth) : kClear;
            return skin.visible() ? skin : Depth(x, depth, frame);
        }
        return depth == 0 ? ramp[kGlint] : depth == 1 ? Mix(ramp[kLight], ramp[kBase], 30) : Depth(x, depth, frame);
    }
};

/// The top three rows of cells are a pool's rim, with a narrow stream in the middle; the rest is open liquid.
Canvas DrawPoolFrame(const Liquid& liquid, int frame) {
    return Painted(kPoolFrame.x, kPoolFrame.y, [&](int x, int y) {
        if (y >= 3 * kCell) {
            return liquid.Depth(x, y, frame);
        }
        const bool inStream = x / kCell == 1 && y >= kCell;
        const int depth = inStream ? y - kCell : y;
        const int fromSide = inStream ? std::min(x - kCell, 2 * kCell - 1 - x) : std::min(x, kPoolFrame.x - 1 - x);
        if (fromSide == 0) {
            const int gleam = Canvas::Wrap(y - frame, kCell) < 3 ? 0 : 50;
            return depth == 0 ? kClear : Mix(liquid.ramp[kLight], liquid.ramp[kBase], gleam);
        }
        return liquid.Surface(x, depth, frame);
    });
}

/// Specks that light up in turn.
Canvas DrawSparkles(Spot size, int frame) {
    return Painted(size.x, size.y, [frame](int x, int y) {
        const int age = Canvas::Wrap(frame - Pick(x, y, 2, kFrames), kFrames);
        return y == 0 || (Pick(x, y, 1, 9) == 0 && age < 4) ? kWhite.WithAlpha(y == 0 ? 200 : 255 - 60 * age) : kClear;
    });
}

Canvas DrawPoolCell(const Liquid& liquid) {
    std::vector<Canvas> frames;
    // The frame after the last is the still surface that the game shows underground.
    for (int frame = 0; frame <= kFrames; ++frame) {
        frames.push_back(DrawPoolFrame(liquid, frame));
    }
    return Stacked(frames);
}

Canvas DrawPool(Liquid liquid, bool sparkles) {
    const int cells = liquid.IsThick() ? kThickCells : 1;
    Canvas sheet((cells + (sparkles ? 1 : 0)) * kPoolFrame.x, (kFrames + 1) * kPoolFrame.y);
    for (liquid.cell = 0; liquid.cell < cells; ++liquid.cell) {
        sheet.Paste(DrawPoolCell(liquid), liquid.cell * kPoolFrame.x, 0);
    }
    for (int frame = 0; sparkles && frame <= kFrames; ++frame) {
        sheet.Paste(DrawSparkles(kPoolFrame, frame), cells * kPoolFrame.x, frame * kPoolFrame.y);
    }
    return sheet;
}

/// The game reads this up to two pixels lower than a cell, to leave out the surface.
Canvas DrawBehindBlocks(const Liquid& liquid) {
    return Painted((kFrames + 1) * (kCell + 1), kCell + 2,
                   [&](int x, int y) { return liquid.Surface(x % (kCell + 1), y, x / (kCell + 1)); });
}

/// The part of a cell that each of the four slopes leaves open, with a little to spare under the block.
Canvas DrawBesideSlopes(const Liquid& liquid) {
    return Painted(4 * (kCell + 1), kCell + 2, [&](int x, int y) {
        const int slope = x / (kCell + 1);
        const int across = slope % 2 == 0 ? x % (kCell + 1) : kCell - 1 - x % (kCell + 1);
        const int down = slope < 2 ? y : kCell - 1 - y;
        return down <= across + 2 ? liquid.Surface(x, y, 0) : kClear;
    });
}

constexpr int kStreamWidth = 4;

/// `across` runs over the stream's width from its outer side, `along` with the current.
Rgba StreamPixel(const Ramp& ramp, int across, int along, int frame) {
    if (across < 0 || across >= kStreamWidth) {
        return kClear;
    }
    const int ripple = Canvas::Wrap(along - frame + across * 3, kCell);
    return ramp[ripple == 0 && across % 2 == 0 ? kGlint : ripple < 3 || across == 0 ? kLight : kBase];
}

/// A straight drop is made of long strands, with gleams that fall at their own speeds.
Rgba DropPixel(const Ramp& ramp, int across, int along, int frame) {
    struct Strand {
        int shade;
        /// Of the gleam: pixels in two frames, where it begins, and its length.
        int speed;
        int start;
        int gleam;
    };
    static constexpr Strand kStrands[kStreamWidth + 1] = {
        {kLight, 2, 0, 0}, {kBase, 3, 1, 4}, {kLight, 4, 4, 3}, {kBase, 2, 6, 2}, {kBase, 2, 0, 0}};
    if (across < -1 || across >= kStreamWidth) {
        return kClear;
    }
    const Strand& strand = kStrands[across + 1];
    const bool gleams = Canvas::Wrap(along - frame * strand.speed / 2 + strand.start, kCell) < strand.gleam;
    return ramp[strand.shade + (gleams ? 1 : 0)].WithAlpha(across < 0 ? 150 : 255);
}

/// The cushion of foam where a drop lands, and the rings that spread from it.
Rgba FoamPixel(const Ramp& ramp, int x, int fromBelow, int frame) {
    const int fromMiddle = x < kCell ? kCell - 1 - x : x - kCell;
    const int height = 4 - fromMiddle * 2 / 3 - Pick(x, frame / 2, 5, 2);
    if (fromBelow < height) {
        return ramp[fromBelow + 1 == height ? kGlint : kLight];
    }
    return fromBelow == 0 && fromMiddle == 2 + frame / 2 % 6 ? ramp[kGlint].WithAlpha(170) : kClear;
}

/// Honey lays itself down in folds, each sliding out to the other side.
Rgba FoldPixel(const Ramp& ramp, int x, int fromBelow, int frame) {
    constexpr int kFoldHeight = 2;
    constexpr int kFolds = 3;
    const int fold = fromBelow / kFoldHeight;
    const double sway = std::sin(2 * std::numbers::pi * frame / kFrames + fold * std::numbers::pi);
    const double fromMiddle = std::abs(x + 0.5 - kCell - sway * (fold + 1) / 2);
    const double reach = 6 - 1.4 * fold;
    if (fold >= kFolds || fromMiddle > reach) {
        return kClear;
    }
    return ramp[fromBelow % kFoldHeight == 0 ? kShadow : fromMiddle > reach - 2 ? kLight : kGlint];
}

/// Lava lands in lumps, which darken as they roll aside and sink.
Rgba LumpPixel(const Ramp& ramp, int x, int fromBelow, int frame) {
    constexpr int kPath = 6;
    for (const int lump : {0, 1, 2, 3}) {
        const int age = Canvas::Wrap(frame + lump * kFrames / 4, kFrames);
        const double middle = kCell + (lump % 2 == 0 ? -1 : 1) * double{kPath} * age / kFrames;
        const double radius = 3.2 - 2.2 * age / kFrames;
        const double distance = std::hypot(x + 0.5 - middle, fromBelow + 0.5 - radius * 0.6);
        if (distance < radius) {
            return ramp[distance > radius - 1 ? kOutline : age < kFrames / 2 ? kLight : kShadow];
        }
    }
    return kClear;
}

/// Lava drips in lumps with a dark skin, and a thin thread between them.
Rgba DripPixel(const Ramp& ramp, int across, int along, int frame) {
    const int at = Canvas::Wrap(along - frame / 2, kCell);
    const bool inThread = at >= kCell - 2;
    const bool inside = across >= (inThread ? 1 : 0) && across < kStreamWidth - (inThread ? 1 : 0);
    if (across < -1 || across > kStreamWidth || (!inside && (inThread || at == 0 || at == kCell - 3))) {
        return kClear;
    }
    return ramp[!inside                      ? kOutline
                : inThread                   ? kShadow
                : at == 0 || at == kCell - 3 ? kShadow
                : at < 3                     ? kBase
                                             : kLight];
}

/// How a liquid falls and lands.
enum class Flow : std::uint8_t { Water, Honey, Lava };

Rgba FootPixel(Flow flow, const Ramp& ramp, int x, int fromBelow, int frame) {
    return flow == Flow::Honey  ? FoldPixel(ramp, x, fromBelow, frame)
           : flow == Flow::Lava ? LumpPixel(ramp, x, fromBelow, frame)
                                : FoamPixel(ramp, x, fromBelow, frame);
}

/// A stream that runs leftwards: its bend over a ledge and its level run; below them the foam at its foot, then its
/// straight drop.
Canvas DrawFallFrame(Flow flow, const Ramp& ramp, int frame) {
    return Painted(kFallFrame.x, kFallFrame.y, [&](int x, int y) {
        if (y >= 12) {
            const auto pixel = flow == Flow::Lava ? DripPixel : DropPixel;
            return y < 12 + kCell ? pixel(ramp, x - kCell / 2, y - 12, frame) : kClear;
        }
        if (y >= kCell) {
            return FootPixel(flow, ramp, x, 11 - y, frame);
        }
        if (x >= kCell) {
            return StreamPixel(ramp, y, -x, frame);
        }
        const int bend = std::max(0, kCell / 2 - y);
        const int across = x < kCell / 2 ? -1 : static_cast<int>(4.4 - std::hypot(kCell - x, bend));
        return StreamPixel(ramp, across, y, frame);
    });
}

Canvas DrawFall(Flow flow, const Ramp& ramp, bool sparkles) {
    Canvas sheet(kFrames * kFallFrame.x, kFallFrame.y * (sparkles ? 2 : 1));
    for (int frame = 0; frame < kFrames; ++frame) {
        sheet.Paste(DrawFallFrame(flow, ramp, frame), frame * kFallFrame.x, 0);
        sheet.Paste(DrawFallFrame(flow, {{kClear, kClear, kClear, kClear, kWhite}}, frame), frame * kFallFrame.x,
                    kFallFrame.y);
    }
    return sheet;
}

Canvas DrawShower(const Ramp& ramp, int dropLength, std::uint32_t seed) {
    return Painted(kCell * (kCell + 1), kCell, [&](int x, int y) {
        const int column = x % (kCell + 1);
        const int head = Canvas::Wrap(x / (kCell + 1) + Pick(column, 0, seed, kCell) - y, kCell);
        return column % 3 == 1 && head < dropLength ? ramp[head == 0 ? kLight : kBase] : kClear;
    });
}

void BakeLiquids(Tray& tray) {
    const ArtBook& art = tray.art();
    for (const Entry& entry : art.Catalogue("liquids")) {
        Liquid liquid{.ramp = art.RampOf(entry.Word(0), entry), .crust = std::nullopt};
        if (entry.Has("skin")) {
            liquid.crust = art.Paint(entry.Text("skin"), {liquid.ramp});
        }
        const bool sparkles = entry.HasWord("sparkles");
        tray.Add("Misc/water_" + entry.name, DrawPool(liquid, sparkles));
        tray.Add("Liquid_" + entry.name, DrawBehindBlocks(liquid));
        tray.SetMainColor("Liquid_" + entry.name, liquid.ramp[kBase]);
        tray.Add("LiquidSlope_" + entry.name, DrawBesideSlopes(liquid));
        const Flow flow = entry.HasWord("folds") ? Flow::Honey : entry.HasWord("lumps") ? Flow::Lava : Flow::Water;
        const Ramp stream = art.RampOf(entry.Text("stream", entry.Word(0)), entry);
        tray.Add("Waterfall_" + entry.Text("fall"), DrawFall(flow, stream, sparkles));
    }
    for (const Entry& fall : art.Catalogue("falls")) {
        tray.Add("Waterfall_" + fall.name, DrawFall(Flow::Water, art.RampOf(fall.Word(0), fall), false));
    }
    for (const Entry& shower : art.Catalogue("showers")) {
        tray.Add("Waterfall_" + shower.name,
                 DrawShower(art.RampOf(shower.Word(0), shower), shower.ToNumber(shower.Word(1)), SeedOf(shower.name)));
    }
}

const FamilyRegistration kLiquids{{.name = "liquids", .bake = BakeLiquids}};

} // namespace
} // namespace sod::bake
