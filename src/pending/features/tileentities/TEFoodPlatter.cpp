/*
 * Beyond calling Pending(), these methods ignore their arguments: the placement hook reports 0,
 * while Find answers -1, which no valid index can equal.
 */
#include "features/tileentities/TEFoodPlatter.h"

namespace sod {

int TEFoodPlatter::Hook_AfterPlacement(int, int, int, int, int, int) {
    Pending();
    return 0;
}

void TEFoodPlatter::Kill(int, int) {
    Pending();
}

int TEFoodPlatter::Find(int, int) {
    Pending();
    return -1;
}

void TEFoodPlatter::DropItem() {
    Pending();
}

void TEFoodPlatter::OnPlayerInteraction(Player&, int, int) {
    Pending();
}

} // namespace sod
