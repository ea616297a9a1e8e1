// One untouched specimen of every creature, and the names under which saves and messages know it.
#pragma once

#include "content/ids/NPCID.h"
#include "game/entities/NPC.h"

namespace sod::ContentSamples {

/// The negative ids are the size and colour variants.
inline constexpr int kLowestNetId = NPCID::BigHornetStingy;

inline std::map<int, NPC> NpcsByNetId;
/// A persistent id is the name of the id, which outlasts a renumbering.
inline std::map<std::string, int, std::less<>> NpcNetIdsByPersistentIds;
inline std::map<int, std::string> NpcPersistentIdsByNetIds;
/// The persistent id of the bestiary entry that a creature counts for.
inline std::map<int, std::string> NpcBestiaryCreditIdsByNpcNetIds;

/// The creatures' share of `Initialize`.
void InitializeNPCs();

} // namespace sod::ContentSamples
