#include "game/state/Notifications.h"

namespace sod {

void Main::NotifyOfEvent(GameNotificationType) {}

} // namespace sod
