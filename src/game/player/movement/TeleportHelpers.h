#pragma once

namespace sod {

class Player;

/// Finding a place where a teleported player can stand.
namespace TeleportHelpers {

/// Searches down from the sky at `startX`, crawling sideways past water and danger. Gives (0, 0) on failure.
bool RequestMagicConchTeleportPosition(const Player& player, int crawlOffsetX, int startX, Point& landingPoint);
/// The box is in something solid or harmful, or cannot be moved into from every side.
bool IsInSolidTilesExtended(Vector2 testPosition, Vector2 playerVelocity, int width, int height, int gravDir);
/// Lava, or the temple or the dungeon before it has been unlocked.
bool TileIsDangerous(int x, int y);

} // namespace TeleportHelpers

} // namespace sod
