#pragma once

#include "content/ids/GameStateIDs.h"

// From the choices of the creation page to a generation under way.

namespace sod {

class GenerationProgress;

struct NewWorldOptions {
    enum Size { Small, Medium, Large };
    enum Evil { RandomEvil = -1, Corruption, Crimson };

    /// Takes the options out of a shared seed, "size.mode.evil.seed", and leaves the seed itself.
    /// One of somebody's own is cut to 20 letters.
    void ProcessNewWorldSeed();
    /// In tiles. A large world of one of two names is larger still.
    Point Dimensions(std::string_view name) const;

    int worldSize = Medium;
    /// A `GameModeID`.
    int difficulty = GameModeID::Normal;
    int evilType = RandomEvil;
    /// Empty for a random one.
    std::string newWorldSeed;
};

std::string RandomWorldName(int maxLength);
/// Makes the new world the active one and starts its worker.
std::shared_ptr<GenerationProgress> StartWorldGeneration(const std::string& name, const NewWorldOptions& options);

} // namespace sod
