/*
 * Draws the whole in-game interface as a fixed table of layers, from the bottom one to the top
 * one. For each layer, GameInterfaceLayer::Draw sets the matching input zoom, opens a sprite
 * batch, runs the body and closes the batch; a body that returns false or throws ends the
 * interface for that frame. Some layers draw little or nothing and instead prepare shared state,
 * such as the hover text, the inventory flag and the cursor hint, for the layers after them. The
 * rest are small helpers for interface drawing.
 */
#include "interface/overlays/InterfaceLayers.h"

#include "framework/graphics/RenderStates.h"
#include "framework/graphics/SpriteBatch.h"
#include "framework/graphics/SpriteViewMatrix.h"
#include "framework/runner/GameTime.h"
#include "framework/runner/XNAEmberRunner.h"
#include "framework/runner/XNAUICameraSettings.h"
#include "framework/runner/XNAWorldCameraSettings.h"
#include "game/controls/LockOnHelper.h"
#include "game/controls/PlayerInput.h"
#include "game/entities/Item.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/Slots.h"
#include "game/items/chests/OpenContainer.h"
#include "game/items/recipes/Recipe.h"
#include "game/player/actions/TileUse.h"
#include "game/state/Drawing.h"
#include "game/state/FrameState.h"
#include "game/state/InterfaceState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Palette.h"
#include "game/state/Pulses.h"
#include "game/state/TimeLogger.h"
#include "game/state/View.h"
#include "interface/core/GUIInstance.h"
#include "interface/core/PageCategory.h"
#include "interface/elements/InGameNotificationsTracker.h"
#include "interface/elements/NetDiagnostics.h"
#include "interface/hud/GUIAccessoryInfo.h"
#include "interface/hud/GUIEmotesWindow.h"
#include "interface/hud/GUIHotbar.h"
#include "interface/hud/GUIMultiplayerChat.h"
#include "interface/hud/GUIReturnToTouch.h"
#include "interface/hud/HudContext.h"
#include "interface/input/cursors/XNAUIInputLayer.h"
#include "interface/input/keyboard/GUIKeyboardMappings.h"
#include "interface/input/touch/GUIVirtualInputController.h"
#include "interface/itemslot/ItemSlot.h"
#include "interface/map/GUIMap.h"
#include "interface/menus/GUISettings.h"
#include "interface/navigation/GUIControllerPageRedirect.h"
#include "interface/navigation/pages/GUIControllerDresser.h"
#include "interface/navigation/pages/GUIControllerHairStylist.h"
#include "interface/overlays/ClosePlayersOverlay.h"
#include "interface/overlays/Cursors.h"
#include "interface/overlays/LayerBodies.h"
#include "interface/overlays/MouseText.h"
#include "interface/overlays/NPCDialogue.h"
#include "interface/pages/GUIClothesWindow.h"
#include "interface/pages/GUIHairWindow.h"
#include "interface/pages/GUIPageIcons.h"
#include "interface/pages/GUIRubbleMaker.h"
#include "interface/pages/GUIWiresUI.h"

