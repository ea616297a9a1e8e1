#pragma once

#include "game/worldgen/pipeline/GameConfiguration.h"
#include "game/worldgen/pipeline/GenPass.h"
#include "game/worldgen/pipeline/GenerationProgress.h"
#include "game/worldgen/toolkit/GenAction.h"

namespace sod::Passes {

/// Empties the whole world.
class Clear : public GenPass {
public:
    Clear() : GenPass("clear", 1) {}

private:
    void ApplyPass(GenerationProgress& progress, const GameConfiguration& configuration) override;
};

/// Offers random cells to a callable until it has accepted `count` of them.
class ScatterCustom : public GenPass {
public:
    ScatterCustom(std::string name, double loadWeight, int count, CustomPerUnitAction perUnit = {})
        : GenPass(std::move(name), loadWeight), _count(count), _perUnit(std::move(perUnit)) {}
    void SetCustomAction(CustomPerUnitAction perUnit) { _perUnit = std::move(perUnit); }

private:
    void ApplyPass(GenerationProgress& progress, const GameConfiguration& configuration) override;

    int _count;
    CustomPerUnitAction _perUnit;
};

} // namespace sod::Passes
