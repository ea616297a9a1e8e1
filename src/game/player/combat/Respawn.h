#pragma once

namespace sod {

class Player;
struct Point;

void ResetFloorFlags(Player& player);
void ResetToHellAndBackIfNotCompleted(Player& player);
/// Stands the player on the top of a cell.
void Spawn_SetPosition(Player& player, int floorX, int floorY);
/// The cell of the player's bed, or else the world's spawn point.
Point HomeOf(Player& player);
/// The cell on which whoever comes to the world's spawn point stands. A host rids it of lava, and of blocks if they
/// leave no room. Guests find it by themselves, so it must be ready before they come.
Point PrepareArrival(Player& player);

} // namespace sod
