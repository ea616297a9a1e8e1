#pragma once

#include "game/worldgen/toolkit/GenStructure.h"
#include "game/worldgen/toolkit/StructureMap.h"

namespace sod {

/// A small cave with a dead campfire, rubble and coins.
class CampsiteBiome : public MicroBiome {
public:
    static constexpr std::string_view kName = "CampsiteBiome";

    bool Place(Point origin, StructureMap& structures) override;
};

} // namespace sod
