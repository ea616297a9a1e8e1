#pragma once

#include "game/worldgen/toolkit/GenStructure.h"
#include "game/worldgen/toolkit/StructureMap.h"

namespace sod {

/// A bee hive with honey falls and a stand for the larva.
class HiveBiome : public MicroBiome {
public:
    static constexpr std::string_view kName = "HiveBiome";

    bool Place(Point origin, StructureMap& structures) override;
};

} // namespace sod
