#include "game/audio/music/BossMusic.h"
#include "game/audio/music/Listener.h"
#include "game/audio/music/MusicID.h"
#include "game/audio/music/Selection.h"
#include "game/state/AudioState.h"
#include "game/state/EventsUnderWay.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/UserSettings.h"
#include "game/state/Weather.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldTime.h"

namespace sod::Main {
namespace {

using namespace MusicID;

int SnowTrack(const Listener& listener) {
    if (!remixWorld) {
        return listener.BelowSurface() ? VelmoraIce : VelmoraSnow;
    }
    if (listener.y >= listener.rockLine) {
        return VelmoraSnow;
    }
    return listener.BelowSurface() ? VelmoraIce : VelmoraSpace;
}

int UndergroundTrack(const Listener& listener) {
    const Player& player = listener.player;
    if (remixWorld && listener.y >= listener.rockLine) {
        if (player.ZoneUndergroundDesert()) {
            return VelmoraDesert;
        }
        if (cloudAlpha > 0) {
            return VelmoraRain;
        }
        if (player.ZoneHallow()) {
            return VelmoraHallow;
        }
        return player.ZoneDesert() ? VelmoraDesert : VelmoraRain;
    }
    if (player.ZoneHallow()) {
        return VelmoraUndergroundHallow;
    }
    return player.ZoneUndergroundDesert() ? VelmoraDesert : VelmoraUnderground;
}

int SurfaceTrack(const Listener& listener) {
    const bool raining = cloudAlpha > 0;
    if (dayTime && listener.player.ZoneHallow()) {
        return raining ? VelmoraRain : VelmoraHallow;
    }
    if (_shouldUseStormMusic) {
        return bloodMoon ? VelmoraEerie : VelmoraRain;
    }
    if (listener.AtOcean()) {
        return bloodMoon ? VelmoraEerie : VelmoraOcean;
    }
    if (listener.player.ZoneDesert()) {
        return VelmoraDesert;
    }
    if (remixWorld) {
        return VelmoraSpace;
    }
    if (dayTime) {
        return raining ? VelmoraRain : VelmoraDay;
    }
    return bloodMoon ? VelmoraEerie : VelmoraNight;
}

int PlaceTrack(const Listener& listener) {
    const Player& player = listener.player;
    if (player.ZoneShimmer()) {
        return VelmoraSnow;
    }
    if (player.ZoneSandstorm()) {
        return VelmoraDesert;
    }
    if (listener.InUnderworld()) {
        return VelmoraUnderworld;
    }
    if (listener.InSpace()) {
        return VelmoraSpace;
    }
    if (listener.InTemple() || player.ZoneDungeon()) {
        return VelmoraDungeon;
    }
    if (listener.InMushrooms()) {
        return VelmoraMushrooms;
    }
    if (listener.InCorruption()) {
        return listener.BelowSurface() ? VelmoraUndergroundCorruption : VelmoraCorruption;
    }
    if (player.ZoneCrimson()) {
        return listener.BelowSurface() ? VelmoraUndergroundCrimson : VelmoraCrimson;
    }
    if (player.ZoneMeteor() || player.ZoneGraveyard()) {
        return VelmoraEerie;
    }
    if (player.ZoneJungle()) {
        return remixWorld && listener.AboveSurface() ? VelmoraSpace : VelmoraJungle;
    }
    if (player.ZoneSnow()) {
        return SnowTrack(listener);
    }
    return listener.AboveSurface() || listener.AtOcean() ? SurfaceTrack(listener) : UndergroundTrack(listener);
}

int WorldTrack(const Listener& listener) {
    if (listener.HearsMoonEvents() && (pumpkinMoon || snowMoon)) {
        return VelmoraInvasion;
    }
    if (CreditsRollEvent::IsEventOngoing()) {
        return Credits;
    }
    if (listener.player.happyFunTorchTime) {
        return VelmoraWallOfFlesh;
    }
    if (const int battle = NearbyBattleTrack(&BattleTheme::velmora); battle != None) {
        return battle;
    }
    if ((eclipse && (listener.AboveSurface() || remixWorld)) || listener.UnderRemixBloodMoon()) {
        return VelmoraEerie;
    }
    return PlaceTrack(listener);
}

} // namespace

void UpdateAudio_DecideOnVelmoraMusic() {
    newMusic = musicVolume() == 0 ? None : WorldTrack(Listener());
}

} // namespace sod::Main
