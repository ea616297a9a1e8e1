// Finding dry land for whoever has sunk through shimmer.
#pragma once

namespace sod {

class Entity;

namespace ShimmerHelper {

/// Searches the edge of the square `expand` tiles around a tile, and gives a top-left position for the entity.
std::optional<Vector2> FindSpotWithoutShimmer(const Entity& entity, int startX, int startY, int expand,
                                              bool allowSolidTop);
/// Whether the entity fits there, with ground not far below and no shimmer on the way down.
bool IsSpotShimmerFree(const Entity& entity, Vector2 landingPosition, bool allowSolidTop);

} // namespace ShimmerHelper

} // namespace sod
