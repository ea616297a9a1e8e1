// The steps of `NPC::SetDefaults` that make a creature fit its world.
#pragma once

#include "game/entities/NPC.h"

namespace sod::NPCDefaults {

/// Builds one of the size and colour variants, which have negative ids. An unknown id gives the blank type.
void SetDefaultsFromNetId(NPC& npc, int id, const NPCSpawnParams& spawnparams);

/// Changes the rows of single types in special worlds and late in the game, before the hitbox is scaled.
void ApplyWorldRules(NPC& npc);

/// Resizes bosses in special worlds, after the hitbox is scaled.
void ApplySeedAdjustments(NPC& npc);

/// Scales life, damage and coins by the game mode, journey mode's strength and the number of players.
void ScaleStats(NPC& npc, std::optional<int> activePlayersCount, const GameModeData& gameModeData,
                std::optional<float> strengthOverride);

} // namespace sod::NPCDefaults
