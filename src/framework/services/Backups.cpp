#include "framework/services/Backups.h"

#include "base/core/Log.h"
#include "framework/services/FileUtilities.h"

#include <filesystem>

namespace sod::Backups {
namespace {

/// For a copy of the file, and for a save that may be longer.
bool HasRoom(const std::string& path) {
    const std::filesystem::path folder = std::filesystem::absolute(path).parent_path();
    return std::filesystem::space(folder).available >= 3 * std::filesystem::file_size(path);
}

} // namespace

std::string PathOf(const std::string& path, int number) {
    return path + (number == 1 ? ".bak" : fmt::format(".bak{}", number));
}

std::vector<std::string> Of(const std::string& path, bool cloud) {
    std::vector<std::string> backups;
    for (int number = 1; number <= kMost; number++) {
        if (std::string backup = PathOf(path, number); FileUtilities::Exists(backup, cloud)) {
            backups.push_back(std::move(backup));
        }
    }
    return backups;
}

void Make(const std::string& path, bool cloud, int count) {
    if (!cloud && !HasRoom(path)) {
        Log::Warning("The disk is full, so {} has no new backup", path);
        return;
    }
    int free = 1;
    while (free < count && FileUtilities::Exists(PathOf(path, free), cloud)) {
        free++;
    }
    for (; free > 1; free--) {
        FileUtilities::Move(PathOf(path, free - 1), PathOf(path, free), cloud);
    }
    FileUtilities::Copy(path, PathOf(path, 1), cloud);
}

} // namespace sod::Backups
