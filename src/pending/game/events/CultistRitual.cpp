/*
 * The floor check always fails and leaves its point list unchanged; the other methods call
 * Pending().
 */
#include "game/events/CultistRitual.h"

#include "base/core/Pending.h"

namespace sod {

void CultistRitual::UpdateTime() {
    Pending();
}

void CultistRitual::TabletDestroyed() {
    Pending();
}

bool CultistRitual::CheckFloor(Vector2, List<Point>&) {
    Pending();
    return false;
}

} // namespace sod
