#pragma once

namespace sod {

class Player;

/// Where the celestial pillars near the player stand.
struct PillarPositions {
    Vector2 stardust;
    Vector2 nebula;
    Vector2 vortex;
    Vector2 solar;
};

bool CanSeeShimmerEffects(const Player& player);
/// Whether the top of the screen is at a depth where shimmer lakes lie.
bool IsScreenAtShimmerDepth();
/// Drives the filters, skies, light decay and storm sounds from the player's zones.
void UpdateBiomeVisuals(Player& player, const PillarPositions& pillars);

} // namespace sod
