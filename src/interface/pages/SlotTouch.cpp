/*
 * Turns presses on item slots into gestures, running secondary actions itself and leaving taps and
 * drops to the caller. The remembered slot and the timer tell a second tap from a first, and
 * `rightClickHeld` carries a taking action on into later frames. `DragBegins` compares the slot
 * where a press started with the one now targeted, so it needs this frame's `itemOver`.
 */
#include "interface/pages/SlotTouch.h"

#include "interface/itemslot/ItemSlot.h"
#include "interface/pages/PageContext.h"

namespace sod {

using namespace Page;

Item& SlotRef::item() const {
    return items[CheckIndex(slot, static_cast<int>(items.size()))];
}

void SlotRef::Click() const {
    ItemSlot::LeftClick(items, context, slot);
    FindRecipes();
}

void SlotTouch::CountDownDoubleTap() {
    // A timer at -1 is left alone, so a cancelled tap is not counted down again.
    if (doubleClickTimer > 0) {
        doubleClickTimer -= ElapsedSeconds();
        if (doubleClickTimer <= 0) {
            lastItemClicked = -1;
        }
    }
}

SlotTouch::Gesture SlotTouch::ReadGesture(SlotRef at, bool hasSecondaryAction) {
    // Taking ends once the pointer reaches another slot, so it never carries on from a stack that
    // was not pressed.
    if (rightClickHeld && (at.slot != lastItemClicked || !hasSecondaryAction)) {
        rightClickHeld = false;
        lastItemClicked = -1;
    }
    if (rightClickHeld) {
        return KeepTaking(at);
    }
    if (!SecondaryHeld() && doubleClickTimer < 0) {
        lastItemClicked = -1;
    }
    if (DroppingItem()) {
        return Gesture::Drop;
    }

    if (hasSecondaryAction && SecondaryPressed()) {
        lastItemClicked = itemOver = at.slot;
        RunSecondaryAction(at);
        return Gesture::Secondary;
    }
    if (!FreshPress()) {
        return Gesture::Hover;
    }
    if (PadActive()) {
        return Gesture::Tap;
    }

    // If the action does nothing, the press falls through and counts as a new first tap.
    if (hasSecondaryAction && at.slot == lastItemClicked && Icons().EnableDoubleClick && RunSecondaryAction(at)) {
        return Gesture::Secondary;
    }
    doubleClickTimer = kDoubleTapSeconds;
    lastItemClicked = at.slot;
    return Gesture::Tap;
}

SlotTouch::Gesture SlotTouch::KeepTaking(SlotRef at) {
    // A held left button also counts, because a double tap starts the taking with it.
    Main::mouseRight() = SecondaryHeld() || Main::mouseLeft();
    if (Main::mouseRight() && HoldingItem()) {
        itemOver = at.slot;
    }
    ItemSlot::RightClick(at.items, at.context, at.slot);
    rightClickHeld = Main::mouseRight();

    // Having taken the whole stack, letting go puts it back.
    return !rightClickHeld && DroppingItem() && at.item().IsAir() ? Gesture::Drop : Gesture::Secondary;
}

bool SlotTouch::RunSecondaryAction(SlotRef at) {
    Main::mouseRight() = true;
    const bool acted = ItemSlot::RightClick(at.items, at.context, at.slot);
    FindRecipes();
    doubleClickTimer = -1;
    // Taking goes on only if the action did something and left an item in the hand.
    rightClickHeld = acted && HoldingItem();
    if (!rightClickHeld) {
        lastItemClicked = -1;
        Main::mouseRight() = false;
    }
    return acted;
}

void SlotTouch::HoverAndQuickAct(SlotRef at, bool tapStartedDrag) {
    ItemSlot::MouseHover(at.items, at.context, at.slot);
    if (Main::cursorOverride() == CursorHint::None) {
        return;
    }

    doubleClickTimer = -1;
    lastItemClicked = -1;
    if (tapStartedDrag) {
        // The click has used up this press. Clearing the start keeps `DragBegins` from picking the
        // item up as well.
        at.Click();
        itemDragStart = itemOver = -1;
    }
}

void SlotTouch::OfferTakeOne(SlotRef at) {
    Offer(ActionSource::MainMenu, Mappings().TakeOne, Language::GetTextValue("ControllerMappings.TakeOne"));
    if (WentDown(Mappings().TakeOne)) {
        ItemSlot::TakeOne(at.items, at.context, at.slot);
        FindRecipes();
    }
}

bool SlotTouch::DragBegins() {
    if (!Main::mouseLeft() || HoldingItem()) {
        itemDragStart = -1;
    }
    // A press on slot 12 begins a drag once `itemOver` is 13. A gamepad needs no movement.
    const bool begins = itemDragStart != -1 && (itemOver != itemDragStart || PadActive());
    if (begins) {
        // What a key would do is meant for the slot that the pointer has come to.
        Main::cursorOverride() = CursorHint::None;
    }
    return begins;
}

} // namespace sod
