#pragma once

#include "framework/runner/Game.h"
#include "framework/runner/XNAEmberRunner.h"
#include "support/TempUserData.h"

namespace sod {

/// A game that only counts its updates and draws, and does in them what a test tells it to.
class ProbeGame final : public Game {
public:
    void Update(const GameTime&) override;
    void Draw(const GameTime&) override;

    int updates = 0;
    int draws = 0;
    std::function<void()> onUpdate;
    std::function<void()> onDraw;
};

/// The real runner and primary user around a `ProbeGame`, on the fixed-step clock and with an empty save folder.
class RunningGame {
public:
    RunningGame();
    ~RunningGame();

    /// Runs frames that each come `interval` after the one before.
    void Step(int frames = 1, TimeSpan interval = Game::FrameTickTime);

    XNAEmberRunner& Runner() { return *_runner; }
    ProbeGame& Probe() { return static_cast<ProbeGame&>(*_runner->_game); }

    const TempUserData userData;

private:
    std::optional<XNAEmberRunner> _runner;
};

} // namespace sod
