/*
 * Picks the landscape that suits the surroundings of the view, fades between landscapes, and draws
 * them from the distant sky to the near hills and fog. `DrawBG` leads a frame: it sets the
 * vertical offset and the base colours, runs the choice and both fades once per tick, and then
 * draws. The shown style, its delay counter and the two sets of opacities last from frame to
 * frame, so the choice has to precede the fades, and both the drawing. The sky gradient and the
 * plain gradient for an area are drawn by separate calls.
 */
#include "render/sky/SurfaceBackground.h"

#include "base/core/SharedValue.h"
#include "content/assets/TextureAssets.h"
#include "content/assets/TextureLoaders.h"
#include "content/ids/GameStateIDs.h"
#include "framework/graphics/Texture2D.h"
#include "game/controls/PlayerInput.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/sky/BackgroundChangeFlashInfo.h"
#include "game/sky/Cloud.h"
#include "game/state/Backgrounds.h"
#include "game/state/SceneMetrics.h"
#include "game/state/TileSize.h"
#include "game/state/TimeLogger.h"
#include "game/state/UserSettings.h"
#include "game/state/Weather.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldProgress.h"
#include "game/state/WorldSize.h"
#include "game/state/WorldTime.h"
#include "game/world/growth/OceanDepths.h"
#include "render/scene/DrawSteps.h"
#include "render/scene/DrawTimings.h"
#include "render/scene/SceneState.h"
#include "render/scene/UndergroundBackground.h"
#include "render/sky/BackdropLayers.h"
#include "render/sky/DistantScenery.h"
#include "render/sky/SkyColor.h"
#include "render/sky/SkyManager.h"
#include "render/sky/Twilight.h"

