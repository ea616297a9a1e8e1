#include "game/time/WorldClock.h"

#include "base/core/Clock.h"
#include "content/ids/NPCID.h"
#include "framework/platform/users/LocalUsers.h"
#include "framework/services/NetMode.h"
#include "game/creative/CreativePowerManager.h"
#include "game/creative/CreativePowers.h"
#include "game/entities/NPC.h"
#include "game/entities/OwnPlayers.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/events/BirthdayParty.h"
#include "game/events/CreditsRollEvent.h"
#include "game/events/CultistRitual.h"
#include "game/events/Invasions.h"
#include "game/events/LanternNight.h"
#include "game/events/MysticLogFairiesEvent.h"
#include "game/events/Sandstorm.h"
#include "game/events/SiegeEvent.h"
#include "game/npc/shops/ItemShopSellbackHelper.h"
#include "game/npc/town/Housing.h"
#include "game/sky/AmbienceServer.h"
#include "game/sky/SceneRequests.h"
#include "game/state/DeviceSettings.h"
#include "game/state/FrameState.h"
#include "game/state/GameRandom.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/MenuState.h"
#include "game/state/NetMessage.h"
#include "game/state/TileSize.h"
#include "game/state/UserSettings.h"
#include "game/state/Weather.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldProgress.h"
#include "game/state/WorldSize.h"
#include "game/state/WorldTime.h"
#include "game/state/WorldVisits.h"
#include "game/state/messages/Events.h"
#include "game/state/requests/SaveRequests.h"
#include "game/time/DawnAndDusk.h"
#include "game/time/Rainfall.h"
#include "game/time/Seasons.h"
#include "game/time/TownArrivals.h"
#include "game/world/WorldEvents.h"
#include "game/world/growth/Meteors.h"
#include "game/world/tileentities/TeleportPylonsSystem.h"

