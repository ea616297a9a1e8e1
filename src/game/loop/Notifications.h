#pragma once

#include "game/state/DeviceSettings.h"

namespace sod::Main {

/// Makes the window ask for attention, if the settings want that for this kind of event.
void NotifyOfEvent(GameNotificationType type);

} // namespace sod::Main
