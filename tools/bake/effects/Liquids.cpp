// Pools, the liquid behind blocks, and waterfalls.
#include "bake/kit/Chance.h"
#include "bake/kit/Family.h"

#include <array>
#include <cmath>
#include <numbers>

namespace sod::bake {
namespace {

constexpr int kCell = 8;
constexpr int kFrames = 16;
/// One frame of a pool is three cells wide and five tall; a shimmer's sparkles lie to the right of it.
constexpr Spot kPoolFrame{3 * kCell, 5 * kCell};
constexpr Spot kFallFrame{2 * kCell, 21};
/// The game shows each cell of a pool so many frames ahead of its neighbour to the left and above, so that what moves
/// in it runs on from cell to cell without a pattern.
constexpr int kFramesAcross = 5;
constexpr int kFramesDown = 4;

/// Slow, wide swells from about -3 to 3.
double Swell(int x, int y, int frame) {
    struct Wave {
        /// In a cell, besides what the frames add.
        int across;
        int down;
        int turns;
        double height;
    };
    static constexpr Wave kWaves[] = {{0, 0, 1, 1.2}, {-1, 0, 2, 0.6}, {-1, -1, 2, 0.5}, {0, -1, 1, 0.2}};
    double sum = 0;
    double phase = 0.6;
    for (const Wave& wave : kWaves) {
        const double turnsInFrame = wave.turns / double{kFrames};
        const double turn =
            ((wave.across + turnsInFrame * kFramesAcross) * x + (wave.down + turnsInFrame * kFramesDown) * y) / kCell +
            turnsInFrame * frame;
        sum += wave.height * std::cos(2 * std::numbers::pi * turn + phase);
        phase += 1.7;
    }
    return sum;
}

/// Faint shafts of light slant from cell to cell, where they brighten and fade one after another. In percent.
int Shaft(int x, int y, int frame) {
    const int across = Canvas::Wrap(x + y, kCell);
    const double cellsDown = y / double{kCell};
    const double turns =
        (frame + kFramesAcross * ((x + y) / kCell) - (kFramesAcross - kFramesDown) * cellsDown) / kFrames;
    const double strength = std::cos(2 * std::numbers::pi * turns);
    if (across > 4 || strength < 0.2) {
        return 0;
    }
    return (strength > 0.7 ? 10 : 5) + (across % 4 > 0 ? 5 : 0);
}

/// How a liquid looks and moves.
enum class Flow : std::uint8_t { Water, Honey, Lava };

struct Liquid {
    Ramp ramp;
    Flow flow;
    /// Behind blocks the picture stands still.
    bool isStill = false;

    Rgba Depth(int x, int y, int frame) const {
        if (isStill || frame == kFrames) {
            // By day an open pool, which is drawn twice, is a little brighter than what shows behind blocks.
            return Mix(ramp[kBase], ramp[kLight], isStill && flow == Flow::Water ? 15 : 0);
        }
        x %= kCell;
        y %= kCell;
        const double swell = Swell(x, y, frame);
        if (flow == Flow::Water) {
            return Mix(ramp[kBase], ramp[kLight], (swell > 1.2 ? 6 : 0) + Shaft(x, y, frame));
        }
        // Swells gleam along their upper left: the veins of lava.
        constexpr double kFoot = 0.4;
        if (swell > kFoot && std::min(Swell(x - 1, y, frame), Swell(x, y - 1, frame)) <= kFoot &&
            Swell(x - 1, y - 1, frame) < kFoot - 0.1) {
            return Mix(ramp[kBase], ramp[kLight], flow == Flow::Lava ? 20 : 70);
        }
        if (swell > 0.9) {
            return Mix(ramp[kBase], ramp[kLight], 15);
        }
        return swell > -0.9 ? ramp[kBase] : Mix(ramp[kBase], ramp[kShadow], 20);
    }

