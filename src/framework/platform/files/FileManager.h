#pragma once

#include <atomic>
#include <memory>

#include "framework/platform/files/FileAPI.h"

namespace sod {

class CacheFileManager;

/// How far a user's files are available. Writing needs `InSync`.
enum class SyncStatus { Unknown, SyncRequired, GeneralInSync, InSync };

/// One local user's file access. The static operations act on the manager that is current on the calling thread.
class FileManager {
public:
    /// Set by `LocalUser::LoadState` and `LoadThreadstate`.
    static inline thread_local FileManager* Instance = nullptr;

    FileManager(const PlatformUser& user, bool primaryUser, bool cacheFiles = false);
    ~FileManager();

    static bool Exists(const std::string& path);
    static void Delete(const std::string& path);
    static void CreateDirectory(const std::string& path);
    static std::vector<std::uint8_t> ReadAllBytes(const std::string& path);
    static std::vector<std::string> GetFiles(const std::string& path, const std::string& pattern);
    /// Replaces the file atomically. Throws if it was not written, which includes any write before `SynchroniseFiles`.
    static void WriteAllBytes(const std::string& path, std::span<const std::uint8_t> bytes);
    static void SetAttributes(const std::string& path, FileAttributes attributes);
    /// Makes the user's files available: at once, or in cache mode by starting to load them.
    static void SynchroniseFiles();

    void Shutdown();

    /// Cache mode: files are served from memory and written back by a worker.
    const bool CacheFiles;
    std::unique_ptr<FileAPI> fileAPI;
    std::atomic<bool> IsSyncingUserFiles = false;
    std::atomic<SyncStatus> syncStatus = SyncStatus::Unknown;
    /// Only in cache mode. Its workers use the rest.
    std::unique_ptr<CacheFileManager> FileCache;
};

} // namespace sod
