#pragma once

namespace sod {

/// What can cross the sky; the numbers are sent.
enum class SkyEntityType : std::uint8_t {
    BirdsV,
    Wyvern,
    Airship,
    AirBalloon,
    Eyeball,
    Meteor,
    BoneSerpent,
    Bats,
    Butterflies,
    LostKite,
    Vulture,
    PixiePosse,
    Seagulls,
    SlimeBalloons,
    Gastropods,
    Pegasus,
    EaterOfSouls,
    Crimera,
    Hellbats,
};

/// Decides when something crosses the sky, what it is, and near which player. Only the machine that runs the world
/// updates it.
class AmbienceServer {
public:
    struct AmbienceSpawnInfo {
        SkyEntityType skyEntityType{};
        /// Or -1, for anybody who can see the sky.
        int targetPlayer = -1;
    };

    AmbienceServer() { ResetSpawnTime(); }

    void Update();
    /// Sent with the next update, if there is somebody to see it.
    void ForceEntitySpawn(AmbienceSpawnInfo info) { _forcedSpawns.push_back(info); }

private:
    void ResetSpawnTime();
    void SpawnForcedEntities();

    int _updatesUntilNextAttempt = 0;
    std::vector<AmbienceSpawnInfo> _forcedSpawns;
};

namespace Main {

inline std::shared_ptr<sod::AmbienceServer> AmbienceServer;

} // namespace Main

} // namespace sod
