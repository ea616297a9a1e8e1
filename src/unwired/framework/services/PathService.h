#pragma once

#include <string>

namespace sod::PathService {

/// Where the desktop keeps applications' data.
std::string GetStoragePath();
std::string GetStoragePath(const std::string& subfolder);

/// Replaces each %NAME% by that environment variable; one that is not set stays as written.
std::string ExpandPathVariables(const std::string& path);

} // namespace sod::PathService
