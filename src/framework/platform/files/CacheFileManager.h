#pragma once

#include <condition_variable>
#include <deque>
#include <memory>
#include <mutex>

#include "framework/platform/files/FileAPI.h"
#include "framework/threading/ThreadManager.h"

namespace sod {

class FileManager;

/// A user's files in memory, for platforms whose storage is slow or only open for a moment at a time. One worker loads
/// them all and another writes changes back. Any thread may use it.
class CacheFileManager final : public FileAPI {
public:
    /// `storage` must outlive the cache. Only the primary user's cache holds worlds.
    CacheFileManager(FileManager& owner, FileAPI& storage, bool primaryUser);
    ~CacheFileManager() override { CacheFileManager::Shutdown(); }

    /// Starts to load the user's files; changes made meanwhile are kept.
    void ResyncFiles();
    bool UploadingFiles() const { return _uploading; }

    std::string GetUserSavePath() override { return {}; }
    void LegacySync() override {}
    void Mount(bool) override {}
    void Unmount(bool) override {}
    void CreateDirectory(const std::string&) override {}
    void SetAttributes(const std::string&, FileAttributes) override {}
    void WriteFile(const std::string& path, std::span<const std::uint8_t> bytes) override;
    void Delete(const std::string& path) override;
    /// Empty for an unknown file.
    std::vector<std::uint8_t> ReadFile(const std::string& path) override;
    bool Exists(const std::string& path) override;
    /// Those in subfolders match too.
    std::vector<std::string> GetFiles(const std::string& folder, const std::string& pattern) override;
    std::vector<std::string> GetFolders(const std::string&) override { return {}; }
    /// Waits until every change has been written, or has failed to be.
    void Shutdown() override;

private:
    struct CachedFile {
        std::string Filename;
        /// None for a file that does not exist.
        std::optional<std::vector<std::uint8_t>> Data;
        bool isModified = false;
    };

    // The caller holds the lock.
    CachedFile* Find(const std::string& path);
    CachedFile& FindOrAdd(const std::string& path);
    void Modify(const std::string& path, std::optional<std::vector<std::uint8_t>> data);

    void FileSyncInternal();
    void SyncFolder(const std::string& folder, bool recurse);
    void SyncFile(const std::string& path);
    void FileUpload();
    void UploadChanges();

    FileManager& _owner;
    FileAPI& _storage;
    const bool _primaryUser;

    std::mutex _lock;
    std::condition_variable_any _changed;
    std::deque<CachedFile> _files;
    bool _uploadPending = false;
    std::atomic<bool> _uploading = false;
    ManagedThreadPtr _uploadThread;
    ManagedThreadPtr _syncThread;
};

/// The manager has a cache, and it is writing changes back.
bool IsUploadingFiles(const FileManager& owner);

} // namespace sod
