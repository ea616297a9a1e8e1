#include "render/npc/DrawNPCs.h"

namespace sod {

void Main::DrawWoF() {
    Pending();
}

} // namespace sod
