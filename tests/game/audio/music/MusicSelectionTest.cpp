#include "MusicStage.h"
#include "base/utils/AnyOf.h"
#include "content/ids/ItemID.h"
#include "content/ids/NPCID.h"
#include "game/entities/Item.h"
#include "game/player/equipment/MusicBoxes.h"
#include "game/state/SceneMetrics.h"
#include "game/state/UserSettings.h"
#include "game/state/Weather.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldTime.h"

namespace sod {
namespace {

using namespace MusicID;
using Stage = MusicStage;

/// What may be true of a scene.
enum class Is {
    Night,
    Raining,
    Stormy,
    Windy,
    BloodMoon,
    Eclipse,
    PumpkinMoon,
    Remix,
    Town,
    Candlelit,
    Beach,
    Corrupt,
    Bloody,
    Hallowed,
    Jungle,
    Snowy,
    Sandy,
    Dungeon,
    Menu
};

void Apply(Is fact) {
    Player& player = Main::LocalPlayer();
    switch (fact) {
    case Is::Night:
        Main::dayTime = false;
        break;
    case Is::Raining:
        Main::cloudAlpha = 0.5f;
        break;
    case Is::Stormy:
        Main::_shouldUseStormMusic = true;
        break;
    case Is::Windy:
        Main::_shouldUseWindyDayMusic = true;
        break;
    case Is::BloodMoon:
        Main::bloodMoon = true;
        break;
    case Is::Eclipse:
        Main::eclipse = true;
        break;
    case Is::PumpkinMoon:
        Main::pumpkinMoon = true;
        break;
    case Is::Remix:
        Main::remixWorld = true;
        break;
    case Is::Town:
        player.townNPCs = 3;
        break;
    case Is::Candlelit:
        player.HeldItem().type = ItemID::ShadowCandle;
        break;
    case Is::Beach:
        Stage::Stand(ToInt(player.position.Y / 16), 100);
        break;
    case Is::Corrupt:
        player.SetZoneCorrupt(true);
        break;
    case Is::Bloody:
        player.SetZoneCrimson(true);
        Main::sceneMetrics().BloodTileCount = 400;
        break;
    case Is::Hallowed:
        player.SetZoneHallow(true);
        break;
    case Is::Jungle:
        player.SetZoneJungle(true);
        break;
    case Is::Snowy:
        player.SetZoneSnow(true);
        break;
    case Is::Sandy:
        player.SetZoneDesert(true);
        break;
    case Is::Dungeon:
        player.SetZoneDungeon(true);
        break;
    case Is::Menu:
        Main::gameMenu() = true;
        break;
    }
}

/// What is chosen by the standard soundtrack and by the other one.
std::pair<int, int> BothTracks() {
    const auto choose = [](bool swapped) {
        Main::swapMusic = swapped;
        Stage::Step();
        return Main::curMusic;
    };
    return {choose(false), choose(true)};
}

TEST(MusicSelection, ScenesHaveTheirTracks) {
    constexpr int kGrass = Stage::kGrassRow;
    constexpr int kCavern = Stage::kCavernRow;
    const struct {
        int row;
        std::vector<Is> facts;
        std::pair<int, int> tracks;
    } scenes[] = {
        {kGrass, {Is::Menu, Is::Night}, {51, 51}},
        {kGrass, {Is::Night}, {3, 64}},
        {kGrass, {Is::Windy}, {44, 63}},
        {kGrass, {Is::Raining}, {19, 62}},
        {kGrass, {Is::Raining, Is::Stormy, Is::Jungle}, {52, 86}},
        {kGrass, {Is::Night, Is::BloodMoon, Is::Town}, {2, 79}},
        {kGrass, {Is::Town, Is::Corrupt}, {46, 73}},
        {kGrass, {Is::Town, Is::Night, Is::Candlelit}, {3, 64}},
        {kGrass, {Is::Eclipse, Is::Town}, {27, 79}},
        {kGrass, {Is::Night, Is::PumpkinMoon, Is::Snowy}, {30, 82}},
        {kGrass, {Is::Hallowed, Is::Sandy}, {9, 88}},
        {kGrass, {Is::Hallowed, Is::Sandy, Is::Night}, {21, 66}},
        {kGrass, {Is::Jungle, Is::Night}, {55, 86}},
        {kGrass, {Is::Remix, Is::Snowy}, {42, 70}},
        {80, {Is::Night, Is::Dungeon}, {15, 70}},
        {Stage::kDirtRow, {Is::Beach, Is::Night}, {43, 67}},
        {kCavern, {Is::Town, Is::Night, Is::BloodMoon}, {47, 65}},
        {kCavern, {Is::Corrupt, Is::Eclipse}, {10, 74}},
        {kCavern, {Is::Corrupt, Is::Bloody}, {33, 76}},
        {kCavern, {Is::Dungeon, Is::Jungle}, {23, 69}},
        {kCavern, {Is::Snowy, Is::PumpkinMoon}, {20, 77}},
        {kCavern, {Is::Hallowed}, {11, 78}},
        {kCavern, {Is::Remix, Is::Hallowed}, {9, 88}},
        {kCavern, {Is::Remix, Is::Jungle}, {7, 86}},
        {kCavern, {Is::Remix, Is::Raining}, {19, 62}},
        {kCavern, {Is::Remix, Is::BloodMoon}, {2, 79}},
        {Stage::kUnderworldRow, {Is::Corrupt}, {36, 71}},
    };
    for (const auto& scene : scenes) {
        const Stage stage;
        const ScopedValue storm(Main::_shouldUseStormMusic, false);
        const ScopedValue wind(Main::_shouldUseWindyDayMusic, false);
        Stage::Stand(scene.row);
        std::ranges::for_each(scene.facts, Apply);
        EXPECT_EQ(BothTracks(), scene.tracks) << "scene " << &scene - scenes;
    }
}

TEST(MusicSelection, TheFirstFighterInRangeDecides) {
    const Stage stage;
    Main::dayTime = false;
    Stage::Summon(NPCID::QueenBee, 5);
    EXPECT_EQ(BothTracks(), std::pair(25, 81));
    Stage::Summon(NPCID::PrimeSaw, 4);
    EXPECT_EQ(BothTracks(), std::pair(5, 81));
    NPC& lord = Stage::Summon(NPCID::MoonLordCore, 3);
    lord.SetCenter(Main::screenPosition() - Vector2(4999, 0));
    EXPECT_EQ(BothTracks(), std::pair(38, 84));
    lord.position.X -= 2;
    EXPECT_EQ(BothTracks(), std::pair(5, 81));
}

TEST(MusicSelection, TheDeepJungleHoldsOnALittleHigher) {
    const Stage stage;
    Apply(Is::Jungle);
    for (const auto [row, track] : {std::pair(320, 7), {400, 54}, {320, 54}, {300, 7}}) {
        Stage::Stand(row);
        Stage::Step();
        EXPECT_EQ(Main::curMusic, track) << row;
    }
}

TEST(MusicSelection, ADrunkWorldUnlocksTheOtherSoundtrackAndBoxesOverruleBoth) {
    const Stage stage;
    Main::dayTime = false;
    Main::drunkWorld = true;
    EXPECT_EQ(BothTracks(), std::pair(64, 3));
    EXPECT_TRUE(Main::VelmoraMusicUnlocked());

    for (const auto [box, track] : {std::pair(3, 6), {41, 48}, {47, 51}, {48, 52}, {87, 91}}) {
        Main::musicBox2 = box;
        EXPECT_EQ(BothTracks(), std::pair(track, track));
    }
    Main::gameMenu() = true;
    EXPECT_EQ(BothTracks(), std::pair(51, 51));
    EXPECT_FALSE(Main::swapMusic);
}

TEST(MusicSelection, ABoxPlaysWhatItRecordedWornOrPlaced) {
    const Stage stage;
    int& placedBox = Main::sceneMetrics().ActiveMusicBox;
    for (int track = 1; track < Main::maxMusic; track++) {
        if (IsAnyOf(track, {RainAmbience, WindAmbience, Overture})) {
            continue;
        }
        Item box;
        box.SetDefaults(ItemID::MusicBox);
        while (box.type == ItemID::MusicBox) {
            Main::curMusic = track;
            TryRecordingMusic(Main::LocalPlayer(), box);
        }
        ApplyMusicBox(box);
        EXPECT_EQ(BothTracks(), std::pair(track, track)) << track;

        Main::musicBox2 = -1;
        placedBox = box.placeStyle;
        EXPECT_EQ(BothTracks(), std::pair(track, track)) << track;
        placedBox = -1;
    }
}

TEST(MusicSelection, TheTitleFollowsTheOvertureAtFullVolume) {
    const Stage stage;
    Main::gameMenu() = true;
    Main::_isAsyncLoadComplete = false;
    Stage::Step(300);
    Main::_isAsyncLoadComplete = true;
    Stage::Step();
    EXPECT_EQ(Main::curMusic, Overture);
    Clock::Advance(TimeSpan::FromSeconds(200));
    Stage::Step();
    EXPECT_EQ(Main::curMusic, Title);
    EXPECT_EQ(Main::musicFade[Title], 1);
}

TEST(MusicSelection, TheCavesDrawAnotherTrackOnlyWhenOneEnds) {
    const Stage stage;
    Stage::Stand(Stage::kCavernRow);
    Stage::Step(201);
    std::set<int> heard;
    for (int round = 0; round < 12; round++) {
        Clock::Advance(TimeSpan::FromSeconds(300));
        Stage::Step();
        const int drawn = Main::curMusic;
        EXPECT_EQ(Main::musicFade[drawn], 1);
        Stage::Step(5);
        EXPECT_EQ(Main::curMusic, drawn);
        heard.insert(drawn);
    }
    EXPECT_EQ(heard, (std::set<int>{4, 31}));
}

TEST(MusicFades, TheOldTrackHoldsUntilTheNewIsAudibleAndNoVolumeStopsBoth) {
    const Stage stage;
    Main::dayTime = false;
    Stage::Step(201);
    Main::bloodMoon = true;
    Stage::Step(50);
    EXPECT_EQ(Main::musicFade[Night], 1);
    Stage::Step(101);
    EXPECT_NEAR(Main::musicFade[Night], 0.5, 0.011);

    Main::musicVolume() = 0;
    Stage::Step();
    EXPECT_FALSE(stage.system->IsTrackPlaying(Night) || stage.system->IsTrackPlaying(Eerie));
}

TEST(MusicFades, AnEndedTrackWaitsOnlyIfAskedTo) {
    for (const bool waits : {false, true}) {
        const Stage stage;
        Main::dayTime = false;
        Main::SettingMusicReplayDelayEnabled() = waits;
        Stage::Step();
        Clock::Advance(TimeSpan::FromSeconds(300));
        Stage::Step();
        EXPECT_EQ(stage.system->IsTrackPlaying(Night), !waits);
        Stage::Step(stage.system->MusicReplayDelay);
        EXPECT_TRUE(stage.system->IsTrackPlaying(Night));
    }
}

TEST(MusicFades, WeatherIsHeardOnlyOutOfDoors) {
    const Stage stage;
    Main::cloudAlpha = Main::windSpeedCurrent = 0.6f;
    Stage::Step(202);
    EXPECT_EQ(Main::musicFade[RainAmbience] + Main::musicFade[WindAmbience], 2);
    Stage::Stand(Stage::kCavernRow);
    Stage::Step(202);
    EXPECT_FALSE(stage.system->IsTrackPlaying(RainAmbience) || stage.system->IsTrackPlaying(WindAmbience));
}

TEST(MusicFades, ATrackThatFadesOutWhilePausedIsOver) {
    const Stage stage;
    Main::dayTime = false;
    Stage::Step(10);
    stage.system->PauseAll();
    Clock::Advance(TimeSpan::FromSeconds(300));
    EXPECT_TRUE(stage.system->IsTrackPlaying(Night));
    Main::curMusic = None;
    stage.system->UpdateCommonTrackTowardStopping(Night, 0, Main::musicFade[Night], false);
    EXPECT_FALSE(stage.system->IsTrackPlaying(Night));
}

} // namespace
} // namespace sod
