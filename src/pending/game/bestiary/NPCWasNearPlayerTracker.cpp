/*
 * Scanning and marking as seen call Pending() and record no sighting here.
 */
#include "game/bestiary/NPCWasNearPlayerTracker.h"

namespace sod {

void NPCWasNearPlayerTracker::ScanWorldForFinds() {
    Pending();
}

void NPCWasNearPlayerTracker::SetWasSeenDirectly(const std::string&) {
    Pending();
}

} // namespace sod
