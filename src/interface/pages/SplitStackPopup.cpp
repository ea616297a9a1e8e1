/*
 * Lets the player divide a stack with a slider and take one part into the hand. A toggle opens and
 * closes the popup, and while it is open two preview items are recomputed from the selected stack
 * and the slider before they are drawn. Pressing the split button moves the chosen amount to the
 * mouse item and starts a drag, whose release is told apart from a tap by time and distance. The
 * inventory and chest versions supply the layout and the selected item, and close the popup when
 * the selection changes.
 */
#include "interface/pages/SplitStackPopup.h"

#include "base/core/Clock.h"
#include "content/ids/ItemID.h"
#include "framework/content/ContentManager.h"
#include "framework/graphics/SpriteBatchItem.h"
#include "framework/graphics/Texture2D.h"
#include "framework/input/Mouse.h"
#include "framework/runner/XNAEmberRunner.h"
#include "game/entities/Chest.h"
#include "game/entities/PlayerPool.h"
#include "interface/core/GUIInputRegionManager.h"
#include "interface/hud/GUIMouseItem.h"
#include "interface/input/touch/GUIVirtualInputController.h"
#include "interface/itemslot/ItemSlot.h"
#include "interface/layouts/ChestSplitStack_Layout.h"
#include "interface/layouts/InventorySplitStack_Layout.h"
#include "interface/menus/GUISettings.h"
#include "interface/pages/GUIChest.h"
#include "interface/pages/GUIChestSplitStack.h"
#include "interface/pages/GUIInventory.h"
#include "interface/pages/GUIInventorySplitStack.h"
#include "interface/pages/GUIPageOptions.h"
#include "interface/pages/PageContext.h"
#include "interface/widgets/GUIButton.h"
#include "interface/widgets/GUIPanel.h"
#include "interface/widgets/GUISlider.h"
#include "interface/widgets/GUIString.h"

