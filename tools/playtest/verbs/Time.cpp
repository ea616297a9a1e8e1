// Letting time pass, and what the desktop does to the window meanwhile.
#include "engine/input/Input.h"
#include "framework/runner/XNAEmberRunner.h"
#include "framework/threading/ThreadManager.h"
#include "playtest/Verbs.h"

namespace sod::playtest {
namespace {

void Wait(Session& session, const Command& command) {
    session.Step(command.IntOr(0, 1));
}

void WaitForWorkers(Session& session, const Command&) {
    session.StepUntil([] { return !ThreadManager::IsAnyUserThreadRunning(); }, Session::kDefaultPatience, "workers");
}

void Lockstep(Session& session, const Command& command) {
    session.lockstep = command.Switch(0);
    // Percent becomes a fraction, so 50 gives 0.5. It is set whichever way the switch goes, so
    // leaving it out puts it back to 1.
    session.awaitedProgress = command.IntOr(1, 100) / 100.0;
}

void TicksPerFrame(Session& session, const Command& command) {
    session.ticksPerFrame = command.Number(0);
}

void Focus(Session& session, const Command& command) {
    if (!command.Switch(0)) {
        // Input is released before the runner hears that focus is gone, so that nothing stays held
        // down while the window is in the background.
        engine::InputFeed::ReleaseAll();
    }
    session.Runner().OnFocus(command.Switch(0));
    // Pausing follows focus in reverse: losing it pauses and gaining it resumes, even after a
    // separate pause.
    session.Runner().OnPause(!command.Switch(0));
}

void Pause(Session& session, const Command& command) {
    session.Runner().OnPause(command.Switch(0));
}

void CloseWindow(Session& session, const Command&) {
    // PrepareToQuit is the condition itself, so it is called repeatedly until it returns true.
    session.StepUntil([&] { return session.Runner().PrepareToQuit(); }, Session::kDefaultPatience, "the game to close");
}

constexpr Verb kVerbs[] = {
    {"wait", "[FRAMES]", Wait},
    {"wait-workers", "", WaitForWorkers},
    {"focus", "on|off", Focus},
    {"pause", "on|off", Pause},
    {"close-window", "", CloseWindow},
    {"lockstep", "on|off [PERCENT]", Lockstep},
    {"ticks-per-frame", "NUMBER", TicksPerFrame},
};

} // namespace

std::span<const Verb> TimeVerbs() {
    return kVerbs;
}

} // namespace sod::playtest
