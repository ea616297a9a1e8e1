// The list of cells whose liquid may still move, and the buffer of those that wait for a place in it.
#include "content/ids/TileID.h"
#include "framework/services/NetMode.h"
#include "game/state/DeviceSettings.h"
#include "game/state/TileProperties.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldSize.h"
#include "game/world/editing/KillTile.h"
#include "game/world/editing/TileEdits.h"
#include "game/world/liquid/Liquid.h"
#include "game/world/liquid/LiquidCells.h"
#include "game/world/objects/TileObjectData.h"
#include "game/world/tiles/Tile.h"
#include "game/world/tiles/TileData.h"

namespace sod {
namespace {

using LiquidCells::kEdge;

constexpr int kReducedMaxLiquid = 5000;

std::mutex netChangeLock;
// Cells to send, packed as in NetSendLiquid. One that changes several times between two flushes is
// held once. Touch the set only under netChangeLock.
std::set<int> _netChangeSet;

bool IsLoading() {
    return WorldGen::gen && !WorldGen::generatingWorld;
}

void SetSolid(std::initializer_list<int> types, bool solid) {
    for (const int type : types) {
        Main::tileSolid[type] = solid;
    }
}

} // namespace

// With 16 players, 25000 - 250 * 16 = 21000 cells may be active. The reduced setting gives 5000
// whatever the number of players.
int LiquidCells::Capacity(int players) {
    return Main::Setting_UseReducedMaxLiquids ? kReducedMaxLiquid : Liquid::maxLiquid - 250 * players;
}

void LiquidCells::SetResting(int x, int y, int amount) {
    const Tile tile = Main::tile(x, y);
    if (tile.liquid() == amount) {
        return;
    }
    tile.liquid(amount);
    if (Main::NetHost()) {
        Liquid::NetSendLiquid(x, y);
    }
}

// Honey and shimmer are judged as water is. Nothing is ruined while a world loads.
bool LiquidCells::Ruins(int x, int y) {
    const Tile tile = Main::tile(x, y);
    return !IsLoading() && (tile.lava() ? TileObjectData::CheckLavaDeath(tile) : TileObjectData::CheckWaterDeath(tile));
}

void LiquidCells::WashAway(int x, int y) {
    WorldGen::KillTile(x, y);
    if (Main::NetHost()) {
        SendTileEdit(TileEdit::KillTile, x, y);
    }
}

void LiquidCells::FlushNetChanges() {
    std::set<int> _swapNetChangeSet;
    {
        const std::lock_guard lock(netChangeLock);
        // Swapping empties the shared set in one short step, so the lock is not held while
        // TellGuests runs.
        std::swap(_netChangeSet, _swapNetChangeSet);
    }
    TellGuests(_swapNetChangeSet);
}

void Liquid::ReInit() {
    skipCount = 0;
    stuckCount = 0;
    stuckAmount = 0;
    cycles = 10;
    curMaxLiquid = LiquidCells::Capacity(0);
    numLiquid = 0;
    stuck = false;
    quickFall = false;
    quickSettle = false;
    wetCounter = 0;
    panicCounter = 0;
    panicMode = false;
    panicY = 0;
}

void Liquid::AddWater(int x, int y) {
    // A guest's liquids move as its host says. Two simulations would drift apart for good.
    if (Main::NetClientOnly() || x < kEdge || y < kEdge || x >= Main::maxTilesX - kEdge ||
        y >= Main::maxTilesY - kEdge) {
        return;
    }
    const Tile tile = Main::tile(x, y);
    if (tile.liquid() == 0 || tile.checkingLiquid() || !TileData::HasBeenLoaded(tile._tileOffset)) {
        return;
    }
    // Grates are let in although they block: outside UpdateLiquid they count as solid, yet liquid
    // runs through them during it.
    if (LiquidCells::Blocks(tile) && tile.type() != TileID::Grate) {
        return;
    }
    if (numLiquid >= curMaxLiquid - 1) {
        LiquidBuffer::AddBuffer(x, y);
        return;
    }

    // Marks the cell as listed, here or in the buffer. The test above turns marked cells away, so
    // no cell gets two records.
    tile.checkingLiquid(true);
    // A cell just woken takes its first turn, unless Fall marks it again afterwards.
    tile.skipLiquid(false);
    Main::liquid[numLiquid++] = {.x = x, .y = y};
    if (Main::NetHost()) {
        NetSendLiquid(x, y);
    }
    if (!WorldGen::gen && tile.active() && LiquidCells::Ruins(x, y)) {
        LiquidCells::WashAway(x, y);
    }
}

void Liquid::NetSendLiquid(int x, int y) {
    if (!WorldGen::gen) {
        const std::lock_guard lock(netChangeLock);
        // The column is in the high half and the row in the low one: x = 2, y = 3 gives 131075.
        _netChangeSet.insert(x << 16 | (y & 0xFFFF));
    }
}

void Liquid::tilesIgnoreWater(bool ignoreSolids) {
    SetSolid({TileID::Boulder, TileID::RollingCactus, TileID::Grate}, !ignoreSolids);
}

void Liquid::worldGenTilesIgnoreWater(bool ignoreSolids) {
    SetSolid({TileID::ClosedDoor, TileID::MushroomBlock, TileID::LivingWood, TileID::LeafBlock}, !ignoreSolids);
}

void LiquidBuffer::AddBuffer(int x, int y) {
    const Tile tile = Main::tile(x, y);
    // A cell that finds the buffer full is dropped unmarked, so a later AddWater can try it again.
    if (numLiquidBuffer >= Liquid::maxLiquidBuffer - 2 || tile.checkingLiquid()) {
        return;
    }
    tile.checkingLiquid(true);
    Main::liquidBuffer[numLiquidBuffer++] = {.x = x, .y = y};
}

// The last entry fills the gap, so order is not kept. The buffer must not be empty, and the caller
// clears the cell's mark.
void LiquidBuffer::DelBuffer(int l) {
    Main::liquidBuffer[l] = Main::liquidBuffer[--numLiquidBuffer];
}

} // namespace sod
