/*
 * Sets the clock and the weather, has the sky colour worked out, and reads the result from global
 * state. SetBackColor must run after each change of the hour, because the colours it leaves behind
 * belong to the time it was called at.
 */
#include "render/sky/SkyColor.h"

#include <gtest/gtest.h>

#include "base/core/ScopeGuard.h"
#include "game/state/Backgrounds.h"
#include "game/state/Weather.h"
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
        // The colours of sun and moon are handed back through these two, but the comparison uses
        // the sky alone.
        Color moon;
        Main::SetBackColor(row.info, sun, moon);
        EXPECT_EQ(Main::ColorOfTheSkies.ToString(), row.sky.ToString()) << row.time;
    }
}

TEST(SkyColorTest, TheHourShowsInTheBackdropOfARainyDay) {
    SmallWorld world;
    const ScopedValue clouds(Main::cloudAlpha, 1.0f);
    const ScopedValue air(Main::atmo, 1.0f);
    Color sun;
    Color moon;
    // Returns the green channel as a measure of brightness for the given hour.
    const auto backdropAt = [&](bool day, double time) {
        Main::dayTime = day;
        Main::time = time;
        Main::SetBackColor({}, sun, moon);
        return int{Main::BackdropLight().G};
    };
    const int midnight = backdropAt(false, 16200);
    // Noon has to come second: the sky colour compared below is the one left by the latest call.
    const int noon = backdropAt(true, 27000);
    EXPECT_GT(noon, 3 * midnight);
    EXPECT_GT(noon, 3 * Main::ColorOfTheSkies.G) << "the land stays as dark as the storm makes it";

    // Without clouds the backdrop gets no light of its own and must match the sky exactly, here
    // late in the day.
    Main::cloudAlpha = 0;
    backdropAt(true, 50000);
    EXPECT_EQ(Main::BackdropLight().ToString(), Main::ColorOfTheSkies.ToString());
}

} // namespace sod
