// sodhaven-server: serves a world without a window.
#include <cstdio>
#include <cstdlib>

#include "app/server/DedicatedServer.h"
#include "app/startup/Program.h"
#include "framework/services/Console.h"

int main(int argc, char** argv) {
    const std::vector<std::string> arguments(argv + 1, argv + argc);
    if (arguments.empty() || sod::Program::AsksForHelp(arguments)) {
        fmt::print("{}", sod::DedicatedServer::Usage());
        return arguments.empty() ? EXIT_FAILURE : EXIT_SUCCESS;
    }
    int status = EXIT_FAILURE;
    try {
        status = sod::DedicatedServer::Run(arguments);
        sod::Console::Finish();
    } catch (const std::exception& failure) {
        sod::Console::Finish();
        fmt::print(stderr, "sodhaven-server: {}\n", failure.what());
    }
    // Workers that ignored the request to stop may still be running, so nothing they use is destroyed.
    std::fflush(nullptr);
    std::quick_exit(status);
}
