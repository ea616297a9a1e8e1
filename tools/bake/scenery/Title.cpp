// The logo, the window's icon, the splash pictures and the loading flower.
#include "bake/kit/Family.h"
#include "bake/kit/Puff.h"
#include "bake/kit/Typeface.h"
#include "bake/scenery/Landscape.h"
#include "bake/scenery/Props.h"

#include <cmath>
#include <numbers>

namespace sod::bake {
namespace {

constexpr Spot kLogoSize{292, 76};
constexpr Spot kIconSize{32, 32};
constexpr Spot kSplashSize{480, 270};
constexpr int kSplashSets = 10;

/// The game's name in plump, glossy letters standing on `baseline`.
Canvas DrawLettering(const Ramp& ramp, int baseline) {
    Canvas smooth(kLogoSize.x, kLogoSize.y);
    Typeface("quicksand/Quicksand-Bold.ttf", 44, 170).Write(smooth, {0, baseline}, "Sodhaven", kWhite);
    // Written from x = 0, the name is moved right by cropping from a negative column. A name 200
    // wide gives (200 - 292) / 2 - 13 = -59: 46 would centre it, and the other 13 make room for
    // the cottage.
    smooth = smooth.Cropped((smooth.Trimmed().width() - kLogoSize.x) / 2 - 13, 0, kLogoSize.x, kLogoSize.y);
    // Looks one row up and down as well, which thickens the strokes vertically and turns soft
    // edges into hard ones.
    const auto solid = [&](int x, int y) {
        return std::max({smooth.At(x, y - 1).a, smooth.At(x, y).a, smooth.At(x, y + 1).a}) > 128;
    };
    Canvas letters = Painted(kLogoSize.x, kLogoSize.y, [&](int x, int y) {
        if (!solid(x, y)) {
            // Pixels just below a letter, and those two down and one to the right, form its dark
            // lower edge.
            return solid(x - 1, y - 2) || solid(x, y - 1) ? Mix(ramp[kShadow], ramp[kOutline], 45) : kClear;
        }
        if (!solid(x, y - 1) || !solid(x - 1, y)) {
            return ramp[kGlint];
        }
        // The change from light to base is dithered over one row: with the baseline at 46, rows up
        // to 33 are light, row 34 alternates and row 35 is base.
        return ramp[!solid(x + 1, y) ? kShadow : y + (x + y) % 2 < baseline - 11 ? kLight : kBase];
    });
    // Comes after the painting so that the outline runs around the dark lower edge too.
    letters.Outline(ramp[kOutline]);
    return letters;
}

/// A floating strip of sod whose turf begins at `top`.
Canvas DrawSodIsland(Spot size, const Ramp& turf, const Ramp& soil, int top) {
    Canvas island = Painted(size.x, size.y, [&](int x, int y) {
        // Distance from the nearer end less a margin, which is 292 / 73 = 4 for the logo and 0 for
        // the icon.
        const int fromEnd = std::min(x, size.x - 1 - x) - size.x / 73;
        const int depth = y - top;
        const int turfDepth = 4 + Pick(x / 2, 0, 5, 3);
        // Near the ends `fromEnd` is the smaller value and tapers the strip to a point. In the
        // middle of the logo fromEnd is 141, which gives 5 + 10 = 15 rows plus the noise.
        const int thickness = std::min(fromEnd, 5 + fromEnd / 14 + Billow(x, 0, 8, 512, 3) / 32);
        if (depth < std::max(0, 3 - fromEnd) || depth > thickness + 2 || fromEnd < 0) {
            return kClear;
        }
        if (depth < turfDepth) {
            return turf[depth < 2 ? kLight : depth + 1 == turfDepth ? kShadow : kBase];
        }
        // The row right under the turf and the rows beyond `thickness` are in shadow, the first as
        // if the turf overhung it.
        return soil[depth == turfDepth || depth > thickness ? kShadow : Pick(x / 2, y, 9, 12) == 0 ? kLight : kBase];
    });
    island.OutlineInOwnShades();
    return island;
}

/// The name and a cottage, afloat on a piece of meadow.
Canvas DrawLogo(const ArtBook& art, const Entry& style) {
    constexpr int kGround = 48;
    // The style's words name ramps by position: 0 turf, 1 soil, 2 letters, 3 the cottage's second
    // colour.
    const auto ramp = [&](int word) { return art.RampOf(style.Word(word), style); };
    Canvas logo = DrawSodIsland(kLogoSize, ramp(0), ramp(1), kGround);
    const Canvas cottage = art.Paint("cottage", {art.RampOf("bone"), ramp(3), art.RampOf("wood"), ramp(0)});
    // The 2 sinks the cottage's lowest rows into the turf, so it doesn't seem to hover.
    logo.Draw(cottage, 14, kGround + 2 - cottage.height());
    logo.Draw(DrawLettering(ramp(2), kGround - 2), 0, 0);
    return logo;
}

/// The logo's cottage on a sod of its own, without the smoke.
Canvas DrawWindowIcon(const ArtBook& art) {
    constexpr int kGround = 22;
    Canvas icon = DrawSodIsland(kIconSize, art.RampOf("grass"), art.RampOf("dirt"), kGround);
    const Canvas cottage =
        art.Paint("cottage", {art.RampOf("bone"), art.RampOf("brick"), art.RampOf("wood"), art.RampOf("grass")});
    // Dropping the top 5 rows moves the origin down as well, so the 7 is those 5 plus the same 2
    // rows of sinking as in the logo.
    icon.Draw(cottage.Cropped(0, 5, cottage.width(), cottage.height() - 5), 2, kGround + 7 - cottage.height());
    return icon;
}

Canvas DrawSplashBack(const ArtBook& art, const Entry& scene) {
    Canvas back = DrawSkyGradient(kSplashSize.x, kSplashSize.y, 190);
    Dice dice(SeedOf(scene.name));
    for (int x = -20; x < kSplashSize.x; x += dice.Roll(90, 150)) {
        Canvas cloud(dice.Roll(50, 90), 18);
        // The puff is 28 tall on a canvas of 18, which cuts the cloud off level at the bottom.
        DrawPuff(cloud, {0, 0, cloud.width(), 28}, 12, art.RampOf("snow"), dice);
        back.Draw(cloud, x, dice.Roll(8, 70));
    }
    // Listed from far to near, since each is drawn over the one before; the ground line sinks from
    // row 215 to 262. The third word of the scene serves both nearest layers.
    const std::tuple<int, const char*, int> layers[] = {
        {0, "range", 215}, {1, "foothills", 235}, {2, "far", 248}, {2, "middle", 262}};
    for (const auto& [word, depth, ground] : layers) {
        back.Draw(DrawLandscape(art, scene, scene.Word(word), depth, ground, dice.NewSeed()), 0, 0);
    }
    return back;
}

/// The game pins this to the screen's lower right corner.
Canvas DrawSplashTree(const ArtBook& art, const Entry& scene) {
    // Fresh dice from the scene's name, so the tree doesn't depend on how many rolls the backdrop
    // used.
    Dice dice(SeedOf(scene.name));
    const Ramp leaves = art.RampOf(scene.Word(3), scene);
    // Dereferenced without a check, which relies on "tree" staying in the table of shapes.
    const Canvas tree = *DrawProp("tree", 130, {leaves, art.RampOf("bark"), std::nullopt}, dice);
    Canvas picture(170, 150);
    // The trunk is centred on column 120 and its foot reaches row 134. The mounds drawn next start
    // at row 122 and cover it.
    picture.Draw(tree, 120 - tree.width() / 2, 4);
    DrawPuff(picture, {80, 122, 130, 60}, 10, art.RampOf("grass"), dice);
    DrawPuff(picture, {10, 134, 110, 50}, 9, art.RampOf("grass"), dice);
    // Outlines tree and mounds together, so no line is drawn around parts that are hidden.
    picture.OutlineInOwnShades();
    return picture;
}

/// A sunflower head that turns by one petal over its frames.
Canvas DrawLoadingFlower(const ArtBook& art) {
    constexpr int kFrames = 19;
    constexpr int kPetals = 10;
    const Ramp petals = art.RampOf("yellow");
    const Ramp seeds = art.RampOf("brown");
    std::vector<Canvas> frames;
    for (int frame = 0; frame < kFrames; ++frame) {
        Canvas flower = Painted(26, 26, [&](int x, int y) {
            const double radius = std::hypot(x - 12.5, y - 12.5);
            // The phase moves by one full turn over 19 frames, which is one of the ten petals.
            // Frame 19 would equal frame 0, so the loop has no jump.
            const double petal =
                std::cos(kPetals * std::atan2(y - 12.5, x - 12.5) - 2 * std::numbers::pi * frame / kFrames);
            if (radius < 5) {
                return seeds[radius > 4 ? kOutline : (x + y) % 2 == 0 ? kBase : kShadow];
            }
            // The rim swings between 7.7 and 11.7 pixels from the centre, which leaves room for
            // the outline on a canvas of 26.
            return radius < 9.7 + 2 * petal ? petals[petal > 0.4 ? kLight : petal > -0.6 ? kBase : kShadow] : kClear;
        });
        flower.Outline(petals[kOutline]);
        frames.push_back(flower);
    }
    return Stacked(frames, 1);
}

void BakeTitle(Tray& tray) {
    const ArtBook& art = tray.art();
    for (const Entry& style : art.Catalogue("logos")) {
        tray.Add(style.name, DrawLogo(art, style));
    }
    tray.Add("Misc/WindowIcon", DrawWindowIcon(art));
    // Cropping to more rows than the logo has puts it at the top of a taller picture. This takes
    // the first style, so the catalogue needs at least one.
    const Canvas front = DrawLogo(art, art.Catalogue("logos").front()).Cropped(0, 0, kLogoSize.x, 170);
    const std::vector<Entry>& scenes = art.Catalogue("splashes");
    for (int set = 1; set <= kSplashSets; ++set) {
        // Sets take turns through the scenes: with three scenes, sets 1, 2 and 3 use scenes 1, 2
        // and 0. The catalogue must not be empty, as its size is the divisor.
        const Entry& scene = scenes[static_cast<std::size_t>(set) % scenes.size()];
        const std::string name = Numbered("SplashScreens/Splash_", set);
        tray.Add(name + "_0", DrawSplashBack(art, scene));
        tray.Add(name + "_1", DrawSplashTree(art, scene));
        tray.Add(name + "_2", front);
    }
    tray.Add("UI/Sunflower_Loading", DrawLoadingFlower(art));
}

const FamilyRegistration kTitle{{.name = "title", .bake = BakeTitle}};

} // namespace
} // namespace sod::bake
