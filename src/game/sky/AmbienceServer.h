#pragma once

namespace sod {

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

class AmbienceServer {
public:
    struct AmbienceSpawnInfo {
        SkyEntityType skyEntityType{};
        int targetPlayer = -1;
    };
    void Update();
    void ForceEntitySpawn(AmbienceSpawnInfo info);
};

namespace Main {

inline std::shared_ptr<sod::AmbienceServer> AmbienceServer;

} // namespace Main

} // namespace sod
