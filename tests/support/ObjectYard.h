#pragma once

#include "content/ids/TileID.h"
#include "content/ids/WallID.h"
#include "game/entities/ItemPool.h"
#include "game/world/objects/Footprint.h"
#include "support/SmallWorld.h"

#include <gtest/gtest.h>

namespace sod {

/// An empty world with a spot in the middle to build objects on.
class ObjectYard : public testing::Test {
protected:
    static constexpr int kX = 60;
    static constexpr int kY = 60;
    static constexpr int kReach = 10;

    ObjectYard() { Clear(); }

    static Tile At(int dx, int dy) { return Main::tile(kX + dx, kY + dy); }
    static void Put(int dx, int dy, int type = TileID::Stone) { SmallWorld::Fill(kX + dx, kY + dy, 1, 1, type); }
    /// Lays ground under the spot.
    static void Floor(int type = TileID::Stone) { SmallWorld::Fill(kX - 4, kY + 1, 9, 1, type); }

    static WorldGen::Footprint Area(int type = 0) { return {type, kX - kReach, kY - kReach, 2 * kReach, 2 * kReach}; }
    static void Clear() {
        Area().ForEach([](Tile tile, int, int) { tile.ClearEverything(); });
        TakeDrops();
    }
    static void Wall() {
        Area().ForEach([](Tile tile, int, int) { tile.wall(WallID::Wood); });
    }
    static int CountCells(int type) {
        int cells = 0;
        Area().ForEach([&](Tile tile, int, int) { cells += Area(type).Owns(tile) ? 1 : 0; });
        return cells;
    }

    /// Empties the ground, and gives the type of each stack that lay there.
    static std::vector<int> TakeDrops() {
        std::vector<int> drops;
        for (Item& item : Main::item) {
            if (item.active && item.stack > 0) {
                drops.push_back(item.type);
                item.active = false;
            }
        }
        return drops;
    }

    SmallWorld world{120, 400};
};

} // namespace sod
