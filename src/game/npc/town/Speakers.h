#pragma once

namespace sod {

class NPC;

/// Whether a player can hold a conversation with a creature: with residents, and with those who wait to be freed.
bool SpeaksToPlayers(const NPC& npc);

} // namespace sod
