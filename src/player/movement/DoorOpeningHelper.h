#pragma once

namespace sod {

class Player;

/// Opens the doors in a player's way and closes them behind.
class DoorOpeningHelper {
public:
    enum class DoorAutoOpeningPreference { Disabled, EnabledForGamepadOnly, EnabledForEverything };

    static inline DoorAutoOpeningPreference PreferenceSettings = DoorAutoOpeningPreference::EnabledForEverything;

    static void CyclePreferences();
    void Update(Player& player);
    void AllowOpeningDoorsByVelocityAloneForATime(int timeInFramesToAllow);
};

} // namespace sod
