#include <cstdio>
#include <cstdlib>

#include "engine/sdl/DesktopHost.h"
#include "framework/runner/XNAEmberRunner.h"

int main() {
    try {
        // The runner is never destroyed: a worker that ignored the request to stop may still be using what it owns.
        std::optional<sod::engine::DesktopHost> host(std::in_place);
        sod::XNAEmberRunner runner;
        host->Run(runner);
        host.reset();
        std::fflush(nullptr);
        std::quick_exit(EXIT_SUCCESS);
    } catch (const std::exception& failure) {
        fmt::print(stderr, "Sodhaven cannot run: {}\n", failure.what());
        std::quick_exit(EXIT_FAILURE);
    }
}
