#pragma once

#include "base/math/Point.h"
#include "base/math/Vector2.h"

namespace sod {

class Entity;
class Player;

namespace Collision {

struct HurtTile {
    /// -1 when nothing hurts.
    int type = -1;
    int x = 0;
    int y = 0;
};

/// The first harmful tile that the box touches. `player` may be null.
HurtTile HurtTiles(Vector2 Position, int Width, int Height, const Player* player);
bool AnyHurtingTiles(Vector2 Position, int Width, int Height);
/// Whether tiles of this type hurt on touch. `player` may be null.
bool CanTileHurt(int type, int i, int j, const Player* player);

/// Who is moving, as SwitchTiles' `objType`.
namespace SwitchUser {
inline constexpr int Player = 1;
inline constexpr int NPC = 2;
inline constexpr int Projectile = 3;
inline constexpr int MovingProjectile = 4;
} // namespace SwitchUser

/// Sets off the plates, pads, geysers and mines that the box has newly reached. True if a plate or pad fired.
bool SwitchTiles(Vector2 Position, int Width, int Height, Vector2 oldPosition, int objType);
/// Shows the puff of a failed dig on every block that the moved box touches.
void HitTiles(Vector2 Position, Vector2 Velocity, int Width, int Height);
/// The column and row of the first cobweb or honey block that holds the box, or (-1, -1).
Vector2 StickyTiles(Vector2 Position, Vector2 Velocity, int Width, int Height, float gravDir = 1);
/// Carries an entity along the conveyor belts that it touches.
void StepConveyorBelt(Entity& entity, float gravDir);

/// The cells of an entity's edges. An edge exactly on a cell boundary reaches into the next cell.
void GetEntityEdgeTilesExtents(const Entity& entity, int& minX, int& minY, int& maxX, int& maxY);
void GetEntityEdgeTopBottom(const Entity& entity, int& sx, int& ex, int& sy, int& ey);
/// Adds the cells of the chosen edges to the list.
void GetEntityEdgeTiles(List<Point>& p, const Entity& entity, bool left = true, bool right = true, bool up = true,
                        bool down = true);

} // namespace Collision
} // namespace sod
