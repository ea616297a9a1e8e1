// The steps that all growing and spreading share. Only a host tells other machines.
#pragma once

#include "content/ids/WallID.h"
#include "framework/services/NetMode.h"
#include "game/state/WorldGenFlags.h"
#include "game/world/editing/CellEffects.h"
#include "game/world/editing/KillTile.h"
#include "game/world/editing/TileEdits.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/framing/TileFrame.h"
#include "game/world/tiles/Cells.h"

namespace sod::Growth {

inline void Send(int x, int y, int width = 1, int height = 1) {
    if (Main::NetHost()) {
        NetMessage::SendTileSquare(-1, x, y, width, height);
    }
}

inline void SendAround(int x, int y, int size) {
    if (Main::NetHost()) {
        NetMessage::SendTileSquare(-1, x, y, size);
    }
}

inline void SendIfPlaced(int x, int y, int width = 1, int height = 1) {
    if (Main::tile(x, y).active()) {
        Send(x, y, width, height);
    }
}

inline void Refresh(int x, int y) {
    WorldGen::SquareTileFrame(x, y);
    Send(x, y);
}

inline void Retype(int x, int y, int type) {
    Main::tile(x, y).type(type);
    Refresh(x, y);
}

inline void Kill(int x, int y) {
    WorldGen::KillTile(x, y);
    if (Main::NetHost()) {
        SendTileEdit(TileEdit::KillTile, x, y);
    }
}

/// Writes a one-cell plant, without framing it.
inline void Sprout(int x, int y, int type, int frameX = 0, int frameY = 0) {
    Cells::Stamp({x, y}, {1, 1}, type, {frameX, frameY});
    Cells::Flatten(x, y);
}

/// The tiles of some types in a box, whose edges are included.
int Count(int left, int top, int right, int bottom, std::integral auto... types) {
    int count = 0;
    for (int y = top; y <= bottom; y++) {
        for (int x = left; x <= right; x++) {
            count += ToInt(Cells::Holds(x, y, types...));
        }
    }
    return count;
}

int CountAround(int x, int y, int radius, std::integral auto... types) {
    return Count(x - radius, y - radius, x + radius, y + radius, types...);
}

/// Whether a box, edges included, holds twenty cells' worth of liquid outside its blocks.
inline bool HoldsPond(int left, int top, int right, int bottom) {
    int sum = 0;
    return Cells::Any(left, top, right, bottom, [&](int x, int y) {
        const int amount = Main::tile(x, y).liquid();
        sum += amount > 0 && !WorldGen::SolidTile(x, y) ? amount : 0;
        return sum >= 20 * 255;
    });
}

inline bool HoldsWater(int x, int y) {
    const Tile tile = Main::tile(x, y);
    return tile.liquid() > 0 && tile.liquidType() == Tile::Liquid_Water;
}

/// The walls of grass, jungle and flowers, wild or placed.
constexpr bool IsGreenWall(int wall) {
    return wall >= WallID::GrassUnsafe && wall <= WallID::Flower;
}

/// Whether a column is at least a beach's width from both sides of the world.
inline bool IsInland(int x) {
    return x >= WorldGen::beachDistance && x <= Main::maxTilesX - WorldGen::beachDistance;
}

/// Whether a cell is `margin` from the top and left edges, and `margin` - 1 from the others.
inline bool IsWithin(int x, int y, int margin) {
    return x >= margin && x <= Main::maxTilesX - margin && y >= margin && y <= Main::maxTilesY - margin;
}

} // namespace sod::Growth
