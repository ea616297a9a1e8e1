/*
 * Turns the world from night to day and back. Each turn first ends what belonged to the half that
 * is over and updates the cooldowns, then rolls random events for the coming half, but only on the
 * logic host and only if `stopEvents` is false. The rolls leave their results in shared flags such
 * as `eclipse`, `WorldGen::spawnEye` and `bloodMoon`, and later rolls read what earlier ones set,
 * so their order matters. Dawn also changes the angler's quest.
 */
#include "game/time/DawnAndDusk.h"
#include "content/localization/Language.h"

#include "content/ids/AchievementHelperID.h"
#include "content/ids/GameStateIDs.h"
#include "content/ids/ItemID.h"
#include "content/localization/LegacyTexts.h"
#include "framework/platform/users/LocalUsers.h"
#include "framework/services/NetMode.h"
#include "game/achievements/AchievementsHelper.h"
#include "game/entities/NPC.h"
#include "game/entities/Player.h"
#include "game/events/BirthdayParty.h"
#include "game/events/Invasions.h"
#include "game/events/LanternNight.h"
#include "game/events/MysticLogFairiesEvent.h"
#include "game/events/SiegeEvent.h"
#include "game/sky/Star.h"
#include "game/state/GameRandom.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/NetMessage.h"
#include "game/state/WorldInfo.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldProgress.h"
#include "game/state/WorldTime.h"
#include "game/time/Seasons.h"
#include "game/time/WorldClock.h"
#include "game/world/WorldEvents.h"
#include "game/world/growth/WorldStyles.h"

