#pragma once

#include "features/tileentities/TileEntity.h"

namespace sod {

/// The creature that stands in for a target dummy.
class TETrainingDummy : public TileEntity {
public:
    static int Hook_AfterPlacement(int x, int y, int type, int style, int direction, int alternate);
    /// Removes the entity whose top-left cell this is.
    static void Kill(int x, int y);

    /// The id of the entity whose top-left cell this is, or -1.
    static int Find(int x, int y);

    /// The creature's slot, or -1.
    int npc = -1;
};

} // namespace sod
