/*
 * Free functions for item use that take the player by reference and only call Pending().
 */
#include "player/actions/EventItems.h"

namespace sod {

void ItemCheck_UseEventItems(Player&, Item&) {
    Pending();
}

void ItemCheck_UseBossSpawners(Player&, int, Item&) {
    Pending();
}

void ItemCheck_ReleaseCritter(Player&, Item&) {
    Pending();
}

} // namespace sod
