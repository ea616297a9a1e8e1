#pragma once

namespace sod::WorldGen {

/// Which infected sand, if any, the cactus through the cell stands on.
void GetCactusType(int tileX, int tileY, int frameX, int frameY, bool& evil, bool& good, bool& crimson);

/// Counts the infected cells of a rectangle, its last row and column included.
void GetBiomeInfluence(int startX, int endX, int startY, int endY, int& corruptCount, int& crimsonCount,
                       int& hallowedCount);

} // namespace sod::WorldGen
