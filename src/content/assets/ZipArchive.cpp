#include "content/assets/ZipArchive.h"

#include <zip.h>

namespace sod {

ZipArchive::ZipArchive(const std::string& path)
    : _path(path), _archive(zip_open(path.c_str(), ZIP_RDONLY, nullptr), zip_discard) {
    if (!_archive) {
        throw InvalidDataException(fmt::format("{} is not a readable zip archive", path));
    }
}

std::vector<std::string> ZipArchive::FileNames() const {
    std::vector<std::string> names;
    for (zip_int64_t index = 0, count = zip_get_num_entries(_archive.get(), 0); index < count; index++) {
        if (const char* name = zip_get_name(_archive.get(), index, 0); name && !std::string_view(name).ends_with('/')) {
            names.emplace_back(name);
        }
    }
    return names;
}

bool ZipArchive::Contains(const std::string& name) const {
    return zip_name_locate(_archive.get(), name.c_str(), 0) >= 0;
}

std::vector<std::uint8_t> ZipArchive::Extract(const std::string& name) const {
    // The size that an archive declares is not to be trusted.
    constexpr std::size_t kLargestEntry = 256 << 20;
    const std::unique_ptr<zip_file_t, int (*)(zip_file_t*)> file(zip_fopen(_archive.get(), name.c_str(), 0),
                                                                 zip_fclose);
    std::vector<std::uint8_t> bytes;
    std::array<std::uint8_t, 16384> block;
    while (file && bytes.size() <= kLargestEntry) {
        const zip_int64_t count = zip_fread(file.get(), block.data(), block.size());
        if (count == 0) {
            return bytes;
        }
        if (count < 0) {
            break;
        }
        bytes.insert(bytes.end(), block.begin(), block.begin() + count);
    }
    throw InvalidDataException(fmt::format("{} cannot be extracted from {}", name, _path));
}

} // namespace sod
