/*
 * Ruins a tile that cannot stand water once rain reaches it, unless a wire runs through its cell
 * or it could be switched off as a light instead.
 */
#include "game/world/growth/RainDamage.h"

#include "game/particles/Rain.h"
#include "game/state/TileSize.h"
#include "game/world/editing/CellActions.h"
#include "game/world/editing/DelegateSlots.h"
#include "game/world/editing/TilePlotting.h"
#include "game/world/growth/GrowthCells.h"
#include "game/world/objects/TileObjectData.h"
#include "game/world/tiles/Cells.h"
#include "game/world/tiles/Tile.h"
#include "game/world/wiring/Lights.h"

namespace sod::WorldGen {

void HungerwildTryWateringTile(int x, int y) {
    const Tile tile = Main::tile(x, y);
    // ToggleLight changes the world, so it must stay last: only a sensitive, unwired tile in the
    // rain may be switched.
    if (tile.active() && TileObjectData::CheckWaterDeath(tile) && !IsSafeFromRain(x, y) && !HasAnyWireNearby(x, y, 0) &&
        !Wiring::ToggleLight(x, y, false, false)) {
        Growth::Kill(x, y);
    }
}

bool IsSafeFromRain(int startX, int startY) {
    const Vector2 fall = Rain::GetRainFallVelocity().SafeNormalize({0, 1});
    const Vector2D start(startX * kTileSize + 8, startY * kTileSize + 8);
    // The plotted line leaves its answer in this shared flag, which must be cleared first or an
    // earlier result could remain. The line runs backwards along the rain, straight up when the
    // rain has no velocity.
    DelegateMethods::CheckResultOut = false;
    Utils::PlotTileLine(start, start - Vector2D(fall.X, fall.Y) * (85 * kTileSize), 4,
                        DelegateMethods::CheckStopForSolids);
    return DelegateMethods::CheckResultOut;
}

bool HasAnyWireNearby(int sourceX, int sourceY, int boxSpread) {
    return Cells::AnyAround(sourceX, sourceY, boxSpread, [](int x, int y) {
        const Tile tile = Main::tile(x, y);
        return tile.wire() || tile.wire2() || tile.wire3() || tile.wire4();
    });
}

} // namespace sod::WorldGen
