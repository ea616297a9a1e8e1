// Finding, counting and using up what a player carries.

#include "game/entities/Slots.h"

#include "content/ids/ItemID.h"
#include "game/entities/Chest.h"

namespace sod {
namespace {

/// The first slot with a stack that passes the test, or -1.
template <class Predicate>
int FindStack(std::span<const Item> items, Predicate matches) {
    // The stack test runs first, so a slot whose stack is gone is never matched, even if it still
    // holds a type.
    const auto found = std::ranges::find_if(items, [&](const Item& item) { return item.stack > 0 && matches(item); });
    return found == items.end() ? -1 : static_cast<int>(found - items.begin());
}

} // namespace

bool Player::HasItem(int type) const {
    return HasItem(type, CarriedItems(*this));
}

bool Player::HasItem(int type, std::span<const Item> collection) const {
    return FindItem(type, collection) >= 0;
}

// The vault is searched only if nothing is carried and the bag is open.
bool Player::HasItemInInventoryOrOpenVoidBag(int type) const {
    return HasItem(type) || (useVoidBag() && HasItem(type, bank4.item));
}

bool Player::HasItemInAnyInventory(int type) const {
    const std::span<const Item> stores[] = {inventory, armor,      dye,        miscEquips, miscDyes,
                                            bank.item, bank2.item, bank3.item, bank4.item};
    return std::ranges::any_of(stores, [&](std::span<const Item> store) { return HasItem(type, store); });
}

int Player::FindItem(int netid) const {
    return FindStack(CarriedItems(*this), [=](const Item& item) { return item.netID == netid; });
}

int Player::FindItem(std::span<const int> netids) const {
    return FindStack(CarriedItems(*this), [=](const Item& item) { return std::ranges::count(netids, item.netID) > 0; });
}

int Player::FindItem(std::span<const bool> validTypes) const {
    // The bound is checked before the lookup, so a type past the end of the table counts as not
    // valid instead of reading outside it.
    return FindStack(CarriedItems(*this),
                     [=](const Item& item) { return item.type < std::ssize(validTypes) && validTypes[item.type]; });
}

int Player::FindItem(int type, std::span<const Item> collection) const {
    return FindStack(collection, [=](const Item& item) { return item.type == type; });
}

// The index alone doesn't say which store it belongs to: slot 3 may be in the inventory or in
// bank4, and inVoidBag tells them apart. A carried item wins, and if neither store has one the
// result is -1 with inVoidBag false.
int Player::FindItemInInventoryOrOpenVoidBag(int type, bool& inVoidBag) const {
    const int carried = FindItem(type);
    const int stored = carried < 0 && useVoidBag() ? FindItem(type, bank4.item) : -1;
    inVoidBag = stored >= 0;
    return inVoidBag ? stored : carried;
}

int Player::CountItem(int type, int stopCountingAt) const {
    int count = 0;
    for (const Item& item : CarriedItems(*this)) {
        if (item.stack > 0 && item.type == type) {
            count += item.stack;
            // Whole stacks are added before the check, so the result can pass the limit: two
            // stacks of 30 with a limit of 40 give 60. It is an exact total only if the limit was
            // not reached.
            if (count >= stopCountingAt) {
                break;
            }
        }
    }
    return count;
}

bool Player::ConsumeItem(int type, bool reverseOrder, bool includeVoidBag) {
    // The walk ends before kCursorSlot, so the stack held there is not used up. In reverse it
    // starts at kCursorSlot - 1.
    for (int step = 0; step < kCursorSlot; step++) {
        Item& item = inventory[reverseOrder ? kCursorSlot - 1 - step : step];
        if (item.stack > 0 && item.type == type) {
            if (--item.stack == 0) {
                item.SetDefaults();
            }
            return true;
        }
    }
    // Reached only if the inventory had none. FindItem returns only slots with a positive stack,
    // so taking one cannot go below zero.
    const int slot = includeVoidBag && useVoidBag() ? FindItem(type, bank4.item) : -1;
    if (slot >= 0 && --bank4.item[slot].stack == 0) {
        bank4.item[slot].TurnToAir();
    }
    return slot >= 0;
}

// Looks through the carried items only, not the vault, so the searches above can call it without
// going round in circles.
bool Player::useVoidBag() const {
    return HasItem(ItemID::VoidLens);
}

} // namespace sod