    /// `depth` is counted down from the surface.
    Rgba Surface(int x, int y, int depth, int frame) const {
        if (depth < 2) {
            return depth == 0 ? ramp[kGlint] : Mix(ramp[kLight], ramp[kBase], 30);
        }
        const int paleness = isStill || depth >= 6 ? 0 : depth < 4 ? 14 : 7;
        return Mix(Depth(x, y, frame), ramp[kLight], flow == Flow::Lava ? 3 * paleness : paleness);
    }
};

/// Where a drop ends, it throws up a crown of foam, four pixels high.
Rgba FoamPixel(const Ramp& ramp, int x, int y, int frame) {
    const double fromMiddle = std::abs(x - 4.5);
    const double leap = std::cos(2 * std::numbers::pi * frame / 8 + 2.4 * (x / 2));
    const double above = 4.2 - 0.75 * fromMiddle + leap - (3 - y);
    return above < 0 ? kClear : ramp[above < 2 ? kGlint : kLight];
}

/// On the left is the quiet rim of what falls, in the middle the surface and the depths, and on the right those over
/// the two slopes.
Canvas DrawPoolFrame(const Liquid& liquid, int frame) {
    return Painted(kPoolFrame.x, kPoolFrame.y, [&](int x, int y) {
        if (x < kCell) {
            return Mix(liquid.ramp[kBase], liquid.ramp[kLight], 40);
        }
        const int open = y < 2 * kCell ? x % kCell : kCell - 1 - x % kCell;
        const bool isUnderSlope = x >= 2 * kCell && y >= kCell && y % kCell > open;
        return isUnderSlope ? kClear : liquid.Surface(x, y, y, frame);
    });
}

/// Specks that light up in turn, under an even gleam.
Canvas DrawSparkles(Spot size, int frame) {
    return Painted(size.x, size.y, [frame](int x, int y) {
        const int age = Canvas::Wrap(frame - Pick(x, y, 2, kFrames), kFrames);
        const bool isLit = y >= kCell && Pick(x, y, 1, 9) == 0 && age < 4;
        return y == 0 ? kWhite.WithAlpha(200) : isLit ? kWhite.WithAlpha(255 - 60 * age) : kClear;
    });
}

Canvas DrawPool(const Liquid& liquid, bool sparkles) {
    // The frame after the last is the still surface that the game shows underground.
    Canvas sheet((sparkles ? 2 : 1) * kPoolFrame.x, (kFrames + 1) * kPoolFrame.y);
    for (int frame = 0; frame <= kFrames; ++frame) {
        sheet.Paste(DrawPoolFrame(liquid, frame), 0, frame * kPoolFrame.y);
        if (sparkles) {
            sheet.Paste(DrawSparkles(kPoolFrame, frame), kPoolFrame.x, frame * kPoolFrame.y);
        }
    }
    return sheet;
}

/// The game reads this up to two pixels lower than a cell, to leave out the surface. Below it is what trickles down
/// from half blocks without smooth light, and below that the sparkles of both.
Canvas DrawBehindBlocks(const Liquid& liquid, bool sparkles) {
    constexpr int kBody = kCell + 2;
    constexpr int kSparklesY = kBody + kCell;
    return Painted((kFrames + 1) * (kCell + 1), sparkles ? 2 * kSparklesY : kSparklesY, [&](int x, int y) {
        const int down = y % kSparklesY;
        if (down >= kBody && (x < 2 || x > 5)) {
            return kClear;
        }
        return y < kSparklesY ? liquid.Surface(x, y, down, x / (kCell + 1)) : Pick(x, y, 1, 9) == 0 ? kWhite : kClear;
    });
}

/// The part of a cell that each of the four slopes leaves open, with a little to spare under the block.
Canvas DrawBesideSlopes(const Liquid& liquid) {
    return Painted(4 * (kCell + 1), kCell + 2, [&](int x, int y) {
        const int slope = x / (kCell + 1);
        const int across = slope % 2 == 0 ? x % (kCell + 1) : kCell - 1 - x % (kCell + 1);
        const int down = slope < 2 ? y : kCell - 1 - y;
        return down <= across + 2 ? liquid.Surface(x, y, y, 0) : kClear;
    });
}

constexpr int kStreamWidth = 4;

/// Over the ground a liquid runs as a thin film, which heaves a little and is lighter where it does. It goes on behind
/// the ground, where it shows between the tufts of grass. The game shows each cell as many frames behind the one before
/// as the film takes to get there: four for water, and eight for thick liquids.
constexpr int kFilmTop = 2;

Rgba FilmPixel(Flow flow, const Ramp& ramp, int down, int along, int frame) {
    const int at = Canvas::Wrap(along - (flow == Flow::Water ? 2 : 1) * frame, 2 * kCell);
    const bool isHigh = (at > 0 && at < 7) || (at > 9 && at < 12);
    const int top = isHigh ? kFilmTop - 1 : kFilmTop;
    if (down < top || down >= kFilmTop + kStreamWidth) {
        return kClear;
    }
    return ramp[down == top && isHigh ? kLight : kBase];
}

/// A straight drop is made of long strands with gleams, within a quiet rim. The game shows each cell four frames behind
/// the one above, so what falls by two pixels in a frame and comes again after 32 runs on from cell to cell.
Rgba DropPixel(const Ramp& ramp, int across, int along, int frame) {
    struct Strand {
        int shade;
        /// Of the gleam.
        int start;
        int length;
    };
    static constexpr Strand kStrands[kStreamWidth - 1] = {{kBase, 14, 11}, {kBase, 3, 7}, {kShadow, 25, 9}};
    if (across < -1 || across >= kStreamWidth) {
        return kClear;
    }
    if (across == -1 || across == kStreamWidth - 1) {
        return ramp[kLight];
    }
    const Strand& strand = kStrands[across];
    return ramp[strand.shade + (Canvas::Wrap(along - 2 * frame + strand.start, 4 * kCell) < strand.length ? 1 : 0)];
}

/// Over an edge a stream bends from its run at the right into its drop along the wall below.
Rgba LipPixel(const Ramp& ramp, const Ramp& film, int x, int y, int frame) {
    if (y >= kFilmTop + 2) {
        return DropPixel(ramp, x - kCell / 2, y, frame);
    }
    return y < kFilmTop || x < (y == kFilmTop ? 5 : 4) ? kClear : film[kLight];
}

/// A stream that runs leftwards: its bend over a ledge, its level run, and below them the foam at its foot and its
/// straight drop.
Canvas DrawFallFrame(Flow flow, const Ramp& ramp, const Ramp& film, int frame) {
    return Painted(kFallFrame.x, kFallFrame.y, [&](int x, int y) {
        if (y >= 12) {
            return y < 12 + kCell && x < kCell ? DropPixel(ramp, x - kCell / 2, y - 12, frame) : kClear;
        }
        if (y >= kCell) {
            return FoamPixel(ramp, x, y - kCell, frame);
        }
        if (x < kCell) {
            return LipPixel(ramp, film, x, y, frame);
        }
        return FilmPixel(flow, film, y, -x, frame);
    });
}

/// What runs over the ground has the colours of its pool.
Canvas DrawFall(Flow flow, const Ramp& ramp, const Ramp& pool, bool sparkles) {
    Canvas sheet(kFrames * kFallFrame.x, kFallFrame.y * (sparkles ? 2 : 1));
    for (int frame = 0; frame < kFrames; ++frame) {
        sheet.Paste(DrawFallFrame(flow, ramp, pool, frame), frame * kFallFrame.x, 0);
        const Ramp sparkle{{kClear, kClear, kClear, kClear, kWhite}};
        sheet.Paste(DrawFallFrame(flow, sparkle, sparkle, frame), frame * kFallFrame.x, kFallFrame.y);
    }
    return sheet;
}

/// A row of frames. The game draws the same one in all cells of a column, so a drop runs on from cell to cell. The
/// drops take the light of the ground, and before a stormy sky would be black streaks if one did not see through them.
Canvas DrawShower(const Ramp& ramp, int drops, int dropLength, int fallPerFrame) {
    Canvas sheet(kCell * (kCell + 1), kCell);
    for (int frame = 0; frame < kCell; ++frame) {
        for (int drop = 0; drop < drops; ++drop) {
            for (int tail = 0; tail < dropLength; ++tail) {
                const int y = Canvas::Wrap(5 * drop + frame * fallPerFrame - tail, kCell);
                sheet.Set(frame * (kCell + 1) + 3 * drop + 1, y, ramp[tail == 0 ? kGlint : kLight].WithAlpha(130));
            }
        }
    }
    return sheet;
}

/// Three near flakes and three far ones, which sway as they sink, so that neither rows nor columns show.
Canvas DrawSnowfall(const Ramp& ramp) {
    static constexpr Spot kFlakes[] = {{0, 0}, {5, 2}, {2, 5}, {6, 6}, {3, 1}, {4, 4}};
    Canvas sheet(kCell * (kCell + 1), kCell);
    for (int frame = 0; frame < kCell; ++frame) {
        for (int flake = 0; flake < 6; ++flake) {
            const auto [x, y] = kFlakes[flake];
            const int sway = Canvas::Wrap(frame - 3 * x, kCell) < kCell / 2 ? 1 : 0;
            sheet.Set(frame * (kCell + 1) + x + sway, Canvas::Wrap(y + frame, kCell),
                      flake < 3 ? ramp[kGlint] : ramp[kLight].WithAlpha(120));
        }
    }
    return sheet;
}

void BakeLiquids(Tray& tray) {
    const ArtBook& art = tray.art();
    for (const Entry& entry : art.Catalogue("liquids")) {
        Liquid liquid{.ramp = art.RampOf(entry.Word(0), entry),
                      .flow = entry.HasWord("lava")    ? Flow::Lava
                              : entry.HasWord("honey") ? Flow::Honey
                                                       : Flow::Water};
        const bool sparkles = entry.HasWord("sparkles");
        tray.Add("Misc/water_" + entry.name, DrawPool(liquid, sparkles));
        liquid.isStill = true;
        tray.Add("Liquid_" + entry.name, DrawBehindBlocks(liquid, sparkles));
        tray.SetMainColor("Liquid_" + entry.name, liquid.ramp[kBase]);
        tray.Add("LiquidSlope_" + entry.name, DrawBesideSlopes(liquid));
        const Ramp stream = art.RampOf(entry.Text("stream", entry.Word(0)), entry);
        tray.Add("Waterfall_" + entry.Text("fall"), DrawFall(liquid.flow, stream, liquid.ramp, sparkles));
    }
    for (const Entry& fall : art.Catalogue("falls")) {
        const Ramp ramp = art.RampOf(fall.Word(0), fall);
        tray.Add("Waterfall_" + fall.name, DrawFall(Flow::Water, ramp, ramp, false));
    }
    for (const Entry& shower : art.Catalogue("showers")) {
        tray.Add("Waterfall_" + shower.name,
                 DrawShower(art.RampOf(shower.Word(0), shower), shower.ToNumber(shower.Word(1)),
                            shower.ToNumber(shower.Word(2)), shower.ToNumber(shower.Word(3))));
    }
    tray.Add("Waterfall_22", DrawSnowfall(art.RampOf("snow")));
}

const FamilyRegistration kLiquids{{.name = "liquids", .bake = BakeLiquids}};

} // namespace
} // namespace sod::bake
