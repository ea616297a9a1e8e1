/*
 * Saving writes nothing and loading reads nothing, so the two agree and the stream position does
 * not move.
 */
#include "features/creative/CreativeUnlocksTracker.h"

namespace sod {

void CreativeUnlocksTracker::Save(BinaryWriter&) const {
    Pending();
}

void CreativeUnlocksTracker::Load(BinaryReader&, int) {
    Pending();
}

void CreativeUnlocksTracker::Reset() {
    Pending();
}

} // namespace sod
