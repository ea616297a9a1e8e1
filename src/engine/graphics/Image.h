#pragma once

#include <array>
#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <vector>

namespace sod::engine {

/// A picture in memory: four bytes (red, green, blue, alpha) per pixel, the top row first.
struct Image {
    int width = 0;
    int height = 0;
    std::vector<std::uint8_t> pixels;

    /// The four channels of one pixel; throws outside the picture.
    std::array<std::uint8_t, 4> At(int x, int y) const;
};

struct ImageSize {
    int width = 0;
    int height = 0;
};

/// The size a PNG file declares; none when it is missing, is no PNG or is too large for a texture.
std::optional<ImageSize> ReadPngSize(const std::string& file);
/// Decodes a PNG file; none when it is missing or damaged.
std::optional<Image> ReadPng(const std::string& file);
/// Writes the picture as a PNG file; false when that failed.
[[nodiscard]] bool WritePng(const Image& image, const std::string& file);

} // namespace sod::engine
