// The tables of who drops what, in groups. `ItemDropDatabase::Populate` registers them.
#pragma once

#include "game/npc/loot/ItemDropDatabase.h"
#include "game/npc/loot/rules/Conditions.h"
#include "game/npc/loot/rules/ItemDropRule.h"

namespace sod::DropTables {

// The tables are written in these two vocabularies.
using namespace Conditions;
using namespace ItemDropRule;

// Drops that cut across many creatures.
void RegisterGlobalRules(ItemDropDatabase& drops);
void RegisterFoodDrops(ItemDropDatabase& drops);
void RegisterWeirdRules(ItemDropDatabase& drops);
void RegisterTownNPCDrops(ItemDropDatabase& drops);
void RegisterHardmodeFeathers(ItemDropDatabase& drops);
void RegisterYoyos(ItemDropDatabase& drops);
void RegisterStatusImmunityItems(ItemDropDatabase& drops);

// Ordinary enemies.
void RegisterMiscDrops(ItemDropDatabase& drops);
void RegisterHardmodeDungeonDrops(ItemDropDatabase& drops);
void RegisterMimic(ItemDropDatabase& drops);

// Invasions and events.
void RegisterSiegeEventDrops(ItemDropDatabase& drops);
void RegisterPirateDrops(ItemDropDatabase& drops);
void RegisterMartianDrops(ItemDropDatabase& drops);
void RegisterEclipse(ItemDropDatabase& drops);
void RegisterBloodMoonFishing(ItemDropDatabase& drops);
void RegisterBoss_FrostMoon(ItemDropDatabase& drops);
void RegisterBoss_PumpkinMoon(ItemDropDatabase& drops);

// Bosses.
void RegisterBossTrophies(ItemDropDatabase& drops);
void RegisterBosses(ItemDropDatabase& drops);

/// A pet or a mount that each fighter may win in master mode.
inline DropRule MasterModeCompanion(int itemId) {
    return MasterModeDropOnAllPlayers(itemId, ItemDropDatabase::_masterModeDropRng);
}

} // namespace sod::DropTables
