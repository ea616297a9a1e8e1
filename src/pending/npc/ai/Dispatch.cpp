#include "npc/NPC.h"

namespace sod {

void NPC::AI() {
    Pending();
}

} // namespace sod
