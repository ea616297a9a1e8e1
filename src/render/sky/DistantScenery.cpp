/*
 * Paints the distant sky and land from back to front, tinted by daylight, moon and weather.
 * DrawSkyBand lays down the overcast, the lightning, the far mountains, the middle clouds, the
 * rainbow, the near mountains, the mist and the front clouds, while DrawBackClouds handles the
 * smallest clouds by itself. The layers share bgScale, bgParallax, bgTopY, bgStartX and bgLoops:
 * each sets them before it draws, and some later steps read what an earlier one left, so the order
 * of calls matters. AnimateOvercast moves the state of the grey layer, which OvercastShare
 * combines with the rain for the tints.
 */
#include "render/sky/DistantScenery.h"

#include "content/assets/SpriteSheets.h"
#include "content/assets/TextureAssets.h"
#include "content/assets/TextureLoaders.h"
#include "framework/graphics/SpriteViewMatrix.h"
#include "game/sky/Cloud.h"
#include "game/state/BackdropStyles.h"
#include "game/state/Backgrounds.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/SceneMetrics.h"
#include "game/state/UserSettings.h"
#include "game/state/View.h"
#include "game/state/Weather.h"
#include "game/state/WorldProgress.h"
#include "game/state/WorldTime.h"
#include "render/scene/DrawSteps.h"
#include "render/sky/AmbientSkyDrawCache.h"
#include "render/sky/LightningBolt.h"
#include "render/sky/SkyBodies.h"
#include "render/sky/SkyColor.h"
#include "render/sky/Twilight.h"

namespace sod::Main {
namespace {

// The scales from which a cloud belongs to the middle and to the front.
constexpr float kMiddleClouds = 1;
// A cloud of exactly this scale belongs to the front. Below it, down to and including
// kMiddleClouds, clouds are in the middle, and still smaller ones are left to DrawBackClouds.
constexpr float kFrontClouds = 1.15f;

constexpr int kFarRow = 0;
constexpr int kNearRow = 1;
constexpr int kNoPicture = -1;
/// How far the two bands of overcast follow the view.
constexpr Array<float, 2> kOvercastParallax{0.09f, 0.12f};

/// From 0 to 1.
float Raininess() {
    // Full from a cloudAlpha of 2/3 on; 0.4 gives 0.6.
    return Min(cloudAlpha * 1.5f, 1.0f);
}

/// Rain falls from a closed grey layer, which gathers with it.
float OvercastShare() {
    // The layer closes before the rain is at its height: a cloudAlpha of 0.4 already gives 1 here,
    // but 0.6 in Raininess. An overcast without rain counts through cloudBGAlpha.
    return Max(cloudBGAlpha, Min(cloudAlpha * 2.5f, 1.0f));
}

/// Clouds hide the stars, the moon and the sun, even while they form: what they let through is the colour of the sky
/// alone. `share` of them does. An overcast hides all that already, and has no such colour.
Color HidingSky(Color color, float share, float y, float nearLight) {
    constexpr float kStarlessSky = 155;
    // With the brighter of green and blue at 155 or more this is 0, at 125 it is 0.5, and at 95 or
    // less it is 1.
    const float darkness = Clamp((kStarlessSky - Max(int{BackdropLight().G}, int{BackdropLight().B})) / 60, 0.0f, 1.0f);
    // The gap is the cover that the cloud's own alpha still lacks. A share of 0.8 and an alpha of
    // 102, which is 0.4, leave 0.4 on a dark night without overcast. A cloud that covers enough by
    // itself gets nothing added.
    const float gap = Max(share - color.A / 255.0f, 0) * Max(darkness, nearLight) * (1 - OvercastShare());
    const Vector3 sky =
        Vector3::Lerp({0.25f, 0.5f, 0.88f}, {0.82f, 0.93f, 0.96f}, Clamp(y / 800 + 0.55f * Raininess(), 0.0f, 1.0f));
    // Colour and alpha are both raised by the gap, so the cloud hides more of what is behind it
    // and shows the sky's colour in its place.
    return Color(color.ToVector4() + Vector4(sky * BackdropLight().ToVector3(), 1) * gap);
}

/// How a batch places things on the screen.
struct Magnified {
    // The zoom leaves this point where it is. Around (400, 300) a zoom of 2 moves (500, 300) to
    // (600, 300).
    Vector2 fixedPoint;
    float zoom = 1;

