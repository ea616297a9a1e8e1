/*
 * Draws the coin slots and turns pointer and gamepad input on them into clicks, selection and
 * highlights. Draw picks the collapsed or full look, then hands GUIItemGrid two callbacks:
 * ItemOver handles input on a cell and ItemDraw renders it. Both add kFirstCoinSlot to the grid
 * index to reach the inventory slot. They share itemOver, cursorOver and itemDragStart, so Draw
 * forgets the old hover before the grid runs and resolves drags after it.
 */
#include "gui/pages/GUICoins.h"

#include "framework/graphics/SpriteBatch.h"
#include "framework/graphics/SpriteBatchItem.h"
#include "game/state/Drawing.h"
#include "gui/layouts/Coins_Layout.h"
#include "gui/navigation/pages/GUIControllerCoins.h"
#include "gui/pages/GUIInventory.h"
#include "gui/pages/PageContext.h"
#include "gui/widgets/GUIString.h"
#include "gui/widgets/ItemGrid_Layout.h"
#include "player/PlayerPool.h"
#include "ui/itemslot/ItemSlot.h"

namespace sod {
namespace {

using namespace Page;

// grid refers to a layout held elsewhere, so a Look must not outlive that layout.
struct Look {
    const ItemGrid_Layout& grid;
    float scale;
    float highlightScale;
};

// Draw, GetRegion and ItemDraw all take their look from here, so the drawn cells and the reported
// region follow the same collapsed test.
Look CurrentLook() {
    const bool collapsed = CoinsCollapsed();
    const Coins_Layout& layout = Coins_Layout::Instance();
    return collapsed ? Look{layout.CoinGrid_Collapsed, layout.ItemScale_Collapsed, layout.ItemHighlightScale_Collapsed}
                     : Look{layout.CoinGrid, layout.ItemScale, layout.ItemHighlightScale};
}

// slot is an inventory index, not a grid index.
SlotRef At(int slot) {
    return {Main::LocalPlayer().inventory, ItemSlot::Context::InventoryCoin, slot};
}

// With the gamepad inactive, a tap still moves the coin navigator's row and the focus, so gamepad
// navigation can carry on from the tapped slot.
void BringNavigatorTo(int index) {
    if (!PadActive()) {
        Navigators().Coins()->itemRow = index;
        MoveFocus(Navigators().Coins());
    }
}

} // namespace

void GUICoins::Draw() {
    CountDownDoubleTap();
    if (!CoinsCollapsed()) {
        GUIString::Draw(Coins_Layout::Instance().Title, Language::GetTextValue("LegacyInterface.26"), TitleColour());
    }

    ForgetHover();
    const Look look = CurrentLook();
    GUIItemGrid::Draw(
        look.grid, UniformScale(look.scale), [this](int index) { ItemOver(index); },
        [this](const ItemGrid_Layout&, int index, Vector2 position, float scale) { ItemDraw(index, position, scale); });

    // A held right click is dropped once the grid pass leaves itemOver at -1.
    rightClickHeld = rightClickHeld && itemOver != -1;
    // The click goes to the slot where the press began, which ItemOver stored, not to the one now
    // under the pointer.
    if (DragBegins()) {
        At(itemDragStart).Click();
    }
}

Rectangle GUICoins::GetRegion() {
    const Look look = CurrentLook();
    return GUIItemGrid::CalculateRegion(look.grid, UniformScale(look.scale));
}

void GUICoins::ItemOver(int index) {
    const SlotRef at = At(kFirstCoinSlot + index);
    if (PadHoverSelects(at.slot)) {
        SelectInventorySlot(at.slot);
        at.item().newAndShiny = false;
    }
    ItemSlot::OverrideHover(at.items, at.context, at.slot);

    const Gesture gesture = ReadGesture(at);
    if (gesture == Gesture::Tap) {
        // This test must come before the SelectInventorySlot call below, which clears the auto
        // select toggles.
        if (AutoSelecting()) {
            Main::LocalPlayer().nonTorch = at.slot;
        }
        itemDragStart = at.slot;
    } else if (gesture == Gesture::Drop) {
        // A drop clicks at once, whereas a tap only records the slot and leaves the click to Draw
        // if a drag follows.
        at.Click();
    }
    if (gesture == Gesture::Tap || gesture == Gesture::Drop) {
        SelectInventorySlot(at.slot);
        itemOver = at.slot;
        BringNavigatorTo(index);
    }

    HoverAndQuickAct(at, gesture == Gesture::Tap);
    if (PadActive() && Gui().GUIInventory->HasFocus()) {
        OfferTakeOne(at);
    }
    // Keeps the slot marked while the button is down with an item in hand or after a press that
    // began here, and at the moment a held item is released.
    if ((Main::mouseLeft() && (HoldingItem() || itemDragStart == at.slot)) || (JustReleased() && HoldingItem())) {
        itemOver = at.slot;
    }
    cursorOver = at.slot;
}

void GUICoins::ItemDraw(int index, Vector2 position, float scale) {
    const SlotRef at = At(kFirstCoinSlot + index);
    // The hotbar wheel has no pointer over the cell, so the hover handling is run from here
    // instead.
    if (HotbarWheelPointsAt(at.slot)) {
        ItemOver(index);
        Navigators().Coins()->itemRow = index;
        PointAtSelection(Navigators().Coins());
    }

    const bool hasFocus = Gui().GUIInventory->HasFocus();
    const bool selected = at.slot == Main::LocalPlayer().selectedItem;
    if (at.slot == cursorOver) {
        ItemSlot::CursorHighlight = hasFocus;
    }
    // A selected slot loses this highlight while IsMouseItem holds for it, unless it is also
    // itemOver.
    if (at.slot == itemOver || (selected && !ItemSlot::IsMouseItem(at.items, at.slot))) {
        ControlAnchor::SetSelectedItemRegion(TruncatedRectangle(position, GUIItemGrid::CellSize() * scale));
        ItemSlot::SetSelectHighlight(hasFocus, CurrentLook().highlightScale);
    } else if (Main::mouseItem().IsACoin()) {
        ItemSlot::ForceRenderScale = Coins_Layout::Instance().ItemDragPulseScale.Evaluate(Main::mouseItemTime());
    }

    // The selected slot is drawn at full colour scale; other slots keep the current one.
    const ScopedValue dimming(SpriteBatchItem::ColourScale, selected ? 1.0f : SpriteBatchItem::ColourScale);
    Main::inventoryScale() = scale;
    ItemSlot::Draw(*Main::spriteBatch, at.items, at.context, at.slot, position);
}

} // namespace sod
