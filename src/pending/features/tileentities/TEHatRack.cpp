/*
 * Beyond calling Pending(), placement reports 0, any tile counts as breakable and Find answers -1;
 * no coordinate or player passed in affects these results.
 */
#include "features/tileentities/TEHatRack.h"

namespace sod {

int TEHatRack::Hook_AfterPlacement(int, int, int, int, int, int) {
    Pending();
    return 0;
}

void TEHatRack::Framing_CheckTile(int, int) {
    Pending();
}

bool TEHatRack::IsBreakable(int, int) {
    Pending();
    return true;
}

void TEHatRack::OnPlayerInteraction(Player&, int, int) {
    Pending();
}

int TEHatRack::Find(int, int) {
    Pending();
    return -1;
}

void TEHatRack::Draw(int, int) {
    Pending();
}

} // namespace sod
