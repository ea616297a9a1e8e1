#pragma once

#include "game/worldgen/toolkit/GenStructure.h"
#include "game/worldgen/toolkit/StructureMap.h"

namespace sod {

/// A small pool of honey in a cave's floor.
class HoneyPatchBiome : public MicroBiome {
public:
    static constexpr std::string_view kName = "HoneyPatchBiome";

    bool Place(Point origin, StructureMap& structures) override;
};

} // namespace sod
