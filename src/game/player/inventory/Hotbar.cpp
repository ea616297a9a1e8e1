/*
 * Turns hotbar input into a change of the selected slot. HandleHotbar gathers button steps and
 * wheel notches into HotbarOffset and then runs UpdateChangeItem, while ScrollHotbar moves the
 * selection by an offset it is handed. A slot asked for directly waits in changeItem, where a
 * negative value means none, and both paths apply it through ApplyRequestedSlot.
 */
#include "game/player/inventory/Hotbar.h"

#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "game/audio/SoundEngine.h"
#include "game/controls/PlayerInput.h"
#include "game/entities/Slots.h"
#include "game/state/LocalUserGameState.h"

namespace sod {
namespace {

constexpr int kScrollCooldown = 8;
constexpr int kWheelNotch = 120;
constexpr int kRadialOff = -1;

// Gives 1, -1 or 0, and holding both buttons cancels out.
int ScrollStepOf(const TriggersSet& triggers) {
    return int{triggers[TriggerNames::HotbarPlus]} - int{triggers[TriggerNames::HotbarMinus]};
}

void ApplyRequestedSlot(Player& player) {
    if (player.changeItem < 0) {
        return;
    }
    if (player.changeItem != player.selectedItem) {
        SoundEngine::PlaySound(SoundID::MenuTick);
    }
    // The exchange resets the request to -1, so it is applied once.
    player.selectedItem = std::exchange(player.changeItem, -1);
}

} // namespace

int ClampHotbarOffset(int Offset) {
    // The remainder of a negative number is negative in C++, so ten is added before the second
    // remainder: -3 stays -3, becomes 7 and ends as 7.
    return (Offset % kHotbarSlots + kHotbarSlots) % kHotbarSlots;
}

int NextSlot(const Player& player) {
    return player.changeItem < 0 || player.selectedItem == kCursorSlot ? player.selectedItem : player.changeItem;
}

void ScrollHotbar(Player& player, int Offset) {
    if (const int steps = ClampHotbarOffset(Offset); steps != 0) {
        // Steps are 0 to 9, so one slot back is nine forward. From slot 3 the target is 12, which
        // the clamp at the end turns into 2 once no item is in use.
        const int target = player.selectedItem + steps;
        SoundEngine::PlaySound(SoundID::MenuTick);
        player.DpadRadial.ChangeSelection(-1);
        player.CircularRadial.ChangeSelection(-1);
        player.selectedItem = target;
        player.nonTorch = -1;
    }
    // Runs after the scroll, so a requested slot overrides it.
    ApplyRequestedSlot(player);
    if ((player.itemAnimation == 0 && player.selectedItem != kCursorSlot) || player.selectedItem > kCursorSlot) {
        player.selectedItem = ClampHotbarOffset(player.selectedItem);
    }
}

void Player::UpdateChangeItem() {
    if (changeItem >= 0 && changeItem < kHotbarSlots) {
        // Must come before ApplyRequestedSlot, which clears changeItem.
        lastHotbarItem = changeItem;
    }
    ApplyRequestedSlot(*this);
    // A slot outside the hotbar stays selected until the use animation ends, then the hand returns
    // to the last hotbar slot requested.
    if (itemAnimation == 0 && !Main::playerInventory() && (selectedItem < 0 || selectedItem >= kHotbarSlots)) {
        selectedItem = lastHotbarItem;
    }
}

void Player::HandleHotbar() {
    TriggersSet& current = PlayerInput::Triggers().Current;
    const PlayerInputProfile& profile = PlayerInput::CurrentProfile();
    const int holdTimeRequired = profile.HotbarRadialHoldTimeRequired;
    int step = ScrollStepOf(current);
    if (holdTimeRequired != kRadialOff) {
        // A long press opens the radial hotbar, so a step has to wait for the release.
        if (step != 0 && profile.HotbarAllowsRadial() && current.HotbarHoldTime > holdTimeRequired) {
            PlayerInput::MiscSettingsTEMP::HotbarRadialShouldBeUsed = true;
            // A nonzero cooldown fails the check below, which holds back the scroll step.
            current.HotbarScrollCD = 2;
        }
        step = ScrollStepOf(PlayerInput::Triggers().JustReleased);
    }
    if (step != 0 && current.HotbarScrollCD == 0) {
        HotbarOffset += step;
        current.HotbarScrollCD = kScrollCooldown;
    }
    if (!Main::inFancyUI() && !Main::ingameOptionsWindow()) {
        // Integer division drops part of a notch: a delta of -240 adds 2 to the offset, and one of
        // 100 changes nothing.
        HotbarOffset -= PlayerInput::ScrollWheelDelta() / kWheelNotch;
    }
    UpdateChangeItem();
}

} // namespace sod
