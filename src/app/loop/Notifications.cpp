/*
 * Takes an event notification and does nothing with it.
 */
#include "app/loop/Notifications.h"

namespace sod {

void Main::NotifyOfEvent(GameNotificationType) {}

} // namespace sod
