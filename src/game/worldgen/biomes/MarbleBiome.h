#pragma once

#include "game/worldgen/toolkit/GenStructure.h"
#include "game/worldgen/toolkit/StructureMap.h"

namespace sod {

/// A long, smooth cave built from slabs.
class MarbleBiome : public MicroBiome {
public:
    static constexpr std::string_view kName = "MarbleBiome";

    bool Place(Point origin, StructureMap& structures) override;
};

} // namespace sod