    Vector2 operator()(Vector2 place) const { return fixedPoint + (place - fixedPoint) * zoom; }
};

/// By a clear night the sky lights the heads of clouds, while their feet stay dark. `depth` is 0 at the top and 1 at
/// the bottom.
Color Moonlit(Color cloud, float depth) {
    const Vector4 light = Vector4::Lerp({3.1f, 2.8f, 2.25f, 1}, {0.9f, 0.9f, 0.95f, 1}, depth);
    // By day, or under a full overcast, the weight is 0 and the cloud keeps its colour. Alpha is
    // multiplied by 1 in either case, so the cover stays the same.
    return Color(cloud.ToVector4() * Vector4::Lerp(Vector4::One, light, Darkness() * (1 - OvercastShare())));
}

/// Draws a cloud in patches of which the moon lights the nearer ones.
void DrawMoonlitCloud(const Cloud& drawn, Vector2 centre, Color color, const Magnified& onScreen) {
    constexpr int kPatch = 20;
    Texture2D& texture = Deref(TextureAssets::Cloud[drawn.type].Value());
    const Vector2 half = Utils::Size(texture) / 2;
    const bool mirrored = drawn.spriteDir == SpriteEffects::FlipHorizontally;
    const float clear = 1 - Raininess();
    // Gives the colour at a corner of a patch, in pixels of the cloud as it appears. Patches that
    // meet ask for the same corners and get the same colours, so no seams show. Full rain takes
    // the glare away.
    const auto lit = [&](int x, int y) {
        const float glare =
            NearSunOrMoon(onScreen(centre + (Vector2(ToFloat(x), ToFloat(y)) - half) * drawn.scale), {}) * clear;
        const Vector4 light = Vector4::Lerp(Vector4::One, {2.8f, 2.6f, 2.2f, 1}, glare);
        return Color(Moonlit(color, ToFloat(y) / ToFloat(texture.Height)).ToVector4() * light);
    };
    for (int y = 0; y < texture.Height; y += kPatch) {
        for (int x = 0; x < texture.Width; x += kPatch) {
            // The last column and row may be smaller: a picture 50 wide gives patches of 20, 20
            // and 10.
            const int right = Min(x + kPatch, texture.Width);
            const int bottom = Min(y + kPatch, texture.Height);
            // The sprite effect flips a patch only within itself, so a mirrored cloud must also
            // take its patches from the other end. With a width of 100 the patch from 0 to 20
            // reads the source from 80 to 100.
            const Rectangle source(mirrored ? texture.Width - right : x, y, right - x, bottom - y);
            spriteBatch->Draw(texture, centre + (Vector2(ToFloat(x), ToFloat(y)) - half) * drawn.scale, source,
                              VertexColors(lit(x, y), lit(right, y), lit(right, bottom), lit(x, bottom)), 0,
                              Vector2::Zero, drawn.scale, drawn.spriteDir);
        }
    }
}

void DrawCloud(const Cloud& drawn, float top, Color light, float opacity, const Magnified& onScreen) {
    Texture2D& texture = Deref(TextureAssets::Cloud[drawn.type].Value());
    const Vector2 origin = Utils::Size(texture) * 0.5f;
    // The scale works about the centre, so X and top name the corner of the unscaled picture.
    const Vector2 centre = Vector2(drawn.position.X, top) + origin;
    const float near = NearSunOrMoon(onScreen(centre), 2 * origin * (drawn.scale * onScreen.zoom));
    // Wisps would only cut the sun in two, and scraps bite pieces out of it: they dissolve before it.
    const float size = Clamp((2 * origin.X * drawn.scale * onScreen.zoom - 140) / 80, 0.0f, 1.0f);
    // A cloud 140 pixels wide or less on the screen has a size of 0, one of 220 or more has 1. Its
    // light counts from an alpha of 0.4 and fully from about 0.73. Both must be high for a cloud
    // to stay whole before the sun.
    const float thickness = size * Clamp(ToFloat(light.A) / 255 * 3 - 1.2f, 0.0f, 1.0f);
    // Far from the sun and moon near is 0 and nothing changes. Right before the sun a scrap by
    // full day is multiplied by 0, while at full Darkness even scraps stay.
    opacity *= MathHelper::Lerp(1, Max(thickness, Darkness()), near);
    // In rain they are lost in the grey layer.
    opacity *= 1 - 0.6f * Raininess();
    // An Alpha of 0.25 is already enough to ask for full hiding, scaled by the opacity.
    const Color color = HidingSky(light * opacity, Min(drawn.Alpha * 4, 1) * opacity, top, near);
    // Patches cost many draws, so they are kept for clouds close to the light in the dark. The
    // others get by with one draw and two colours.
    if (near > 0 && Darkness() > 0.5f) {
        DrawMoonlitCloud(drawn, centre, color, onScreen);
        return;
    }
    // Level, since a tilted underside would show as steps.
    const Color head = Moonlit(color, 0);
    const Color foot = Moonlit(color, 1);
    spriteBatch->Draw(texture, centre, std::nullopt, VertexColors(head, head, foot, foot), 0, origin, drawn.scale,
                      drawn.spriteDir);
}

/// A green sky tints the haze, but not the clouds. Under an overcast single clouds are grey too, and dark in rain.
Color CloudLight() {
    const Vector4 light = MoonlitSky().ToVector4();
    // With green at 0.5 and the stronger of red and blue at 0.45 this is 0.05 * 12 = 0.6. The
    // cloud then goes that far towards a grey as bright as the green, and never farther than 0.85.
    const float greenness = Clamp((light.Y - Max(light.X, light.Z)) * 12, 0.0f, 0.85f);
    const Vector4 white(light.Y, light.Y, light.Y, light.W);
    const Vector4 rainy = Vector4::Lerp({0.78f, 0.82f, 0.88f, 1}, {1.3f, 1.2f, 1.25f, 1}, NightShare());
    // Each factor is 1 when its cause is absent, so overcast, night and rain can be combined in
    // any mixture.
    return Color(Vector4::Lerp(light, white, greenness) *
                 Vector4::Lerp(Vector4::One, {0.7f, 0.69f, 0.7f, 1}, cloudBGAlpha) *
                 Vector4::Lerp(Vector4::One, {0.85f, 0.97f, 1.12f, 1}, NightShare()) *
                 Vector4::Lerp(Vector4::One, rainy, Raininess()));
}

/// Before the mountains a cloud must float over their peaks, or it would cut them off.
float OverThePeaks(const Cloud& drawn, float top, int horizon) {
    constexpr int kLowest = 255;
    constexpr int kFade = 60;
    const float bottom = top + ToFloat(Deref(TextureAssets::Cloud[drawn.type].Value()).Height) * drawn.scale;
    // With the horizon at 600 a cloud whose bottom is at 285 or higher shows fully, at 315 by
    // half, and from 345 downwards not at all. Behind the menus there is no such limit.
    return gameMenu() ? 1 : Clamp((ToFloat(horizon - kLowest) - bottom) / kFade, 0.0f, 1.0f);
}

void DrawNearClouds(bool front, float top, float opacity, int horizon) {
    if (!IsSurfaceInView()) {
        return;
    }
    RestartWorldBatch();
    // Sun and moon are compared with places on the screen, so DrawCloud needs the zoom about the
    // middle of the screen to find where a cloud ends up.
    const Magnified view{Vector2(screenWidth(), screenHeight()) / 2, GameViewMatrix.Zoom().X};
    // They melt into an overcast.
    opacity *= 1 - 0.6f * cloudBGAlpha;
    for (const Cloud& drawn : cloud) {
        if (drawn.active && drawn.scale >= kMiddleClouds && (drawn.scale >= kFrontClouds) == front) {
            // Heights are meant for a screen 600 high: on one of 1200 a Y of 100 becomes 200.
            const float height = top + drawn.position.Y * (screenHeight() / 600.0f);
            if (const float shown = OverThePeaks(drawn, height, horizon); shown > 0) {
                DrawCloud(drawn, height, drawn.cloudColor(CloudLight()), atmo * opacity * shown, view);
            }
        }
    }
}

struct CloudBand {
    // May exceed 1: with 1.5 the band is at full strength from an OvercastShare of 2/3 on.
    float opacity;
    float scale;
    float parallax;
    LayerHeight height;
    /// Behind the menus, too, the ragged heads of its clouds stay above the screen.
    int menuTop;
};

void DrawCloudBand(int index, const CloudBand& band, const BackdropView& view, float cloudOpacity) {
    const int picture = cloudBG[index];
    LoadBackground(picture);
    // By night, too, its folds are to be seen.
    const Vector4 hue = Vector4::Lerp(Vector4::One, {1.6f, 1.75f, 1.8f, 1}, NightShare());
    ColorOfSurfaceBackgroundsModified =
        Color(ColorOfSurfaceBackgroundsBase.ToVector4() * hue) * Min(OvercastShare() * band.opacity, 1);
    bgScale = band.scale;
    bgParallax = ToDouble(band.parallax);
    const float width = bgScale * backgroundWidth[picture];

    // AnimateOvercast lets cloudBGX grow without bound. Whole widths make no difference to a
    // repeating band, so they are dropped; the sign stays with the wind.
    const float drift = std::fmod(cloudBGX[index], width);

    PlaceLayerVertically(view, band.height);
    // Must follow PlaceLayerVertically, since it replaces the height for the menus.
    if (gameMenu()) {
        bgTopY = view.push + band.menuTop;
    }
    // The remainder lies within half a width and the drift within one, so the first copy starts
    // between three widths left of the screen and its left edge. The four extra copies make up for
    // that: with a width of 1000 and a screen of 1920 there are 1 + 4 = 5, which reach 2000 even
    // from -3000.
    bgStartX = ToInt(-1.5f * width - std::remainder(band.parallax * screenPosition().X, width)) + ToInt(drift);
    bgLoops = Div(screenWidth(), ToInt(width)) + 4;

    // Depth is the inverse of parallax: the bands' 0.09 and 0.12 give about 11.1 and 8.3, so the
    // farther band comes first.
    DrawSkiesToDepth(1 / bgParallax);
    for (int i = 0; i < bgLoops; i++) {
        spriteBatch->Draw(TextureAssets::Background[picture].Value(), Vector2(width * i + bgStartX, bgTopY),
                          ColorOfSurfaceBackgroundsModified * cloudOpacity, 0, Vector2::Zero, bgScale);
    }
}

void DrawOvercast(const BackdropView& view, float cloudOpacity) {
    if (OvercastShare() > 0) {
        DrawCloudBand(0, {1, 1.65f, kOvercastParallax[0], {900, 600}, -300}, view, cloudOpacity);
        DrawCloudBand(1, {1.5f, 1.85f, kOvercastParallax[1], {1100, 750}, -310}, view, cloudOpacity);
    }
}

// Expects the colour and the placement of the layer to be set already. A negative picture means
// that the set has nothing in this row.
void DrawSurfaceBG_DrawBackMountainsLayer(int picture) {
    if (picture >= 0) {
        DrawLayerCopies(picture, bgTopY + DrawSurfaceBG_GetLayerYOffset(picture), ColorOfSurfaceBackgroundsModified);
    }
}

Color LightOn(int mountainSet) {
    switch (mountainSet) {
    case MountainSet::Desert:
        return MoonlitLand(BackdropStyle::Desert);
    case MountainSet::Tainted:
        return MoonlitLand(BackdropStyle::Corruption);
    case MountainSet::Crimson:
        return MoonlitLand(BackdropStyle::Crimson);
    default:
        return ColorOfSurfaceBackgroundsBase;
    }
}

void DrawMountainRow(int row, std::initializer_list<int> sets) {
    for (const int set : sets) {
        // While one landscape gives way to another, several sets have an alpha above 0. They are
        // all drawn, the later ones in the list over the earlier.
        if (const float alpha = bgAlphaFarBackLayer()[set]; alpha > 0) {
            const Color light = AtDistance(LightOn(set), 0.25f * ToFloat(row)) * ShownWhileFading(alpha);
            const int picture = MountainPictures(set)[row];
            // The bright copy stands kMoonlitEdge higher and the row itself is then drawn over it,
            // so just a rim along the ridge stays visible. In the other order the rim would cover
            // the mountains.
            if (row == kNearRow && set != MountainSet::Ocean && NightShare() > 0 && picture >= 0) {
                DrawLayerCopies(picture, bgTopY + DrawSurfaceBG_GetLayerYOffset(picture) - kMoonlitEdge,
                                MoonlitRidge(light));
            }
            ColorOfSurfaceBackgroundsModified = light;
            DrawSurfaceBG_DrawBackMountainsLayer(picture);
        }
    }
}

void DrawSurfaceBG_BackMountainsStep1(const BackdropView& view) {
    bgScale = 2;
    bgParallax = 0.15;
    PlaceLayerVertically(view, {1300, 1090});
    DrawSkiesToDepth(1 / bgParallax);
    PlaceLayerHorizontally(ToInt(bgScale * 1024));
    if (gameMenu()) {
        bgTopY = view.push + 100;
    }

    if (IsSurfaceInView()) {
        using namespace MountainSet;
        DrawMountainRow(kFarRow, {Forest1, Forest2, Forest3, Forest4, Desert, Tainted, Snow, Crimson, Hallow});
        DrawSkiesToDepth(5);
    }
}

// Shifts a layer that is already placed. Since it moves bgStartX on from its present value, it may
// run once per placement; the added copy covers the 500 pixels that open up on the right.
void MoveForMenu(const BackdropView& view) {
    if (gameMenu()) {
        bgTopY = view.push + 230;
        bgStartX -= 500;
        bgLoops++;
    }
}

void DrawRainbow(const BackdropView& view) {
    constexpr int kFirstArc = 18;
    constexpr int kSecondArc = 19;
    bgParallax = 0.17;
    bgScale = 1.1f;
    PlaceLayerVertically(view, {1400, 900});
    SetBackgroundOffsets(kFirstArc, view);
    // The vertical placement above is done at a scale of 1.1, the horizontal one and the drawing
    // at 2.2. The copies are thus ToInt(2.2 * 2100 * 1.05) = 4851 pixels apart.
    bgScale *= 2;
    PlaceLayerHorizontally(ToInt(ToDouble(bgScale * 2100) * 1.05));
    MoveForMenu(view);
    DrawSkiesToDepth(1 / bgParallax);
    if (!IsSurfaceInView()) {
        return;
    }

    // Up to the threshold the arcs are invisible. A quarter of the way to the maximum gives 0.25,
    // and from halfway on it stays at 0.5.
    const float strength = Clamp(ToFloat(sceneMetrics().HolyTileCount - SceneMetrics::HallowTileThreshold) /
                                     (SceneMetrics::HallowTileMax - SceneMetrics::HallowTileThreshold),
                                 0.0f, 0.5f);
    const Color base = ColorOfSurfaceBackgroundsBase;
    // The alpha is kept below the strength of the colour, so the arcs brighten the sky more than
    // they cover it. With a base alpha of 255 and a strength of 0.5 it is 102.
    const Color color(base * strength, ToInt(base.A * strength * 0.8f));
    LoadBackground(kFirstArc);
    LoadBackground(kSecondArc);
    for (int i = 0; i < bgLoops; i++) {
        const Vector2 position(bgStartX + bgWidthScaled * i, bgTopY);
        spriteBatch->Draw(TextureAssets::Background[kFirstArc].Value(), position, color, 0, Vector2::Zero, bgScale);
        spriteBatch->Draw(TextureAssets::Background[kSecondArc].Value(), position + Vector2(1900, 100), color, 0,
                          Vector2::Zero, bgScale * 0.9f);
    }
}

/// Every set's near row is spaced like the first forest's. A forest without one must not misplace the others.
void PlaceNearMountains(const BackdropView& view) {
    const int picture = treeMntBGSet1[kNearRow];
    // Without a picture the spacing falls back to ToInt(2.3 * 1024) = 2355 pixels. The lower limit
    // of 1 below keeps a missing width from giving a spacing of 0.
    int width = 1024;
    if (picture >= 0) {
        LoadBackground(picture);
        width = Max(backgroundWidth[picture], 1);
    }
    bgParallax = 0.2;
    bgScale = 2.3f;
    PlaceLayerHorizontally(ToInt(bgScale * width));
    bgLoops += picture == 172 ? 1 : 0;
    PlaceLayerVertically(view, {1400, 1260});
}

/// Tells the creatures of the ambient sky where they meet the sea.
void UpdateOceanWaterLineForAmbience() {
    const bool isLowSea = oceanBG == 28 || oceanBG == 110 || oceanBG == 111 || oceanBG == 209 || oceanBG == 210;
    const int waterLine = isLowSea ? 102 : oceanBG == 283 ? 124 : 0;
    AmbientSkyDrawCache::Instance.SetOceanLineInfo(waterLine * bgScale +
                                                       (bgTopY + DrawSurfaceBG_GetLayerYOffset(oceanBG)),
                                                   bgAlphaFarBackLayer()[MountainSet::Ocean]);
}

// Relies on PlaceNearMountains just before it, since it takes over the scale, the parallax and the
// position without setting them.
void DrawSurfaceBG_BackMountainsStep2(const BackdropView& view) {
    MoveForMenu(view);
    UpdateOceanWaterLineForAmbience();
    DrawSkiesToDepth(1 / bgParallax);
    if (IsSurfaceInView()) {
        using namespace MountainSet;
        DrawMountainRow(kNearRow, {Forest1, Desert, Tainted, Ocean, Snow, Crimson, Hallow, Forest2, Forest3, Forest4});
    }
}

/// In rain the bases of a desert's rocks are lost in mist.
void DrawDesertMist(int horizon) {
    const float strength = 0.5f * Raininess() * atmo * bgAlphaFarBackLayer()[MountainSet::Desert];
    if (strength <= 0 || gameMenu() || !IsSurfaceInView()) {
        return;
    }
    constexpr int kHeight = 130;
    const Vector3 hue = Vector3::Lerp({0.95f, 1, 1.05f}, {0.9f, 1.4f, 2.1f}, NightShare());
    const Color mist = Color(BackdropLight().ToVector3() * hue) * strength;
    const auto band = [](int top, int height, Color above, Color below) {
        spriteBatch->Draw(TextureAssets::MagicPixel.Value(), Rectangle(0, top, screenWidth(), height),
                          Rectangle(0, 0, 1, 1), VertexColors(above, above, below, below), 0, Vector2::Zero);
    };
    // Both parts have the same colour at the horizon, so no edge shows. With the horizon at 700 on
    // a screen 1080 high the mist thickens from 570 to 700 and is even from there to the bottom.
    band(horizon - kHeight, kHeight, Color::Transparent, mist);
    // A horizon below the screen would give a negative height, hence the limit of 0.
    band(horizon, Max(screenHeight() - horizon, 0), mist, mist);
}

} // namespace

// The first number is the picture of the far row, the second that of the near row, to be indexed
// with kFarRow and kNearRow. Some styles of a land have no mountains; callers must be ready for
// kNoPicture.
Array<int, 2> MountainPictures(int set) {
    constexpr Array<int, 2> kNone{kNoPicture, kNoPicture};
    switch (set) {
    case MountainSet::Forest1:
        return treeMntBGSet1;
    case MountainSet::Forest2:
        return treeMntBGSet2;
    case MountainSet::Forest3:
        return treeMntBGSet3;
    case MountainSet::Forest4:
        return treeMntBGSet4;
    case MountainSet::Desert:
        return WorldGen::desertBG != 4 ? Array<int, 2>{23, 22} : kNone;
    case MountainSet::Tainted:
        return {24, 25};
    case MountainSet::Ocean:
        return {kNoPicture, oceanBG};
    case MountainSet::Snow:
        return snowMntBG;
    case MountainSet::Crimson:
        return WorldGen::crimsonBG != 5 ? Array<int, 2>{24, 42} : kNone;
    case MountainSet::Hallow:
        return WorldGen::hallowBG == 3 ? Array<int, 2>{246, 247} : kNone;
    default:
        return kNone;
    }
}

void DrawBackClouds(const BackdropView& view, float cloudOpacity) {
    const int top = ToInt(view.depth * 750 + 830) + ToInt(scAdj);
    for (const Cloud& drawn : cloud) {
        if (drawn.active && drawn.scale < kMiddleClouds) {
            // Distance turns them blue, if there is no rain.
            Color color = drawn.cloudColor(CloudLight());
            const float greyness = 0.75f * Raininess();
            // Red loses most, green less and blue nothing. At a scale of 0.5 in dry weather the
            // factors are 0.4 and 0.675; full rain brings them up to 0.85 and about 0.92.
            color.R = ToByte(color.R * MathHelper::Lerp(drawn.scale * 0.8f, 1, greyness));
            color.G = ToByte(color.G * MathHelper::Lerp((drawn.scale + 1) * 0.5f * 0.9f, 1, greyness));
            // These clouds are zoomed from the top left corner by the background's own matrix,
            // unlike the near ones, which use the game's zoom about the middle.
            DrawCloud(drawn, drawn.position.Y + top, color, cloudOpacity, {{}, BackgroundViewMatrix.Zoom().X});
        }
    }
}

void AnimateOvercast() {
    // At a dayRate of 1 the layer needs 2000 calls to gather or to dissolve.
    cloudBGAlpha = Clamp(cloudBGAlpha + dayRate * (cloudBGActive > 0 ? 0.0005f : -0.0005f), 0.0f, 1.0f);
    // The drift rests while the window is inactive or the game is paused, but the strength above
    // still changes.
    for (int band = 0; IsWindowActive() && !gamePaused && band < cloudBGX.Length(); band++) {
        // The nearer band moves faster: a wind of 0.5 shifts the two by 0.405 and 0.54 pixels per
        // call at a dayRate of 1.
        cloudBGX[band] += windSpeedCurrent * kOvercastParallax[band] * 9 * dayRate;
    }
}

void DrawSkyBand(const BackdropView& view, float cloudOpacity) {
    if (BackgroundEnabled()) {
        DrawOvercast(view, cloudOpacity);
        // Between the overcast and the mountains, so that the bolt stands before the grey layer
        // and the peaks cover its foot.
        DrawLightningBolt(HorizonOf(view));
        DrawSurfaceBG_BackMountainsStep1(view);
    }
    // When backgrounds are enabled, bgTopY is the one that the far mountains have just left, so
    // the middle clouds move with them.
    DrawNearClouds(false, bgTopY + 150, cloudOpacity, HorizonOf(view));

    if (BackgroundEnabled() && sceneMetrics().HolyTileCount >= 1) {
        DrawRainbow(view);
    }
    // Runs even when backgrounds are disabled, because the front clouds below take their height
    // from the bgTopY it sets.
    PlaceNearMountains(view);
    if (BackgroundEnabled()) {
        DrawSurfaceBG_BackMountainsStep2(view);
        DrawDesertMist(HorizonOf(view));
    }
    DrawNearClouds(true, bgTopY * 1.01f - 250, cloudOpacity, HorizonOf(view));
    if (IsSurfaceInView()) {
        DrawHalo(HorizonOf(view));
    }
}

} // namespace sod::Main
