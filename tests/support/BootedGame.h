#pragma once

#include "framework/runner/XNAEmberRunner.h"
#include "support/TempUserData.h"

namespace sod {

/// Fills the samples, registries, databases, type tables and recipes as start-up does, without graphics or a runner.
/// Needs a current user, such as that of a `SmallWorld`. Only a process's first call does anything.
void InitializeGameData();

/// The whole game, run through its splash screen to the front end, on the fixed-step clock and with an empty save
/// folder. Textures, fonts and the sprite batches are there. A second one in a process starts as the first did.
class BootedGame {
public:
    BootedGame();
    ~BootedGame();

    void Step(int frames = 1);

    const TempUserData userData;

private:
    std::optional<XNAEmberRunner> _runner;
};

} // namespace sod
