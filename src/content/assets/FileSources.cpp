/*
 * Lists the files of a folder or zip archive once, in the constructor, and serves them by asset
 * name from then on. The constructors pass full paths to `Add`, which derives the key from the
 * part below the root. `FileOf` leads from a name back to the full path, on which `GetExtension`
 * and `OpenStream` build. Files that appear later are not found.
 */
#include "content/assets/FileSources.h"

#include "base/utils/Strings.h"
#include "content/assets/AssetLoaders.h"
#include "engine/Files.h"
#include "engine/Folders.h"
#include <filesystem>

namespace sod {
namespace {

namespace fs = std::filesystem;

std::string AsFolder(const std::string& path) {
    // Joining with "" ends the path in a separator, so its length also covers the slash before the
    // relative part: "/game/Content/" takes 14 characters off "/game/Content/Images/A.xnb" and
    // leaves "Images/A.xnb".
    return (fs::absolute(AssetPathHelper::CleanPath(path)) / "").string();
}

std::set<std::string> FilesBelow(const std::string& folder) {
    std::set<std::string> files;
    // With an error code given, a missing folder yields an empty set instead of an exception.
    std::error_code noFolder;
    for (const fs::directory_entry& entry : fs::recursive_directory_iterator(folder, noFolder)) {
        if (entry.is_regular_file()) {
            files.insert(entry.path().string());
        }
    }
    return files;
}

std::string CleanZipPath(std::string_view folder) {
    std::string cleaned = AssetPathHelper::CleanPath(folder);
    if (cleaned.find("../") != std::string::npos) {
        throw ArgumentException("Content directory cannot contain \"..\"");
    }
    // Drops leading dots and slashes, so "./Content" becomes "Content/". A path of nothing else
    // becomes empty and matches every entry. The final slash keeps "Content" from matching
    // "Content2/A.png".
    cleaned.erase(0, cleaned.find_first_not_of("./"));
    return cleaned.empty() || cleaned.ends_with('/') ? cleaned : cleaned + "/";
}

} // namespace

void ListedContentSource::Add(const std::string& file, std::size_t rootLength) {
    // Files that differ only in extension share a key, and the last one added wins: of "A.png" and
    // "A.xnb" in one folder, sorted by the set, "A.xnb" stays.
    _files[Key(fs::path(AssetPathHelper::CleanPath(file.substr(rootLength))).replace_extension().string())] = file;
}

const std::string& ListedContentSource::FileOf(const std::string& assetName) const {
    const auto found = _files.find(Key(assetName));
    if (found == _files.end()) {
        throw AssetLoadException::FromMissingAsset(assetName);
    }
    return found->second;
}

std::string ListedContentSource::GetExtension(const std::string& assetName) const {
    return fs::path(FileOf(assetName)).extension().string();
}

std::vector<std::uint8_t> ListedContentSource::OpenStream(const std::string& assetName) const {
    try {
        return Read(FileOf(assetName));
    } catch (const IOException& failure) {
        // A failed read counts as a missing asset and keeps its message as the cause. The
        // exception from `FileOf` is no `IOException` and passes through.
        throw AssetLoadException::FromMissingAsset(assetName, failure.what());
    }
}

std::vector<std::uint8_t> ListedContentSource::Read(const std::string& file) const {
    return engine::Files::Read(file);
}

FileSystemContentSource::FileSystemContentSource(const std::string& basePath) {
    const std::string folder = AsFolder(basePath);
    for (const std::string& file : FilesBelow(folder)) {
        Add(file, folder.size());
    }
}

XnaDirectContentSource::XnaDirectContentSource(const std::string& rootDirectory) {
    const std::string folder = AsFolder(rootDirectory);
    for (const std::string& file : FilesBelow(folder)) {
        if (Utils::ToLowerAscii(file).ends_with(".xnb")) {
            Add(file, folder.size());
        }
    }
}

// Applied both when files are added and when they are looked up, so "images/item_1" finds
// "Images/Item_1.xnb".
std::string XnaDirectContentSource::Key(const std::string& assetName) const {
    return Utils::ToLowerAscii(assetName);
}

// A relative root is taken from the program's folder, not the working directory; an absolute one
// replaces that folder.
XnaContentSource::XnaContentSource(const std::string& rootDirectory)
    : XnaDirectContentSource(fs::path(engine::Folders::Program()) / rootDirectory) {}

ZipContentSource::ZipContentSource(const std::string& path, std::string_view contentDir) : _zipFile(path) {
    const std::string folder = CleanZipPath(contentDir);
    for (const std::string& file : _zipFile.FileNames()) {
        // Entry names are compared as stored, so the case of the content folder matters here.
        if (file.starts_with(folder)) {
            Add(file, folder.size());
        }
    }
}

} // namespace sod
