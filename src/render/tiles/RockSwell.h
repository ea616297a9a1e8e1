// Large hollows and swells in the shade of natural rock, which hide that its pattern repeats.
#pragma once

#include "framework/graphics/VertexColors.h"

namespace sod::RockSwell {

/// How bright the rock is at a corner between cells, where 256 leaves the light as it is.
int At(int x, int y);

/// The colours of a piece whose upper left corner lies there, one cell large. It may lie between the cells.
VertexColors Shaded(const VertexColors& colors, int x, int y);
VertexColors Shaded(const VertexColors& colors, Vector2 cell);

} // namespace sod::RockSwell
