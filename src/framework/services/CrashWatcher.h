#pragma once

#include "framework/services/CrashDump.h"

#include <atomic>
#include <exception>
#include <string>

namespace sod::CrashWatcher {

/// Also report the failures that are caught.
inline std::atomic<bool> LogAllExceptions = false;
// Ask for a dump at every failure, or at one that nothing catches.
inline std::atomic<bool> DumpOnException = false;
inline std::atomic<bool> DumpOnCrash = false;
inline std::atomic<CrashDump::Options> CrashDumpOptions = CrashDump::Options::Normal;

void EnableCrashDumps(CrashDump::Options options);
void DisableCrashDumps();
/// Works on any thread, and before there is a user.
std::string DumpPath();

/// From now on, a failure that nothing catches is written to the console before the program ends.
void Inititialize();

/// The failure's text, with the system's error code where it has one, followed by the failures nested in it.
std::string PrintException(const std::exception& failure);

} // namespace sod::CrashWatcher
