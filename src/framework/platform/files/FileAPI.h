#pragma once

#include <cstdint>
#include <span>
#include <string>
#include <vector>

#include "framework/platform/users/PlatformUser.h"

namespace sod {

/// Attribute bits of a file. This file system keeps only `ReadOnly`.
enum class FileAttributes { ReadOnly = 1, Hidden = 2, Normal = 128 };

/// One user's storage. Errors of the operating system reach the caller as exceptions.
class FileAPI {
public:
    virtual ~FileAPI() = default;

    virtual std::string GetUserSavePath() = 0;
    /// Called once before all of the user's files are loaded.
    virtual void LegacySync() = 0;
    /// These bracket a burst of work: a load if `forSync`, otherwise a write-back.
    virtual void Mount(bool forSync) = 0;
    virtual void Unmount(bool forSync) = 0;
    virtual void CreateDirectory(const std::string& folder) = 0;
    /// Replaces the file atomically, creating its folder if need be.
    virtual void WriteFile(const std::string& path, std::span<const std::uint8_t> bytes) = 0;
    /// A file that does not exist is no error.
    virtual void Delete(const std::string& path) = 0;
    virtual std::vector<std::uint8_t> ReadFile(const std::string& path) = 0;
    virtual bool Exists(const std::string& path) = 0;
    /// Full paths, sorted, of the files directly in the folder that match a pattern of `*` and `?`.
    virtual std::vector<std::string> GetFiles(const std::string& folder, const std::string& pattern) = 0;
    virtual std::vector<std::string> GetFolders(const std::string& folder) = 0;
    virtual void SetAttributes(const std::string& path, FileAttributes attributes) = 0;
    virtual void Shutdown() = 0;
};

/// Storage straight on the operating system's file system.
class DefaultFileAPI final : public FileAPI {
public:
    explicit DefaultFileAPI(PlatformUser user);

    std::string GetUserSavePath() override;
    void LegacySync() override {}
    void Mount(bool forSync) override;
    void Unmount(bool) override {}
    void CreateDirectory(const std::string& folder) override;
    void WriteFile(const std::string& path, std::span<const std::uint8_t> bytes) override;
    void Delete(const std::string& path) override;
    std::vector<std::uint8_t> ReadFile(const std::string& path) override;
    bool Exists(const std::string& path) override;
    std::vector<std::string> GetFiles(const std::string& folder, const std::string& pattern) override;
    std::vector<std::string> GetFolders(const std::string& folder) override;
    void SetAttributes(const std::string& path, FileAttributes attributes) override;
    void Shutdown() override {}

    const PlatformUser platformUser;

private:
    std::string _userSavePath;
};

} // namespace sod
