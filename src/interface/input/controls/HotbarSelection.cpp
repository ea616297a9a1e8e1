/*
 * Chooses the item in the player's hand from the slot triggers, the radials and the wheel. During
 * a use or its delay, a slot can only be noted for later. Otherwise a drop is checked first, then
 * a slot is chosen, the wheel is followed and the change is completed. The wheel serves whichever
 * view is open, and reaches the hotbar only if no other claims it.
 */
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "game/audio/SoundEngine.h"
#include "game/controls/PlayerInput.h"
#include "game/entities/Slots.h"
#include "game/player/simulation/Tick.h"
#include "game/state/CaptureManager.h"

namespace sod::Motion {
namespace {

// While a text is typed the number keys belong to it, and an item in the cursor's slot stays
// selected.
bool MayChooseSlot(const Player& player) {
    return !IsTypingText() && player.selectedItem != kCursorSlot;
}

/// The slot to go back to when the torch or tool that was picked automatically is put away.
void ChooseSlotForLater(Player& player, int slot) {
    if (std::exchange(player.nonTorch, slot) != slot) {
        SoundEngine::PlaySound(SoundID::MenuTick);
    }
}

// Searches from the last slot down, so the highest wins: with the triggers of slots 0 and 3 both
// held, this gives 3.
std::optional<int> TriggeredSlot() {
    for (int slot = kHotbarSlots - 1; slot >= 0; slot--) {
        if (PlayerInput::Triggers()
                .Current[static_cast<TriggerNames>(static_cast<int>(TriggerNames::Hotbar1) + slot)]) {
            return slot;
        }
    }
    return std::nullopt;
}

void QueueNumberKeys(Player& player) {
    if (const std::optional<int> slot = TriggeredSlot()) {
        ChooseSlotForLater(player, *slot);
    }
}

void UpdateRadials(Player& player) {
    // The two radials share one choice, so a new selection in either clears the other. Comparing
    // with the selection before the update tells a new one from one that merely stands.
    const int dpadBefore = player.DpadRadial.SelectedBinding();
    const int circleBefore = player.CircularRadial.SelectedBinding();
    player.DpadRadial.Update();
    player.CircularRadial.Update();
    player.QuicksRadial.Update();
    if (const int now = player.CircularRadial.SelectedBinding(); now >= 0 && now != circleBefore) {
        player.DpadRadial.ChangeSelection(-1);
    }
    if (const int now = player.DpadRadial.SelectedBinding(); now >= 0 && now != dpadBefore) {
        player.CircularRadial.ChangeSelection(-1);
    }

    // The quick radial's binding is an index into this array.
    static constexpr Array kQuickActions{&Player::QuickMount, &Player::QuickHeal, &Player::QuickBuff,
                                         &Player::QuickMana};
    const int action = player.QuicksRadial.SelectedBinding();
    // The action runs when the radial's button is let go, so the selection can still change while
    // it is held.
    if (action >= 0 && action < kQuickActions.Length() &&
        PlayerInput::Triggers().JustReleased[TriggerNames::RadialQuickbar] &&
        !PlayerInput::MiscSettingsTEMP::HotbarRadialShouldBeUsed) {
        (player.*kQuickActions[action])();
    }
}

void ChooseSlot(Player& player) {
    const std::optional<int> slot = TriggeredSlot();
    UpdateRadials(player);
    // A slot chosen directly, or the torch control, overrides what the radials had selected.
    if (slot || player.controlTorch) {
        player.DpadRadial.ChangeSelection(-1);
        player.CircularRadial.ChangeSelection(-1);
    }
    if (!slot) {
        return;
    }

    // The automatic pick stays in hand while its control is held, and the slot is only remembered.
    if (player.controlTorch) {
        ChooseSlotForLater(player, *slot);
        return;
    }
    if (CaptureManager::Instance().Active()) {
        CaptureManager::Instance().SetActive(false);
    }
    if (std::exchange(player.selectedItem, *slot) != *slot) {
        SoundEngine::PlaySound(SoundID::MenuTick);
    }
}

bool PointsAtHairPanel() {
    constexpr Point kPanelSize{480, 260};
    // Centred, with its top 60 below the middle: on a screen 1280 wide it spans 400 to 880.
    const Rectangle panel((Main::screenWidth() - kPanelSize.X) / 2, Main::screenHeight() / 2 + 60, kPanelSize.X,
                          kPanelSize.Y);
    return Main::hairWindow() && panel.Contains(Main::mouseX(), Main::mouseY());
}

void FollowWheel(Player& player) {
    if (Main::mapFullscreen()) {
        constexpr float kWheelUnitsPerNotch = 120;
        // One notch of 120 units scales the map by 1.3. Two in the same tick give 1.6, as they are
        // added up first.
        float notches = ToFloat(PlayerInput::ScrollWheelDelta()) / kWheelUnitsPerNotch;
        if (PlayerInput::UsingGamepad()) {
            const TriggersSet& triggers = PlayerInput::Triggers().Current;
            notches += 0.1f * (triggers[TriggerNames::HotbarPlus] - triggers[TriggerNames::HotbarMinus]);
        }
        Main::mapFullscreenScale() *= 1 + 0.3f * notches;
    } else if (CaptureManager::Instance().Active()) {
        CaptureManager::Instance().Scrolling();
    } else if (PointsAtHairPanel()) {
        return;
    } else if (Main::playerInventory()) {
        // With no recipes the upper bound is -1, and the outer `Max` makes it 0.
        Main::focusRecipe() = Max(Min(Main::focusRecipe(), Main::numAvailableRecipes() - 1), 0);
    } else {
        player.HandleHotbar();
    }
}

} // namespace

void UpdateHotbarSelection(Player& player) {
    if (player.itemAnimation != 0 || player.itemTime != 0 || player.reuseDelay != 0) {
        if (MayChooseSlot(player)) {
            QueueNumberKeys(player);
        }
        return;
    }
    player.dropItemCheck();
    if (MayChooseSlot(player)) {
        ChooseSlot(player);
        FollowWheel(player);
        player.UpdateChangeItem();
    }
}

} // namespace sod::Motion
