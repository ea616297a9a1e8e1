#pragma once

#include "game/entities/NPC.h"
#include "game/npc/NPCMessages.h"
#include "game/npc/loot/CoinDrops.h"

namespace sod::inline behaviour {

/// Removes a creature without loot but for the coins it has stolen. It shows the death effect of a blow of that
/// strength.
inline void Vanish(NPC& npc, double blow = 10) {
    npc.life = 0;
    npc.HitEffect(0, blow);
    DropStolenCoins(npc);
    npc.active = false;
    NPCMessages::ShareVanishing(npc);
}

} // namespace sod::inline behaviour
