#pragma once

#include "game/worldgen/toolkit/GenStructure.h"
#include "game/worldgen/toolkit/StructureMap.h"

namespace sod {

/// A flowering cave with a sword, real or fake, on a mound in a pool.
class EnchantedSwordBiome : public MicroBiome {
public:
    static constexpr std::string_view kName = "EnchantedSwordBiome";

    bool Place(Point origin, StructureMap& structures) override;
    void Configure(const GameConfiguration& configuration) override;

private:
    double _chanceOfEntrance = 0;
    double _chanceOfRealSword = 0;
};

} // namespace sod
