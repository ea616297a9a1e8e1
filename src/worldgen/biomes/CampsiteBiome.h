#pragma once

#include "worldgen/toolkit/GenStructure.h"
#include "worldgen/toolkit/StructureMap.h"

namespace sod {

/// A small cave with a dead campfire, rubble and coins.
class CampsiteBiome : public MicroBiome {
public:
    static constexpr std::string_view kName = "CampsiteBiome";

    bool Place(Point origin, StructureMap& structures) override;
};

} // namespace sod
