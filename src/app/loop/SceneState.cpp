/*
 * Advances what moves by itself in the scene and prepares a frame's shared values: zoom, sky, map
 * and the black veil. AnimateScenery counts ticks, and CountTicksInFrame turns the count into
 * ticksInFrame, on which the later steps of the frame rely. AdvanceStackSplit belongs before the
 * interface is drawn and ReleaseStackSplit after it, since they share ticksOverdue and divide one
 * countdown between them. Map sections are drawn in slices within a time budget, and a section
 * begun in one frame may be finished in another.
 */
#include "render/scene/SceneState.h"

#include "base/core/Clock.h"
#include "base/core/SharedValue.h"
#include "base/random/FastRandom.h"
#include "content/assets/TextureAssets.h"
#include "content/assets/TextureLoaders.h"
#include "framework/graphics/SpriteViewMatrix.h"
#include "framework/services/NetMode.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/events/LanternNight.h"
#include "game/map/MapHelper.h"
#include "game/sky/SceneRequests.h"
#include "game/state/Backgrounds.h"
#include "game/state/FrameTimers.h"
#include "game/state/GameRandom.h"
#include "game/state/Pulses.h"
#include "game/state/SceneMetrics.h"
#include "game/state/TileSize.h"
#include "game/state/TimeLogger.h"
#include "game/state/UserSettings.h"
#include "game/state/View.h"
#include "game/state/Weather.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldSize.h"
#include "game/state/WorldTime.h"
#include "game/world/tiles/WorldSections.h"
#include "interface/core/GUIInstance.h"
#include "interface/input/cursors/Cursor.h"
#include "interface/input/cursors/XNAUIInputLayer.h"
#include "interface/input/keyboard/GUIKeyboardMappings.h"
#include "interface/input/keyboard/KeyboardInput.h"
#include "interface/map/GUIMap.h"
#include "render/effects/FilterManager.h"
#include "render/npc/DrawNPCs.h"
#include "render/scene/DrawSteps.h"
#include "render/scene/DrawTimings.h"
#include "render/scene/PlayerDrawOrder.h"
#include "render/sky/DistantScenery.h"

