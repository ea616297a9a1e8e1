#pragma once

#include "content/ids/TileID.h"

namespace sod::WorldGen {

// One-cell objects that turn to whichever neighbour can hold them, and drop when none can.

void CheckTorch(int x, int y);

void CheckProjectilePressurePad_GetPossiblePlacementDirections(int i, int j, bool& canUp, bool& canLeft, bool& canRight,
                                                               bool& canDown);
void CheckProjectilePressurePad(int i, int j);
/// The pad's placement hook: `style` when the side that `alternate` names can hold it, else -1.
int CanPlaceProjectilePressurePad(int x, int y, int type = TileID::ProjectilePressurePad, int style = 0,
                                  int direction = 0, int alternate = 0);

void CheckStinkbugBlocker(int x, int y);
/// Finds the first side that holds a blocker; `style` is -1 when there is none.
bool AttemptReorientingStinkbugBlocker(int x, int y, int wall, int& style);

} // namespace sod::WorldGen
