/*
 * Turns one frame's input flags into direction vectors and player controls, and derives what
 * changed between two frames. A pack is driven in a fixed order: Reset moves the current flags
 * into the old set and clears them, the flags are filled in, and Update then compares the two
 * sets. CopyInto and CopyIntoDuringChat both end by advancing the hotbar counters of the set they
 * are called on, while the scroll flags come from the current set in PlayerInput.
 */
#include "game/controls/TriggersSet.h"

#include "game/controls/PlayerInput.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/state/InterfaceState.h"

namespace sod {
namespace {

// Opposite directions cancel out: up and right give (1, -1), left and right together give 0 on the
// x axis.
Vector2 Direction(bool up, bool down, bool left, bool right) {
    return {ToFloat(int{right} - int{left}), ToFloat(int{down} - int{up})};
}

// Marks what is set in newSet but not in oldSet, so swapping the two arguments turns presses into
// releases.
void CompareDiffs(TriggersSet& bearer, const TriggersSet& oldSet, const TriggersSet& newSet) {
    for (const TriggerNames trigger : kEvery<TriggerNames>) {
        bearer[trigger] = newSet[trigger] && !oldSet[trigger];
    }
}

} // namespace

Vector2 TriggersSet::DirectionsRaw() const {
    return Direction(Up(), Down(), Left(), Right());
}

Vector2 TriggersSet::GetNavigatorDirections() const {
    const bool inMenu = Main::gameMenu() || Main::ingameOptionsWindow() || Main::editChest() || Main::editSign();
    if (inMenu || ((Main::playerInventory() || Main::LocalPlayer().talkNPC != -1) &&
                   PlayerInput::CurrentProfile().UsingDpadMovekeys())) {
        return Direction(Up() || MenuUp(), Down() || MenuDown(), Left() || MenuLeft(), Right() || MenuRight());
    }
    return DirectionsRaw();
}

void TriggersSet::CopyInto(Player& player) {
    // While the gamepad UI is in use or the cursor is busy, these controls keep the values they
    // had before the call.
    if (!PlayerInput::UsingGamepadUI() && !PlayerInput::CursorIsBusy()) {
        player.controlUp = Up();
        player.controlDown = Down();
        player.controlLeft = Left();
        player.controlRight = Right();
        player.controlJump = Jump();
        player.controlHook = Grapple();
        player.controlTorch = SmartSelect();
        player.controlSmart = SmartCursor();
        player.controlMount = QuickMount();
        player.controlQuickHeal = QuickHeal();
        player.controlQuickMana = QuickMana();
        player.controlCreativeMenu = OpenCreativePowersMenu();
        if (QuickBuff()) {
            player.QuickBuff();
        }
        const bool loadouts[] = {Loadout1(), Loadout2(), Loadout3()};
        for (int i = 0; i < 3; i++) {
            if (loadouts[i]) {
                player.TrySwitchingLoadout(i);
            }
        }
    }

    player.controlInv = false;
    player.controlThrow = Throw();
    player.mapZoomIn = MapZoomIn();
    player.mapZoomOut = MapZoomOut();
    player.mapAlphaUp = MapAlphaUp();
    player.mapAlphaDown = MapAlphaDown();
    player.mapFullScreen = MapFull();
    player.mapStyle = MapStyle();
    UpdateHotbarCounters();
}

void TriggersSet::CopyIntoDuringChat(Player& player) {
    // Nothing here lifts the block before the left button is up, so a blocked press stays blocked
    // while it is held.
    if (!MouseLeft()) {
        Main::blockMouse = false;
    }
    const bool mouseFree = !Main::blockMouse && !player.mouseInterface;
    if (MouseLeft() && mouseFree) {
        player.controlUseItem = true;
    }

    if (!MouseRight() && !Main::playerInventory()) {
        PlayerInput::LockGamepadTileUseButton() = false;
    }
    if (MouseRight() && mouseFree && !ShouldLockTileUsage() && !PlayerInput::InBuildingMode) {
        player.controlUseTile = true;
    }
    UpdateHotbarCounters();
}

bool TriggersSet::ShouldLockTileUsage() const {
    return PlayerInput::LockGamepadTileUseButton() && PlayerInput::UsingGamepad();
}

void TriggersSet::UpdateHotbarCounters() {
    const TriggersSet& current = PlayerInput::Triggers().Current;
    // A scroll cooldown of 3 runs 2, 1, 0 over three calls. If the wheel is being waited for it
    // stays at 1, and reaches 0 on the first call after the trigger is let go, which also sets the
    // hold time back to 0.
    const bool scrolling = current.HotbarPlus() || current.HotbarMinus();
    HotbarHoldTime = scrolling ? HotbarHoldTime + 1 : 0;

    // A held trigger that is going to open a wheel must not scroll again meanwhile.
    const bool waitingForWheel =
        HotbarScrollCD == 1 && scrolling && PlayerInput::CurrentProfile().HotbarRadialHoldTimeRequired >= 1;
    if (HotbarScrollCD > 0 && !waitingForWheel) {
        HotbarScrollCD--;
    }
}

void TriggersPack::Initialize() {
    for (TriggersSet* set : {&Current, &Old, &JustPressed, &JustReleased}) {
        set->Reset();
    }
}

void TriggersPack::Reset() {
    // This copies the whole set, counters included, while Current keeps its own counters, so a
    // cooldown runs on across frames.
    Old = Current;
    Current.Reset();
}

void TriggersPack::Update() {
    // A trigger held in both frames ends up in neither set.
    CompareDiffs(JustPressed, Old, Current);
    CompareDiffs(JustReleased, Current, Old);
}

} // namespace sod
