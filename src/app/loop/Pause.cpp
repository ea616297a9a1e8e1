/*
 * Reads a tick's input, acts on two hotkeys, decides whether the world may stand still and does
 * the little that goes on meanwhile. DoUpdate_HandleInput keeps an unused right click, which
 * RenewRightClick hands back once. CanPauseGame only answers; DoUpdate_WhilePaused does the work
 * of a paused tick for the local player. Each hotkey has a flag telling whether it was up at the
 * last call, so holding it switches once.
 */
#include "app/loop/Pause.h"

#include "app/startup/Startup.h"
#include "content/ids/SoundKinds.h"
#include "framework/input/Keyboard.h"
#include "framework/platform/users/LocalUsers.h"
#include "framework/platform/users/PerUser.h"
#include "framework/platform/users/UserManagement.h"
#include "framework/runner/Game.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/controls/PlayerInput.h"
#include "game/controls/TriggersSet.h"
#include "game/entities/Item.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/items/recipes/Recipe.h"
#include "game/items/recipes/Stations.h"
#include "game/saves/Agreement.h"
#include "game/state/DisplayMode.h"
#include "game/state/FrameState.h"
#include "game/state/InterfaceState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TileSize.h"
#include "game/state/UserSettings.h"
#include "game/state/View.h"
#include "game/state/requests/PlayerRequests.h"
#include "interface/core/GUIInstance.h"
#include "interface/elements/UserInterface.h"
#include "interface/input/keyboard/KeyboardInput.h"
#include "interface/menus/GUISettings.h"
#include "interface/overlays/TextInput.h"

