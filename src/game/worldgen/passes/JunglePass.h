#pragma once

#include "game/worldgen/pipeline/GameConfiguration.h"
#include "game/worldgen/pipeline/GenPass.h"
#include "game/worldgen/pipeline/GenerationProgress.h"

namespace sod {

/// Lays down the jungle's mud, walls, caves and gems, and a tunnel from its heart to the surface.
class JunglePass : public GenPass {
public:
    JunglePass() : GenPass("Jungle", 10154.65234375) {}

private:
    void ApplyPass(GenerationProgress& progress, const GameConfiguration& configuration) override;
    int Scaled(int length) const { return ToInt(_worldScale * length); }
    void ApplyRandomMovement(Point& point, int xRange, int yRange) const;
    void PlaceFirstPassMud(Point point, int xSpeedScale) const;
    void PlaceGemsAt(Point point, int baseGem, int gemVariants) const;
    Point FindMud(Point around) const;
    void GenerateFinishingTouches(GenerationProgress& progress, Point around) const;

    double _worldScale = 1;
};

} // namespace sod
