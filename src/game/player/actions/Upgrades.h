// Items that change a character or a world for good. Each step tests whether the item is its own.
#pragma once

namespace sod {

class Item;
class Player;

void ItemCheck_UseLifeCrystal(Player& player, Item& sItem);
void ItemCheck_UseLifeFruit(Player& player, Item& sItem);
void ItemCheck_UseManaCrystal(Player& player, Item& sItem);
void ItemCheck_UseDemonHeart(Player& player, Item& sItem);
void ItemCheck_UseMinecartPowerUp(Player& player, Item& sItem);
void ItemCheck_UseTorchGodsFavor(Player& player, Item& sItem);
void ItemCheck_UseArtisanLoaf(Player& player, Item& sItem);
void ItemCheck_UseCombatBook(Player& player, Item& sItem);
void ItemCheck_UsePeddlersSatchel(Player& player, Item& sItem);
void ItemCheck_UsePetLicenses(Player& player, Item& sItem);
void ItemCheck_UseShimmerPermanentItems(Player& player, Item& sItem);

} // namespace sod
