#pragma once

#include "base/core/GameEvent.h"
#include "game/worldgen/pipeline/GenPass.h"
#include "game/worldgen/pipeline/GenerationProgress.h"

namespace sod {

class WorldGenConfiguration;

/// Runs a list of passes, each from the same start of the random streams.
class WorldGenerator {
public:
    /// Set when the program is ending; generation stops before its next pass.
    static inline std::atomic<bool> TerminateWorldGen = false;
    /// The record of the running generation, or null.
    static inline std::atomic<std::shared_ptr<GenerationProgress>> CurrentGenerationProgress;
    /// Raised on the generating thread after each pass, with its name.
    static inline GameEvent<const std::string&> OnPassFinished;

    WorldGenerator(int seed, std::shared_ptr<WorldGenConfiguration> configuration)
        : _seed(seed), _configuration(std::move(configuration)) {}
    void Append(std::unique_ptr<GenPass> pass);
    void GenerateWorld(std::shared_ptr<GenerationProgress> progress = nullptr);

private:
    List<std::unique_ptr<GenPass>> _passes;
    double _totalLoadWeight = 0;
    int _seed;
    std::shared_ptr<WorldGenConfiguration> _configuration;
};

} // namespace sod
