/*
 * Draws one frame, from the splash screen or the opening bookkeeping to the ending that suits the
 * game's state. Draw guards against nesting and calls DoDraw, which runs OpenFrame, then
 * DrawScene, then one of three endings: menus, fullscreen map or interface. SetScene settles the
 * camera, sky colours and lighting first, because the sky, backdrop and world passes that follow
 * read them. The sky and backdrop passes share spriteBatch, and each ends its batch before the
 * next one begins.
 */
#include "render/scene/Frame.h"

#include "app/loop/Pause.h"
#include "app/startup/Splash.h"
#include "content/assets/AssetRepository.h"
#include "engine/input/Input.h"
#include "engine/input/ScreenKeyboard.h"
#include "framework/graphics/GraphicsDevice.h"
#include "framework/graphics/SpriteViewMatrix.h"
#include "framework/platform/users/LocalUsers.h"
#include "framework/runner/OncePerFrame.h"
#include "framework/services/NetMode.h"
#include "game/controls/PlayerInput.h"
#include "game/entities/Item.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/map/WorldMap.h"
#include "game/state/Backgrounds.h"
#include "game/state/CaptureManager.h"
#include "game/state/GameEvents.h"
#include "game/state/InterfaceState.h"
#include "game/state/Menu.h"
#include "game/state/Pulses.h"
#include "game/state/TileSize.h"
#include "game/state/TimeLogger.h"
#include "game/state/View.h"
#include "game/state/WorldSize.h"
#include "game/world/light/Lighting.h"
#include "interface/core/GUIInstance.h"
#include "interface/elements/UserInterface.h"
#include "interface/input/keyboard/GUIKeyboardMappings.h"
#include "interface/map/GUIMap.h"
#include "interface/pages/GUIPageIcons.h"
#include "render/effects/OverlayManager.h"
#include "render/scene/DrawSteps.h"
#include "render/scene/DrawTimings.h"
#include "render/scene/FrameEndings.h"
#include "render/scene/Monoliths.h"
#include "render/scene/PlayerDrawOrder.h"
#include "render/scene/RenderTargetContent.h"
#include "render/scene/SceneCamera.h"
#include "render/scene/SceneState.h"
#include "render/scene/UndergroundBackground.h"
#include "render/scene/WorldLayers.h"
#include "render/sky/SkyBodies.h"
#include "render/sky/SkyColor.h"
#include "render/sky/SurfaceBackground.h"
#include "render/tiles/TileDrawing.h"
#include "render/tiles/WaterfallManager.h"

