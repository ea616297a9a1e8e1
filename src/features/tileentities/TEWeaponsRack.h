#pragma once

#include "features/tileentities/TileEntity.h"
#include "items/Item.h"

namespace sod {

class Player;

/// The item on a weapon rack.
class TEWeaponsRack : public TileEntity {
public:
    static void OnPlayerInteraction(Player& player, int clickX, int clickY);
    /// The new entity's id, or -1.
    static int Place(int x, int y);
    static void TryPlacing(int x, int y, int netID, int prefix, int stack);
    static int Hook_AfterPlacement(int x, int y, int type, int style, int direction, int alternate);
    /// Removes the entity whose top-left cell this is.
    static void Kill(int x, int y);
    /// The id of the entity whose top-left cell this is, or -1.
    static int Find(int x, int y);

    void DropItem();
    /// Breaks the object through the cell if it is incomplete or has lost its support.
    static void Framing_CheckTile(int x, int y);

    sod::Item item;
};

} // namespace sod
