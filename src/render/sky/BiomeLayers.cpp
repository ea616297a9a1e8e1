// Each biome's backdrop is up to three pictures: far, middle and near. Pictures go by the numbers of their files.

#include "content/assets/TextureAssets.h"
#include "content/assets/TextureLoaders.h"
#include "game/state/Backgrounds.h"
#include "game/state/Drawing.h"
#include "game/state/GameRandom.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Pulses.h"
#include "render/sky/BackdropLayers.h"
#include "render/sky/SkyColor.h"
#include "render/sky/SurfaceBackground.h"
#include "render/sky/Twilight.h"

namespace sod::Main {
namespace {

using Pictures = Array<int, 3>;

// Applied by Place on top of a layer's scale, so 1.25 is drawn at 2.5.
constexpr float kGlobalScale = 2;

// The defaults by which a picture is placed. SetBackgroundOffsets can replace the scale, parallax
// and height for single pictures; on the menu, menuTop takes the place of the height.
struct Layer {
    float scale;
    double parallax;
    LayerHeight height;
    int menuTop;
    int menuShift;

    /// Pixels added to the layer's top, in a world and on the menu.
    int drop = 0;
    bool mirrored = false;
    /// Custom skies are drawn up to this many times the layer's depth.
    double skyDepthFactor = 1;

