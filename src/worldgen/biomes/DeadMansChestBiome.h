#pragma once

#include "worldgen/toolkit/GenStructure.h"
#include "worldgen/toolkit/StructureMap.h"

namespace sod {

class DeadMansChestBiome : public MicroBiome {
public:
    static constexpr std::string_view kName = "DeadMansChestBiome";

    bool Place(Point origin, StructureMap& structures) override;
    /// The slots of the chests that could be trapped.
    List<int> GetPossibleChestsToTrapify(StructureMap& structures);
};

} // namespace sod
