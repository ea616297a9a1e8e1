// The larger steps of `NPC::UpdateNPC`.
#pragma once

#include "game/entities/NPC.h"
#include "game/entities/views/TownActivity.h"
#include "game/npc/NPCAIStyleID.h"

namespace sod {

/// A resident who floats up out of the shimmer to take its other look.
inline bool IsRisingFromShimmer(const NPC& npc) {
    return npc.aiStyle == NPCAIStyleID::TownEntity && ActivityOf(npc) == TownActivity::Shimmering;
}

// Lights and sounds.
void UpdateNPC_CastLights(NPC& npc);
void UpdateNPC_TeleportVisuals(NPC& npc);
void UpdateNPC_CritterSounds(const NPC& npc);
void IdleSounds(const NPC& npc);

// Movement.
/// Moves the creature by its velocity, as far as tiles and liquids allow.
void UpdateCollision(NPC& npc);
/// Finds out which liquid the creature is in, with the splashes and burns that follow.
void UpdateLiquidContact(NPC& npc);

// The network.
/// Eases a client's drawn position toward the one the host last sent.
void DecayNetOffset(NPC& npc);
/// A host sends what has changed, as often as its limits allow.
void UpdateNetworkCode(NPC& npc);

/// Counts the creature for the players near it, and despawns it when there are none.
void CheckActive(NPC& npc);

} // namespace sod
