/*
 * Fills the local player's controls for one tick and carries out those that act at once. The flags
 * are cleared, then, with focus, gathered from triggers and virtual controls, mirrored, and read
 * for taps, item use and the hotbar. Later steps run without focus too and may take flags away
 * again, before the input is synced. The release flags carry the previous state from tick to tick,
 * which is how a new press is told from a held one, so the order of updates matters.
 */
#include "content/ids/DustID.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "framework/platform/users/PerUser.h"
#include "game/audio/SoundEngine.h"
#include "game/controls/PlayerInput.h"
#include "game/entities/Item.h"
#include "game/entities/PlayerItems.h"
#include "game/items/recipes/Stations.h"
#include "game/player/combat/PlayerDeathReason.h"
#include "game/player/inventory/Hotbar.h"
#include "game/player/movement/Body.h"
#include "game/player/movement/DeathCauses.h"
#include "game/player/movement/Movement.h"
#include "game/player/movement/MovementDust.h"
#include "game/player/simulation/Tick.h"
#include "game/state/FrameState.h"
#include "game/state/InterfaceState.h"
#include "game/state/UserSettings.h"
#include "game/state/WorldModes.h"
#include "game/world/tileentities/TileEntity.h"
#include "interface/core/GUIInstance.h"
#include "interface/input/keyboard/GUIKeyboardMappings.h"
#include "interface/input/touch/GUIVirtualInputController.h"
#include "interface/input/touch/VirtualControllerInputState.h"

