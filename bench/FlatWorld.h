/*
 * Sets up a small shared test world in global state: sizes first, since the tile store and the
 * fill loop take their bounds from them, then cells, property tables and empty pools.
 */
#pragma once

#include "content/ids/TileID.h"
#include "game/entities/Dust.h"
#include "game/entities/NPCPool.h"
#include "game/entities/PlayerPool.h"
#include "game/state/PropertyTables.h"
#include "game/state/WorldSize.h"
#include "game/world/tiles/Tile.h"

namespace sod {

/// 600 tiles square and empty of life, with stone from row 200 down.
inline void MakeFlatWorld() {
    Main::maxTilesX = Main::maxTilesY = 600;
    // These edges are in pixels, 16 to a tile, so 600 tiles end at 9600.
    Main::rightWorld = Main::bottomWorld = 600 * 16;
    Main::worldSurface = 150;
    TileData::Allocate(Main::maxTilesX, Main::maxTilesY);
    for (int x = 0; x < Main::maxTilesX; x++) {
        for (int y = 0; y < Main::maxTilesY; y++) {
            Main::tile(x, y).ResetToType(TileID::Stone);
            Main::tile(x, y).active(y >= 200);
        }
    }
    Main::Initialize_TileAndNPCData1();
    Main::Initialize_TileAndNPCData2();
    Main::player.Reset();
    Main::npc.Reset();
    Dust::Reset();
}

} // namespace sod
