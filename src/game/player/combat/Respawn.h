#pragma once

namespace sod {

class Player;

void ResetFloorFlags(Player& player);
void ResetToHellAndBackIfNotCompleted(Player& player);
/// Stands the player on the top of a cell.
void Spawn_SetPosition(Player& player, int floorX, int floorY);
/// Host. Clears the world's spawn point if nobody can stand there. Guests look for a place to arrive by themselves, so
/// it must be clear before they come.
void PrepareArrival(Player& player);

} // namespace sod
