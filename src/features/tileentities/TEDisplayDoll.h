#pragma once

#include "features/tileentities/TileEntity.h"
#include "items/Item.h"

namespace sod {

class Player;

/// The outfit that a display doll wears.
class TEDisplayDoll : public TileEntity {
public:
    static void OnPlayerInteraction(Player& player, int clickX, int clickY);
    /// The new entity's id, or -1.
    static int Place(int x, int y);
    void SetInventoryFromMannequin(int headFrame, int bodyFrame, int legFrame);
    static int Hook_AfterPlacement(int x, int y, int type, int style, int direction, int alternate);
    /// Breaks the object through the cell if it is incomplete or has lost its support.
    static void Framing_CheckTile(int x, int y);
    /// Whether the object through the cell holds no item.
    static bool IsBreakable(int x, int y);

    /// The id of the entity whose top-left cell this is, or -1.
    static int Find(int x, int y);

    /// Draws what it holds into the begun main batch.
    void Draw(int tileLeftX, int tileTopY);

    Array<Item, 8> _items;
};

} // namespace sod
