#pragma once

#include "worldgen/toolkit/GenStructure.h"
#include "worldgen/toolkit/StructureMap.h"

namespace sod {

/// A bee hive with honey falls and a stand for the larva.
class HiveBiome : public MicroBiome {
public:
    static constexpr std::string_view kName = "HiveBiome";

    bool Place(Point origin, StructureMap& structures) override;
};

} // namespace sod
