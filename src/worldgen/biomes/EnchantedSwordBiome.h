/*
 * A micro biome with its name as a compile-time constant and one overridden step, Place.
 */
#pragma once

#include "worldgen/toolkit/GenStructure.h"
#include "worldgen/toolkit/StructureMap.h"

namespace sod {

class EnchantedSwordBiome : public MicroBiome {
public:
    static constexpr std::string_view kName = "EnchantedSwordBiome";

    bool Place(Point origin, StructureMap& structures) override;
};

} // namespace sod
