/*
 * Boss head queries with fixed answers: index -1, rotation 0 and default sprite effects.
 */
#include "npc/NPC.h"

namespace sod {

int NPC::GetBossHeadTextureIndex() const {
    Pending();
    return -1;
}

float NPC::GetBossHeadRotation() const {
    Pending();
    return 0;
}

SpriteEffects NPC::GetBossHeadSpriteEffects() const {
    Pending();
    return {};
}

// On the false result the index and position references are left unwritten, so read them only
// after true.
bool NPC::GetNPCLocation(int, bool, bool, int&, Vector2&) {
    Pending();
    return false;
}

} // namespace sod
