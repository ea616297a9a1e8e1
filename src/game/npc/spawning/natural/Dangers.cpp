// Whether a fight is on already, which holds back the next.
#include "base/utils/AnyOf.h"
#include "content/ids/GameStateIDs.h"
#include "content/ids/NPCSets.h"
#include "game/entities/PlayerPool.h"
#include "game/events/SiegeEvent.h"
#include "game/npc/spawning/natural/SpawnAttempt.h"
#include "game/state/FrameState.h"

namespace sod {
namespace {

bool IsPillar(int type) {
    return IsAnyOf(
        type, {NPCID::LunarTowerVortex, NPCID::LunarTowerStardust, NPCID::LunarTowerNebula, NPCID::LunarTowerSolar});
}

Rectangle CultistRangeAround(Vector2 middle) {
    constexpr int kWidth = 2500;
    constexpr int kHeight = 1500;
    return {ToInt(middle.X) - kWidth / 2, ToInt(middle.Y) - kHeight / 2, kWidth, kHeight};
}

} // namespace

// Events are checked first, and they count in both modes. The quick check then trusts the flag
// kept for the frame and never looks at single creatures. The full scan also finds creatures that
// are no bosses but are marked as a danger. Ignoring the pillars leaves out the countdown too.
bool NPC::AnyDanger(bool quickBossNPCCheck, bool ignorePillarsAndMoonlordCountdown) {
    if (Main::snowMoon || Main::pumpkinMoon || Main::invasionType > 0 || SiegeEvent::Ongoing ||
        (!ignorePillarsAndMoonlordCountdown && MoonLordCountdown > 0)) {
        return true;
    }
    if (quickBossNPCCheck) {
        return Main::CurrentFrameFlags::AnyActiveBossNPC;
    }

    for (int index = 0; index < Main::maxNPCs; index++) {
        const NPC& npc = Main::npc[index];
        if (npc.active && (npc.boss || NPCID::Sets::DangerThatPreventsOtherDangers[npc.type]) &&
            !(ignorePillarsAndMoonlordCountdown && IsPillar(npc.type))) {
            return true;
        }
    }
    return false;
}

bool NPC::BusyWithAnyInvasionOfSorts() {
    // Any `slimeRainTime` other than zero counts, negative values included.
    return Main::slimeRainTime != 0 || Main::bloodMoon || Main::eclipse || Main::snowMoon || Main::pumpkinMoon ||
           Main::invasionType != InvasionID::None || SiegeEvent::Ongoing;
}

// Compares two boxes of equal size, one around the first tablet found and one around each active
// player. They overlap when the centres are less than 2500 pixels apart across and less than 1500
// up or down. Without a tablet nobody is near.
bool NPC::AnyoneNearCultists() {
    const int tablet = FindFirstNPC(NPCID::CultistTablet);
    if (tablet < 0) {
        return false;
    }
    const Rectangle ritual = CultistRangeAround(Main::npc[tablet].Center());
    for (int index = 0; index < Main::maxPlayers; index++) {
        const Player& player = Main::player[index];
        if (player.active && ritual.Intersects(CultistRangeAround(player.Center()))) {
            return true;
        }
    }
    return false;
}

} // namespace sod
