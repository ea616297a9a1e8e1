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

/// Whether a backup is so far from the next one that both are kept. Each gap is twice the one before.
bool IsFarFromNext(const std::string& path, int number) {
    constexpr std::chrono::minutes kFirstGap(10);
    const std::string next = PathOf(path, number + 1);
    // The clock may have gone back.
    return !FileUtilities::Exists(next, false) ||
           std::chrono::abs(std::filesystem::last_write_time(PathOf(path, number)) -
                            std::filesystem::last_write_time(next)) >= kFirstGap * (1 << (number - 1));
}

} // namespace

std::string PathOf(const std::string& path, int number) {
    return path + (number == 1 ? ".bak" : fmt::format(".bak{}", number));
}

std::vector<std::string> Of(const std::string& path, bool cloud) {
    constexpr int kMostEver = 51;
    std::vector<std::string> backups;
    for (int number = 1; number <= kMostEver; number++) {
        if (std::string backup = PathOf(path, number); FileUtilities::Exists(backup, cloud)) {
            backups.push_back(std::move(backup));
        }
    }
    return backups;
}

void Make(const std::string& path, bool cloud, int count, bool reachesBack) {
    if (!cloud && !HasRoom(path)) {
        Log::Warning("The disk is full, so {} has no new backup", path);
        return;
    }
    const int last = reachesBack && !cloud ? kMost : count;
    int free = 1;
    while (free < last && FileUtilities::Exists(PathOf(path, free), cloud) &&
           (free < count || IsFarFromNext(path, free))) {
        free++;
    }
    for (; free > 1; free--) {
        FileUtilities::Move(PathOf(path, free - 1), PathOf(path, free), cloud);
    }
    FileUtilities::Copy(path, PathOf(path, 1), cloud);
}

} // namespace sod::Backups
