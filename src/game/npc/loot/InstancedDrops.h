#pragma once

namespace sod {

class NPC;

/// Gives every player, or every one who fought the creature, an item that only that player can see and take.
/// `spawn` makes one such item without broadcasting it, and returns its slot.
void DropCopyForEachPlayer(const NPC& npc, bool interactionRequired, const std::function<int()>& spawn);

} // namespace sod
