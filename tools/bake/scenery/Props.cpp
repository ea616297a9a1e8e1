/*
 * Turns a shape's name into a picture: DrawProp looks the name up in a table and calls the
 * matching function with the height, the colours and the dice. The functions derive widths, trunks
 * and crowns from the height, with lower limits that keep small props visible. Some paint straight
 * from the ramps, while the dead tree and the cactus are drawn flat in white and then shaded as
 * one body. The dice are shared by reference, so an added or moved roll changes what is drawn
 * afterwards.
 */
#include "bake/scenery/Props.h"

#include "bake/kit/Puff.h"

namespace sod::bake {
namespace {

// Fills the whole stem in shadow and then its left half in base, so the light comes from the left.
// A stem one pixel wide has no left half (1 / 2 = 0) and stays in shadow.
void DrawStem(Canvas& canvas, int top, int width, const Ramp& ramp) {
    const int left = (canvas.width() - width) / 2;
    canvas.Rect(left, top, width, canvas.height() - top, ramp[kShadow]);
    canvas.Rect(left, top, width / 2, canvas.height() - top, ramp[kBase]);
}

/// `clumps` are in percent of the canvas.
void DrawClumps(Canvas& canvas, std::initializer_list<Box> clumps, const Ramp& ramp, Dice& dice) {
    const int width = canvas.width();
    const int height = canvas.height();
    for (const Box clump : clumps) {
        // The roll is in percent like the box, so on a canvas 100 pixels tall a clump sinks by at
        // most 6 pixels.
        const int top = clump.top + dice.Roll(0, 6);
        DrawPuff(canvas,
                 {width * clump.left / 100, height * top / 100, width * clump.width / 100, height * clump.height / 100},
                 std::max(3, height / 9), ramp, dice);
    }
}

// The trunk starts at half height and is drawn first, so that the clumps cover its upper end. At
// height 130 it is 130 / 11 = 11 pixels wide and starts at row 65. Below 18 pixels one clump makes
// the whole crown.
Canvas Tree(int height, const PropColors& colors, Dice& dice) {
    Canvas canvas(height * dice.Roll(75, 95) / 100, height);
    DrawStem(canvas, height / 2, std::max(1, height / 11), colors.trunk);
    if (height < 18) {
        DrawClumps(canvas, {{0, 0, 100, 78}}, colors.body, dice);
    } else {
        DrawClumps(canvas, {{22, 0, 56, 42}, {0, 22, 54, 42}, {46, 20, 54, 42}, {20, 38, 58, 34}}, colors.body, dice);
    }
    return canvas;
}

// The canvas is a quarter larger than `height` both ways: 40 gives 50 by 50, with a trunk 4 wide
// starting at row 10.
Canvas Giant(int height, const PropColors& colors, Dice& dice) {
    Canvas canvas(height * 5 / 4, height * 5 / 4);
    DrawStem(canvas, height / 4, std::max(2, height / 10), colors.trunk);
    // Thin strands hang from under the crown. They come before the clumps, which hide their upper
    // ends, and the longest stops at 9/10 of `height`, short of the foot.
    for (int x = canvas.width() / 8; x < canvas.width() * 7 / 8; x += dice.Roll(4, 9)) {
        canvas.Rect(x, height * 2 / 5, 1, dice.Roll(height / 6, height / 2), colors.body[kShadow]);
    }
    DrawClumps(canvas, {{24, 0, 52, 26}, {0, 14, 50, 26}, {50, 12, 50, 26}, {26, 22, 48, 20}}, colors.body, dice);
    return canvas;
}

Canvas Fir(int height, const PropColors& colors, Dice& dice) {
    // The smallest are plain cones, too small for tiers and snow.
    const bool isSmall = height <= 16;
    const int half = std::max(isSmall ? 3 : 2, height * dice.Roll(22, 28) / 100);
    const int tier = std::max(3, height / 6);
    const int skirt = height * 9 / 10;
    // The odd width leaves a true middle column at `half`, around which the rows are mirrored.
    Canvas canvas(2 * half + 1, height);
    DrawStem(canvas, height / 2, std::max(1, height / 14), colors.trunk);
    for (int y = 0; y < skirt; ++y) {
        // The second term grows within a tier and drops back at the next, which makes the
        // saw-toothed outline. With height 60 and half 15, tier is 10 and skirt 54: row 19 reaches
        // 15 * 56 / 118 = 7 pixels, row 20 only 15 * 40 / 118 = 5.
        const int reach = isSmall ? half * (y + 1) / skirt : half * (2 * y + y % tier * 2) / (2 * skirt + tier);
        for (int x = -reach; x <= reach; ++x) {
            // Shifts the tier's edge by up to one row from column to column. With tiers of 10 rows
            // the shadow below an edge is 1, 2 or 3 rows deep; the top tier has none, as nothing
            // hangs over it.
            const int fromTierTop = y % tier - (std::abs(x) + y / tier) % 3 + 1;
            const bool sunny = x < y % 2;
            const bool shaded = fromTierTop < tier / 4 && y >= tier;
            // Snow lies on the outer ends of a tier, outside the shadow. This is true only when
            // `colors.snow` holds a ramp, which the dereference below relies on.
            const bool snowy = colors.snow && !isSmall && !shaded && std::abs(x) > reach - 1 - tier / 2;
            const int shade = shaded || !sunny ? kShadow : x < 1 - reach + tier / 4 ? kLight : kBase;
            canvas.Set(half + x, y, snowy ? (*colors.snow)[sunny ? kBase : kShadow] : colors.body[shade]);
        }
    }
    return canvas;
}

// Draws one limb and then two smaller ones from its tip; negative y points up. It stops once the
// thickness is 0 or the limb rises less than 3 pixels. Thickness 6 goes 6, 3, 1, 0, so there are
// at most four generations, the last drawn one pixel thick.
void DrawLimb(Canvas& canvas, Spot from, Spot reach, int thickness, Dice& dice) {
    const Spot to{from.x + reach.x, from.y + reach.y};
    canvas.Line(from, to, kWhite, std::max(1, thickness));
    if (thickness <= 0 || reach.y > -3) {
        return;
    }
    for (const int side : {-1, 1}) {
        // A twig keeps a third of its parent's slant and swings out to its own side. From {0, -40}
        // with rolls of 50 and 60, side 1 gives {20, -24} and side -1 gives {-20, -24}.
        const Spot next{reach.x / 3 - side * reach.y * dice.Roll(25, 55) / 100, reach.y * dice.Roll(45, 75) / 100};
        DrawLimb(canvas, to, next, thickness * 3 / 5, dice);
    }
}

Canvas DeadTree(int height, const PropColors& colors, Dice& dice) {
    Canvas canvas(height, height);
    DrawLimb(canvas, {height / 2, height}, {dice.Roll(-2, 2), -height * 2 / 5}, std::max(1, height / 10), dice);
    canvas.ShadeAsBody(colors.body);
    return canvas;
}

/// A crag of two or three shoulders, each with a lit and a shaded face.
Canvas Spire(int height, const PropColors& colors, Dice& dice) {
    const int width = height * dice.Roll(48, 62) / 100;
    Canvas canvas(width, height);
    // Paints the full outline in shadow, then the left face in base over it, then a narrow lit
    // strip beside the crest. The order matters, since each polygon covers part of the one before.
    const auto shoulder = [&](int left, int right, int top) {
        const int crest = left + (right - left) * dice.Roll(35, 60) / 100;
        const int ledge = top + (height - top) * dice.Roll(25, 45) / 100;
        const int notch = std::max(1, (right - left) / 7);
        canvas.Polygon({{left, height},
                        {left + notch, ledge},
                        {crest - notch, top + notch / 2},
                        {crest + notch, top},
                        {right - notch, ledge + notch},
                        {right, height}},
                       colors.body[kShadow]);
        canvas.Polygon({{left, height},
                        {left + notch, ledge},
                        {crest - notch, top + notch / 2},
                        {crest, top},
                        {crest - notch / 2, ledge},
                        {crest + notch, (ledge + height) / 2},
                        {crest, height}},
                       colors.body[kBase]);
        canvas.Polygon({{left + notch, ledge}, {crest - notch, top + notch / 2}, {crest, top}, {crest - notch, ledge}},
                       colors.body[kLight]);
    };
    const bool leansLeft = dice.OneIn(2);
    shoulder(leansLeft ? 0 : width / 4, leansLeft ? width * 3 / 4 : width, 0);
    // The second shoulder is lower and stands in front of the first, on the opposite side.
    shoulder(leansLeft ? width * 2 / 5 : 0, leansLeft ? width : width * 3 / 5, height * dice.Roll(35, 60) / 100);
    return canvas;
}

Canvas Cactus(int fullHeight, const PropColors& colors, Dice& dice) {
    const int height = fullHeight * 2 / 3;
    const int girth = std::max(2, height / 7);
    // Five columns of one girth each: arm, gap, trunk, gap, arm.
    Canvas canvas(5 * girth, height);
    const auto column = [&](int left, int top, int bottom) {
        canvas.Oval(left, top, girth, girth, kWhite);
        canvas.Rect(left, top + girth / 2, girth, bottom - top - girth / 2, kWhite);
    };
    column(2 * girth, 0, height);
    for (const int left : {0, 4 * girth}) {
        const int elbow = height * dice.Roll(45, 70) / 100;
        column(left, elbow - height / 3, elbow - 1);
        // The bar overlaps the trunk by one pixel and stops one short of the arm's outer edge. As
        // the arm ends a row above the bar's last row, the elbow's corner comes out rounded.
        canvas.Rect(left == 0 ? 1 : 3 * girth - 1, elbow - girth + 1, 2 * girth, girth - 1, kWhite);
    }
    canvas.ShadeAsBody(colors.body);
    return canvas;
}

Canvas Toadstool(int height, const PropColors& colors, Dice& dice) {
    const int width = height * dice.Roll(60, 90) / 100;
    const int capHeight = width * 2 / 5;
    Canvas canvas(width, height);
    canvas.Oval(1, capHeight * 3 / 4, width - 2, capHeight / 2, colors.body[kOutline]);
    DrawStem(canvas, capHeight, std::max(2, width / 7), colors.body.Tinted(kWhite, 35));
    // The cap has its own canvas so that the lower half of its ovals is cut off flat. At width 30
    // capHeight is 12, and of an oval 24 tall the upper 12 rows remain. Pasted last, it covers the
    // upper part of the dark underside.
    Canvas cap(width, capHeight);
    cap.Oval(0, 0, width, 2 * capHeight, colors.body[kShadow]);
    cap.Oval(0, 0, width * 9 / 10, capHeight * 17 / 10, colors.body[kBase]);
    for (int x = width / 6; x < width * 3 / 4; x += width / 5 + 1) {
        cap.Oval(x, dice.Roll(capHeight / 4, capHeight * 3 / 5), width / 9 + 1, width / 12 + 1, colors.body[kGlint]);
    }
    canvas.Draw(cap, 0, 0);
    return canvas;
}

constexpr std::pair<std::string_view, Canvas (*)(int, const PropColors&, Dice&)> kShapes[] = {
    {"tree", Tree},   {"giant", Giant},   {"fir", Fir},       {"dead", DeadTree},
    {"spire", Spire}, {"cactus", Cactus}, {"cap", Toadstool},
};

} // namespace

// The name must match exactly. An unknown one returns before any roll, so the caller's dice stay
// as they were.
std::optional<Canvas> DrawProp(std::string_view shape, int height, const PropColors& colors, Dice& dice) {
    for (const auto& [name, draw] : kShapes) {
        if (name == shape) {
            return draw(height, colors, dice);
        }
    }
    return std::nullopt;
}

} // namespace sod::bake
