// The luck that lady bugs and the deaths of residents bring.
#include "content/ids/NPCID.h"
#include "game/entities/NPC.h"
#include "game/entities/OwnPlayers.h"
#include "game/entities/PlayerPool.h"
#include "game/npc/combat/DeathSteps.h"
#include "game/state/Weather.h"

namespace sod {
namespace {

/// Good luck never ends a spell of bad luck.
void Bless(Player& player, int ticks) {
    if (player.ladyBugLuckTimeLeft >= 0 && ticks > player.ladyBugLuckTimeLeft) {
        player.ladyBugLuckTimeLeft = ticks;
        player.luckNeedsSync = true;
    }
}

void Curse(Player& player, int negativeTicks) {
    if (negativeTicks < player.ladyBugLuckTimeLeft) {
        player.ladyBugLuckTimeLeft = negativeTicks;
        player.luckNeedsSync = true;
    }
}

/// 1 within `touching` pixels, and falling to 0 at `range`.
double Closeness(float distance, float touching, float range) {
    return distance < touching ? 1 : 1 - ToDouble(distance) / ToDouble(range);
}

} // namespace

void NPC::LadyBugLuck(int plr, bool GoldLadyBug) {
    Player& player = Main::player[plr];
    const double closeness = Closeness(Distance(player.Center()), 30, 800);
    if (releaseOwner == 255 && closeness > 0) {
        Bless(player, ToInt(std::pow(closeness, 6) * ladyBugGoodLuckTime) * (GoldLadyBug ? 2 : 1));
    }
}

void NPC::LadyBugKilled(Vector2 Position, bool GoldLadyBug) {
    Main::ladyBugRainBoost = Min(Main::ladyBugRainBoost + ladyBugRainTime, maximumAmountOfTimesLadyBugRainCanStack);

    ForEachOwnPlayer([&](Player& player) {
        const double closeness = Closeness(player.Distance(Position), 100, 400);
        if (player.active && !player.dead && closeness > 0) {
            Curse(player, ToInt(closeness * ladyBugBadLuckTime) * (GoldLadyBug ? 2 : 1));
        }
    });
}

void NPCLuck(const NPC& npc) {
    ForEachOwnPlayer([&](Player& player) {
        // The guide and the clothier have to die for two of the bosses to come.
        if (!player.active || player.dead || npc.type == NPCID::Clothier) {
            return;
        }
        if (npc.type == NPCID::Guide) {
            Bless(player, NPC::ladyBugGoodLuckTime / 3);
        } else {
            Curse(player, NPC::ladyBugBadLuckTime / 3);
        }
    });
}

} // namespace sod
