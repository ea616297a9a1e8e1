#include "render/sky/SkyColor.h"

#include <gtest/gtest.h>

#include "game/state/Backgrounds.h"
#include "game/state/WorldTime.h"
#include "support/SmallWorld.h"

namespace sod {

TEST(SkyColorTest, FollowsTheClockTheMoonAndTheBiome) {
    SmallWorld world;
    const struct {
        bool day;
        double time;
        Main::InfoToSetBackColor info;
        Color sky;
    } cases[] = {
        {true, 0, {}, {25, 35, 35}},
        {true, 27000, {}, Color::White},
        {false, 16200, {}, {19, 19, 19}},
        {false, 16200, {.BloodMoonActive = true}, {75, 25, 25}},
        {true, 27000, {.CorruptionBiomeInfluence = 3}, {165, 115, 185}},
    };
    for (const auto& row : cases) {
        Main::dayTime = row.day;
        Main::time = row.time;
        Color sun;
        Color moon;
        Main::SetBackColor(row.info, sun, moon);
        EXPECT_EQ(Main::ColorOfTheSkies.ToString(), row.sky.ToString()) << row.time;
    }
}

} // namespace sod
