#pragma once

#include "game/entities/PlayerRecords.h"

namespace sod {

class NPC;

/// Works out how happy a resident is, and with that its prices.
class ShopHelper {
public:
    static constexpr float LowestPossiblePriceMultiplier = 0.75f;
    static constexpr float HighestPossiblePriceMultiplier = 1.5f;
    /// At this factor or below, a resident could hardly be happier.
    static constexpr float MaxHappinessAchievementPriceMultiplier = 0.82f;

    /// The price factor, and the resident's own account of it, for as long as the two talk.
    ShoppingSettings GetShoppingSettings(const Player& player, const NPC& npc);

    /// Visitors, whose prices no home can change.
    static bool IsNotReallyTownNPC(const NPC& npc);
};

namespace Main {

inline sod::ShopHelper ShopHelper;

} // namespace Main

} // namespace sod
