/*
 * Builds names for crash dumps from the running program and the moment, while writing one is
 * reported as not done.
 */
#include "framework/services/CrashDump.h"

#include "base/core/DateTime.h"
#include "framework/services/NetMode.h"
#include "framework/services/Release.h"

#include <unistd.h>

namespace sod::CrashDump {

std::string CreateDumpName() {
    const DateTime now = DateTime::Now();
    // Counts tenths of a millisecond within the current second: 0.1234 s after a full second gives
    // 1234.
    const auto tenThousandths = now.Ticks / (TimeSpan::TicksPerMillisecond / 10) % 10'000;
    return fmt::format("{}_{}_{:02}-{:02}-{:02}_{:02}-{:02}-{:02}-{:04}_{}.dmp",
                       Main::dedServ ? "SodhavenServer" : "Sodhaven", Main::versionNumber, now.Month(), now.Day(),
                       now.Year() % 100, now.Hour(), now.Minute(), now.Second(), tenThousandths, gettid());
}

bool WriteException(Options, const std::string&) {
    return false;
}

} // namespace sod::CrashDump
