// Who lives where.
#pragma once

namespace sod {

enum class TownNPCSpawnResult { Blocked, Successful, RelocatedHomeless, BlockedInfiHousing };

namespace WorldGen {

/// Settles the resident who is next in line in the room around a cell.
TownNPCSpawnResult SpawnTownNPC(int x, int y);
/// Looks whether a resident's home is still fit to live in, and evicts it if not.
void QuickFindHome(int npcSlot);

void SpawnTravelNPC();
void UnspawnTravelNPC();

/// Whether a resident may move into the room around a cell; tells the player why not.
bool MoveTownNPC(int x, int y, int npcSlot);
void moveRoom(int x, int y, int npcSlot);
void kickOut(int npcSlot);
} // namespace WorldGen

} // namespace sod
