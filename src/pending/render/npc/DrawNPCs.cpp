#include "render/npc/DrawNPCs.h"

namespace sod {

void Main::CacheNPCDraws() {
    Pending();
}

void Main::DrawNPCs(bool) {
    Pending();
}

void Main::DrawCachedNPCs(const List<int>&, bool) {
    Pending();
}

void Main::DrawWoF() {
    Pending();
}

} // namespace sod
