#pragma once

namespace sod {

class LocalUser;
class Player;

enum class eTrigger {
    KilledGoblinArmy,
    FoundFloatingIsland,
    Has5Buffs,
    SpawnedAllPets,
    FromSurfaceToUnderworldIn60secs,
    HighestPosition,
    LowestPosition,
    WentDownAndUpWithoutDyingOrWarping,
    JumpedHigh,
    PlacedLotsOfWires,
    SafeFall,
    RanFor60secs,
    KilledGuideInLava,
    HallowedWorld,
    CorruptedWorld
};

enum class eDistanceStatistics { AirTravel = 27, GroundTravel, WaterTravel, LavaTravel };

/// Tells the platform what one local user has achieved.
class IPlatformAwardNotifier {
public:
    virtual ~IPlatformAwardNotifier() = default;

    virtual void Initialize(LocalUser& user);
};

namespace PlatformAwardNotifierFactory {
std::unique_ptr<IPlatformAwardNotifier> CreateForActivePlatform();
}

namespace PlatformAwardNotifierUtility {

void NoteTriggerForAllLocalUsers(eTrigger trigger);
void NoteBossKillForAllLocalUsers(int statId);
int GetBossStatIDFromNetID(int netID);
void NoteTriggerForPlayer(const Player& player, eTrigger trigger);
void NoteTraveledForPlayer(const Player& player, eDistanceStatistics statistic);

} // namespace PlatformAwardNotifierUtility

namespace PlatformAwardNotifierUtility {

void NoteCraftingStationUsed(const Player& player, int tileType);
void RegisterKillTileStatistic(const Player& player, int tileType);

} // namespace PlatformAwardNotifierUtility

} // namespace sod
