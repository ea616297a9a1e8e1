#pragma once

#include "game/worldgen/pipeline/GenPass.h"
#include "game/worldgen/pipeline/GenerationProgress.h"
#include "game/worldgen/toolkit/StructureMap.h"

namespace sod::WorldGen {

/// Fills a cleared world from a seed, on the calling thread. Throws when a pass fails or the run is stopped.
void GenerateWorld(int seed, std::shared_ptr<GenerationProgress> progress = nullptr);

// These append to the generator that is being set up.
void AddGenerationPass(const std::string& name, WorldGenLegacyMethod method);
void AddGenerationPass(const std::string& name, double weight, WorldGenLegacyMethod method);
void AddGenerationPass(std::unique_ptr<GenPass> pass);

/// The action runs once, after the last pass.
void QueuePostGenAction(std::function<void(StructureMap&)> action);
void ConsumePostGenActions(StructureMap& structures);

} // namespace sod::WorldGen
