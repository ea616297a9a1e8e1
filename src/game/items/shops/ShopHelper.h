#pragma once

#include "game/player/PlayerRecords.h"

namespace sod {

class NPC;

/// Works out how happy a resident is, and with that its prices.
class ShopHelper {
public:
    ShoppingSettings GetShoppingSettings(const Player& player, const NPC& npc);
};

namespace Main {

inline sod::ShopHelper ShopHelper;

} // namespace Main

} // namespace sod
