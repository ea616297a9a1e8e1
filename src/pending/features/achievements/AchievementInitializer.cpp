/*
 * Loading achievements comes down to a call to Pending.
 */
#include "features/achievements/AchievementInitializer.h"

namespace sod {

void AchievementInitializer::Load() {
    Pending();
}

} // namespace sod
