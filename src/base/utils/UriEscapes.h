#pragma once

#include <string>
#include <string_view>

// How a value is written so that it survives a command line: "%20" and the like.
namespace sod::Utils {

/// What is no escape stays as it is.
std::string DecodeUri(std::string_view text);

} // namespace sod::Utils
