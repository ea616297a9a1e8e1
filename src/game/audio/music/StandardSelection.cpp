#include "base/core/SharedValue.h"
#include "framework/services/NetMode.h"
#include "game/audio/music/BossMusic.h"
#include "game/audio/music/IAudioSystem.h"
#include "game/audio/music/Listener.h"
#include "game/audio/music/MusicID.h"
#include "game/audio/music/Selection.h"
#include "game/state/AudioState.h"
#include "game/state/EventsUnderWay.h"
#include "game/state/FrameState.h"
#include "game/state/GameRandom.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Menu.h"
#include "game/state/MenuState.h"
#include "game/state/TileSize.h"
#include "game/state/UserSettings.h"
#include "game/state/Weather.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldSize.h"
#include "game/state/WorldTime.h"

namespace sod::Main {
namespace {

using namespace MusicID;

constexpr double kEndOfMorning = 10'800;
/// How far above the rock line the deep jungle's music is kept, once it plays.
constexpr double kJungleOverlap = 800;

void NoteLastMusicPlayed() {
    if (const auto loudest = std::ranges::find(musicFade, 1.0f); loudest != musicFade.end()) {
        lastMusicPlayed = ToInt(loudest - musicFade.begin());
    }
    if (lastMusicPlayed == Overture) {
        musicNoCrossFade[Title] = true;
    }
}

int MenuTrack() {
    if (NetHostOnly()) {
        return None;
    }
    if (ReadShared(WorldGen::drunkWorldGen)) {
        return ReadShared(WorldGen::remixWorldGen) ? VelmoraSpace : DrunkTitle;
    }
    if (ReadShared(WorldGen::remixWorldGen)) {
        return Corruption;
    }
    if (menuMode() == MenuModes::Credits) {
        return Credits;
    }
    if (ReadShared(WorldGen::tenthAnniversaryWorldGen)) {
        return UndergroundHallow;
    }
    if (playOldTile) {
        return OldTitle;
    }
    if (!_isAsyncLoadComplete) {
        return Overture;
    }
    if (audioSystem->IsTrackPlaying(Overture)) {
        return newMusic;
    }

    if (musicNoCrossFade[Title]) {
        musicFade[Title] = 1;
    }
    return Title;
}

int SpaceTrack() {
    return dayTime ? SpaceDay : SpaceNight;
}

int TownTrack() {
    return dayTime ? TownDay : TownNight;
}

/// One of two, kept until it ends.
int DayTrack() {
    if (dayMusic == None) {
        dayMusic = Day;
    }
    if (!audioSystem->IsTrackPlaying(Day) && !audioSystem->IsTrackPlaying(SecondDay)) {
        dayMusic = rand().Next(2) == 0 ? SecondDay : Day;
    }
    return dayMusic;
}

/// One of two, kept until it ends; the next then starts at full volume.
int CaveTrack() {
    if (ugMusic == None) {
        ugMusic = Underground;
    }
    if (!audioSystem->IsTrackPlaying(Underground) && !audioSystem->IsTrackPlaying(SecondUnderground)) {
        if (musicFade[Underground] == 1 || musicFade[SecondUnderground] == 1) {
            musicFade[Underground] = musicFade[SecondUnderground] = 1;
        }
        ugMusic = rand().Next(2) == 0 ? SecondUnderground : Underground;
        musicFade[ugMusic == Underground ? SecondUnderground : Underground] = 0;
    }
    return ugMusic;
}

int SurfaceTrack(const Listener& listener) {
    const bool raining = cloudAlpha > 0;
    if (dayTime && listener.player.ZoneHallow()) {
        if (_shouldUseStormMusic) {
            return Storm;
        }
        if (raining) {
            return Rainfall;
        }
        return _shouldUseWindyDayMusic && !remixWorld ? WindyDay : Hallow;
    }
    if (_shouldUseStormMusic) {
        return bloodMoon ? Eerie : Storm;
    }
    if (listener.AtOcean()) {
        if (bloodMoon) {
            return Eerie;
        }
        if (listener.InTown()) {
            return TownTrack();
        }
        return dayTime ? Ocean : OceanNight;
    }
    if (listener.player.ZoneDesert()) {
        return listener.y >= worldSurface * kTileSize && listener.BehindDesertWall() ? UndergroundDesert : Desert;
    }
    if (remixWorld) {
        return SpaceTrack();
    }
    if (!dayTime) {
        if (bloodMoon) {
            return Eerie;
        }
        return raining ? Rainfall : Night;
    }
    if (raining) {
        return time < kEndOfMorning ? MorningRain : Rainfall;
    }

    const int calmTrack = DayTrack();
    return _shouldUseWindyDayMusic ? WindyDay : calmTrack;
}

int UndergroundTrack(const Listener& listener) {
    if (listener.player.ZoneHallow()) {
        return remixWorld && listener.y >= listener.rockLine ? Hallow : UndergroundHallow;
    }
    if (listener.player.ZoneUndergroundDesert()) {
        return listener.AboveSurface() ? Desert : UndergroundDesert;
    }

    const int caveTrack = CaveTrack();
    if (listener.InRemixOutdoors()) {
        if (cloudAlpha > 0) {
            return Rainfall;
        }
        if (listener.player.ZoneDesert()) {
            return Desert;
        }
        if (_shouldUseWindyDayMusic) {
            return WindyDay;
        }
    }
    return caveTrack;
}

int JungleTrack(const Listener& listener) {
    const int deepTrack = remixWorld ? Jungle : UndergroundJungle;
    if (listener.y > listener.rockLine - (newMusic == deepTrack ? kJungleOverlap : 0)) {
        return deepTrack;
    }
    if (remixWorld) {
        return listener.AboveSurface() ? SpaceTrack() : UndergroundJungle;
    }
    if (_shouldUseStormMusic && listener.AboveSurface()) {
        return Storm;
    }
    return dayTime ? Jungle : JungleNight;
}

int SnowTrack(const Listener& listener) {
    if (listener.BelowSurface()) {
        return remixWorld && listener.y > listener.rockLine ? Snow : Ice;
    }
    return remixWorld ? SpaceTrack() : Snow;
}

/// A town's music gives way to weather and blood moons that can be seen from it.
bool IsTownAtPeace(const Listener& listener) {
    const bool calm = cloudAlpha == 0 && !(dayTime ? _shouldUseWindyDayMusic : bloodMoon);
    return listener.InTown() && (calm || !listener.AboveSurface()) && !listener.player.ZoneGraveyard();
}

int PlaceTrack(const Listener& listener) {
    const Player& player = listener.player;
    if (player.ZoneShimmer()) {
        return Shimmer;
    }
    if (IsTownAtPeace(listener)) {
        return TownTrack();
    }
    if (player.ZoneSandstorm()) {
        return Sandstorm;
    }
    if (listener.InUnderworld()) {
        return Underworld;
    }
    if (listener.InSpace()) {
        return SpaceTrack();
    }
    if (listener.InTemple()) {
        return Temple;
    }
    if (player.ZoneDungeon()) {
        return Dungeon;
    }
    if (listener.InMushrooms()) {
        return Mushrooms;
    }
    if (listener.InCorruption()) {
        return listener.BelowSurface() ? UndergroundCorruption : Corruption;
    }
    if (player.ZoneCrimson()) {
        return listener.BelowSurface() ? UndergroundCrimson : Crimson;
    }
    if (player.ZoneMeteor()) {
        return Eerie;
    }
    if (player.ZoneGraveyard()) {
        return Graveyard;
    }
    if (player.ZoneJungle()) {
        return JungleTrack(listener);
    }
    if (player.ZoneSnow()) {
        return SnowTrack(listener);
    }
    if (listener.AboveSurface() || (!remixWorld && listener.AtOcean())) {
        return SurfaceTrack(listener);
    }
    return UndergroundTrack(listener);
}

int WorldTrack(const Listener& listener) {
    if (CreditsRollEvent::IsEventOngoing()) {
        return Credits;
    }
    if (listener.player.happyFunTorchTime) {
        return Boss3;
    }
    if (const int battle = NearbyBattleTrack(&BattleTheme::standard); battle != None) {
        return battle;
    }
    if (eclipse && (remixWorld ? listener.InRockLayer() : listener.AboveSurface())) {
        return Eclipse;
    }
    if (slimeRain && !listener.player.ZoneGraveyard() && (!bloodMoon || dayTime) && listener.AboveSurface()) {
        return SlimeRain;
    }
    if (listener.UnderRemixBloodMoon()) {
        return Eerie;
    }
    return PlaceTrack(listener);
}

} // namespace

void UpdateAudio_DecideOnNewMusic() {
    NoteLastMusicPlayed();
    if (musicVolume() == 0) {
        newMusic = None;
        return;
    }
    if (gameMenu()) {
        newMusic = MenuTrack();
        return;
    }

    const Listener listener;
    newMusic = WorldTrack(listener);
    if (listener.HearsMoonEvents() && (pumpkinMoon || snowMoon)) {
        newMusic = snowMoon ? FrostMoon : PumpkinMoon;
    }
}

} // namespace sod::Main
