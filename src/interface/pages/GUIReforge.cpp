/*
 * Collects the slots whose items can take a new prefix, shows them as a scrolling grid and opens
 * the popup for the selected one. Draw rebuilds the list first, then the grid's callbacks note the
 * cell under the cursor, change the selection and paint the cells. DrawReforge works from the
 * hovered cell that the last Draw left behind, so it belongs after Draw in a frame. The popup
 * reads the selected item and its price through ReforgeItem and ReforgeCost.
 */
#include "interface/pages/GUIReforge.h"

#include "content/ids/ItemID.h"
#include "content/localization/Language.h"
#include "content/localization/TextNumbers.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/Slots.h"
#include "game/state/Drawing.h"
#include "interface/core/LayoutCalculator.h"
#include "interface/itemslot/ItemSlot.h"
#include "interface/itemslot/SlotRules.h"
#include "interface/layouts/Reforge_Layout.h"
#include "interface/navigation/pages/GUIControllerReforge.h"
#include "interface/pages/GUIReforgePopup.h"
#include "interface/pages/PageContext.h"
#include "interface/widgets/GUIDraggableItemGrid.h"
#include "interface/widgets/GUIString.h"

namespace sod {

using namespace Page;

bool GUIReforge::IsReforgeable(const Item& item) {
    // The type is tested first, so an empty slot never reaches CanBeReforged.
    return item.type > ItemID::None && ItemSlot::CanBeReforged(item);
}

bool GUIReforge::Collapsed() const {
    return IsCollapsed(PageCategory::Reforge);
}

bool GUIReforge::HasFocus() const {
    return !FocusIsExclusive() || Focus() == Navigators().Reforge();
}

Item& GUIReforge::ItemAt(int slot) {
    Player& player = Main::LocalPlayer();
    if (slot == kCursorSlot) {
        return Main::mouseItem();
    }
    if (slot < player.inventory.Length()) {
        return player.inventory[slot];
    }
    // What remains counts on through the armour and then the tools. With 50 inventory and 20
    // armour slots, slot 72 becomes 22 here and ends as miscEquips[2].
    slot -= player.inventory.Length();
    return slot < player.armor.Length() ? player.armor[slot] : player.miscEquips[slot - player.armor.Length()];
}

Item& GUIReforge::ReforgeItem() {
    static Item nothing;
    // The assignment belongs to the last branch alone, so a real item is never overwritten. The
    // shared placeholder is emptied each time it is handed out, and nothing written to it lasts.
    return _reforgeItems.Contains(_selectedSlot) ? ItemAt(_selectedSlot) : nothing = Item();
}

int64_t GUIReforge::ReforgeCost() {
    constexpr double kDiscount = 0.8;
    constexpr int kShareOfValue = 3;
    const Player& player = Main::LocalPlayer();
    int64_t price = IsReforgeable(ReforgeItem()) ? ReforgeItem().value : 0;
    if (player.discountAvailable) {
        price = ToLong(price * kDiscount);
    }
    // The discount comes before the shop's price adjustment, and the division drops the remainder:
    // a value of 1000 with the discount and an adjustment of 1 gives 800, then 266. An item that
    // cannot be reforged costs 0.
    return ToLong(player.currentShoppingSettings.PriceAdjustment * price) / kShareOfValue;
}

void GUIReforge::RefreshItems() {
    const Player& player = Main::LocalPlayer();
    const int slots = player.inventory.Length() + player.armor.Length() + player.miscEquips.Length();
    _reforgeItems.Clear();
    for (int slot = 0; slot < slots; slot++) {
        if (IsReforgeable(ItemAt(slot))) {
            _reforgeItems.Add(slot);
        }
    }
    // The selection survives as long as its slot is still listed. With slots 3, 7 and 12 listed
    // and 7 selected, emptying 7 moves the selection to 3; an empty list leaves -1.
    if (!_reforgeItems.Contains(_selectedSlot)) {
        _selectedSlot = _reforgeItems.empty() ? -1 : _reforgeItems[0];
        // Its button must not act on another item than the player meant.
        Gui().GUIReforgePopup->ClosePopup();
    }
}

void GUIReforge::LoadPageRegion() {
    const Reforge_Layout& layout = Reforge_Layout::Instance();
    ControlAnchor::PageContentRegion() =
        GUIItemGrid::CalculateRegion(layout.DisplayItemGrid(), UniformScale(layout.ItemScale));
}

void GUIReforge::Draw() {
    Player& player = Main::LocalPlayer();
    // A chest, a shop, the end of the conversation or the guide's crafting menu ends reforging,
    // and nothing is drawn in that call.
    if (player.chest != -1 || Main::npcShop() != 0 || player.talkNPC == -1 || Main::InGuideCraftMenu()) {
        Main::InReforgeMenu() = false;
        player.dropItemCheck();
        FindRecipes();
        return;
    }

    const Reforge_Layout& layout = Reforge_Layout::Instance();
    RefreshItems();
    if (!Icons().UsingTouchUI()) {
        GUIString::Draw(layout.Title, Language::GetTextValue(InterfaceText::Reforge), TitleColour());
    }
    // Cleared before the grid runs, because ReforgeItemOver sets it only while a cell is hovered.
    cursorOver = -1;
    Scroll.DrawGrid(
        layout.DisplayItemGrid(), layout.ItemScale, _reforgeItems.Count(), layout.DrawEmptySlots,
        [this](int cell) { ReforgeItemOver(cell); },
        [this](int cell, Vector2 position, float scale) { ReforgeItemDraw(cell, position, scale); });
    if (Scroll.craftScrollDragging == GUIDraggableItemGrid::kDragging && Icons().UseConsoleStyle) {
        Navigators().Reforge4Page->GridNav().DisableScrollUntilChange();
    }
    if (Collapsed()) {
        return;
    }

    if (!IsReforgeable(ReforgeItem())) {
        GUIString::Draw(layout.Guide, Language::GetTextValue("Mobile.SelectItemReforge"), TitleColour());
        return;
    }
    DrawSavings(layout.SavingsBacking, layout.Savings, layout.Savings1IconOffset, layout.SavingsTitle);
}

void GUIReforge::ReforgeItemOver(int cell) {
    // Noted even for an empty cell, so readers of cursorOver check the range themselves.
    cursorOver = cell;
    if (!_reforgeItems.IndexInRange(cell)) {
        return;
    }
    const int slot = _reforgeItems[cell];
    ItemSlot::MouseHover(ItemAt(slot), ItemSlot::Context::PrefixItem);
    ItemSlot::UpdateTooltipContext(ItemSlot::GUIFakeTooltipContext::Reforge, cell);
    // The exchange runs only on a press or with an active gamepad, where hovering is enough to
    // select. It stores the slot and yields the old one, so the tick sounds only on a change.
    if ((FreshPress() || PadActive()) && std::exchange(_selectedSlot, slot) != slot) {
        Tick();
    }
}

void GUIReforge::ReforgeItemDraw(int cell, Vector2 position, float scale) const {
    const Reforge_Layout& layout = Reforge_Layout::Instance();
    if (!_reforgeItems.IndexInRange(cell)) {
        RecipeCells::DrawEmpty(layout, position, scale);
        return;
    }
    if (cell == cursorOver) {
        ItemSlot::CursorHighlight = HasFocus();
    }
    // On a gamepad the selected cell is marked only while the cursor is on it.
    if (_reforgeItems[cell] == _selectedSlot && (!PadMode() || cell == cursorOver)) {
        ItemSlot::SetSelectHighlight(HasFocus(), layout.ItemHighlightScale);
    }
    // ItemSlot::Draw takes no scale, so it is passed through this global.
    Main::inventoryScale() = scale;
    ItemSlot::Draw(*Main::spriteBatch, ItemAt(_reforgeItems[cell]), ItemSlot::Context::PrefixItem, position);
}

void GUIReforge::DrawReforge() {
    const bool onItem = _reforgeItems.IndexInRange(cursorOver);
    bool opens = false;
    if (KeyboardMode()) {
        // The press needs no button here: it opens the popup for the hovered item directly.
        opens = onItem && FreshPress();
    } else if (!PadActive() || onItem) {
        const bool focused =
            !PadActive() || (HasFocus() && (!Icons().UseConsoleStyle || !Navigators().Reforge()->IsInMenu()));
        opens = GUITransactionButton::DrawWithBanner(
                    ActionSource::InterfaceRight, Mappings().PickupPlaceItem, Reforge_Layout::Instance().ReforgeButton,
                    &ReforgeItem(), Language::GetTextValue(InterfaceText::Reforge), !IsReforgeable(ReforgeItem()),
                    reforgeActionScale, false, focused) == InputState::Clicked;
        // With a mouse, letting go over an item opens the popup as well as the button does.
        opens |= !PadActive() && onItem && JustReleased() && !Icons().DisplayTouchOptions();
    }
    if (opens) {
        Gui().GUIReforgePopup->OpenPopup();
    }
}

} // namespace sod