namespace sod::Main {
namespace {

int _flickerTicks = 0;

constexpr int kBlack = 255;
constexpr int kFadePerTick = 25;

void DrawPendingMapSections(GUIMap& map) {
    WorldSections& sections = Deref(sectionManager());
    const int budgetMilliseconds =
        loadMapLock() ? MapHelper::drawMapLoadingLoopMilliseconds : MapHelper::drawLoopMilliseconds;
    const Stopwatch watch = Stopwatch::StartNew();

    bool startedAny = false;
    // CurrentMapSection does one slice per call and returns false when done. It is kept between
    // frames, and a section already begun is finished even if none are left to start. Time is
    // checked between slices only, so the last one may overrun the budget.
    while ((sections.mapSectionsLeft >= 1 || sections.CurrentMapSection) &&
           watch.Elapsed().TotalMilliseconds() < budgetMilliseconds) {
        int x = 0;
        int y = 0;
        if (sections.CurrentMapSection) {
            if (!sections.CurrentMapSection()) {
                sections.CurrentMapSection = nullptr;
            }
        } else if (sections.GetNextMapDraw(LocalPlayer().position, x, y)) {
            sections.CurrentMapSection = map.DrawToMap_Section_Sliced(x, y);
            startedAny = true;
        } else {
            break;
        }
    }

    // The lock is lifted by the first pass that neither starts a section nor leaves one open.
    if (loadMapLock() && !startedAny && !sections.CurrentMapSection) {
        WriteShared(loadMapLock(), false);
        loadMapSections() = false;
    }
    TimeLogger::DetailedDrawTime(DrawTiming::MapSections);
}

void ApplyMapUpdates(GUIMap& map) {
    // Outside an active window, a game that is not a client's draws only when cells have changed.
    // updateMap then stays set, so the update is made in full once the window is active again.
    if (IsWindowActive() || NetClientOnly()) {
        if (std::exchange(refreshMap(), false)) {
            Deref(sectionManager()).ClearMapDraw();
        }
        map.DrawToMap();
        updateMap() = false;
    } else if (MapHelper::changedCells.Mine().numUpdateTile >= 1) {
        map.DrawToMap();
    }
    TimeLogger::DetailedDrawTime(DrawTiming::MapUpdate);
}

/// Renews the seed of tile flicker in every fifth tick.
void RenewFlicker() {
    if (_flickerTicks == 0) {
        TileFrameSeed = Utils::RandomNextSeed(TileFrameSeed);
    }
    _flickerTicks = (_flickerTicks + 1) % 5;
}

void GatherClouds() {
    // At dayRate 1 the clouds need 2000 ticks from 0 to 1, and in the menu 100.
    const float step = Max(dayRate, 1) * 0.0005f * (gameMenu() ? 20 : 1);
    const float target = raining ? maxRaining : 0;
    cloudAlpha = cloudAlpha > target ? Max(cloudAlpha - step, target) : Min(cloudAlpha + step, target);
}

void AdvanceMagmaFrame() {
    // Eight ticks per picture and three pictures make a cycle of 24 ticks.
    if (++magmaBGFrameCounter >= 8) {
        magmaBGFrameCounter = 0;
        magmaBGFrame = (magmaBGFrame + 1) % 3;
    }
}

void PulseEssenceScale() {
    essScale += essDir * 0.01f;
    if (essScale > 1) {
        essScale = 1;
        essDir = -1;
    } else if (essScale < 0.7f) {
        essScale = 0.7f;
        essDir = 1;
    }
}

void AdvanceSunCircle() {
    constexpr float kFullTurn = 6.285f;
    sunCircle() += 0.01f;
    if (sunCircle() > kFullTurn) {
        sunCircle() -= kFullTurn;
    }
}

void EaseMushroomLight() {
    float& influence = SmoothedMushroomLightInfluence;
    // A whole number on purpose of the steps below: anything under MushroomTileMax counts as 0 and
    // lets the light fade in 50 ticks, while the full count brings it up in 100.
    const int strength = sceneMetrics().MushroomTileCount / SceneMetrics::MushroomTileMax;
    if (strength < 1) {
        influence -= 0.02f;
    } else if (influence < strength) {
        influence += 0.01f;
    }
    influence = Clamp(influence, 0.0f, 1.0f);
}

/// Ticks since the last frame, and those by which a held button's next split comes late.
int ticksSinceFrame = 0;
int ticksOverdue = 0;

bool HasPressBegun() {
    const Cursor* cursor = Deref(XNAUIInputLayer::Instance).GetUICursor();
    return (cursor != nullptr && cursor->Down && !cursor->WasDown) ||
           (Deref(GUIInstance::Active).GUIKeyboardMappings->KeyboardEnabled() &&
            (KeyboardInput::GetKeyDown(KeyCode::Mouse0) || KeyboardInput::GetKeyDown(KeyCode::Mouse1)));
}

// Shortens the delay while stackSplit stays above 0. The steps from 7 down to 2 take 30, 25, 20,
// 15 and 10 calls, 100 in all; after that a step comes every 5 calls. superFastStack is held at 0
// for the first ten steps, so it grows from the 130th call on.
void SpeedUpStackSplit() {
    constexpr int kSlowestDelay = 7;
    constexpr int kFastestDelay = 2;
    if (stackSplit() == 0) {
        timesTriedToFastStack() = 0;
        stackCounter() = 0;
        stackDelay() = kSlowestDelay;
        superFastStack() = 0;
        return;
    }

    const bool stillSpeedingUp = stackDelay() > kFastestDelay && stackDelay() <= kSlowestDelay;
    const int framesPerStep = stillSpeedingUp ? 5 * (stackDelay() - 1) : 5;
    if (++stackCounter() < framesPerStep) {
        return;
    }

    if (--stackDelay() < kFastestDelay) {
        stackDelay() = kFastestDelay;
        superFastStack()++;
    }
    if (timesTriedToFastStack() < 10) {
        superFastStack() = 0;
    }
    timesTriedToFastStack()++;
    stackCounter() = 0;
}

} // namespace

void AnimateScenery() {
    ticksSinceFrame++;
    RenewFlicker();
    GatherClouds();
    AnimateOvercast();
    AdvanceMagmaFrame();
    if (!gamePaused) {
        PulseEssenceScale();
        AnimateWOFBody();
    }
    AnimateInfernoRings();
    AnimateAfterimages();
}

void AnimateView() {
    AdvanceSunCircle();
    EaseMushroomLight();
    if (BlackFadeIn() >= 1) {
        BlackFadeIn() -= kFadePerTick;
    }
}

void CountTicksInFrame() {
    constexpr int kMost = 4;
    // Ticks beyond four are dropped, not carried over, so a long stall does not end in a leap.
    ticksInFrame = Min(std::exchange(ticksSinceFrame, 0), kMost);
}

// Catches up on splits when a frame spans several ticks. With four ticks, stackSplit at 1 and a
// delay of 3, three ticks are overdue at two per split: turnsInFrame is 2, and the tick left over
// shortens the next countdown in ReleaseStackSplit.
void AdvanceStackSplit() {
    ticksOverdue = 0;
    // Between two quick clicks there may be no frame without either.
    if (HasPressBegun()) {
        stackSplit() = 0;
    }
    for (int tick = 0; tick < ticksInFrame; tick++) {
        SpeedUpStackSplit();
        // The last tick counts once the interface has been drawn.
        if (tick > 0 && stackSplit() > 1) {
            stackSplit()--;
        } else if (tick > 0 && stackSplit() == 1) {
            ticksOverdue++;
        }
    }
    const int ticksPerSplit = Max(stackDelay() - 1, 1);
    turnsInFrame = 1 + ticksOverdue / ticksPerSplit;
    splitsInFrame = turnsInFrame * (1 + superFastStack());
    ticksOverdue %= ticksPerSplit;
}

void ReleaseStackSplit() {
    // The frame in which a button is let go still counts as held, here as with WasDown, so its
    // split is not lost.
    const bool secondButton = Deref(GUIInstance::Active).GUIKeyboardMappings->KeyboardEnabled() &&
                              (KeyboardInput::GetKey(KeyCode::Mouse1) || KeyboardInput::GetKeyUp(KeyCode::Mouse1));
    const Cursor* cursor = Deref(XNAUIInputLayer::Instance).GetUICursor();
    if (cursor == nullptr || !(cursor->Down || cursor->WasDown || secondButton)) {
        stackSplit() = 0;
    }
    if (stackSplit() >= 1 && ticksInFrame > 0) {
        stackSplit() = Max(stackSplit() - 1 - ticksOverdue, 0);
        if (stackSplit() == 0) {
            preventStackSplitReset() = false;
        }
    }
}

void StreamMapSections() {
    if (!mapEnabled() || loadMap() || !sectionManager()) {
        return;
    }
    GUIMap& map = *Deref(GUIInstance::Active).GUIMap.get();
    if (!gameMenu() || loadMapSections()) {
        DrawPendingMapSections(map);
    }
    if (updateMap()) {
        ApplyMapUpdates(map);
    }
}

void PlaceSkyGradient() {
    LoadBackground(background());
    const int width = backgroundWidth[background()];
    bgParallax = 0.1;
    // The remainder lies within half a width of 0, so the start falls between one width left of
    // the screen and its edge. With width 100 and x 700 it is 30 - 50 = -20. The two extra loops
    // cover the overhang.
    bgStartX = ToInt(-std::remainder(bgParallax * ToDouble(screenPosition().X), width) - width / 2);
    bgStartY = 0;
    bgLoops = Div(screenWidth(), width) + 2;
    bgTopY = gameMenu() ? -200 : ToInt(ToDouble(screenPosition().Y) / (worldSurface * kTileSize - 600) * -200);
}

InfoToSetBackColor GatherSkyInfluences() {
    SceneMetrics& scene = sceneMetrics();
    if (gameMenu()) {
        // The title's sky darkens as its night backdrop fades in.
        constexpr int kNightBackdrop = 1;
        bgDelay() = 1000;
        // Overwrites the scene's own count, so that the corruption influence below comes out as
        // the backdrop's alpha.
        scene.EvilTileCount = ToInt(bgAlphaFrontLayer()[kNightBackdrop] * SceneMetrics::CorruptionTileMax);
    }

    return {.isInGameMenuOrIsServer = gameMenu(),
            .CorruptionBiomeInfluence = ToFloat(scene.EvilTileCount) / SceneMetrics::CorruptionTileMax,
            .CrimsonBiomeInfluence = ToFloat(scene.BloodTileCount) / SceneMetrics::CrimsonTileMax,
            .JungleBiomeInfluence = ToFloat(scene.JungleTileCount) / SceneMetrics::JungleTileMax,
            .MushroomBiomeInfluence = SmoothedMushroomLightInfluence,
            .GraveyardInfluence = GraveyardVisualIntensity(),
            .BloodMoonActive = bloodMoon || scene.BloodMoonMonolith,
            .LanternNightActive = LanternNight::LanternsUp()};
}

void UpdateViewMatrices() {
    // A screen 1.5 times as wide as MinimumZoomComparerX is enlarged by at least 1.5, so it shows
    // no more of the world. The background gets this zoom alone, without the player's.
    ForcedMinimumZoom = Max(1.0f, Max(screenWidth() / MinimumZoomComparerX, screenHeight() / MinimumZoomComparerY));

    const bool upsideDown = !gameMenu() && LocalPlayer().gravDir != 1;
    const SpriteEffects flip = upsideDown ? SpriteEffects::FlipVertically : SpriteEffects::None;
    GameViewMatrix.SetEffects(flip);
    BackgroundViewMatrix.SetEffects(flip);
    BackgroundViewMatrix.SetZoom(Vector2(ForcedMinimumZoom));
    GameViewMatrix.SetZoom(Vector2(ForcedMinimumZoom * Clamp(GameZoomTarget, 1.0f, 2.0f)));
    // Flipping the picture reverses the winding of its triangles; with the usual culling they
    // would vanish.
    Rasterizer = upsideDown ? RasterizerState::CullClockwise : RasterizerState::CullCounterClockwise;
}

void UpdateSepiaFilter() {
    const Filter* sepia = Filters::Scene->Find("Sepia");
    if (sepia == nullptr) {
        return;
    }
    // Generation is asked about first because it may run while the menu is up. Once it ends, the
    // filter stays until the menu is seen.
    if (ReadShared(hungerwildWorld) && WorldGen::generatingWorld) {
        if (!sepia->IsActive()) {
            Filters::Scene->Activate("Sepia");
        }
    } else if (gameMenu() && sepia->IsActive()) {
        Filters::Scene->Deactivate("Sepia");
    }
}

bool StaysBlack() {
    // What a full veil has faded to since the last frame. Set to 280 below, it is 205 after three
    // ticks, just the 255 - 50 required here, so the black lasts as long as ReadyNextImage returns
    // true. The tests before that call keep it from running when the veil is not full.
    const int sinceLastFrame = kBlack - kFadePerTick * (ticksInFrame - 1);
    const Point middle = (screenPosition() + ScreenSize().ToVector2() / 2).ToTileCoordinates();
    if (gameMenu() || mapFullscreen() || hideUI() || BlackFadeIn() < sinceLastFrame ||
        !SceneRequests::ReadyNextImage(middle)) {
        return false;
    }
    BlackFadeIn() = kBlack + kFadePerTick;
    return true;
}

void DrawBlackFadeIn() {
    if (BlackFadeIn() < 1) {
        return;
    }
    // StaysBlack may leave 280, which is more than a colour channel holds.
    const Color veil(0, 0, 0, Min(BlackFadeIn(), kBlack));
    spriteBatch->Draw(TextureAssets::MagicPixel.Value(),
                      Rectangle(-200, -200, screenWidth() + 400, screenHeight() + 400), veil);
}

} // namespace sod::Main