    /// The menu stacks the far, the middle and the near layer at even steps.
    float Nearness() const { return 0.5f + ToFloat(menuTop - 320) / 320; }
};

// Nearness makes 0.5, 0.75 and 1 of the menu tops 320, 400 and 480. The parallax rises in the same
// order, so nearer layers scroll faster.
constexpr Layer kFar{1.25f, 0.4, {1800, 1500}, 320, 0};
constexpr Layer kMiddle{1.31f, 0.43, {1950, 1750}, 400, -80};
constexpr Layer kNear{1.34f, 0.49, {2100, 2000}, 480, -120};
constexpr Array<Layer, 3> kStandard{kFar, kMiddle, kNear};

constexpr Layer kFarDunes{1.25f, 0.37, {1800, 1750}, 320, 0};
constexpr Layer kNearDunes{1.34f, 0.49, {2100, 2150}, 480, -120};

/// A few pictures sit higher or lower than the rest of their row.
int DropOf(int picture) {
    switch (picture) {
    case 50:
    case 51:
    case 52:
        return -50;
    case 53:
    case 54:
    case 55:
        return -100;
    case 59:
        return -200;
    case 60:
        return -175;
    case 61:
        return -150;
    case 91:
    case 173:
        return 200;
    case 92:
        return 150;
    case 178:
        return 75;
    default:
        return 0;
    }
}

// Leaves the shared bg variables ready for DrawCopies, which must follow before another layer is
// placed.
void Place(int picture, const Layer& layer, const BackdropView& view) {
    bgScale = layer.scale;
    bgParallax = layer.parallax;
    PlaceLayerVertically(view, layer.height);
    // Has to come after the layer's defaults, which it overrides, and before the doubling, so that
    // a picture's own scale is doubled too: 1.15 becomes 2.3.
    SetBackgroundOffsets(picture, view);
    // Two of the forests have their full size as their own scale.
    if (picture != 279 && picture != 282) {
        bgScale *= kGlobalScale;
    }

    LoadBackground(picture);
    // Skies are drawn before the copies, so they end up behind this layer. The depth is the
    // inverse of the final parallax: 0.4 gives 2.5 and 0.49 about 2.04.
    DrawSkiesToDepth(layer.skyDepthFactor / bgParallax);
    // The width is known only once the picture is loaded. The minimum of 1 keeps
    // PlaceLayerHorizontally from dividing by zero.
    PlaceLayerHorizontally(Max(ToInt(bgScale * backgroundWidth[picture]), 1));
    // The menu has fixed heights, so the top worked out above is replaced. The shift moves nearer
    // layers to the left, and one more copy fills the space that opens on the right.
    if (gameMenu()) {
        bgTopY = view.push + layer.menuTop;
        bgStartX += layer.menuShift;
        bgLoops++;
    }
    bgTopY += layer.drop;
}

void DrawCopies(int picture, const Layer& layer) {
    if (!IsSurfaceInView()) {
        return;
    }
    const Color light = AtDistance(ColorOfSurfaceBackgroundsModified, layer.Nearness());
    // Drawn first and kMoonlitEdge pixels higher, so that the picture itself then covers all but
    // the rim.
    if (NightShare() > 0) {
        // Hill stands out against hill by an edge of moonlight, which shows above the picture itself.
        DrawLayerCopies(picture, bgTopY - kMoonlitEdge, MoonlitRidge(light), layer.mirrored);
    }
    DrawLayerCopies(picture, bgTopY, light, layer.mirrored);
}

/// A picture below 1 is a layer that the backdrop goes without.
void DrawLayer(int picture, const Layer& layer, const BackdropView& view) {
    // A layer that is skipped doesn't draw the skies behind it either; they wait for the next call
    // that does.
    if (picture >= 1) {
        Place(picture, layer, view);
        DrawCopies(picture, layer);
    }
}

Layer FarForest(int picture) {
    constexpr LayerHeight kDistant{1600, 1400};
    switch (picture) {
    case 91:
        return {1.2f, 0.27, kDistant, 320, 0};
    case 173:
        return {1.3f, 0.25, kDistant, 320, 0};
    case 178:
        return {1.2f, 0.3, kFar.height, 320, 0};
    case 184:
        return {1.2f, 0.25, kDistant, 320, 0};
    default:
        return kFar;
    }
}

void DrawSurfaceBG_Forest(const Pictures& pictures, const BackdropView& view) {
    Array<Layer, 3> layers{FarForest(pictures[0]), kMiddle, kNear};
    layers[1].mirrored = true;
    // Beside picture 91 the near layer scrolls more slowly. The factor cancels that for the skies:
    // 0.42 / 0.49 / 0.42 is 1 / 0.49, the depth of the usual near layer, unless the picture brings
    // its own parallax.
    if (pictures[0] == 91) {
        layers[2].scale = 1.3f;
        layers[2].parallax = 0.42;
        layers[2].skyDepthFactor = 0.42 / kNear.parallax;
    }
    for (int i = 0; i < layers.Length(); i++) {
        layers[i].drop = DropOf(pictures[i]);
    }

    constexpr int kWaterfalls = 173;
    constexpr int kFirstWaterfallFrame = 251;
    if (pictures[0] < 0) {
        // Without a far picture the skies are still drawn to the depth that kFar would have had,
        // 2.5, before the middle layer goes over them.
        DrawSkiesToDepth(1 / kFar.parallax);
    } else if (pictures[0] == kWaterfalls) {
        // Picture 173 supplies the size and position, while the four pictures from 251 on are what
        // is drawn. Each stays for ten counts, so count 25 shows picture 253.
        Place(kWaterfalls, layers[0], view);
        DrawCopies(kFirstWaterfallFrame + ToInt(GetBackgroundCounter() / 10 % 4), layers[0]);
    } else {
        DrawLayer(pictures[0], layers[0], view);
    }
    DrawLayer(pictures[1], layers[1], view);
    DrawLayer(pictures[2], layers[2], view);
}

void DrawSurfaceBG_Corrupt(const Pictures& pictures, const BackdropView& view) {
    for (int i = 0; i < pictures.Length(); i++) {
        Layer layer = kStandard[i];
        // The far picture decides for the whole set: with 56 there, all three layers are raised by
        // 100.
        layer.drop = pictures[0] == 56 ? -100 : 0;
        layer.mirrored = i == 1;
        DrawLayer(pictures[i], layer, view);
    }
}

void DrawSurfaceBG_Desert(const Pictures& pictures, const BackdropView& view) {
    DrawLayer(pictures[0], kFarDunes, view);
    DrawLayer(pictures[1], kNearDunes, view);
    // Shares the placement of the second picture, so a third one lies directly over it.
    DrawLayer(pictures[2], kNearDunes, view);
}

void DrawSurfaceBG_GoodEvilDesert(const BackdropView& view) {
    // The -1 leaves the third layer out.
    DrawSurfaceBG_Desert({26, 27, -1}, view);
}

void DrawSurfaceBG_Jungle(const Pictures& pictures, const BackdropView& view) {
    constexpr Array<double, 3> kTops{1660.0, 1840.0, 2060.0};
    for (int i = 0; i < pictures.Length(); i++) {
        Layer layer = kStandard[i];
        // Replaces the standard tops of 1500, 1750 and 2000, so these layers sit lower, unless a
        // picture has its own height.
        layer.height.top = kTops[i];
        // The two tables add up: a picture 59 here would be raised by 200 + 550 = 750 pixels.
        layer.drop = DropOf(pictures[i]) + DrawSurfaceBG_GetLayerYOffset(pictures[i]);
        layer.mirrored = i == 1;
        DrawLayer(pictures[i], layer, view);
    }
}

void DrawSurfaceBG_Hallow(const Pictures& pictures, const BackdropView& view) {
    Layer far = kFar;
    // Ends the first stretch of skies at depth 1.2 / 0.4 = 3 instead of 2.5, if the picture keeps
    // the standard parallax.
    far.skyDepthFactor = 1.2;
    DrawLayer(pictures[0], far, view);
    DrawLayer(pictures[1], kMiddle, view);
    DrawLayer(pictures[2], kNear, view);
}

void DrawSurfaceBG_Snow(const Pictures& pictures, const BackdropView& view) {
    for (int i = 0; i < pictures.Length(); i++) {
        Layer layer = kStandard[i];
        layer.drop = DrawSurfaceBG_GetLayerYOffset(pictures[i]);
        DrawLayer(pictures[i], layer, view);
    }
}

void DrawSurfaceBG_Crimson(const Pictures& pictures, const BackdropView& view) {
    Layer far = kFar;
    if (!gameMenu()) {
        // Applies in a world only; on the menu the far layer keeps its fixed height.
        far.drop = pictures[0] == 105 ? 50 : pictures[0] == 174 ? -350 : 0;
    }
    DrawLayer(pictures[0], far, view);
    DrawLayer(pictures[1], kMiddle, view);

    if (pictures[2] != 175) {
        DrawLayer(pictures[2], kNear, view);
        return;
    }
    // Picture 175 is moved after Place, so DrawLayer can't be used for it. The additional copy
    // makes up on the right for the shift to the left.
    Place(pictures[2], kNear, view);
    bgStartX -= 1000;
    bgLoops++;
    bgTopY -= 400;
    DrawCopies(pictures[2], kNear);
}

struct GlowingLayer {
    Layer layer;
    Vector3 glow;
    float strength;
    float pulseDivisor;
};

/// The mushrooms' own flickering light, wherever it is brighter than the sky's.
Color GlowingTint(const GlowingLayer& mushrooms) {
    const Color lit = ColorOfSurfaceBackgroundsModified;
    // The random part runs from about 0.03 to 0.04 and is drawn anew for each layer. The other
    // part follows mouseTextColor: at 190 it is 80 / 5000 = 0.016, or 0.027 with the near layer's
    // divisor of 3000.
    const float flicker = rand().Next(28, 42) * 0.001f + (270 - mouseTextColor) / mushrooms.pulseDivisor;
    // Blue takes the whole flicker, green half of it and red none. At full alpha and strength 0.5,
    // a blue of 0.9 comes to about 115 before the flicker.
    const Vector3 glow = (mushrooms.glow + Vector3(0, flicker / 2, flicker)) * (lit.A * mushrooms.strength);
    // Takes the stronger of the two lights rather than their sum, with the glow held to 255.
    const auto brighter = [](int channel, float own) { return Max(channel, Min(ToInt(own), 255)); };
    return {brighter(lit.R, glow.X), brighter(lit.G, glow.Y), brighter(lit.B, glow.Z), int{lit.A}};
}

void DrawSurfaceBG_Mushroom(const Pictures& pictures, const BackdropView& view) {
    constexpr Array<GlowingLayer, 3> kLayers{
        GlowingLayer{{1.25f, 0.4, {1800, 1400}, 320, 0}, {0.3f, 0.45f, 0.9f}, 0.5f, 5000},
        GlowingLayer{{1.32f, 0.43, {1950, 1675}, 400, -80}, {0.3f, 0.525f, 0.9f}, 0.625f, 5000},
        GlowingLayer{{1.36f, 0.49, {2100, 1950}, 480, -120}, {0.375f, 0.6f, 0.9f}, 0.75f, 3000}};
    for (int i = 0; i < pictures.Length(); i++) {
        // Place is called without DrawLayer's test for numbers below 1, so all three entries must
        // be real pictures.
        Place(pictures[i], kLayers[i].layer, view);
        if (IsSurfaceInView()) {
            DrawLayerCopies(pictures[i], bgTopY, GlowingTint(kLayers[i]));
        }
    }
    // The layers draw skies only down to their own depths, so this last call adds the nearer ones
    // in front of the mushrooms.
    DrawSkiesToDepth(1);
}

} // namespace

// The four forests share one function and differ only in their sets of pictures. A style without a
// case draws nothing here, not even the skies.
void DrawBiomeLayers(int style, const BackdropView& view) {
    switch (style) {
    case BackdropStyle::Forest1:
        return DrawSurfaceBG_Forest(treeBGSet1, view);
    case BackdropStyle::Forest2:
        return DrawSurfaceBG_Forest(treeBGSet2, view);
    case BackdropStyle::Forest3:
        return DrawSurfaceBG_Forest(treeBGSet3, view);
    case BackdropStyle::Forest4:
        return DrawSurfaceBG_Forest(treeBGSet4, view);
    case BackdropStyle::Corruption:
        return DrawSurfaceBG_Corrupt(corruptBG, view);
    case BackdropStyle::Desert:
        return DrawSurfaceBG_Desert(desertBG, view);
    case BackdropStyle::TaintedDesert:
        return DrawSurfaceBG_GoodEvilDesert(view);
    case BackdropStyle::Jungle:
        return DrawSurfaceBG_Jungle(jungleBG, view);
    case BackdropStyle::Hallow:
        return DrawSurfaceBG_Hallow(hallowBG, view);
    case BackdropStyle::Snow:
        return DrawSurfaceBG_Snow(snowBG, view);
    case BackdropStyle::Crimson:
        return DrawSurfaceBG_Crimson(crimsonBG, view);
    case BackdropStyle::Mushroom:
        return DrawSurfaceBG_Mushroom(mushroomBG, view);
    default:
        // The ocean is one of the distant pictures.
        break;
    }
}

} // namespace sod::Main
