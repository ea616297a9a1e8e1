#pragma once

namespace sod {

class Item;
class Player;

/// Fires the weapon once, paying its ammunition and arming the action timer.
void ItemCheck_Shoot(Player& player, int i, Item& sItem, int weaponDamage);
/// Sets the minions on the creature under the cursor, or calls them off.
void MinionNPCTargetAim(Player& player, bool doNotDisableIfTheTargetIsTheSame);

} // namespace sod
