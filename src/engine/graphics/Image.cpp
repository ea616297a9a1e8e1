#include "engine/graphics/Image.h"

#include <png.h>

namespace sod::engine {
namespace {

constexpr png_uint_32 kLargestSide = 16384;

/// Owns libpng's state for one file.
struct PngFile {
    png_image image{};

    PngFile() { image.version = PNG_IMAGE_VERSION; }
    ~PngFile() { png_image_free(&image); }

    bool Open(const std::string& file) {
        return png_image_begin_read_from_file(&image, file.c_str()) != 0 && image.width <= kLargestSide &&
               image.height <= kLargestSide;
    }
    ImageSize Size() const { return {static_cast<int>(image.width), static_cast<int>(image.height)}; }
};

} // namespace

std::array<std::uint8_t, 4> Image::At(int x, int y) const {
    if (x < 0 || y < 0 || x >= width || y >= height) {
        throw std::out_of_range(fmt::format("Pixel ({}, {}) is outside a {}x{} image", x, y, width, height));
    }
    const std::uint8_t* pixel = &pixels[(static_cast<std::size_t>(y) * width + x) * 4];
    return {pixel[0], pixel[1], pixel[2], pixel[3]};
}

std::optional<ImageSize> ReadPngSize(const std::string& file) {
    PngFile png;
    return png.Open(file) ? std::optional(png.Size()) : std::nullopt;
}

std::optional<Image> ReadPng(const std::string& file) {
    PngFile png;
    if (!png.Open(file)) {
        return std::nullopt;
    }
    png.image.format = PNG_FORMAT_RGBA;
    Image image{png.Size().width, png.Size().height, std::vector<std::uint8_t>(PNG_IMAGE_SIZE(png.image))};
    if (png_image_finish_read(&png.image, nullptr, image.pixels.data(), 0, nullptr) == 0) {
        return std::nullopt;
    }
    return image;
}

bool WritePng(const Image& image, const std::string& file) {
    if (image.width < 1 || image.height < 1 ||
        image.pixels.size() != static_cast<std::size_t>(image.width) * image.height * 4) {
        return false;
    }
    PngFile png;
    png.image.width = static_cast<png_uint_32>(image.width);
    png.image.height = static_cast<png_uint_32>(image.height);
    png.image.format = PNG_FORMAT_RGBA;
    png.image.flags = PNG_IMAGE_FLAG_FAST;
    return png_image_write_to_file(&png.image, file.c_str(), 0, image.pixels.data(), 0, nullptr) != 0;
}

} // namespace sod::engine