namespace sod::Main {
namespace {

constexpr double kBossHour = 4860;
constexpr double kMidnight = nightLength / 2;
constexpr double kNoon = dayLength / 2;
constexpr int kDialCooldown = 8;

void UpdateEventClocks() {
    CultistRitual::UpdateTime();
    BirthdayParty::UpdateTime();
    LanternNight::UpdateTime();
    Sandstorm::UpdateTime();
    SiegeEvent::UpdateTime();
    CreditsRollEvent::UpdateTime();
    WorldGen::mysticLogsEvent.UpdateTime();
    PylonSystem.Update();
}

void UpdateMoonLordShake(const Player& viewer) {
    constexpr std::string_view kShake = "MoonLordShake";
    if (NPC::MoonLordCountdown <= 0) {
        SceneRequests::EndFilter(kShake);
        return;
    }
    SceneRequests::ShowFilter(kShake, viewer.position);
    const float countdown = ToFloat(NPC::MoonLordCountdown);
    const float pulse = Clamp(2 * std::sin(countdown / 60 * 0.5f), 0.0f, 1.0f);
    const float strength = 0.75f - countdown / ToFloat(NPC::MaxMoonLordCountdown) * 0.5f;
    SceneRequests::SetFilterIntensity(kShake, pulse * strength);
}

void UpdateMoonLordCountdown() {
    if (NPC::MoonLordCountdown > 0 && --NPC::MoonLordCountdown == 0 && LogicHost()) {
        const Vector2 middleOfTheSky = Vector2(maxTilesX / 2, ToFloat(worldSurface) * 0.5f) * kTileSize;
        NPC::SpawnOnPlayer(Player::FindClosest(middleOfTheSky, 0, 0), NPCID::MoonLordCore);
    }
}

void UpdateTaxes() {
    if (!NPC::taxCollector || !LogicClient()) {
        return;
    }
    ForEachOwnPlayer([](Player& player) {
        if (gameMenu()) {
            return;
        }
        const int period = LocalUserGameState::Current().taxRate;
        player.taxTimer += dayRate;
        if (player.taxTimer >= period) {
            player.taxTimer -= period;
            player.CollectTaxes();
        }
    });
}

void UpdateTravellingMerchant() {
    constexpr double kLeavingTime = 48600;
    if (NPC::travelNPC) {
        if (!dayTime || time > kLeavingTime) {
            WorldGen::UnspawnTravelNPC();
        }
    } else if (!IsFastForwardingTime() && dayTime && time < kNoon &&
               rand().Next(ToInt(kNoon / Max(dayRate, 1)) * 4) == 0) {
        const int customers = CountActiveNPCs([](const NPC& other) {
            return other.townNPC && other.type != NPCID::OldMan && other.type != NPCID::SkeletonMerchant;
        });
        if (customers >= 2) {
            WorldGen::SpawnTravelNPC();
        }
    }
    NPC::travelNPC = false;
}

int FindBossTarget() {
    return FindActivePlayer(
        [](const Player& someone) { return !someone.dead && (remixWorld || IsAboveSurface(someone)); });
}

void SpawnMechanicalBoss(int target) {
    if (remixWorld && getGoodWorld) {
        NPC::SpawnMechQueen(target);
    } else if (WorldGen::spawnHardBoss == 1) {
        NPC::SpawnOnPlayer(target, NPCID::TheDestroyer);
    } else if (WorldGen::spawnHardBoss == 2) {
        NPC::SpawnOnPlayer(target, NPCID::Zazirurad);
        NPC::SpawnOnPlayer(target, NPCID::Doderevudi);
    } else if (WorldGen::spawnHardBoss == 3) {
        NPC::SpawnOnPlayer(target, NPCID::ZirarozodUdore);
    }
}

void TrySpawningSnowBoss() {
    if (!raining || (NPC::downedRuruzediv && rand().Next(4) != 0)) {
        return;
    }
    const int target = FindActivePlayer([](const Player& someone) {
        const bool equipped = someone.statLifeMax2 >= 200 || someone.statDefense >= 9;
        return !someone.dead && IsAboveSurface(someone) && someone.ZoneSnow() && someone.townNPCs <= 0 && equipped &&
               !NPC::AnyDanger();
    });
    if (target >= 0) {
        NPC::SpawnOnPlayer(target, NPCID::Ruruzediv);
    }
}

void SpawnNightBosses(double previousTime) {
    if (WorldGen::spawnEye && time > kBossHour) {
        if (const int target = FindBossTarget(); target >= 0) {
            NPC::SpawnOnPlayer(target, NPCID::VazarUdivora);
            WorldGen::spawnEye = false;
        }
    }
    if (WorldGen::spawnHardBoss > 0 && time > kBossHour) {
        if (const int target = FindBossTarget(); target >= 0 && CountActiveNPCs(std::mem_fn(&NPC::boss)) == 0) {
            SpawnMechanicalBoss(target);
        }
        WorldGen::spawnHardBoss = 0;
    }
    if (previousTime < kMidnight && time >= kMidnight) {
        TrySpawningSnowBoss();
    }
}

void HandleMeteorFall() {
    constexpr double kEarliestSighting = 15000;
    if (!WorldGen::spawnMeteor) {
        return;
    }
    if (time > kMidnight) {
        WorldGen::spawnMeteor = false;
        WorldGen::dropMeteor();
    } else if (LogicHost() && time < kEarliestSighting) {
        _canShowMeteorFall = true;
    } else if (LogicHost() && std::exchange(_canShowMeteorFall, false) && AmbienceServer) {
        AmbienceServer->ForceEntitySpawn({SkyEntityType::Meteor, -1});
    }
}

void UseDial(int& cooldown, bool& fastForward, NetMessage::WorldDeed deed) {
    if (cooldown != 0) {
        return;
    }
    if (NetClientOnly()) {
        Send(NetMessage::DeedDone{.doer = myPlayer(), .deed = deed});
        return;
    }
    fastForward = true;
    cooldown = kDialCooldown;
    BroadcastWorldData();
}

/// True, and the timer starts over, once it has run that long.
bool SaveIsDue(int periodMilliseconds) {
    saveTime().Start();
    if (saveTime().ElapsedMilliseconds() <= periodMilliseconds) {
        return false;
    }
    saveTime().Reset();
    return true;
}

} // namespace

void UpdateTime() {
    if (LanternNight::LanternsUp()) {
        cloudBGActive = 0;
        numClouds = Min(numClouds, 30);
    }
    if (ladyBugRainBoost > 0) {
        ladyBugRainBoost -= dayRate;
    }
    snowMoon &= !pumpkinMoon;
    bloodMoon &= !pumpkinMoon && !snowMoon;
    if (LogicHost() && !gameMenu()) {
        UpdateRainSchedule();
    }
    if (std::exchange(oldMaxRaining, maxRaining) != maxRaining) {
        BroadcastWorldData();
    }

    UpdateTimeRate();
    const double previousTime = time;
    time += dayRate;
    UpdateEventClocks();
    if (!dedServ) {
        ForEachOwnPlayer(UpdateMoonLordShake);
    }
    UpdateMoonLordCountdown();
    UpdateTaxes();
    if (LogicHost()) {
        UpdateSlimeRainWarning();
        UpdateTravellingMerchant();
    }

    bool stopEvents = ShouldNormalEventsBeAbleToStart();
    if (dayTime) {
        WorldGen::spawnHardBoss = 0;
        WorldGen::spawnEye = false;
        bloodMoon = false;
        stopMoonEvent();
        if (time > dayLength) {
            UpdateTime_StartNight(stopEvents);
        }
        UpdateTime_SpawnTownNPCs();
        return;
    }
    eclipse = false;
    if (LogicHost() && !stopEvents && !IsFastForwardingTime()) {
        SpawnNightBosses(previousTime);
    }
    if (time > nightLength) {
        UpdateTime_StartDay(stopEvents);
    }
    HandleMeteorFall();
}

void UpdateTimeRate() {
    if (IsFastForwardingTime()) {
        dayRate = 60;
        desiredWorldTilesUpdateRate = 1;
        return;
    }
    CreativePowerManager& powers = CreativePowerManager::Instance();
    int rate = powers.GetPower<CreativePowers::ModifyTimeRate>().TargetTimeRate;
    const int sleepers = CurrentFrameFlags::SleepingPlayersCount;
    if (sleepers > 0 && sleepers == CurrentFrameFlags::ActivePlayersCount) {
        rate *= 5;
    }
    if (powers.GetPower<CreativePowers::FreezeTime>().Enabled) {
        rate = 0;
    }
    dayRate = gameMenu() ? 1 : rate;
    desiredWorldTilesUpdateRate = dayRate;
}

bool IsFastForwardingTime() {
    return fastForwardTimeToDawn || fastForwardTimeToDusk;
}

bool ShouldNormalEventsBeAbleToStart() {
    return NPC::LunarApocalypseIsUp || NPC::AnyNPCs(NPCID::MoonLordCore) || NPC::MoonLordCountdown > 0 ||
           LanternNight::LanternsUp();
}

bool AnyPlayerReadyToFightKingSlime() {
    return FindActivePlayer(
               [](const Player& someone) { return someone.statLifeMax > 140 && someone.statDefense >= 9; }) >= 0;
}

void Sundialing() {
    UseDial(sundialCooldown, fastForwardTimeToDawn, NetMessage::WorldDeed::TurnSundial);
}

void Moondialing() {
    UseDial(moondialCooldown, fastForwardTimeToDusk, NetMessage::WorldDeed::TurnMoondial);
}

void SkipToTime(int timeToSet, bool setIsDayTime) {
    if (dayTime != setIsDayTime) {
        bool stopEvents = ShouldNormalEventsBeAbleToStart();
        (dayTime ? UpdateTime_StartNight : UpdateTime_StartDay)(stopEvents);
    }
    time = timeToSet;
    flushLighting() = true;
    Main::BroadcastWorldData();
}

void UpdateCreativeGameModeOverride() {
    _overrideForExpertMode.reset();
    _overrideForMasterMode.reset();
    if (gameMenu() || !GameModeInfo.IsJourneyMode) {
        return;
    }
    auto& slider = CreativePowerManager::Instance().GetPower<CreativePowers::DifficultySliderPower>();
    if (!slider.GetIsUnlocked()) {
        return;
    }
    const float strength = slider.StrengthMultiplierToGiveNPCs + (getGoodWorld ? 1.0f : 0.0f);
    if (strength >= 2) {
        _overrideForExpertMode = true;
    }
    if (strength >= 3) {
        _overrideForMasterMode = true;
    }
}

void DoUpdate_AutoSave() {
    if (!gameMenu() && NetClientOnly()) {
        if (SaveIsDue(AutoSavePlayerTime)) {
            WorldGen::saveToonWhilePlaying();
        }
    } else if (gameMenu() || (!autoSave() && !NetHost())) {
        saveTime().Stop();
    } else if (IsPrimaryUser() && SaveIsDue(AutoSaveWorldTime) && (!dedServ || wasWorldVisited)) {
        Log::Message("Auto saving...");
        WorldGen::saveAndPlay([] { Log::Message("Auto save completed!"); });
    }
}

void TryPlayingCreditsRoll() {
    constexpr std::string_view kSky = "CreditsRoll";
    if (!gameMenu() && CanPlayCreditsRoll() && !SceneRequests::IsSkyShown(kSky)) {
        SceneRequests::ShowSky(kSky, true);
    }
}

void UpdateOldNPCShop() {
    if (std::exchange(oldNPCShop(), npcShop()) != npcShop()) {
        shopSellbackHelper().Clear();
    }
}

} // namespace sod::Main
