/*
 * Starts the game from a command line, runs it under the desktop host and turns the outcome into
 * an exit code. A request for help is answered before the log or any setup. Otherwise arguments,
 * content, saves and end signals come before the host and the runner are made, and a failure in
 * any of these steps ends in the catch below.
 */
#include <cstdio>
#include <cstdlib>

#include "app/startup/LaunchInitializer.h"
#include "app/startup/Program.h"
#include "base/core/LogOutput.h"
#include "engine/EndSignals.h"
#include "engine/sdl/DesktopHost.h"
#include "framework/runner/XNAEmberRunner.h"
#include "framework/services/Console.h"
#include "game/saves/UnsavedFiles.h"

int main(int argc, char** argv) {
    try {
        const std::vector<std::string> arguments(argv + 1, argv + argc);
        if (sod::Program::AsksForHelp(arguments)) {
            fmt::print("{}", sod::Program::Usage());
            return EXIT_SUCCESS;
        }
        sod::Console::StartLog();
        sod::Program::ReadCommandLine(arguments);
        sod::Log::HideMessages(!sod::LaunchInitializer::HasParameter({"-verbose"}));
        sod::Program::CheckContent();
        sod::Program::TakeSaves();
        sod::engine::HeedEndSignals();
        // The runner is never destroyed: a worker that ignored the request to stop may still be using what it owns.
        std::optional<sod::engine::DesktopHost> host(std::in_place);
        sod::XNAEmberRunner runner;
        sod::LaunchInitializer::LoadParameters();
        host->Run(runner);
        host.reset();
        sod::Console::Finish();
        // quick_exit runs no destructors and need not flush open streams, so that is done by hand.
        std::fflush(nullptr);
        // A start given up or a file lost makes the exit code a failure, though nothing was
        // thrown.
        const bool hasFailed = sod::Program::StartAbandoned || sod::UnsavedFiles::AnyLost();
        std::quick_exit(hasFailed ? EXIT_FAILURE : EXIT_SUCCESS);
    } catch (const std::exception& failure) {
        sod::Console::Finish();
        fmt::print(stderr, "Sodhaven cannot run: {}\n", failure.what());
        std::quick_exit(EXIT_FAILURE);
    }
}
