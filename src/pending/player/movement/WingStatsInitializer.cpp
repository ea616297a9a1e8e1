/*
 * Load only calls Pending(); no wing stats are filled in here.
 */
#include "player/movement/WingStatsInitializer.h"

namespace sod {

void WingStatsInitializer::Load() {
    Pending();
}

} // namespace sod
