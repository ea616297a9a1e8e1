/*
 * Gathers small helpers for editing and searching the world by tile. The clearing helpers change a
 * cell first and then reframe its four neighbours on request, so that the neighbours are framed
 * against the new state.
 */
#include "game/worldgen/toolkit/WorldUtils.h"

#include "content/ids/WallID.h"
#include "game/chat/ChatHelper.h"
#include "game/entities/WorldFileData.h"
#include "game/state/WorldInfo.h"
#include "game/state/WorldSize.h"
#include "game/world/editing/Wires.h"
#include "game/world/framing/TileFrame.h"
#include "game/world/tiles/Tile.h"
#include "game/worldgen/pipeline/ClearWorld.h"
#include "game/worldgen/pipeline/GenerateWorld.h"
#include "game/worldgen/toolkit/Searches.h"

namespace sod::WorldUtils {

namespace {

constexpr Point kFramingOrder[] = {{1, 0}, {-1, 0}, {0, 1}, {0, -1}};

} // namespace

// `result` is overwritten even on failure, when it holds NOT_FOUND and must not be used as a
// position.
bool Find(Point origin, const GenSearch& search, Point& result) {
    result = search.Find(origin);
    return result != GenSearch::NOT_FOUND;
}

void ClearTile(int x, int y, bool frameNeighbors) {
    Main::tile(x, y).ClearTile();
    // Only the neighbours are reframed, not the cleared cell itself.
    if (frameNeighbors) {
        for (const Point step : kFramingOrder) {
            WorldGen::TileFrame(x + step.X, y + step.Y);
        }
    }
}

void ClearWall(int x, int y, bool frameNeighbors) {
    Main::tile(x, y).wall(WallID::None);
    if (frameNeighbors) {
        for (const Point step : kFramingOrder) {
            WorldGen::SquareWallFrame(x + step.X, y + step.Y, true);
        }
    }
}

void TileFrame(int x, int y, bool frameNeighbors) {
    WorldGen::TileFrame(x, y, true);
    if (frameNeighbors) {
        for (const Point step : kFramingOrder) {
            WorldGen::TileFrame(x + step.X, y + step.Y, true);
        }
    }
}

// Runs along the start's row, then along the end's column. From (2, 5) to (4, 7) it wires columns
// 2 to 4 of row 5, then rows 5 to 7 of column 4; the corner is visited twice.
void WireLine(Point start, Point end) {
    for (int x = Min(start.X, end.X); x <= Max(start.X, end.X); x++) {
        WorldGen::PlaceWire(x, start.Y);
    }
    for (int y = Min(start.Y, end.Y); y <= Max(start.Y, end.Y); y++) {
        WorldGen::PlaceWire(end.X, y);
    }
}

// Each edge is clamped by itself: X -5 with width 20 becomes X 0 with width 15. An area wholly
// outside ends with a zero width or height.
Rectangle ClampToWorld(Rectangle tileRectangle) {
    const int left = Clamp(tileRectangle.X, 0, Main::maxTilesX);
    const int top = Clamp(tileRectangle.Y, 0, Main::maxTilesY);
    return {left, top, Clamp(tileRectangle.Right(), 0, Main::maxTilesX) - left,
            Clamp(tileRectangle.Bottom(), 0, Main::maxTilesY) - top};
}

// The active world's data must be set, because its seed drives the new generation.
void DebugRegen() {
    WorldGen::clearWorld();
    WorldGen::GenerateWorld(Main::ActiveWorldFileData->Seed);
    Main::NewText("World Regen Complete.");
}

} // namespace sod::WorldUtils
