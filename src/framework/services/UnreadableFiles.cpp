/*
 * Puts a file's bytes aside under the first suitable name.
 */
#include "framework/services/UnreadableFiles.h"

#include "framework/platform/files/FileManager.h"

namespace sod {

void KeepUnreadableFile(const std::string& path) {
    try {
        const std::vector<std::uint8_t> bytes = FileManager::ReadAllBytes(path);
        std::string copy = path + ".bad";
        // A copy with equal bytes also ends the search, so repeated failures on an unchanged file
        // add no further copies.
        for (int number = 2; FileManager::Exists(copy) && FileManager::ReadAllBytes(copy) != bytes; number++) {
            copy = fmt::format("{}.bad{}", path, number);
        }
        FileManager::WriteAllBytes(copy, bytes);
    } catch (const std::exception& failure) {
        Log::Error(failure.what());
    }
}

} // namespace sod
