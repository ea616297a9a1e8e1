#include "game/saves/UnsavedFiles.h"

#include "framework/services/FileUtilities.h"

namespace sod::UnsavedFiles {
namespace {

struct File {
    std::string path;
    std::vector<std::uint8_t> bytes;
    bool cloud;
};

std::vector<File> files;

} // namespace

void Write(const std::string& path, std::span<const std::uint8_t> bytes, bool cloud,
           const std::function<void()>& write) {
    try {
        write();
    } catch (const std::exception&) {
        if (keepsFailures) {
            files.push_back({path, {bytes.begin(), bytes.end()}, cloud});
        }
        throw;
    }
}

bool Any() {
    return !files.empty();
}

std::string WriteAgain() {
    std::string failure;
    for (const File& file : std::exchange(files, {})) {
        try {
            FileUtilities::WriteAllBytes(file.path, file.bytes, file.cloud);
        } catch (const std::exception& error) {
            Log::Error("{}", error.what());
            failure = error.what();
        }
    }
    return failure;
}

} // namespace sod::UnsavedFiles
