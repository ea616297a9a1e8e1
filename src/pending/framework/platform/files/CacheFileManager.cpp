/*
 * Reports no upload in progress and hands back no cache manager, whatever file manager is given.
 */
#include "framework/platform/files/CacheFileManager.h"

namespace sod {

// The returned unique_ptr is empty; test it before calling through it.
std::unique_ptr<FileAPI> CreateCacheFileManager(FileManager&, FileAPI&, bool, const PlatformUser&) {
    Pending();
    return nullptr;
}

void ResyncFileCache(FileManager&) {
    Pending();
}

bool IsUploadingFiles(const FileManager&) {
    Pending();
    return false;
}

bool IsFileCacheUploading(const FileManager&) {
    Pending();
    return {};
}

} // namespace sod
