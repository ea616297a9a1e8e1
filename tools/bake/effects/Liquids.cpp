// Pools, the liquid behind blocks, and waterfalls.
#include "bake/kit/Chance.h"
#include "bake/kit/Family.h"

#include <array>
#include <bit>
#include <cmath>
#include <numbers>
#include <optional>
#include <span>

namespace sod::bake {
namespace {

constexpr int kCell = 8;
constexpr int kFrames = 16;
/// One frame of a pool is three cells wide and five tall; a shimmer's sparkles lie to the right of it.
constexpr Spot kPoolFrame{3 * kCell, 5 * kCell};
constexpr Spot kFallFrame{2 * kCell, 21};
/// Thick liquids have a sheet for each of eight cells, side by side, and the game goes through them along its rows. So
/// that no pattern shows, each row of cells begins three further on and is three frames ahead, and each new round
/// through the sheets is five frames ahead.
constexpr int kThickCells = 8;
constexpr int kRowShift = 3;
constexpr int kRowFrames = 3;
constexpr int kRoundFrames = 5;

struct Wave {
    /// In eight cells to the right, and from one row of cells to the next, besides what the frames add.
    int across;
    int down;
    int turns;
    double height;
};

double SumOf(std::span<const Wave> waves, int x, int y, int frame) {
    double sum = 0;
    double phase = 0;
    for (const Wave& wave : waves) {
        const double turnsInFrame = wave.turns / double{kFrames};
        const double across = (wave.across + turnsInFrame * kRoundFrames) / kThickCells;
        const double down = wave.down + across * kRowShift + turnsInFrame * kRowFrames;
        const double turn = (across * x + down * y) / kCell + turnsInFrame * frame;
        sum += wave.height * std::cos(2 * std::numbers::pi * turn + phase);
        phase += 1.7;
    }
    return sum;
}

/// Slow, wide swells from about -4 to 4, which run on from each cell to the next, and from frame to frame.
double Swell(int x, int y, int frame) {
    static constexpr Wave kWaves[] = {{0, 0, 1, 1.0},  {1, -1, 1, 0.8}, {-1, 0, 1, 1.0}, {-2, 0, 2, 0.8},
                                      {-1, 0, 2, 0.8}, {0, -1, 2, 0.6}, {-2, 0, 1, 0.6}};
    return SumOf(kWaves, x, y, frame);
}

/// From about -3 to 3 along a surface, where it moves a few pixels in a round of frames.
double Drift(int x, int frame) {
    static constexpr Wave kWaves[] = {{-2, 0, 1, 1.0}, {-3, 0, 1, 1.0}, {-5, 0, 1, 0.7}, {2, 0, 0, 0.5}};
    return SumOf(kWaves, x, 0, frame);
}

struct Liquid {
    Ramp ramp;
    /// Two or three rows for the surface of a thick liquid.
    std::optional<Canvas> crust;
    /// Of a thick liquid's eight.
    int cell = 0;

    bool bubbles = false;
    bool plates = false;
    /// Behind blocks the picture stands still, and a plate would look like a notch.
    bool isBehindBlocks = false;

    bool IsThick() const { return crust.has_value() || plates; }

    /// Bubbles swell, rise a little and burst, in some cells.
    Rgba Bubble(int x, int y, int frame) const {
        if (!bubbles || (cell != 1 && cell != 6)) {
            return kClear;
        }
        const int age = Canvas::Wrap(frame + cell * 5, kFrames);
        const double radius = age < 3 ? 0.8 : age < 7 ? 1.3 : 1.9;
        const double distance = std::hypot(x - (2.5 + cell % 4), y - (5.5 - age / 5));
        if (age > 13 || distance > radius) {
            return kClear;
        }
        return ramp[distance > radius - 1 ? (x + y < 8 + cell % 4 - age / 5 ? kGlint : kLight) : kBase];
    }

    /// Lava is quiet below its surface: warmer where it wells up, and parted by thin veins that wander with the swells.
    Rgba Melt(double swell) const {
        const double fromVein = std::min(std::abs(swell - 0.5), std::abs(swell + 1.6));
        if (fromVein < 0.22) {
            return Mix(ramp[kBase], ramp[kLight], fromVein < 0.1 ? 95 : 50);
        }
        return swell > 2.2    ? Mix(ramp[kBase], ramp[kLight], 30)
               : swell > -1.6 ? ramp[kBase]
                              : Mix(ramp[kBase], ramp[kShadow], 35);
    }

