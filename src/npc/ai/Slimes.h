#pragma once

namespace sod {

class NPC;

/// Hops toward the target: two low jumps, a high one, then a longer pause.
void AI_001_Slimes(NPC& npc);

/// Picks the item that a plain slime carries. One that hangs from a balloon carries a kite or a paper plane.
int AI_001_Slimes_GenerateItemInsideBody(bool isBallooned);

} // namespace sod
