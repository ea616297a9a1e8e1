#pragma once

#include "base/collections/IntHashSet.h"

namespace sod {

/// A local user's statistics across all characters and worlds.
class PersistentUserData {
public:
    /// Calls `visit(name, field)` for every field, in the order and under the names in which they are stored.
    template <class Self, class Visitor>
    static void Visit(Self& self, Visitor visit) {
        visit("TotalBarsCrafted", self.TotalBarsCrafted);
        visit("TotalPicked", self.TotalPicked);
        visit("TotalAnvilCrafting", self.TotalAnvilCrafting);
        visit("TotalWires", self.TotalWires);
        visit("TotalAirTime", self.TotalAirTime);
        visit("CurrentAirTime", self.CurrentAirTime);
        visit("ArmorCollected", self.ArmorCollected);
        visit("CraftingsStationsUsed", self.CraftingsStationsUsed);
        visit("SlimeTypesKilled", self.SlimeTypesKilled);
        visit("PetBuffsSpawned", self.PetBuffsSpawned);
        visit("BossesKilled", self.BossesKilled);
        visit("TotalGemsMined", self.TotalGemsMined);
        visit("TotalOresMined", self.TotalOresMined);
        visit("TotalSoilMined", self.TotalSoilMined);
        visit("TotalWoodMined", self.TotalWoodMined);
        visit("TotalResourcesMined", self.TotalResourcesMined);
    }

    /// Takes the boss's statistic id.
    void OnKillBoss(int boss) { BossesKilled[boss]++; }

    std::uint32_t TotalBarsCrafted = 0;
    std::uint32_t TotalPicked = 0;
    std::uint32_t TotalAnvilCrafting = 0;
    std::uint32_t TotalWires = 0;
    /// In ticks.
    std::uint32_t TotalAirTime = 0;
    std::uint32_t CurrentAirTime = 0;
    IntHashSet ArmorCollected;
    IntHashSet CraftingsStationsUsed;
    IntHashSet SlimeTypesKilled;
    IntHashSet PetBuffsSpawned;
    /// Kills by the boss's statistic id.
    OrderedMap<int, int> BossesKilled;
    std::int64_t TotalGemsMined = 0;
    std::int64_t TotalOresMined = 0;
    std::int64_t TotalSoilMined = 0;
    std::int64_t TotalWoodMined = 0;
    std::int64_t TotalResourcesMined = 0;
};

} // namespace sod
