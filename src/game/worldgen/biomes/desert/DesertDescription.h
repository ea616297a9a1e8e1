// The plan of the great desert, and the builders that follow it.
#pragma once

#include "game/worldgen/biomes/desert/SurfaceMap.h"

namespace sod {

struct DesertDescription {
    /// Takes the ground of the whole world. Nothing where the desert would cut into the jungle or the snow.
    static std::optional<DesertDescription> CreateFromPlacement(Point origin, const SurfaceMap& ground);
    void UpdateSurfaceMap();

    Rectangle CombinedArea;
    /// The upper part: the mound of sand, and the entrances.
    Rectangle Desert;
    /// The lower part: the sandstone pockets.
    Rectangle Hive;
    /// The tiles in one cell of the grid on which the pockets are laid out.
    Vector2D BlockScale;
    int BlockColumnCount = 0;
    int BlockRowCount = 0;
    SurfaceMap Surface;
};

namespace SandMound {
void Place(const DesertDescription& description);
}

namespace DesertEntrances {
/// Cuts one of the four kinds of way in.
void PlaceAny(const DesertDescription& description);
} // namespace DesertEntrances

namespace DesertHive {
void Place(const DesertDescription& description);
}

} // namespace sod
