/*
 * Saves an empty list of unlocks and skips any list it loads.
 */
#include "game/creative/CreativeUnlocksTracker.h"

namespace sod {

void CreativeUnlocksTracker::Save(BinaryWriter& writer) const {
    Pending();
    writer.WriteInt32(0);
}

void CreativeUnlocksTracker::Load(BinaryReader& reader, int) {
    Pending();
    // Each entry is a string and an int32; both must be consumed to reach the next one.
    for (int left = reader.ReadInt32(); left > 0; left--) {
        reader.ReadString();
        reader.ReadInt32();
    }
}

void CreativeUnlocksTracker::Reset() {
    Pending();
}

} // namespace sod
