/*
 * The shimmer update only calls Pending(); the spot search returns an empty optional, so test it
 * first.
 */
#include "player/Player.h"
#include "player/PlayerPoses.h"

namespace sod {

void ShimmerUnstuckHelper::Update(Player&) {
    Pending();
}

std::optional<Vector2> Player::TryFindingShimmerFreeSpot() {
    Pending();
    return {};
}

} // namespace sod
