/*
 * Setting up the travel shop only calls Pending().
 */
#include "game/items/chests/Chest.h"

namespace sod {

void Chest::SetupTravelShop() {
    Pending();
}

} // namespace sod
