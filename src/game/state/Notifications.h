#pragma once

#include "game/state/DeviceSettings.h"

namespace sod::Main {

/// Where a window would ask for attention. This build never does.
void NotifyOfEvent(GameNotificationType type);

} // namespace sod::Main
