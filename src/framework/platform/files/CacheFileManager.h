#pragma once

#include <memory>

#include "framework/platform/files/FileAPI.h"

namespace sod {

class FileManager;

/// The in-memory copy of a user's files, which writes changes back through `storage`.
std::unique_ptr<FileAPI> CreateCacheFileManager(FileManager& owner, FileAPI& storage, bool primaryUser,
                                                const PlatformUser& user);

bool IsFileCacheUploading(const FileManager& owner);
/// Starts loading the user's files into the manager's cache.
void ResyncFileCache(FileManager& owner);

/// The manager has a cache, and it is writing changes back.
bool IsUploadingFiles(const FileManager& owner);

} // namespace sod
