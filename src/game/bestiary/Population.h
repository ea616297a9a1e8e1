// The larger steps of filling the bestiary.
#pragma once

#include "game/bestiary/BestiaryDatabase.h"

namespace sod::BestiaryDatabaseNPCsPopulator {

void AddNPCBiomeRelationships_Automated(BestiaryDatabase& database);
void AddNPCBiomeRelationships_Manual(BestiaryDatabase& database);
/// The entries whose backgrounds, names, icons, stats or ways to open up are special.
void ModifyEntriesThatNeedIt(BestiaryDatabase& database);

} // namespace sod::BestiaryDatabaseNPCsPopulator
