#include "game/saves/UnsavedFiles.h"

#include "content/localization/Language.h"
#include "framework/services/FileUtilities.h"

namespace sod::UnsavedFiles {
namespace {

struct File {
    std::string path;
    std::vector<std::uint8_t> bytes;
    bool cloud;
};

std::vector<File> files;

std::mutex lostLock;
std::set<std::string> lost;

void NoteOutcome(const std::string& path, bool isWritten) {
    const std::scoped_lock lock(lostLock);
    if (isWritten) {
        lost.erase(path);
    } else {
        lost.insert(path);
    }
}

} // namespace

void Write(const std::string& path, std::span<const std::uint8_t> bytes, bool cloud,
           const std::function<void()>& write) {
    try {
        write();
        NoteOutcome(path, true);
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

std::string Explain(const std::string& failure) {
    return Any() ? failure + "\n" + Language::GetTextValue("Error.SaveAgain") : failure;
}

std::string WriteAgain() {
    std::string failure;
    for (const File& file : std::exchange(files, {})) {
        try {
            FileUtilities::WriteAllBytes(file.path, file.bytes, file.cloud);
            NoteOutcome(file.path, true);
        } catch (const std::exception& error) {
            Log::Error("{}", error.what());
            NoteOutcome(file.path, false);
            failure = error.what();
        }
    }
    return failure;
}

bool AnyLost() {
    const std::scoped_lock lock(lostLock);
    return !lost.empty();
}

} // namespace sod::UnsavedFiles