    /// Thin plates of crust drift right under the bright line of the surface.
    Rgba Plate(int x, int depth, int frame) const {
        constexpr double kCrust = 1.5;
        const double swell = Drift(x + cell * kCell, frame);
        const int thickness = isBehindBlocks ? 0 : swell > kCrust + 0.6 ? 2 : swell > kCrust ? 1 : 0;
        if (depth == 0) {
            return ramp[thickness == 2 ? kLight : kGlint];
        }
        if (depth <= thickness) {
            return Mix(ramp[kOutline], ramp[kShadow], depth == 1 ? 15 : 40);
        }
        return depth == 1 ? ramp[kLight] : depth == 2 ? Mix(ramp[kLight], ramp[kBase], 55) : kClear;
    }

    Rgba Depth(int x, int y, int frame) const {
        if (!IsThick()) {
            return ramp[kBase];
        }
        // Each row of a pool's rim stands for the same cell.
        const int row = y < 3 * kCell ? y % kCell : y - 3 * kCell;
        if (const Rgba bubble = Bubble(x % kCell, row, frame); bubble.visible()) {
            return bubble;
        }
        const double swell = Swell(x + cell * kCell, row, frame);
        if (plates) {
            return Melt(swell);
        }
        return swell > 2.0    ? ramp[kLight]
               : swell > 0.7  ? Mix(ramp[kBase], ramp[kLight], 45)
               : swell > -0.9 ? ramp[kBase]
                              : Mix(ramp[kBase], ramp[kShadow], swell > -1.9 ? 35 : 80);
    }

    /// `depth` is counted down from the surface.
    Rgba Surface(int x, int depth, int frame) const {
        if (plates) {
            const Rgba plate = Plate(x, depth, frame);
            return plate.visible() ? plate : Depth(x, depth, frame);
        }
        if (IsThick()) {
            const Rgba skin = depth < crust->height() ? crust->Wrapped(x + cell * kCell, depth) : kClear;
            return skin.visible() ? skin : Depth(x, depth, frame);
        }
        return depth == 0   ? ramp[kGlint]
               : depth == 1 ? Mix(ramp[kLight], ramp[kBase], 30)
               : depth < 4  ? Mix(ramp[kBase], ramp[kLight], 25)
                            : Depth(x, depth, frame);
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
            const int gleam = !liquid.IsThick() && Canvas::Wrap(y - frame, kCell) < 3 ? 0 : 50;
            return depth == 0 ? kClear : Mix(liquid.ramp[kLight], liquid.ramp[kBase], gleam);
        }
        return liquid.Surface(x, depth, frame);
    });
}

