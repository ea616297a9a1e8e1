/*
 * The desert as a micro biome: Place builds it and reports whether it could.
 */
#pragma once

#include "worldgen/toolkit/GenStructure.h"
#include "worldgen/toolkit/StructureMap.h"

namespace sod {

class DesertBiome : public MicroBiome {
public:
    static constexpr std::string_view kName = "DesertBiome";

    bool Place(Point origin, StructureMap& structures) override;
};

} // namespace sod
