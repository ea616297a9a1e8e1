/*
 * Names the parts of a cell as single bits, with operators to combine, test and invert sets of
 * them.
 */
#pragma once

#include <cstdint>

namespace sod {

/// The parts of a cell, as flags for `Tile::Clear`.
enum class TileDataType : uint32_t {
    Tile = 1,
    TilePaint = 2,
    Wall = 4,
    WallPaint = 8,
    Liquid = 16,
    Wiring = 32,
    Actuator = 64,
    Slope = 128,
    All = 255,
};

constexpr TileDataType operator|(TileDataType a, TileDataType b) {
    return static_cast<TileDataType>(static_cast<uint32_t>(a) | static_cast<uint32_t>(b));
}

constexpr TileDataType operator&(TileDataType a, TileDataType b) {
    return static_cast<TileDataType>(static_cast<uint32_t>(a) & static_cast<uint32_t>(b));
}

// Cutting the result down to All keeps undefined bits out: the inverse of Wall is 255 - 4 = 251.
constexpr TileDataType operator~(TileDataType types) {
    return static_cast<TileDataType>(~static_cast<uint32_t>(types)) & TileDataType::All;
}

} // namespace sod
