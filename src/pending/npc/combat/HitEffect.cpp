#include "npc/NPC.h"

namespace sod {

void NPC::HitEffect(int, double) {
    Pending();
}

} // namespace sod
