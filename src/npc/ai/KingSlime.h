#pragma once

namespace sod {

class NPC;

/// The slime boss: hops, shrinks and sheds slimes as it is hurt, and teleports to a target that it cannot reach.
void AI_015_KingSlime(NPC& npc);

} // namespace sod
