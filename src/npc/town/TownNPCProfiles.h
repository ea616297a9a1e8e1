#pragma once

namespace sod {

class NPC;
namespace TownNPCProfiles {
int GetHeadIndexSafe(const NPC& npc);

} // namespace TownNPCProfiles

} // namespace sod