namespace sod {
namespace {

// Needs an active interface: the pointer is not checked.
GUIInstance& Gui() {
    return *GUIInstance::Active;
}

void DrawInterface_0_InterfaceLogic1() {
    Main::mouseText = false;
    // An item that is being used from the cursor must not be clicked into a slot meanwhile.
    if (Main::LocalPlayer().selectedItem == kCursorSlot && Main::LocalPlayer().itemAnimation > 0) {
        Main::mouseLeftRelease() = false;
    }
}

void DrawInterface_5_GamepadLockOn() {
    LockOnHelper::Draw(*Main::spriteBatch);
}

void DrawInterface_6_TileGridOption() {
    // The grid is left out only when the keyboard is enabled and there is no world cursor to
    // centre on.
    if (!Gui().GUIKeyboardMappings->KeyboardEnabled() || XNAUIInputLayer::Instance->GetWorldCursor() != nullptr) {
        Main::DrawTileGridOption(false);
    }
}

void DrawVirtualControls() {
    // The controls are drawn outside the layer's batch. The one opened afterwards has default
    // settings and no scale matrix, so anything added after it here would come out unscaled.
    Main::spriteBatch->End();
    Gui().GUIVirtualInputController->Draw();
    Main::spriteBatch->Begin();
}

// Returning false makes DrawInterface stop, which hides each layer further down the table. The
// last layer, which normally shows the waiting mouse text, is then skipped as well, so that text
// has to be drawn here.
bool DrawInterface_8_CheckF11UIHideToggle() {
    if (!Main::hideUI()) {
        return true;
    }
    Main::maxQ = true;
    Main::_MouseOversCanClear() = true;
    Main::DrawPendingMouseText();
    return false;
}

void DrawInterface_9_WireSelection() {
    if (!Main::hideUI()) {
        Main::DrawInterface_Resources_GolfPower();
        Main::DrawInterface_GolfBallIndicator();
    }
    Gui().GUIWiresUI->DrawCursor();
}

void DrawInterface_13_AchievementCompletePopups() {
    // Behind a menu they could not be seen, but would take the taps that are meant for its buttons.
    if (!IsSettingsPageVisible()) {
        InGameNotificationsTracker::DrawInGame(*Main::spriteBatch);
    }
}

void DrawInterface_16_MapOrMinimap() {
    if (!IsSettingsPageVisible()) {
        Gui().GUIMap->DrawMap();
    }
}

void DrawInterface_17_DiagnoseNet() {
    if (Main::shouldDrawNetDiagnosticsUI) {
        Main::ActiveNetDiagnosticsUI().Draw(*Main::spriteBatch);
    }
}

void DrawInterface_24_InterfaceLogic2() {
    // Makes the inventory background swell and fade between 180 and 240. At 0.2 a draw, one way
    // takes 300 draws; at either limit the value is pinned and the direction turns round.
    Main::invAlpha += 0.2f * Main::invDir;
    if (Main::invAlpha > 240) {
        Main::invAlpha = 240;
        Main::invDir = -1;
    } else if (Main::invAlpha < 180) {
        Main::invAlpha = 180;
        Main::invDir = 1;
    }

    const int level = ToInt(Main::invAlpha);
    Main::inventoryBack = Color(level, level, level, level);
    // From here on the layers belong to the interface, so the hover state left by the world layers
    // is wiped before they set their own.
    Main::mouseText = false;
    Main::rare() = 0;
}

void DrawInterface_25_ResourceBars() {
    if (!IsSettingsPageVisible()) {
        Main::GUIBarsDraw();
    }
}

// Closes the inventory of a dead player, and whatever depends on it. It stands before the
// inventory layer in the table so that this layer already sees the result in the same frame.
void DrawInterface_26_InterfaceLogic3() {
    Player& player = Main::LocalPlayer();
    const bool wasOpen = Main::playerInventory();
    Main::playerInventory() = wasOpen && !player.dead;
    if (!Main::playerInventory()) {
        // Has to be tested before the chest is reset below, or text entry would carry on after the
        // chest has closed.
        if (player.chest != ContainerID::None) {
            StopWriting();
        }
        player.chest = ContainerID::None;
        Main::InGuideCraftMenu() = false;
        Main::InReforgeMenu() = false;
        // True only in the frame in which death closed the inventory, so the recipes are not
        // searched again on every frame while it stays shut.
        if (wasOpen) {
            Recipe::FindRecipes();
        }
    }
    // Starts the frame's item name afresh before the inventory and hotbar layers.
    Main::hoverItemName.clear();
}

void DrawInterface_28_InfoAccs() {
    Gui().GUIAccessoryInfo->Draw();
}

void DrawInterface_27_Inventory() {
    Gui().GUIPageIcons->Draw();
}

void DrawInterface_30_Hotbar() {
    // If errors are being ignored, a failure here is logged and the later layers are still drawn;
    // see DrawGuarded.
    DrawGuarded([] { Gui().GUIHotbar->Draw(); });
}

void DrawInterface_21_HairWindow() {
    if (Main::hairWindow()) {
        Gui().GUIHairWindow->Draw();
    }
    // Asked again instead of using an else, because drawing the window may close it. The
    // controller focus is then released in the same frame. The dresser window below works the same
    // way.
    if (!Main::hairWindow()) {
        Hud::ReleaseFocus(Gui().GUIControllerPageRedirect->Hair.get());
    }
}

void DrawInterface_22_DresserWindow() {
    if (Main::clothesWindow()) {
        Gui().GUIClothesWindow->Draw();
    }
    if (!Main::clothesWindow()) {
        Hud::ReleaseFocus(Gui().GUIControllerPageRedirect->Dresser.get());
    }
}

void DrawInterface_34_PlayerChat() {
    DrawGuarded(Main::DrawPlayerChat);
}

void DrawInterface_29_SettingsButton() {
    // Emptied first so that the call at the end shows only a name set by the settings button, not
    // one left over from the inventory or hotbar.
    Main::hoverItemName.clear();
    Gui().GUISettings->Draw();
    Main::ShowHoverItemName();
}

void DrawInterface_32_GamepadRadialHotbars() {
    Gui().GUIWiresUI->DrawOverlay();
    Gui().GUIRubbleMaker->DrawOverlay();
    Main::ShowHoverItemName();
}

void DrawInterface_FinalUI() {
    Gui().GUIReturnToTouch->Draw(true);
}

// Runs last. The waiting mouse text lands on top of the other layers, and the cursor hint is reset
// only after the cursor layer, ready for the next frame.
void DrawInterface_41_InterfaceLogic4() {
    // Stays false for as long as the right button is held, so one press can be told from the next.
    Main::npcChatRelease() = !Main::mouseRight();
    Main::_MouseOversCanClear() = true;
    Main::DrawPendingMouseText();
    Main::cursorOverride() = CursorHint::None;
}

// Turns a body without a result into one that lets the following layers go on. As the body is a
// template argument, each use is a plain function that fits into the constant table.
template <void (*Body)()>
bool Always() {
    Body();
    return true;
}

// Keeps a named place in the table for a layer without a body. Its batch and zoom are still set up
// as usual.
bool Nothing() {
    return true;
}

constexpr auto kWorld = InterfaceScaleType::Game;
constexpr auto kInterface = InterfaceScaleType::UI;

// The order here is the order of drawing, so later entries cover earlier ones; the numbers in the
// function names do not give it. Before moving an entry, check the logic layers: the hide toggle
// cuts off what comes after it, Interface Logic 3 settles the inventory before it is drawn, and
// Interface Logic 4 cleans up at the end.
constexpr GameInterfaceLayer kLayers[] = {
    {"Vanilla: Interface Logic 1", kWorld, Always<DrawInterface_0_InterfaceLogic1>},
    {"Vanilla: MP Player Names", kWorld, Always<Main::DrawClosePlayersOverlay>},
    {"Vanilla: Emote Bubbles", kWorld, Always<Main::DrawInterface_1_1_DrawEmoteBubblesInWorld>},
    {"Vanilla: Entity Markers", kWorld, Always<Main::DrawInterface_1_2_DrawEntityMarkersInWorld>},
    {"Vanilla: Smart Cursor Targets", kWorld, Always<Main::DrawSmartCursor>},
    {"Vanilla: Laser Ruler", kWorld, Always<Main::DrawInterface_3_LaserRuler>},
    {"Vanilla: Ruler", kWorld, Always<Main::DrawInterface_4_Ruler>},
    {"Vanilla: Gamepad Lock On", kWorld, Always<DrawInterface_5_GamepadLockOn>},
    {"Vanilla: Tile Grid Option", kWorld, Always<DrawInterface_6_TileGridOption>},
    {"Vanilla: Town NPC House Banners", kWorld, Always<Main::DrawInterface_7_TownNPCHouseBanners>},
    {"Vanilla: Virtual Controllers", kInterface, Always<DrawVirtualControls>},
    {"Vanilla: Sign Tile Bubble", kWorld, Always<Main::DrawInterface_19_SignTileBubble>},
    {"Vanilla: World Mouse Cursor", kWorld, Always<Main::DrawInterface_WorldMouse>},
    {"Vanilla: World Mouse Over", kWorld, Always<Main::DrawInterface_WorldMouseOver>},
    {"Vanilla: Hide UI Toggle", kInterface, DrawInterface_8_CheckF11UIHideToggle},
    {"Vanilla: Wire Selection", kInterface, Always<DrawInterface_9_WireSelection>},
    {"Vanilla: Capture Manager Check", kWorld, Nothing},
    {"Vanilla: Ingame Options", kInterface, Nothing},
    {"Vanilla: Fancy UI", kInterface, Always<RestartBatchForCursor>},
    {"Vanilla: Achievement Complete Popups", kInterface, Always<DrawInterface_13_AchievementCompletePopups>},
    {"Vanilla: Entity Health Bars", kWorld, Always<Main::DrawInterface_14_EntityHealthBars>},
    {"Vanilla: Invasion Progress Bars", kInterface, Always<Main::DrawInterface_15_InvasionProgressBars>},
    {"Vanilla: Map / Minimap", kInterface, Always<DrawInterface_16_MapOrMinimap>},
    {"Vanilla: Diagnose Net", kInterface, Always<DrawInterface_17_DiagnoseNet>},
    {"Vanilla: Diagnose Video", kInterface, Always<Main::DrawInterface_18_DiagnoseVideo>},
    {"Vanilla: Interface Logic 2", kWorld, Always<DrawInterface_24_InterfaceLogic2>},
    {"Vanilla: Resource Bars", kInterface, Always<DrawInterface_25_ResourceBars>},
    {"Vanilla: Interface Logic 3", kWorld, Always<DrawInterface_26_InterfaceLogic3>},
    {"Vanilla: Info Accessories Bar", kInterface, Always<DrawInterface_28_InfoAccs>},
    {"Vanilla: Inventory", kInterface, Always<DrawInterface_27_Inventory>},
    {"Vanilla: Hotbar", kInterface, Always<DrawInterface_30_Hotbar>},
    {"Vanilla: NPC / Sign Dialog", kInterface, Always<Main::GUIChatDraw>},
    {"Vanilla: Hair Window", kInterface, Always<DrawInterface_21_HairWindow>},
    {"Vanilla: Dresser Window", kInterface, Always<DrawInterface_22_DresserWindow>},
    {"Vanilla: Builder Accessories Bar", kInterface, Nothing},
    {"Vanilla: Mouse Text", kInterface, Always<Main::DrawInterface_33_MouseText>},
    {"Vanilla: Player Chat", kInterface, Always<DrawInterface_34_PlayerChat>},
    {"Vanilla: Death Text", kInterface, Always<Main::DrawInterface_35_YouDied>},
    {"Vanilla: Settings Button", kInterface, Always<DrawInterface_29_SettingsButton>},
    {"Vanilla: Radial Hotbars", kInterface, Always<DrawInterface_32_GamepadRadialHotbars>},
    {"Vanilla: FinalUI", kInterface, Always<DrawInterface_FinalUI>},
    {"Vanilla: Cursor", kInterface, Always<Main::DrawInterface_36_Cursor>},
    {"Vanilla: Debug Stuff", kInterface, Nothing},
    {"Vanilla: Mouse Item / NPC Head", kInterface, Always<Main::DrawInterface_38_MouseCarriedObject>},
    {"Vanilla: Mouse Over", kWorld, Nothing},
    {"Vanilla: Interface Logic 4", kInterface, Always<DrawInterface_41_InterfaceLogic4>},
};

// Sets the zoom for input and returns the matrix for drawing together, so that what the mouse is
// tested against matches what is seen. A new scale type needs both halves.
Matrix EnterZoomContext(InterfaceScaleType scaleType) {
    switch (scaleType) {
    case InterfaceScaleType::Game:
        PlayerInput::SetZoom_World();
        return Main::GameViewMatrix.ZoomMatrix();
    case InterfaceScaleType::UI:
        PlayerInput::SetZoom_UI();
        return Main::UIScaleMatrix;
    default:
        PlayerInput::SetZoom_Unscaled();
        return Matrix::Identity;
    }
}

} // namespace

bool GameInterfaceLayer::Draw() const {
    SpriteBatch& batch = *Main::spriteBatch;
    batch.Begin(SpriteSortMode::Deferred, nullptr, nullptr, nullptr, nullptr, nullptr, EnterZoomContext(ScaleType));
    // Stays false if the body throws, so after a logged failure the remaining layers are skipped
    // for this frame.
    bool goOn = false;
    try {
        goOn = DrawSelf();
    } catch (const std::exception& failure) {
        TimeLogger::DrawException(failure);
    }

    // The body may have failed between two batches of its own.
    if (batch.IsBegun()) {
        batch.End();
    }
    return goOn;
}

std::span<const GameInterfaceLayer> Main::gameInterfaceLayers() {
    return kLayers;
}

void Main::DrawInterface(const GameTime& /*gameTime*/) {
    PlayerInput::SetZoom_UI();
    for (const GameInterfaceLayer& layer : kLayers) {
        if (!layer.Draw()) {
            break;
        }
    }
    // Reached after an early stop as well, so input is back in world zoom whichever layer came
    // last.
    PlayerInput::SetZoom_World();
}

void Main::DrawPlayerChat() {
    constexpr int kChatTiming = 10;
    // Only ever turns the flag on, so text entry begun elsewhere is not cancelled.
    PlayerInput::WritingText |= Main::drawingPlayerChat;

    const GUIPageIcons& pages = *Gui().GUIPageIcons;
    // The notification is held back in one case only: AllowDraw is off, the touch options are
    // displayed and the chat page is the selected one.
    if (Gui().AllowDraw || !pages.DisplayTouchOptions() || !pages.IsPageSelected(PageCategory::Chat)) {
        Gui().GUIMultiplayerChat->DrawNotification();
    }
    if (Gui().GUIEmotesWindow->DisplayingEmotes()) {
        Gui().GUIEmotesWindow->Draw();
    }
    TimeLogger::DetailedDrawTime(kChatTiming);
}

// Chooses how far an error spreads. When ignored, it is logged here and the caller carries on.
// Otherwise it is thrown on, and inside a layer GameInterfaceLayer::Draw catches it, which ends
// the interface for that frame.
void DrawGuarded(void (*draw)()) {
    try {
        draw();
    } catch (const std::exception& failure) {
        if (!Main::ignoreErrors) {
            throw;
        }
        TimeLogger::DrawException(failure);
    }
}

bool IsSettingsPageVisible() {
    return Gui().GUISettings->Visible();
}

bool IsHousingPageOpen() {
    // A selected page alone is not enough; the inventory that holds it must be open too.
    return Main::playerInventory() && Gui().GUIPageIcons->IsPageSelected(PageCategory::Housing);
}

bool IsGravityReversed() {
    return Main::LocalPlayer().gravDir == -1;
}

// The factor from world camera units to interface units. With pixel scales of 2 for the world and
// 4 for the interface it is 0.5, so a length of 100 in the world takes up 50 in the interface.
float WorldToInterfaceScale() {
    const XNAEmberRunner& runner = Deref(XNAEmberRunner::_instance);
    return runner.WorldCameraSettings->PixelScale / runner.UICameraSettings->PixelScale;
}

// Needs a batch that is already open, and leaves another one open for the caller to end. The new
// batch uses the interface matrix whatever the scale of the current layer, so calling it from a
// world layer would change the coordinates of everything drawn after it.
void RestartBatchForCursor() {
    Main::spriteBatch->End();
    Main::spriteBatch->Begin(SpriteSortMode::Deferred, BlendState::AlphaBlend, Main::SamplerStateForCursor,
                             DepthStencilState::None, RasterizerState::CullCounterClockwise, nullptr,
                             Main::UIScaleMatrix);
}

} // namespace sod
