/*
 * Returns value-initialized shopping settings regardless of player or NPC.
 */
#include "game/items/shops/ShopHelper.h"

namespace sod {

ShoppingSettings ShopHelper::GetShoppingSettings(const Player&, const NPC&) {
    Pending();
    return {};
}

} // namespace sod
