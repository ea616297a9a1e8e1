#pragma once

#include "game/worldgen/biomes/desert/SurfaceMap.h"
#include "game/worldgen/toolkit/GenStructure.h"
#include "game/worldgen/toolkit/StructureMap.h"

namespace sod {

/// The great desert: a mound of sand over a hive of sandstone pockets.
class DesertBiome : public MicroBiome {
public:
    static constexpr std::string_view kName = "DesertBiome";

    bool Place(Point origin, StructureMap& structures) override;
    void Configure(const GameConfiguration& configuration) override;

    double ChanceOfEntrance = 0.3333;
    /// The ground of the whole world before there is a desert.
    SurfaceMap Ground;
};

} // namespace sod
