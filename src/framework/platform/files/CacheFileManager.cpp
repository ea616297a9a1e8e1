/*
 * Answers reads from memory and lets two workers deal with the slow storage. The loading worker
 * fills the list folder by folder, and the uploading worker sleeps until a change is pending, then
 * writes modified files one at a time. Both share the file list under one lock, which is never
 * held while a file is read or written. A change made before loading ends only marks its file; the
 * end of loading looks for such marks and wakes the uploader.
 */
#include "framework/platform/files/CacheFileManager.h"

#include "framework/platform/files/FileManager.h"
#include "framework/services/FileUtilities.h"

namespace sod {
namespace {

/// The form in which paths are compared.
std::string CleanPath(std::string_view path) {
    std::string clean;
    // Backslashes become slashes and runs of them shrink to one, so `Players\\Bob//a.plr` and
    // `Players/Bob/a.plr` name the same entry.
    for (const char letter : FileUtilities::CleanSwitchPath(path)) {
        const char next = letter == '\\' ? '/' : letter;
        if (next != '/' || !clean.ends_with('/')) {
            clean += next;
        }
    }
    return clean;
}

// Logs a standard exception and returns false, so that one bad file or folder doesn't end the work
// on the others.
template <class Action>
bool TryStorage(const std::string& what, Action action) {
    try {
        action();
        return true;
    } catch (const std::exception& failure) {
        Log::Error("{}: {}", what, failure.what());
        return false;
    }
}

} // namespace

CacheFileManager::CacheFileManager(FileManager& owner, FileAPI& storage, bool primaryUser)
    : _owner(owner), _storage(storage), _primaryUser(primaryUser),
      _uploadThread(ThreadManager::Run([this] { FileUpload(); })) {}

// Loading is stopped first, because its end may still mark changes as pending for the uploader.
// Emptying the pointers lets the destructor call this again after an explicit shutdown.
void CacheFileManager::Shutdown() {
    for (ManagedThreadPtr* thread : {&_syncThread, &_uploadThread}) {
        if (const ManagedThreadPtr worker = std::exchange(*thread, nullptr); ThreadManager::IsThreadRunning(worker)) {
            ThreadManager::TerminateThreadAndWait(worker);
        }
    }
    // The worker may have been told to stop between its last look and the last change.
    if (std::exchange(_uploadPending, false)) {
        // Runs on the calling thread, once both workers have been dealt with.
        UploadChanges();
    }
}

// The files in memory.

CacheFileManager::CachedFile* CacheFileManager::Find(const std::string& path) {
    const auto found = std::ranges::find(_files, CleanPath(path), &CachedFile::Filename);
    return found != _files.end() ? &*found : nullptr;
}

CacheFileManager::CachedFile& CacheFileManager::FindOrAdd(const std::string& path) {
    CachedFile* const known = Find(path);
    // A new entry has no data and isn't modified, so it counts as a file that doesn't exist until
    // the caller fills it in.
    return known != nullptr ? *known : _files.emplace_back(CachedFile{.Filename = CleanPath(path)});
}

// No data means deletion. The entry stays in the list, since the uploader needs it to know what to
// delete from storage.
void CacheFileManager::Modify(const std::string& path, std::optional<std::vector<std::uint8_t>> data) {
    const std::scoped_lock lock(_lock);
    CachedFile& file = FindOrAdd(path);
    file.Data = std::move(data);
    file.isModified = true;
    // Until all is loaded, changes wait.
    if (_owner.syncStatus == SyncStatus::InSync) {
        _uploadPending = true;
        _changed.notify_all();
    }
}

void CacheFileManager::WriteFile(const std::string& path, std::span<const std::uint8_t> bytes) {
    // An empty span still makes a file that exists, with zero bytes, unlike a deletion.
    Modify(path, std::vector(bytes.begin(), bytes.end()));
}

void CacheFileManager::Delete(const std::string& path) {
    Modify(path, std::nullopt);
}

std::vector<std::uint8_t> CacheFileManager::ReadFile(const std::string& path) {
    const std::scoped_lock lock(_lock);
    const CachedFile* file = Find(path);
    // Returns a copy, so the caller needs no lock and later writes can't disturb it.
    return file != nullptr && file->Data ? *file->Data : std::vector<std::uint8_t>();
}

bool CacheFileManager::Exists(const std::string& path) {
    const std::scoped_lock lock(_lock);
    const CachedFile* file = Find(path);
    return file != nullptr && file->Data;
}

std::vector<std::string> CacheFileManager::GetFiles(const std::string& folder, const std::string& pattern) {
    std::string ending = pattern;
    // Without its asterisks the pattern is compared as a plain ending: `*.plr` finds names ending
    // in `.plr`.
    std::erase(ending, '*');
    const std::string start = CleanPath(folder);
    std::vector<std::string> names;
    const std::scoped_lock lock(_lock);
    for (const CachedFile& file : _files) {
        if (file.Data && file.Filename.starts_with(start) && file.Filename.ends_with(ending)) {
            names.push_back(file.Filename);
        }
    }
    return names;
}

// Loading.

void CacheFileManager::ResyncFiles() {
    // Set before the worker starts, so that a caller who checks right after this call already sees
    // loading in progress.
    _owner.IsSyncingUserFiles = true;
    _syncThread = ThreadManager::Run([this] { FileSyncInternal(); });
}

void CacheFileManager::FileSyncInternal() {
    // Whatever fails, those who wait for the files must get on with what there is.
    const ScopeGuard finish([this] {
        const std::scoped_lock lock(_lock);
        _owner.IsSyncingUserFiles = false;
        _owner.syncStatus = SyncStatus::InSync;
        // Counted under the same lock that sets the status: a change made earlier is found here,
        // and a later one sees `InSync` and wakes the uploader itself.
        _uploadPending = std::ranges::any_of(_files, &CachedFile::isModified);
        _changed.notify_all();
    });
    {
        // What is no longer stored must not stay.
        const std::scoped_lock lock(_lock);
        std::erase_if(_files, [](const CachedFile& file) { return !file.isModified; });
    }
    TryStorage("The files could not be loaded", [this] {
        _storage.Mount(true);
        // Declared inside the action, so storage is closed again before the files are reported as
        // in sync.
        const ScopeGuard unmount([this] { _storage.Unmount(true); });
        _storage.LegacySync();
        const std::string root = _storage.GetUserSavePath();
        SyncFolder(root, false);
        // The files directly in the root are available from here on, though changes still wait for
        // the remaining folders.
        _owner.syncStatus = SyncStatus::GeneralInSync;
        SyncFolder(root + "/OldSaves", false);
        SyncFolder(root + "/Players", true);
        SyncFolder(root + "/OldSaves/Players", false);
        if (_primaryUser) {
            SyncFolder(root + "/Worlds", false);
            SyncFolder(root + "/OldSaves/Worlds", false);
        }
    });
}

void CacheFileManager::SyncFolder(const std::string& folder, bool recurse) {
    ThreadManager::CheckThreadTerminiate();
    TryStorage(folder, [&] {
        _storage.CreateDirectory(folder);
        if (recurse) {
            for (const std::string& subfolder : _storage.GetFolders(folder)) {
                // Goes down one level only: `Players/Bob` is loaded, folders within it are not.
                SyncFolder(subfolder, false);
            }
        }
        for (const std::string& file : _storage.GetFiles(folder, "*.*")) {
            SyncFile(file);
        }
    });
}

void CacheFileManager::SyncFile(const std::string& path) {
    std::vector<std::uint8_t> data;
    // Read without the lock, so the game can use the cache meanwhile.
    if (!TryStorage("No Data:" + path, [&] { data = _storage.ReadFile(path); })) {
        return;
    }
    if (data.empty()) {
        Log::Error("Empty File:{}", path);
    }
    const std::scoped_lock lock(_lock);
    // The game may have written or deleted the file during the read; its version is newer and must
    // win.
    if (CachedFile& file = FindOrAdd(path); !file.isModified) {
        file.Data = std::move(data);
    }
}

// Writing back.

void CacheFileManager::FileUpload() {
    const std::stop_token stop = ThreadManager::CurrentStopToken();
    while (!stop.stop_requested()) {
        {
            std::unique_lock lock(_lock);
            // Also returns when a stop is requested; the upload that follows then ends at once if
            // nothing is modified.
            _changed.wait(lock, stop, [this] { return _uploadPending; });
        }
        UploadChanges();
    }
}

void CacheFileManager::UploadChanges() {
    _uploading = true;
    const ScopeGuard finish([this] { _uploading = false; });
    TryStorage("The changed files could not be stored", [this] {
        _storage.Mount(false);
        const ScopeGuard unmount([this] { _storage.Unmount(false); });
        while (true) {
            CachedFile changed;
            {
                const std::scoped_lock lock(_lock);
                const auto next = std::ranges::find(_files, true, &CachedFile::isModified);
                if (next == _files.end()) {
                    // Cleared under the lock that found nothing left, so a change arriving
                    // afterwards sets it again and isn't missed.
                    _uploadPending = false;
                    return;
                }
                // Cleared before writing, not after: a change made during the write sets it again
                // and the loop picks the file up once more.
                next->isModified = false;
                // The copy lets the slow write run without the lock.
                changed = *next;
            }
            TryStorage(changed.Filename, [&] {
                if (changed.Data) {
                    _storage.WriteFile(changed.Filename, *changed.Data);
                } else {
                    _storage.Delete(changed.Filename);
                }
            });
        }
    });
}

bool IsUploadingFiles(const FileManager& owner) {
    return owner.FileCache && owner.FileCache->UploadingFiles();
}

} // namespace sod
