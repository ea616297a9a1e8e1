/*
 * Sends static file operations to the storage of the user who is current on the calling thread:
 * the operating system's files directly, or a cache in front of them. What is possible depends on
 * syncStatus. An operation that goes through Store waits for GeneralInSync in cache mode, and a
 * write in either mode throws unless the status is InSync, so SynchroniseFiles has to come before
 * the first write.
 */
#include "framework/platform/files/FileManager.h"

#include "base/core/Clock.h"
#include "framework/platform/files/CacheFileManager.h"

namespace sod {
namespace {

FileManager& Current() {
    if (FileManager::Instance == nullptr) {
        throw InvalidOperationException("Files were used on a thread that has no current user");
    }
    return *FileManager::Instance;
}

/// Where the current user's files are; a cache is waited for until it holds the save folder's own files.
FileAPI& Store() {
    FileManager& manager = Current();
    if (!manager.CacheFiles) {
        return *manager.fileAPI;
    }
    // The loop only sleeps, so another thread has to raise syncStatus; the thread that does the
    // loading would wait here for ever.
    while (manager.syncStatus < SyncStatus::GeneralInSync) {
        Clock::Sleep(1);
    }
    return Deref(manager.FileCache);
}

} // namespace

FileManager::FileManager(const PlatformUser& user, bool primaryUser, bool cacheFiles)
    : CacheFiles(cacheFiles), fileAPI(std::make_unique<DefaultFileAPI>(user)) {
    if (CacheFiles) {
        FileCache = std::make_unique<CacheFileManager>(*this, *fileAPI, primaryUser);
    }
}

FileManager::~FileManager() {
    // Instance is thread-local: this clears the pointer of the destroying thread alone, and only
    // if another user is not current there.
    if (Instance == this) {
        Instance = nullptr;
    }
}

bool FileManager::Exists(const std::string& path) {
    return Store().Exists(path);
}

void FileManager::Delete(const std::string& path) {
    Store().Delete(path);
}

void FileManager::CreateDirectory(const std::string& path) {
    Store().CreateDirectory(path);
}

std::vector<std::uint8_t> FileManager::ReadAllBytes(const std::string& path) {
    return Store().ReadFile(path);
}

std::vector<std::string> FileManager::GetFiles(const std::string& path, const std::string& pattern) {
    return Store().GetFiles(path, pattern);
}

void FileManager::WriteAllBytes(const std::string& path, std::span<const std::uint8_t> bytes) {
    FileAPI& store = Store();
    // A cache that has only reached GeneralInSync already serves reads, but a write throws here
    // instead of waiting.
    if (Current().syncStatus != SyncStatus::InSync) {
        Log::Error("WriteAllBytes " + path);
        throw IOException("Could not write " + path + ": the user's files are not available yet");
    }
    store.WriteFile(path, bytes);
}

void FileManager::SetAttributes(const std::string& path, FileAttributes attributes) {
    // In cache mode the request is dropped without an error.
    if (FileManager& manager = Current(); !manager.CacheFiles) {
        manager.fileAPI->SetAttributes(path, attributes);
    }
}

void FileManager::SynchroniseFiles() {
    FileManager& manager = Current();
    if (!manager.CacheFiles) {
        manager.syncStatus = SyncStatus::InSync;
    } else if (!manager.IsSyncingUserFiles && manager.syncStatus <= SyncStatus::SyncRequired) {
        // Reached only from Unknown or SyncRequired with no load running, so repeated calls do not
        // start a second one.
        manager.FileCache->ResyncFiles();
    }
}

void FileManager::Shutdown() {
    // The cache was built on fileAPI, so it stops first, while that can still be used.
    if (FileCache) {
        FileCache->Shutdown();
    }
    fileAPI->Shutdown();
}

} // namespace sod
