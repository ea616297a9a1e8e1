// Choosing a slot by touch, key, wheel and gamepad.
#include "base/core/Clock.h"
#include "content/localization/Language.h"
#include "framework/runner/XNAEmberRunner.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/player/inventory/Hotbar.h"
#include "game/player/simulation/Tick.h"
#include "game/state/LocalUserGameState.h"
#include "interface/hud/GUIControlsBanner.h"
#include "interface/hud/GUIHotbar.h"
#include "interface/hud/HudContext.h"
#include "interface/input/controller/GUIControllerMappings.h"
#include "interface/itemslot/ItemSlot.h"
#include "interface/navigation/GUIControllerNavigationController.h"
#include "interface/navigation/GUIControllerPageRedirect.h"
#include "interface/navigation/pages/GUIControllerAmmo.h"
#include "interface/navigation/pages/GUIControllerCoins.h"
#include "interface/navigation/pages/GUIControllerInventory.h"
#include "interface/pages/GUIPageIcons.h"
#include "interface/widgets/GUIScrollControl.h"

namespace sod {
namespace {

using Hud::Gui;

constexpr int kFirstCoinSlot = 50;
constexpr int kFirstAmmoSlot = 54;
constexpr int kMouseSlot = 58;
constexpr int kMaxWheelSteps = 3;
constexpr float kStickThreshold = 0.5f;

struct SlotKey {
    ControllerActionButton* GUIControllerMappings::* action;
    const char* label;
};

constexpr SlotKey kSlotKeys[] = {
    {&GUIControllerMappings::Hotbar1, "Mobile.ControlsHotbar1"},
    {&GUIControllerMappings::Hotbar2, "Mobile.ControlsHotbar2"},
    {&GUIControllerMappings::Hotbar3, "Mobile.ControlsHotbar3"},
    {&GUIControllerMappings::Hotbar4, "Mobile.ControlsHotbar4"},
    {&GUIControllerMappings::Hotbar5, "Mobile.ControlsHotbar5"},
    {&GUIControllerMappings::Hotbar6, "Mobile.ControlsHotbar6"},
    {&GUIControllerMappings::Hotbar7, "Mobile.ControlsHotbar7"},
    {&GUIControllerMappings::Hotbar8, "Mobile.ControlsHotbar8"},
    {&GUIControllerMappings::Hotbar9, "Mobile.ControlsHotbar9"},
    {&GUIControllerMappings::Hotbar10, "Mobile.ControlsHotbar10"},
};

constexpr SlotKey kRadialKeys[] = {
    {&GUIControllerMappings::DynamicHotbar1, "Mobile.ControlsDynamicHotbar1"},
    {&GUIControllerMappings::DynamicHotbar2, "Mobile.ControlsDynamicHotbar2"},
    {&GUIControllerMappings::DynamicHotbar3, "Mobile.ControlsDynamicHotbar3"},
    {&GUIControllerMappings::DynamicHotbar4, "Mobile.ControlsDynamicHotbar4"},
};

bool InventoryOpen() {
    return Gui().GUIPageIcons->IsPageSelected(PageCategory::Inventory);
}

ControllerDevice* HotbarController() {
    return Hud::KeyboardEnabled() ? nullptr : Hud::ActiveController();
}

/// A pad's button may turn out to be meant as a modifier, and counts as it comes up. A key counts as it goes down, so
/// that a click right behind it uses what it has chosen.
bool IsChosen(ControllerActionButton* action, ControllerDevice* controller) {
    return controller != nullptr ? action->GetButtonUp(controller) : action->GetButtonDown(nullptr);
}

template <class Action>
Action* Offer(Action* action, const char* labelKey) {
    Gui().GUIControlsBanner->AddAction(ActionSource::World, action, Language::GetText(labelKey).Value());
    return action;
}

/// The slots of the inventory page, row by row as they stand on the screen.
List<int> ReadingOrder(const GUIPageIcons& pages) {
    const bool pouchesInRows = pages.UseHorizontalInventory || pages.UseConsoleStyle;
    List<int> order;
    for (int row = 0; row < 5; row++) {
        for (int column = 0; column < 10; column++) {
            const int upright = column < 2 ? 8 - 2 * row + column : 55 - 5 * column + row;
            order.Add(pages.UseHorizontalInventory ? row * 10 + column : upright);
        }
        if (pouchesInRows && row > 0) {
            order.Add(kFirstCoinSlot + row - 1);
            order.Add(kFirstAmmoSlot + row - 1);
        }
    }
    for (int slot = kMouseSlot - 1; !pouchesInRows && slot >= kFirstCoinSlot; slot--) {
        order.Add(slot);
    }
    return order;
}

int StepOnInventoryPage(int slot, int direction) {
    const GUIPageIcons& pages = *Gui().GUIPageIcons;
    const List<int> order = ReadingOrder(pages);
    const int place = order.FindIndex([slot](int listed) { return listed == slot; });
    if (place >= 0) {
        return order[(place + direction + order.Count()) % order.Count()];
    }

    // The item on the cursor has no place on the page.
    if (pages.UseHorizontalInventory || pages.UseConsoleStyle) {
        return direction > 0 ? order[0] : kFirstAmmoSlot;
    }
    return direction > 0 ? kMouseSlot - 1 : 14;
}

int StepOnBar(int slot, int direction) {
    int step = direction;
    if (!Gui().GUIPageIcons->UseHorizontalInventory && !Hud::KeyboardEnabled()) {
        // Of two columns, the one that the step leaves leads to the neighbouring row.
        const bool leavesRow = (slot % 2 == 1) == (direction > 0);
        step = leavesRow ? -3 * direction : direction;
    }
    // What has only just been put away is not on the bar, and no step from there may lead into the pack.
    return (slot + step + GUIHotbar::kSlots) % GUIHotbar::kSlots;
}

} // namespace

void GUIHotbar::UpdateInput() {
    const Player& player = Main::LocalPlayer();
    GUIPageIcons& pages = *Gui().GUIPageIcons;
    const bool pageHasInput = pages.AnyPageSelected() && !(InventoryOpen() && pages.excludeFocus);
    if (!pageHasInput && !Hud::SettingsVisible() && !player.ghost && !player.dead) {
        UpdateHotbarNavigation();
        return;
    }
    if (InventoryOpen() && Hud::KeyboardEnabled()) {
        UpdateHotbarKeybinds();
    }
    menuTogglePressed = false;
    hotbarActive = false;
}

void GUIHotbar::UpdateHotbarNavigation() {
    ControllerDevice* controller = HotbarController();
    const GUIControllerMappings& mappings = *Gui().GUIControllerMappings;
    ControllerActionButton* next = Offer(mappings.HotbarNext, "Mobile.ControlsHotbarNext");
    ControllerActionButton* previous = Offer(mappings.HotbarPrevious, "Mobile.ControlsHotbarPrevious");
    ControllerActionVector* axis = Offer(mappings.HotbarAxis, "Mobile.ControlsHotbar");

    menuTogglePressed = axis->Active(controller);
    if (!menuTogglePressed) {
        if (IsChosen(next, controller)) {
            NextItem();
        } else if (IsChosen(previous, controller)) {
            PreviousItem();
        }
        hotbarActive = false;
    } else if (!hotbarActive) {
        hotbarActive = true;
        hotbarController.Activate();
    } else {
        const Vector2 stick = axis->GetValue(controller);
        const Vector2 step(Abs(stick.X) < kStickThreshold ? 0 : stick.X, Abs(stick.Y) < kStickThreshold ? 0 : stick.Y);
        const float waited = ToFloat((Clock::Now() - NavigationTick).TotalSeconds());
        if (step != Vector2::Zero && waited > Gui().GUIControllerNavigationController->NavigationDelay) {
            NavigationTick = Clock::Now();
            hotbarController.Navigate(step);
        }
    }

    UpdateHotbarKeybinds();
    UpdateHotbarScroll();
}

void GUIHotbar::UpdateHotbarKeybinds() {
    ControllerDevice* controller = HotbarController();
    const GUIControllerMappings& mappings = *Gui().GUIControllerMappings;
    for (int slot = 0; const SlotKey& key : kSlotKeys) {
        if (IsChosen(Offer(mappings.*key.action, key.label), controller)) {
            SetItem(slot);
        }
        slot++;
    }
    for (int entry = 0; const SlotKey& key : kRadialKeys) {
        if (Offer(mappings.*key.action, key.label)->GetButtonDown(controller)) {
            Hud::ClearAutoSelect();
            Main::LocalPlayer().DpadRadial.ChangeSelection(entry);
        }
        entry++;
    }
}

void GUIHotbar::UpdateHotbarScroll() {
    // Whoever is writing would take up the choice only afterwards, and unawares.
    if (!Hud::KeyboardEnabled() || Motion::IsTypingText() || !Gui().GUIScrollControl->IsGlobalScrollValid()) {
        return;
    }
    const float turned = XNAEmberRunner::GetMouseScrollDelta();
    ScrollAmount += Gui().GUIPageIcons->UseHorizontalInventory ? -turned : turned;
    const int steps = ToInt(ScrollAmount);
    ScrollAmount -= ToFloat(steps);

    // The player takes up a choice only in the next update, so each step of a frame goes on from the one before.
    Player& player = Main::LocalPlayer();
    const ScopedValue keepSelection(player.selectedItem, player.selectedItem);
    for (int i = 0; i < Min(Abs(steps), kMaxWheelSteps) && !player.hbLocked; i++) {
        StepSelection(SignOf(steps));
        player.selectedItem = player.changeItem;
    }
}

void GUIHotbar::ItemOver(int index) {
    cursorOver = index;
    ItemSlot::UpdateTooltipContext(ItemSlot::GUIFakeTooltipContext::Hotbar, index);
    Player& player = Main::LocalPlayer();
    if (index < kSlots && Main::mouseLeft() && !player.hbLocked) {
        Select(index);
    } else if (index == kSlots && Hud::FreshPress()) {
        player.DpadRadial.ChangeSelection(-1);
        Hud::ClearAutoSelect();
    }
}

void GUIHotbar::Select(int slot) {
    Player& player = Main::LocalPlayer();
    player.DpadRadial.ChangeSelection(-1);
    Hud::ClearAutoSelect();
    player.changeItem = slot;
    // What is to follow a torch or tool that was picked automatically, or the item in use, is this now.
    player.nonTorch = player.nonTorch >= 0 ? slot : -1;
    TimeSinceItemChange = 0;
}

/// If a radial choice of a slot up to `lastRadialSlot` ends, the new slot is also the one to come back to.
void GUIHotbar::SelectAndRemember(int slot, int lastRadialSlot) {
    Player& player = Main::LocalPlayer();
    const int radialSlot = player.DpadRadial.SelectedItem();
    Select(slot);
    if (radialSlot != -1 && radialSlot <= lastRadialSlot) {
        player.nonTorch = slot;
    }
}

void GUIHotbar::SetItem(int slot) {
    if (Main::LocalPlayer().hbLocked) {
        return;
    }
    if (Gui().GUIPageIcons->excludeFocus && InventoryOpen()) {
        RefreshInvCursorPosition(slot);
    }
    Select(slot);
}

void GUIHotbar::StepSelection(int direction) {
    Player& player = Main::LocalPlayer();
    if (player.hbLocked) {
        return;
    }
    // A tool that was picked automatically is put away again.
    const bool wasPicked = player.nonTorch >= 0 && player.DpadRadial.SelectedItem() == -1;
    const int chosen = wasPicked ? player.nonTorch : NextSlot(player);
    if (InventoryOpen()) {
        const int slot = StepOnInventoryPage(chosen, direction);
        RefreshInvCursorPosition(slot);
        SelectAndRemember(slot, kMouseSlot);
    } else {
        SelectAndRemember(StepOnBar(chosen, direction), kSlots - 1);
    }
}

void GUIHotbar::RefreshInvCursorPosition(int slot) {
    const GUIControllerPageRedirect& navigators = *Gui().GUIControllerPageRedirect;
    if (slot >= kFirstAmmoSlot && slot < kMouseSlot) {
        navigators.Ammo()->itemRow = slot - kFirstAmmoSlot;
        Hud::PointCursorAt(*navigators.Ammo());
    } else if (slot >= kFirstCoinSlot && slot < kFirstAmmoSlot) {
        navigators.Coins()->itemRow = slot - kFirstCoinSlot;
        Hud::PointCursorAt(*navigators.Coins());
    } else {
        navigators.Inventory()->NavigateToItem(slot);
        Hud::PointCursorAt(*navigators.Inventory());
    }
}

} // namespace sod
