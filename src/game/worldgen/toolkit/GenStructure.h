#pragma once

namespace sod {

class GameConfiguration;
class StructureMap;

class GenStructure {
public:
    virtual ~GenStructure() = default;
    /// Builds the feature at the origin if the place suits it.
    virtual bool Place(Point origin, StructureMap& structures) = 0;
};

/// A structure that `WorldGenConfiguration::CreateBiome` makes. Each names its settings in a static `kName`.
class MicroBiome : public GenStructure {
public:
    /// Takes over the settings that are present; the rest keep their defaults.
    virtual void Configure(const GameConfiguration&) {}
};

} // namespace sod