/// Below its surface water darkens in a few steps, whose borders waver, and shafts of light reach down into it, which
/// the largest go on from as faint rays, among drifting specks. Sixteen cells deep, and then eight that repeat, each
/// time four cells further to the left; a round is sixteen cells wide, and one more shows on.
Canvas DrawDeepWater(const Ramp& ramp) {
    constexpr int kDepth = 16 * kCell;
    constexpr int kAbyss = 8 * kCell;
    constexpr int kRound = 16 * kCell;
    struct Shaft {
        int start;
        int width;
        int length;
        int ray;
    };
    static constexpr Shaft kShafts[] = {{3, 10, 92, 3},   {19, 4, 27, 0}, {44, 7, 58, 2},
                                        {69, 14, 124, 5}, {88, 3, 22, 0}, {107, 8, 74, 2}};
    static constexpr int kSteps[] = {7, 18, 34, 55, 82, 112};
    const Rgba shades[] = {ramp[kBase],
                           Mix(ramp[kBase], ramp[kShadow], 35),
                           Mix(ramp[kBase], ramp[kShadow], 70),
                           ramp[kShadow],
                           Mix(ramp[kShadow], ramp[kOutline], 18),
                           Mix(ramp[kShadow], ramp[kOutline], 32),
                           Mix(ramp[kShadow], ramp[kOutline], 46)};
    struct Speck {
        Spot at;
        Spot size;
    };
    static constexpr Speck kSpecks[] = {{{5, 9}, {2, 1}},   {{29, 22}, {2, 2}},  {{36, 57}, {2, 1}},
                                        {{58, 34}, {2, 1}}, {{66, 50}, {1, 2}},  {{86, 28}, {1, 2}},
                                        {{93, 60}, {2, 1}}, {{101, 43}, {2, 2}}, {{118, 13}, {2, 1}}};
    return Painted(kRound + kCell, kDepth + kAbyss, [&](int x, int y) {
        const double turn = 2 * std::numbers::pi * x / kRound;
        const int waver = static_cast<int>(std::lround(std::sin(3 * turn + y / 16) + std::sin(7 * turn)));
        const auto step = std::ranges::count_if(kSteps, [=](int depth) { return y + waver >= depth; });
        const auto lighterBy = [=](int steps) { return shades[std::max(step - steps, std::ptrdiff_t{0})]; };
        const int slanted = x + y / 2;
        const bool isSpeck = y >= kSteps[2] && std::ranges::any_of(kSpecks, [=](const Speck& speck) {
                                 const int across = Canvas::Wrap(slanted - speck.at.x, kRound);
                                 return across < speck.size.x && Canvas::Wrap(y - speck.at.y, kAbyss) < speck.size.y;
                             });
        if (isSpeck) {
            return Mix(shades[step], ramp[kLight], 40);
        }
        bool isInRay = false;
        for (const Shaft& shaft : kShafts) {
            const int across = Canvas::Wrap(slanted - shaft.start, kRound);
            // They grow narrow toward their ends.
            const int narrowing = y * shaft.width / (2 * shaft.length);
            if (y < shaft.length && across >= narrowing && across < shaft.width - narrowing) {
                return lighterBy(1);
            }
            const int inRay = across - (shaft.width - shaft.ray) / 2;
            isInRay = isInRay || (inRay >= 0 && inRay < shaft.ray);
        }
        return isInRay ? Mix(shades[step], lighterBy(3), 50) : shades[step];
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
    return Painted((kFrames + 1) * (kCell + 1), kCell + 2, [&](int x, int y) {
        // The game also shows what lies under the first two rows where there is no surface.
        const int frame = x / (kCell + 1);
        return liquid.plates && y > 1 ? liquid.ramp[kBase] : liquid.Surface(x % (kCell + 1), y, frame);
    });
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

/// How far a place in a quarter of a cell is from rock that touches some of its corners, which are bits from the upper
/// left to the lower right. `x` and `y` run from 0 to 1.
double FromRock(unsigned corners, double x, double y) {
    const std::array<double, 4> fromCorner{x + y, 1 - x + y, x + 1 - y, 2 - x - y};
    const auto touches = [corners](unsigned all) { return (corners & all) == all; };
    const int count = std::popcount(corners);
    double nearest = count == 4 ? 0 : 1;
    for (unsigned corner = 0; corner < fromCorner.size(); ++corner) {
        const bool isTouched = touches(1u << corner);
        if (count == 3 && !isTouched) {
            // Rock on two sides has a slanting edge.
            nearest = 1 - fromCorner[corner];
        } else if (count < 3 && isTouched) {
            nearest = std::min(nearest, fromCorner[corner]);
        }
    }
    return touches(0b0011)   ? std::min(nearest, y)
           : touches(0b1100) ? std::min(nearest, 1 - y)
           : touches(0b0101) ? std::min(nearest, x)
           : touches(0b1010) ? std::min(nearest, 1 - x)
                             : nearest;
}

/// Below the pieces of lava lie those of its glow along rock, in white: a quarter of a cell for each set of corners
/// that touch the rock, from which it fades in steps. The last one is plain.
Canvas WithGlow(const Canvas& pieces) {
    constexpr int kQuarter = kCell / 2;
    constexpr int kAcross = 8;
    constexpr int kSets = 16;
    const int top = pieces.height();
    Canvas sheet = Painted(pieces.width(), top + kSets / kAcross * kQuarter, [&](int x, int y) {
        if (y < top || x >= kAcross * kQuarter) {
            return kClear;
        }
        const int corners = x / kQuarter + (y - top) / kQuarter * kAcross;
        const auto middle = [](int pixel) { return (pixel % kQuarter + 0.5) / kQuarter; };
        const double distance = FromRock(static_cast<unsigned>(corners), middle(x), middle(y - top));
        return distance < 0.2    ? kWhite
               : distance < 0.45 ? Mix(kBlack, kWhite, 55)
               : distance < 0.7  ? Mix(kBlack, kWhite, 25)
                                 : kClear;
    });
    sheet.Paste(pieces, 0, 0);
    return sheet;
}

/// How a liquid falls and lands.
enum class Flow : std::uint8_t { Water, Honey, Lava };

constexpr int kStreamWidth = 4;

/// Over the ground a liquid runs as a thin film. On that of water crests of foam travel, of which no two are alike. It
/// goes on behind the ground, where it shows between the tufts of grass. The game shows each cell as many frames behind
/// the one before as the film takes to get there: four for water, and eight for thick liquids.
constexpr int kFilmTop = 2;
constexpr int kFilmEnd = kStreamWidth + 2;

Rgba FilmPixel(const Ramp& ramp, int down, int along, int frame) {
    struct Crest {
        int start;
        int length;
    };
    static constexpr Crest kCrests[] = {{2, 7}, {15, 3}, {22, 5}};
    constexpr int kRound = 4 * kCell;
    const int at = Canvas::Wrap(along - 2 * frame, kRound);
    const auto isWithinCrest = [at](int inset) {
        return std::ranges::any_of(kCrests, [=](const Crest& crest) {
            return at >= crest.start + inset && at < crest.start + crest.length - inset;
        });
    };
    if (down < kFilmTop - 1 || down >= kFilmEnd) {
        return kClear;
    }
    if (down < kFilmTop) {
        return isWithinCrest(2) ? ramp[kGlint].WithAlpha(170) : kClear;
    }
    if (down == kFilmTop) {
        return isWithinCrest(0) ? ramp[kGlint].WithAlpha(215) : ramp[kLight].WithAlpha(170);
    }
    return ramp[down == kFilmTop + 1 && isWithinCrest(1) ? kLight : kBase].WithAlpha(150);
}

/// Thick liquids heave a little, and shine where they do.
Rgba ThickFilmPixel(const Ramp& ramp, int down, int along, int frame) {
    const int at = Canvas::Wrap(along - frame, 2 * kCell);
    const bool isHigh = (at > 0 && at < 7) || (at > 9 && at < 12);
    const int top = isHigh ? kFilmTop - 1 : kFilmTop;
    if (down < top || down >= kFilmEnd) {
        return kClear;
    }
    return ramp[down > top ? kBase : isHigh ? kGlint : kLight];
}

/// Over an edge a stream bends in a long curve, from its run at the right to its drop along the wall below. Water is
/// clear where it leaves the film, and has a bright crest.
Rgba LipPixel(const Ramp& ramp, int x, int y, int frame, Flow flow) {
    // How many pixels of each row the stream covers.
    static constexpr std::array<int, kCell> kFilm{0, 0, 1, 2, 3, 4, 4, 5};
    static constexpr std::array<int, kCell> kThick{0, 0, 2, 3, 4, 4, 5, 4};
    static constexpr std::array<int, kCell> kMolten{0, 0, 2, 3, 4, 5, 5, 5};
    const bool isFilm = flow == Flow::Water;
    const int across = x - kCell + (isFilm ? kFilm : flow == Flow::Lava ? kMolten : kThick)[y];
    if (across < 0) {
        return kClear;
    }
    if (flow == Flow::Lava) {
        return ramp[across == 0 ? kLight : x == kCell - 1 && y >= kStreamWidth - 1 ? kShadow : kBase];
    }
    const int ripple = Canvas::Wrap(y + kCell - x - frame + across * 3, kCell);
    const int shade = across == 0 ? (ripple < 6 ? kGlint : kLight) : ripple < 3 ? kLight : kBase;
    return isFilm ? ramp[shade].WithAlpha(std::min(255, 165 + 25 * (y - kFilmTop))) : ramp[shade];
}

/// Down a straight drop the game shows each cell four frames behind the one above. What falls by two, four or six
/// pixels in a frame and comes again after these distances therefore runs on from cell to cell.
constexpr int kSlowRepeat = 32;
constexpr int kFastRepeat = 16;

/// A straight drop is made of long strands, with gleams that fall at their own speeds, within a bright rim that ripples
/// as it sinks. `spread` is by how much it is wider than at the lip.
Rgba DropPixel(const Ramp& ramp, int across, int along, int frame, int spread) {
    struct Strand {
        int shade;
        /// Of the gleam: whether it is fast, where it begins, and its length.
        bool isFast;
        int start;
        int gleam;
    };
    static constexpr Strand kStrands[kStreamWidth] = {
        {kBase, false, 14, 11}, {kLight, true, 3, 5}, {kBase, false, 27, 7}, {kShadow, false, 9, 9}};
    const int ripple = Canvas::Wrap(along - 2 * frame, kSlowRepeat);
    const int first = (ripple < 11 ? -2 : ripple > 17 && ripple < 24 ? 0 : -1) - spread;
    const int last = kStreamWidth - (ripple > 5 && ripple < 16 ? 2 : 1);
    if (across < first || across > last) {
        return kClear;
    }
    if (across == first) {
        return ramp[ripple % 16 < 11 ? kGlint : kLight];
    }
    const Strand& strand = kStrands[Canvas::Wrap(across, kStreamWidth)];
    const int at = strand.isFast ? Canvas::Wrap(along - 6 * frame + strand.start, kFastRepeat)
                                 : Canvas::Wrap(along - 2 * frame + strand.start, kSlowRepeat);
    return ramp[strand.shade + (at < strand.gleam ? 1 : 0)];
}

/// The cushion of foam where a drop lands, and the rings that spread from it.
Rgba FoamPixel(const Ramp& ramp, int x, int fromBelow, int frame) {
    const int fromMiddle = x < kCell ? kCell - 1 - x : x - kCell;
    const int height = 4 - fromMiddle / 2 - Pick(x, frame / 2, 5, 2);
    if (fromBelow < height) {
        const bool isWhite = fromBelow + 1 == height || Pick(x, fromBelow + frame / 2, 6, 3) != 0;
        return ramp[isWhite ? kGlint : kLight];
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

/// Lava sinks into a low mound, in which its bright vein widens. A wall can hide one half of it.
Rgba MoundPixel(const Ramp& ramp, int x, int fromBelow, int frame) {
    const double breath = 0.4 * std::sin(2 * std::numbers::pi * frame / kFrames);
    const double fromMiddle = std::abs(x + 0.5 - kCell);
    const double height = 3.2 + breath - fromMiddle * fromMiddle / 9;
    if (fromBelow >= height) {
        return kClear;
    }
    return ramp[fromBelow + 1 >= height ? kBase : fromMiddle < 2.5 - fromBelow ? kGlint : kLight];
}

/// Thick liquids waver as they sink: by so much at that height.
int Sway(int along, int start, double width) {
    return static_cast<int>(std::lround(width * std::sin(2 * std::numbers::pi * (along - start) / kSlowRepeat)));
}

/// Lava sways a little as it sinks, with a bright vein in a dark skin.
Rgba MoltenDropPixel(const Ramp& ramp, int across, int along, int frame) {
    const int at = along - 2 * frame;
    const int first = -1 - std::max(Sway(at, 0, 1), 0);
    const int last = kStreamWidth - 1 - std::max(Sway(at, 8, 0.8), 0);
    if (across < first || across > last) {
        return kClear;
    }
    return ramp[across == first || across == last ? kShadow : across == 1 + Sway(at, 4, 0.8) ? kGlint : kLight];
}

Rgba FootPixel(Flow flow, const Ramp& ramp, int x, int fromBelow, int frame) {
    return flow == Flow::Honey  ? FoldPixel(ramp, x, fromBelow, frame)
           : flow == Flow::Lava ? MoundPixel(ramp, x, fromBelow, frame)
                                : FoamPixel(ramp, x, fromBelow, frame);
}

/// A stream that runs leftwards: its bend over a ledge and its level run; below them the foam at its foot; then its
/// straight drop, and that again as it widens above the ground.
Canvas DrawFallFrame(Flow flow, const Ramp& ramp, const Ramp& film, int frame) {
    return Painted(kFallFrame.x, kFallFrame.y, [&](int x, int y) {
        if (y >= 12 + kCell) {
            return kClear;
        }
        if (y >= 12) {
            if (flow == Flow::Lava) {
                return MoltenDropPixel(ramp, x % kCell - kCell / 2, y - 12, frame);
            }
            const int spread = x < kCell || flow != Flow::Water ? 0 : (y - 12) * 3 / kCell;
            return DropPixel(ramp, x % kCell - kCell / 2, y - 12, frame, spread);
        }
        if (y >= kCell) {
            return FootPixel(flow, ramp, x, 11 - y, frame);
        }
        if (x < kCell) {
            return LipPixel(film, x, y, frame, flow);
        }
        return flow == Flow::Water ? FilmPixel(film, y, -x, frame) : ThickFilmPixel(film, y, -x, frame);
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

/// What falls freely, as wide as the hole that it comes from: its left side, two middles, its right side, and a fall of
/// one cell. The game moves it down over the picture, which repeats and then goes on for the height of a cell.
constexpr int kBroadRepeat = 32;
constexpr int kBroadLooks = 5;
/// Below that are the feet of falls: the outer half, the middle and the other half, frame by frame. Beside them is the
/// colour of the rim that runs on from a surface, first half clear and then full.
constexpr Spot kBroadFoot{3 * kCell, 9};
constexpr int kBroadFootFrames = 4;

/// A pixel of a fall, by how far it is from its open sides.
struct BroadPlace {
    int across;
    int along;
    int fromLeft;
    int fromRight;

    int FromSide() const { return std::min(fromLeft, fromRight); }
    bool IsWithin(int start, int length) const { return Canvas::Wrap(along - start, kBroadRepeat) < length; }
};

/// A streak in what falls, pointed at both ends.
struct Strand {
    int first;
    int width;
    int shade;
    int start;
    int length;
};

/// The shade of the first strand that covers the place, which wavers by `sway`.
int ShadeOfStrands(std::span<const Strand> strands, const BroadPlace& at, int sway, int otherwise) {
    for (const Strand& strand : strands) {
        const int column = Canvas::Wrap(at.across - strand.first - sway, 2 * kCell);
        const int inset = 3 * column;
        if (column < strand.width && at.IsWithin(strand.start + inset, strand.length - 2 * inset)) {
            return strand.shade;
        }
    }
    return otherwise;
}

/// Long strands of light and shade within an unbroken bright rim.
Rgba BroadWater(const Ramp& ramp, const BroadPlace& at) {
    static constexpr Strand kStrands[] = {{4, 1, kGlint, 6, 8},    {12, 1, kGlint, 22, 6}, {3, 2, kLight, 2, 17},
                                          {6, 1, kLight, 21, 10},  {9, 1, kLight, 8, 12},  {11, 2, kLight, 18, 15},
                                          {14, 1, kLight, 1, 9},   {1, 2, kShadow, 5, 16}, {5, 2, kShadow, 20, 14},
                                          {8, 2, kShadow, 26, 15}, {13, 2, kShadow, 6, 15}};
    const int left = at.fromLeft - std::max(Sway(at.along, 4, 0.8), 0);
    const int right = at.fromRight - std::max(Sway(at.along, 17, 0.8), 0);
    if (const int depth = std::min(left, right); depth <= 0) {
        const bool isBright = left == 0 ? !at.IsWithin(20, 7) : at.IsWithin(9, 11);
        return depth < 0 ? kClear : ramp[isBright ? kGlint : kLight];
    }
    return ramp[ShadeOfStrands(kStrands, at, 0, kBase)];
}

/// Short bright veins and darker patches, as in a pool, within a dark skin.
Rgba BroadLava(const Ramp& ramp, const BroadPlace& at) {
    static constexpr Strand kStrands[] = {{3, 2, kGlint, 3, 11}, {10, 1, kGlint, 19, 6}, {13, 2, kGlint, 28, 8},
                                          {5, 3, kBase, 17, 15}, {11, 3, kBase, 4, 14},  {0, 2, kBase, 25, 9}};
    const int skin = at.fromLeft < at.fromRight ? Sway(at.along, 5, 0.9) : Sway(at.along, 20, 0.9);
    if (const int depth = at.FromSide() - std::max(skin, 0); depth < 2) {
        return depth < 0 ? kClear : ramp[depth == 0 ? kShadow : kBase];
    }
    return ramp[ShadeOfStrands(kStrands, at, Sway(at.along, 0, 1.2), kLight)];
}

/// Smooth, with a few gleams of different lengths.
Rgba BroadHoney(const Ramp& ramp, const BroadPlace& at) {
    static constexpr Strand kStrands[] = {
        {2, 1, kGlint, 4, 9}, {2, 2, kLight, 1, 19}, {7, 1, kLight, 22, 7}, {12, 2, kLight, 15, 12}};
    const int left = at.fromLeft - std::max(Sway(at.along, 3, 0.9), 0);
    const int right = at.fromRight - std::max(Sway(at.along, 14, 0.9), 0);
    if (std::min(left, right) < 0) {
        return kClear;
    }
    if (right < 2) {
        return right == 0 ? ramp[kShadow] : Mix(ramp[kBase], ramp[kShadow], 45);
    }
    return ramp[ShadeOfStrands(kStrands, at, Sway(at.along, 8, 0.8), kBase)];
}

/// Round heaps of foam that swell and sink in turn, each lit from the upper left. Drops fly off to both sides.
Rgba FoamHeaps(const Ramp& ramp, int x, int fromBelow, int frame) {
    struct Heap {
        double middle;
        double radius;
        int phase;
    };
    static constexpr Heap kHeaps[] = {{1.6, 1.5, 1},  {5.4, 3.6, 3},  {9.3, 4.6, 0}, {13.4, 3.3, 2},
                                      {17.3, 4.2, 1}, {20.8, 2.3, 3}, {23.0, 1.2, 0}};
    static constexpr Spot kDrops[][kBroadFootFrames] = {{{3, 6}, {2, 7}, {1, 6}, {0, 4}},
                                                        {{22, 5}, {23, 3}, {20, 6}, {21, 7}}};
    static constexpr double kSwelling[kBroadFootFrames] = {0, 0.7, 0.2, -0.6};
    Rgba color = kClear;
    double deepest = 0;
    for (const Heap& heap : kHeaps) {
        const double radius = heap.radius + kSwelling[(frame + heap.phase) % kBroadFootFrames];
        const double across = x + 0.5 - heap.middle;
        const double depth = radius - std::hypot(across, fromBelow + 0.5);
        if (depth > deepest) {
            deepest = depth;
            color = ramp[0.7 * across - fromBelow > -0.3 * radius ? kLight : kGlint];
        }
    }
    for (const auto& drop : kDrops) {
        color = drop[frame].x == x && drop[frame].y == fromBelow ? ramp[kGlint] : color;
    }
    return color;
}

/// The surface of thick liquids rises to a fall in a curve, and its bright line with it, up to the fall's dark skin.
Rgba Fillet(const Ramp& ramp, Rgba rim, int x, int fromBelow, int frame) {
    const auto heightAt = [](int column) {
        static constexpr int kHeights[] = {1, 1, 1, 2, 4, 4, 3, 2};
        return column < 0 ? 0 : column < kCell ? kHeights[column] : 1;
    };
    // Now and then it is a little wider.
    const int column = std::min(x, kBroadFoot.x - 1 - x) + (frame == 1 ? 1 : 0);
    const int height = heightAt(column);
    if (fromBelow >= height) {
        return kClear;
    }
    return column <= kCell / 2 && fromBelow >= std::min(heightAt(column - 1), height - 1) ? rim : ramp[kLight];
}

Rgba BroadFoot(Flow flow, const Ramp& ramp, Rgba rim, int x, int fromBelow, int frame) {
    return flow == Flow::Water ? FoamHeaps(ramp, x, fromBelow, frame) : Fillet(ramp, rim, x, fromBelow, frame);
}

/// A thin sheet that runs over the ground: the same strands, lying down, under a broken bright edge. It is drawn as one
/// piece for each of its columns, or for several that are level, and goes on for the width of a cell.
constexpr int kRunHeight = kCell;

Rgba RunPixel(Flow flow, const Ramp& ramp, int along, int down) {
    struct Streak {
        int down;
        int start;
        int length;
        int shade;
    };
    static constexpr Streak kWater[] = {{0, 0, 7, kGlint},  {0, 12, 4, kGlint}, {0, 21, 6, kGlint},
                                        {0, 0, 32, kLight}, {1, 4, 9, kLight},  {1, 18, 5, kLight},
                                        {1, 26, 4, kGlint}, {2, 0, 5, kShadow}, {2, 11, 10, kShadow},
                                        {2, 24, 5, kLight}, {3, 6, 8, kShadow}, {3, 22, 7, kShadow}};
    static constexpr Streak kLava[] = {{0, 3, 6, kGlint}, {0, 14, 10, kGlint}, {0, 27, 3, kGlint}, {1, 9, 5, kBase},
                                       {1, 20, 8, kBase}, {2, 2, 8, kGlint},   {2, 16, 11, kGlint}};
    static constexpr Streak kHoney[] = {{0, 2, 12, kGlint}, {0, 19, 5, kGlint}, {0, 0, 32, kLight}, {1, 6, 11, kLight}};
    const auto shadeOf = [=](std::span<const Streak> streaks, int otherwise) {
        for (const Streak& streak : streaks) {
            if (down == streak.down && Canvas::Wrap(along - streak.start, kBroadRepeat) < streak.length) {
                return streak.shade;
            }
        }
        return otherwise;
    };
    return ramp[flow == Flow::Water  ? shadeOf(kWater, kBase)
                : flow == Flow::Lava ? shadeOf(kLava, kLight)
                                     : shadeOf(kHoney, kBase)];
}

Canvas DrawBroadFall(Flow flow, const Ramp& ramp, const Ramp& pool) {
    const Rgba rim = pool[kGlint];
    constexpr int kFeet = kBroadRepeat + kCell;
    constexpr int kRun = kFeet + kBroadFootFrames * kBroadFoot.y;
    return Painted(kBroadLooks * kCell, kRun + kRunHeight, [&](int x, int y) {
        if (y >= kRun) {
            return RunPixel(flow, flow == Flow::Water ? ramp : pool, x, y - kRun);
        }
        if (y >= kFeet) {
            const int down = y - kFeet;
            if (x >= kBroadFoot.x) {
                return x < kBroadFoot.x + kCell ? rim.WithAlpha(rim.a / 2) : rim;
            }
            return BroadFoot(flow, ramp, rim, x, kBroadFoot.y - 1 - down % kBroadFoot.y, down / kBroadFoot.y);
        }
        const int look = x / kCell;
        const bool isLeft = look == 0 || look == kBroadLooks - 1;
        const bool isRight = look >= kBroadLooks - 2;
        const BroadPlace at{.across = x,
                            .along = y,
                            .fromLeft = isLeft ? x % kCell : kCell,
                            .fromRight = isRight ? kCell - 1 - x % kCell : kCell};
        return flow == Flow::Honey  ? BroadHoney(ramp, at)
               : flow == Flow::Lava ? BroadLava(ramp, at)
                                    : BroadWater(ramp, at);
    });
}

/// The drops that spray beside a fall, in a row of frames. Below it are the strips that fall from clouds, each with
/// its first cell once more at its end.
Canvas DrawShower(const Ramp& ramp, int dropLength, std::uint32_t seed) {
    constexpr int kStrips = 8;
    constexpr int kLength = 8 * kCell;
    constexpr int kDropsInStrip = 10;
    Canvas sheet = Painted(kStrips * (kCell + 1), 2 * kCell + kLength, [&](int x, int y) {
        const int column = x % (kCell + 1);
        const int head = Canvas::Wrap(x / (kCell + 1) + Pick(column, 0, seed, kCell) - y, kCell);
        return y < kCell && column % 3 == 1 && head < dropLength ? ramp[head == 0 ? kLight : kBase] : kClear;
    });
    for (int strip = 0; strip < kStrips; ++strip) {
        Canvas drops(kCell, kLength);
        for (int drop = 0; drop < kDropsInStrip; ++drop) {
            const int x = Pick(strip, drop, seed, kCell);
            const int head = drop * kLength / kDropsInStrip + Pick(drop, strip, seed + 1, kLength / kDropsInStrip);
            const int length = dropLength + Pick(strip, drop, seed + 2, dropLength);
            for (int y = 0; y < length; ++y) {
                drops.SetWrapped(x, head - y, ramp[y == 0 ? kLight : kBase]);
            }
        }
        sheet.Paste(drops, strip * (kCell + 1), kCell);
        sheet.Paste(drops.Cropped(0, 0, kCell, kCell), strip * (kCell + 1), kCell + kLength);
    }
    return sheet;
}

void BakeLiquids(Tray& tray) {
    const ArtBook& art = tray.art();
    for (const Entry& entry : art.Catalogue("liquids")) {
        Liquid liquid{.ramp = art.RampOf(entry.Word(0), entry), .crust = std::nullopt};
        if (entry.Has("skin")) {
            liquid.crust = art.Paint(entry.Text("skin"), {liquid.ramp});
        }
        liquid.bubbles = entry.HasWord("bubbles");
        liquid.plates = entry.HasWord("plates");
        const bool sparkles = entry.HasWord("sparkles");
        tray.Add("Misc/water_" + entry.name, DrawPool(liquid, sparkles));
        if (!liquid.IsThick()) {
            tray.Add("Misc/water_deep_" + entry.name, DrawDeepWater(liquid.ramp));
        }
        liquid.isBehindBlocks = true;
        const auto addPieces = [&](const std::string& name, const Canvas& pieces) {
            tray.Add(name, liquid.plates ? WithGlow(pieces) : pieces);
        };
        addPieces("Liquid_" + entry.name, DrawBehindBlocks(liquid));
        tray.SetMainColor("Liquid_" + entry.name, liquid.ramp[kBase]);
        addPieces("LiquidSlope_" + entry.name, DrawBesideSlopes(liquid));
        const Flow flow = entry.HasWord("folds") ? Flow::Honey : entry.HasWord("ribbon") ? Flow::Lava : Flow::Water;
        const Ramp stream = art.RampOf(entry.Text("stream", entry.Word(0)), entry);
        tray.Add("Waterfall_" + entry.Text("fall"), DrawFall(flow, stream, liquid.ramp, sparkles));
        tray.Add("Misc/water_fall_" + entry.name, DrawBroadFall(flow, stream, liquid.ramp));
    }
    for (const Entry& fall : art.Catalogue("falls")) {
        const Ramp ramp = art.RampOf(fall.Word(0), fall);
        tray.Add("Waterfall_" + fall.name, DrawFall(Flow::Water, ramp, ramp, false));
    }
    for (const Entry& shower : art.Catalogue("showers")) {
        tray.Add("Waterfall_" + shower.name,
                 DrawShower(art.RampOf(shower.Word(0), shower), shower.ToNumber(shower.Word(1)), SeedOf(shower.name)));
    }
}

const FamilyRegistration kLiquids{{.name = "liquids", .bake = BakeLiquids}};

} // namespace
} // namespace sod::bake
