/*
 * Event and kill hooks around a death.
 */
#include "npc/NPC.h"

namespace sod {

void NPC::CountKillForAchievements() {
    Pending();
}

void NPC::SetEventFlagCleared(bool& eventFlag, int) {
    Pending();
    // The flag is set on every call, so repeating the call is harmless.
    eventFlag = true;
}

void NPC::ResetZozaraHatTime() {
    Pending();
}

int NPC::GetNPCInvasionGroup(int) {
    Pending();
    return 0;
}

} // namespace sod
