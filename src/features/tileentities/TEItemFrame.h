#pragma once

#include "features/tileentities/TileEntity.h"
#include "items/Item.h"

namespace sod {

class Player;

/// The item shown in an item frame.
class TEItemFrame : public TileEntity {
public:
    static void OnPlayerInteraction(Player& player, int clickX, int clickY);
    static int Hook_AfterPlacement(int x, int y, int type, int style, int direction, int alternate);
    /// Removes the entity whose top-left cell this is.
    static void Kill(int x, int y);
    /// The id of the entity whose top-left cell this is, or -1.
    static int Find(int x, int y);

    void DropItem();

    sod::Item item;
};

} // namespace sod
