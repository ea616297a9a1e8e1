/*
 * Draws the crowns, side branches and mid-trunk boughs of trees, along with palm tops and mushroom
 * caps, as small canvases. A catalogue entry is first resolved into a Species for the wanted
 * frame, and its shape then picks the way it is drawn; shapes with no path of their own turn a
 * layout in percent into clump boxes that are covered with leaves. Foliage is built and outlined
 * on a canvas of its own and then laid over the wood. The helpers share one Dice by reference, so
 * adding, dropping or moving a roll changes whatever is rolled after it in the same picture.
 */
#include "bake/trees/Crowns.h"

#include "bake/kit/Leaves.h"

#include <cmath>
#include <cstdio>
#include <optional>

namespace sod::bake {
namespace {

constexpr int kBranchSize = 20;

// An entry resolved for one frame. For the shape "bare" the `leaves` ramp is handed to
// DrawBareBoughs as its snow; `snow` itself is filled when the entry's last word is "snow".
struct Species {
    std::string shape;
    Ramp bark;
    Ramp leaves;
    std::optional<Ramp> snow;
};

Species SpeciesOf(const ArtBook& art, const Entry& crown, int frame) {
    // The words are shape, bark, the leaf ramps and perhaps a closing "snow". "round bark a b
    // snow" has 5 - 2 - 1 = 2 leaf ramps. With three words, as in "bare bark snow", the last one
    // still counts as the leaf ramp, and it sets the snow below as well.
    const int leafRamps = crown.WordCount() - 2 - (crown.WordCount() > 3 && crown.words.back() == "snow" ? 1 : 0);
    // Where the colour follows the tree's column, it has a run of frames to itself.
    const int color = crown.Has("frames") ? frame / kCrownVariants : frame;
    // With two leaf ramps, frames 0, 1 and 2 take the first, the second and the first again; if
    // the entry has "frames", 0 to 2 take the first and 3 to 5 the second. The max keeps the
    // remainder from dividing by zero.
    Species species{crown.Word(0), art.RampOf(crown.Word(1), crown),
                    art.RampOf(crown.Word(2 + color % std::max(leafRamps, 1)), crown), std::nullopt};
    if (crown.words.back() == "snow") {
        species.snow = art.RampOf("snow");
    }
    return species;
}

// Gem clusters are placed by the layouts of "ragged". DrawBoughs asks through here too, so that
// its choice of catalogue and the search in LayoutOf go by the same name.
std::string ShapeOfLayout(const Entry& crown) {
    return crown.Word(0) == "gems" ? "ragged" : crown.Word(0);
}

/// The frames of a crown take the layouts of its shape in turn: "round", "round.1" and so on.
const Entry& LayoutOf(const ArtBook& art, std::string_view catalogue, const Entry& crown, int frame) {
    const std::string shape = ShapeOfLayout(crown);
    // The search goes from the particular to the general: frame 4 of "round" tries "round.1", then
    // "round", then "any.1". A shape can thus have one layout for all its frames, or none of its
    // own.
    const Entry* own = art.Find(catalogue, shape + "." + std::to_string(frame % kCrownVariants));
    const Entry* shared = own != nullptr ? own : art.Find(catalogue, shape);
    const Entry* layout =
        shared != nullptr ? shared : art.Find(catalogue, "any." + std::to_string(frame % kCrownVariants));
    // The dereference below relies on Fail not coming back.
    if (layout == nullptr) {
        crown.Fail("there is no shape '" + crown.Word(0) + "'");
    }
    return *layout;
}

// Layout words are percentages of the sprite, turned into pixels here. In a 40x40 sprite
// "10,20,50,40" becomes a box 20 wide and 16 high at column 4, or at column 16 when mirrored (100
// - 10 - 50 = 40 percent). Its top is row 8, give or take the roll.
std::vector<Box> ClumpsOf(const ArtBook& art, std::string_view catalogue, const Entry& crown, int frame, Spot size,
                          Dice& dice) {
    const Entry& layout = LayoutOf(art, catalogue, crown, frame);
    // Tossed once for the whole layout, so the clumps keep their places relative to each other.
    const bool mirrored = dice.OneIn(2);
    std::vector<Box> clumps;
    for (const std::string& word : layout.words) {
        Box box;
        if (std::sscanf(word.c_str(), "%d,%d,%d,%d", &box.left, &box.top, &box.width, &box.height) != 4) {
            layout.Fail("'" + word + "' is not left,top,width,height");
        }
        box.left = mirrored ? 100 - box.left - box.width : box.left;
        // The sprigs at the edge reach two pixels further, and the outline has to fit around them.
        const int width = size.x * box.width / 100;
        const int height = size.y * box.height / 100;
        // The inner max holds the upper bound at or above the lower one, which std::clamp demands.
        // It matters when a clump is nearly as large as the sprite: such a clump starts at column
        // 3 or row 2 and may run past the far edge.
        clumps.push_back({std::clamp(size.x * box.left / 100, 3, std::max(3, size.x - 4 - width)),
                          std::clamp(size.y * box.top / 100 + dice.Roll(-1, 2), 2, std::max(2, size.y - 2 - height)),
                          width, height});
    }
    return clumps;
}

/// The top of the trunk, forking towards each clump.
Canvas DrawLimbs(Spot size, const std::vector<Box>& clumps, const Ramp& bark) {
    Canvas limbs(size.x, size.y);
    const Spot fork{size.x / 2, size.y - 8};
    for (const Box& clump : clumps) {
        // A limb ends two thirds of the way down its clump, so leaves hide the tip. The elbow lies
        // two thirds of the way across but only a third of the way up, which makes the limb spread
        // first and climb later. From the fork 20,32 to the tip 14,18 it bends at 16,26.
        const Spot tip{clump.left + clump.width / 2, clump.top + clump.height * 2 / 3};
        const Spot elbow{(fork.x + 2 * tip.x) / 3, (2 * fork.y + tip.y) / 3 - 1};
        limbs.Line(fork, elbow, kWhite, 3);
        limbs.Line(elbow, tip, kWhite, 2);
    }
    // Ten rows from two above the fork down to the bottom edge, where the trunk enters. The limbs
    // and this stub are joined in white before the shading, so they are treated as one body.
    limbs.Rect(fork.x - 3, fork.y - 2, 6, 10, kWhite);
    limbs.ShadeAsBody(bark);
    // The last row goes back to the plain base shade, since the trunk carries on below it.
    limbs.Rect(fork.x - 2, size.y - 1, 4, 1, bark[kBase]);
    limbs.Outline(bark[kOutline]);
    return limbs;
}

/// A curtain of twigs, two pixels wide each, with gaps between.
void HangTresses(Canvas& foliage, Box clump, int lowest, const Ramp& leaves, Dice& dice) {
    for (int x = clump.left + 1; x < clump.left + clump.width - 2; x += dice.Roll(3, 4)) {
        const int top = clump.top + clump.height / 2;
        // Between 55 and 100 percent of the way to `lowest`, so the ends are uneven. Where
        // `lowest` is above the middle of the clump the length is negative and nothing is drawn.
        const int length = (lowest - top) * dice.Roll(55, 100) / 100;
        const int start = dice.Roll(0, 3);
        for (int y = top; y < top + length; ++y) {
            // Two rows of leaf alternate with two rows of twig; the random start keeps
            // neighbouring twigs from lining up.
            const bool isLeaf = (y + start) % 4 < 2;
            foliage.Set(x, y, leaves[isLeaf ? kLight : kBase]);
            foliage.Set(x + 1, y, leaves[isLeaf ? kBase : kShadow]);
        }
    }
}

/// Threads of a clot, or lianas, that hang to different lengths, with a drop or a bud at the end of each.
void HangThreads(Canvas& foliage, const Ramp& leaves, Dice& dice) {
    for (int x = dice.Roll(2, 5); x < foliage.width() - 3; x += dice.Roll(3, 7)) {
        // Climbs from the bottom to the lowest leaf in this column, so the clumps must all be
        // drawn before this runs. Reaching row 0 is taken as an empty column, which gets no
        // thread.
        int top = foliage.height() - 1;
        while (top > 0 && !foliage.Filled(x, top)) {
            --top;
        }
        // The drop is two rows high, so ending at height - 3 leaves the last row free for the
        // outline. Leaves that already hang lower than that give an end above the top, and the
        // column is skipped.
        const int end = std::min(top + dice.Roll(1, foliage.height() / 4), foliage.height() - 3);
        if (top == 0 || end < top) {
            continue;
        }
        foliage.Rect(x, top, 1, end - top, leaves[kShadow]);
        foliage.Rect(x, end, 2, 2, leaves[kBase]);
        foliage.Set(x, end, leaves[kLight]);
    }
}

/// Bare boughs that fork towards `tips`, with a ridge of snow on all that faces the sky. A root in the middle stands
/// on a length of trunk.
Canvas DrawBareBoughs(Spot size, Spot root, const std::vector<Spot>& tips, int thickness, const Ramp& bark,
                      const Ramp& snow, Dice& dice) {
    Canvas boughs(size.x, size.y);
    for (const Spot tip : tips) {
        const Spot elbow{(root.x + 2 * tip.x) / 3, (2 * root.y + tip.y) / 3};
        boughs.Line(root, elbow, kWhite, thickness);
        boughs.Line(elbow, tip, kWhite, 2);
        // Two twigs leave the outer half of each bough and climb as far as they reach sideways.
        // For a root at row 31 and a tip at row 9 that is 22 / 4 = 5 pixels, and short boughs
        // still get 3.
        const int reach = std::max(3, (root.y - tip.y) / 4);
        for (const int side : {-1, 1}) {
            const Spot fork{(elbow.x + tip.x) / 2, (elbow.y + tip.y) / 2};
            boughs.Line(fork, {fork.x + side * (reach + dice.Roll(0, 2)), fork.y - reach}, kWhite);
        }
    }
    // The position of the root doubles as a switch: only one at exactly half the width gets a
    // trunk. DrawBoughs sets its roots 3 pixels to the side and DrawLeafyBranch at the right edge,
    // so theirs get none.
    if (root.x == size.x / 2) {
        boughs.Rect(root.x - 3, root.y - 1, 6, size.y - root.y + 1, kWhite);
    }
    // Kept from before the outline, because the snow is placed by the wood alone. Searching the
    // finished picture would put it on top of the outline instead.
    const Canvas bare = boughs;
    boughs.ShadeAsBody(bark);
    if (root.x == size.x / 2) {
        boughs.Rect(root.x - 2, size.y - 1, 4, 1, bark[kBase]);
    }
    boughs.Outline(bark[kOutline]);
    for (int y = 1; y < size.y; ++y) {
        for (int x = 0; x < size.x; ++x) {
            // A wood pixel with nothing above it is the upper side of a bough. Snow colours that
            // pixel, covers the outline above it, and rises one pixel more where the wood has a
            // neighbour to the left or right, so lone pixels stay low.
            if (bare.Filled(x, y) && !bare.Filled(x, y - 1)) {
                boughs.Set(x, y, snow[kShadow]);
                boughs.Set(x, y - 1, snow[kBase]);
                if (!bare.Filled(x, y - 2) && (bare.Filled(x - 1, y) || bare.Filled(x + 1, y))) {
                    boughs.Set(x, y - 2, snow[kGlint]);
                }
            }
        }
    }
    return boughs;
}

void DrawGemCluster(Canvas& foliage, Box clump, const Ramp& gem, Dice& dice) {
    const Spot foot{clump.left + clump.width / 2, clump.top + clump.height};
    // The upright shard comes last and stands in front of the two that lean. For a clump 20 wide
    // and 16 high those end 8 pixels to either side of the foot and are 2 to 4 pixels shorter.
    for (const int lean : {-1, 1, 0}) {
        const int length = clump.height - std::abs(lean) * dice.Roll(2, 4);
        const Spot tip{foot.x + lean * clump.width * 2 / 5, foot.y - length};
        const Spot shoulder{(foot.x + 2 * tip.x) / 3, (foot.y + 2 * tip.y) / 3};
        // A canvas for each shard lets its outline run all around it, also where it crosses the
        // shards already drawn.
        Canvas shard(foliage.width(), foliage.height());
        shard.Polygon({foot, {shoulder.x - 3, shoulder.y}, tip}, gem[kLight]);
        shard.Polygon({foot, {shoulder.x + 3, shoulder.y + 1}, tip}, gem[kBase]);
        shard.Set(shoulder.x - 1, shoulder.y - 1, gem[kGlint]);
        shard.Outline(gem[kShadow]);
        foliage.Draw(shard, 0, 0);
    }
}

/// Through the others one sees the wood.
bool HasFullCrown(const Species& species) {
    return species.shape == "round" || species.shape == "tall";
}

/// In the depth of a crown the leaves are nearly black.
void DrawDeepLeaves(Canvas& picture, Box clump, const Ramp& leaves, Dice& dice) {
    // The five shades shrink to two colours, which leaves the clump almost without relief.
    const Rgba deep = Mix(leaves[kOutline], leaves[kShadow], 45);
    DrawLeafClump(picture, clump, {{leaves[kOutline], leaves[kOutline], deep, deep, deep}}, 0, dice);
}

/// In percent. The underside of a crown lies in its own shade.
int DuskAt(Box clump, Spot size) {
    // Goes by the middle of the clump. In a sprite 40 high, a middle at row 16 gives 28 - 25 = 3,
    // one at row 4 gives 7 - 25 = -18, so clumps near the top get a negative dusk.
    return 70 * (clump.top + clump.height / 2) / size.y - 25;
}

Leaf LeafOf(const Species& species) {
    return species.shape == "clawed" ? Leaf::Thorn : species.shape == "clot" ? Leaf::Drop : Leaf::Round;
}

// Clumps are drawn in the order of the layout, later ones over earlier ones. Tresses go before the
// leaves of their own clump, which then cover the upper ends. Gem clusters take neither leaves nor
// snow.
Canvas DrawFoliage(Spot size, const std::vector<Box>& clumps, const Species& species, Dice& dice) {
    Canvas foliage(size.x, size.y);
    for (const Box& clump : clumps) {
        if (species.shape == "gems") {
            DrawGemCluster(foliage, clump, species.leaves, dice);
            continue;
        }
        if (species.shape == "weeping" || species.shape == "ragged") {
            // The tresses of "ragged" stop two pixels below their clump, those of "weeping" fall
            // towards the bottom of the sprite.
            const int lowest = species.shape == "ragged" ? clump.top + clump.height + 2 : size.y - 3;
            HangTresses(foliage, clump, lowest, species.leaves, dice);
        }
        DrawLeafClump(foliage, clump, species.leaves, DuskAt(clump, size), dice, LeafOf(species));
        if (species.snow) {
            // Snow is a second, smaller clump over the upper half of the first, one pixel higher,
            // so green still shows below it and at the sides.
            DrawLeafClump(foliage, {clump.left + 1, clump.top - 1, clump.width - 3, clump.height / 2}, *species.snow,
                          -30, dice);
        }
    }
    if (species.shape == "clot" || species.shape == "tiers") {
        HangThreads(foliage, species.leaves, dice);
    }
    return foliage;
}

/// Fruit among the leaves, and the outline. A single one would look like an eye.
void Finish(Canvas& foliage, const ArtBook& art, const Entry& crown, const Species& species, Dice& dice) {
    std::vector<Spot> places;
    // Rows lie 6 apart and start in turn at column 2 (4 % 12 / 2) and column 5 (10 % 12 / 2),
    // which staggers the fruit. Without "fruit" the loop makes no rolls at all, so giving a crown
    // fruit also changes what is rolled after this.
    for (int y = 4; crown.Has("fruit") && y < foliage.height(); y += 6) {
        for (int x = y % 12 / 2; x < foliage.width(); x += 12) {
            const Spot at{x + dice.Roll(0, 7), y + dice.Roll(0, 2)};
            // Both pixels lie diagonally outside the 2x2 fruit; with leaves at each, it does not
            // hang over the edge of the foliage.
            if (!dice.OneIn(3) && foliage.Filled(at.x - 1, at.y - 1) && foliage.Filled(at.x + 2, at.y + 2)) {
                places.push_back(at);
            }
        }
    }
    // The places are collected first because their number decides whether any fruit is drawn.
    for (const Spot& at : places.size() > 1 ? places : std::vector<Spot>()) {
        const Ramp fruit = art.RampOf(crown.Text("fruit"), crown);
        foliage.Rect(at.x, at.y, 2, 2, fruit[kBase]);
        foliage.Set(at.x, at.y, fruit[kGlint]);
        foliage.Set(at.x + 1, at.y + 1, fruit[kShadow]);
    }
    foliage.Outline(species.leaves[kOutline]);
}

} // namespace

// The ovals are taller than the dome's canvas, whose bottom edge cuts them off flat. For a cap of
// 30x20 the dome has 15 rows, and its largest oval is 26 high. One column is left free on either
// side for the outline.
Canvas DrawCap(Spot size, const Ramp& cap, Dice& dice) {
    const int width = size.x - 2;
    const int domeHeight = size.y * 3 / 4;
    Canvas dome(size.x, domeHeight);
    dome.Oval(1, 1, width, domeHeight * 7 / 4, cap[kShadow]);
    dome.Oval(1, 1, width - 3, domeHeight * 3 / 2 - 2, cap[kBase]);
    dome.Oval(width / 5, 2, width * 2 / 5, domeHeight / 2, cap[kLight]);
    for (int x = 4; x < width - 4; x += dice.Roll(5, 7)) {
        const Spot spot{x, dice.Roll(domeHeight / 4, domeHeight - 4)};
        // The dome narrows upwards, so if the two points just above the spot's corners are filled,
        // the spot fits.
        if (dome.Filled(spot.x - 1, spot.y - 1) && dome.Filled(spot.x + 4, spot.y - 1)) {
            dome.Oval(spot.x, spot.y, 4, 3, cap[kGlint]);
        }
    }
    Canvas picture(size.x, size.y);
    picture.Oval(3, domeHeight - 4, width - 4, size.y - domeHeight + 2, Mix(cap[kShadow], cap[kOutline], 50));
    for (int x = 5; x < width - 4; x += 3) { // Gills.
        // Caps of 15 rows or fewer get no gills. Asking for a filled pixel below keeps the lowest
        // one of each column dark, as a rim.
        for (int y = domeHeight - 4; y < size.y && size.y > 15; ++y) {
            if (picture.Filled(x, y) && picture.Filled(x, y + 1)) {
                picture.Set(x, y, cap[kShadow]);
            }
        }
    }
    picture.Draw(dome, 0, 0);
    picture.Outline(cap[kOutline]);
    return picture;
}

Canvas DrawCrown(const ArtBook& art, const Entry& crown, int frame) {
    const Species species = SpeciesOf(art, crown, frame);
    const Spot size{crown.Number("width", 40), crown.Number("height", 40)};
    // The seed depends on frame and name alone, so a change to one crown leaves the rolls of the
    // others as they were.
    Dice dice(Scatter(frame, 0, SeedOf(crown.name)));
    if (species.shape == "cap") {
        Canvas picture = DrawLimbs(size, {{size.x / 2 - 1, size.y / 2, 2, 2}}, species.bark);
        // Each frame is two pixels smaller both ways than the one before. Moving it right by
        // `frame` keeps it centred, and 6 + 2 * frame + 26 - 2 * frame = 32 keeps its lower edge
        // in place on the stalk.
        picture.Draw(DrawCap({size.x - 2 * frame, 26 - 2 * frame}, species.leaves, dice), frame, 6 + 2 * frame);
        return picture;
    }
    if (species.shape == "bare") {
        const std::vector<Box> ends = ClumpsOf(art, "clumps", crown, frame, size, dice);
        std::vector<Spot> tips;
        // Only the top left corner of each box counts here, as the tip of a bough.
        std::ranges::transform(ends, std::back_inserter(tips), [](Box end) { return Spot{end.left, end.top}; });
        return DrawBareBoughs(size, {size.x / 2, size.y - 9}, tips, 3, species.bark, species.leaves, dice);
    }
    std::vector<Box> clumps;
    Canvas foliage(size.x, size.y);
    if (species.shape == "fir") {
        // Full, slender, or with long tiers. The lowest is nearly as wide as the boughs below the crown.
        struct Habit {
            int tiers;
            int pitch;
            int narrowest;
            int growth;
            int depth;
        };
        constexpr Habit kHabits[kCrownVariants] = {{4, 6, 14, 8, 11}, {5, 5, 10, 6, 9}, {4, 7, 12, 8, 9}};
        const Habit& habit = kHabits[frame % kCrownVariants];
        // From the lowest tier up, so each hangs over the one below. In the first habit the lowest
        // is 14 + 8 * 3 = 38 wide, or 36; changing by two keeps it centred.
        for (int tier = habit.tiers - 1; tier >= 0; --tier) {
            const int width = habit.narrowest + habit.growth * tier - 2 * dice.Roll(0, 1);
            DrawSkirt(foliage, {(size.x - width) / 2, 1 + habit.pitch * tier, width, habit.depth + 2 * tier},
                      species.leaves, species.snow, dice);
        }
    } else {
        clumps = ClumpsOf(art, "clumps", crown, frame, size, dice);
        foliage = DrawFoliage(size, clumps, species, dice);
    }
    Finish(foliage, art, crown, species, dice);
    // The trunk behind a fir's needles is all the wood it needs.
    Canvas picture = species.shape == "fir" ? Canvas(size.x, size.y) : DrawLimbs(size, clumps, species.bark);
    if (HasFullCrown(species)) {
        // Laid between wood and foliage, where it covers the fork and shows through gaps in the
        // leaves.
        DrawDeepLeaves(picture, {size.x / 2 - 11, size.y - 16, 22, 16}, species.leaves, dice);
    }
    picture.Draw(foliage, 0, 0);
    return picture;
}

// The dice come by value: the caller's own are not moved on, and two calls with equal dice roll
// alike.
Canvas DrawLeafyBranch(const ArtBook& art, const Entry& crown, int frame, Dice dice) {
    const Species species = SpeciesOf(art, crown, frame);
    constexpr Spot kSize{kBranchSize, kBranchSize};
    // One column beyond the right edge, so that the wood runs right up to the trunk.
    constexpr Spot kSocket{kBranchSize, 11};
    if (species.shape == "bare") {
        return DrawBareBoughs(kSize, kSocket, {{dice.Roll(2, 4), dice.Roll(3, 5)}, {dice.Roll(4, 7), 9}}, 2,
                              species.bark, species.leaves, dice);
    }

    // The bough rises from the trunk, with leaves along the wood.
    const Spot tip{8, dice.Roll(6, 7)};
    Canvas picture(kBranchSize, kBranchSize);
    picture.Line(kSocket, {12, 10}, kWhite, 2);
    picture.Line({12, 10}, tip, kWhite, 2);
    picture.ShadeAsBody(species.bark);
    picture.Outline(species.bark[kOutline]);
    Canvas foliage(kBranchSize, kBranchSize);
    if (species.shape == "cap") {
        picture.Draw(DrawCap({dice.Roll(13, 15), 10}, species.leaves, dice), 1, dice.Roll(0, 2));
        return picture;
    }
    if (species.shape == "fir") {
        DrawSkirt(foliage, {2, 2, 13, 7}, species.leaves, species.snow, dice);
        DrawSkirt(foliage, {3, 6, 16, 8}, species.leaves, species.snow, dice);
    } else if (species.shape == "gems") {
        foliage = DrawFoliage(kSize, {{dice.Roll(1, 2), dice.Roll(1, 3), dice.Roll(13, 15), 11}}, species, dice);
    } else {
        // One large bough, one of two tufts, and a twig with a few leaves at its end.
        const int lift = dice.Roll(0, 1);
        const std::vector<Box> sizes[kCrownVariants] = {
            {{8, 8 - lift, 10, 8}, {2, 8 + lift, 10, 9}, {3, 2, 13, 10}},
            {{2, 6 + lift, 11, 8}, {8, 2 + lift, 10, 8}},
            {{2, 3 + lift, 12, 8}},
        };
        foliage = DrawFoliage(kSize, sizes[frame % kCrownVariants], species, dice);
    }
    Finish(foliage, art, crown, species, dice);
    // The wood shows where it leaves the trunk, or the leaves would float beside it.
    constexpr int kBareFrom = 16;
    // Has to be cut out before the foliage goes over it; columns 16 to 19 are put back on top
    // afterwards.
    const Canvas wood = picture.Cropped(kBareFrom, 0, kBranchSize - kBareFrom, kBranchSize);
    picture.Draw(foliage, 0, 0);
    picture.Draw(wood, kBareFrom, 0);
    return picture;
}

Canvas DrawBoughs(const ArtBook& art, const Entry& crown, int frame, int width) {
    const Species species = SpeciesOf(art, crown, frame);
    Dice dice(Scatter(frame, width, SeedOf(crown.name)));
    const Spot size{width, kBoughHeight};
    const int middle = width / 2;
    Canvas picture(size.x, size.y);
    if (species.shape == "bare") {
        for (const int side : {-1, 1}) {
            const Spot root{middle + side * 3, size.y - 3 - dice.Roll(0, 4)};
            const std::vector<Spot> tips{{middle + side * (middle - dice.Roll(3, 7)), dice.Roll(3, 7)},
                                         {middle + side * (middle / 2 + dice.Roll(-2, 2)), dice.Roll(3, 5)}};
            picture.Draw(DrawBareBoughs(size, root, tips, 2, species.bark, species.leaves, dice), 0, 0);
        }
        // They grow from the sides of the trunk, whose bark shows between them.
        picture.Rect(middle - 3, 0, 6, size.y, kClear);
        return picture;
    }
    if (species.shape == "cap") {
        for (const int side : {-1, 1}) {
            const int capWidth = dice.Roll(15, 20);
            // Distances from the trunk do not grow with `width`. In the narrow size the right cap
            // reaches at most 27 + 15 + 10 = 52 of 54 columns.
            const int stalk = middle + side * dice.Roll(12, 15);
            const int top = dice.Roll(0, 5);
            Canvas stem(size.x, size.y);
            stem.Line({middle + side * 4, 18}, {stalk, 15}, kWhite, 2);
            stem.Line({stalk, 15}, {stalk, top + 6}, kWhite, 2);
            stem.ShadeAsBody(species.bark);
            stem.Outline(species.bark[kOutline]);
            picture.Draw(stem, 0, 0);
            picture.Draw(DrawCap({capWidth, 10}, species.leaves, dice), stalk - capWidth / 2, top);
        }
        return picture;
    }
    Canvas foliage(size.x, size.y);
    if (species.shape == "fir") {
        const int reach = width - 4 - 6 * (frame % kCrownVariants) - dice.Roll(0, 1);
        const int lean = dice.Roll(-2, 2);
        // As in the crown, the upper one hangs over the lower one.
        for (const Box skirt :
             {Box{middle - reach / 2 - lean, 6, reach, 11}, {middle - reach / 2 + 2 + lean, 0, reach - 4, 11}}) {
            DrawSkirt(foliage, skirt, species.leaves, species.snow, dice);
        }
    } else {
        // A shape with a line of its own in "boughs" uses it at both widths, stretched by its
        // percentages. Others take "wideBoughs" when wide, where LayoutOf may still fall back to
        // "any".
        const bool isPlain = art.Find("boughs", ShapeOfLayout(crown)) == nullptr;
        const std::vector<Box> clumps =
            ClumpsOf(art, isPlain && width == kWideBoughs ? "wideBoughs" : "boughs", crown, frame, size, dice);
        for (const Box& clump : clumps) {
            const int end = clump.left + clump.width / 2;
            // A clump centred within 8 pixels of the trunk sits right in front of it and needs no
            // limb.
            if (std::abs(end - middle) > 8) {
                picture.Line({middle + (end < middle ? -3 : 3), 18}, {end, clump.top + clump.height * 2 / 3}, kWhite,
                             2);
            }
        }
        picture.ShadeAsBody(species.bark.Tinted(species.bark[kOutline], 40));
        picture.Outline(species.bark[kOutline]);
        foliage = DrawFoliage(size, clumps, species, dice);
    }
    Finish(foliage, art, crown, species, dice);
    if (HasFullCrown(species)) {
        const int left = middle - dice.Roll(9, 14);
        DrawDeepLeaves(picture, {left, dice.Roll(2, 4), dice.Roll(18, 24), dice.Roll(10, 13)}, species.leaves, dice);
    }
    picture.Draw(foliage, 0, 0);
    return picture;
}

Canvas DrawPalmFronds(const Ramp& leaves, Dice dice) {
    Canvas picture(kPalmFronds.x, kPalmFronds.y);
    // Where each one ends, and how high it arches; the drooping ones go behind.
    struct Frond {
        Spot end;
        int lift;
        bool isBehind;
    };
    for (const Frond& frond : {Frond{{-16, 21}, 3, true},
                               {{17, 20}, 3, true},
                               {{-24, 17}, 5, true},
                               {{25, 18}, 5, true},
                               {{-33, 9}, 8, false},
                               {{33, 8}, 8, false},
                               {{-27, -6}, 6, false},
                               {{28, -7}, 6, false}}) {
        // The ends are offsets from the heart. At 37 + 33 + 2 = 72 even the widest stays inside
        // the 74 columns.
        const Spot end{frond.end.x + dice.Roll(-2, 2), frond.end.y + dice.Roll(-3, 2)};
        DrawFrond(picture, kPalmHeart, end, frond.lift + dice.Roll(-1, 1), leaves, frond.isBehind);
    }
    return picture;
}

Canvas DrawPalmCrown(Spot size, const Ramp& bark, const Ramp& leaves, Dice dice) {
    const Spot heart{size.x / 2, size.y * 11 / 20};
    Canvas picture(size.x, size.y);
    picture.Rect(heart.x - 2, heart.y, 4, size.y - heart.y, kWhite);
    picture.ShadeAsBody(bark);
    picture.Outline(bark[kOutline]);
    // Reach and lift of each frond, in percent of half the width; the drooping ones go behind.
    for (const Spot frond :
         {Spot{-70, 22}, {70, 26}, {-22, 185}, {34, 175}, {-68, 140}, {74, 130}, {-90, 76}, {90, 70}}) {
        // For the 40x40 crown, {90, 70} reaches 90 * 19 / 100 = 17 columns. With a roll of 0,
        // {-22, 185} has a lift of 37 and ends 37 - 18.4, about 19 rows, above the heart; {-70,
        // 22} has 4.4 and ends 14 rows below it.
        const double reach = frond.x * (size.x / 2 - 1) / 100.0;
        const double lift = (frond.y + dice.Roll(-8, 8)) * size.x / 200.0;
        Canvas leaf(size.x, size.y);
        constexpr int kSteps = 40;
        for (int step = 0; step <= kSteps; ++step) {
            const double along = static_cast<double>(step) / kSteps;
            // The trunk is four columns wide, so its middle falls between two of them; the half
            // pixel accounts for that.
            const int x = heart.x + static_cast<int>(std::lround(reach * along - 0.5));
            const int y = heart.y - static_cast<int>(std::lround(lift * along - size.x * 0.46 * along * along));
            // The fringe is 1 deep at the heart, 4 just past the middle and 2 at the tip, with one
            // more in odd columns to make it ragged.
            const int fringe = 1 + static_cast<int>(std::lround(3 * std::sin(along * 2.8))) + x % 2;
            leaf.Rect(x, y, 1, fringe, leaves[frond.y < 50 || x % 2 == 1 ? kShadow : kBase]);
            leaf.Rect(x, y, 1, 2, leaves[kBase]);
            leaf.Set(x, y, leaves[frond.y < 50 ? kBase : kLight]);
        }
        leaf.Outline(leaves[kOutline]);
        picture.Draw(leaf, 0, 0);
    }
    // Nuts go last, in front of the fronds, and are coloured from the bark.
    for (const Spot nut : {Spot{-4, 1}, {0, 2}}) {
        picture.Oval(heart.x + nut.x, heart.y + nut.y, 5, 5, bark[kOutline]);
        picture.Rect(heart.x + nut.x + 1, heart.y + nut.y + 1, 3, 3, bark[kShadow]);
        picture.Set(heart.x + nut.x + 1, heart.y + nut.y + 1, bark[kLight]);
    }
    return picture;
}

} // namespace sod::bake