namespace sod::Main {
namespace {

constexpr const char* kMechanicalBossNews[] = {MiscText::DestroyerIsNear, MiscText::TwinsAreNear,
                                               MiscText::PrimeIsNear};

constexpr int kNewMoon = 4;

void Notify(int progressionEvent) {
    if (LogicHost()) {
        AchievementsHelper::NotifyProgressionEvent(progressionEvent);
    }
}

void ResetTownArrivals() {
    WorldGen::prioritizedTownNPCType = 0;
    checkForSpawns = 0;
}

void RechargeDials() {
    sundialCooldown = 0;
    moondialCooldown = 0;
}

// Tells whether the world's progress and its kind of evil allow a quest fish. A fish without a
// case here is allowed in any world.
bool IsQuestFishAvailable(int fish) {
    switch (fish) {
    case ItemID::Cloudfish:
    case ItemID::Angelfish:
        return NPC::downedBoss1 || NPC::downedBoss2 || NPC::downedBoss3 || hardMode || NPC::downedSlimeKing ||
               NPC::downedQueenBee;
    case ItemID::Cursedfish:
        return hardMode && !WorldGen::crimson;
    case ItemID::Ichorfish:
        return hardMode && WorldGen::crimson;
    case ItemID::EaterofPlankton:
    case ItemID::InfectedScabbardfish:
        return !WorldGen::crimson;
    case ItemID::BloodyManowar:
        return WorldGen::crimson;
    case ItemID::Hungerfish:
    case ItemID::MirageFish:
    case ItemID::Pixiefish:
    case ItemID::UnicornFish:
    case ItemID::Wyverntail:
    case ItemID::CapnTunabeard:
    case ItemID::Derpfish:
    case ItemID::Fishron:
        return hardMode;
    default:
        return true;
    }
}

// An eclipse takes the whole day: once it is rolled, no invasion is tried.
void RollDayEvents() {
    if (hardMode && NPC::downedMechBossAny && rand().Next(20) == 0) {
        RechargeDials();
        eclipse = true;
        Notify(AchievementHelperID::Events::EclipseStart);
        Announce(Language::GetText(remixWorld ? MiscText::RemixEclipse : MiscText::Eclipse));
        // Dawn has already sent the world data before this roll, so the eclipse needs a second
        // broadcast.
        BroadcastWorldData();
        return;
    }
    if (snowMoon || pumpkinMoon || SiegeEvent::Ongoing) {
        return;
    }
    // The goblins come with a chance of 1 in 3 until they are beaten once, then 1 in 30, and 1 in
    // 60 in hard mode.
    const int goblinOdds = !NPC::downedGoblins ? 3 : hardMode ? 60 : 30;
    if (WorldGen::shadowOrbSmashed && rand().Next(goblinOdds) == 0) {
        StartInvasion(InvasionID::GoblinArmy);
    }
    // Checked after the goblin roll, so pirates never come on top of an invasion that is already
    // set.
    if (invasionType == InvasionID::None && hardMode && WorldGen::altarCount > 0 &&
        rand().Next(NPC::downedPirates ? 60 : 30) == 0) {
        StartInvasion(InvasionID::PirateInvasion);
    }
}

// One player must have both the life and the defence; two players who each meet one half do not
// count. After that it still takes a 1 in 3 roll and four town NPCs.
void RollEyeBoss() {
    if (NPC::downedBoss1 || FindActivePlayer([](const Player& someone) {
                                return someone.statLifeMax >= 200 && someone.statDefense >= 11;
                            }) < 0) {
        return;
    }
    if (rand().Next(3) == 0 && CountActiveNPCs(std::mem_fn(&NPC::townNPC)) >= 4) {
        WorldGen::spawnEye = true;
        Announce(Language::GetText(MiscText::EyeIsWatching));
    }
}

// Must run after RollEyeBoss, because a night on which the eye is coming gets no mechanical boss.
void RollMechanicalBoss() {
    if (pumpkinMoon || SiegeEvent::Ongoing || snowMoon || WorldGen::altarCount <= 0 || !hardMode ||
        WorldGen::spawnEye || rand().Next(10) != 0) {
        return;
    }
    const Array<bool, 3> beaten = {NPC::downedMechBoss1, NPC::downedMechBoss2, NPC::downedMechBoss3};
    if (CountActiveNPCs(std::mem_fn(&NPC::boss)) > 0 || (beaten[0] && beaten[1] && beaten[2])) {
        return;
    }
    // In this combination of worlds the three bosses are announced as one. The coin toss comes on
    // top of the 1 in 10 above, which makes 1 in 20, and the number drawn may be that of a boss
    // already beaten.
    if (remixWorld && getGoodWorld) {
        if (rand().Next(2) == 0) {
            WorldGen::spawnHardBoss = 1 + rand().Next(3);
            Announce(Language::GetText(MiscText::MechQueenIsNear));
        }
        return;
    }
    // Draws again until it hits an unbeaten boss. If only the second is left, a draw of 1 stores
    // 2, since 0 in `spawnHardBoss` is not one of the bosses. The check above guarantees that one
    // is left, and the cap keeps the loop finite.
    for (int attempt = 0; attempt < 1000; attempt++) {
        if (const int boss = rand().Next(3); !beaten[boss]) {
            WorldGen::spawnHardBoss = 1 + boss;
            Announce(Language::GetText(kMechanicalBossNews[boss]));
            return;
        }
    }
}

// A blood moon is ruled out by a coming eye and by the new moon. Otherwise it has a chance of 1 in
// 9, provided that some player has more than 120 life.
void RollBloodMoon() {
    if (WorldGen::spawnEye || moonPhase == kNewMoon || rand().Next(9) != 0) {
        return;
    }
    if (FindActivePlayer([](const Player& someone) { return someone.statLifeMax > 120; }) >= 0) {
        bloodMoon = true;
        RechargeDials();
        Notify(AchievementHelperID::Events::BloodMoonStart);
        Announce(Language::GetText(MiscText::BloodMoon));
    }
}

} // namespace

void UpdateTime_StartDay(bool& stopEvents) {
    WorldGen::ResetTreeShakes();
    // The flag is cleared before the rate is updated, so the new rate is worked out without it.
    if (std::exchange(fastForwardTimeToDawn, false)) {
        UpdateTimeRate();
    }
    AnglerQuestSwap();
    BirthdayParty::CheckMorning();
    LanternNight::CheckMorning();
    if (invasionDelay > 0) {
        invasionDelay--;
    }
    ResetTownArrivals();
    time = 0;
    if (std::exchange(bloodMoon, false)) {
        Notify(AchievementHelperID::Events::BloodMoonEnd);
    }
    // These two read the moon flags and the wave reached, so they must come before stopMoonEvent
    // clears them. The holiday checks follow because they read the forced seasons that are set
    // here.
    CheckForMoonEventsScoreDisplay();
    CheckForMoonEventsStartingTemporarySeasons();
    checkXMas();
    checkHalloween();
    stopMoonEvent();
    dayTime = true;
    if (sundialCooldown > 0) {
        sundialCooldown--;
    }
    // The phases run from 0 to 7, and 7 is followed by 0.
    if (++moonPhase > 7) {
        moonPhase = 0;
    }
    if (drunkWorld && LogicHost()) {
        WorldGen::crimson = !WorldGen::crimson;
    }
    BroadcastWorldData();
    Notify(AchievementHelperID::Events::DayStart);
    if (LogicHost() && !stopEvents) {
        RollDayEvents();
    }
}

void UpdateTime_StartNight(bool& stopEvents) {
    if (std::exchange(fastForwardTimeToDusk, false)) {
        UpdateTimeRate();
    }
    if (moondialCooldown > 0) {
        moondialCooldown--;
    }
    NPC::ResetZozaraHatTime();
    NPC::freeCake = false;
    Star::NightSetup();
    NPC::setFireFlyChance();
    BirthdayParty::CheckNight();
    LanternNight::CheckNight();
    WorldGen::mysticLogsEvent.StartNight();
    ResetTownArrivals();
    if (rand().Next(50) == 0 && LogicHost() && NPC::downedBoss2) {
        WorldGen::spawnMeteor = true;
    }
    // Adds to what the caller passed in: a `stopEvents` that is already true stays true on a night
    // without lanterns.
    stopEvents |= LanternNight::LanternsUp();
    if (std::exchange(eclipse, false)) {
        Notify(AchievementHelperID::Events::EclipseEnd);
    }
    Notify(AchievementHelperID::Events::NightStart);
    // A night that is being fast-forwarded gets none of these events. The eye is rolled first
    // because both other rolls look at `spawnEye`.
    if (LogicHost() && !IsFastForwardingTime() && !stopEvents) {
        RollEyeBoss();
        RollMechanicalBoss();
        RollBloodMoon();
    }
    // The clock changes after the rolls, unlike at dawn, and the broadcast comes last so that it
    // follows all of these changes.
    time = 0;
    dayTime = false;
    BroadcastWorldData();
}

void AnglerQuestSwap() {
    if (NetClientOnly()) {
        return;
    }
    anglerWhoFinishedToday.Clear();
    // A new world does this on its worker, which must not make another user current under the main thread's hands.
    for (const std::shared_ptr<LocalUser>& user : UserManagement::LocalUsers) {
        user->GameState->anglerQuestFinished = false;
    }
    // There is no cap on the draws, so the table must hold at least one fish that the present
    // world allows.
    do {
        anglerQuest = rand().Next(anglerQuestItemNetIDs.Length());
    } while (!IsQuestFishAvailable(anglerQuestItemNetIDs[anglerQuest]));
    NetMessage::SendAnglerQuest(-1);
}

} // namespace sod::Main
