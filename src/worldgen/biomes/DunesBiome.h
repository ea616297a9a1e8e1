/*
 * A micro biome placed at an origin; the structure map is passed along to Place.
 */
#pragma once

#include "worldgen/toolkit/GenStructure.h"
#include "worldgen/toolkit/StructureMap.h"

namespace sod {

class DunesBiome : public MicroBiome {
public:
    static constexpr std::string_view kName = "DunesBiome";

    bool Place(Point origin, StructureMap& structures) override;
};

} // namespace sod
