#pragma once

#include <string>
#include <string_view>

namespace sod {

/// Standard output, for the server console and diagnostics. Safe on any thread.
namespace Console {

/// From now on every line here and in the log begins with the time, and nobody who writes one waits for the terminal.
/// For programs that run for long, before they open anything.
void StartLog();
/// Waits until the terminal and the log file have everything, though not for ever.
void Finish();

void Write(std::string_view text);
void WriteLine(std::string_view text = {});

/// An answer to whoever typed a command. A terminal shows it without the time.
void ReplyLine(std::string_view text = {});
/// The same for what no log file may keep. Adds no line end.
void Show(std::string_view text);

} // namespace Console

/// Copies everything written through `Console`, and every line of the log, into a file.
namespace ConsoleOutputMirror {

/// Closes the file in use and starts this one afresh. A failure is reported on the console. Old lines may be put away
/// while the program runs, by renaming the file or by emptying it.
void ToFile(const std::string& path);
void Dispose();

} // namespace ConsoleOutputMirror

} // namespace sod
