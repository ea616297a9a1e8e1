#pragma once

#include <cstdint>
#include <optional>
#include <string_view>

/// What the baker recorded about every image, for code that has no graphics device or should not load a texture.
namespace sod::ImageTable {

struct Entry {
    int width = 0;
    int height = 0;
    /// The colour that stands for the image on the map, as 0xRRGGBB.
    std::uint32_t mainColor = 0;
};

/// The entry of an asset name such as "Images/Item_1", with forward slashes; nothing for an unknown one. The table is
/// read at the first call, from any thread.
std::optional<Entry> Find(std::string_view assetName);

} // namespace sod::ImageTable
