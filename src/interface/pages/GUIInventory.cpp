/*
 * Draws the player's hotbar and main inventory as two grids over one array of slots, and handles
 * selecting, dragging and dropping as they are drawn. The grids report the cell under the pointer,
 * whose gesture decides whether a slot is selected, an item put down or a drag prepared. Hover,
 * drag and right-click state is shared with the helpers of the page. A drag prepared by a tap is
 * carried out at the end of Draw, once both grids have been handled.
 */
#include "interface/pages/GUIInventory.h"

#include "content/localization/Language.h"
#include "content/localization/TextNumbers.h"
#include "framework/graphics/SpriteBatchItem.h"
#include "game/entities/PlayerPool.h"
#include "interface/itemslot/ItemSlot.h"
#include "interface/itemslot/ItemSorting.h"
#include "interface/layouts/Ammo_Layout.h"
#include "interface/layouts/Coins_Layout.h"
#include "interface/layouts/Inventory_Layout.h"
#include "interface/navigation/pages/GUIControllerInventory.h"
#include "interface/pages/InventorySlotLook.h"
#include "interface/pages/PageContext.h"
#include "interface/widgets/GUIString.h"
#include "interface/widgets/ItemGrid_Layout.h"
#include "interface/widgets/String_Layout.h"

namespace sod {
namespace {

using namespace Page;

// The main grid starts at this slot, so its cell 3 is inventory slot 13.
constexpr int kHotbarSlots = 10;

const ItemGrid_Layout& HotbarGrid() {
    const Inventory_Layout& layout = Inventory_Layout::Instance();
    return Icons().UseHorizontalInventory ? layout.HorizontalHotbarGrid : layout.HotbarGrid;
}

const ItemGrid_Layout& MainGrid() {
    const Inventory_Layout& layout = Inventory_Layout::Instance();
    return Icons().UseHorizontalInventory ? layout.HorizontalItemGrid : layout.ItemGrid;
}

SlotRef At(int slot) {
    // Gives hover, click and drawing code the same view of a slot. The slot must lie within the
    // inventory, so -1 has to be ruled out first.
    return {Main::LocalPlayer().inventory, ItemSlot::Context::InventoryItem, slot};
}

/// So that a gamepad picked up later starts from the slot last touched.
void BringNavigatorTo(int slot) {
    if (!PadActive()) {
        Navigators().Inventory()->NavigateToItem(slot);
        MoveFocus(Navigators().Inventory());
    }
}

} // namespace

void GUIInventory::Draw() {
    InHandItemActionHappened = false;
    CountDownDoubleTap();
    // Sorting comes before the grids, so the slots they report already hold their sorted items.
    ItemSorting::SortInventoryIfDue();
    DrawTitle();

    // Must come before the grids, which set the hover anew. Binding, right click and drag below
    // rely on what this frame found.
    ForgetHover();
    DrawGrid(HotbarGrid(), 0);
    DrawGrid(MainGrid(), kHotbarSlots);
    BindHoveredSlot();

    // A held right click ends when the pointer leaves the slots, and the last clicked slot is
    // forgotten with it.
    if (rightClickHeld && itemOver == -1) {
        rightClickHeld = false;
        lastItemClicked = -1;
    }
    // Taking items with the right button excludes a drag, so a start noted by a tap is dropped
    // before DragBegins is asked.
    if (rightClickHeld) {
        itemDragStart = -1;
    }
    if (DragBegins()) {
        // Clicking the slot where the tap began takes its item up, even if the pointer has since
        // moved to another slot.
        At(itemDragStart).Click();
    }
}

void GUIInventory::DrawTitle() const {
    const String_Layout& title = Inventory_Layout::Instance().Title;
    // While the world has the focus or another page is open, the title names the item in hand.
    // Otherwise it names the page, which the touch interface leaves out.
    if (Icons().excludeFocus || !Icons().IsPageSelected(PageCategory::Inventory)) {
        GUIString::Draw(title, At(Main::LocalPlayer().selectedItem).item().AffixName(), TitleColour());
    } else if (!Icons().UsingTouchUI()) {
        GUIString::Draw(title, Language::GetTextValue(InterfaceText::Inventory), TitleColour());
    }
}

void GUIInventory::DrawGrid(const ItemGrid_Layout& grid, int itemOffset) {
    GUIItemGrid::Draw(
        grid, UniformScale(Inventory_Layout::Instance().ItemScale), [&](int index) { ItemOver(index + itemOffset); },
        [&](const ItemGrid_Layout&, int index, Vector2 position, float scale) {
            ItemDraw(grid, index + itemOffset, position, scale);
        });
}

void GUIInventory::BindHoveredSlot() const {
    // Binding needs the page in focus and a slot under the cursor. The direction keys serve the
    // hovered slot here, whether it holds an item or not.
    if (Icons().excludeFocus || cursorOver == -1) {
        return;
    }
    for (int direction = 0; direction < kQuickSelectDirections; direction++) {
        if (WentDown(QuickSelectAction(direction))) {
            Main::LocalPlayer().DpadRadial.Bind(cursorOver, direction);
        }
    }
}

void GUIInventory::ItemOver(int slot) {
    Player& player = Main::LocalPlayer();
    const SlotRef at = At(slot);
    ItemSlot::OverrideHover(at.items, at.context, slot);
    // An empty slot has nothing on its way to a chest, so a leftover mark is removed; it would
    // block input on the slot below.
    if (!IsNonEmpty(at.item())) {
        player.inventoryChestStack[slot] = false;
    }

    // With a gamepad, hovering can be enough to select. If a radial item is in use, nonTorch is
    // moved as well, so that the remembered slot agrees with the new choice.
    if (PadHoverSelects(slot)) {
        if (player.DpadRadial.SelectedItem() >= 0) {
            player.nonTorch = slot;
        }
        SelectInventorySlot(slot);
        at.item().newAndShiny = false;
    }

    // An item on its way into a chest must stay where it is.
    const bool tapStartedDrag = !player.inventoryChestStack[slot] && HandleInput(at);
    cursorOver = slot;
    // Tested after HandleInput, so a slot selected by this very tap already qualifies. With a
    // keyboard any hovered slot does.
    if (slot == player.selectedItem || KeyboardMode()) {
        HoverAndQuickAct(at, tapStartedDrag);
        if (PadActive() && HasFocus()) {
            OfferTakeOne(at);
        }
    }
}

/// True when a tap has started a drag.
bool GUIInventory::HandleInput(SlotRef at) {
    const Gesture gesture = ReadGesture(at);
    // Putting an item down selects the slot but returns false, so the caller does not take the
    // press for a new drag.
    if (gesture == Gesture::Drop) {
        SelectInventorySlot(at.slot);
        itemOver = at.slot;
        at.Click();
        BringNavigatorTo(at.slot);
        return false;
    }

    // A tap on an empty slot still selects it, but there is nothing to drag.
    const bool startsDrag = gesture == Gesture::Tap && IsNonEmpty(at.item());
    if (gesture == Gesture::Tap) {
        if (AutoSelecting()) {
            Main::LocalPlayer().nonTorch = at.slot;
        }
        SelectInventorySlot(at.slot);
        BringNavigatorTo(at.slot);
        at.item().newAndShiny = false;
    }
    if (startsDrag) {
        itemDragStart = at.slot;
    }
    // Marks the slot as the target while an item is carried or about to be, which makes ItemDraw
    // enlarge it.
    if (HoldingItem() || itemDragStart != -1) {
        itemOver = at.slot;
    }
    return startsDrag;
}

void GUIInventory::ItemDraw(const ItemGrid_Layout& gridLayout, int slot, Vector2 position, float scale) {
    // The wheel can choose a slot the pointer is not on, so it is handled as if hovered. This
    // comes before the selection is read, so the new slot is drawn as selected at once.
    if (HotbarWheelPointsAt(slot)) {
        ItemOver(slot);
        Navigators().Inventory()->NavigateToItem(slot);
        PointAtSelection(Navigators().Inventory());
    }

    const Player& player = Main::LocalPlayer();
    const Inventory_Layout& layout = Inventory_Layout::Instance();
    const bool selected = slot == player.selectedItem;
    if (selected || slot == itemOver) {
        scale = layout.ItemHighlightScale;
        // Half of the growth is taken off the corner to keep the cell centred: a cell of 52 going
        // from 1 to 1.25 moves by 6.5.
        position -= GUIItemGrid::CellSize() * (layout.ItemHighlightScale - layout.ItemScale) / 2;
    }

    // The selected slot is drawn at full strength while the others keep the current dimming. The
    // old value returns when the scope ends.
    const ScopedValue dimming(SpriteBatchItem::ColourScale, selected ? 1.0f : SpriteBatchItem::ColourScale);
    // A selected slot whose item hangs on the cursor loses its highlight, unless it is also the
    // target slot.
    DrawInventorySlot({.grid = gridLayout,
                       .slot = slot,
                       .position = position,
                       .scale = scale,
                       .highlighted = slot == itemOver || (selected && !ItemSlot::IsMouseItem(player.inventory, slot)),
                       .underCursor = slot == cursorOver && HasFocus() && HasPointer()});
}

void GUIInventory::LoadPageRegion() {
    const auto regionOf = [](const ItemGrid_Layout& grid, float scale) {
        return GUIItemGrid::CalculateRegion(grid, UniformScale(scale));
    };
    const float scale = Inventory_Layout::Instance().ItemScale;
    Rectangle region = Rectangle::Union(regionOf(HotbarGrid(), scale), regionOf(MainGrid(), scale));
    // Without touch options the ammo and coin grids count as part of the page, so the region grows
    // to take them in, each measured at its own scale.
    if (!Icons().DisplayTouchOptions()) {
        region =
            Rectangle::Union(region, regionOf(Ammo_Layout::Instance().AmmoGrid, Ammo_Layout::Instance().ItemScale));
        region =
            Rectangle::Union(region, regionOf(Coins_Layout::Instance().CoinGrid, Coins_Layout::Instance().ItemScale));
    }
    ControlAnchor::PageContentRegion() = region;
}

bool GUIInventory::HasFocus() const {
    return !FocusIsExclusive() || Navigators().GetCategoryFromNavigationItem(Focus()) == PageCategory::Inventory;
}

Item* GUIInventory::GetSelectedItem() const {
    const bool hovered = PadActive() && Icons().IsPageSelected(PageCategory::Inventory) && cursorOver != -1;
    // A gamepad acts on the hovered slot while this page is selected; in other cases the item in
    // hand counts. The result points at the slot's own item, so a change through it changes the
    // inventory.
    return &At(hovered ? cursorOver : Main::LocalPlayer().selectedItem).item();
}

} // namespace sod
