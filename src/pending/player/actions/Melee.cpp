/*
 * The melee steps share a hit rectangle: the hitbox step can veto the swing through dontAttack,
 * while the visual and critter steps return the rectangle they were given, so chaining them leaves
 * it unaltered. The hit steps only call Pending().
 */
#include "player/actions/Melee.h"

namespace sod {

void ItemCheck_GetMeleeHitbox(const Player&, const Item&, Rectangle, bool& dontAttack, Rectangle&) {
    Pending();
    // Assigned after Pending(), so the caller's flag ends up true whatever it held. The final
    // Rectangle reference is not written and holds no computed hitbox.
    dontAttack = true;
}

Rectangle ItemCheck_EmitUseVisuals(Player&, const Item&, Rectangle itemRectangle) {
    Pending();
    return itemRectangle;
}

Rectangle ItemCheck_CatchCritters(Player&, const Item&, Rectangle itemRectangle) {
    Pending();
    return itemRectangle;
}

void UpdateMeleeHitCooldowns(Player&) {
    Pending();
}

void ItemCheck_MeleeHitNPCs(Player&, Item&, Rectangle, int, float) {
    Pending();
}

void ItemCheck_MeleeHitPVP(Player&, Item&, Rectangle, int, float) {
    Pending();
}

void ItemCheck_EmitHammushProjectiles(Player&, int, const Item&, Rectangle, int) {
    Pending();
}

} // namespace sod
