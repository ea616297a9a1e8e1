/*
 * Draws a titled grid of player inventory slots that begins at _firstSlot, and turns presses,
 * drags and pad hovering over them into selection and item moves. Each Draw counts down the double
 * tap, clears the last hover, then lets the grid call ItemOver and ItemDraw, which share itemOver
 * and cursorOver. A tap only records itemDragStart; the click that picks the item up waits until
 * Draw finds that a drag has begun, after the grid has run.
 */
#include "interface/pages/PouchSlots.h"

#include "engine/Curve.h"
#include "framework/graphics/SpriteBatchItem.h"
#include "game/entities/PlayerPool.h"
#include "game/state/Drawing.h"
#include "interface/itemslot/ItemSlot.h"
#include "interface/pages/GUIInventory.h"
#include "interface/pages/PageContext.h"
#include "interface/widgets/GUIString.h"

namespace sod {
using namespace Page;

SlotRef PouchSlots::At(int slot) const {
    return {Main::LocalPlayer().inventory, _context, slot};
}

void PouchSlots::Draw() {
    CountDownDoubleTap();
    const Look look = CurrentLook();
    if (!CoinsCollapsed()) {
        GUIString::Draw(look.title, Language::GetTextValue(_titleKey), TitleColour());
    }

    ForgetHover();
    GUIItemGrid::Draw(
        look.grid, UniformScale(look.scale), [this](int index) { ItemOver(index); },
        [this](const ItemGrid_Layout&, int index, Vector2 position, float scale) { ItemDraw(index, position, scale); });

    // A held right click ends as soon as the grid leaves no slot marked.
    rightClickHeld = rightClickHeld && itemOver != -1;
    if (DragBegins()) {
        At(itemDragStart).Click();
    }
}

Rectangle PouchSlots::GetRegion() const {
    const Look look = CurrentLook();
    return GUIItemGrid::CalculateRegion(look.grid, UniformScale(look.scale));
}

void PouchSlots::ItemOver(int index) {
    const SlotRef at = At(_firstSlot + index);
    // Hovering by pad selects the slot and so counts as seeing a new item.
    if (PadHoverSelects(at.slot)) {
        SelectInventorySlot(at.slot);
        at.item().newAndShiny = false;
    }
    ItemSlot::OverrideHover(at.items, at.context, at.slot);

    const Gesture gesture = ReadGesture(at);
    if (gesture == Gesture::Tap || gesture == Gesture::Secondary) {
        at.item().newAndShiny = false;
    }
    if (gesture == Gesture::Tap) {
        if (AutoSelecting()) {
            Main::LocalPlayer().nonTorch = at.slot;
        }
        itemDragStart = at.slot;
    } else if (gesture == Gesture::Drop) {
        at.Click();
    }
    if (gesture == Gesture::Tap || gesture == Gesture::Drop) {
        SelectInventorySlot(at.slot);
        itemOver = at.slot;
        if (!PadActive()) {
            MoveFocus(NavigatorAt(index));
        }
    }

    // Keeps the slot highlighted while a held item passes over or is let go, and while the press
    // that began here is still down.
    if ((HoldingItem() && (Main::mouseLeft() || JustReleased())) || (Main::mouseLeft() && itemDragStart == at.slot)) {
        itemOver = at.slot;
    }
    HoverAndQuickAct(at, gesture == Gesture::Tap);
    if (PadActive() && Gui().GUIInventory->HasFocus()) {
        OfferTakeOne(at);
    }
    cursorOver = at.slot;
}

void PouchSlots::ItemDraw(int index, Vector2 position, float scale) {
    const SlotRef at = At(_firstSlot + index);
    // The wheel can choose a slot with no pointer on it, so the hover handling is run by hand
    // before the slot is drawn.
    if (HotbarWheelPointsAt(at.slot)) {
        ItemOver(index);
        PointAtSelection(NavigatorAt(index));
    }

    const bool hasFocus = Gui().GUIInventory->HasFocus();
    const bool selected = at.slot == Main::LocalPlayer().selectedItem;
    if (at.slot == cursorOver) {
        ItemSlot::CursorHighlight = hasFocus;
    }
    if (at.slot == itemOver || (selected && !ItemSlot::IsMouseItem(at.items, at.slot))) {
        ControlAnchor::SetSelectedItemRegion(TruncatedRectangle(position, GUIItemGrid::CellSize() * scale));
        ItemSlot::SetSelectHighlight(hasFocus, CurrentLook().highlightScale);
    } else if (HoldingItem() && CanBeStored(Main::mouseItem())) {
        ItemSlot::ForceRenderScale = CurrentLook().pulse.Evaluate(Main::mouseItemTime());
    }

    // The selected slot keeps full brightness even when its page is dimmed.
    const ScopedValue dimming(SpriteBatchItem::ColourScale, selected ? 1.0f : SpriteBatchItem::ColourScale);
    Main::inventoryScale() = scale;
    ItemSlot::Draw(*Main::spriteBatch, at.items, at.context, at.slot, position);
}

} // namespace sod
