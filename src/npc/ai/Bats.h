#pragma once

namespace sod {

class NPC;

/// The erratic chase of bats, harpies and demons, with the volleys of those that shoot.
void AI_014_Bats(NPC& npc);

} // namespace sod
