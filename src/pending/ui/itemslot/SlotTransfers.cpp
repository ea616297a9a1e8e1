/*
 * Slot actions on a span of items: choosing a move, handling it and drawing the slot.
 */
#include "items/Item.h"
#include "ui/itemslot/ItemSlot.h"

namespace sod::ItemSlot {

void RecordLoadoutChange() {
    Pending();
}

// Returns action 0 for any slot and item, so the choice does not depend on what is held.
int PickItemMovementAction(std::span<Item>, int, int, const Item&) {
    Pending();
    return 0;
}

void Handle(std::span<Item>, int, int) {
    Pending();
}

void Draw(SpriteBatch&, std::span<Item>, int, int, Vector2) {
    Pending();
}

} // namespace sod::ItemSlot
