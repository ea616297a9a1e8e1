/*
 * Derives award figures from a user's kill statistics without changing them. The boss tables
 * decide what counts: each figure is a sum, a minimum or a share over one or both of them, looked
 * up through KillsOf. The slime count works on the list of killed types instead.
 */
#include "unwired/game/achievements/BossTally.h"

#include <numeric>

#include "content/ids/StatisticIDs.h"
#include "framework/platform/users/PersistentUserData.h"

namespace sod {
namespace {

using namespace eBossKillStatistics;

constexpr int kNormalBosses[] = {KingSlime,   VazArUdivora,   EaterOfWorlds, Skeletron,
                                 WallOfFlesh, ZezavOrEzavovi, QueenBee};
// The two main tables share no boss, so adding up their results counts none twice. A new boss
// belongs in one of them, and that also lowers the progress of existing users.
constexpr int kHardBosses[] = {TheTwins,       TheDestroyer, ZirarozodUdore, Dezazudi,   Golem,    DukeFishron,
                               LunaticCultist, MoonLord,     EmpressOfLight, QueenSlime, Ruruzediv};
constexpr int kPrimeBosses[] = {TheDestroyer, TheTwins, ZirarozodUdore};

int KillsOf(const PersistentUserData& statistics, int boss) {
    for (const auto& [id, kills] : statistics.BossesKilled) {
        if (id == boss) {
            return kills;
        }
    }
    // A boss without an entry was not beaten, which lets one missing boss bring Fewest down to 0.
    return 0;
}

int Sum(const PersistentUserData& statistics, std::span<const int> bosses) {
    return std::accumulate(bosses.begin(), bosses.end(), 0,
                           [&](int sum, int boss) { return sum + KillsOf(statistics, boss); });
}

// The number of complete rounds: kills of 3, 1 and 2 make 1. Starting from INT_MAX lets the first
// boss set the minimum.
int Fewest(const PersistentUserData& statistics, std::span<const int> bosses) {
    return std::accumulate(bosses.begin(), bosses.end(), INT_MAX,
                           [&](int fewest, int boss) { return Min(fewest, KillsOf(statistics, boss)); });
}

} // namespace

int BossTally::GetProgressNumberOfTimesKilledAllBosses(const PersistentUserData& statistics) {
    const auto isBeaten = [&](int boss) { return KillsOf(statistics, boss) > 0; };
    const auto beaten = std::ranges::count_if(kNormalBosses, isBeaten) + std::ranges::count_if(kHardBosses, isBeaten);
    // The tables hold 7 and 11 bosses, so 9 beaten give 9 / 18 * 100 = 50. The conversion to float
    // must come before the division, or the result would be 0 until the last boss falls.
    return ToInt(ToFloat(beaten) / (std::size(kNormalBosses) + std::size(kHardBosses)) * 100);
}

int BossTally::GetNumberOfTimesKilledAllBosses(const PersistentUserData& statistics) {
    return Min(Fewest(statistics, kNormalBosses), Fewest(statistics, kHardBosses));
}

int BossTally::GetNumberOfTimesKilledPrimeBosses(const PersistentUserData& statistics) {
    return Fewest(statistics, kPrimeBosses);
}

int BossTally::GetNormalBossCount(const PersistentUserData& statistics) {
    return Sum(statistics, kNormalBosses);
}

int BossTally::GetHardBossCount(const PersistentUserData& statistics) {
    return Sum(statistics, kHardBosses);
}

int BossTally::GetNumberOfRequiredSlimesKilled(const PersistentUserData& statistics) {
    constexpr int kNotRequired[] = {eSlimeKillStatistics::Unknown, eSlimeKillStatistics::ShadowSlimeDeprecated,
                                    eSlimeKillStatistics::BunnySlime};
    // Counts types in the list, not kills, and leaves out the three above.
    return ToInt(std::ranges::count_if(statistics.SlimeTypesKilled.Values, [&](int slime) {
        return std::ranges::find(kNotRequired, slime) == std::end(kNotRequired);
    }));
}

} // namespace sod
