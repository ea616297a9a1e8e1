#pragma once

#include "game/worldgen/toolkit/GenStructure.h"
#include "game/worldgen/toolkit/StructureMap.h"

namespace sod {

/// The caves that magma leaves when it spreads from an open cell.
class GraniteBiome : public MicroBiome {
public:
    static constexpr std::string_view kName = "GraniteBiome";

    bool Place(Point origin, StructureMap& structures) override;
    static bool CanPlace(Point origin, StructureMap& structures);
};

} // namespace sod
