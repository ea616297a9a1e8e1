/*
 * Implements file access straight on the device's file system, with no cache or worker. Listing
 * functions share one helper that filters a single folder and returns sorted full paths. Reading
 * and replacing files is left to the engine, while folders, deletion and permissions use the
 * standard library. Failures in making folders or deleting files reach the caller as exceptions,
 * but entries that can't be examined during a listing are passed over.
 */
#include "framework/platform/files/FileAPI.h"

#include <filesystem>

#include <fnmatch.h>

#include "engine/Files.h"
#include "engine/Folders.h"

namespace sod {
namespace {

namespace fs = std::filesystem;

template <class Predicate>
std::vector<std::string> ListEntries(const std::string& folder, Predicate wanted) {
    std::vector<std::string> paths;
    // A missing folder gives an empty list, where the iterator would throw.
    if (fs::is_directory(folder)) {
        for (const fs::directory_entry& entry : fs::directory_iterator(folder)) {
            if (wanted(entry)) {
                paths.push_back(entry.path());
            }
        }
    }
    // The iterator's order is unspecified; sorting makes it the same each time.
    std::ranges::sort(paths);
    return paths;
}

/// Only `*` and `?` are wild: a character called "[Bob]" must find his own files.
std::string EscapeBrackets(const std::string& pattern) {
    std::string escaped;
    for (const char letter : pattern) {
        // `[Bob]*` becomes `\[Bob]*`; a closing bracket without an open one is already literal.
        // Backslashes are escaped too, or they would themselves act as escapes.
        if (letter == '[' || letter == '\\') {
            escaped += '\\';
        }
        escaped += letter;
    }
    return escaped;
}

} // namespace

DefaultFileAPI::DefaultFileAPI(PlatformUser user) : platformUser(std::move(user)) {
    Log::Message("DefaultFileAPI");
}

std::string DefaultFileAPI::GetUserSavePath() {
    const std::string persistentData = engine::Folders::PersistentData();
    // Drops the last part of the path: `/data/app/files` gives `/data/app`. Without a slash the
    // whole path is kept.
    _userSavePath = persistentData.substr(0, persistentData.rfind('/'));
    return _userSavePath;
}

void DefaultFileAPI::Mount(bool) {
    if (_userSavePath.empty()) {
        GetUserSavePath();
    }
}

void DefaultFileAPI::CreateDirectory(const std::string& folder) {
    std::error_code failure;
    // A folder that already exists is no failure, so callers needn't check first.
    fs::create_directories(folder, failure);
    if (failure) {
        throw IOException(fmt::format("Could not make {}: {}", folder, failure.message()));
    }
}

void DefaultFileAPI::WriteFile(const std::string& path, std::span<const std::uint8_t> bytes) {
    engine::Files::Replace(path, bytes);
}

void DefaultFileAPI::Delete(const std::string& path) {
    // Deleting a file that doesn't exist does nothing; other failures throw.
    fs::remove(path);
}

std::vector<std::uint8_t> DefaultFileAPI::ReadFile(const std::string& path) {
    return engine::Files::Read(path);
}

bool DefaultFileAPI::Exists(const std::string& path) {
    return engine::Files::Exists(path);
}

std::vector<std::string> DefaultFileAPI::GetFiles(const std::string& folder, const std::string& pattern) {
    const std::string wildcard = EscapeBrackets(pattern);
    // A link that leads back to itself would hide all other saves.
    std::error_code ignored;
    return ListEntries(folder, [&](const fs::directory_entry& entry) {
        // The error code keeps a bad entry from throwing: it counts as no regular file and is
        // skipped. Only the file name is matched, never the folder.
        return entry.is_regular_file(ignored) && fnmatch(wildcard.c_str(), entry.path().filename().c_str(), 0) == 0;
    });
}

std::vector<std::string> DefaultFileAPI::GetFolders(const std::string& folder) {
    std::error_code ignored;
    return ListEntries(folder, [&](const fs::directory_entry& entry) { return entry.is_directory(ignored); });
}

void DefaultFileAPI::SetAttributes(const std::string& path, FileAttributes attributes) {
    const bool readOnly = (static_cast<int>(attributes) & static_cast<int>(FileAttributes::ReadOnly)) != 0;
    // Adds or removes just the owner's write permission and leaves the others as they are;
    // attributes other than read-only have no effect.
    fs::permissions(path, fs::perms::owner_write, readOnly ? fs::perm_options::remove : fs::perm_options::add);
}

} // namespace sod
