#pragma once

#include "base/collections/IntHashSet.h"

namespace sod {

/// A local user's statistics across all characters and worlds.
class PersistentUserData {
public:
    /// Calls `visit(name, field...)` for every field, in the order and under the names in which they are stored, with
    /// that of each of the records.
    template <class Visitor, class... Records>
    static void Visit(Visitor visit, Records&... records) {
        visit("TotalBarsCrafted", records.TotalBarsCrafted...);
        visit("TotalPicked", records.TotalPicked...);
        visit("TotalAnvilCrafting", records.TotalAnvilCrafting...);
        visit("TotalWires", records.TotalWires...);
        visit("TotalAirTime", records.TotalAirTime...);
        visit("CurrentAirTime", records.CurrentAirTime...);
        visit("ArmorCollected", records.ArmorCollected...);
        visit("CraftingsStationsUsed", records.CraftingsStationsUsed...);
        visit("SlimeTypesKilled", records.SlimeTypesKilled...);
        visit("PetBuffsSpawned", records.PetBuffsSpawned...);
        visit("BossesKilled", records.BossesKilled...);
        visit("TotalGemsMined", records.TotalGemsMined...);
        visit("TotalOresMined", records.TotalOresMined...);
        visit("TotalSoilMined", records.TotalSoilMined...);
        visit("TotalWoodMined", records.TotalWoodMined...);
        visit("TotalResourcesMined", records.TotalResourcesMined...);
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
