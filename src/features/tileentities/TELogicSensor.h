#pragma once

#include "features/tileentities/TileEntity.h"

namespace sod {

/// The condition that a logic sensor watches.
class TELogicSensor : public TileEntity {
public:
    static int Hook_AfterPlacement(int x, int y, int type, int style, int direction, int alternate);
    /// Removes the sensor at the cell.
    static void Kill(int x, int y);
};

} // namespace sod
