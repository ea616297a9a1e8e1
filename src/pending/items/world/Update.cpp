/*
 * Both functions call Pending() and leave the item at that index untouched.
 */
#include "items/Item.h"

namespace sod {

void Item::UpdateItem(int) {
    Pending();
}

void Item::TryCombiningIntoNearbyItems(int) {
    Pending();
}

} // namespace sod
