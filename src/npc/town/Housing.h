#pragma once

namespace sod {

namespace WorldGen {

void QuickFindHome(int npcSlot);
void SpawnTravelNPC();
void UnspawnTravelNPC();

} // namespace WorldGen

} // namespace sod
