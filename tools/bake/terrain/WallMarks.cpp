/*
 * Builds one sheet of translucent wall decorations, with a row for each of seven grounds and, in
 * every row, four ceilings and four marks. DrawWallOverlays walks that grid and pastes what
 * DrawCeiling and DrawMark return. DrawCeiling works from fixed tables and rolls no dice. DrawMark
 * looks up kMarks and either calls the function named there or traces a shape from the ArtBook,
 * with a Dice of its own for that one mark. The drawing functions share no state, so a mark
 * depends on its seed, its tints and the order in which its function rolls.
 */
#include "bake/terrain/WallMarks.h"

#include "bake/kit/ArtBook.h"
#include "bake/kit/Chance.h"

#include <array>
#include <cmath>

namespace sod::bake {
namespace {

constexpr int kCell = 8;
constexpr int kGrounds = 7;
constexpr int kVariants = 4;
// Three cells by two, so 24 by 16 pixels. Several drawing functions hold literal positions that
// fit this size, such as the rootlets at columns 4, 10 and 16, and have to change along with it.
constexpr Spot kMark{3 * kCell, 2 * kCell};

constexpr Rgba kDark = Hex(0x08060e);
constexpr Rgba kPale = Hex(0xfff4e0);

/// What the marks of one kind of ground are drawn in.
struct Tints {
    Rgba dark;
    Rgba body;
    Rgba light;
};

// Body and light are thin enough for the wall's own colour to show through, which lets five of the
// seven grounds share this set.
constexpr Tints kStone{kDark.WithAlpha(140), kPale.WithAlpha(12), kPale.WithAlpha(26)};
constexpr Tints kPebble{kDark.WithAlpha(150), Hex(0x8c8890).WithAlpha(70), Hex(0xb8b4b4).WithAlpha(100)};
// What grows on a wall is faint, or it would seem to float before it.
constexpr Tints kMoss{Hex(0x16281c).WithAlpha(110), Hex(0x2c4a2a).WithAlpha(120), Hex(0x4c7036).WithAlpha(110)};
constexpr Tints kBlight{Hex(0x1c0e18).WithAlpha(110), Hex(0x46283a).WithAlpha(120), Hex(0x6c4056).WithAlpha(110)};
constexpr Tints kLeaf{Hex(0x14301a).WithAlpha(110), Hex(0x2a5624).WithAlpha(120), Hex(0x548230).WithAlpha(110)};
constexpr Tints kRoot{Hex(0x1a1012).WithAlpha(110), Hex(0x4c3426).WithAlpha(140), Hex(0x705038).WithAlpha(120)};
constexpr Tints kBone{Hex(0x1c1618).WithAlpha(190), Hex(0x5c5248).WithAlpha(200), Hex(0x7c7260).WithAlpha(210)};
constexpr Tints kFrost{Hex(0x1c4470).WithAlpha(150), Hex(0x90c8ec).WithAlpha(60), Hex(0xd0f0ff).WithAlpha(130)};
constexpr Tints kGem{Hex(0x18143c).WithAlpha(170), Hex(0x44427c).WithAlpha(170), Hex(0x7c7cb8).WithAlpha(190)};

/// A line that wanders, with a lit lower edge, and forks once.
void DrawCrack(Canvas& mark, Dice& dice, const Tints& tints) {
    // Braces evaluate their rolls from left to right. As arguments of a function call their order
    // would be open, and one seed could give two different cracks.
    Spot at{dice.Roll(1, 5), dice.Roll(1, 5)};
    Spot fork = at;
    const int length = dice.Roll(17, 22);
    // Light goes only onto empty pixels, so it cannot cover a dark one, while dark replaces any
    // light in its way. This keeps the line whole where the fork crosses the lit edge.
    const auto cut = [&](Spot place) {
        mark.Set(place.x, place.y, tints.dark);
        if (!mark.Filled(place.x, place.y + 1)) {
            mark.Set(place.x, place.y + 1, tints.light);
        }
    };
    const int steep = dice.Roll(2, 4);
    for (int step = 0; step < length; ++step) {
        cut(at);
        at.x += 1;
        at.y += dice.OneIn(steep) ? 1 : step % 9 == 8 ? -1 : 0;
        // Taken after the move, so the fork starts on the pixel that the main line cuts next. With
        // a length of 20 that happens after step 10, eleven columns from the start.
        fork = step == length / 2 ? at : fork;
    }
    for (int step = dice.Roll(4, 7); step > 0; --step) {
        cut(fork);
        fork.y += 1;
        fork.x += dice.OneIn(2) ? 1 : 0;
    }
}

/// Stones that stick out of the wall.
void DrawStones(Canvas& mark, Dice& dice, const Tints& tints) {
    int left = dice.Roll(0, 2);
    for (int stone = dice.Roll(2, 3); stone > 0; --stone) {
        const Spot size{dice.Roll(5, 9), dice.Roll(4, 6)};
        const int top = dice.Roll(2, kMark.y - size.y - 2);
        // Only a mask for the outline: a filled pixel with an empty neighbour above or to the left
        // is lit, one with an empty neighbour below or to the right is shaded. Light is tested
        // first and wins where both hold.
        Canvas body(size.x, size.y);
        body.Oval(0, 0, size.x, size.y, kWhite);
        for (int y = 0; y < size.y; ++y) {
            for (int x = 0; x < size.x; ++x) {
                if (body.Filled(x, y)) {
                    const bool isLit = !body.Filled(x - 1, y) || !body.Filled(x, y - 1);
                    const bool isShaded = !body.Filled(x + 1, y) || !body.Filled(x, y + 1);
                    mark.Set(left + x, top + y, isLit ? tints.light : isShaded ? tints.dark : tints.body);
                }
            }
        }
        // The next stone covers the last column of this one, touches it or leaves a gap of one.
        left += size.x + dice.Roll(-1, 1);
    }
}

/// A cushion that hangs down in tufts.
void DrawCushion(Canvas& mark, Dice& dice, const Tints& tints) {
    const int width = dice.Roll(14, 21);
    const int left = dice.Roll(0, kMark.x - width);
    const std::uint32_t seed = dice.NewSeed();
    for (int x = 0; x < width; ++x) {
        // Grows by two per column from either end, and so rounds the cushion. At a width of 20,
        // column 0 has top 4 and a base depth of 2, while column 8 has round 16, top 1 and a depth
        // of 6, before Pick roughens both. Dividing x by 3 and by 2 makes that roughness change in
        // steps of three and two columns.
        const int round = 2 * std::min(x, width - 1 - x);
        const int top = 4 - std::min(round / 3, 3) + Pick(x / 3, 0, seed, 2);
        const int tuft = Pick(x / 2, 1, seed, 5);
        const int bottom = std::min(top + 2 + std::min(round / 2, 4) + tuft, kMark.y - 1);
        for (int y = top; y <= bottom; ++y) {
            const bool isRim = y == top || y == bottom || round == 0;
            const Rgba color = Pick(x, y, seed, 6) == 0 ? tints.light : tints.body;
            mark.Set(left + x, y, isRim ? color.WithAlpha(color.a / 2) : color);
        }
    }
}

/// Vines with a leaf on either side in turn.
void DrawVines(Canvas& mark, Dice& dice, const Tints& tints) {
    const int count = dice.Roll(2, 4);
    for (int vine = 0; vine < count; ++vine) {
        int x = 3 + vine * 5 + dice.Roll(0, 3);
        // At most 15, so that the lower half of a leaf on row 14 still lands on row 15, the last
        // one.
        const int length = dice.Roll(8, kMark.y - 1);
        for (int y = 0; y < length; ++y) {
            mark.Set(x, y, y % 3 == 0 ? tints.light : tints.body);
            // Leaves sprout on rows 2, 6, 10 and 14, to the right on 2 and 10 and to the left on
            // the others.
            if (y % 4 == 2) {
                const int side = y % 8 == 2 ? 1 : -1;
                mark.Set(x + side, y, tints.light);
                mark.Set(x + 2 * side, y + 1, tints.body);
                mark.Set(x + side, y + 1, tints.dark);
            }
            x += dice.OneIn(4) ? dice.Roll(-1, 1) : 0;
        }
    }
}

/// A root that grew slantwise through the ground, with rootlets that turn down.
void DrawRoot(Canvas& mark, Dice& dice, const Tints& tints) {
    const std::uint32_t seed = dice.NewSeed();
    // Falls six rows between the first and last column drawn, before Billow bends it. The rootlets
    // ask the same function with the same seed, which is what keeps them attached to the root.
    const auto heightAt = [seed](int x) { return 1 + x * 7 / kMark.x + Billow(x, 0, 8, kMark.x, seed) / 90; };
    for (int x = 1; x < kMark.x - 1; ++x) {
        const int y = heightAt(x);
        const int thickness = x < 9 ? 2 : 1;
        for (int down = 0; down < thickness; ++down) {
            mark.Set(x, y + down, down == 0 && x % 5 != 0 ? tints.light : tints.body);
        }
        mark.Set(x, y + thickness, tints.dark);
    }
    for (const int from : {4, 10, 16}) {
        Spot at{from, heightAt(from) + 1};
        for (int length = dice.Roll(4, 7); length > 0; --length) {
            mark.Set(at.x, at.y, tints.body);
            mark.Set(at.x + 1, at.y, tints.dark);
            at.y += 1;
            // The remaining length counts down, so a rootlet first slants with the root and then
            // mostly drops: of six steps the first three always move right, the last three only by
            // chance.
            at.x += length > 3 || dice.OneIn(3) ? 1 : 0;
        }
    }
}

/// A shell that has turned to stone.
void DrawShell(Canvas& mark, Dice& dice, const Tints& tints) {
    const Spot middle{dice.Roll(8, 15), 8};
    for (int y = 0; y < kMark.y; ++y) {
        for (int x = 0; x < kMark.x; ++x) {
            const double across = x + 0.5 - middle.x;
            const double down = y + 0.5 - middle.y;
            const double distance = std::hypot(across, down);
            // A spiral whose arm moves out 3.2 pixels per turn. Where atan2 jumps by a full
            // circle, turn jumps by exactly one coil, and the fraction taken below hides the seam.
            // The two 3.2 here and those in the next line must stay equal.
            const double turn = distance - std::atan2(down, across) / 6.2832 * 3.2;
            const double within = turn / 3.2 - std::floor(turn / 3.2);
            if (distance < 6.3) {
                mark.Set(x, y, within < 0.32 ? tints.dark : within > 0.72 && down < 2 ? tints.light : tints.body);
            }
        }
    }
}

/// A few that have grown from one root, the tallest in the middle.
void DrawCrystals(Canvas& mark, Dice& dice, const Tints& tints) {
    const int foot = dice.Roll(9, 14);
    // Drawn from the outside in, so that the middle crystal covers the feet of the others. The
    // lean also lowers the top: 7 gives a top row of 7 to 9, and 0 gives 0 to 2.
    for (const int lean : {-7, 7, -3, 4, 0}) {
        const int tip = foot + lean;
        const int top = std::abs(lean) + dice.Roll(0, 2);
        const int half = std::abs(lean) > 4 ? 1 : 2;
        // Whole division draws the feet together: leans of -7 and 7 stand only two columns from
        // the middle.
        const int root = foot + lean / 3;
        mark.Polygon({{root - half, kMark.y}, {tip - half, top + 3}, {tip, top}, {root, kMark.y}}, tints.body);
        mark.Polygon({{root, kMark.y}, {tip, top}, {tip + half, top + 3}, {root + half, kMark.y}}, tints.dark);
        mark.Line({tip - half, top + 3}, {tip - 1, top + 1}, tints.light);
        mark.Line({tip - half, top + 3}, {root - half, kMark.y - 3}, tints.light);
    }
}

/// Lines that the ground was laid down in.
void DrawLayers(Canvas& mark, Dice& dice, const Tints& tints) {
    for (int layer = 0; layer < 3; ++layer) {
        const int left = dice.Roll(0, 6);
        const int right = kMark.x - dice.Roll(0, 6);
        const int y = 2 + layer * 5 + dice.Roll(0, 1);
        for (int x = left; x < right; ++x) {
            const int sag = (x - left) * (right - x) / 60;
            mark.Set(x, y + sag, tints.dark);
            mark.Set(x, y + sag + 1, x % 7 < 5 ? tints.light : kClear);
        }
    }
}

/// Long gleams, and bubbles that froze as they rose.
void DrawGleams(Canvas& mark, Dice& dice, const Tints& tints) {
    for (int gleam = 0; gleam < 3; ++gleam) {
        const int x = 6 + gleam * 5 + dice.Roll(0, 2);
        const int top = dice.Roll(1, 5);
        mark.Line({x, top}, {x - dice.Roll(4, 7), top + 8}, gleam == 1 ? tints.light : tints.body);
    }
    for (int bubble = 0; bubble < 3; ++bubble) {
        const Spot at{19 - 2 * (bubble % 2), 3 + bubble * 4};
        mark.Frame(at.x, at.y, 3 - bubble % 2, 3 - bubble % 2, tints.body);
        mark.Set(at.x, at.y, tints.light);
    }
}

struct MarkKind {
    // Null for a traced mark, which then needs a name in `traced`; DrawMark tests this pointer to
    // choose between the two.
    void (*draw)(Canvas& mark, Dice& dice, const Tints& tints);
    Tints tints;
    /// For what is traced from the art's text instead.
    std::string_view traced{};
};

/// For each kind of ground. The first two variants are common, and the others finds.
constexpr std::array<std::array<MarkKind, kVariants>, kGrounds> kMarks{{
    // Rock
    {{{DrawCrack, kStone}, {DrawStones, kStone}, {DrawCushion, kMoss}, {DrawCrack, kStone}}},
    // Earth
    {{{DrawRoot, kRoot}, {DrawStones, kPebble}, {nullptr, kBone, "buried.skull"}, {DrawRoot, kRoot}}},
    // Ice
    {{{DrawGleams, kFrost}, {DrawCrack, kFrost}, {DrawCrystals, kFrost}, {DrawGleams, kFrost}}},
    // Growth
    {{{DrawVines, kLeaf}, {DrawCushion, kLeaf}, {DrawStones, kStone}, {DrawVines, kLeaf}}},
    // Sand
    {{{DrawLayers, kStone}, {DrawLayers, kStone}, {DrawShell, kBone}, {nullptr, kBone, "buried.fish"}}},
    // Crystal
    {{{DrawCrack, kStone}, {DrawCrack, kStone}, {DrawCrystals, kGem}, {DrawCrack, kStone}}},
    // Blight
    {{{DrawCrack, kStone}, {DrawStones, kStone}, {DrawCushion, kBlight}, {DrawCrack, kStone}}},
}};

Canvas DrawMark(const ArtBook& art, int ground, int variant) {
    const MarkKind& kind = kMarks[static_cast<std::size_t>(ground)][static_cast<std::size_t>(variant)];
    const Tints& tints = kind.tints;
    Canvas mark(kMark.x, kMark.y);
    // Each pair of ground and variant gets its own number from 0 to 27. Entries that share a
    // function and tints, like the first and last of rock, still differ, and a change to one
    // mark's rolls leaves the others as they were.
    Dice dice(SeedOf("mark") + static_cast<std::uint32_t>(ground * kVariants + variant));
    if (kind.draw != nullptr) {
        kind.draw(mark, dice, tints);
        return mark;
    }
    const Canvas shape = art.Paint(kind.traced, {{{tints.dark, tints.dark, tints.body, tints.light, tints.light}}});
    // The shape must fit within kMark, or the range of the roll turns negative. This roll has a
    // statement of its own because two rolls among the arguments of Paste could run in either
    // order.
    const int left = dice.Roll(0, kMark.x - shape.width());
    mark.Paste(shape, left, dice.Roll(0, kMark.y - shape.height()));
    return mark;
}

/// The shadow under a ceiling, and what hangs in it. Both sides end alike, so that cells join up.
Canvas DrawCeiling(int ground, int variant) {
    // Depth of the shadow in each column. Every row begins and ends with 2, so any variant can
    // stand beside any other without a step.
    constexpr std::array<std::array<int, kCell>, kVariants> kShadows{
        {{2, 2, 3, 4, 3, 3, 2, 2}, {2, 3, 3, 2, 2, 2, 3, 2}, {2, 2, 2, 3, 5, 4, 3, 2}, {2, 3, 4, 3, 2, 3, 2, 2}}};
    constexpr std::array<Tints, kGrounds> kHanging{kStone, kRoot, kFrost, kLeaf, kStone, kGem, kStone};
    const auto index = static_cast<std::size_t>(variant);
    Canvas ceiling = Painted(kCell, kCell, [&](int x, int y) {
        const int depth = kShadows[index][static_cast<std::size_t>(x)];
        return y < depth ? kInk.WithAlpha(y < 2 ? 110 : 70) : kClear;
    });
    const Tints& tints = kHanging[static_cast<std::size_t>(ground)];
    // Earth and growth, by their place in kMarks. Reordering that table means changing these
    // numbers and kHanging too.
    const bool isGrown = ground == 1 || ground == 3;
    if (isGrown && variant == 2) {
        // A rootlet or a tendril, which curls.
        constexpr std::array<int, 7> kCurl{4, 4, 3, 3, 4, 5, 5};
        for (int y = 0; y < std::ssize(kCurl); ++y) {
            ceiling.Set(kCurl[static_cast<std::size_t>(y)], y, y < 3 ? tints.dark : tints.body);
        }
    }
    // Two of the variants have nothing but their shadow.
    const Spot tip = isGrown ? Spot{} : variant == 0 ? Spot{3, 5} : variant == 2 ? Spot{4, 8} : Spot{};
    for (int y = 0; y < tip.y; ++y) {
        // Narrows by the rows left to the tip: a length of 8 gives three rows 5 wide, three rows 3
        // wide and two of a single pixel. That single pixel takes the light tint, since the left
        // edge is tested first. A tip of zero draws nothing.
        const int half = tip.y - y > 5 ? 2 : tip.y - y > 2 ? 1 : 0;
        for (int x = -half; x <= half; ++x) {
            ceiling.Set(tip.x + x, y, x == -half ? tints.light : x == half ? tints.dark : tints.body);
        }
    }
    return ceiling;
}

} // namespace

Canvas DrawWallOverlays(const ArtBook& art) {
    constexpr int kCeilingPitch = kCell + 1;
    constexpr Spot kMarkPitch{kMark.x + 1, kMark.y + 1};
    constexpr int kMarkX = (1 + kVariants) * kCeilingPitch;
    // 145 by 119 pixels: the cell outline, ceilings from x = 9 in steps of 9, marks from x = 45 in
    // steps of 25, and a row every 17. One clear pixel parts neighbouring marks, and whatever cuts
    // up the sheet has to use the same steps.
    Canvas sheet(kMarkX + kVariants * kMarkPitch.x, kGrounds * kMarkPitch.y);
    sheet.Rect(0, 0, kCell, kCell, kInk.WithAlpha(70));
    for (int ground = 0; ground < kGrounds; ++ground) {
        for (int variant = 0; variant < kVariants; ++variant) {
            sheet.Paste(DrawCeiling(ground, variant), (1 + variant) * kCeilingPitch, ground * kMarkPitch.y);
            sheet.Paste(DrawMark(art, ground, variant), kMarkX + variant * kMarkPitch.x, ground * kMarkPitch.y);
        }
    }
    return sheet;
}

} // namespace sod::bake