namespace sod::Motion {
namespace {

using Control = GUIVirtualInputController::ControlType;

// The hook, torch, smart cursor and mount controls are left alone; the map clears those itself.
void ClearMovementAndUse(Player& player) {
    for (bool* control : {&player.controlLeft, &player.controlRight, &player.controlUp, &player.controlDown,
                          &player.controlJump, &player.controlUseItem, &player.controlUseTile, &player.controlThrow}) {
        *control = false;
    }
}

void ClearControls(Player& player) {
    // These two look at the controls of the last tick, so they have to come before the reset.
    player.releaseUseTile = !player.controlUseTile;
    player.releaseUseItem = !player.controlUseItem;
    player.ResetControls();
    // Virtual controls are only ever added to these flags, so one left standing would stay
    // pressed.
    for (bool* control : {&player.controlQuickBuff, &player.controlLayout1, &player.controlLayout2,
                          &player.controlLayout3, &player.controlLayoutCycle}) {
        *control = false;
    }
}

/// True in the first tick of a press.
bool TakePress(bool control, bool& release) {
    // The exchange has to run even without a press, since it records the state for the next tick.
    // A press finds `release` true and sets it to false, so holding on gives false from the second
    // tick.
    return std::exchange(release, !control) && control;
}

/// The virtual controls that were held in the last tick. Theirs change from frame to frame, which may have several.
PerUser<EnumArray<Control, bool>> heldBefore;

// Each call updates the record, so a control may be asked for only once a tick; a second call
// would miss the press.
bool TakePress(const GUIVirtualInputController& pad, Control control) {
    return !std::exchange(heldBefore.Mine()[control], pad.Pressed[control]) && pad.Pressed[control];
}

void AddVirtualControls(Player& player, GUIVirtualInputController& pad) {
    static constexpr std::pair<Control, bool Player::*> kHeld[] = {{Control::Jump, &Player::controlJump},
                                                                   {Control::Left, &Player::controlLeft},
                                                                   {Control::Right, &Player::controlRight},
                                                                   {Control::Up, &Player::controlUp},
                                                                   {Control::Down, &Player::controlDown},
                                                                   {Control::QuickHeal, &Player::controlQuickHeal},
                                                                   {Control::QuickMana, &Player::controlQuickMana},
                                                                   {Control::QuickMount, &Player::controlMount},
                                                                   {Control::Grapple, &Player::controlHook},
                                                                   {Control::QuickBuff, &Player::controlQuickBuff},
                                                                   {Control::UseTileControl, &Player::controlUseTile},
                                                                   {Control::AutoSelect, &Player::controlTorch},
                                                                   {Control::SmartCursor, &Player::controlSmart}};
    // Adding rather than assigning keeps a control that a trigger already holds.
    for (const auto& [button, control] : kHeld) {
        player.*control |= pad.Pressed[button];
    }
    // The request is used up here, so one toggle counts for a single tick.
    player.controlInv |= std::exchange(pad.InventoryToggle, false);
    player.controlLayout1 |= TakePress(pad, Control::Loadout1);
    player.controlLayout2 |= TakePress(pad, Control::Loadout2);
    player.controlLayout3 |= TakePress(pad, Control::Loadout3);
    player.controlLayoutCycle |= TakePress(pad, Control::LoadoutCycle);
    // The exchange gives the value that stood before, so the release flag tells whether the
    // control was up until now.
    player.controlInteractionRelease = !std::exchange(player.controlInteraction, pad.Pressed[Control::Interact]);
    player.controlFireRelease = !std::exchange(player.controlFire, pad.Pressed[Control::Fire]);

    // A new press of this control counts as a fresh click, even if the use control was already
    // down.
    if (TakePress(pad, Control::AutoSelect)) {
        Main::mouseLeftRelease() = true;
        player.releaseUseItem = true;
        player.releaseUseTile = true;
    }
    // Using a tile takes precedence, so one press doesn't also swing the item.
    if (player.controlUseTile) {
        player.controlUseItem = false;
    }
    // The state before counts too, so the click still fires the hook just as the selection is let
    // go.
    if ((pad.Pressed[Control::GrappleSelect] || pad.WasPressed[Control::GrappleSelect]) && Main::mouseLeft()) {
        player.controlHook = true;
    }
}

// The directions have to be read before they are cleared. Dividing by the scale keeps the speed on
// screen even: a step is 16 at scale 1 and 4 at scale 4.
void PanFullscreenMap(Player& player) {
    const Vector2 pan(player.controlRight - player.controlLeft, player.controlDown - player.controlUp);
    Main::mapFullscreenPos() += pan * (16 / Main::mapFullscreenScale());
    ClearMovementAndUse(player);
    player.controlHook = false;
    player.controlTorch = false;
    player.controlSmart = false;
    player.controlMount = false;
}

void RunQuickActions(Player& player) {
    // This is asked for in every tick the control is held, while healing and mana below wait for a
    // new press.
    if (player.controlQuickBuff) {
        player.QuickBuff();
    }
    const Array loadoutWanted{player.controlLayout1, player.controlLayout2, player.controlLayout3};
    for (int i = 0; i < loadoutWanted.Length(); i++) {
        if (loadoutWanted[i]) {
            player.TrySwitchingLoadout(i);
        }
    }
    // The remainder leads from the last loadout back to the first: of three, index 2 is followed
    // by 0.
    if (player.controlLayoutCycle) {
        player.TrySwitchingLoadout((player.CurrentLoadoutIndex + 1) % player.Loadouts.Length());
    }
    if (TakePress(player.controlQuickHeal, player.releaseQuickHeal)) {
        player.QuickHeal();
    }
    if (TakePress(player.controlQuickMana, player.releaseQuickMana)) {
        player.QuickMana();
    }
    if (TakePress(player.controlCreativeMenu, player.releaseCreativeMenu)) {
        player.ToggleCreativeMenu();
    }
}

void ReleaseSmartCursor(Player& player, GUIVirtualInputController& pad) {
    player.releaseSmart = !player.controlSmart;
    const bool keyMeansTrash =
        player.mouseInterface && !PlayerInput::UsingGamepad() && LocalUserGameState::Current().DisableLeftShiftTrashCan;
    // Letting go matters only if the smart cursor is in use and works by holding.
    if (Main::cSmartCursorModeIsToggleAndNotHold() || !Main::SmartCursorIsUsed() || keyMeansTrash) {
        return;
    }
    // While an item is in use the cursor stays smart, even with its key up. The first tick without
    // either one switches it off.
    if (player.controlUseItem) {
        player.releaseSmart = true;
    } else if (!player.controlSmart) {
        Main::SetSmartCursorWanted(false);
        // One that is always on stays on, without a notice.
        if (!Main::SmartCursorIsUsed()) {
            pad.ResetSMCurosrNotification();
        }
    }
}

void ControlMap(Player& player) {
    constexpr int kMinimap = 1;
    constexpr int kOverlay = 2;
    // Both directions at once nearly cancel out: 1.05 times 0.95 is 0.9975.
    const auto zoom = [&player](float& scale, float step) {
        scale *= (player.mapZoomIn ? 1 + step : 1) * (player.mapZoomOut ? 1 - step : 1);
    };
    // Applies to the minimap and the overlay; the fullscreen map doesn't fade.
    const float fade = 0.015f * (player.mapAlphaUp - player.mapAlphaDown);
    if (Main::mapFullscreen()) {
        zoom(Main::mapFullscreenScale(), 0.05f);
    } else if (Main::mapStyle() == kMinimap) {
        zoom(Main::mapMinimapScale(), 0.025f);
        Main::mapMinimapAlpha() += fade;
    } else if (Main::mapStyle() == kOverlay) {
        zoom(Main::mapOverlayScale(), 0.05f);
        Main::mapOverlayAlpha() += fade;
    }

    if (!TakePress(player.mapFullScreen, player.releaseMapFullscreen)) {
        return;
    }
    // The exchange closes the map and tells whether it was open. If it wasn't, the same press
    // tries to open it.
    if (std::exchange(Main::mapFullscreen(), false)) {
        SoundEngine::PlaySound(SoundID::MenuClose);
    } else {
        player.TryOpeningFullscreenMap();
    }
}

void GatherControls(Player& player) {
    TriggersSet& triggers = PlayerInput::Triggers().Current;
    // Typed letters must not move the player, so the usual gathering is skipped as a whole, quick
    // actions and map included.
    if (IsTypingText() || Main::blockInput()) {
        // A finger beside the drawn keys wants to put them away.
        const bool hasMouse = GUIInstance::Active->GUIKeyboardMappings->KeyboardEnabled();
        if (hasMouse && !PlayerInput::UsingGamepad() && !Main::editSign() && !Main::editChest() &&
            !Main::blockInput()) {
            triggers.CopyIntoDuringChat(player);
        }
        return;
    }
    GUIVirtualInputController& pad = *GUIInstance::Active->GUIVirtualInputController.get();
    triggers.CopyInto(player);
    AddVirtualControls(player, pad);
    // Taken before the steps below drop directions, so it keeps what was really pressed, left and
    // right together included.
    player.LocalInputCache = DirectionalInputSyncCache(player);

    if (Main::mapFullscreen()) {
        PanFullscreenMap(player);
    }
    // The player's own movement is replaced by that of a fresh cache, while `LocalInputCache`
    // keeps the real input.
    if (player.isOperatingAnotherEntity) {
        DirectionalInputSyncCache().ApplyTo(player);
        player.controlJump = false;
    }
    RunQuickActions(player);
    // Opposite directions cancel out, so neither side wins by the order of later checks.
    if (player.controlLeft && player.controlRight) {
        player.controlLeft = false;
        player.controlRight = false;
    }
    ReleaseSmartCursor(player, pad);
    if (TakePress(player.controlMount, player.releaseMount)) {
        player.QuickMount();
    }
    ControlMap(player);
}

void MirrorDirections(Player& player) {
    // Confusion swaps both axes and comes first; a flipped cart waits until it is over.
    if (player.confused) {
        std::swap(player.controlLeft, player.controlRight);
        std::swap(player.controlUp, player.controlDown);
    } else if (player.cartFlip) {
        std::swap(player.controlLeft, player.controlRight);
        // The flip lasts until left and right are both up, so a held direction doesn't turn round
        // midway.
        player.cartFlip = player.controlLeft || player.controlRight;
    }
}

/// Lets go of the control for one tick between two uses, so that any item repeats.
void ForceReuse(Player& player) {
    const Item& held = player.HeldItem();
    // Items that repeat by themselves need no gap, and a pending one is dropped.
    if (held.autoReuse || player.noItems || !GUIInstance::Active->VirtualControllerInputState->ForceAutoReuse()) {
        player.rewsing = false;
        return;
    }
    // The last tick of the animation marks the gap as due. It is made once the item can be used
    // again, and `ClearControls` then sees the control up and sets `releaseUseItem` in the next
    // tick, which makes the held control a new press.
    if (player.itemAnimation == 1 && held.stack > 0) {
        player.rewsing = true;
    }
    if (player.rewsing && player.CanUseItem()) {
        player.rewsing = false;
        player.controlUseItem = false;
    }
}

/// A press uses only the item that it began with.
void GateItemUse(Player& player) {
    // Letting go forgets the item and lifts the block. 0 stands for no press yet, so a press over
    // a slot of type 0 takes on the first other type that follows.
    if (!player.controlUseItem) {
        player.InitialItemUsing = 0;
        player.disableUseUntilRelease = false;
        player.rewsing = false;
        return;
    }
    // Has to differ from every item type and still fit into the short that keeps it.
    constexpr int kAnyItem = -10000;
    const bool autoSelects = GUIInstance::Active->GUIVirtualInputController->Pressed[Control::AutoSelect];
    // A press right behind a choice on the hotbar is meant for that. In the open pack things still change places.
    const int slot = Main::playerInventory() ? player.selectedItem : NextSlot(player);
    const int useKey = autoSelects ? kAnyItem : player.inventory[slot].type;
    // A press that began with type 5 is blocked once the slot holds type 7, or once automatic
    // selection starts. One that began with automatic selection goes on with whatever comes to
    // hand.
    if (player.InitialItemUsing == 0) {
        player.InitialItemUsing = ToShort(useKey);
    } else if (player.InitialItemUsing != useKey && player.InitialItemUsing != kAnyItem) {
        player.disableUseUntilRelease = true;
    }

    // The block outlasts a return to the first item; only letting go ends it.
    if (player.disableUseUntilRelease) {
        player.controlUseItem = false;
        player.rewsing = false;
    } else {
        ForceReuse(player);
    }
}

void ReadFocusedInput(Player& player) {
    GatherControls(player);
    // Mirrored before the taps are followed, so that a double tap goes the way the player moves.
    MirrorDirections(player);
    UpdateDirectionTaps(player);
    ChooseItemOrTileUse(player);
    player.TryOpeningInGameOptionsBasedOnInput();
    // Swallows the press that is under way: the delay renews itself while the control is held, and
    // ends in the first tick without it.
    if (player.delayUseItem) {
        player.delayUseItem = std::exchange(player.controlUseItem, false);
    }
    UpdateHotbarSelection(player);
}

void ReactToStone(Player& player) {
    // Returns unless the state has changed. The sound and dust therefore come both on turning to
    // stone and on turning back, the damage only on the former.
    if (std::exchange(player.lastStoned, player.stoned) == player.stoned) {
        return;
    }
    if (player.stoned) {
        player.Hurt(PlayerDeathReason::ByOther(DeathCause::Petrified),
                    ToInt(Main::GameModeInfo.EnemyDamageMultiplier * 20), 0);
    }
    SoundEngine::PlaySound(SoundID::Dig, player.position);
    for (int i = 0; i < 20; i++) {
        Dust& dust = Emit(BodySpot(player), DustID::Stone);
        dust.noGravity = OneIn(2);
    }
}

void UpdateHoverRequests(Player& player) {
    // Pressing down first withdraws a wish to hover up; only the next press asks for hovering
    // down. Up works the same way round.
    if (player.controlDown && player.releaseDown && !std::exchange(player.tryKeepingHoveringUp, false)) {
        player.tryKeepingHoveringDown = true;
    }
    if (player.controlUp && player.releaseUp && !std::exchange(player.tryKeepingHoveringDown, false)) {
        player.tryKeepingHoveringUp = true;
    }
    // Landing ends both wishes, and where hovering is controlled by holding they are never kept.
    if (OnGround(player) || Player::Settings::HoverControl == Player::Settings::HoverControlMode::Hold) {
        player.tryKeepingHoveringUp = false;
        player.tryKeepingHoveringDown = false;
    }
}

} // namespace

bool IsTypingText() {
    return Main::drawingPlayerChat || Main::editSign() || Main::editChest();
}

void ReadLocalControls(Player& player) {
    ClearControls(player);
    // Without focus the flags stay cleared, so `GateItemUse` below treats a running press as let
    // go.
    if (Main::hasFocus && GUIInstance::Active != nullptr) {
        ReadFocusedInput(player);
    }
    // This also brings back the hand that has hung up a weapon from the cursor's slot, whatever a finger drags there.
    player.SmartSelectLookup();
    // Has to follow the lookup, as it compares the type in the slot that is now chosen.
    GateItemUse(player);

    ReactToStone(player);
    // Comes after all input, so that nothing read in this tick can move a player who has lost
    // control.
    if (player.CCed()) {
        ClearMovementAndUse(player);
        player.gravDir = 1;
    }
    // Set after the clearing above, so a throw that was taken away counts as released.
    player.releaseThrow = !player.controlThrow;
    UpdateHoverRequests(player);

    // Sent only now that no later step changes the movement controls.
    player.TrySyncingInput();
    // Nearby stations are looked up only while the pack is open.
    if (Main::playerInventory()) {
        AdjTiles(player);
    }
    player.HandleBeingInChestRange();
    if (TileEntity* entity = player.tileEntityAnchor.GetTileEntity()) {
        entity->OnPlayerUpdate(player);
    }
}

} // namespace sod::Motion
