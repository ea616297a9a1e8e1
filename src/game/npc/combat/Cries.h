// What is heard when a creature is struck or dies.
#pragma once

namespace sod {

class LegacySoundStyle;
class NPC;

/// Most creatures share the sound number of plain flesh. These give the family its own voice where there is one, and
/// leave every other number as it is. Either may be null.
const LegacySoundStyle* CryWhenHit(const NPC& npc);
const LegacySoundStyle* CryOfDeath(const NPC& npc);

} // namespace sod
