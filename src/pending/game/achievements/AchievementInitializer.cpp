/*
 * Loading makes one call to Pending() and registers nothing here.
 */
#include "game/achievements/AchievementInitializer.h"

namespace sod {

void AchievementInitializer::Load() {
    Pending();
}

} // namespace sod
