#pragma once

#include "worldgen/toolkit/GenStructure.h"
#include "worldgen/toolkit/StructureMap.h"

namespace sod {

/// A long, smooth cave built from slabs.
class MarbleBiome : public MicroBiome {
public:
    static constexpr std::string_view kName = "MarbleBiome";

    bool Place(Point origin, StructureMap& structures) override;
};

} // namespace sod
