#include "game/bestiary/NPCWasNearPlayerTracker.h"

namespace sod {

void NPCWasNearPlayerTracker::ScanWorldForFinds() {
    Pending();
}

} // namespace sod
