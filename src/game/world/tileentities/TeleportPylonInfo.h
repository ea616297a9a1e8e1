#pragma once

namespace sod {

/// In the order of the tile's styles.
enum class TeleportPylonType : std::uint8_t {
    SurfacePurity,
    Jungle,
    Hallow,
    Underground,
    Beach,
    Desert,
    Snow,
    GlowingMushroom,
    Victory,
    Count
};

struct TeleportPylonInfo {
    /// The top-left cell.
    Point16 PositionInTiles;
    TeleportPylonType TypeOfPylon = TeleportPylonType::SurfacePurity;

    bool operator==(const TeleportPylonInfo&) const = default;
};

} // namespace sod
