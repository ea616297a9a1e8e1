#pragma once

#include "game/worldgen/pipeline/GameConfiguration.h"
#include "game/worldgen/pipeline/GenPass.h"
#include "game/worldgen/pipeline/GenerationProgress.h"

namespace sod {

/// Shapes the surface and the top of the rock, column by column, and sets the world's layer lines.
class TerrainPass : public GenPass {
public:
    TerrainPass() : GenPass("Terrain", 449.3721923828125) {}

private:
    void ApplyPass(GenerationProgress& progress, const GameConfiguration& configuration) override;
};

} // namespace sod
