#pragma once

namespace sod {

class NPC;

/// Whether a player can hold a conversation with a creature: with residents, and with those who wait to be freed.
bool SpeaksToPlayers(const NPC& npc);
/// Where a pointer or a finger finds them: the body, and not the flag or the tool that they hold out.
Rectangle BodyOf(const NPC& npc);

} // namespace sod
