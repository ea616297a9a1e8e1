/*
 * Pins the numbers behind sounds: the path for a trackable style number, the styles a sound with
 * variations plays, and the index of each named sound in the access map. FillAccessMap has to run
 * before the map's tables are read.
 */
#include "content/ids/AllSounds.h"

#include <gtest/gtest.h>

namespace sod {
namespace {

TEST(SoundID, TrackableStylesAreNumberedByTheirFiles) {
    EXPECT_EQ(SoundID::GetTrackableLegacySoundPath(0), "achievement_complete");
    EXPECT_EQ(SoundID::GetTrackableLegacySoundPath(5), "liquids_honey_water_2");
    EXPECT_EQ(SoundID::GetTrackableLegacySoundPath(80), "siege_goblin_hurt_0");
    EXPECT_EQ(SoundID::GetTrackableLegacySoundPath(271), "Drone");
    EXPECT_THROW(SoundID::GetTrackableLegacySoundPath(SoundID::TrackableLegacySoundCount()),
                 ArgumentOutOfRangeException);
    EXPECT_EQ(SoundID::Siege_BetsysWrathShot, LegacySoundStyle(42, 29, 3, SoundType::Sound, 0.4f));
    EXPECT_EQ(SoundID::BlizzardStrongLoop, LegacySoundStyle(42, 2, 1, SoundType::Ambient, 0.5f));
}

TEST(SoundID, APlayPicksAmongExactlyTheVariations) {
    std::set<int> played;
    for (int i = 0; i < 500; ++i) {
        played.insert(SoundID::Siege_GoblinHurt.Style());
    }
    // Five hundred draws over six styles leave next to no chance of missing one if the picks are
    // even, so comparing sets catches both a lost variation and a number outside 80 to 85.
    EXPECT_EQ(played, (std::set{80, 81, 82, 83, 84, 85}));
}

TEST(SoundID, NetworkIndicesAreFixed) {
    SoundID::FillAccessMap();
    ASSERT_EQ(SoundID::SoundByName.size(), SoundID::SoundByIndex.size());
    for (const auto& [name, style] : SoundID::SoundByName) {
        EXPECT_EQ(SoundID::SoundByIndex.at(SoundID::IndexByName.at(name)), style);
    }
    EXPECT_EQ(SoundID::SoundByIndex.at(0), &SoundID::ZavuzezAttack);
    EXPECT_EQ(SoundID::SoundByIndex.at(17), &SoundID::Item10);
    EXPECT_EQ(SoundID::SoundByIndex.at(332), &SoundID::Siege_BetsysWrathImpact);
    EXPECT_EQ(SoundID::SoundByIndex.at(409), &SoundID::VaskelsDrone);
}

} // namespace
} // namespace sod
