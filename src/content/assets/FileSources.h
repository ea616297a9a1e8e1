// Content sources over folders and archives. Each lists its files once, when it is made.
#pragma once

#include "content/assets/ContentSource.h"
#include "content/assets/ZipArchive.h"

namespace sod {

/// A source that knows under which file name it keeps each asset.
class ListedContentSource : public IContentSource {
public:
    std::string GetExtension(const std::string& assetName) const override;
    std::vector<std::uint8_t> OpenStream(const std::string& assetName) const override;
    int FileCount() const { return static_cast<int>(_files.size()); }

protected:
    /// `rootLength` characters of the file's name come before the asset's.
    void Add(const std::string& file, std::size_t rootLength);

private:
    bool Holds(const std::string& assetName) const override { return _files.contains(Key(assetName)); }
    const std::string& FileOf(const std::string& assetName) const;
    virtual std::string Key(const std::string& assetName) const { return assetName; }
    virtual std::vector<std::uint8_t> Read(const std::string& file) const;

    std::map<std::string, std::string> _files;
};

/// Every file in or below a folder.
class FileSystemContentSource final : public ListedContentSource {
public:
    explicit FileSystemContentSource(const std::string& basePath);
};

/// The ".xnb" files in or below a folder, whatever the case of their names.
class XnaDirectContentSource : public ListedContentSource {
public:
    explicit XnaDirectContentSource(const std::string& rootDirectory);

private:
    std::string Key(const std::string& assetName) const override;
};

/// The same for a folder that is given relative to the program's.
class XnaContentSource final : public XnaDirectContentSource {
public:
    explicit XnaContentSource(const std::string& rootDirectory);
};

/// Every file in or below one folder of an archive.
class ZipContentSource final : public ListedContentSource {
public:
    explicit ZipContentSource(const std::string& path, std::string_view contentDir = {});

private:
    std::vector<std::uint8_t> Read(const std::string& file) const override { return _zipFile.Extract(file); }

    ZipArchive _zipFile;
};

} // namespace sod
