#pragma once

namespace sod {

/// Serves a world without a window, a sound or a player of its own.
namespace DedicatedServer {

std::string_view Usage();
/// Loads the world that the options name, or makes it, and serves it until it is told to stop. Gives the program's
/// exit status. Throws when the world cannot be served.
int Run(std::span<const std::string> arguments);

} // namespace DedicatedServer
} // namespace sod
