#pragma once

namespace sod::WorldGen {

/// Places a stalactite or stalagmite of a random size, coloured for the block it grows from.
void PlaceTight(int x, int y, bool spiders = false);
void PlaceUncheckedStalactite(int x, int y, bool preferSmall, int variation, bool spiders);
void CheckTight(int x, int y);

/// Recolours it to match its block; false when it cannot grow from that block.
bool UpdateStalagtiteStyle(int x, int y);
void GetStalagtiteStyle(int x, int y, int& style, bool& fail);
void GetDesiredStalagtiteStyle(int x, int y, bool& fail, int& desiredStyle, int& height, int& top);

} // namespace sod::WorldGen
