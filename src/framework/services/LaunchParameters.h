// The options that the program was started with.
#pragma once

namespace sod::Program {

/// By option in lower case, its dash included; the value is the text that followed it.
inline std::map<std::string, std::string> LaunchParameters;

} // namespace sod::Program
