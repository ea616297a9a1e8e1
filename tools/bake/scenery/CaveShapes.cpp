/*
 * Paints a cave backdrop that repeats at its sides: first the rock masses with the air between
 * them, then, for several kinds, details such as roots or crystals on top. DrawCaveShapes looks
 * the kind up in a table and hands the function it finds a Face, which bundles the canvas, the
 * rock ramp and the dice. Each of those functions begins with DrawMasses, because FindRock later
 * reads the painted pixels to learn where rock is. All steps share one run of dice, so a roll that
 * is added, dropped or moved changes whatever is drawn after it.
 */
#include "bake/scenery/CaveShapes.h"

#include "bake/kit/Chance.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <optional>
#include <vector>

namespace sod::bake {
namespace {

/// Smooth noise from 0 to 255 that repeats with the backdrop, whose size the cell's must divide.
int Cloudy(const Canvas& canvas, Spot at, Spot cell, std::uint32_t seed) {
    // Knots are counted modulo the number of cells, so the last cell blends back into the first
    // and no seam shows. A cell as high as the canvas leaves one row of knots, and the value then
    // depends on the column alone. A cell larger than the canvas would give zero cells and a
    // division by zero.
    const Spot cells{canvas.width() / cell.x, canvas.height() / cell.y};
    const Spot inside{Canvas::Wrap(at.x, canvas.width()), Canvas::Wrap(at.y, canvas.height())};
    const auto knot = [&](int right, int below) {
        return Pick((inside.x / cell.x + right) % cells.x, (inside.y / cell.y + below) % cells.y, seed, 256);
    };
    // The weight t * t * (3 - 2 * t) levels out at 0 and 1, so no creases show along the borders
    // of the cells.
    const auto ease = [](double from, double to, double t) { return from + (to - from) * t * t * (3 - 2 * t); };
    const double across = inside.x % cell.x / double(cell.x);
    const double down = inside.y % cell.y / double(cell.y);
    return static_cast<int>(ease(ease(knot(0, 0), knot(1, 0), across), ease(knot(0, 1), knot(1, 1), across), down));
}

/// A backdrop that continues at the opposite side wherever a shape leaves it.
struct Face {
    void Stamp(const Canvas& shape, Spot corner) {
        for (int y = 0; y < shape.height(); ++y) {
            for (int x = 0; x < shape.width(); ++x) {
                if (shape.Filled(x, y)) {
                    canvas.SetWrapped(corner.x + x, corner.y + y, shape.At(x, y));
                }
            }
        }
    }

    /// A row of pixels across a round shape, lit from the left.
    void Slice(int centre, int half, int y) {
        // With a `half` of 4, column -4 is light, -3 to 2 are base and 3 to 4 are shadow. A `half`
        // of 0 gives a single base pixel.
        for (int x = -half; x <= half; ++x) {
            canvas.SetWrapped(centre + x, y, rock[x == -half && half > 0 ? kLight : 2 * x > half ? kShadow : kBase]);
        }
    }

    /// Spreads `count` places over the backdrop, in no rows.
    template <class Draw>
    void Scatter(int count, Draw draw) {
        // Each place stays in its own share of the width, while the height advances by the golden
        // ratio's fraction: 0, 0.618, 0.236, 0.854 of the canvas, and so on. The roll added to the
        // height can carry a place past the lower edge, so whatever draws there has to wrap.
        for (int i = 0; i < count; ++i) {
            draw(Spot{(i * canvas.width() + dice.Roll(0, canvas.width() * 2 / 3)) / count,
                      static_cast<int>(i * 0.618 * canvas.height()) % canvas.height() + dice.Roll(0, 40)});
        }
    }

