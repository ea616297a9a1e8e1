/*
 * Scanning and resetting only call Pending(), so no metric changes here, and no tile qualifies for
 * the ore finder.
 */
#include "player/simulation/SceneMetrics.h"

#include "common/core/Pending.h"
#include "world/tiles/Tile.h"

namespace sod {

bool SceneMetrics::IsValidForOreFinder(Tile) {
    Pending();
    return false;
}

void SceneMetrics::Reset() {
    Pending();
}

void SceneMetrics::ScanAndExportToMain(const SceneMetricsScanSettings&) {
    Pending();
}

} // namespace sod
