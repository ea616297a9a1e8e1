#pragma once

#include "content/ids/TileID.h"

#include <optional>

namespace sod::WorldGen {

/// Places a bare tree whose bottom-left cell is (x - 1, y).
void PlaceXmasTree(int x, int y, int type = TileID::ChristmasTree);
/// The placement hook: writes the tree from its top-left cell without any test.
int PlaceXmasTree_Direct(int x, int y, int type = TileID::ChristmasTree, int style = 0, int direction = 0,
                         int alternate = 0);
void CheckXmasTree(int x, int y);

// The decorations, from any cell of the tree. The layers are 0 topper, 1 garland, 2 bulbs and 3 lights.
void setXmasTree(int x, int y, int layer, int value);
/// The layer's value, or -1 when it is bare.
int checkXmasTreeDrop(int x, int y, int layer);
/// Spawns the layer's item; the layer itself stays as it is.
void dropXmasTree(int x, int y, int layer);

struct XmasDecoration {
    int layer;
    int value;
};

/// Where an item hangs; none for all that is no decoration.
std::optional<XmasDecoration> FindXmasDecoration(int item);

} // namespace sod::WorldGen
