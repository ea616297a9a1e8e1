// Ores and gems, which lie as lumps in whatever soil surrounds them.
#pragma once

#include "game/world/tiles/Tile.h"

namespace sod {

struct TileDrawInfo;

/// Whether the type has lumps in place of a picture of its own.
bool IsVein(int type);
/// The soil that a vein's cell lies in: the nearest around it.
int SoilAround(int x, int y);
/// Draws the cell's soil and, over all the tiles of the band, its lumps. The record then holds the ore again.
void DrawVein(TileDrawInfo& draw);

/// The soil without what grows on it, or nothing for what is no soil.
std::optional<int> SoilOf(int type);
/// How loose a soil is. The looser of two spills over the seam; what is 0 never does, and is never spilled on.
int LoosenessOf(int type);

} // namespace sod
