/*
 * Placement through the hook gives 0, whereas Place and Find give -1; the remaining methods call
 * Pending() and return without reading their arguments.
 */
#include "features/tileentities/TEWeaponsRack.h"

namespace sod {

int TEWeaponsRack::Hook_AfterPlacement(int, int, int, int, int, int) {
    Pending();
    return 0;
}

void TEWeaponsRack::Kill(int, int) {
    Pending();
}

int TEWeaponsRack::Find(int, int) {
    Pending();
    return -1;
}

void TEWeaponsRack::DropItem() {
    Pending();
}

void TEWeaponsRack::Framing_CheckTile(int, int) {
    Pending();
}

// Unlike the hook's 0, this -1 cannot serve as an index, so test it before use.
int TEWeaponsRack::Place(int, int) {
    Pending();
    return -1;
}

void TEWeaponsRack::TryPlacing(int, int, int, int, int) {
    Pending();
}

void TEWeaponsRack::OnPlayerInteraction(Player&, int, int) {
    Pending();
}

} // namespace sod
