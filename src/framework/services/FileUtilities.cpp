/*
 * Routes file operations to the device through FileManager or to the cloud store, and adds
 * copying, moving and path handling on top. Copies go through ReadAllBytes and WriteAllBytes, so a
 * whole file is held in memory, and moves delete the source last. SocialAPI::Cloud may be null,
 * which is checked before each use. The path functions at the end work on text alone and touch no
 * disk.
 */
#include "framework/services/FileUtilities.h"

#include "base/core/Log.h"
#include "base/core/Utf16.h"
#include "base/utils/Strings.h"
#include "framework/platform/files/FileManager.h"
#include "framework/platform/files/SavePaths.h"
#include "framework/platform/social/CloudSocialModule.h"

#include <filesystem>
#include <re2/re2.h>

namespace sod::FileUtilities {

bool Exists(const std::string& path, bool cloud) {
    return cloud ? SocialAPI::Cloud && SocialAPI::Cloud->HasFile(path) : FileManager::Exists(path);
}

void Delete(const std::string& path, bool cloud) {
    if (!cloud) {
        FileManager::Delete(path);
    } else if (SocialAPI::Cloud) {
        SocialAPI::Cloud->Delete(path);
    }
}

std::vector<uint8_t> ReadAllBytes(const std::string& path, bool cloud) {
    if (!cloud) {
        return FileManager::ReadAllBytes(path);
    }
    return SocialAPI::Cloud ? SocialAPI::Cloud->Read(path) : std::vector<uint8_t>();
}

std::vector<std::uint8_t> ReadIfThere(const std::string& path, bool cloud) {
    return Exists(path, cloud) ? ReadAllBytes(path, cloud) : std::vector<std::uint8_t>();
}

void WriteAllBytes(const std::string& path, std::span<const uint8_t> data, bool cloud) {
    if (cloud) {
        // A missing store is no error: the data is dropped and the call returns normally. Only a
        // store that refuses the write makes it throw.
        if (SocialAPI::Cloud && !SocialAPI::Cloud->Write(path, data)) {
            throw IOException("The cloud store refused " + path);
        }
        return;
    }
    // Affects the log alone; world files are written like others.
    if (path.starts_with(Main::WorldPath())) {
        Log::Message("Saving World data at path:{}", path);
    }
    // A bare file name has no folder to create.
    if (const std::string folder = GetParentFolderPath(path); !folder.empty()) {
        FileManager::CreateDirectory(folder);
    }
    FileManager::WriteAllBytes(path, data);
}

void Write(const std::string& path, std::span<const uint8_t> data, int length, bool cloud) {
    // The signed size keeps the comparison right, and a negative length is turned away before
    // `first` would take it as a huge unsigned one.
    if (length < 0 || length > std::ssize(data)) {
        ThrowArgumentOutOfRange("The length to write exceeds the data.");
    }
    WriteAllBytes(path, data.first(length), cloud);
}

void WriteAllText(const std::string& path, std::string_view text) {
    WriteAllBytes(path, {reinterpret_cast<const uint8_t*>(text.data()), text.size()}, false);
}

std::string ReadAllText(const std::string& path) {
    const std::vector<uint8_t> bytes = ReadAllBytes(path, false);
    return ToValidUtf8({reinterpret_cast<const char*>(bytes.data()), bytes.size()});
}

bool Copy(const std::string& source, const std::string& destination, bool cloud, bool overwrite) {
    // With overwrite off, an existing destination is left as it is and the result is false, which
    // keeps Move from deleting the source.
    if ((cloud && !SocialAPI::Cloud) || (!overwrite && Exists(destination, cloud))) {
        return false;
    }
    WriteAllBytes(destination, ReadAllBytes(source, cloud), cloud);
    // Whoever looks for a certain backup finds it by when its content was saved.
    if (std::error_code unknown; !cloud) {
        // The error code versions do not throw, so a time that cannot be read or set does not
        // spoil a copy already written.
        if (const auto time = std::filesystem::last_write_time(source, unknown); !unknown) {
            std::filesystem::last_write_time(destination, time, unknown);
        }
    }
    return true;
}

void Move(const std::string& source, const std::string& destination, bool cloud, bool overwrite) {
    // Renaming is used just for device files, with no file cache on and a free destination, since
    // it bypasses FileManager and would replace what is there. It also keeps the file's time.
    if (!cloud && !Deref(FileManager::Instance).CacheFiles && !Exists(destination, false)) {
        std::filesystem::rename(source, destination);
    } else if (source != destination && Copy(source, destination, cloud, overwrite)) {
        Delete(source, cloud);
    }
}

bool MoveToCloud(const std::string& localPath, const std::string& cloudPath) {
    // The local file is read only when there is a store, and it stays if the store refuses it.
    if (!SocialAPI::Cloud || !SocialAPI::Cloud->Write(cloudPath, ReadAllBytes(localPath, false))) {
        return false;
    }
    Delete(localPath, false);
    return true;
}

bool MoveToLocal(const std::string& cloudPath, const std::string& localPath) {
    if (!SocialAPI::Cloud) {
        return false;
    }
    // Throws if the write fails, so the cloud copy is deleted only after the local one exists.
    WriteAllBytes(localPath, ReadAllBytes(cloudPath, true), false);
    Delete(cloudPath, true);
    return true;
}

std::vector<std::string> GetFiles(const std::string& path, const std::string& searchPattern) {
    return FileManager::GetFiles(path, searchPattern);
}

void SetAttributes(const std::string& path, FileAttributes attributes) {
    FileManager::SetAttributes(path, attributes);
}

void CreateDirectory(const std::string& path) {
    FileManager::CreateDirectory(path);
}

std::string GetFullPath(const std::string& path, bool /*cloud*/) {
    // A relative path stays relative.
    return path;
}

std::string GetFileName(std::string_view path, bool includeExtension) {
    // The folder part includes its separator, so the name starts right after it. "Worlds/a.b.wld"
    // gives "a.b" without its extension, and ".bak" stays whole. With no dot, npos as a length
    // keeps the entire name.
    const std::string_view name = path.substr(GetParentFolderPath(path).size());
    const size_t lastDot = name.rfind('.');
    return std::string(includeExtension || lastDot == 0 ? name : name.substr(0, lastDot));
}

std::string GetParentFolderPath(std::string_view path) {
    const size_t lastSeparator = path.find_last_of("\\/");
    return lastSeparator == path.npos ? std::string() : std::string(path.substr(0, lastSeparator + 1));
}

std::string CleanSwitchPath(std::string_view path) {
    // Doubled slashes are reduced to single ones before all are doubled, so existing pairs do not
    // grow to four: a\b//c becomes a/b//c, then a/b/c, then a//b//c.
    const std::string forward = Utils::ReplaceAll(path, "\\", "/");
    return Utils::ReplaceAll(Utils::ReplaceAll(forward, "//", "/"), "/", "//");
}

std::string WildcardToRegex(const std::string& pattern) {
    // Quoting comes first so that dots and other special characters match literally; the quoted
    // wildcards are then turned into their regex forms. "*.wl?" becomes "^.*\.wl.$", and the
    // anchors make it match the whole name.
    const std::string withRuns = Utils::ReplaceAll(RE2::QuoteMeta(pattern), "\\*", ".*");
    return "^" + Utils::ReplaceAll(withRuns, "\\?", ".") + "$";
}

} // namespace sod::FileUtilities
