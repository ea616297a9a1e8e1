#pragma once

#include "game/worldgen/pipeline/GenerationProgress.h"

namespace sod {

class GameConfiguration;

/// One named step of world generation. Its weight is its share of the progress bar.
class GenPass {
public:
    GenPass(std::string name, double loadWeight) : Name(std::move(name)), Weight(loadWeight) {}
    virtual ~GenPass() = default;
    void Apply(GenerationProgress& progress, const GameConfiguration& configuration) {
        ApplyPass(progress, configuration);
    }

    std::string Name;
    double Weight;

protected:
    virtual void ApplyPass(GenerationProgress& progress, const GameConfiguration& configuration) = 0;
};

using WorldGenLegacyMethod = std::function<void(GenerationProgress&, const GameConfiguration&)>;

/// A pass that is a plain function.
class PassLegacy : public GenPass {
public:
    PassLegacy(const std::string& name, WorldGenLegacyMethod method)
        : PassLegacy(name, std::move(method), ToDouble(GetWeight(name))) {}
    PassLegacy(std::string name, WorldGenLegacyMethod method, double weight)
        : GenPass(std::move(name), weight), _method(std::move(method)) {}
    /// The weight of a standard pass, and 1 for any other name.
    static float GetWeight(std::string_view name);

private:
    void ApplyPass(GenerationProgress& progress, const GameConfiguration& configuration) override {
        _method(progress, configuration);
    }

    WorldGenLegacyMethod _method;
};

} // namespace sod
