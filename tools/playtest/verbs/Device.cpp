// What the game finds when it starts.
#include "base/core/Clock.h"
#include "engine/Screen.h"
#include "engine/input/Input.h"
#include "playtest/Verbs.h"

#include <cstdlib>
#include <sys/syscall.h>
#include <thread>
#include <unistd.h>

namespace sod::playtest {
namespace {

// Each verb here changes something the game reads from its surroundings, such as the screen, the
// clock, the language or the speed of the disk. Those that must come before the start go through
// RequireNotStarted, which ends the script with a failure if the session is already running. Two
// values outlive their verbs: the seed, which a later date verb passes on, and the delay, which
// fsync reads at each flush.
int seed = 1;
// Atomic, so that whichever thread is saving can read it while the script changes it.
std::atomic<int> flushMilliseconds = 0;

void RequireNotStarted(const Session& session) {
    if (session.IsStarted()) {
        throw ScriptFailure("this must come before the game starts");
    }
}

void SetScreen(Session& session, const Command& command) {
    engine::Screen::width = command.Int(0);
    engine::Screen::height = command.Int(1);
    // The size may change in mid-game, but a command that also gives the density must come before
    // the start.
    if (command.Has(2)) {
        RequireNotStarted(session);
        engine::Screen::dpi = ToFloat(command.Number(2));
    }
}

void SetMouse(Session&, const Command& command) {
    engine::Input::mousePresent = command.Switch(0);
}

void SetDate(Session& session, const Command& command) {
    RequireNotStarted(session);
    // The clock starts at noon of that day, with the seed from an earlier seed verb, or else 1.
    Clock::UseFixedStep(DateTime(command.Int(0), command.Int(1), command.Int(2), 12), seed);
}

void SetSeed(Session& session, const Command& command) {
    RequireNotStarted(session);
    seed = command.Int(0);
    Clock::UseFixedStep(Clock::UtcNow(), seed);
}

void SetLanguage(Session& session, const Command& command) {
    RequireNotStarted(session);
    // The 1 replaces a value already in the environment, and LC_ALL outranks LANG and the other
    // LC_ variables.
    setenv("LC_ALL", command.Text(0).c_str(), 1);
}

void RecordSound(Session& session, const Command&) {
    RequireNotStarted(session);
    session.RecordSound();
}

void SlowDisk(Session&, const Command& command) {
    flushMilliseconds = command.Int(0);
}

constexpr Verb kVerbs[] = {
    {"screen", "WIDTH HEIGHT [DPI]", SetScreen}, {"mouse", "on|off", SetMouse},
    {"date", "YEAR MONTH DAY", SetDate},         {"seed", "NUMBER", SetSeed},
    {"language", "CODE", SetLanguage},           {"record-sound", "", RecordSound},
    {"slow-disk", "MILLISECONDS", SlowDisk},
};

} // namespace

std::span<const Verb> DeviceVerbs() {
    return kVerbs;
}

} // namespace sod::playtest

/// Takes the place of the system's own, which all that the game saves goes through.
extern "C" int fsync(int file) {
    std::this_thread::sleep_for(std::chrono::milliseconds(sod::playtest::flushMilliseconds));
    // Calling fsync by name would land here again without end, so the kernel is asked directly. A
    // failure still comes back as -1 with errno set.
    return static_cast<int>(syscall(SYS_fsync, file));
}
