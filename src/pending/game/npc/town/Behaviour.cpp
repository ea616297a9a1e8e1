/*
 * Supplies small town NPC queries and actions with neutral answers. Home state is left as it was,
 * and colours and swing figures come back value-initialised.
 */
#include "game/npc/NPC.h"

namespace sod {

void NPC::UpdateHomeTileState(bool, int, int) {
    Pending();
}

void NPC::HaveDryadDoFarrowAnimation() {
    Pending();
}

Color NPC::GetMagicAuraColor() const {
    Pending();
    return {};
}

int NPC::GetShootingFrame(float) const {
    Pending();
    return 0;
}

std::pair<Vector2, float> NPC::GetSwingStats(int, int, int, int, int) const {
    Pending();
    // Empty braces value-initialise both halves of the pair, so the float is zero and not
    // indeterminate.
    return {};
}

bool NPC::ShouldBestiaryGirlBeLycantrope() {
    Pending();
    return false;
}

} // namespace sod
