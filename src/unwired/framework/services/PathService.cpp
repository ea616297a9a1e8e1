/*
 * Finds the user's data folder from the environment and expands variables written into paths. The
 * current folder is the last resort when neither variable is usable.
 */
#include "unwired/framework/services/PathService.h"

#include <cstdlib>
#include <filesystem>

namespace sod::PathService {

std::string GetStoragePath() {
    // A variable that is set but empty counts as unset.
    if (const char* dataHome = std::getenv("XDG_DATA_HOME"); dataHome != nullptr && *dataHome != '\0') {
        return dataHome;
    }
    if (const char* home = std::getenv("HOME"); home != nullptr && *home != '\0') {
        return std::string(home) + "/.local/share";
    }
    return ".";
}

std::string GetStoragePath(const std::string& subfolder) {
    // An absolute subfolder replaces the storage path instead of being added to it.
    return std::filesystem::path(GetStoragePath()) / subfolder;
}

std::string ExpandPathVariables(const std::string& path) {
    std::string expanded;
    for (size_t at = 0; at < path.size();) {
        const size_t closing = path[at] == '%' ? path.find('%', at + 1) : path.npos;
        const char* value = closing != path.npos ? std::getenv(path.substr(at + 1, closing - at - 1).c_str()) : nullptr;
        if (value != nullptr) {
            expanded += value;
            at = closing + 1;
        } else {
            // Copies just this one character, so the closing percent sign of an unset name can
            // still open the next: in %x%HOME% the HOME part is expanded.
            expanded += path[at++];
        }
    }
    return expanded;
}

} // namespace sod::PathService
