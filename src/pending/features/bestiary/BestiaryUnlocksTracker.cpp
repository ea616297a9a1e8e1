/*
 * Kills and chats are passed to Pending's callers here without being recorded.
 */
#include "features/bestiary/BestiaryUnlocksTracker.h"

namespace sod {

void NPCKillsTracker::RegisterKill(const NPC&) {
    Pending();
}

void NPCWasChatWithTracker::RegisterChatStartWith(const NPC&) {
    Pending();
}

} // namespace sod