namespace sod::Main {
namespace {

/// The area whose change of style veils each `BackdropStyle`.
constexpr Array<int, 13> kAreaOfStyle{
    StyleArea::Forest1, StyleArea::Corruption, StyleArea::Desert, StyleArea::Jungle,  StyleArea::Ocean,
    StyleArea::Desert,  StyleArea::Hallow,     StyleArea::Snow,   StyleArea::Crimson, StyleArea::GlowingMushroom,
    StyleArea::Forest2, StyleArea::Forest3,    StyleArea::Forest4};

// Callers divide by this, so a surface of 0 yields 16 instead.
float SurfacePixels() {
    return worldSurface == 0 ? 16 : ToFloat(worldSurface) * kTileSize;
}

/// Half of what the screen has over the 600 rows that the backdrops were laid out for.
float ExtraHeight() {
    return (screenHeight() - 600) * 0.5f;
}

/// Lifts the backdrop as the view climbs, by less in larger worlds.
void AdjustForAltitude() {
    const float height = Min(PlayerInput::_originalScreenHeight, LogicCheckScreenHeight);
    const float top = screenPosition().Y + screenHeight() / 2 - 0.5f * height;
    // Stays 0 until the top of the view enters the highest 15% of the world.
    const float altitude = Max(maxTilesY * 0.15f * kTileSize - top, 0) * 0.00025f;
    const float strength = maxTilesY <= 1200 ? -500 : maxTilesY <= 1800 ? -300 : -150;
    // The test avoids a division by zero when the lower edge of the view is at height 0. With that
    // edge at the surface, no altitude and a world 1200 tiles high, the result is 0.45 * -500 =
    // -225.
    scAdj = top + height == 0
                ? 0
                : ToFloat(worldSurface) * kTileSize / (top + height) * (0.45f - altitude * altitude) * strength;
}

int ForestStyleAt(int x) {
    if (x < treeX[0]) {
        return BackdropStyle::Forest1;
    }
    // A stretch whose picture equals the first one's is passed over, and its columns fall to the
    // tests that follow.
    if (WorldGen::treeBG1 != WorldGen::treeBG2 && x < treeX[1]) {
        return BackdropStyle::Forest2;
    }
    if (WorldGen::treeBG1 != WorldGen::treeBG3 && x < treeX[2]) {
        return BackdropStyle::Forest3;
    }
    return WorldGen::treeBG1 == WorldGen::treeBG4 ? BackdropStyle::Forest1 : BackdropStyle::Forest4;
}

/// The backdrop of the hallow or the evil that the player stands in.
std::optional<int> TaintedStyle(const Player& user) {
    if (user.ZoneHallow()) {
        return BackdropStyle::Hallow;
    }
    // Where both evils are near, the more numerous tiles decide, and a tie goes to the corruption.
    if (user.ZoneCorrupt() && sceneMetrics().BloodTileCount <= sceneMetrics().EvilTileCount) {
        return BackdropStyle::Corruption;
    }
    if (user.ZoneCorrupt() || user.ZoneCrimson()) {
        return BackdropStyle::Crimson;
    }
    return std::nullopt;
}

/// A style must be wanted for a while before it is shown, so that the backdrop does not flicker at a border.
void ChooseStyle() {
    // Behind the menus, a worker may be replacing the land that the player last stood in.
    const int wanted = !gameMenu() ? GetPreferredBGStyleForPlayer()
                       : dayTime   ? BackdropStyle::Forest1
                                   : BackdropStyle::Corruption;
    const bool plain = wanted == BackdropStyle::Forest1;
    backgroundLayerTransitionSpeed = 0.05f;
    // Below 0 the counter is a rest after a switch. Above 0 it counts the ticks on which some
    // other style was wanted, and ticks that agree with the shown style take it back down.
    // Starting from 0, the plain forest needs 61 such ticks; other styles need 31, and a rest of
    // 60 follows them.
    if (bgDelay() < 0) {
        bgDelay()++;
    } else if (wanted == bgStyle()) {
        bgDelay() = Max(bgDelay() - 1, 0);
    } else if (++bgDelay() > (plain ? 60 : 30)) {
        bgDelay() = plain ? 0 : -60;
        bgStyle() = wanted;
    }

    // Menus skip the delay and fade more slowly, in 50 steps instead of 20.
    if (gameMenu()) {
        backgroundLayerTransitionSpeed = 0.02f;
        bgStyle() = ReadShared(WorldGen::drunkWorldGen) ? BackdropStyle::Mushroom : wanted;
    }
    // Comes last so that it overrides the delay and the menu alike. A speed of 1 completes the
    // fades in one step.
    if (instantBGTransitionCounter() >= 1) {
        instantBGTransitionCounter()--;
        bgStyle() = wanted;
        backgroundLayerTransitionSpeed = 1;
    }
}

// Several styles share a set of mountains, and for the jungle and the hallow the world's chosen
// picture decides. Styles without a case get those of the first forest.
int MountainsOf(int style) {
    switch (style) {
    case BackdropStyle::Corruption:
    case BackdropStyle::TaintedDesert:
        return MountainSet::Tainted;
    case BackdropStyle::Desert:
        return MountainSet::Desert;
    case BackdropStyle::Jungle:
        return WorldGen::jungleBG == 5 ? MountainSet::None : MountainSet::Forest1;
    case BackdropStyle::Ocean:
        return MountainSet::Ocean;
    case BackdropStyle::Hallow:
        return WorldGen::hallowBG == 3 ? MountainSet::Hallow : MountainSet::Tainted;
    case BackdropStyle::Snow:
        return MountainSet::Snow;
    case BackdropStyle::Crimson:
        return MountainSet::Crimson;
    case BackdropStyle::Forest2:
        return MountainSet::Forest2;
    case BackdropStyle::Forest3:
        return MountainSet::Forest3;
    case BackdropStyle::Forest4:
        return MountainSet::Forest4;
    default:
        return MountainSet::Forest1;
    }
}

void FadeToward(Array<float, BG_STYLES_COUNT>& alphas, int shown, std::optional<int> alsoShown, float step) {
    for (int i = 0; i < alphas.Length(); i++) {
        // An empty `alsoShown` equals no index. What is shown rises as fast as the others fall,
        // and the clamp lets the step overshoot.
        alphas[i] = Clamp(alphas[i] + (i == shown || i == alsoShown ? step : -step), 0.0f, 1.0f);
    }
}

void SwitchMartianSky(SkyManager& skies) {
    const CustomSky* saucers = skies.Find("Martian");
    const bool invaded = invasionType == InvasionID::MartianMadness && !gameMenu();
    // A sky that is still leaving counts as active. It is therefore told to leave again on each
    // pass until it is gone, and an invasion that starts meanwhile brings it back only after that.
    if (saucers == nullptr || saucers->IsActive() == invaded) {
        return;
    }
    if (invaded) {
        skies.Activate("Martian");
    } else {
        skies.Deactivate("Martian");
    }
}

void DrawBiomeBackdrops(const BackdropView& view) {
    // The style is the index into both the opacities and the table of areas, so their order must
    // agree. During a fade several styles are drawn, the higher numbers on top.
    for (int style = 0; style < kAreaOfStyle.Length(); style++) {
        if (const float alpha = bgAlphaFrontLayer()[style]; alpha > 0) {
            ColorOfSurfaceBackgroundsModified = MoonlitLand(style) * ShownWhileFading(alpha);
            DrawBiomeLayers(style, view);
            // Drawn inside the loop, the veil darkens this style and what lies behind it, but not
            // the styles drawn after it.
            DrawSurfaceBG_DrawChangeOverlay(kAreaOfStyle[style]);
        }
    }
}

float DrawSurfaceBG_GetFogPower() {
    return Max(cloudAlpha, GraveyardVisualIntensity() * 0.92f);
}

// Rain thins its own fog: by day, with `cloudAlpha` and `atmo` at 1, the strength is 0.3, while a
// graveyard intensity of 1 in dry weather gives 0.92.
void DrawFog() {
    constexpr int kFogPicture = 49;
    const float power = DrawSurfaceBG_GetFogPower();
    if (power <= 0 || gameMenu() || !IsSurfaceInView()) {
        return;
    }
    // The hills still show through rain, by night too.
    const float strength = power * atmo * (1 - 0.7f * cloudAlpha) * (1 - 0.6f * NightShare());
    // The picture must be loaded before its size is read below.
    LoadBackground(kFogPicture);
    Texture2D& fog = Deref(TextureAssets::Background[kFogPicture].Value());
    // The division rounds down, so one copy covers the remainder and one is spare: a picture 1024
    // wide on a screen of 1920 is drawn 3 times. `DrawSkyGradient` reads this count and `bgTopY`
    // too, and needs them set anew after this.
    bgLoops = Div(screenWidth(), fog.Width) + 2;
    // Goes from 0 at the top of the world to -200 when the view's top is 600 pixels above the
    // surface. The 210 extra rows below make up for that shift.
    bgTopY = ToInt(ToDouble(screenPosition().Y) / (worldSurface * kTileSize - 600) * -200);
    for (int i = 0; i < bgLoops; i++) {
        spriteBatch->Draw(fog, Rectangle(i * fog.Width, bgTopY, fog.Width, Max(screenHeight() + 210, fog.Height)),
                          BackdropLight() * strength);
    }
}

// The flags of world generation count even in the menu, where `remixWorld` alone does not.
bool HasLandscape() {
    const bool remixed =
        (!gameMenu() && remixWorld) ||
        (ReadShared(WorldGen::remixWorldGen) && (ReadShared(remixWorld) || ReadShared(WorldGen::drunkWorldGen)));
    return !remixed && !mapFullscreen();
}

} // namespace

// The order of the tests is the priority. The zones come from the player, but the ocean and the
// forest's stretch from the tile at the centre of the view.
int GetPreferredBGStyleForPlayer() {
    const Player& user = LocalPlayer();
    const int x = ToInt(screenPosition().X + screenWidth() / 2) / kTileSize;
    const int y = ToInt(screenPosition().Y + screenHeight() / 2) / kTileSize;
    const std::optional<int> tainted = TaintedStyle(user);

    if (WorldGen::oceanDepths(x, y)) {
        // Hallow or evil wins over the ocean, and more than 400 honey blocks turn the shore into
        // jungle.
        return tainted.value_or(sceneMetrics().HoneyBlockCount <= 400 ? BackdropStyle::Ocean : BackdropStyle::Jungle);
    }
    if (user.ZoneGlowshroom()) {
        return BackdropStyle::Mushroom;
    }
    if (user.ZoneDesert()) {
        // The hallow counts as a taint here too, so all three share one desert.
        return tainted ? BackdropStyle::TaintedDesert : BackdropStyle::Desert;
    }
    if (tainted) {
        return *tainted;
    }
    if (user.ZoneJungle()) {
        return BackdropStyle::Jungle;
    }
    return user.ZoneSnow() ? BackdropStyle::Snow : ForestStyleAt(x);
}

void UpdateBGVisibility_BackLayer(std::optional<int> targetBiomeOverride,
                                  std::optional<float> transitionAmountOverride) {
    const int style = targetBiomeOverride.value_or(bgStyle());
    // The mushroom style shows two sets of mountains at once.
    const auto second = style == BackdropStyle::Mushroom ? std::optional<int>(MountainSet::Hallow) : std::nullopt;
    FadeToward(bgAlphaFarBackLayer(), MountainsOf(style), second,
               transitionAmountOverride.value_or(backgroundLayerTransitionSpeed));
}

void UpdateBGVisibility_FrontLayer(std::optional<int> targetBiomeOverride,
                                   std::optional<float> transitionAmountOverride) {
    FadeToward(bgAlphaFrontLayer(), targetBiomeOverride.value_or(bgStyle()), std::nullopt,
               transitionAmountOverride.value_or(backgroundLayerTransitionSpeed));
}

void DrawBG() {
    AdjustForAltitude();
    // Needs `scAdj` from the call above. On a screen 600 high the first part is 1190 at the top of
    // the world and -10 when the view's top is at the surface.
    bgTopY =
        ToInt(ToDouble(ExtraHeight() - screenPosition().Y) / ToDouble(SurfacePixels()) * 1200 + 1190) + ToInt(scAdj);
    // Reading the request also clears it, so the clouds are reset once.
    if (std::exchange(resetClouds, false)) {
        Cloud::resetClouds();
    }
    bgScale = 1;
    ColorOfSurfaceBackgroundsBase = MoonlitSky();
    ColorOfSurfaceBackgroundsModified = BackdropLight();

    // Delays and fades follow ticks and not frames, so they take equally long at any frame rate. A
    // frame without a tick draws the state as it was.
    for (int tick = 0; tick < ticksInFrame; tick++) {
        ChooseStyle();
        UpdateBGVisibility_BackLayer();
        UpdateBGVisibility_FrontLayer();
    }
    DrawIgnoringErrors([] {
        DrawSurfaceBG();
        if (BackgroundEnabled()) {
            DrawUnderworldBackground(false);
        }
    });
    TimeLogger::DetailedDrawTime(DrawTiming::SurfaceBackground);
}

void DrawSkyGradient() {
    Texture2D& gradient = Deref(TextureAssets::Background[background()].Value());
    Rectangle area(bgStartX, bgTopY, gradient.Width, Max(screenHeight(), gradient.Height));
    // The picture slides up as the view sinks, and is stretched so that it still reaches the bottom of the screen.
    area.Height += Max(Max(gradient.Height, screenHeight()) - area.Bottom(), 0);
    // Clouds hide the deep blue overhead, and leave the pale sky above the horizon.
    constexpr float kDeepBlue = 0.36f;
    // From a `cloudAlpha` of two thirds the top 36% of the picture is cut away, 360 rows of 1000,
    // and the rest is stretched over the same area.
    const int top = ToInt(gradient.Height * kDeepBlue * Min(cloudAlpha * 1.5f, 1.0f));
    const Rectangle shown(0, top, gradient.Width, gradient.Height - top);
    // A storm is darkest overhead.
    const Color low = BackdropLight();
    const Color high(
        Vector4(low.ToVector3() * Vector3::Lerp(Vector3::One, {0.5f, 0.56f, 0.68f}, cloudAlpha), low.A / 255.0f));
    for (int i = 0; i < bgLoops; i++) {
        spriteBatch->Draw(gradient, area, shown, VertexColors(high, high, low, low), 0, Vector2::Zero);
        area.X += gradient.Width;
    }
}

void DrawSurfaceBG() {
    SkyManager& skies = Deref(SkyManager::Instance);
    const bool landscape = HasLandscape();
    const float cloudOpacity = skies.ProcessCloudAlpha() * atmo;
    // `DrawBiomeBackdrops` later gets this push less 180: in a plain world 30 becomes -150, and in
    // the menu 180 becomes 0.
    const BackdropView view{
        .depth = ToDouble((ExtraHeight() - (screenPosition().Y + screenHeight() / 2 - 600)) / SurfacePixels()),
        .push = (gameMenu() ? 180 : 0) + (ReadShared(WorldGen::drunkWorldGen) ? -180
                                          : gameMenu()                        ? 0
                                                                              : 30)};

    if (landscape && IsSurfaceInView()) {
        DrawAirBelow();
        DrawTwilight(HorizonOf(view));
        DrawBackClouds(view, cloudOpacity);
    }
    SwitchMartianSky(skies);
    // Starts the frame at the far end, so that the last call below draws whatever depths are still
    // left.
    skies.ResetDepthTracker();
    bgParallax = 0.15;

    if (landscape) {
        if (!ReadShared(WorldGen::drunkWorldGen) && ToDouble(screenPosition().Y / kTileSize) <= worldSurface + 10) {
            DrawSkyBand(view, cloudOpacity);
        }
        if (BackgroundEnabled()) {
            DrawBiomeBackdrops({view.depth, view.push - 180});
        }
        DrawFog();
    }
    // Skies appear even where there is no landscape, but not behind the full map. Coming last,
    // their nearest parts lie over hills and fog, and the batch is left open with the skies' own
    // states.
    if (!mapFullscreen()) {
        skies.DrawRemainingDepth(*spriteBatch);
    }
}

void DrawSurfaceBG_DrawChangeOverlay(int backgroundAreaId) {
    if (const float power = WorldGen::BackgroundsCache.GetFlashPower(backgroundAreaId); power > 0) {
        spriteBatch->Draw(TextureAssets::MagicPixel.Value(), Rectangle(0, 0, screenWidth(), screenHeight()),
                          Color::Black * power);
    }
}

void DrawSimpleSurfaceBackground(Vector2 areaPosition, int areaWidth, int areaHeight) {
    const float surface = ToFloat(worldSurface + 1) * kTileSize;
    // An area 800 high that starts 300 above the surface gets 300 of sky and 500 of black. One
    // that starts below the surface gets no sky.
    const float skyHeight = Clamp(surface - areaPosition.Y, 0.0f, ToFloat(areaHeight));
    const auto skyAt = [&](float y) {
        return Color(Vector4::Lerp(Color(53, 43, 243).ToVector4(), Color(132, 170, 248).ToVector4(), y / surface) *
                     BackdropLight().ToVector4());
    };

    Texture2D* plain = TextureAssets::BlackTile.Value();
    const Color top = skyAt(areaPosition.Y);
    const Color bottom = skyAt(areaPosition.Y + skyHeight);
    // The blend is linear in height, so colours at the two edges are enough, and areas drawn side
    // by side match.
    tileBatch->Draw(plain, Vector4(0, 0, areaWidth, skyHeight), VertexColors(top, top, bottom, bottom));
    if (areaHeight > skyHeight) {
        tileBatch->Draw(plain, Vector4(0, skyHeight, areaWidth, areaHeight - skyHeight), VertexColors(Color::Black));
    }
}

} // namespace sod::Main
