#pragma once

#include "bake/terrain/Look.h"

namespace sod::bake {

/// One 8x8 cell of a block sheet. `partner` is the material that the 'B' neighbours are made of.
Canvas DrawBlockCell(const Look& look, const Look& partner, const SheetCell& cell, int frame);

} // namespace sod::bake
