/*
 * Sets up an item from its type number after wiping its earlier state.
 */
#include "items/Item.h"

namespace sod {

void Item::SetDefaults(int Type, bool, const ItemVariant*) {
    Pending();
    *this = Item();
    // The whole-object reset must come before these assignments, or it would erase them.
    // SetDefaults(5) gives a stack of 1, SetDefaults(0) or a negative type a stack of 0, yet
    // active is true in each case.
    type = Type;
    netID = Type;
    stack = Type > 0 ? 1 : 0;
    maxStack = CommonMaxStack;
    active = true;
}

void Item::netDefaults(int id) {
    Pending();
    SetDefaults(id);
}

void Item::ResetStats(int) {
    Pending();
}

void Item::MakeUsableWithChlorophyteExtractinator() {
    Pending();
}

} // namespace sod