namespace sod::Main {
namespace {

// Collects over several ticks whether a right click was still new when its tick ended;
// RenewRightClick empties it.
PerUser<bool> _rightClickWaits;

bool IsTyping() {
    return drawingPlayerChat || editSign() || editChest();
}

void ToggleFullScreen() {
    SetFullScreen(!graphics->IsFullScreen());
}

// Each call with a key held moves the target by 0.02, so the way from 1 to 2 takes about 50 calls.
// It reads the current triggers and therefore follows UpdateInput.
void UpdateViewZoomKeys() {
    constexpr float kStep = 0.02f;
    if (inFancyUI()) {
        return;
    }
    const TriggersSet& held = PlayerInput::Triggers().Current;
    if (held[TriggerNames::ViewZoomIn]) {
        GameZoomTarget = Clamp(GameZoomTarget + kStep, 1.0f, 2.0f);
    }
    if (held[TriggerNames::ViewZoomOut]) {
        GameZoomTarget = Clamp(GameZoomTarget - kStep, 1.0f, 2.0f);
    }
}

void UpdatePausedInventory(Player& local) {
    local.RefreshInfoAccs();
    Recipe::GetThroughDelayedFindRecipes();
    // With no recipe available the upper bound is -1, and the outer Max brings the index back to
    // 0.
    focusRecipe() = Max(Min(focusRecipe(), numAvailableRecipes() - 1), 0);
    local.dropItemCheck();
    // A swing stands still meanwhile, and only ends if something is thrown or something else taken in hand.
    const bool isExchanged = local.changeItem >= 0 && local.changeItem != local.selectedItem;
    if (isExchanged || local.JustDroppedAnItem) {
        local.SetItemAnimation(0);
        local.SetItemTime(0);
        local.reuseDelay = 0;
    }
    local.UpdateChangeItem();
    // What comes out of bags falls at the player's feet, where it would soon have no more room.
    if (netMode == kSinglePlayer) {
        local.GrabItems(local.whoAmI);
    }
}

// The vanity piece for a slot sits ten places on, so the body's is in slot 11. If its look is
// negative, or the player is hostile, the armor itself is shown.
void UpdatePausedLooks(Player& local) {
    constexpr int kFirstVanitySlot = 10;
    const auto shown = [&](int slot, auto Item::* look) {
        const int vanity = local.armor[kFirstVanitySlot + slot].*look;
        return !local.hostile && vanity >= 0 ? vanity : local.armor[slot].*look;
    };
    local.head = shown(0, &Item::headSlot);
    local.body = shown(1, &Item::bodySlot);
    local.legs = shown(2, &Item::legSlot);
}

// A closed sign ends its entry before any key is read, while a chest still takes this tick's text
// and is checked afterwards. If both flags are set, only the sign is served.
void UpdatePausedTextEntry(const Player& local) {
    if (editSign() && local.sign == -1) {
        editSign() = false;
        CloseKeyboard();
    } else if (editSign()) {
        InputTextSign();
    } else if (editChest()) {
        InputTextChest();
        if (local.chest == -1) {
            editChest() = false;
            CloseKeyboard();
        }
    }
}

} // namespace

void DoUpdate_F10_ToggleFPS() {
    if (!IsPrimaryUser()) {
        return;
    }
    // Unlike `keyState`, which the phone game leaves empty, this knows the keyboard's keys.
    const bool held = KeyboardInput::GetKey(KeyCode::F10) && !IsTyping();
    if (held && frameRelease) {
        SoundEngine::PlaySound(SoundID::MenuTick);
        showFrameRate() = !showFrameRate();
    }
    frameRelease = !held;
}

void DoUpdate_AltEnter_ToggleFullscreen() {
    const bool held = KeyboardInput::IsAltEnterHeld() && hasFocus;
    if (held && toggleFullscreen) {
        ToggleFullScreen();
        chatRelease = false;
    }
    toggleFullscreen = !held;
}

void DoUpdate_HandleInput() {
    // Must come before UpdateInput renews the buttons: a press whose release flag is still set was
    // taken by nothing in the tick that is ending.
    _rightClickWaits.Mine() |= mouseRight() && mouseRightRelease();
    PlayerInput::UpdateInput();
    UpdateViewZoomKeys();
    PlayerInput::SetZoom_Unscaled();
    PlayerInput::CacheMousePositionForZoom();
    PlayerInput::SetZoom_MouseInWorld();
    oldKeyState = std::exchange(keyState, Keyboard::GetState());
}

void RenewRightClick() {
    const bool waits = std::exchange(_rightClickWaits.Mine(), false);
    // Only a button that is still down gets its click back; the latch is emptied either way.
    mouseRightRelease() |= mouseRight() && waits;
}

// A guest with a silent host pauses under any setting, so that case precedes the test for single
// player. Otherwise a second local user or the Disabled mode rules a pause out. The options window
// pauses in the remaining modes, while inventory, signs and InGameUI do so in Inventory mode
// alone.
bool CanPauseGame() {
    // What a guest would meet meanwhile only stands in for the host's world, and could kill them for nothing.
    if (NetClientOnly() && Agreement::IsHostSilent()) {
        return true;
    }
    if (netMode != kSinglePlayer || UserManagement::LocalUsers.Count() > 1 || autoPause() == AutoPauseMode::Disabled) {
        return false;
    }
    if (ingameOptionsWindow() || Deref(GUIInstance::Active).GUISettings->Visible()) {
        return true;
    }
    return autoPause() == AutoPauseMode::Inventory &&
           (playerInventory() || LocalPlayer().sign >= 0 || InGameUI.IsVisible);
}

void DoUpdate_WhilePaused() {
    Player& local = LocalPlayer();
    if (!IsTyping() && !blockInput()) {
        local.controlInv = false;
        local.releaseInventory = true;
    }
    if (playerInventory()) {
        UpdatePausedInventory(local);
    }
    UpdatePausedLooks(local);
    UpdatePausedTextEntry(local);
    LocalUserGameState& state = LocalUserGameState::Current();
    state.tileTargetX = ToInt((screenPosition().X + ToFloat(mouseX())) / kTileSize);
    state.tileTargetY = ToInt((screenPosition().Y + ToFloat(mouseY())) / kTileSize);
    local.LookForTileInteractions();
    local.lastChest = local.chest;
    if (playerInventory()) {
        AdjTiles(local);
    }
}

} // namespace sod::Main
