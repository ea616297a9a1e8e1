/*
 * Adding an item returns 0 without storing it.
 */
#include "game/items/chests/Chest.h"

namespace sod {

void Chest::SetupShop(int) {
    Pending();
}

int Chest::AddItemToShop(const Item&) {
    Pending();
    return 0;
}

} // namespace sod
