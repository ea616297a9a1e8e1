#pragma once

#include "game/worldgen/biomes/house/HouseBuilder.h"
#include "game/worldgen/toolkit/GenStructure.h"
#include "game/worldgen/toolkit/StructureMap.h"

namespace sod {

/// An abandoned dwelling of one to three rooms. One object builds all the houses of a world.
class CaveHouseBiome : public MicroBiome {
public:
    static constexpr std::string_view kName = "CaveHouseBiome";

    bool Place(Point origin, StructureMap& structures) override;
    void Configure(const GameConfiguration& configuration) override;

    double IceChestChance = 0;
    double JungleChestChance = 0;
    double GoldChestChance = 0;
    double GraniteChestChance = 0;
    double MarbleChestChance = 0;
    double MushroomChestChance = 0;
    double DesertChestChance = 0;

private:
    void ApplyConfigurationToBuilder(HouseBuilder& builder) const;

    HouseBuilderContext _builderContext;
};

} // namespace sod
