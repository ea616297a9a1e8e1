#pragma once

#include <string_view>

/// Where the log's lines go.
namespace sod::Log {

/// Keeps plain messages off the terminal. Warnings and errors still show there.
void HideMessages(bool hide);

/// Gives every line to `copy` as well, with its line end, whether or not the terminal shows it. Null ends that. It is
/// called on any thread, one line at a time, and must not log.
void CopyTo(void (*copy)(std::string_view line));

} // namespace sod::Log
