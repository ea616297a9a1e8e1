// What a user's statistics say about the bosses and slimes beaten so far, for the awards of platforms that count them.
#pragma once

namespace sod {

class PersistentUserData;

namespace BossTally {

/// The share of all bosses that were beaten at least once, in whole percent.
int GetProgressNumberOfTimesKilledAllBosses(const PersistentUserData& statistics);
int GetNumberOfTimesKilledAllBosses(const PersistentUserData& statistics);
int GetNumberOfTimesKilledPrimeBosses(const PersistentUserData& statistics);
/// All victories over the bosses of the world's first half, and of its second.
int GetNormalBossCount(const PersistentUserData& statistics);
int GetHardBossCount(const PersistentUserData& statistics);
int GetNumberOfRequiredSlimesKilled(const PersistentUserData& statistics);

} // namespace BossTally
} // namespace sod
