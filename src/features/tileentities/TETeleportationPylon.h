#pragma once

#include "features/tileentities/TileEntity.h"

namespace sod {

class Tile;

/// A pylon of the teleportation network.
class TETeleportationPylon : public TileEntity {
public:
    static int GetPylonStyleFromTile(const Tile& tile);
    static int GetPylonItemTypeFromTileStyle(int style);
    static int PlacementPreviewHook_CheckIfCanPlace(int x, int y, int type, int style, int direction, int alternate);
    static int PlacementPreviewHook_AfterPlacement(int x, int y, int type, int style, int direction, int alternate);
    /// Breaks the object through the cell if it is incomplete or has lost its support.
    static void Framing_CheckTile(int x, int y);
};

} // namespace sod
