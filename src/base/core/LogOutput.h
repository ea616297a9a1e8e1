#pragma once

#include <string_view>

/// Where the log's lines go.
namespace sod::Log {

/// Keeps plain messages off the terminal. Warnings and errors still show there.
void HideMessages(bool hide);

/// Has `print` show the lines, with their line ends, in place of standard error. It is called like a copy.
void PrintWith(void (*print)(std::string_view line));

/// Gives every line to `copy` as well, with its line end, whether or not the terminal shows it. Null ends that. It is
/// called on any thread, one line at a time, and must not log.
void CopyTo(void (*copy)(std::string_view line));

} // namespace sod::Log
