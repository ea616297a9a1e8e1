#pragma once

#include "game/worldgen/toolkit/GenStructure.h"

namespace sod {

/// A pit of ebonstone with a grassy core, sunk into a corrupt floor. No standard pass places one.
class CorruptionPitBiome : public MicroBiome {
public:
    static constexpr std::string_view kName = "CorruptionPitBiome";
    bool Place(Point origin, StructureMap& structures) override;
};

} // namespace sod
