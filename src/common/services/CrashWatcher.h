#pragma once

#include <atomic>
#include <exception>
#include <string>

namespace sod::CrashWatcher {

/// Also report the failures that are caught.
inline std::atomic<bool> LogAllExceptions = false;

/// From now on, a failure that nothing catches is written to the console before the program ends.
void Inititialize();

/// The failure's text, with the system's error code where it has one, followed by the failures nested in it.
std::string PrintException(const std::exception& failure);

} // namespace sod::CrashWatcher
