#pragma once

#include "game/worldgen/toolkit/GenStructure.h"
#include "game/worldgen/toolkit/StructureMap.h"

namespace sod {

/// Surrounds a gold chest with traps that opening it sets off. The origin is the chest's top-left cell.
class DeadMansChestBiome : public MicroBiome {
public:
    static constexpr std::string_view kName = "DeadMansChestBiome";

    bool Place(Point origin, StructureMap& structures) override;
    /// The slots of the chests that could be trapped.
    List<int> GetPossibleChestsToTrapify(StructureMap& structures);
};

} // namespace sod
