#pragma once

#include "game/world/tiles/Tile.h"

namespace sod::WorldGen {

// None of these sends a message: the caller announces a change that succeeded.

/// Writes a closed door around its middle cell, if there are blocks above and below.
bool PlaceDoor(int i, int j, int type, int style = 0);
/// Swings the door to the left for a direction of -1, else to the right.
bool OpenDoor(int i, int j, int direction);
/// Refuses while somebody stands in the doorway, unless `forced`.
bool CloseDoor(int i, int j, bool forced = false);
/// False if it was open to everybody already.
bool UnlockDoor(int i, int j);
void CheckDoorClosed(int i, int j, Tile tileCache, int type);
void CheckDoorOpen(int i, int j, Tile tileCache);

/// Toggles a trapdoor. `onlyCloseOrOpen` is 0 to allow only closing, 1 only opening and -1 either.
bool ShiftTrapdoor(int x, int y, bool playerAbove, int onlyCloseOrOpen = -1);
bool ShiftTallGate(int x, int y, bool closing, bool forced = false);
void CheckTrapDoor(int x, int y, int type);
void CheckTallGate(int x, int y, int type);

} // namespace sod::WorldGen
