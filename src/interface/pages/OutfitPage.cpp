/*
 * Shows a stand's items and dyes as columns of slots and lets the player tap, drag and take from
 * them. Draw looks the stand up again, then hands the item grid two callbacks per column: ItemOver
 * turns the pointer into a selection, a drag or a click, and ItemDraw paints the cell.
 * DrawUnequipButton acts on the selection that ItemOver leaves in itemType and itemPieceSelected.
 * The first is an index into Columns(), the second an index into the stand's whole array, so a
 * column's firstSlot must be taken off to get a row.
 */
#include "interface/pages/OutfitPage.h"

#include "framework/services/NetMode.h"
#include "game/entities/PlayerPool.h"
#include "game/items/recipes/Recipe.h"
#include "game/state/Drawing.h"
#include "game/state/NetMessage.h"
#include "game/world/tileentities/OutfitStand.h"
#include "game/world/tiles/Tile.h"
#include "interface/itemslot/ItemSlot.h"
#include "interface/layouts/Equipment_Layout.h"
#include "interface/navigation/pages/GUIControllerEquipment.h"
#include "interface/navigation/pages/GUIControllerOutfit.h"
#include "interface/pages/EquipmentSlots.h"
#include "interface/pages/GUIPageIconGrouping.h"
#include "interface/pages/PageContext.h"
#include "interface/widgets/GUIString.h"

