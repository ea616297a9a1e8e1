#pragma once

#include "features/tileentities/TileEntity.h"

namespace sod {

/// The hats on a hat rack.
class TEHatRack : public TileEntity {
public:
    static int Hook_AfterPlacement(int x, int y, int type, int style, int direction, int alternate);
};

} // namespace sod
