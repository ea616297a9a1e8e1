/*
 * Event notices call Pending() whatever their type.
 */
#include "game/loop/Notifications.h"

#include "common/core/Pending.h"

namespace sod {

void Main::NotifyOfEvent(GameNotificationType) {
    Pending();
}

} // namespace sod
