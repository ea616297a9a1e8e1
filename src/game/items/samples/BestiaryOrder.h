// The rarity stars and the default order of the bestiary.
#pragma once

namespace sod {

class BestiaryDatabase;
class NPC;

namespace ContentSamples {

/// By net id: the entry's number, from 1. Hidden creatures have none.
inline std::map<int, int> NpcBestiarySortingId;
/// By net id: 1 to 5.
inline std::map<int, int> NpcBestiaryRarityStars;

/// The stars that a creature's stats earn it.
int GetNPCBestiaryRarityStarsCount(const NPC& npc);
/// Rates every creature as it is in a normal world.
void FillNpcRarities();

namespace BestiaryHelper {

bool ShouldHideBestiaryEntry(const NPC& npc);
/// The net ids of the creatures that are shown, in order.
List<int> GetSortedBestiaryEntriesList(BestiaryDatabase& database);

} // namespace BestiaryHelper

} // namespace ContentSamples

} // namespace sod
