#pragma once

namespace sod {

/// The luck of the player nearest to a place.
float GetClosestPlayersLuck(Vector2 position);
float GetClosestPlayersLuck(Point tile);

} // namespace sod
