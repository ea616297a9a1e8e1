#pragma once

namespace sod::WorldGen {

/// Whether a hammer may reshape the tile.
bool CanPoundTile(int x, int y);
/// Sets the cell's slope, 0 being a full block; true when it was set.
bool SlopeTile(int i, int j, int slope = 0, bool noEffects = false);
/// Makes a half block of a full one and the other way round; true when it did.
bool PoundTile(int i, int j);
/// Moves a platform on in its cycle: flat, one slope, the other slope, half.
void PoundPlatform(int x, int y);
/// On how many of its two sides a platform is continued by another.
int PlatformProperSides(int x, int y, bool acceptNonOpposing = false);

} // namespace sod::WorldGen
