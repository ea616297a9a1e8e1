/*
 * Picks and describes sword profiles, drawing nothing itself.
 */
#include "game/projectile/FinalFractalHelper.h"

namespace sod {

int FinalFractalHelper::GetRandomProfileIndex() {
    Pending();
    // The index is an item ID constant, not a position counted from zero, and is the same on every
    // call.
    return ItemID::Zenith;
}

FinalFractalHelper::FinalFractalProfile FinalFractalHelper::GetFinalFractalProfile(int) {
    Pending();
    return {};
}

void FinalFractalHelper::Draw(const Projectile&) {
    Pending();
}

} // namespace sod
