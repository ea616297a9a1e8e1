#pragma once

#include "content/ids/TileID.h"
#include "game/world/tileentities/TeleportPylonInfo.h"
#include "game/world/tileentities/TileEntityKind.h"

namespace sod {

class Tile;

/// Marks a pylon of the teleportation network. Its type is always read from its tile.
class TETeleportationPylon : public TileEntityKind<TETeleportationPylon> {
public:
    static constexpr EntityObject kObject{TileID::TeleportationPylon, 3, 4, {1, 3}};

    static int GetPylonStyleFromTile(const Tile& tile);
    static TeleportPylonType GetPylonTypeFromPylonTileStyle(int pylonStyle);
    static int GetPylonItemTypeFromTileStyle(int style);
    static bool TryGetPylonTypeFromTileCoords(int x, int y, TeleportPylonType& pylonType);

    // Both bring the network's list up to date.
    static int Place(int x, int y);
    static void Kill(int x, int y);

    /// 1, which forbids the placing, when the world has a pylon of that style.
    static int PlacementPreviewHook_CheckIfCanPlace(int x, int y, int type, int style, int direction, int alternate);
    static int PlacementPreviewHook_AfterPlacement(int x, int y, int type, int style, int direction, int alternate);
    /// Breaks the object through the cell if it is incomplete or has lost its support.
    static void Framing_CheckTile(int callX, int callY);

    bool TryGetPylonType(TeleportPylonType& pylonType) const;
    void NetPlaceEntityAttempt(int x, int y) override;
};

} // namespace sod