namespace sod {
namespace {

using namespace Page;

constexpr double kRecentSeconds = 0.2;
constexpr float kNearPixels = 5;

} // namespace

// Other popups are closed first and `open` is set last, so closing them cannot undo the opening.
void SplitStackPopup::Open() {
    Gui().ClosePopups();
    const int stack = SelectedItem().stack;
    // Starts near the middle: a stack of 10 gives 5 / 9, about 0.56. The lower bound of 1 avoids
    // dividing by zero for a single item.
    splitSlider = ToFloat(stack / 2) / ToFloat(Max(stack - 1, 1));
    RefreshItemToSplit(false);
    open = true;
}

// Counts as covered only while the popup can be seen: open, in the game, with the inventory up, no
// settings shown and its own page selected.
bool SplitStackPopup::IsOver(Vector2 position) const {
    if (!open || Main::gameMenu() || !Main::playerInventory() || Gui().GUISettings->Visible() ||
        !Icons().IsPageSelected(_page)) {
        return false;
    }
    // The regions depend on the page's anchor, so they are measured under it to agree with where
    // the controls are drawn.
    return WithAnchorOf(_page, [&] {
        const Controls controls = CurrentControls();
        return GUIPanel::IsCursorOver(position, controls.backing) ||
               GUIButton::IsCursorOver(position, controls.split, controls.split.BackingNormal.Texture());
    });
}

// Leaves the position alone, so `FinishSplitDrag` can renew the time while distance is still
// measured from the original press.
void SplitStackPopup::NoteSplitTime() {
    lastSplitTime = Clock::Now();
    lastSplitFrame = XNAEmberRunner::_frame;
}

void SplitStackPopup::RightClickSplit() {
    NoteSplitTime();
    lastSplitPosition = Mouse::GetUICursorPosition();
}

bool SplitStackPopup::WasSplit() const {
    // The test for a missing time must come first, since the time is dereferenced below.
    if (!lastSplitTime || Vector2::Distance(Mouse::GetUICursorPosition(), lastSplitPosition) >= kNearPixels) {
        return false;
    }
    // The game sees the button go up in one frame and puts the item down in the next, so slow frames make a tap longer.
    constexpr int kFramesToPutDown = 2;
    constexpr double kFrameSeconds = 1 / 60.0;
    const double seconds = (Clock::Now() - *lastSplitTime).TotalSeconds();
    // The average length of a frame since the split. The bound of 1 covers a call in the same
    // frame.
    const double frameSeconds = seconds / Max(XNAEmberRunner::_frame - lastSplitFrame, 1);
    // Only the part of a frame beyond 1/60 s extends the limit: at 60 frames a second it is 0.2 s,
    // at 30 it is 0.2 + 2 * (1/30 - 1/60), about 0.233 s.
    return seconds < kRecentSeconds + kFramesToPutDown * Max(frameSeconds - kFrameSeconds, 0.0);
}

// `dragging` is cleared last because the steps before it still depend on it. The shared split flag
// is cleared with it, which lets the toggle react again.
void SplitStackPopup::FinishSplitDrag(bool& dragging) {
    if (dragging && Vector2::Distance(Mouse::GetUICursorPosition(), lastSplitPosition) < kNearPixels) {
        // However long the finger rests on the button, lifting it there is no drag.
        NoteSplitTime();
    }
    if (dragging && (JustReleased() || splitButtonState == InputState::None)) {
        Close();
    }
    if (dragging && JustReleased()) {
        Gui().GUIPageOptions->SplitKeyPressed = dragging = false;
    }
}

// The caller must keep the returned value in a named variable while it draws. Dropped at once, it
// would switch the interceptor back on before the popup's own controls are drawn.
ScopedValue<bool> SplitStackPopup::SuspendInterceptor() {
    if (!PickingInterceptor) {
        // Registered once, on first use. The callback captures `this`, so the popup has to outlive
        // the registration.
        PickingInterceptor = GUIInputRegionManager::Instance->RegisterPickingInterceptor(
            [this](Vector2 position) { return IsOver(position); });
    }
    // Set to true first, so that true is what comes back when the scope ends.
    PickingInterceptor->Active = true;
    return ScopedValue(PickingInterceptor->Active, false);
}

void SplitStackPopup::DrawToggle(Toggle toggle) {
    const Controls controls = CurrentControls();
    if (open && GUIPageIcons::ClickedOutOfRegion(GUIPanel::Region(controls.backing)) &&
        GUIPageIcons::ClickedOutOfRegion(GUITransactionButton::GetRegion(controls.toggle))) {
        Close();
    }

    // One item cannot be divided, so a stack needs at least 2.
    toggle.disabled = toggle.disabled || SelectedItem().type == ItemID::None || SelectedItem().stack < 2;
    const std::string label = Language::GetTextValue(open ? "Mobile.SplitStackClose" : "Mobile.SplitStackOpen");
    const bool splitting = Gui().GUIPageOptions->SplitKeyPressed;
    controls.toggle.DrawControlsIconOnFocus = false;

    // While a split is in progress, a click on the toggle is ignored, so the press that made the
    // split cannot also close the popup.
    const bool toggled = PadConnected() ? ReadPadToggle(toggle, label)
                                        : GUITransactionButton::Draw(controls.toggle, SplitStackIcon.get(), label,
                                                                     toggle.disabled, mainScale, std::nullopt, open,
                                                                     false, false, splitting) == InputState::Clicked &&
                                              !splitting;
    if (toggled) {
        Tick();
        open ? Close() : Open();
    }
}

// Offering an action only lists it for the player. The keys are read separately and need focus, so
// a listed action may still do nothing.
bool SplitStackPopup::ReadPadToggle(const Toggle& toggle, const std::string& label) {
    if (toggle.offersActions && IsNonEmpty(SelectedItem())) {
        Offer(toggle.source, Mappings().PickupPlaceItem, Language::GetTextValue("Mobile.ControlsPickup"));
    }
    if (toggle.offersActions && (!toggle.disabled || toggle.listedWhenDisabled)) {
        Offer(toggle.source, Mappings().SplitItem, label, toggle.disabled);
    }

    const bool focused = PadActive() && toggle.hasFocus;
    bool toggled = focused && !toggle.disabled && WentUp(Mappings().SplitItem);
    if (open) {
        // `|=` evaluates its right side even when `toggled` is already true. With `||` the button
        // would vanish in the frame of the key press.
        toggled |=
            GUITransactionButton::Draw(CurrentControls().toggle, SplitStackIconOpen.get(), label, toggle.disabled,
                                       mainScale, std::nullopt, true, focused) == InputState::Clicked;
    }
    if (open && focused) {
        Offer(ActionSource::InterfaceRight, BackAction(), Language::GetTextValue("Mobile.FilterItemsClose"));
        // Back closes the popup even when the toggle is disabled.
        toggled |= WentUp(BackAction());
    }
    return toggled;
}

// The slider chooses between 1 and one less than the stack, so neither part is empty. For a stack
// of 10 and an amount of 3, the split part is 3 and the rest 7; reversed, they are 7 and 3.
void SplitStackPopup::RefreshItemToSplit(bool reversed) {
    const Item& selected = SelectedItem();
    const int amount = GUISlider::ScaleValue(splitSlider, 1, selected.stack - 1);
    ItemToSplit.type = SplitItem.type = selected.type;
    ItemToSplit.color = SplitItem.color = selected.color;
    SplitItem.stack = reversed ? selected.stack - amount : amount;
    ItemToSplit.stack = selected.stack - SplitItem.stack;
}

// Returns true only in the frame in which the split is made. The caller must make sure that the
// stack holds at least 2.
bool SplitStackPopup::DrawPanel(bool reversed, int context) {
    const Controls controls = CurrentControls();
    RefreshItemToSplit(reversed);
    GUIPanel::Draw(controls.backing);
    GUIPanel::RegisterPickingRegion(controls.backing);
    GUITransactionButton::Draw(controls.rest, &ItemToSplit, "", false, itemScale);
    GUIString::DrawUnwrapped(controls.restCount, std::to_string(ItemToSplit.stack));
    splitButtonState =
        GUITransactionButton::Draw(controls.split, &SplitItem, Language::GetTextValue("Mobile.SplitStackAction"),
                                   dragState.wasDragging, splitScale, false, PadActive(), PadActive());
    GUIString::DrawUnwrapped(controls.splitCount, std::to_string(SplitItem.stack));
    dragState.wasDragging = GUISlider::Draw(controls.slider, false, splitSlider, dragState, {}, PadActive());

    // A second split would overwrite the stack in the hand.
    if (splitButtonState != InputState::Clicked || HoldingItem()) {
        return false;
    }

    RightClickSplit();
    // The whole selected item is copied, not the preview, which carries only type, colour and
    // stack. The amounts are then set on both sides so that the total stays the same: 10 becomes 3
    // in the hand and 7 in the slot.
    Main::mouseItem() = SelectedItem();
    Main::mouseItem().stack = SplitItem.stack;
    Main::mouseItem().favorited = false;
    SelectedItem().stack = ItemToSplit.stack;
    Main::mouseItemSource() = _page == PageCategory::Chest ? GUIChest::OpenItems() : Main::LocalPlayer().inventory;
    Main::mouseItemSourceContext() = context;
    // No slot is named as the source, because the original one still holds the rest of the stack.
    Main::mouseItemSourceIndex() = -1;
    Gui().GUIMouseItem->BeginDrag(!PadActive());
    // Stays set until `FinishSplitDrag` sees the release.
    Gui().GUIPageOptions->SplitKeyPressed = true;
    return true;
}

void GUIInventorySplitStack::LoadContent(ContentManager& content) {
    SplitStackIcon = content.Load<Texture2D>("Images/UI/PageIcons/SplitStack");
    SplitStackIconOpen = content.Load<Texture2D>("Images/UI/PageIcons/SplitStackSelected");
}

SplitStackPopup::Controls GUIInventorySplitStack::CurrentControls() const {
    return Controls::Of(InventorySplitStack_Layout::Instance(), PadConnected());
}

Item& GUIInventorySplitStack::SelectedItem() const {
    return *Gui().GUIInventory->GetSelectedItem();
}

void GUIInventorySplitStack::Draw() {
    constexpr auto kAutoSelect = GUIVirtualInputController::ControlType::AutoSelect;
    const auto suspended = SuspendInterceptor();
    const Player& player = Main::LocalPlayer();
    const GUIVirtualInputController& controls = *Gui().GUIVirtualInputController;
    // A change that is only requested counts too. The popup closes before the selected item
    // becomes another one, and the toggle is disabled in the same frame so it cannot reopen at
    // once.
    const bool selectionChanges = player.controlTorch || controls.Pressed[kAutoSelect] ||
                                  controls.WasPressed[kAutoSelect] ||
                                  (player.changeItem != -1 && player.changeItem != player.selectedItem);
    if (selectionChanges) {
        Close();
    }

    const bool hasFocus = Gui().GUIInventory->HasFocus();
    DrawToggle({.source = ActionSource::InterfaceLeft,
                .disabled = selectionChanges || Gui().GUIInventory->InHandItemActionHappened,
                .hasFocus = hasFocus,
                .offersActions = hasFocus && !Icons().PagePopupDisplayed(),
                .listedWhenDisabled = true});
}

void GUIInventorySplitStack::DrawOverlay() {
    const auto suspended = SuspendInterceptor();
    // The stack is checked again here because it may have shrunk since the popup was opened.
    open = open && SelectedItem().stack >= 2;
    if (open && DrawPanel(false, ItemSlot::Context::InventoryItem)) {
        Gui().GUIPageOptions->SplitInvKeyPressed = true;
    }
}

SplitStackPopup::Controls GUIChestSplitStack::CurrentControls() const {
    return Controls::Of(ChestSplitStack_Layout::Instance(), PadConnected());
}

Item& GUIChestSplitStack::SelectedItem() const {
    return Gui().GUIChest->GetSelectedItem();
}

void GUIChestSplitStack::Open() {
    SplitStackPopup::Open();
    // `Draw` compares this with the chest's current selection to notice that the popup belongs to
    // another slot.
    SelectedItemInitial = Gui().GUIChest->itemSelected;
}

void GUIChestSplitStack::Draw() {
    const auto suspended = SuspendInterceptor();
    const ScopedValue undimmed(SpriteBatchItem::ColourScale, 1.0f);
    const GUIChest& chest = *Gui().GUIChest;
    const bool selectionChanged = open && chest.itemSelected != SelectedItemInitial;
    if (selectionChanged) {
        Close();
    }
    DrawToggle({.source = ActionSource::InterfaceRight,
                .disabled = selectionChanged,
                .hasFocus = chest.HasFocus(),
                .offersActions = chest.HasFocus()});

    // Chest indices from 0 up use the chest context; negative ones use the bank context.
    const int context = Main::LocalPlayer().chest >= 0 ? ItemSlot::Context::ChestItem : ItemSlot::Context::BankItem;
    if (open && SelectedItem().stack >= 2 &&
        DrawPanel(ChestSplitStack_Layout::Instance().SliderConsoleRightDirection, context)) {
        Gui().GUIPageOptions->SplitChestKeyPressed = true;
        // The split has changed the stack in the slot, so the chest's selected item is refreshed
        // afterwards.
        chest.UpdateSelectedItem();
    }
}

} // namespace sod
