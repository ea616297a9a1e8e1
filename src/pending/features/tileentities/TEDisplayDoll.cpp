/*
 * The display doll's placing, lookup, interaction and drawing calls, each of which goes through
 * Pending. Nothing is placed and no player's equipment is touched.
 */
#include "features/tileentities/TEDisplayDoll.h"

namespace sod {

int TEDisplayDoll::Hook_AfterPlacement(int, int, int, int, int, int) {
    Pending();
    return 0;
}

void TEDisplayDoll::Framing_CheckTile(int, int) {
    Pending();
}

bool TEDisplayDoll::IsBreakable(int, int) {
    Pending();
    // The one permissive answer in this file: a doll can be broken at any position.
    return true;
}

int TEDisplayDoll::Place(int, int) {
    Pending();
    return -1;
}

void TEDisplayDoll::SetInventoryFromMannequin(int, int, int) {
    Pending();
}

void TEDisplayDoll::OnPlayerInteraction(Player&, int, int) {
    Pending();
}

int TEDisplayDoll::Find(int, int) {
    Pending();
    // Find and Place both give -1 for every position, whereas the placement hook gives 0.
    return -1;
}

void TEDisplayDoll::Draw(int, int) {
    Pending();
}

} // namespace sod
