#pragma once

#include "game/worldgen/toolkit/GenStructure.h"
#include "game/worldgen/toolkit/StructureMap.h"

namespace sod {

/// An ore vein with explosives and a detonator beside it.
class MiningExplosivesBiome : public MicroBiome {
public:
    static constexpr std::string_view kName = "MiningExplosivesBiome";

    bool Place(Point origin, StructureMap& structures) override;
};

} // namespace sod
