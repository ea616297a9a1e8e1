#pragma once

namespace sod {

namespace WorldGen {

void QuickFindHome(int npcSlot);
void SpawnTravelNPC();
void UnspawnTravelNPC();

bool MoveTownNPC(int x, int y, int npcSlot);
void moveRoom(int x, int y, int npcSlot);
void kickOut(int npcSlot);

} // namespace WorldGen

} // namespace sod
