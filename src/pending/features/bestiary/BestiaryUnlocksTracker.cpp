#include "features/bestiary/BestiaryUnlocksTracker.h"

namespace sod {

void NPCWasChatWithTracker::RegisterChatStartWith(const NPC&) {
    Pending();
}

} // namespace sod