namespace sod::Main {
namespace {

// White is the neutral tint, which leaves a texture's own colours unchanged.
struct SkyTints {
    Color sun = Color::White;
    Color moon = Color::White;
};

void PrepareContent() {
    if (!gameMenu()) {
        Deref(TilesRenderer).PreparePaintForTilesOnScreen();
    }
    // Preparing one entry may add another.
    for (int i = 0; i < ContentThatNeedsRenderTargets.Count(); i++) {
        ContentThatNeedsRenderTargets[i]->PrepareRenderTarget(Deref(GraphicsDevice::Instance), *spriteBatch);
    }
    TimeLogger::DetailedDrawTime(DrawTiming::RenderTargetContent);

    if (loadMap()) {
        // Cleared before the drawing, so a refresh asked for while DrawToMap runs stays pending
        // for a later frame.
        refreshMap() = false;
        Deref(GUIInstance::Active).GUIMap->DrawToMap();
        TimeLogger::DetailedDrawTime(DrawTiming::MapLoading);
    } else {
        Map().UpdateChunks();
    }

    // Render targets are only touched when the wanted mode and targetSet disagree: drawing to the
    // screen with targets set releases them, drawing through targets without any creates them.
    drawToScreen = Lighting::UpdateEveryFrame();
    if (drawToScreen && targetSet) {
        ReleaseTargets();
    } else if (!drawToScreen && !targetSet) {
        InitTargets();
    }
}

/// So that a log tells where in the game its other lines belong.
void LogScreen() {
    // Stands for "no menu" in the pair below, so it must differ from every value that menuMode can
    // take.
    constexpr int kInWorld = -2;
    static std::pair<int, bool> last{MenuModes::Blank, false};
    const std::pair now(gameMenu() ? menuMode() : kInWorld, engine::ScreenKeyboard::Visible() != nullptr);
    // The primary user is tested first, so other users never overwrite the remembered screen. A
    // line is written only on a change: opening the keyboard in menu 10 logs "Menu 10, typing"
    // once, however long it stays open.
    if (IsPrimaryUser() && std::exchange(last, now) != now) {
        const std::string place = now.first == kInWorld ? "In the world" : fmt::format("Menu {}", now.first);
        Log::Message(place + (now.second ? ", typing" : ""));
    }
}

void TellWhatOpensText() {
    // engine::Input holds a single value of each, so one user has to decide. Otherwise the last
    // view drawn would win.
    if (IsPrimaryUser()) {
        const GUIInstance& gui = Deref(GUIInstance::Active);
        engine::Input::chatKey =
            gameMenu() ? KeyCode::None : gui.GUIKeyboardMappings->ChatToggle->FirstEntry().InputKey;
        engine::Input::clicksOpenText = gameMenu() || LocalPlayer().sign >= 0 || gui.GUIPageIcons->AnyPageSelected();
    }
}

void OpenFrame(const GameTime& gameTime) {
    LogScreen();
    TellWhatOpensText();
    MenuUI.IsVisible = gameMenu() && menuMode() == MenuModes::InterfaceState;
    InGameUI.IsVisible = !gameMenu() && InGameUI.CurrentState() != nullptr;
    PlayerInput::UpdateMainMouse();
    RenewRightClick();
    RefreshPlayerDrawOrder();
    CaptureManager::Instance().DrawTick();
    TimeLogger::NewDrawFrame();
    PrepareContent();

    static OncePerFrame counting;
    // fpsCount advances only when the counter is due, whereas drawsCountedForFPS below advances on
    // every pass through here.
    if (counting.IsDue()) {
        fpsCount++;
        CountTicksInFrame();
    }
    if (!IsWindowActive()) {
        maxQ = true;
    }
    if (!dedServ) {
        UpdateDisplaySettings();
        OnPreDraw.Raise(gameTime);
    }
    drawsCountedForFPS++;
    // Has to be taken before SetScene moves the camera, or the difference between the two
    // positions would no longer show the movement.
    screenLastPosition() = screenPosition();

    AdvanceStackSplit();
    if (myPlayer() >= 0) {
        Player& user = LocalPlayer();
        // The flag is moved, not copied: interface code must set mouseInterface anew in each
        // frame, while lastMouseInterface keeps the answer of the frame before.
        user.lastMouseInterface = std::exchange(user.mouseInterface, false);
    }
    // Counts down to 0 by one a frame. The menus refill it below, so a world is entered with the
    // full count.
    if (mapTime() >= 1) {
        mapTime()--;
    }
    if (gameMenu()) {
        mapTime() = mapTimeMax();
    }
    HoverItem = clearItem;
}

SkyTints SetScene() {
    DoDraw_UpdateCameraPosition();
    CheckMonoliths();
    PlaceSkyGradient();
    SkyTints tints;
    SetBackColor(GatherSkyInfluences(), tints.sun, tints.moon);
    // Must precede DrawSky, which builds its scene area from bgTopY.
    if (gameMenu()) {
        bgTopY = 0;
    }
    ApplyColorOfTheSkiesToTiles();
    UpdateAtmosphereTransparencyToSkyColor();

    // After a jump this lights the whole view up, by the daylight of the place that it now shows.
    TimeLogger::DetailedDrawReset();
    if (!gameMenu()) {
        waterfallManager().FindWaterfalls(false);
        TimeLogger::DetailedDrawTime(DrawTiming::FindWaterfalls);
        RunLayerSchedule();
        ReadyImagesAhead();
    }
    StreamMapSections();

    Deref(GraphicsDevice::Instance).Clear(Color::Black);
    UpdateViewMatrices();
    UpdateSepiaFilter();
    return tints;
}

void DrawSky(const SkyTints& tints) {
    BeginBatch(*spriteBatch, BackgroundViewMatrix.TransformationMatrix());
    TimeLogger::DetailedDrawReset();
    const SceneArea sceneArea = SceneArea::OfScreen(bgTopY);

    // The first batch is ended only in this branch, which opens another in its place. With the
    // fullscreen map it stays open, so the sky overlays below find exactly one open batch either
    // way, though with a different matrix.
    if (!mapFullscreen()) {
        emberMouseOver = false;
        if (IsSurfaceInView()) {
            DrawSkyGradient();
            TimeLogger::DetailedDrawTime(DrawTiming::SkyGradient);
        }
        spriteBatch->End();

        BeginBatch(*spriteBatch, BackgroundViewMatrix.EffectMatrix());
        if (shimmerAlpha != 1) {
            DrawStarsInBackground(sceneArea, false);
        }
        // The view's top edge is turned into a tile row. With worldSurface at 300, a top edge at
        // row 301.5 still shows the sun and moon, and one at row 302 does not.
        if (ToDouble(screenPosition().Y / kTileSize) < worldSurface + 2) {
            DrawSunAndMoon(sceneArea, tints.moon, tints.sun, SmoothedMushroomLightInfluence);
        }
        TimeLogger::DetailedDrawTime(DrawTiming::SunMoonAndStars);
    }

    Overlays::Scene->Draw(*spriteBatch, RenderLayers::Sky);
    spriteBatch->End();
}

/// The backdrop is laid out for the height that its own zoom leaves in view, but reaches across the whole screen.
void DrawBackdrop() {
    // Both values are put back on return, so later passes see the real view. At a height of 1080
    // and a zoom of 1.5, DrawBG lays itself out for 720.
    const ScopedValue height(screenHeight(), ToInt(screenHeight() / BackgroundViewMatrix.Zoom().Y));
    const ScopedValue position(screenPosition(), screenPosition() + BackgroundViewMatrix.Translation());

    const bool flipped = BackgroundViewMatrix.Effects() == SpriteEffects::FlipVertically;
    Matrix matrix = BackgroundViewMatrix.TransformationMatrix();
    // Takes the zoom's own offset out of the matrix. A vertical flip turns the sign of its y part:
    // an offset of (-200, -100) then adds 200 to x and takes 100 from y, instead of adding 100.
    matrix.SetTranslation(matrix.Translation() -
                          BackgroundViewMatrix.ZoomMatrix().Translation() * Vector3(1, flipped ? -1 : 1, 1));

    BeginBatch(*spriteBatch, matrix);
    // Set before DrawBG, so that whatever reads it during that call gets this frame's matrix.
    CurrentFrameFlags::Hacks::CurrentBackgroundMatrixForCreditsRoll = matrix;
    DrawBG();
    spriteBatch->End();
}

/// The weather belongs to the sky: below the surface, the black behind the rock covers it.
void DrawLandscape() {
    DrawBackdrop();
    Overlays::Scene->Draw(*spriteBatch, RenderLayers::Landscape);
    BeginBatch(*spriteBatch, GameViewMatrix.TransformationMatrix());
    DrawBackgroundBlackFill();
    spriteBatch->End();
}

void DrawScene() {
    DrawSky(SetScene());
    DrawLandscape();
    if (gameMenu()) {
        return;
    }
    BeginWorldBatch();
    // Lighting goes on under the fullscreen map, although the world itself is not drawn there.
    DoLightTiles();
    TimeLogger::DetailedDrawReset();
    if (!mapFullscreen()) {
        DrawWorld();
    }
}

void DoDraw(const GameTime& gameTime) {
    // Returns before OpenFrame, so none of its counters and timers move during the splash.
    if (showSplash) {
        DrawSplash();
        TimeLogger::EndDrawFrame();
        return;
    }

    OpenFrame(gameTime);
    // A black frame leaves out the scene only; its ending still runs, and with it the menus or
    // interface.
    if (!StaysBlack()) {
        DrawScene();
    }
    if (gameMenu()) {
        FinishFrameWithMenus();
    } else if (mapFullscreen()) {
        FinishFrameWithMap();
    } else {
        FinishFrameWithInterface(gameTime);
    }
}

} // namespace

void Draw(const GameTime& gameTime) {
    // Update sets the same flag, so a Draw that arrives in the middle of an update or of another
    // Draw does nothing. ScopedValue resets the flag even when drawing throws.
    if (_isDrawingOrUpdating) {
        return;
    }
    const ScopedValue drawing(_isDrawingOrUpdating, true);
    EnsureRenderTargetContent();
    DoDraw(gameTime);
    OnPostDraw.Raise(gameTime);
    // Left until the frame is drawn, so that finished assets come in between frames.
    Deref(Assets).TransferCompletedAssets();
}

} // namespace sod::Main
