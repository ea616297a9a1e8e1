/*
 * Lifecycle of in-game notifications: start, update, clear and draw. No notification is added or
 * removed directly by these calls.
 */
#include "ui/elements/InGameNotificationsTracker.h"

namespace sod {

void InGameNotificationsTracker::Initialize() {
    Pending();
}

void InGameNotificationsTracker::Update() {
    Pending();
}

void InGameNotificationsTracker::Clear() {
    Pending();
}

void InGameNotificationsTracker::DrawInGame(SpriteBatch&) {
    Pending();
}

} // namespace sod
