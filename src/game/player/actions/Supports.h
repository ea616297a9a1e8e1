// What neighbouring cells offer to a thing that is placed or turned.
#pragma once

namespace sod {

/// The cell and those above and below it are tree trunks, to which things may be fixed.
bool IsMiddleOfTrunk(int x, int y);
/// One of the four adjacent cells has a tile or a wall.
bool TouchesTileOrWall(int x, int y);
/// A torch or a switch would hold there: on a wall, or on the block below or beside it.
bool HoldsTorchAt(int x, int y);

} // namespace sod
