// What breaks the long lines of dunes and snowfields: ripples, drifts, pebbles and dry grass.
#pragma once

namespace sod {

struct TileDrawInfo;

/// On the block's own surface, where nothing else stands.
void DrawGroundDetails(const TileDrawInfo& draw);

} // namespace sod
