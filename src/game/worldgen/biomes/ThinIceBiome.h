#pragma once

#include "game/worldgen/toolkit/GenStructure.h"
#include "game/worldgen/toolkit/StructureMap.h"

namespace sod {

/// A patch of a snowy cave turned into ice that breaks.
class ThinIceBiome : public MicroBiome {
public:
    static constexpr std::string_view kName = "ThinIceBiome";

    bool Place(Point origin, StructureMap& structures) override;
};

} // namespace sod
