/*
 * Moves whole files between disk and memory and turns pictures into PNG bytes. WriteFile first
 * compares through ReadFile, then writes beside the target and renames, so readers never meet a
 * half-written file under the final name.
 */
#include "bake/kit/Disk.h"

#include "bake/kit/ArtBook.h"

#include <bit>
#include <filesystem>
#include <fstream>

#include <png.h>

namespace sod::bake {

namespace fs = std::filesystem;

// Append copies a number's bytes as they lie in memory, so its little-endian promise depends on
// this.
static_assert(std::endian::native == std::endian::little);

std::string ReadFile(const std::string& path) {
    std::error_code error;
    const std::uintmax_t size = fs::file_size(path, error);
    // On error file_size returns a huge value, which must not become the string's length.
    std::string bytes(error ? 0 : size, '\0');
    std::ifstream stream(path, std::ios::binary);
    if (error || !stream.read(bytes.data(), static_cast<std::streamsize>(bytes.size()))) {
        throw BakeError(path + ": cannot be read");
    }
    return bytes;
}

void WriteFile(const std::string& path, std::string_view bytes) {
    std::error_code missing;
    // A missing file reports that same huge size, so the comparison fails before ReadFile could
    // throw.
    if (fs::file_size(path, missing) == bytes.size() && ReadFile(path) == bytes) {
        return;
    }
    // Made absolute first because a bare file name has no parent path.
    fs::create_directories(fs::absolute(path).parent_path());
    const std::string temporary = path + ".part";
    std::ofstream stream(temporary, std::ios::binary);
    stream.write(bytes.data(), static_cast<std::streamsize>(bytes.size()));
    // Closing flushes the buffer, so the check below also catches late write errors, before the
    // target is replaced.
    stream.close();
    if (!stream) {
        throw BakeError(path + ": cannot be written");
    }
    fs::rename(temporary, path);
}

std::vector<std::string> ListFiles(const std::string& root, const std::string& path) {
    const fs::path start = fs::path(root) / path;
    if (!fs::is_directory(start)) {
        return fs::exists(start) ? std::vector{path} : std::vector<std::string>{};
    }
    std::vector<std::string> files;
    for (const fs::directory_entry& entry : fs::recursive_directory_iterator(start)) {
        if (entry.is_regular_file()) {
            files.push_back((fs::path(path) / entry.path().lexically_relative(start)).generic_string());
        }
    }
    // Directory iteration has no set order; sorting makes the result repeatable.
    std::ranges::sort(files);
    return files;
}

std::string EncodePng(const Canvas& picture) {
    png_image image{};
    image.version = PNG_IMAGE_VERSION;
    image.width = static_cast<png_uint_32>(picture.width());
    image.height = static_cast<png_uint_32>(picture.height());
    image.format = PNG_FORMAT_RGBA;
    image.flags = PNG_IMAGE_FLAG_FAST;
    // An upper bound for the buffer; the call then sets `size` to the bytes really written, and
    // the string is cut to that.
    png_alloc_size_t size = PNG_IMAGE_PNG_SIZE_MAX(image);
    std::string bytes(size, '\0');
    if (png_image_write_to_memory(&image, bytes.data(), &size, 0, picture.pixels().data(), 0, nullptr) == 0) {
        throw BakeError(std::string("a picture cannot be encoded: ") + image.message);
    }
    bytes.resize(size);
    return bytes;
}

} // namespace sod::bake
