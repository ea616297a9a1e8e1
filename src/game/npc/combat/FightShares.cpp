#include "game/npc/combat/FightShares.h"

#include "base/random/WeightedRandom.h"
#include "framework/services/NetMode.h"
#include "game/entities/NPC.h"
#include "game/entities/PlayerPool.h"
#include "game/state/FrameState.h"
#include "game/state/GameRandom.h"
#include "game/state/Newcomers.h"
#include "game/state/PerGuest.h"
#include "game/world/wiring/SignalBills.h"

namespace sod {
namespace {

/// Whoever has been there and fought for so long has a whole part, and whoever has not struck for as long has left.
constexpr std::uint32_t kTicksOfFight = 30 * 60;

struct Fight {
    std::uint32_t ticks = 0;
    std::uint32_t lastBlow = 0;
    /// Where the player stood then.
    Vector2 place;

    bool IsUnderWayAt(const NPC& npc) const {
        return Main::GameUpdateCount - lastBlow <= kTicksOfFight && IsInSight(place, npc);
    }
    /// Whether it would be on the screen of somebody who stood there.
    static bool IsInSight(Vector2 from, const NPC& npc) {
        return Vector2::Distance(from, npc.Center()) <= NPC::sWidth / 2;
    }
};

Netplay::PerGuest<Fight> fights;

} // namespace

void NoteBlow(const Player& player, const NPC& npc) {
    const auto stay = static_cast<std::uint32_t>(Netplay::TicksOfStay(player.whoAmI));
    if (stay == 0 || !Fight::IsInSight(player.Center(), npc)) {
        return;
    }
    Fight& fight = fights[player.whoAmI];
    const bool wasUnderWay = fight.IsUnderWayAt(npc);
    const std::uint32_t pause = Main::GameUpdateCount - std::exchange(fight.lastBlow, Main::GameUpdateCount);
    fight.ticks = wasUnderWay ? fight.ticks + Min(pause, stay) : 0;
    fight.place = player.Center();
}

int DrawWinner(const NPC& npc) {
    WeightedRandom<int> sharers(Main::rand());
    for (int slot = 0; Main::NetHost() && slot < Main::maxActivePlayers; slot++) {
        if (const Fight& fight = fights[slot]; npc.playerInteraction[slot] && fight.IsUnderWayAt(npc)) {
            sharers.Add(slot, 1 + Min(fight.ticks, kTicksOfFight));
        }
    }
    if (sharers.elements.Count() > 0) {
        return sharers.Get();
    }
    // Whoever slays from out of sight what somebody else has called leaves to them what falls.
    const bool isPlayer = Wiring::payer < Main::maxPlayers;
    const bool isAway = isPlayer && !Fight::IsInSight(Main::player[Wiring::payer].Center(), npc);
    return Main::NetHost() && isAway ? Wiring::kWorldPays : Wiring::payer;
}

} // namespace sod
