/*
 * Set stores no projectile in its body, so IsTracking answers false even straight after it; Write
 * and TryReading leave their streams unread and unwritten.
 */
#include "player/PlayerRecords.h"

namespace sod {

void TrackedProjectileReference::Set(const Projectile&) {
    Pending();
}

bool TrackedProjectileReference::IsTracking(const Projectile&) const {
    Pending();
    return false;
}

void TrackedProjectileReference::Write(BinaryWriter&) const {
    Pending();
}

void TrackedProjectileReference::TryReading(BinaryReader&) {
    Pending();
}

} // namespace sod
