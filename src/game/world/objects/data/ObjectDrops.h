#pragma once

namespace sod::ObjectData {

/// Imitations of rubble give back the material that went into them, which depends on their style.
struct RubbleDrop {
    int tile;
    std::span<const int> items;
    /// The item of the styles that are not listed.
    int otherwise = 0;
};

std::span<const RubbleDrop> RubbleDrops();

} // namespace sod::ObjectData
