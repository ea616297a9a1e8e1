/*
 * Buff methods that call Pending() and leave the buff lists alone.
 */
#include "npc/NPC.h"

namespace sod {

void NPC::AddBuff(int, int, bool) {
    Pending();
}

void NPC::DelBuff(int) {
    Pending();
}

// Gives -1 for every buff type; test for it before indexing.
int NPC::FindBuffIndex(int) const {
    Pending();
    return -1;
}

void NPC::RequestBuffRemoval(int) {
    Pending();
}

void NPC::UpdateNPC_BuffSetFlags(bool) {
    Pending();
}

void NPC::UpdateNPC_BuffApplyDOTs() {
    Pending();
}

} // namespace sod
