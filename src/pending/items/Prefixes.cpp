/*
 * Both prefix methods answer false for every prefix number and leave the item unchanged.
 */
#include "items/Item.h"

namespace sod {

bool Item::Prefix(int) {
    Pending();
    return false;
}

bool Item::CanRollPrefix(int) const {
    Pending();
    return false;
}

} // namespace sod
