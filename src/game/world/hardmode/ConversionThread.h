#pragma once

#include <atomic>
#include <thread>

namespace sod::WorldGen {

/// The thread that is converting the world to hard mode, if one is. What it breaks makes no sound.
inline std::atomic<std::thread::id> ConversionThread;

} // namespace sod::WorldGen
