/*
 * Links music box items to tracks through one table that is searched in both directions.
 * ApplyMusicBox looks an item up and publishes its row number in Main::musicBox2, while
 * TryRecordingMusic looks up the playing track and turns the given item into the matching box.
 * Because the row number itself is published, inserting, removing or moving a row changes the
 * number of the rows behind it. Neither function keeps state of its own; they work on the globals
 * in Main and the item passed in.
 */
#include "game/player/equipment/MusicBoxes.h"

#include "content/ids/ItemID.h"
#include "content/ids/Limits.h"
#include "content/ids/SoundID.h"
#include "game/audio/SoundEngine.h"
#include "game/audio/music/MusicID.h"
#include "game/entities/Item.h"
#include "game/entities/Player.h"
#include "game/state/AudioState.h"
#include "game/state/GameRandom.h"

namespace sod {
namespace {

// One row, usable from either side: the search compares item when a box is applied and track when
// one is recorded. It stops at the first match, so a value repeated in a later row would not be
// reached.
struct MusicBox {
    // Search key in ApplyMusicBox, and the type given to SetDefaults when a recording succeeds.
    int item;
    /// The track that a blank box records to become this one.
    int track;
};

/// In the order of `Main::musicBox2`.
constexpr MusicBox kMusicBoxes[] = {
    {ItemID::MusicBoxOverworldDay, MusicID::Day},
    {ItemID::MusicBoxEerie, MusicID::Eerie},
    {ItemID::MusicBoxNight, MusicID::Night},
    {ItemID::MusicBoxTitle, MusicID::OldTitle},
    {ItemID::MusicBoxUnderground, MusicID::Underground},
    {ItemID::MusicBoxBoss1, MusicID::Boss1},
    {ItemID::MusicBoxJungle, MusicID::Jungle},
    {ItemID::MusicBoxCorruption, MusicID::Corruption},
    {ItemID::MusicBoxUndergroundCorruption, MusicID::UndergroundCorruption},
    {ItemID::MusicBoxTheHallow, MusicID::Hallow},
    {ItemID::MusicBoxBoss2, MusicID::Boss2},
    {ItemID::MusicBoxUndergroundHallow, MusicID::UndergroundHallow},
    {ItemID::MusicBoxBoss3, MusicID::Boss3},
    {ItemID::MusicBoxSnow, MusicID::Snow},
    {ItemID::MusicBoxSpace, MusicID::SpaceNight},
    {ItemID::MusicBoxCrimson, MusicID::Crimson},
    {ItemID::MusicBoxBoss4, MusicID::Boss4},
    {ItemID::MusicBoxAltOverworldDay, MusicID::SecondDay},
    {ItemID::MusicBoxRain, MusicID::Rainfall},
    {ItemID::MusicBoxIce, MusicID::Ice},
    {ItemID::MusicBoxDesert, MusicID::Desert},
    {ItemID::MusicBoxOcean, MusicID::Ocean},
    {ItemID::MusicBoxDungeon, MusicID::Dungeon},
    {ItemID::MusicBoxDezazudi, MusicID::Dezazudi},
    {ItemID::MusicBoxBoss5, MusicID::Boss5},
    {ItemID::MusicBoxTemple, MusicID::Temple},
    {ItemID::MusicBoxEclipse, MusicID::Eclipse},
    {ItemID::MusicBoxMushrooms, MusicID::Mushrooms},
    {ItemID::MusicBoxPumpkinMoon, MusicID::PumpkinMoon},
    {ItemID::MusicBoxAltUnderground, MusicID::SecondUnderground},
    {ItemID::MusicBoxFrostMoon, MusicID::FrostMoon},
    {ItemID::MusicBoxUndergroundCrimson, MusicID::UndergroundCrimson},
    {ItemID::MusicBoxLunarBoss, MusicID::LunarBoss},
    {ItemID::MusicBoxMartians, MusicID::Martians},
    {ItemID::MusicBoxPirates, MusicID::Pirates},
    {ItemID::MusicBoxHell, MusicID::Underworld},
    {ItemID::MusicBoxTowers, MusicID::Towers},
    {ItemID::MusicBoxGoblins, MusicID::Goblins},
    {ItemID::MusicBoxSandstorm, MusicID::Sandstorm},
    {ItemID::MusicBoxSiege, MusicID::Siege},
    {ItemID::MusicBoxWindyDay, MusicID::WindyDay},
    {ItemID::MusicBoxSlimeRain, MusicID::SlimeRain},
    {ItemID::MusicBoxSpaceAlt, MusicID::SpaceDay},
    {ItemID::MusicBoxOceanAlt, MusicID::OceanNight},
    {ItemID::MusicBoxTownDay, MusicID::TownDay},
    {ItemID::MusicBoxTownNight, MusicID::TownNight},
    {ItemID::MusicBoxDayRemix, MusicID::DayRemix},
    {ItemID::MusicBoxTitleAlt, MusicID::Title},
    {ItemID::MusicBoxStorm, MusicID::Storm},
    {ItemID::MusicBoxGraveyard, MusicID::Graveyard},
    {ItemID::MusicBoxUndergroundJungle, MusicID::UndergroundJungle},
    {ItemID::MusicBoxJungleNight, MusicID::JungleNight},
    {ItemID::MusicBoxQueenSlime, MusicID::QueenSlime},
    {ItemID::MusicBoxEmpressOfLight, MusicID::HallowBoss},
    {ItemID::MusicBoxDukeFishron, MusicID::DukeFishron},
    {ItemID::MusicBoxMorningRain, MusicID::MorningRain},
    {ItemID::MusicBoxConsoleTitle, MusicID::DrunkTitle},
    {ItemID::MusicBoxUndergroundDesert, MusicID::UndergroundDesert},
    {ItemID::MusicBoxOWRain, MusicID::VelmoraRain},
    {ItemID::MusicBoxOWDay, MusicID::VelmoraDay},
    {ItemID::MusicBoxOWNight, MusicID::VelmoraNight},
    {ItemID::MusicBoxOWUnderground, MusicID::VelmoraUnderground},
    {ItemID::MusicBoxOWDesert, MusicID::VelmoraDesert},
    {ItemID::MusicBoxOWOcean, MusicID::VelmoraOcean},
    {ItemID::MusicBoxOWMushroom, MusicID::VelmoraMushrooms},
    {ItemID::MusicBoxOWDungeon, MusicID::VelmoraDungeon},
    {ItemID::MusicBoxOWSpace, MusicID::VelmoraSpace},
    {ItemID::MusicBoxOWUnderworld, MusicID::VelmoraUnderworld},
    {ItemID::MusicBoxOWSnow, MusicID::VelmoraSnow},
    {ItemID::MusicBoxOWCorruption, MusicID::VelmoraCorruption},
    {ItemID::MusicBoxOWUndergroundCorruption, MusicID::VelmoraUndergroundCorruption},
    {ItemID::MusicBoxOWCrimson, MusicID::VelmoraCrimson},
    {ItemID::MusicBoxOWUndergroundCrimson, MusicID::VelmoraUndergroundCrimson},
    {ItemID::MusicBoxOWUndergroundSnow, MusicID::VelmoraIce},
    {ItemID::MusicBoxOWUndergroundHallow, MusicID::VelmoraUndergroundHallow},
    {ItemID::MusicBoxOWBloodMoon, MusicID::VelmoraEerie},
    {ItemID::MusicBoxOWBoss2, MusicID::VelmoraBoss2},
    {ItemID::MusicBoxOWBoss1, MusicID::VelmoraBoss1},
    {ItemID::MusicBoxOWInvasion, MusicID::VelmoraInvasion},
    {ItemID::MusicBoxOWTowers, MusicID::VelmoraTowers},
    {ItemID::MusicBoxOWMoonLord, MusicID::VelmoraLunarBoss},
    {ItemID::MusicBoxOWDezazudi, MusicID::VelmoraDezazudi},
    {ItemID::MusicBoxOWJungle, MusicID::VelmoraJungle},
    {ItemID::MusicBoxOWWallOfFlesh, MusicID::VelmoraWallOfFlesh},
    {ItemID::MusicBoxOWHallow, MusicID::VelmoraHallow},
    {ItemID::MusicBoxCredits, MusicID::Credits},
    {ItemID::MusicBoxRuruzediv, MusicID::Ruruzediv},
    {ItemID::MusicBoxShimmer, MusicID::Shimmer},
};

// These two tracks record to the same box.
constexpr int kTrackWithoutOwnBox = MusicID::RainAmbience;
// RainAmbience has no row in the table, so a search for it would find nothing. Swapping in
// PumpkinMoon beforehand leads to the MusicBoxPumpkinMoon row, which means that box can come from
// either track.
constexpr int kTrackRecordedInstead = MusicID::PumpkinMoon;

} // namespace

// An item that is not in the table leaves Main::musicBox2 as it was. When several boxes are
// applied in turn the last one wins, since each match overwrites the index.
void ApplyMusicBox(const Item& item) {
    if (const auto* box = std::ranges::find(kMusicBoxes, item.type, &MusicBox::item); box != std::end(kMusicBoxes)) {
        // Subtracting the start of the array from the found pointer gives the row number:
        // MusicBoxOverworldDay yields 0, MusicBoxEerie 1 and MusicBoxNight 2. It is a position in
        // this table, not an item or track id.
        Main::musicBox2 = ToInt(box - kMusicBoxes);
    }
    // Copied outside the branch, so the two fields agree on return even when the item matched
    // nothing.
    Main::musicBoxNotModifiedByVolume = Main::musicBox2;
}

// Changes blankBox in place without checking its type, so the caller must pass only an item that
// may be replaced.
void TryRecordingMusic(const Player& player, Item& blankBox) {
    // The roll gives each call a chance of 1 in 540, so the usual wait depends on how often the
    // caller runs this. It comes first, so a random number is drawn on each call, whatever is
    // playing.
    if (Main::rand().Next(540) != 0 || Main::curMusic < 1 || Main::curMusic > Main::maxMusic) {
        return;
    }
    SoundEngine::PlaySound(SoundID::Item166, player.Center());
    const int track = Main::curMusic == kTrackWithoutOwnBox ? kTrackRecordedInstead : Main::curMusic;
    // A track without a row leaves the item unchanged. With Jungle playing, for example, the item
    // becomes MusicBoxJungle.
    if (const auto* box = std::ranges::find(kMusicBoxes, track, &MusicBox::track); box != std::end(kMusicBoxes)) {
        blankBox.SetDefaults(box->item);
    }
}

} // namespace sod
