#include "game/world/wiring/Sleep.h"

#include "game/state/FrameState.h"
#include "game/state/TileSize.h"

namespace sod::Wiring {
namespace {

/// How far somebody wakes at least, in cells, and the sides of the squares below.
constexpr int kNear = 100;

/// Where somebody has been.
std::set<std::pair<int, int>> visited;
std::uint32_t openedAt = 0;

} // namespace

void WakeAround(Vector2 place) {
    const Point cell = place.ToTileCoordinates();
    visited.emplace(cell.X / kNear, cell.Y / kNear);
}

bool IsAsleep(int x, int y) {
    for (const int column : {-1, 0, 1}) {
        for (const int row : {-1, 0, 1}) {
            if (visited.contains({x / kNear + column, y / kNear + row})) {
                return false;
            }
        }
    }
    return true;
}

void PutAllToSleep() {
    visited.clear();
    openedAt = Main::GameUpdateCount;
}

bool IsJustOpened() {
    constexpr std::uint32_t kTicks = 10 * 60 * 60;
    return Main::GameUpdateCount - openedAt < kTicks;
}

} // namespace sod::Wiring
