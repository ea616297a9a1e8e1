/*
 * One function per kind of upgrade item, all sharing the same Player and Item signature. Each only
 * calls Pending(), so no item field or player upgrade is set in these bodies, and the void return
 * gives the caller no sign of whether the item was used.
 */
#include "player/actions/Upgrades.h"

namespace sod {

void ItemCheck_UseLifeCrystal(Player&, Item&) {
    Pending();
}

void ItemCheck_UseLifeFruit(Player&, Item&) {
    Pending();
}

void ItemCheck_UseManaCrystal(Player&, Item&) {
    Pending();
}

void ItemCheck_UseDemonHeart(Player&, Item&) {
    Pending();
}

void ItemCheck_UseMinecartPowerUp(Player&, Item&) {
    Pending();
}

void ItemCheck_UseTorchGodsFavor(Player&, Item&) {
    Pending();
}

void ItemCheck_UseArtisanLoaf(Player&, Item&) {
    Pending();
}

void ItemCheck_UseCombatBook(Player&, Item&) {
    Pending();
}

void ItemCheck_UsePeddlersSatchel(Player&, Item&) {
    Pending();
}

void ItemCheck_UsePetLicenses(Player&, Item&) {
    Pending();
}

void ItemCheck_UseShimmerPermanentItems(Player&, Item&) {
    Pending();
}

} // namespace sod
