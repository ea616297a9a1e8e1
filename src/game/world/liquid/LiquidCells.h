// What the parts of the liquid simulation share.
#pragma once

#include "game/state/TileProperties.h"
#include "game/world/tiles/Tile.h"

namespace sod::LiquidCells {

inline constexpr int kFull = 255;
/// Cells this near the world's edge never flow.
inline constexpr int kEdge = 5;

/// Left, right, above, below: the order in which neighbours are woken and tested.
inline constexpr Point kNeighbours[] = {{-1, 0}, {1, 0}, {0, -1}, {0, 1}};

/// Slopes and half blocks keep liquid out as full blocks do; platforms and switched-off tiles do not.
inline bool Blocks(Tile tile) {
    return tile.nactive() && Main::tileSolid[tile.type()] && !Main::tileSolidTop[tile.type()];
}

/// How many cells may be active at once; a host allows fewer for each player it serves.
int Capacity(int players);
/// Changes the amount of a cell without waking it, and tells the clients.
void SetResting(int x, int y, int amount);
/// Whether the liquid in a cell destroys the tile there.
bool Ruins(int x, int y);
/// Destroys a tile that liquid has ruined, and tells the clients.
void WashAway(int x, int y);
/// Sends the clients the cells that have changed since the last call.
void FlushNetChanges();
/// Tells each guest who holds those cells how their liquid is by now. If they are many, some of them later.
void TellGuests(const std::set<int>& changes);

} // namespace sod::LiquidCells
