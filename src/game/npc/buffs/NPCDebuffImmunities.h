#pragma once

#include "game/npc/buffs/NPCDebuffImmunityData.h"

#include <map>

namespace sod::NPCID::Sets {

/// The debuffs that a type cannot receive. A type without an entry has no immunities.
extern const std::map<int, NPCDebuffImmunityData> DebuffImmunitySets;

} // namespace sod::NPCID::Sets
