/*
 * Declares the dune generator, whose width range and height scale are read by Configure and must
 * be loaded before Place.
 */
#pragma once

#include "game/worldgen/pipeline/WorldGenRange.h"
#include "game/worldgen/toolkit/GenStructure.h"
#include "game/worldgen/toolkit/StructureMap.h"

namespace sod {

/// Two overlapping ridges of sand hills on the surface.
class DunesBiome : public MicroBiome {
public:
    static constexpr std::string_view kName = "DunesBiome";

    bool Place(Point origin, StructureMap& structures) override;
    void Configure(const GameConfiguration& configuration) override;
    // Adds two full ridges and ignores their 60 shared columns, so it errs on the wide side.
    int MaximumWidth() const { return 2 * _singleDunesWidth.ScaledMaximum(); }

private:
    WorldGenRange _singleDunesWidth;
    double _heightScale = 1;
};

} // namespace sod
