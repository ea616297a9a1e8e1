// Items that start events, call bosses or set critters free.
#pragma once

namespace sod {

class Item;
class Player;

void ItemCheck_UseEventItems(Player& player, Item& sItem);
void ItemCheck_UseBossSpawners(Player& player, int onWhichPlayer, Item& sItem);
void ItemCheck_ReleaseCritter(Player& player, Item& sItem);

} // namespace sod
