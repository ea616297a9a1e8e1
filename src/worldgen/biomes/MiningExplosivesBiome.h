/*
 * One more structure behind the MicroBiome interface, so callers can place it without knowing its
 * type.
 */
#pragma once

#include "worldgen/toolkit/GenStructure.h"
#include "worldgen/toolkit/StructureMap.h"

namespace sod {

class MiningExplosivesBiome : public MicroBiome {
public:
    static constexpr std::string_view kName = "MiningExplosivesBiome";

    bool Place(Point origin, StructureMap& structures) override;
};

} // namespace sod
