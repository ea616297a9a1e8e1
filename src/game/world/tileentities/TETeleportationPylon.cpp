/*
 * Ties a pylon tile to an entity and keeps the pylon network informed. The type is worked out from
 * the tile when asked for, from frame to style and from style to type. Place and Kill request a
 * network update after their change. The placement preview and a placement from the net both ask
 * the network first whether such a pylon already stands.
 */
#include "game/world/tileentities/TETeleportationPylon.h"

#include "content/ids/ItemID.h"
#include "framework/services/NetMode.h"
#include "game/world/editing/KillTile.h"
#include "game/world/editing/TileEdits.h"
#include "game/world/tileentities/Furniture.h"
#include "game/world/tileentities/TeleportPylonsSystem.h"

namespace sod {
namespace {

// Indexed by tile style, so the order must follow the styles in the tile's sheet.
constexpr Array kItemByStyle{
    ItemID::TeleportationPylonPurity,      ItemID::TeleportationPylonJungle,   ItemID::TeleportationPylonHallow,
    ItemID::TeleportationPylonUnderground, ItemID::TeleportationPylonOcean,    ItemID::TeleportationPylonDesert,
    ItemID::TeleportationPylonSnow,        ItemID::TeleportationPylonMushroom, ItemID::TeleportationPylonVictory};

void RejectPlacementFromNet(int x, int y) {
    // The entity is refused but the tile would stay, so it is taken out here, and a host sends
    // that edit on.
    WorldGen::KillTile(x, y);
    if (Main::NetHost()) {
        SendTileEdit(TileEdit::KillTile, x, y);
    }
}

} // namespace

int TETeleportationPylon::GetPylonStyleFromTile(const Tile& tile) {
    // Each cell of a pylon gives the same style: in style 2 the columns are 6, 7 and 8 steps
    // along, and each divided by the width of 3 is 2.
    return tile.frameX() / (kObject.width * WorldGen::kFrameStep);
}

TeleportPylonType TETeleportationPylon::GetPylonTypeFromPylonTileStyle(int pylonStyle) {
    // A plain cast, so the enum's values must keep the numbering of the tile styles.
    return static_cast<TeleportPylonType>(pylonStyle);
}

int TETeleportationPylon::GetPylonItemTypeFromTileStyle(int style) {
    // A style outside the table falls back to the first item.
    return kItemByStyle[style >= 0 && style < kItemByStyle.Length() ? style : 0];
}

bool TETeleportationPylon::TryGetPylonTypeFromTileCoords(int x, int y, TeleportPylonType& pylonType) {
    const Tile tile = Main::tile(x, y);
    const bool isPylon = tile.active() && tile.type() == kObject.tileType;
    // This is written on failure too, with the type of style 0, so callers must go by the return
    // value.
    pylonType = GetPylonTypeFromPylonTileStyle(isPylon ? GetPylonStyleFromTile(tile) : 0);
    return isPylon;
}

bool TETeleportationPylon::TryGetPylonType(TeleportPylonType& pylonType) const {
    return TryGetPylonTypeFromTileCoords(Position.X, Position.Y, pylonType);
}

int TETeleportationPylon::Place(int x, int y) {
    const int id = TileEntityKind::Place(x, y);
    Main::PylonSystem.RequestImmediateUpdate();
    return id;
}

void TETeleportationPylon::Kill(int x, int y) {
    // Without an entity nothing changes, and the network is spared an update.
    if (At(x, y) != nullptr) {
        TileEntityKind::Kill(x, y);
        Main::PylonSystem.RequestImmediateUpdate();
    }
}

int TETeleportationPylon::PlacementPreviewHook_CheckIfCanPlace(int, int, int, int style, int, int) {
    return Main::PylonSystem.HasPylonOfType(GetPylonTypeFromPylonTileStyle(style)) ? 1 : 0;
}

int TETeleportationPylon::PlacementPreviewHook_AfterPlacement(int x, int y, int type, int style, int direction,
                                                              int alternate) {
    return Hook_AfterPlacement(x, y, type, style, direction, alternate);
}

void TETeleportationPylon::NetPlaceEntityAttempt(int x, int y) {
    TeleportPylonType pylonType{};
    if (TryGetPylonTypeFromTileCoords(x, y, pylonType) && !Main::PylonSystem.HasPylonOfType(pylonType)) {
        TileEntityKind::NetPlaceEntityAttempt(x, y);
    } else {
        RejectPlacementFromNet(x, y);
    }
}

void TETeleportationPylon::Framing_CheckTile(int callX, int callY) {
    if (const WorldGen::Footprint pylon = Furniture::Around(kObject, callX, callY); Furniture::HasFallen(pylon)) {
        // Kill takes the top left cell, where the entity sits, and not the cell that was called.
        Kill(pylon.left, pylon.top);
        Furniture::Break(pylon, GetPylonItemTypeFromTileStyle(pylon.StyleColumn()));
    }
}

} // namespace sod
