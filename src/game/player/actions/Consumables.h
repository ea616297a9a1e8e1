// What potions, pets and travel items do when used.
#pragma once

namespace sod {

class Item;
class Player;

/// Dyes hair, heals and grants buffs on the tick the item acts.
void ItemCheck_ApplyConsumableEffects(Player& player, const Item& sItem);
/// Runs the mirrors, conches and potions that take effect part of the way through their use.
void ItemCheck_RunTimedItems(Player& player, Item& sItem);
void ItemCheck_ApplyManaRegenDelay(Player& player, const Item& sItem);
bool HasMinionAttackTargetNPC(const Player& player);
void ItemCheck_ApplyPetBuffs(Player& player, const Item& sItem);
/// Dismisses the pet that the item replaces, or as many minions as make room for the new one.
void FreeUpPetsAndMinions(Player& player, const Item& sItem);

} // namespace sod
