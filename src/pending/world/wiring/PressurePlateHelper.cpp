/*
 * Calls Pending() in each method; Reset also empties PressurePlatesPressed.
 */
#include "world/wiring/PressurePlateHelper.h"

namespace sod {

void PressurePlateHelper::ResetPlayer(int) {
    Pending();
}

void PressurePlateHelper::Reset() {
    Pending();
    // Runs after Pending(), so an exception from there would leave the collection uncleared.
    PressurePlatesPressed.Clear();
}

} // namespace sod

// Defined outside the namespace block; names after the qualified declarator, such as Point, are
// still looked up in sod.
void sod::PressurePlateHelper::DestroyPlate(Point) {
    Pending();
}

namespace sod {

void PressurePlateHelper::Update() {
    Pending();
}

void PressurePlateHelper::UpdatePlayerPosition(Player&) {
    Pending();
}

} // namespace sod
