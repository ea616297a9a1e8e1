/*
 * Derives an interface scale from the display height and saves it to the preferences.
 */
#include "unwired/app/settings/PickingDefaultUIScale.h"

#include "game/saves/Preferences.h"
#include "game/state/DeviceSettings.h"

namespace sod::Main {

void TryPickingDefaultUIScale(float displayHeight) {
    if (!std::exchange(shouldSetDefaultUIScale, false)) {
        return;
    }
    // A height of 1080 gives 1.1, and 2160 gives 2.2.
    newDefaultUIScale = displayHeight / 1080 * 1.1f;
    Configuration().Put("UIScale", newDefaultUIScale);
    Configuration().Save();
}

} // namespace sod::Main
