#pragma once

#include "content/ids/ItemID.h"
#include "content/ids/TileID.h"

namespace sod {

class Chest;

namespace WorldGen {

/// What was decided about a buried chest before it is filled.
struct ChestPlan {
    /// The cell under its right half.
    Point floor;
    int tileType = TileID::Containers;
    int requestedStyle = 0;
    int style = 0;
    /// None leaves the main item to the depth.
    int prize = ItemID::None;

    bool ice = false;
    bool jungle = false;
    bool water = false;
    bool livingWood = false;
    bool mushroom = false;
    bool underworld = false;
    bool desert = false;
    bool sky = false;
    bool pyramid = false;
    bool inDungeon = false;
};

/// Fills an empty chest from its first slot on: the main item, the supplies of its depth, then the extras of its kind.
void StockChest(Chest& chest, const ChestPlan& plan);

} // namespace WorldGen

} // namespace sod