    Canvas& canvas;
    const Ramp& rock;
    // Held by value, so a Face has to be passed on by reference, or rolls made in a copy would be
    // repeated by the original.
    Dice dice;
};

/// How the tops of the masses of rock run.
enum class Ridge : std::uint8_t { Ledges, Mounds, Spires };

/// How many caverns lie one above the other on a backdrop, and in how many depths rock stands in each.
constexpr int kCaverns = 2;
// A further depth also needs its own entry in `bodies` and `kClearance`, where an entry left out
// would be 0 for the clearance.
constexpr int kDepths = 3;

/// By how much a mass rises over its own row at each column.
std::vector<int> RidgeOf(const Canvas& canvas, Ridge ridge, std::uint32_t seed) {
    std::vector<int> heights;
    for (int x = 0; x < canvas.width(); ++x) {
        const auto wave = [&](int cell, std::uint32_t octave) {
            return Cloudy(canvas, {x, 0}, {cell, canvas.height()}, seed + octave) - 128;
        };
        double height = 0.62 * wave(160, 0) + 0.22 * wave(64, 1);
        if (ridge == Ridge::Ledges) {
            // Wide treads, and faces that lean a little.
            constexpr double kStep = 11;
            // The first 72% of each step is flat and the rest climbs to the next. A level of 2.5
            // gives 2 * 11 = 22, while 2.86 is halfway up the face and gives 27.5. Rounding with
            // floor keeps this shape below zero too.
            const double level = (height + 0.06 * wave(16, 2)) / kStep;
            const double within = level - std::floor(level);
            height = (std::floor(level) + std::clamp((within - 0.72) / 0.28, 0.0, 1.0)) * kStep + wave(8, 3) / 90.0;
        } else if (ridge == Ridge::Mounds) {
            // The absolute value folds the noise upward, which leaves rounded bumps with a crease
            // wherever it crosses zero.
            height += 0.1 * std::abs(wave(32, 2)) + 0.03 * wave(8, 3);
        } else {
            constexpr int kWidth = 32;
            // Shifting the column by up to 8 makes the sides of the spires bend instead of running
            // straight.
            const int at = Canvas::Wrap(x + wave(64, 4) / 16, canvas.width());
            const int luck = Pick(at / kWidth, 0, seed, 40);
            // Squaring makes tall spires rare: a luck of 20 gives 14, and only the highest, 39,
            // gives 42.
            const int tall = 4 + luck * luck / 40;
            const int peak = 6 + Pick(at / kWidth, 1, seed, 20);
            // Climbs from 0 to 1 over `peak` columns and falls back over the rest of the 32, so
            // neighbouring spires meet at their feet. As `peak` lies between 6 and 25, neither
            // division can be by zero.
            const double side =
                at % kWidth < peak ? at % kWidth / double(peak) : (kWidth - at % kWidth) / double(kWidth - peak);
            height = 0.8 * height + tall * side;
        }
        heights.push_back(static_cast<int>(std::round(height)));
    }
    return heights;
}

/// One depth of a cavern: how far rock rises from the floor and hangs from the roof at each column.
struct Silhouette {
    std::vector<int> floor;
    std::vector<int> roof;
};

/// Adds spikes of all sizes, which stand far apart and close together.
void AddSpikes(std::vector<int>& heights, int tallest, Dice& dice) {
    const int width = static_cast<int>(heights.size());
    for (int centre = 0; centre < width; centre += dice.Roll(6, 34)) {
        const int tall = dice.OneIn(3) ? dice.Roll(tallest / 2, tallest) : dice.Roll(2, tallest / 3);
        const int half = 2 + tall / 6;
        // Read after earlier spikes were added, so one that stands close to the last starts from
        // its flank and rises higher.
        const int foot = heights[static_cast<std::size_t>(centre)];
        for (int offset = -half; offset <= half; ++offset) {
            const double nearness = 1 - std::abs(offset) / (half + 1.0);
            int& column = heights[static_cast<std::size_t>(Canvas::Wrap(centre + offset, width))];
            // The power hollows the flanks: a spike 30 tall has a `half` of 7, and at offset 4
            // only 9 of the 30 are left. Taking the maximum keeps a spike from cutting into rock
            // that is already higher.
            column = std::max(column, foot + static_cast<int>(tall * std::pow(nearness, 1.6)));
        }
    }
}

/// Looks into caverns: rock stands and hangs in them in several depths, each paler than the one before it, and the last
/// is lost in a faint glow.
void DrawMasses(Face& face, Ridge ridge) {
    Canvas& canvas = face.canvas;
    const std::uint32_t seed = face.dice.NewSeed();
    // Any lower, and the nearest rock would not reach to the cavern beyond it.
    constexpr int kLowest = -20;
    // All outlines are made before any pixel is painted, because the loops below go column by
    // column and need every depth at once.
    std::array<std::array<Silhouette, kDepths>, kCaverns> caverns;
    for (auto& depths : caverns) {
        for (Silhouette& silhouette : depths) {
            const auto shape = [&](Ridge kind, int tallest) {
                std::vector<int> heights = RidgeOf(canvas, kind, face.dice.NewSeed());
                for (int& height : heights) {
                    height = std::max(height * 9 / 20, kLowest);
                }
                AddSpikes(heights, tallest, face.dice);
                return heights;
            };
            // Only the floor follows the kind asked for. The roof is made of ledges whatever the
            // kind, with shorter spikes over mounds.
            silhouette.floor = shape(ridge, ridge == Ridge::Spires ? 30 : 12);
            silhouette.roof = shape(Ridge::Ledges, ridge == Ridge::Mounds ? 22 : 38);
        }
    }
    const int spacing = canvas.height() / kCaverns;
    const Ramp& rock = face.rock;
    constexpr Rgba kGlow = Hex(0x6484b0);
    const Rgba air = Mix(rock[kLight], kGlow, 58);
    const std::array<Rgba, kDepths> bodies{Mix(rock[kOutline], kInk, 35), Mix(rock[kShadow], air, 6),
                                           Mix(rock[kShadow], air, 32)};
    // Rows from the middle of a cavern to the base line of each depth. The nearest opens widest,
    // so that the farther ones show inside its frame.
    constexpr std::array<int, kDepths> kClearance{66, 47, 30};

    for (int x = 0; x < canvas.width(); ++x) {
        const auto column = static_cast<std::size_t>(x);
        const auto sway = [&](int cell, std::uint32_t octave) {
            return Cloudy(canvas, {x, 0}, {cell, canvas.height()}, seed + octave) - 128;
        };
        // Bends whole caverns up and down by up to 46 rows. The wrapped level below keeps the
        // backdrop repeating from top to bottom all the same.
        const int drift = sway(160, 0) / 4 + sway(64, 1) / 9;
        for (int y = 0; y < canvas.height(); ++y) {
            const int level = Canvas::Wrap(y - drift, canvas.height());
            // The canvas height has to be a multiple of `kCaverns`: a row left over would give an
            // index past the last cavern.
            const int index = level / spacing;
            // Rows from the middle of the cavern, negative above it and positive below.
            const int down = level % spacing - spacing / 2;
            // Here and there the floor rises until a cavern is closed, elsewhere its roof sinks. Both at once would
            // look like rock above its own reflection.
            const int slope = sway(128, 2 + static_cast<std::uint32_t>(index)) * 5 / 4;
            // At most one of the two is above zero: a slope of 70 gives a rise of 50 and no
            // sinking, and from -20 to 20 both are 0.
            const int rise = std::max(slope - 20, 0);
            const int sinking = std::max(-slope - 20, 0);
            const int rough = Cloudy(canvas, {x + y / 2, y}, {16, 12}, seed + 5) - 128;
            const int broad = Cloudy(canvas, {x, y}, {80, 48}, seed + 6) - 128;

            // Measures the distance from the middle of the gap that is left, which moves up by
            // half the rise or down by half the sinking. Narrow gaps get darker as a whole, and
            // the noise frays the borders of the four bands of glow.
            const int dimness = std::abs(down + (rise - sinking) / 2) + (rise + sinking) / 4 + broad / 8 + rough / 24;
            Rgba pixel = Mix(air, bodies[2], dimness < 9 ? 0 : dimness < 17 ? 30 : dimness < 26 ? 55 : 75);
            // Goes from the nearest depth to the farthest and stops at the first that has rock
            // here, so near rock hides what is behind it.
            for (std::size_t depth = 0; depth < kDepths; ++depth) {
                const Silhouette& silhouette = caverns[static_cast<std::size_t>(index)][depth];
                // Near rock moves more than far rock: a rise of 30 lifts the three depths by 30,
                // 20 and 10.
                const int nearness = kDepths - static_cast<int>(depth);
                // Counts the rows inside the rock, where 0 is the surface and less is air. With
                // `down` at 50, no rise and outlines of 5, the nearest depth gives -11 and is
                // open, and the next gives 8 and is painted.
                const int inFloor = down - kClearance[depth] + rise * nearness / kDepths + silhouette.floor[column];
                const int inRoof = -down - kClearance[depth] + sinking * nearness / kDepths + silhouette.roof[column];
                if (inFloor < 0 && inRoof < 0) {
                    continue;
                }
                const Rgba body = bodies[depth];
                const int gloom = std::max(inFloor, inRoof) + rough / 10 + broad / 7;
                // The surface row of a floor catches light unless the roof is within two rows of
                // it. Deeper in, the rock darkens in steps.
                pixel = inFloor == 0 && inRoof < -2 ? Mix(body, air, 28)
                        : gloom < 12                ? Mix(body, air, 9)
                        : gloom < 30                ? body
                                                    : Mix(body, rock[kOutline], 40);
                break;
            }
            canvas.Set(x, y, pixel);
        }
    }
}

/// What hangs or stands: a stem of this half width that sways and thins out.
void DrawStem(Face& face, Spot top, int length, int half, int sway) {
    const std::uint32_t seed = face.dice.NewSeed();
    for (int down = 0; down < length; ++down) {
        // Noise from 0 to 255 becomes a shift of at most `sway` columns to either side.
        const int drift = (Billow(down, 7, 16, 256, seed) - 128) * sway / 128;
        face.Slice(top.x + drift, half * (length - down) / length, top.y + down);
    }
}

/// The rock nearest to a place in the open, above it (`way` -1) or below (1), that is wide enough to hold something.
std::optional<Spot> FindRock(const Face& face, Spot place, int way) {
    constexpr int kFurthest = 160;
    constexpr int kHold = 3;
    const auto lightOf = [](Rgba color) { return color.r + color.g + color.b; };
    // Rock is told by brightness alone, with a tenth of leeway over the shadow color. Whatever was
    // painted earlier and is as dark counts as rock too.
    const int darkest = lightOf(face.rock[kShadow]) * 11 / 10;
    // A place that starts inside rock first has to come out into the open, so the result is a
    // surface seen from the air and not the inside of a mass.
    bool inAir = false;
    for (int distance = 0; distance < kFurthest; ++distance) {
        const int y = place.y + way * distance;
        const auto isRock = [&](int x) { return lightOf(face.canvas.Wrapped(x, y)) <= darkest; };
        if (!isRock(place.x)) {
            inAir = true;
        } else if (inAir && isRock(place.x - kHold) && isRock(place.x + kHold)) {
            // The row is not wrapped and may lie outside the canvas, so callers have to draw with
            // wrapping.
            return Spot{place.x, y};
        }
    }
    return std::nullopt;
}

void DrawPillars(Face& face) {
    DrawMasses(face, Ridge::Spires);
}

void DrawRoots(Face& face) {
    DrawMasses(face, Ridge::Mounds);
    face.Scatter(13, [&face](Spot top) {
        for (int root = face.dice.Roll(1, 3); root > 0; --root) {
            if (const auto from = FindRock(face, {top.x + root * face.dice.Roll(4, 8), top.y}, -1)) {
                DrawStem(face, *from, face.dice.Roll(18, 56), face.dice.Roll(0, 1), face.dice.Roll(5, 12));
            }
        }
    });
}

/// A leaf that grows out of its stalk and droops.
void DrawLeaf(Face& face, Spot stalk, int side) {
    // First and last pixel of each row, counted outward from the stalk. The rows move outward as
    // they go down, which makes the leaf droop.
    constexpr std::array<std::pair<int, int>, 5> kRows{{{1, 2}, {1, 4}, {2, 5}, {3, 6}, {5, 6}}};
    for (int row = 0; row < static_cast<int>(kRows.size()); ++row) {
        const auto [from, to] = kRows[static_cast<std::size_t>(row)];
        for (int out = from; out <= to; ++out) {
            face.canvas.SetWrapped(stalk.x + side * out, stalk.y + row, face.rock[out == from ? kShadow : kBase]);
        }
    }
}

void DrawVines(Face& face) {
    DrawMasses(face, Ridge::Mounds);
    face.Scatter(12, [&face](Spot place) {
        const std::optional<Spot> top = FindRock(face, place, -1);
        const int length = face.dice.Roll(24, 70);
        if (!top) {
            return;
        }
        int side = face.dice.OneIn(2) ? 1 : -1;
        // The sine runs through 4.5 radians, so the vine starts at the rock, swings out and ends
        // on the other side. At a length of 54 it is 6 columns out after a third and 6 the other
        // way at the tip.
        const int bend = side * length / 9;
        int nextLeaf = face.dice.Roll(3, 8);
        for (int down = 0; down < length; ++down) {
            const double along = down / double(length);
            const Spot stem{top->x + static_cast<int>(std::round(bend * std::sin(4.5 * along))), top->y + down};
            face.canvas.SetWrapped(stem.x, stem.y, face.rock[kShadow]);
            if (along < 0.6) {
                face.canvas.SetWrapped(stem.x + 1, stem.y, face.rock[kBase]);
            }
            // Leaves change sides each time, and the tip gets one wherever the last fell.
            if (down == nextLeaf || down == length - 1) {
                DrawLeaf(face, stem, side = -side);
                nextLeaf += face.dice.Roll(5, 9);
            }
        }
    });
}

void DrawMounds(Face& face) {
    DrawMasses(face, Ridge::Mounds);
}

void DrawLedges(Face& face) {
    DrawMasses(face, Ridge::Ledges);
}

// Draws the same as DrawLedges, so one seed gives one picture for both kinds.
void DrawLayers(Face& face) {
    DrawMasses(face, Ridge::Ledges);
}

void DrawCrystals(Face& face) {
    DrawMasses(face, Ridge::Spires);
    face.Scatter(9, [&face](Spot place) {
        for (int i = face.dice.Roll(2, 4); i > 0; --i) {
            const int length = face.dice.Roll(9, 24);
            const int half = face.dice.Roll(2, 4);
            // Fans the group out: the first leans left, the second stands upright and the others
            // lean right. The lean is 8 at most, within the 12 spare columns on either side.
            const int lean = (i - 2) * face.dice.Roll(2, 4);
            Canvas crystal(2 * half + 24, length);
            const int foot = half + 12;
            const int tip = foot + lean;
            const std::optional<Spot> ground = FindRock(face, {place.x + 5 * i + foot, place.y}, 1);
            if (!ground) {
                continue;
            }
            crystal.Polygon({{foot - half, length}, {tip - half, 4}, {tip, 0}, {foot, length}}, face.rock[kBase]);
            crystal.Polygon({{foot, length}, {tip, 0}, {tip + half, 4}, {foot + half, length}}, face.rock[kShadow]);
            // Reaches two rows into the ground, so that no gap shows under it.
            face.Stamp(crystal, {ground->x - foot, ground->y + 2 - length});
        }
    });
}

void DrawToadstools(Face& face) {
    DrawMasses(face, Ridge::Mounds);
    face.Scatter(11, [&face](Spot place) {
        for (int i = face.dice.Roll(1, 3); i > 0; --i) {
            const int width = face.dice.Roll(7, 21);
            const int length = width / 2 + face.dice.Roll(4, 14);
            // Half as high as the oval is, so only the upper half of the circle remains as a cap.
            Canvas cap(width, width / 2);
            cap.Oval(0, 0, width, width, kWhite);
            cap.ShadeAsBody(face.rock);
            const std::optional<Spot> ground = FindRock(face, {place.x + 12 * i + width / 2, place.y}, 1);
            if (!ground) {
                continue;
            }
            const Spot top{ground->x - width / 2, ground->y + 2 - length};
            // The stalk starts where the cap ends and is at least 4 rows long, since `length`
            // exceeds half the width by that much.
            for (int y = width / 2; y < length; ++y) {
                face.Slice(ground->x, width > 12 ? 1 : 0, top.y + y);
            }
            face.Stamp(cap, top);
        }
    });
}

void DrawBurrows(Face& face) {
    DrawMasses(face, Ridge::Mounds);
    face.Scatter(14, [&face](Spot place) {
        const Spot size{face.dice.Roll(12, 38), face.dice.Roll(9, 22)};
        Canvas burrow(size.x, size.y);
        burrow.Oval(0, 0, size.x, size.y, face.rock[kBase]);
        // One column narrower at each side and two rows shorter, which leaves a rim of rock at the
        // sides and a lip below.
        burrow.Oval(1, 0, size.x - 2, size.y - 2, face.rock[kOutline]);
        face.Stamp(burrow, place);
    });
}

void DrawRibs(Face& face) {
    DrawMasses(face, Ridge::Mounds);
    face.Scatter(7, [&face](Spot place) {
        const int ribs = face.dice.Roll(3, 6);
        for (int rib = 0; rib < ribs; ++rib) {
            // Ribs near the middle reach farthest: of five, the first loses 5, the third only 1
            // and the last 3.
            const int reach = face.dice.Roll(11, 15) - std::abs(2 * rib - ribs);
            for (int x = -reach; x <= reach; ++x) {
                // The ends hang down, by 5 rows at 10 columns from the spine.
                const int y = place.y + 7 * rib + x * x / 20;
                face.canvas.SetWrapped(place.x + x, y, face.rock[kBase]);
                face.canvas.SetWrapped(place.x + x, y + 1, face.rock[kShadow]);
            }
        }
        DrawStem(face, place, 7 * ribs + 4, 1, 1);
    });
}

constexpr std::pair<std::string_view, void (*)(Face&)> kKinds[] = {
    {"pillars", DrawPillars},       {"roots", DrawRoots},       {"vines", DrawVines},   {"ledges", DrawLedges},
    {"layers", DrawLayers},         {"crystals", DrawCrystals}, {"mounds", DrawMounds}, {"burrows", DrawBurrows},
    {"toadstools", DrawToadstools}, {"ribs", DrawRibs},
};

} // namespace

bool DrawCaveShapes(Canvas& face, std::string_view kind, const Ramp& rock, std::uint32_t seed) {
    const auto known = std::ranges::find(kKinds, kind, &std::pair<std::string_view, void (*)(Face&)>::first);
    // Returns before anything is painted, so an unknown kind leaves the canvas as it was.
    if (known == std::end(kKinds)) {
        return false;
    }
    Face wrapped{face, rock, Dice(seed)};
    known->second(wrapped);
    return true;
}

} // namespace sod::bake
