/*
 * Declares the melee steps of using an item. The hitbox from the first step is handed by value to
 * the later ones, so a caller must pass on the rectangle that a step returns, or its change is
 * lost.
 */
#pragma once

namespace sod {

class Item;
class Player;

// Answers through its last two parameters, the veto and the hitbox.
void ItemCheck_GetMeleeHitbox(const Player& player, const Item& sItem, Rectangle heldItemFrame, bool& dontAttack,
                              Rectangle& itemRectangle);
/// Both return the hitbox, which some items change.
Rectangle ItemCheck_EmitUseVisuals(Player& player, const Item& sItem, Rectangle itemRectangle);
Rectangle ItemCheck_CatchCritters(Player& player, const Item& sItem, Rectangle itemRectangle);
void UpdateMeleeHitCooldowns(Player& player);
void ItemCheck_MeleeHitNPCs(Player& player, Item& sItem, Rectangle itemRectangle, int originalDamage, float knockBack);
void ItemCheck_MeleeHitPVP(Player& player, Item& sItem, Rectangle itemRectangle, int damage, float knockBack);
void ItemCheck_EmitHammushProjectiles(Player& player, int i, const Item& sItem, Rectangle itemRectangle, int damage);

} // namespace sod
