#pragma once

#include <string>

namespace sod::engine {

/// The folder that a phone's system gives the program alone; empty where there is none.
std::string InternalStorage();

} // namespace sod::engine
