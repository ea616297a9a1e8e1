#pragma once

struct zip;

namespace sod {

/// A zip file, open for reading. Failures throw `IOException`, naming the file.
class ZipArchive {
public:
    explicit ZipArchive(const std::string& path);

    /// Without the folders.
    std::vector<std::string> FileNames() const;
    bool Contains(const std::string& name) const;
    std::vector<std::uint8_t> Extract(const std::string& name) const;

private:
    std::string _path;
    std::unique_ptr<zip, void (*)(zip*)> _archive;
};

} // namespace sod
