/*
 * Catching and release functions that call Pending(); no release is permitted.
 */
#include "npc/NPC.h"

namespace sod {

void NPC::CatchNPC(int, int) {
    Pending();
}

bool NPC::CanReleaseNPCs(int) {
    Pending();
    return false;
}

// Returns -1 for every input, so check before indexing.
int NPC::ReleaseNPC(int, int, int, int, int) {
    Pending();
    return -1;
}

void NPC::LadyBugKilled(Vector2, bool) {
    Pending();
}

void NPC::LadyBugLuck(int, bool) {
    Pending();
}

} // namespace sod
