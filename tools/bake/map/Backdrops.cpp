// What lies behind the map that fills the screen, and behind the creatures in the bestiary.
#include "bake/kit/Chance.h"
#include "bake/map/MapArt.h"
#include "bake/scenery/Props.h"

#include <algorithm>

namespace sod::bake {
namespace {

// In the pixels that it is drawn in. Refined to four times the size, and stretched over the screen, its own are then
// about as small as the map's.
constexpr int kWidth = 256;
constexpr int kHeight = 144;
// The row from which columns, walls and combs start, near the lower edge of a cave's roof.
constexpr int kRoof = 14;

/// What the things that stand in a picture are painted with.
struct Stand {
    Canvas& canvas;
    const Ramp& ramp;
    const Ramp& bark;
    int x;
    /// The row just below their feet.
    int ground;
    // Stand is copied for each thing but this stays a reference, so the rolls run on from one
    // thing to the next and an extra roll changes all that follow.
    Dice& dice;
};

/// Rolling ground from one side to the other; gives the top of each column.
std::vector<int> DrawLand(Canvas& canvas, int top, int relief, Rgba color, Rgba rim, std::uint32_t seed) {
    constexpr int kPeriod = 512;
    constexpr int kRim = 2;
    std::vector<int> tops;
    for (int x = 0; x < kWidth; ++x) {
        // A noise value of 128 with a relief of 30 lifts the column by 128 * 30 / 256 = 15 rows.
        const int hill = Billow(x, 0, 64, kPeriod, seed) * relief / 256;
        // Columns 0 to 2 share one answer, 3 to 5 the next, so tufts come in steps of three
        // columns.
        const int tuft = Pick(x / 3, 0, seed, 3) == 0 ? 1 : 0;
        // Leaves the tuft out, so that things stand on the ground itself and not on the grass.
        tops.push_back(top - hill);
        // Always the full height, so it runs past the bottom edge and counts on Rect to cut off
        // the rest.
        canvas.Rect(x, tops.back(), 1, kHeight, color);
        canvas.Rect(x, tops.back() - tuft, 1, kRim + tuft, rim);
    }
    return tops;
}

/// Tufts and pebbles, and a darker slope before them, so that the nearest land is no flat colour.
void DrawForeground(Canvas& canvas, const std::vector<int>& tops, const Ramp& ramp, Dice dice) {
    const auto scatter = [&](int count, int depth, Rgba lit, Rgba shaded) {
        for (int i = 0; i < count; ++i) {
            const int x = dice.Roll(2, kWidth - 5);
            // Measured from the land's own top in that column, so the tufts follow the hills: a
            // depth of 5 puts them from 5 rows below it.
            const int y = tops[static_cast<std::size_t>(x)] + dice.Roll(depth, depth + 12);
            canvas.Rect(x, y, dice.Roll(2, 4), 1, lit);
            canvas.Rect(x + 1, y - 1, 1, 1, lit);
            canvas.Rect(x, y + 1, 3, 1, shaded);
        }
    };
    const Rgba dark = Mix(ramp[kShadow], ramp[kOutline], 40);
    scatter(60, 5, Mix(ramp[kShadow], ramp[kBase], 60), dark);
    // Drawn last, so that it covers tufts that fell too low. Its base line is two rows above the
    // bottom, and little more than its hills shows.
    DrawLand(canvas, kHeight - 2, 10, dark, Mix(ramp[kShadow], ramp[kBase], 40), dice.NewSeed());
}

/// Peaks with a lit and a shaded side, far away.
void DrawPeaks(Canvas& canvas, Rgba lit, Rgba shaded, Dice dice) {
    // Starts left of the picture and ends right of it, so that the sides cut through peaks instead
    // of leaving gaps.
    for (int x = -10; x < kWidth + 20; x += dice.Roll(26, 48)) {
        const int height = dice.Roll(22, 46);
        const int half = height + dice.Roll(0, 12);
        // Row 104 is also the base line of the farthest land in DrawBackdrop. A height of 22 puts
        // the tip at row 82, and the slopes run on to the bottom behind that land.
        const int top = 104 - height;
        canvas.Polygon({{x, top}, {x + half, kHeight}, {x - half, kHeight}}, shaded);
        // Covers the left side up to a bent ridge. With a height of 30 and a half width of 40, the
        // ridge goes from the tip to 8 columns right of it at 15 rows down, then back to 6 columns
        // left at the foot.
        canvas.Polygon({{x, top}, {x + half / 5, top + height / 2}, {x - half / 6, kHeight}, {x - half, kHeight}}, lit);
    }
}

// Each cloud is a flat oval with two humps, the wider one raised by 5 rows and the narrower by 2.
void DrawClouds(Canvas& canvas, Rgba color, Dice dice) {
    for (int x = dice.Roll(4, 30); x < kWidth; x += dice.Roll(52, 84)) {
        const int y = dice.Roll(14, 44);
        const int width = dice.Roll(24, 40);
        canvas.Oval(x, y, width, 8, color);
        canvas.Oval(x + width / 5, y - 5, width / 2, 12, color);
        canvas.Oval(x + width / 2, y - 2, width / 3, 9, color);
    }
}

/// What grows in the land's own backdrops too, with its foot in the ground.
void DrawGrown(Stand s, std::string_view shape, int height) {
    const Canvas prop = *DrawProp(shape, height, {s.ramp, s.bark, std::nullopt}, s.dice);
    // Centres the prop on x. Its last row lands on ground - 1, as `ground` is the row below the
    // feet.
    s.canvas.Draw(prop, s.x - prop.width() / 2, s.ground - prop.height());
}

void DrawTree(Stand s) {
    DrawGrown(s, "tree", s.dice.Roll(34, 54));
}

void DrawPine(Stand s) {
    DrawGrown(s, "fir", s.dice.Roll(32, 52));
}

void DrawPalm(Stand s) {
    const int height = s.dice.Roll(26, 38);
    const Spot top{s.x + 6, s.ground - height};
    s.canvas.Line({s.x - 1, s.ground}, {s.x + 1, s.ground - height / 2}, Hex(0x7c5034), 4);
    s.canvas.Line({s.x + 1, s.ground - height / 2}, top, Hex(0x9c6c40), 3);
    // The ends of the five leaves, counted from the top of the trunk.
    for (const Spot tip : {Spot{-17, 7}, {-15, -4}, {-3, -10}, {12, -7}, {18, 5}}) {
        // Three fifths of the way out and 5 rows above half the drop, which makes the leaf arch:
        // the tip {-17, 7} bends at {-10, -2}.
        const Spot bend{top.x + tip.x * 3 / 5, top.y + tip.y / 2 - 5};
        s.canvas.Line(top, bend, s.ramp[kShadow], 4);
        s.canvas.Line(bend, {top.x + tip.x, top.y + tip.y}, s.ramp[kShadow], 3);
        // Half as thick as the dark stroke beneath, so a dark edge remains.
        s.canvas.Line(top, bend, s.ramp[kBase], 2);
        s.canvas.Line(bend, {top.x + tip.x, top.y + tip.y}, s.ramp[kLight]);
    }
}

void DrawCactus(Stand s) {
    const int height = s.dice.Roll(20, 32);
    // An oval rounds off the top and a rectangle goes on from its middle, ending `tall` rows below
    // `top`. The lighter strip is a third as wide and leaves a broad dark side on the right.
    const auto limb = [&](int left, int top, int width, int tall) {
        s.canvas.Oval(left, top, width, width, s.ramp[kOutline]);
        s.canvas.Rect(left, top + width / 2, width, tall - width / 2, s.ramp[kOutline]);
        s.canvas.Rect(left + 1, top + width / 2, width / 3, tall - width / 2 - 1, s.ramp[kBase]);
    };
    // Joins the two arms. It comes before the trunk, which then covers its middle.
    s.canvas.Rect(s.x - 9, s.ground - height / 2, 18, 4, s.ramp[kOutline]);
    // Both arms end level with the bar: -9 + 13 and -12 + 16 each give 4 rows, which is its
    // thickness.
    limb(s.x - 10, s.ground - height / 2 - 9, 4, 13);
    limb(s.x + 7, s.ground - height / 2 - 12, 4, 16);
    limb(s.x - 3, s.ground - height, 7, height);
}

void DrawMushroom(Stand s) {
    const int height = s.dice.Roll(18, 38);
    const int half = s.dice.Roll(11, 17);
    const int cap = s.ground - height;
    s.canvas.Rect(s.x - 2, cap, 5, height, s.ramp[kShadow]);
    s.canvas.Rect(s.x - 1, cap, 2, height, s.ramp[kLight]);
    // Only about half as tall as the ovals drawn on it, so its lower edge cuts them into a dome.
    Canvas hood(2 * half, half);
    hood.Oval(0, 0, 2 * half, 2 * half - 2, s.ramp[kOutline]);
    hood.Oval(1, 1, 2 * half - 2, 2 * half - 4, s.ramp[kBase]);
    hood.Oval(half / 2, 3, half / 2, half / 3, s.ramp[kGlint]);
    hood.Oval(half + half / 3, half / 2, half / 3, half / 3, s.ramp[kLight]);
    hood.Rect(1, half - 2, 2 * half - 2, 2, s.ramp[kShadow]);
    // The 3 lets the last three rows of the hood overlap the top of the stem.
    s.canvas.Draw(hood, s.x - half, cap - half + 3);
}

void DrawThorn(Stand s) {
    const int height = s.dice.Roll(20, 44);
    const int lean = s.dice.Roll(-11, 11);
    const Spot tip{s.x + lean, s.ground - height};
    // Half way up, only a quarter of the lean is used, so the thorn curves: a lean of 8 gives 2
    // here and 8 at the tip.
    const Spot bend{s.x + lean / 4, s.ground - height / 2};
    s.canvas.Polygon({{s.x - 6, s.ground}, {bend.x - 3, bend.y}, tip, {bend.x + 3, bend.y}, {s.x + 6, s.ground}},
                     s.ramp[kOutline]);
    s.canvas.Polygon({{s.x - 4, s.ground}, {bend.x - 1, bend.y}, tip, {s.x, s.ground}}, s.ramp[kShadow]);
}

void DrawRib(Stand s) {
    const int height = s.dice.Roll(24, 40);
    // Mirrors the joints, so that ribs bend to either side.
    const int way = s.dice.OneIn(2) ? 1 : -1;
    const Spot joints[] = {{s.x, s.ground},
                           {s.x - 7 * way, s.ground - height / 3},
                           {s.x - 6 * way, s.ground - height * 2 / 3},
                           {s.x + 5 * way, s.ground - height}};
    for (const auto& [color, thickness] : {std::pair{s.ramp[kOutline], 5}, {s.ramp[kLight], 3}}) {
        for (int i = 0; i < 3; ++i) {
            // i / 2 is 0, 0, 1, so the last piece is one thinner: 5, 5, 4 for the outline and 3,
            // 3, 2 for the bone.
            s.canvas.Line(joints[i], joints[i + 1], color, thickness - i / 2);
        }
    }
}

void DrawTomb(Stand s) {
    const int height = s.dice.Roll(13, 22);
    const int top = s.ground - height;
    for (const auto& [inset, color] : {std::pair{0, s.ramp[kOutline]}, {1, s.ramp[kBase]}}) {
        // Here x is the left edge of the stone and not its middle. The second round lies one pixel
        // further in, which leaves the first as an outline.
        s.canvas.Oval(s.x + inset, top + inset, 14 - 2 * inset, 14 - 2 * inset, color);
        s.canvas.Rect(s.x + inset, top + 7, 14 - 2 * inset, height - 7, color);
    }
    s.canvas.Rect(s.x + 1, top + 6, 2, height - 6, s.ramp[kLight]);
    s.canvas.Rect(s.x + 6, top + 4, 2, 8, s.ramp[kOutline]);
    s.canvas.Rect(s.x + 4, top + 6, 6, 2, s.ramp[kOutline]);
}

void DrawCrystal(Stand s) {
    const int height = s.dice.Roll(18, 36);
    const int lean = s.dice.Roll(-9, 9);
    const Spot tip{s.x + lean, s.ground - height};
    const std::vector<Spot> edge{
        {s.x - 5, s.ground}, {tip.x - 5, tip.y + 8}, tip, {tip.x + 5, tip.y + 8}, {s.x + 5, s.ground}};
    s.canvas.Polygon(edge, s.ramp[kBase]);
    // Lies over the left half only, so the right half keeps the darker colour.
    s.canvas.Polygon({{s.x - 5, s.ground}, {tip.x - 5, tip.y + 8}, tip, {tip.x, tip.y + 9}, {s.x, s.ground}},
                     s.ramp[kLight]);
    s.canvas.Line({s.x - 3, s.ground - 3}, {tip.x - 3, tip.y + 8}, s.ramp[kGlint]);
}

void DrawRock(Stand s) {
    const int height = s.dice.Roll(8, 24);
    const Spot top{s.x - 2, s.ground - height};
    s.canvas.Polygon({{s.x - 12, s.ground}, top, {s.x + 4, top.y + 3}, {s.x + 13, s.ground}}, s.ramp[kOutline]);
    s.canvas.Polygon({{s.x - 10, s.ground}, {top.x, top.y + 1}, {s.x + 1, top.y + 4}, {s.x - 2, s.ground}},
                     s.ramp[kShadow]);
}

/// Hangs from the roof.
void DrawIcicle(Stand s) {
    const int length = s.dice.Roll(16, 44);
    // The wide end starts 4 rows above kRoof, to reach up to the roof that DrawBackdrop lays over
    // it. Only the rock below uses `ground`.
    s.canvas.Polygon({{s.x - 6, kRoof - 4}, {s.x + 6, kRoof - 4}, {s.x, kRoof + length}}, s.ramp[kShadow]);
    s.canvas.Polygon({{s.x - 5, kRoof - 4}, {s.x - 1, kRoof - 4}, {s.x, kRoof + length - 3}}, s.ramp[kLight]);
    DrawRock(s);
}

void DrawVine(Stand s) {
    const int length = s.dice.Roll(28, 68);
    // `length` is the row where the vine ends, not a count: 28 gives rows 8 to 27.
    for (int y = kRoof - 6; y < length; ++y) {
        // Takes its sway from the row alone, with a fixed seed, so vines bend alike at the same
        // height. A noise value of 128 moves it by 2 columns.
        const int x = s.x + Billow(0, y, 16, 64, 3) / 64;
        s.canvas.Rect(x, y, 2, 1, s.ramp[kBase]);
        if (y % 7 == 0) {
            s.canvas.Oval(x - 4, y, 5, 4, s.ramp[kShadow]);
            s.canvas.Oval(x + 2, y + 3, 5, 4, s.ramp[kLight]);
        }
    }
    DrawRock(s);
}

void DrawWeb(Stand s) {
    const int reach = s.dice.Roll(18, 30);
    // Webs hang at a height of their own and ignore the ground.
    const int y = s.dice.Roll(26, 60);
    // Steps in tenths, all of nearly the same length: {7, 7} is about 9.9 long.
    constexpr Spot kWays[] = {{10, 0}, {7, 7}, {0, 10}, {-7, 7}, {-10, 0}, {-7, -7}, {0, -10}, {7, -7}};
    const Rgba thread = s.ramp[kLight].WithAlpha(150);
    const auto knot = [&](int way, int distance) {
        // The remainder takes the way after the last one back to the first, which closes each
        // ring.
        const Spot& step = kWays[way % std::size(kWays)];
        return Spot{s.x + step.x * distance / 10, y + step.y * distance / 10};
    };
    for (int way = 0; way < static_cast<int>(std::size(kWays)); ++way) {
        // The spokes go a quarter further than the rings may: a reach of 18 gives spokes of 22 and
        // rings at 6 and 12.
        s.canvas.Line({s.x, y}, knot(way, reach * 5 / 4), thread);
        for (int ring = 6; ring < reach; ring += 6) {
            s.canvas.Line(knot(way, ring), knot(way + 1, ring), thread);
        }
    }
}

void DrawColumn(Stand s) {
    const int height = s.ground - kRoof;
    s.canvas.Rect(s.x - 7, kRoof, 15, height, s.ramp[kShadow]);
    for (const int flute : {-6, -2, 2}) {
        // The two flutes left of the middle are lit more strongly than the one on the right.
        s.canvas.Rect(s.x + flute, kRoof, 2, height, s.ramp[flute < 0 ? kLight : kBase]);
    }
    for (const int y : {kRoof, s.ground - 5}) {
        s.canvas.Rect(s.x - 10, y, 21, 5, s.ramp[kBase]);
        s.canvas.Rect(s.x - 10, y, 21, 1, s.ramp[kGlint]);
    }
}

void DrawComb(Stand s) {
    constexpr int kRowHeight = 11;
    const int rows = s.dice.Roll(3, 6);
    for (int row = 0; row < rows; ++row) {
        // There is one cell to a row, and odd rows move 7 to the right, so the comb zigzags
        // downwards. Rows are 11 apart and a cell reaches 8 either way, so neighbouring outlines
        // overlap.
        const int x = s.x + row % 2 * 7;
        const int y = kRoof + 4 + row * kRowHeight;
        const auto cell = [&](int size, Rgba color) {
            s.canvas.Polygon({{x - size, y - size / 2},
                              {x, y - size},
                              {x + size, y - size / 2},
                              {x + size, y + size / 2},
                              {x, y + size},
                              {x - size, y + size / 2}},
                             color);
        };
        cell(8, s.ramp[kOutline]);
        cell(6, s.ramp[s.dice.OneIn(3) ? kGlint : kLight]);
        cell(3, s.ramp[kBase]);
    }
}

void DrawStar(Stand s) {
    const int y = s.dice.Roll(3, 100);
    // One star in five is a cross of five pixels, the others a single one.
    const int arm = s.dice.OneIn(5) ? 1 : 0;
    s.canvas.Rect(s.x - arm, y, 2 * arm + 1, 1, s.ramp[kBase]);
    s.canvas.Rect(s.x, y - arm, 1, 2 * arm + 1, s.ramp[kBase]);
    // A large star glints without a roll, because || stops at its first true side.
    s.canvas.Set(s.x, y, s.ramp[arm > 0 || s.dice.OneIn(3) ? kGlint : kLight]);
}

void DrawWave(Stand s) {
    // Lies above the ground line, so waves cover the farther land and not the near shore.
    const int y = s.ground - s.dice.Roll(2, 30);
    const int half = s.dice.Roll(8, 16);
    s.canvas.Rect(s.x - half, y, 2 * half, 2, s.ramp[kBase]);
    s.canvas.Rect(s.x - half / 2, y - 1, half, 1, s.ramp[kGlint]);
}

/// A piece of wall with an arch. Its blocks go on where the last piece's ended.
void DrawBricks(Stand s) {
    constexpr Spot kBrick{14, 8};
    constexpr int kReach = 40;
    for (int row = 0; kRoof + row * (kBrick.y + 1) < s.ground; ++row) {
        const int y = kRoof + row * (kBrick.y + 1);
        // Counts from the picture's left edge instead of from s.x, so all pieces share one grid.
        // Odd rows start at -7, half a brick to the left.
        for (int x = row % 2 * -kBrick.x / 2; x < s.x + kReach; x += kBrick.x + 1) {
            // A piece reaches 40 columns each way while the next stands about 45 further on, so
            // they overlap. Without the Filled test the later piece would lay bricks over the last
            // arch.
            if (x > s.x - kReach && !s.canvas.Filled(x + kBrick.x / 2, y + 1)) {
                s.canvas.Rect(x, y, kBrick.x, kBrick.y, s.ramp[kOutline]);
                s.canvas.Rect(x, y, kBrick.x, 1, s.ramp[kShadow]);
            }
        }
    }
    for (const auto& [inset, color] : {std::pair{0, s.ramp[kShadow]}, {2, kInk}}) {
        // The oval's middle is at ground - 32 for both insets, just where the rectangle begins, so
        // the arch has no step.
        s.canvas.Oval(s.x - 10 + inset, s.ground - 42 + inset, 20 - 2 * inset, 20 - 2 * inset, color);
        s.canvas.Rect(s.x - 10 + inset, s.ground - 32, 20 - 2 * inset, 32, color);
    }
}

struct Motif {
    std::string_view name;
    void (*draw)(Stand);
    // Columns from one thing to the next, before the random shift that DrawBackdrop adds.
    int spacing;
};

constexpr Motif kMotifs[] = {
    {"trees", DrawTree, 27},   {"pines", DrawPine, 24},         {"palms", DrawPalm, 38},
    {"cacti", DrawCactus, 40}, {"mushrooms", DrawMushroom, 34}, {"thorns", DrawThorn, 19},
    {"ribs", DrawRib, 26},     {"tombs", DrawTomb, 30},         {"crystals", DrawCrystal, 21},
    {"rocks", DrawRock, 26},   {"icicles", DrawIcicle, 24},     {"vines", DrawVine, 22},
    {"webs", DrawWeb, 54},     {"columns", DrawColumn, 46},     {"combs", DrawComb, 30},
    {"stars", DrawStar, 4},    {"waves", DrawWave, 10},         {"bricks", DrawBricks, 45},
};

/// Bands of air grow lighter towards the ground, and darker in a cave.
Canvas DrawAir(const Ramp& air, bool cave) {
    constexpr int kSteps = 3;
    constexpr int kBands = 4 * kSteps;
    return Painted(kWidth, kHeight, [&](int, int y) {
        // Each of the 12 bands is 12 rows high. Row 60 is in band 5: outside a cave that is shade
        // 5 / 3 + 1 = 2, mixed with shade 3 by 2 * 100 / 3 = 66.
        const int band = y * kBands / kHeight;
        const int shade = cave ? 3 - band / kSteps : band / kSteps + 1;
        // The last shade has no neighbour beyond it, so its bands mix it with itself.
        const int next = std::clamp(shade + (cave ? -1 : 1), 0, 4);
        return Mix(air[shade], air[next], band % kSteps * 100 / kSteps);
    });
}

/// Twice as large, with steps in outlines cut into two.
Canvas Refined(const Canvas& picture) {
    const auto at = [&picture](int x, int y) {
        return picture.At(std::clamp(x, 0, picture.width() - 1), std::clamp(y, 0, picture.height() - 1));
    };
    return Painted(2 * picture.width(), 2 * picture.height(), [&](int x, int y) {
        const int column = x / 2;
        const int row = y / 2;
        // The two neighbours that this quarter of the source pixel touches: left and upper for the
        // top left quarter.
        const Rgba beside = at(column + (x % 2 == 0 ? -1 : 1), row);
        const Rgba upright = at(column, row + (y % 2 == 0 ? -1 : 1));
        // The quarter takes their colour when they agree and both opposite neighbours differ from
        // it. That cuts the step of a slanting outline, while straight edges and single dots stay
        // as they were.
        const bool isCorner = beside == upright && at(column + (x % 2 == 0 ? 1 : -1), row) != beside &&
                              at(column, row + (y % 2 == 0 ? 1 : -1)) != beside;
        return isCorner ? beside : at(column, row);
    });
}

// Paints from back to front: air, stars or clouds, peaks, two strips of far land, the things, the
// near land and a cave's roof. All chance comes from the entry's name. The layers draw their seeds
// from one Dice, so a new or moved roll changes the ones after it.
Canvas DrawBackdrop(const ArtBook& art, const Entry& entry) {
    const bool cave = entry.Word(0) == "cave";
    const Ramp air = art.RampOf(entry.Word(1), entry);
    const Ramp far = art.RampOf(entry.Word(2), entry);
    const Ramp near = art.RampOf(entry.Word(3), entry);
    const auto* motif = std::ranges::find(kMotifs, std::string_view(entry.Word(4)), &Motif::name);
    // Fail must not return, since the motif is used below.
    if (motif == std::end(kMotifs)) {
        entry.Fail("nothing is called " + entry.Word(4));
    }
    const Ramp bark = art.RampOf("bark");
    Dice dice(SeedOf(entry.name));
    Canvas picture = DrawAir(air, cave);
    const Rgba haze = air[cave ? kBase : kLight];
    const auto place = [&](Canvas& canvas, const std::vector<int>& tops) {
        for (int x = 9; x < kWidth - 4; x += motif->spacing) {
            // x can be 251 and the roll add up to 9, so the limit keeps the index within `tops`.
            const int middle = std::min(x + dice.Roll(0, 9), kWidth - 1);
            // The 2 sinks the feet into the ground, where the near land covers them.
            motif->draw({canvas, near, bark, middle, tops[static_cast<std::size_t>(middle)] + 2, dice});
        }
    };
    // The land hides stars.
    const bool areStars = motif->draw == DrawStar;
    if (areStars) {
        place(picture, std::vector<int>(kWidth));
    } else if (!cave) {
        DrawClouds(picture, Mix(air[kGlint], haze, 30), Dice(dice.NewSeed()));
    }
    // The share of haze falls from 68 here to 20 on the second strip of land, which makes the
    // nearer land stand out.
    DrawPeaks(picture, Mix(far[kLight], haze, 68), Mix(far[kBase], haze, 62), Dice(dice.NewSeed()));
    DrawLand(picture, 104, 30, Mix(far[kBase], haze, 48), Mix(far[kLight], haze, 40), dice.NewSeed());
    DrawLand(picture, 115, 22, Mix(far[kShadow], haze, 24), Mix(far[kBase], haze, 20), dice.NewSeed());

    // The things need the tops of the near land but must lie behind it, so each gets a canvas of
    // its own. DrawBricks also relies on this one holding nothing but things.
    Canvas things(kWidth, kHeight);
    Canvas land(kWidth, kHeight);
    const std::vector<int> tops = DrawLand(land, 130, 12, near[kShadow], near[kLight], dice.NewSeed());
    DrawForeground(land, tops, near, Dice(SeedOf(entry.name + "fore")));
    if (!areStars) {
        place(things, tops);
    }
    picture.Draw(things, 0, 0);
    picture.Draw(land, 0, 0);
    if (cave) {
        Canvas roof(kWidth, kHeight);
        // This is land upside down: a top at row 134 - hill ends, once flipped, as a roof whose
        // lower edge is at row 9 + hill, tufts aside.
        const std::vector<int> edge =
            DrawLand(roof, kHeight - kRoof + 4, 12, near[kOutline], near[kShadow], dice.NewSeed());
        DrawForeground(roof, edge, near, Dice(SeedOf(entry.name + "roof")));
        picture.Draw(roof.FlippedDown(), 0, 0);
    }
    return picture;
}

} // namespace

void BakeMapBackdrops(Tray& tray) {
    for (const Entry& entry : tray.art().Catalogue("backdrops")) {
        // Two doublings turn 256 by 144 into 1024 by 576, and the second smooths the smaller steps
        // that the first left.
        tray.AddTexels("MapBG" + entry.name, Refined(Refined(DrawBackdrop(tray.art(), entry))));
    }
}

} // namespace sod::bake
