/*
 * Grows plants, stones and crystals from dice rolls and a few shapes. GrowMotif finds a drawing
 * function by name and hands it a Seedbed, which carries the size, the colours and the dice. The
 * functions share that bed by reference, so each roll moves the dice on for whatever is drawn
 * next: an added, removed or reordered roll changes the rest of the picture. Blades and FlowerHead
 * serve several motifs, so a change to them shows in more than one.
 */
#include "bake/plants/Motifs.h"

#include "bake/kit/ArtBook.h"
#include "bake/kit/Puff.h"

namespace sod::bake {
namespace {

/// A blade that bends more towards its tip, dark at the foot and lit at the top. Returns the tip.
Spot DrawBlade(Canvas& canvas, int foot, int height, int lean, const Ramp& ramp, bool behind) {
    // The height has to be 2 or more, because a height of 1 makes the divisor below zero.
    Spot at;
    for (int rise = 0; rise < height; ++rise) {
        // The shift grows with the square of the rise and ends just short of the full lean. With a
        // height of 10 and a lean of 3 the divisor is 90, so rise 5 shifts by 0, rise 6 by 1 and
        // rise 9 by 2.
        at = {std::clamp(foot + lean * rise * rise / (height * height - height), 0, canvas.width() - 1),
              canvas.height() - 1 - rise};
        // The test for the tip comes first, so that even a blade of 4 has a lit top. A height of 9
        // gives three rows each of shadow, base and light, and a blade behind is one step darker,
        // down to the shadow at most.
        const int shade = (3 * rise >= 2 * height ? kLight : rise < 3 ? kShadow : kBase) - (behind ? 1 : 0);
        canvas.Set(at.x, at.y, ramp[std::max<int>(shade, kShadow)]);
        // Blades in front are two pixels wide in their lower half, with the second pixel in
        // shadow.
        if (!behind && 2 * rise < height) {
            canvas.Set(at.x + 1, at.y, ramp[kShadow]);
        }
    }
    return at;
}

Canvas Blades(Seedbed& bed, int tallest) {
    Canvas canvas(bed.size.x, bed.size.y);
    bool behind = bed.dice.OneIn(2);
    for (int foot = bed.dice.Roll(1, 2); foot < bed.size.x - 1; foot += 2) {
        const int height = bed.dice.Roll(std::max(4, tallest * 3 / 5), std::max(4, tallest));
        // The blades fan out from the middle. In a bed 16 wide, foot 1 leans by -4, foot 8 by 0
        // and foot 14 by 4, each give or take one.
        const int lean = (2 * foot - bed.size.x) / 3 + bed.dice.Roll(-1, 1);
        DrawBlade(canvas, foot, height, lean, bed.ramp, behind);
        behind = !behind;
    }
    return canvas;
}

Canvas Tuft(Seedbed& bed) {
    return Blades(bed, bed.size.y - bed.dice.Roll(1, 3));
}

/// A soft cushion without gaps, from which single strands stand out.
Canvas Moss(Seedbed& bed) {
    Canvas canvas(bed.size.x, bed.size.y);
    const int half = bed.size.x / 2;
    const int tallest = bed.size.y / 2 + bed.dice.Roll(0, 1);
    for (int x = 1; x < bed.size.x - 1; ++x) {
        // Both middle columns count as 0, which keeps the cushion symmetric: in a width of 16
        // these are 7 and 8, and columns 1 and 14 both count 6.
        const int fromMiddle = x < half ? half - 1 - x : x - half;
        const int strand = bed.dice.OneIn(3) ? bed.dice.Roll(1, 2) : 0;
        // A parabola that falls away to the sides. The minimum of 1 leaves no column bare, and the
        // strand is added afterwards so that it stands out anywhere. The bed has to be at least 4
        // wide, or the divisor can be zero.
        const int height =
            std::max(1, tallest - fromMiddle * fromMiddle * tallest / ((half - 1) * (half - 1))) + strand;
        for (int rise = 0; rise < height; ++rise) {
            const int fromTip = height - 1 - rise;
            canvas.Set(x, bed.size.y - 1 - rise,
                       bed.ramp[fromTip == 0            ? kLight
                                : 2 * rise < height - 1 ? kShadow
                                                        : kBase]);
        }
    }
    return canvas;
}

Canvas FlowerHead(Seedbed& bed) {
    // Heads are cut from a strip in cells of 5 pixels. Without an accent they take the ramp of the
    // plant.
    const std::vector<Canvas> heads = bed.art.PaintStrip("heads", 5, {bed.ramp, bed.accent.value_or(bed.ramp)});
    return heads[static_cast<std::size_t>(bed.dice.Roll(0, static_cast<int>(heads.size()) - 1))];
}

Canvas Flower(Seedbed& bed) {
    Canvas canvas = Blades(bed, bed.size.y / 2);
    // The 2 rows left free let the head, which starts two rows above the tip, stay inside the
    // canvas. A bed 16 tall gives a stem of 11 to 14, with its tip in row 5 to 2.
    const int height = bed.size.y - 2 - bed.dice.Roll(0, bed.size.y / 5);
    const Spot tip = DrawBlade(canvas, bed.size.x / 2 - 1, height, bed.dice.Roll(-1, 1), bed.ramp, false);
    canvas.Draw(FlowerHead(bed), tip.x - 2, tip.y - 2);
    return canvas;
}

/// Round heads of leaves, each of which throws its shadow on those below.
void DrawLeavesOn(Canvas& bush, Seedbed& bed) {
    constexpr int kStep = 5;
    // The tests below ask the shape as it was before any leaves. Asking the growing bush would let
    // each head carry the next one further out.
    const Canvas whole = bush;
    for (int y = bush.height() - 5; y > 0; y -= kStep - 2) {
        // Rows are 3 apart, so y alternates between odd and even and the start between 1 and -2.
        // That staggers the heads like bricks.
        for (int x = y % 2 * 3 - 2; x < bush.width() - 3; x += kStep) {
            const int size = bed.dice.Roll(5, 7);
            const Spot corner{x + bed.dice.Roll(-1, 1), y + bed.dice.Roll(-1, 1)};
            Canvas head(size, size);
            head.Oval(0, 0, size, size, bed.ramp[kShadow]);
            head.Oval(0, 0, size - 1, size - 1, bed.ramp[kBase]);
            head.Oval(1, 0, size - 3, size - 3, bed.ramp[kLight]);
            // The rolls above happen even for a head that is left out here, so a skipped head does
            // not shift the later ones.
            if (whole.Filled(corner.x + 1, corner.y + 1) && whole.Filled(corner.x + size - 2, corner.y + 1)) {
                bush.Draw(head, corner.x, corner.y);
            }
        }
    }
}

Canvas Bush(Seedbed& bed) {
    Canvas canvas(bed.size.x, bed.size.y);
    const int width = bed.size.x * 3 / 5;
    for (const int left : {(bed.size.x - width) / 2, 1, bed.size.x - width - 1}) {
        // The canvas is still clear for the first puff, the middle one, which therefore reaches
        // highest. In a bed 32 tall it starts in row 1 to 8, the side ones in row 11 to 17.
        const int top =
            canvas.MeanColor().visible() ? bed.size.y * bed.dice.Roll(35, 55) / 100 : bed.dice.Roll(1, bed.size.y / 4);
        // The puff runs two rows past the bottom edge, which cuts off its round underside so that
        // the bush sits on the ground.
        DrawPuff(canvas, {left, top, width, bed.size.y - top + 2}, 4, bed.ramp, bed.dice);
    }
    DrawLeavesOn(canvas, bed);
    canvas.Outline(bed.ramp[kOutline]);
    // An accent equal to the leaves' own ramp counts as no flowers.
    const bool flowering = bed.accent && bed.accent->shades != bed.ramp.shades;
    for (int left = 2; flowering && left < bed.size.x - 6; left += 7) {
        const int top = bed.dice.Roll(bed.size.y / 4, bed.size.y / 2);
        canvas.Draw(FlowerHead(bed), left, top);
    }
    return canvas;
}

Canvas Boulder(Spot size, const Seedbed& bed) {
    // The extra pixel on each side is for the outline.
    Canvas boulder(size.x + 2, size.y + 2);
    boulder.Polygon({{1, size.y + 1},
                     {1, size.y / 2 + 1},
                     {1 + size.x / 3, 1},
                     {1 + size.x * 3 / 4, 1},
                     {size.x + 1, size.y * 2 / 5 + 1},
                     {size.x + 1, size.y + 1}},
                    kWhite);
    const Canvas body = boulder;
    boulder.ShadeAsBody(bed.ramp, size.y > 6 ? 2 : 1);
    for (int y = 0; bed.accent && y < size.y; ++y) {
        for (int x = 0; x < boulder.width(); ++x) {
            // The cap is 2 pixels deep in even columns and 3 in odd ones, which gives it a ragged
            // lower edge. Its topmost pixel is lit. The unshaded copy answers where the stone is.
            if (body.Filled(x, y) && !body.Filled(x, y - 2 - x % 2)) {
                boulder.Set(x, y, (*bed.accent)[body.Filled(x, y - 1) ? kBase : kLight]);
            }
        }
    }
    boulder.Outline(bed.ramp[kOutline]);
    return boulder;
}

Canvas Rocks(Seedbed& bed) {
    Canvas canvas(bed.size.x, bed.size.y);
    const int count = bed.size.x / 8 + bed.dice.Roll(0, 1);
    for (int i = 0; i < count; ++i) {
        const int share = i == 0 ? bed.dice.Roll(50, 70) : bed.dice.Roll(25, 40);
        const Spot size{std::max(3, bed.size.x * share / 100), std::max(2, bed.size.y * share / 100)};
        const int room = bed.size.x - size.x - 2;
        // The first rock is the largest and stands in the middle. Later ones are drawn over it,
        // odd ones near the left edge and even ones near the right.
        const int left = i == 0       ? room / 2
                         : i % 2 == 1 ? bed.dice.Roll(0, room / 4)
                                      : room - bed.dice.Roll(0, room / 4);
        canvas.Draw(Boulder(size, bed), left, bed.size.y - size.y - 2);
    }
    return canvas;
}

Canvas Spike(Seedbed& bed) {
    Canvas canvas(bed.size.x, bed.size.y + 1);
    const int tip = bed.dice.Roll(3, 4);
    const int top = bed.dice.Roll(0, bed.size.y / 5);
    const int waist = (top + bed.size.y) / 2 + bed.dice.Roll(0, 2);
    // The corners across are fixed numbers from 0 to 7, so the shape suits a bed 8 wide. The spare
    // row at the bottom is cropped after outlining.
    canvas.Polygon(
        {{0, bed.size.y + 1}, {2, waist}, {tip, top + 1}, {tip + 1, top + 1}, {6, waist + 1}, {7, bed.size.y + 1}},
        kWhite);
    canvas.ShadeAsBody(bed.ramp);
    canvas.Outline(bed.ramp[kOutline]);
    return canvas.Cropped(0, 0, bed.size.x, bed.size.y);
}

Canvas Shards(Seedbed& bed) {
    const Ramp crystal = bed.accent.value_or(bed.ramp);
    Canvas canvas(bed.size.x, bed.size.y);
    // The middle shard comes last, so it stands in front of the two that lean outwards.
    for (const int side : {-1, 1, 0}) {
        const int foot = bed.size.x / 2 + side * bed.size.x / 6;
        const int half = std::max(1, bed.size.x / 10);
        const Spot tip{foot + side * bed.size.x / 6,
                       side == 0 ? bed.dice.Roll(0, 2) : bed.size.y / 3 + bed.dice.Roll(0, 2)};
        // Each shard has a canvas of its own, so that its outline goes round it alone and still
        // shows where shards overlap.
        Canvas shard(bed.size.x, bed.size.y);
        shard.Polygon({{foot - half, bed.size.y}, {tip.x - half, tip.y + 2}, tip, {foot, bed.size.y}}, crystal[kLight]);
        shard.Polygon({{foot + half, bed.size.y}, {tip.x + half, tip.y + 2}, tip, {foot, bed.size.y}}, crystal[kBase]);
        shard.Set(tip.x - 1, tip.y + 2, crystal[kGlint]);
        shard.Outline(crystal[kOutline]);
        canvas.Draw(shard, 0, 0);
    }
    return canvas;
}

// The names that a caller may ask for. A new motif needs its function and a pair here.
constexpr std::pair<std::string_view, Canvas (*)(Seedbed&)> kMotifs[] = {
    {"tuft", Tuft},   {"moss", Moss},   {"flower", Flower}, {"bush", Bush},
    {"rocks", Rocks}, {"spike", Spike}, {"shards", Shards},
};

} // namespace

// The bed is a copy, so the caller's dice stay where they were.
std::optional<Canvas> GrowMotif(std::string_view motif, Seedbed bed) {
    for (const auto& [name, grow] : kMotifs) {
        if (name == motif) {
            return grow(bed);
        }
    }
    return std::nullopt;
}

} // namespace sod::bake
