/*
 * Defines a WorldGen check that only calls Pending().
 */
#include "game/achievements/TownAchievements.h"

namespace sod {

void WorldGen::CheckAchievement_RealEstateAndTownSlimes() {
    Pending();
}

} // namespace sod
