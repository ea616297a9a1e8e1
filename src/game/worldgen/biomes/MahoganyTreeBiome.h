#pragma once

#include "game/worldgen/toolkit/GenStructure.h"
#include "game/worldgen/toolkit/StructureMap.h"

namespace sod {

/// A giant hollow tree in a tall jungle cave, with a chest at its foot.
class MahoganyTreeBiome : public MicroBiome {
public:
    static constexpr std::string_view kName = "MahoganyTreeBiome";

    bool Place(Point origin, StructureMap& structures) override;
};

} // namespace sod
