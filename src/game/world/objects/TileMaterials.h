#pragma once

namespace sod {

/// The shares of a golf ball's velocity that are kept when it meets a tile.
struct TileGolfPhysics {
    /// Along the normal of a bounce.
    float DirectImpactDampening = 0;
    /// Across the normal of a bounce.
    float SideImpactDampening = 0;
    /// When the ball is struck off the tile.
    float ClubImpactDampening = 0;
    float PassThroughDampening = 0;
    /// How much of a club's rough-land resistance counts.
    float ImpactDampeningResistanceEfficiency = 0;
};

struct TileMaterial {
    TileGolfPhysics GolfPhysics;
};

/// The material of every tile type, read from the content on first use.
namespace TileMaterials {

const TileMaterial& GetByTileId(int tileId);
void SetForTileId(int tileId, std::shared_ptr<const TileMaterial> material);

} // namespace TileMaterials
} // namespace sod
