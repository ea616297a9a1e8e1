/*
 * Creates the passers-by of the sky from fixed seeds and compares two runs, then lets day birds
 * meet the night. Equal seeds must give equal groups.
 */
#include "game/sky/AmbienceServer.h"
#include "game/state/WorldTime.h"
#include "render/sky/ambience/SkyEntityKinds.h"
#include "support/BootedGame.h"
#include "support/Hero.h"

namespace sod {
namespace {

TEST(AmbientSkyTest, PassersByAreTheSameForASeedAndLeaveWithTheirWeather) {
    const BootedGame game;
    const SmallWorld world;
    const Player& player = Main::LocalPlayer();
    Main::dayTime = true;
    for (int type = 0; type <= static_cast<int>(SkyEntityType::Hellbats); type++) {
        // A new generator with the same seed is made for each call. A shared one would have moved
        // on after the first group.
        const auto make = [&] { return CreateSkyEntities(static_cast<SkyEntityType>(type), player, FastRandom(-1)); };
        const std::vector<SkyEntity> first = make();
        const std::vector<SkyEntity> second = make();
        ASSERT_EQ(first.size(), second.size());
        // With the player where this world puts them, the bone serpent is the one kind that yields
        // nothing.
        EXPECT_EQ(first.empty(), type == static_cast<int>(SkyEntityType::BoneSerpent));
        for (std::size_t index = 0; index < first.size(); index++) {
            EXPECT_EQ(first[index].position, second[index].position);
            EXPECT_EQ(first[index].lifeTime, second[index].lifeTime);
        }
    }

    SkyEntity birds = CreateSkyEntities(SkyEntityType::BirdsV, player, FastRandom(7)).front();
    birds.Update(1);
    Main::dayTime = false;
    int tick = 2;
    // The birds had one update by day, and now it is night. They must be gone within a fifth of
    // their lifetime: with a lifetime of 1000, before tick 200.
    for (; birds.isActive; tick++) {
        birds.Update(tick);
    }
    EXPECT_LT(tick, birds.lifeTime * 0.2f);
}

} // namespace
} // namespace sod
