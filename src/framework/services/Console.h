#pragma once

#include <string>
#include <string_view>

namespace sod {

/// Standard output, for the server console and diagnostics. Safe on any thread.
namespace Console {

void Write(std::string_view text);
void WriteLine(std::string_view text = {});

} // namespace Console

/// Copies everything written through `Console`, and every line of the log, into a file.
namespace ConsoleOutputMirror {

/// Closes the file in use and starts this one afresh. A failure is reported on the console.
void ToFile(const std::string& path);
void Dispose();

} // namespace ConsoleOutputMirror

} // namespace sod
