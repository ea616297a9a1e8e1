/*
 * Colour queries that ignore the NPC's own fields. Three of them return the colour passed in, so
 * chaining them changes nothing.
 */
#include "npc/NPC.h"

namespace sod {

Color NPC::GetAlpha(Color newColor) const {
    Pending();
    return newColor;
}

// Returns a default Color instead of the argument.
Color NPC::GetColor(Color) const {
    Pending();
    return {};
}

Color NPC::GetShimmerColor(Color newColor) const {
    Pending();
    return newColor;
}

Color NPC::GetNPCColorTintedByBuffs(Color npcColor) const {
    Pending();
    return npcColor;
}

bool NPC::CanApplyHunterPotionEffects() const {
    Pending();
    return false;
}

} // namespace sod
