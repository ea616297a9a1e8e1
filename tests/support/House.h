#pragma once

#include "content/ids/TileID.h"
#include "content/ids/WallID.h"
#include "game/world/editing/PlaceTile.h"
#include "game/world/objects/Doors.h"
#include "game/world/tiles/Tile.h"
#include "support/SmallWorld.h"

namespace sod {

/// A furnished room of 12 by 8 cells, walls included, that stands on the ground. `left` is the column of its left wall
/// and `floor` the row of the ground. Its door is on the left.
struct House {
    static constexpr int kWidth = 12;
    static constexpr int kHeight = 8;

    int left;
    int floor;

    Point inside() const { return {left + 5, floor - 3}; }
    Point door() const { return {left, floor - 2}; }
    Point chair() const { return {left + 9, floor - 1}; }

    void Build() const {
        const int top = floor - kHeight + 1;
        SmallWorld::Fill(left, top, kWidth, 1, TileID::WoodBlock);
        SmallWorld::Fill(left, top, 1, kHeight - 4, TileID::WoodBlock);
        SmallWorld::Fill(left + kWidth - 1, top, 1, kHeight - 1, TileID::WoodBlock);
        for (int x = left + 1; x < left + kWidth - 1; x++) {
            for (int y = top + 1; y < floor; y++) {
                Main::tile(x, y).wall(WallID::Wood);
            }
        }
        WorldGen::PlaceDoor(door().X, door().Y, TileID::ClosedDoor);
        WorldGen::PlaceTile(chair().X, chair().Y, TileID::Chairs);
        WorldGen::PlaceTile(left + 7, floor - 1, TileID::Tables);
        WorldGen::PlaceTile(left + 2, floor - 5, TileID::Torches);
    }

    void Remove(int tileType) const {
        for (int x = left; x < left + kWidth; x++) {
            for (int y = floor - kHeight + 1; y < floor; y++) {
                if (Main::tile(x, y).type() == tileType) {
                    Main::tile(x, y).active(false);
                }
            }
        }
    }
};

} // namespace sod
