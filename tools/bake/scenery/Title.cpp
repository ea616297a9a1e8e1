// The logo, the splash pictures and the loading flower.
#include "bake/kit/Family.h"
#include "bake/kit/Puff.h"
#include "bake/kit/Typeface.h"
#include "bake/scenery/Landscape.h"
#include "bake/scenery/Props.h"

#include <cmath>
#include <numbers>

namespace sod::bake {
namespace {

constexpr Spot kLogoSize{272, 76};
constexpr Spot kSplashSize{480, 270};
constexpr int kSplashSets = 10;

/// The game's name cut out of the ground: soil over stone, with turf on whatever faces the sky.
Canvas DrawLogo(const ArtBook& art, const Entry& style) {
    constexpr int kBaseline = 62;
    Canvas letters(kLogoSize.x, kLogoSize.y);
    Typeface("quicksand/Quicksand-Bold.ttf", 48, 190).Write(letters, {0, kBaseline}, "Sodhaven", kWhite);
    letters = letters.Cropped((letters.Trimmed().width() - kLogoSize.x) / 2, 0, kLogoSize.x, kLogoSize.y);
    const auto solid = [&](int x, int y) {
        return std::max({letters.At(x, y - 1).a, letters.At(x, y).a, letters.At(x, y + 1).a}) > 128;
    };

    const Ramp turf = art.RampOf(style.Word(0), style);
    const Ramp soil = art.RampOf(style.Word(1), style);
    const Ramp stone = art.RampOf(style.Word(2), style);
    Canvas logo = Painted(kLogoSize.x, kLogoSize.y, [&](int x, int y) {
        if (!solid(x, y)) {
            const bool blade =
                y < kBaseline - 16 && Pick(x, 0, 3, 3) == 0 && (solid(x, y + 1) || (x % 2 == 0 && solid(x, y + 2)));
            return blade ? turf[kLight] : kClear;
        }
        int depth = 0;
        while (solid(x, y - depth - 1)) {
            ++depth;
        }
        const int turfDepth = y - depth < kBaseline - 18 ? 3 + Pick(x / 2, 0, 5, 3) : -1;
        if (depth < turfDepth) {
            return turf[depth == 0 ? kGlint : depth == 1 ? kLight : depth + 1 == turfDepth ? kShadow : kBase];
        }
        const Ramp& ground = y > kBaseline - 8 + Pick(x / 3, 1, 5, 3) ? stone : soil;
        if (depth == turfDepth || !solid(x + 1, y) || !solid(x, y + 1)) {
            return ground[kShadow];
        }
        const bool pebble = Pick(x / 2, y, 9, 14) == 0;
        return ground[!solid(x - 1, y) || depth == 0 || pebble ? kLight : kBase];
    });
    Dice dice(SeedOf(style.name));
    const Canvas tree =
        *DrawProp("tree", 26, {art.RampOf(style.Word(3), style), art.RampOf("bark"), std::nullopt}, dice);
    Canvas picture(kLogoSize.x, kLogoSize.y);
    picture.Draw(tree, kLogoSize.x * 78 / 100 - tree.width() / 2, kBaseline - 51);
    picture.Draw(logo, 0, 0);
    picture.Outline(kInk);
    Canvas shadowed = picture.Tinted(kInk, 100).Cropped(-1, -2, kLogoSize.x, kLogoSize.y);
    shadowed.Draw(picture, 0, 0);
    shadowed.Outline(Hex(0xfff6d6));
    return shadowed;
}

Canvas DrawSplashBack(const ArtBook& art, const Entry& scene) {
    Canvas back = DrawSkyGradient(kSplashSize.x, kSplashSize.y, 190);
    Dice dice(SeedOf(scene.name));
    for (int x = -20; x < kSplashSize.x; x += dice.Roll(90, 150)) {
        Canvas cloud(dice.Roll(50, 90), 18);
        DrawPuff(cloud, {0, 0, cloud.width(), 28}, 12, art.RampOf("snow"), dice);
        back.Draw(cloud, x, dice.Roll(8, 70));
    }
    const std::tuple<int, const char*, int> layers[] = {
        {0, "range", 215}, {1, "foothills", 235}, {2, "far", 248}, {2, "middle", 262}};
    for (const auto& [word, depth, ground] : layers) {
        back.Draw(DrawLandscape(art, scene, scene.Word(word), depth, ground, dice.NewSeed()), 0, 0);
    }
    return back;
}

/// The game pins this to the screen's lower right corner.
Canvas DrawSplashTree(const ArtBook& art, const Entry& scene) {
    Dice dice(SeedOf(scene.name));
    const Ramp leaves = art.RampOf(scene.Word(3), scene);
    const Canvas tree = *DrawProp("tree", 130, {leaves, art.RampOf("bark"), std::nullopt}, dice);
    Canvas picture(170, 150);
    picture.Draw(tree, 120 - tree.width() / 2, 4);
    DrawPuff(picture, {80, 122, 130, 60}, 10, art.RampOf("grass"), dice);
    DrawPuff(picture, {10, 134, 110, 50}, 9, art.RampOf("grass"), dice);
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
            const double petal =
                std::cos(kPetals * std::atan2(y - 12.5, x - 12.5) - 2 * std::numbers::pi * frame / kFrames);
            if (radius < 5) {
                return seeds[radius > 4 ? kOutline : (x + y) % 2 == 0 ? kBase : kShadow];
            }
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
    const Canvas front = DrawLogo(art, art.Catalogue("logos").front()).Cropped(0, 0, kLogoSize.x, 170);
    const std::vector<Entry>& scenes = art.Catalogue("splashes");
    for (int set = 1; set <= kSplashSets; ++set) {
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
