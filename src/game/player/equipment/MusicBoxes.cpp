#include "game/player/equipment/MusicBoxes.h"

#include "content/ids/ItemID.h"
#include "content/ids/Limits.h"
#include "content/ids/SoundID.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Item.h"
#include "game/entities/Player.h"
#include "game/state/AudioState.h"
#include "game/state/GameRandom.h"

namespace sod {
namespace {

struct MusicBox {
    int item;
    /// The track that a blank box records to become this one.
    int track;
};

/// In the order of `Main::musicBox2`.
constexpr MusicBox kMusicBoxes[] = {
    {ItemID::MusicBoxOverworldDay, 1},
    {ItemID::MusicBoxEerie, 2},
    {ItemID::MusicBoxNight, 3},
    {ItemID::MusicBoxTitle, 6},
    {ItemID::MusicBoxUnderground, 4},
    {ItemID::MusicBoxBoss1, 5},
    {ItemID::MusicBoxJungle, 7},
    {ItemID::MusicBoxCorruption, 8},
    {ItemID::MusicBoxUndergroundCorruption, 10},
    {ItemID::MusicBoxTheHallow, 9},
    {ItemID::MusicBoxBoss2, 12},
    {ItemID::MusicBoxUndergroundHallow, 11},
    {ItemID::MusicBoxBoss3, 13},
    {ItemID::MusicBoxSnow, 14},
    {ItemID::MusicBoxSpace, 15},
    {ItemID::MusicBoxCrimson, 16},
    {ItemID::MusicBoxBoss4, 17},
    {ItemID::MusicBoxAltOverworldDay, 18},
    {ItemID::MusicBoxRain, 19},
    {ItemID::MusicBoxIce, 20},
    {ItemID::MusicBoxDesert, 21},
    {ItemID::MusicBoxOcean, 22},
    {ItemID::MusicBoxDungeon, 23},
    {ItemID::MusicBoxDezazudi, 24},
    {ItemID::MusicBoxBoss5, 25},
    {ItemID::MusicBoxTemple, 26},
    {ItemID::MusicBoxEclipse, 27},
    {ItemID::MusicBoxMushrooms, 29},
    {ItemID::MusicBoxPumpkinMoon, 30},
    {ItemID::MusicBoxAltUnderground, 31},
    {ItemID::MusicBoxFrostMoon, 32},
    {ItemID::MusicBoxUndergroundCrimson, 33},
    {ItemID::MusicBoxLunarBoss, 38},
    {ItemID::MusicBoxMartians, 37},
    {ItemID::MusicBoxPirates, 35},
    {ItemID::MusicBoxHell, 36},
    {ItemID::MusicBoxTowers, 34},
    {ItemID::MusicBoxGoblins, 39},
    {ItemID::MusicBoxSandstorm, 40},
    {ItemID::MusicBoxSiege, 41},
    {ItemID::MusicBoxWindyDay, 44},
    {ItemID::MusicBoxSlimeRain, 48},
    {ItemID::MusicBoxSpaceAlt, 42},
    {ItemID::MusicBoxOceanAlt, 43},
    {ItemID::MusicBoxTownDay, 46},
    {ItemID::MusicBoxTownNight, 47},
    {ItemID::MusicBoxDayRemix, 49},
    {ItemID::MusicBoxTitleAlt, 51},
    {ItemID::MusicBoxStorm, 52},
    {ItemID::MusicBoxGraveyard, 53},
    {ItemID::MusicBoxUndergroundJungle, 54},
    {ItemID::MusicBoxJungleNight, 55},
    {ItemID::MusicBoxQueenSlime, 56},
    {ItemID::MusicBoxEmpressOfLight, 57},
    {ItemID::MusicBoxDukeFishron, 58},
    {ItemID::MusicBoxMorningRain, 59},
    {ItemID::MusicBoxConsoleTitle, 60},
    {ItemID::MusicBoxUndergroundDesert, 61},
    {ItemID::MusicBoxOWRain, 62},
    {ItemID::MusicBoxOWDay, 63},
    {ItemID::MusicBoxOWNight, 64},
    {ItemID::MusicBoxOWUnderground, 65},
    {ItemID::MusicBoxOWDesert, 66},
    {ItemID::MusicBoxOWOcean, 67},
    {ItemID::MusicBoxOWMushroom, 68},
    {ItemID::MusicBoxOWDungeon, 69},
    {ItemID::MusicBoxOWSpace, 70},
    {ItemID::MusicBoxOWUnderworld, 71},
    {ItemID::MusicBoxOWSnow, 72},
    {ItemID::MusicBoxOWCorruption, 73},
    {ItemID::MusicBoxOWUndergroundCorruption, 74},
    {ItemID::MusicBoxOWCrimson, 75},
    {ItemID::MusicBoxOWUndergroundCrimson, 76},
    {ItemID::MusicBoxOWUndergroundSnow, 77},
    {ItemID::MusicBoxOWUndergroundHallow, 78},
    {ItemID::MusicBoxOWBloodMoon, 79},
    {ItemID::MusicBoxOWBoss2, 80},
    {ItemID::MusicBoxOWBoss1, 81},
    {ItemID::MusicBoxOWInvasion, 82},
    {ItemID::MusicBoxOWTowers, 83},
    {ItemID::MusicBoxOWMoonLord, 84},
    {ItemID::MusicBoxOWDezazudi, 85},
    {ItemID::MusicBoxOWJungle, 86},
    {ItemID::MusicBoxOWWallOfFlesh, 87},
    {ItemID::MusicBoxOWHallow, 88},
    {ItemID::MusicBoxCredits, 89},
    {ItemID::MusicBoxRuruzediv, 90},
    {ItemID::MusicBoxShimmer, 91},
};

// These two tracks record to the same box.
constexpr int kTrackWithoutOwnBox = 28;
constexpr int kTrackRecordedInstead = 30;

} // namespace

void ApplyMusicBox(const Item& item) {
    if (const auto* box = std::ranges::find(kMusicBoxes, item.type, &MusicBox::item); box != std::end(kMusicBoxes)) {
        Main::musicBox2 = ToInt(box - kMusicBoxes);
    }
    Main::musicBoxNotModifiedByVolume = Main::musicBox2;
}

void TryRecordingMusic(const Player& player, Item& blankBox) {
    if (Main::rand().Next(540) != 0 || Main::curMusic < 1 || Main::curMusic > Main::maxMusic) {
        return;
    }
    SoundEngine::PlaySound(SoundID::Item166, player.Center());
    const int track = Main::curMusic == kTrackWithoutOwnBox ? kTrackRecordedInstead : Main::curMusic;
    if (const auto* box = std::ranges::find(kMusicBoxes, track, &MusicBox::track); box != std::end(kMusicBoxes)) {
        blankBox.SetDefaults(box->item);
    }
}

} // namespace sod
