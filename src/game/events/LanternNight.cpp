/*
 * Switches lantern nights on and off, whether they come by chance, were earned, or are toggled by
 * hand. CheckNight makes the attempt, UpdateTime ends a genuine night when its conditions fail,
 * and CheckMorning ends both kinds. UpdateTime compares the state with _wasLanternNight, so
 * changes made elsewhere are broadcast too.
 */
#include "game/events/LanternNight.h"

#include "base/utils/AnyOf.h"
#include "content/ids/NPCID.h"
#include "framework/services/NetMode.h"
#include "game/entities/NPC.h"
#include "game/state/Chance.h"
#include "game/state/Weather.h"
#include "game/state/WorldInfo.h"
#include "game/state/WorldTime.h"
#include "game/world/WorldEvents.h"

namespace sod::LanternNight {
namespace {

bool _wasLanternNight = false;

bool BossIsActive() {
    // Segments of the Eater of Worlds count by their type, even where the boss flag is not set.
    return Main::CountActiveNPCs([](const NPC& npc) {
               return npc.boss || IsBetween(npc.type, NPCID::EaterofWorldsHead, NPCID::EaterofWorldsTail);
           }) > 0;
}

bool LanternsCanStart() {
    return !Main::bloodMoon && !Main::pumpkinMoon && !Main::snowMoon && Main::invasionType == 0 &&
           NPC::MoonLordCountdown == 0 && !BossIsActive();
}

bool LanternsCanPersist() {
    return !Main::dayTime && LanternsCanStart();
}

void NaturalAttempt() {
    if (Main::NetClientOnly() || !LanternsCanStart()) {
        return;
    }
    // Lowered before it is tested, so a cooldown of 5 allows a roll on the fifth night that can
    // have lanterns.
    LanternNightsOnCooldown = Max(LanternNightsOnCooldown - 1, 0);
    // A night that comes by chance leaves an earned one for later.
    const bool byChance = LanternNightsOnCooldown == 0 && NPC::downedMoonlord && OneIn(14);
    // When chance has decided, the || stops before std::exchange, so the earned night is not
    // spent.
    if (byChance || std::exchange(NextNightIsLanternNight, false)) {
        GenuineLanterns = true;
        LanternNightsOnCooldown = Main::rand().Next(5, 11);
    }
}

} // namespace

void CheckMorning() {
    GenuineLanterns = ManualLanterns = false;
}

void CheckNight() {
    NaturalAttempt();
}

void ToggleManualLanterns() {
    if (Main::NetClientOnly()) {
        return;
    }
    const bool wereUp = LanternsUp();
    ManualLanterns = !ManualLanterns;
    if (LanternsUp() != wereUp) {
        Main::BroadcastWorldData();
    }
}

void UpdateTime() {
    // Manual lanterns are not touched here, even when a boss appears.
    if (GenuineLanterns && !LanternsCanPersist()) {
        GenuineLanterns = false;
    }
    if (LanternsUp() != _wasLanternNight) {
        Main::BroadcastWorldData();
    }
    _wasLanternNight = LanternsUp();
}

void WorldClear() {
    ManualLanterns = GenuineLanterns = NextNightIsLanternNight = _wasLanternNight = false;
    LanternNightsOnCooldown = 0;
}

} // namespace sod::LanternNight
