#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace sod::ExternalProgram {

// Programs are found on the search path and started from a list of arguments, never through a shell.
// Each function throws `IOException` when the program cannot be started.

/// The program's name, then its arguments.
using Command = std::vector<std::string>;

/// Waits for the program and returns all it wrote to standard output.
std::string ReadOutput(const Command& command);
/// Gives the program the text as its standard input, and waits for it.
void WriteInput(const Command& command, std::string_view input);
/// Does not wait.
void Launch(const Command& command);

} // namespace sod::ExternalProgram
