/*
 * Finishes a frame once the scene is drawn, with one ending each for the menus, the fullscreen map
 * and the interface over the world. Each ending enters the interface camera first and leaves it
 * with SetupRenderingUI(false). The helpers open and close batches of their own on the shared
 * spriteBatch, so none may be open when they are called. Release flags for the mouse are written
 * late, after the drawing code that reacts to clicks.
 */
#include "render/scene/FrameEndings.h"

#include "framework/graphics/SpriteViewMatrix.h"
#include "framework/platform/sessions/MPSessionManager.h"
#include "framework/runner/XNAEmberRunner.h"
#include "framework/runner/XNAWorldCameraSettings.h"
#include "game/controls/PlayerInput.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/items/PopupText.h"
#include "game/state/CaptureManager.h"
#include "game/state/Menu.h"
#include "game/state/TimeLogger.h"
#include "game/state/View.h"
#include "interface/core/GUIInstance.h"
#include "interface/hud/GUIControlsBanner.h"
#include "interface/hud/GUIReturnToTouch.h"
#include "interface/map/GUIMap.h"
#include "interface/menus/GUIControllerDisconnected.h"
#include "interface/menus/GUIWorldOperationProgress.h"
#include "interface/overlays/Cursors.h"
#include "interface/overlays/FrameRate.h"
#include "interface/overlays/InterfaceLayers.h"
#include "interface/overlays/MouseText.h"
#include "interface/overlays/ScreenKeys.h"
#include "render/effects/FilterManager.h"
#include "render/scene/DrawSteps.h"
#include "render/scene/DrawTimings.h"
#include "render/scene/FloatingTexts.h"
#include "render/scene/SceneState.h"

namespace sod::Main {
namespace {

// Each call needs a later SetupRenderingUI(false), which the endings make themselves.
void EnterInterfaceCamera() {
    XNAEmberRunner::SetupRenderingUI(true);
    Deref(MPSessionManager::Instance).UpdateUI();
}

void DrawControllerNotices() {
    GUIInstance& gui = Deref(GUIInstance::Active);
    if (ScreenKeys::AreShown()) {
        // They have the gamepad to themselves.
        gui.GUIControlsBanner->AllActions.Clear();
    }
    gui.GUIControlsBanner->Draw();
    ScreenKeys::Draw();
    gui.GUIControllerDisconnected->Draw();
}

/// What lies over the menus and the map alike.
void DrawNoticesAndCursor() {
    GUIInstance& gui = Deref(GUIInstance::Active);
    gui.GUIReturnToTouch->Draw(false);
    DrawControllerNotices();

    spriteBatch->Begin();
    gui.GUIWorldOperationProgress->Draw();
    spriteBatch->End();

    // The cursor comes last, to lie over everything else, and in a batch of its own because it
    // follows the interface scale, unlike the progress display above.
    BeginBatch(*spriteBatch, UIScaleMatrix);
    DrawInterface_36_Cursor();
    spriteBatch->End();
}

void NoteReleasedButtons() {
    // A flag that is true means the button was up in this frame, so a press in the next one is a
    // new click. Written before the interface has run, it would already be false for a fresh
    // press, and the click would be lost.
    mouseLeftRelease() = !mouseLeft();
    mouseRightRelease() = !mouseRight();
}

void DrawTextsOverWorld() {
    BeginBatch(*spriteBatch, UIScaleMatrix);
    TimeLogger::DetailedDrawReset();
    DrawPlayerChatBubbles();
    spriteBatch->End();

    BeginBatch(*spriteBatch, GameViewMatrix.ZoomMatrix());
    DrawCombatTexts();
    const float popupScale = PopupText::TargetScale();
    // A target scale of 0 is passed on as 1; any other, such as 1.5, goes through unchanged.
    DrawItemTextPopups(popupScale == 0 ? 1 : popupScale);
    PlayerInput::SetZoom_UI();
    spriteBatch->End();

    BeginBatch(*spriteBatch, UIScaleMatrix);
    DrawNetplayStatusText();
    DrawFPS();
    spriteBatch->End();
}

void DrawInterfacePass(const GameTime& gameTime) {
    DrawTextsOverWorld();

    BeginBatch(*spriteBatch, GameViewMatrix.ZoomMatrix());
    PlayerInput::SetZoom_World();
    DrawBlackFadeIn();
    spriteBatch->End();
    spriteBatch->Flush();

    // DoDraw picked this ending while the map was closed. Asking again keeps the interface off a
    // map that has been opened since.
    if (!mapFullscreen()) {
        DrawIgnoringErrors([&] { DrawInterface(gameTime); });
    }
    DrawControllerNotices();
    TimeLogger::DetailedDrawTime(DrawTiming::Interface);
}

/// Camera mode lies over the world and the map alike.
void RunCameraMode() {
    CaptureManager& capture = CaptureManager::Instance();
    PlayerInput::SetZoom_Unscaled();
    spriteBatch->Begin();
    capture.Update();
    // Asked after Update, so that camera mode appears or disappears in the same frame in which
    // Update switches it.
    if (capture.Active()) {
        capture.Draw(*spriteBatch);
    }
    spriteBatch->End();
}

} // namespace

void FinishFrameWithMenus() {
    EnterInterfaceCamera();
    Deref(Deref(XNAEmberRunner::_instance).WorldCameraSettings).MagnifyActive = false;

    // The menu ends the batch itself.
    BeginBatch(*spriteBatch, UIScaleMatrix);
    DrawMenu();
    TimeLogger::EndDrawFrame();

    DrawNoticesAndCursor();
    NoteReleasedButtons();
    Filters::Scene->UpdateFilters();
    XNAEmberRunner::SetupRenderingUI(false);
}

void FinishFrameWithMap() {
    Player& user = LocalPlayer();
    // With the map up, toggling the inventory closes the map.
    if (user.talkNPC >= 0 || user.sign >= 0 || (playerInventory() && !CaptureManager::Instance().Active())) {
        // talkNPC and sign are indices, so 0 already counts as a conversation or an open sign, and
        // a negative number means none. An open inventory is left alone while camera mode is
        // active.
        user.ToggleInv();
    }

    EnterInterfaceCamera();
    Deref(GUIInstance::Active).GUIMap->DrawMap();
    // A batch is still open when DrawMap returns, and must be closed before the next can begin.
    spriteBatch->End();

    BeginBatch(*spriteBatch, UIScaleMatrix);
    PlayerInput::SetZoom_UI();
    DrawFPS();
    DrawPlayerChat();
    DrawPendingMouseText(false);
    PlayerInput::SetZoom_Unscaled();
    spriteBatch->End();

    // Stops the frame's timing before camera mode and the notices, whereas the interface ending
    // stops it after camera mode.
    TimeLogger::EndDrawFrame();
    RunCameraMode();

    DrawNoticesAndCursor();
    XNAEmberRunner::SetupRenderingUI(false);
    mouseLeftRelease() = !mouseLeft();
}

void FinishFrameWithInterface(const GameTime& gameTime) {
    EnterInterfaceCamera();
    // Hiding the interface skips the whole pass, including chat bubbles, combat texts and the
    // fade, but camera mode below still runs.
    if (hideUI()) {
        maxQ = true;
    } else {
        DrawInterfacePass(gameTime);
    }
    RunCameraMode();

    XNAEmberRunner::SetupRenderingUI(false);
    TimeLogger::DetailedDrawTime(DrawTiming::FrameEnd);
    NoteReleasedButtons();
    ReleaseStackSplit();
    TimeLogger::EndDrawFrame();
}

} // namespace sod::Main