namespace sod {

using namespace Page;

namespace {

SlotRef SlotAt(OutfitStand& stand, bool dyes, int context, int slot) {
    return {dyes ? stand._dyes : stand._items, context, slot};
}

bool IsSingleDye(const Item& item) {
    return item.dye > 0 && item.stack == 1;
}

} // namespace

// The cast gives null for no entity and for one of another class alike, so callers need a single
// null check for those and for a stand that Shows refuses.
OutfitStand* OutfitPage::FindStand() const {
    auto* stand = dynamic_cast<OutfitStand*>(Main::LocalPlayer().tileEntityAnchor.GetTileEntity());
    return stand != nullptr && Shows(*stand) ? stand : nullptr;
}

bool OutfitPage::HasFocus() const {
    return !FocusIsExclusive() || Focus() == Navigator();
}

void OutfitPage::LoadPageRegion() {
    // Starts without a value so that the first column is not joined to an empty rectangle at the
    // origin. Joined to that, cells at 100, 50 would stretch the region back to 0, 0.
    std::optional<Rectangle> region;
    for (const Column& column : Columns()) {
        const Rectangle cells = GUIItemGrid::CalculateRegion(column.grid, UniformScale(column.scale));
        region = region ? Rectangle::Union(*region, cells) : cells;
    }
    ControlAnchor::PageContentRegion() = region.value_or(Rectangle());
}

void OutfitPage::Draw() {
    const Kind kind = Traits();
    PlayerInteractionAnchor& anchor = Main::LocalPlayer().tileEntityAnchor;
    if (!Icons().UsingTouchUI()) {
        GUIString::Draw(kind.title, GUIPageIconGrouping::GetPageString(kind.category), TitleColour());
    }

    // The tile is compared as well as the entity, so an anchor left over a different tile is let
    // go too. The anchor is cleared before the recipes are looked up, and no column is drawn in
    // that frame.
    OutfitStand* stand = FindStand();
    if (stand == nullptr || Main::tile(anchor.X, anchor.Y).type() != kind.tile) {
        anchor.Clear();
        FindRecipes();
        return;
    }
    const List<Column> columns = Columns();
    for (int type = 0; type < columns.Count(); type++) {
        DrawColumn(*stand, type, columns[type]);
    }
}

void OutfitPage::DrawColumn(OutfitStand& stand, int type, const Column& column) {
    // The grid counts its cells from 0. With firstSlot 3, cell 2 is slot 5 of the array.
    const auto slotOf = [&](int cell) { return SlotAt(stand, column.dyes, column.context, column.firstSlot + cell); };
    // Done before each grid, because the callbacks compare cursorOver and itemOver by slot number
    // alone, and an item column and a dye column can share numbers.
    ForgetHover();
    GUIItemGrid::Draw(
        column.grid, UniformScale(column.scale), [&](int cell) { ItemOver(type, column, slotOf(cell)); },
        [&](const ItemGrid_Layout&, int cell, Vector2 position, float) {
            ItemDraw(type, column, slotOf(cell), position);
        });
    // The slot number where a drag began does not tell items from dyes, so _dragColumn picks the
    // column whose array gets the click.
    if (type == _dragColumn && DragBegins()) {
        SlotAt(stand, column.dyes, column.context, itemDragStart).Click();
    }
}

void OutfitPage::BringNavigatorTo(int type, int row) const {
    if (PadActive() || !Icons().UseConsoleStyle) {
        return;
    }
    Navigator()->itemColumn = type;
    Navigator()->itemRow = row;
    MoveFocus(Navigator());
}

void OutfitPage::ItemOver(int type, const Column& column, SlotRef at) {
    cursorOver = at.slot;
    const Gesture gesture = ReadGesture(at, false);
    if (gesture == Gesture::Tap) {
        // Compared before the selection is updated below, so tapping the slot that is already
        // selected makes no sound.
        if (!PadActive() && (type != itemType || at.slot != itemPieceSelected)) {
            Tick();
        }
        itemDragStart = at.slot;
        _dragColumn = type;
    }

    // A tap passes by the last test, having just set the drag start. A pointer that slides over
    // other slots with an empty hand leaves the selection alone.
    if (PadActive() || HoldingItem() || (type == _dragColumn && at.slot == itemDragStart)) {
        itemType = type;
        itemPieceSelected = itemOver = at.slot;
    }
    if (gesture == Gesture::Tap || gesture == Gesture::Drop) {
        BringNavigatorTo(type, at.slot - column.firstSlot);
    }
    if (gesture == Gesture::Drop) {
        at.Click();
    }

    if (at.slot == itemOver) {
        ItemSlot::OverrideHover(at.items, at.context, at.slot);
    }
    HoverAndQuickAct(at, gesture == Gesture::Tap);
}

void OutfitPage::ItemDraw(int type, const Column& column, SlotRef at, Vector2 position) {
    const bool highlighted = at.slot == itemOver || (type == itemType && at.slot == itemPieceSelected &&
                                                     !ItemSlot::IsMouseItem(at.items, at.slot));
    if (at.slot == cursorOver) {
        ItemSlot::CursorHighlight = HasFocus();
    }
    if (highlighted) {
        ItemSlot::SetSelectHighlight(HasFocus(), column.highlightScale);
    }

    const Item& held = Main::mouseItem();
    // A dye pulses the slots that are not highlighted, and only when a single one is held. For
    // items the highlight does not matter, and CanBeStored decides by slot.
    const bool fits = column.dyes ? !highlighted && IsSingleDye(held)
                                  : !held.IsAir() && !held.vanity && CanBeStored(at.context, held, at.slot);
    if (fits) {
        ItemSlot::ForceRenderScale =
            Equipment_Layout::Instance().ItemDragPulseScale.Evaluate(Max(Main::mouseItemTime(), 0.0f));
    }
    Main::inventoryScale() = column.scale;
    ItemSlot::Draw(*Main::spriteBatch, at.items, at.context, at.slot, position);
}

void OutfitPage::DrawUnequipButton() {
    OutfitStand* stand = FindStand();
    if (stand == nullptr) {
        return;
    }

    const Kind kind = Traits();
    const Column column = Columns()[itemType];
    Player& player = Main::LocalPlayer();
    Item& item = SlotAt(*stand, column.dyes, column.context, itemPieceSelected).item();
    const std::string label = Language::GetTextValue("Mobile.Unequip");
    const bool padFocus = PadActive() && HasFocus();
    kind.removeButton.DrawControlsIconOnFocus = false;
    if (!IsNonEmpty(item)) {
        // Steps through the sheet by row. With emptyFrame 10, step 2 and firstSlot 3, selected
        // slot 5 shows frame 10 + 2 * 2 = 14.
        const int frame = column.emptyFrame + column.emptyFrameStep * (itemPieceSelected - column.firstSlot);
        GUITransactionButton::DrawWithBanner(
            ActionSource::InterfaceRight, Mappings().EquipmentUnequip, kind.removeButton, EquipmentSlots::IconSheet(),
            EquipmentSlots::IconFrame(frame), label, true, UnequipButtonScale, std::nullopt, false, padFocus);
        return;
    }

    const bool disabled =
        !player.CanStoreItem(Main::myPlayer(), item) || (PadConnected() && Navigators().Equipment()->inAccessories);
    if (GUITransactionButton::DrawWithBanner(ActionSource::InterfaceRight, Mappings().EquipmentUnequip,
                                             kind.removeButton, &item, label, disabled, UnequipButtonScale, false,
                                             padFocus) != InputState::Clicked) {
        return;
    }
    item.position = player.Center();
    // The item is a reference into the stand, so whatever GetItem hands back stays in the slot.
    item = player.GetItem(Main::myPlayer(), item, GetItemSettings::InventoryEntityToPlayerInventorySettings);
    // Sent after the slot has changed. The last argument tells the dye array, 1, from the item
    // array, 0.
    if (Main::NetClient()) {
        NetMessage::SendData(kind.syncMessage, -1, -1, {}, Main::myPlayer(), player.tileEntityAnchor.interactEntityID,
                             itemPieceSelected, column.dyes ? 1 : 0);
    }
}

} // namespace sod
