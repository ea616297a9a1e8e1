#pragma once

namespace sod {

class DoorAutoHandler;
class Player;
struct PlayerInfoForOpeningDoors;

/// Opens the doors in a player's way and closes them behind.
class DoorOpeningHelper {
public:
    enum class DoorAutoOpeningPreference { Disabled, EnabledForGamepadOnly, EnabledForEverything };

    static inline DoorAutoOpeningPreference PreferenceSettings = DoorAutoOpeningPreference::EnabledForEverything;

    static void CyclePreferences();
    void Update(Player& player);
    /// For that long, doors open for a moving player who holds no direction.
    void AllowOpeningDoorsByVelocityAloneForATime(int timeInFramesToAllow);

private:
    struct DoorOpenCloseTogglingInfo {
        /// The door's top tile.
        Point tileCoordsForToggling;
        const DoorAutoHandler* handler = nullptr;
    };

    static bool ShouldTryOpeningDoors();
    PlayerInfoForOpeningDoors GetPlayerInfoForOpeningDoor(const Player& player) const;
    void TryAutoOpeningDoor(Point cell, const PlayerInfoForOpeningDoors& player);
    void LookForDoorsToOpen(const Player& player);
    void LookForDoorsToClose(const Player& player);

    List<DoorOpenCloseTogglingInfo> _ongoingOpenDoors;
    int _timeWeCanOpenDoorsUsingVelocityAlone = 0;
};

} // namespace sod
