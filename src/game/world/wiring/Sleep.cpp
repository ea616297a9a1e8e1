#include "game/world/wiring/Sleep.h"

#include "game/state/FrameState.h"
#include "game/state/TileSize.h"

namespace sod::Wiring {
namespace {

/// How far somebody wakes at least, in cells, and the sides of the squares below.
constexpr int kNear = 100;

/// Where somebody has been.
std::set<std::pair<int, int>> visited;
/// For how long anybody has been there.
int ticksOfPlay = 0;
std::uint32_t lastTick = 0;

} // namespace

void WakeAround(Vector2 place) {
    const Point cell = place.ToTileCoordinates();
    visited.emplace(cell.X / kNear, cell.Y / kNear);
    ticksOfPlay += std::exchange(lastTick, Main::GameUpdateCount) == Main::GameUpdateCount ? 0 : 1;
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
    ticksOfPlay = 0;
}

bool IsJustOpened() {
    constexpr int kTicks = 10 * 60 * 60;
    return ticksOfPlay < kTicks;
}

} // namespace sod::Wiring
