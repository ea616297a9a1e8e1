/*
 * Changes the size of the picture and the full-screen state, and brings along what depends on
 * them. The public functions for size and full screen meet in SetDisplayMode, which makes the size
 * even, toggles full screen if it differs, and calls Resize only for a possible size that is new.
 * Resize sets the dimensions and the back buffer before it renews the interface scale, the
 * lighting, the render targets and the layouts.
 */
#include "game/state/DisplayMode.h"

#include "app/startup/Startup.h"
#include "engine/Application.h"
#include "framework/runner/Game.h"
#include "game/chat/ChatMonitor.h"
#include "game/controls/PlayerInput.h"
#include "game/saves/Preferences.h"
#include "game/state/DeviceSettings.h"
#include "game/state/FrameState.h"
#include "game/state/GameEvents.h"
#include "game/state/GameplayUpdates.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/RenderState.h"
#include "game/world/light/Lighting.h"
#include "interface/elements/UserInterface.h"
#include "render/scene/Frame.h"

namespace sod::Main {
namespace {

constexpr int kLargestSide = 16384;

void SetBackBuffer(int width, int height) {
    graphics->PreferredBackBufferWidth = width;
    graphics->PreferredBackBufferHeight = height;
    graphics->ApplyChanges();
}

void Resize(int width, int height) {
    mapTime() = 0;
    renderNow() |= gamePaused;
    screenWidth() = width;
    screenHeight() = height;
    SetBackBuffer(width, height);
    PlayerInput::CacheOriginalScreenDimensions();
    FixUIScale();
    OnResolutionChanged.Raise(Vector2(width, height));
    PendingResolutionWidth = width;
    PendingResolutionHeight = height;
    PlayerInput::CacheOriginalScreenDimensions();
    Lighting::Initialize(true);
    if (!drawToScreen) {
        InitTargets();
    }
    InGameUI.Recalculate();
    MenuUI.Recalculate();
    chatMonitor.OnResolutionChange();
}

} // namespace

void SetDisplayMode(int width, int height, bool fullscreen) {
    screenMaximized = false;
    PlayerInput::RawMouseScale = Vector2::One;
    // Clearing the lowest bit makes both sides even: 1367 becomes 1366.
    width &= ~1;
    height &= ~1;
    if (Deref(graphics).IsFullScreen() != fullscreen) {
        SetBackBuffer(width, height);
        graphics->ToggleFullScreen();
    }
    // A size with an empty side, or with one above the limit, skips Resize, so the screen's
    // dimensions stay as they were.
    const bool possible = Min(width, height) > 0 && Max(width, height) <= kLargestSide;
    if (possible && (width != screenWidth() || height != screenHeight())) {
        Resize(width, height);
    }
    // Turns vertical sync on, and applies the change only if it was off before.
    if (!std::exchange(graphics->SynchronizeWithVerticalRetrace, true)) {
        graphics->ApplyChanges();
    }
}

void SetFullScreen(bool fullscreen) {
    SetDisplayMode(PendingResolutionWidth, PendingResolutionHeight, fullscreen);
}

void SetResolution(int width, int height) {
    SetDisplayMode(width, height, Deref(graphics).IsFullScreen());
}

void FullscreenStartup() {
    SetDisplayMode(Configuration().Get("DisplayWidth", Deref(graphics).PreferredBackBufferWidth),
                   Configuration().Get("DisplayHeight", graphics->PreferredBackBufferHeight), true);
}

void SetSetting_Target60FPS(bool target60FPS) {
    // The frame rate is written only when the choice changes, so setting the same value again
    // leaves it alone.
    if (std::exchange(_target60FPS, target60FPS) != target60FPS) {
        engine::Application::targetFrameRate = target60FPS ? 60 : 30;
    }
}

} // namespace sod::Main
