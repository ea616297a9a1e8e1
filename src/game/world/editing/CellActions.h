#pragma once

#include "game/world/editing/DelegateSlots.h"

namespace sod::DelegateMethods {

// Stock actions for the walks of TilePlotting.h. Each returns whether the walk goes on from the cell.

/// Lights every loaded cell with `v3_1`.
bool CastLight(int x, int y);
/// Passes through solid blocks without lighting them.
bool CastLightOpen(int x, int y);
bool CastLightOpen_StopForSolids(int x, int y);
/// Brightens with the distance from `v2_1`, reaching full strength at `f_1`.
bool CastLightOpen_StopForSolids_ScaleWithDistance(int x, int y);
/// Lights the open cells within `f_1` of `v2_1`.
bool SpreadLightOpen_StopForSolids(int x, int y);

/// Stops at a solid block and sets `CheckResultOut`.
bool CheckStopForSolids(int x, int y);
bool EmitGolfCartDust_StopForSolids(int x, int y);
bool TestDust(int x, int y);
/// Cuts the plants, pots and the like that `tilecut_0` may cut.
bool CutTiles(int x, int y);
/// Stops at a tile that town NPCs keep away from.
bool SearchAvoidedByNPCs(int x, int y);
/// Stops in the doorway of an open door.
bool NotDoorStand(int x, int y);
/// Goes on through cells with neither a block nor a wall.
bool SpreadTest(int x, int y);

// What dirt and liquid bombs do to the cells within `f_1` of `v2_1`.
bool SpreadDirt(int x, int y);
bool SpreadWater(int x, int y);
bool SpreadHoney(int x, int y);
bool SpreadLava(int x, int y);
bool SpreadDry(int x, int y);

} // namespace sod::DelegateMethods

namespace sod {

/// Lights the open cells around a place that can be reached from it, so that the light goes round corners.
void LightRoundCorners(Vector2 place, Vector3 color);

} // namespace sod
