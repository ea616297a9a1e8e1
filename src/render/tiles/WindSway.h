// How far the wind, and players brushing past, bend what grows or hangs in a cell.
#pragma once

namespace sod {

/// Swings by a half to either side of the wind's speed; 0 in still air, underground and with the sway turned off.
float GetWindCycle(int x, int y, double windCounter);

// A player's push grows for half of its time, and dies down in the other half.
float GetWindGridPush(int i, int j, int pushAnimationTimeTotal, float pushForcePerFrame);
Vector2 GetWindGridPush2Axis(int i, int j, int pushAnimationTimeTotal, float pushForcePerFrame);

/// A push that swings several times, each time less.
float GetWindGridPushComplex(int i, int j, int pushAnimationTimeTotal, float totalPushForce, int loops,
                             bool flipDirectionPerLoop);

/// The same for an object, by the row of it that was pushed last.
float GetHighestWindGridPushComplex(Rectangle cells, int totalPushTime, float pushForcePerFrame, int loops,
                                    bool swapLoopDir);

/// Whether a wall or the depth keeps the wind from the cell.
bool IsWindBlocked(int x, int y);

/// Whether the tile is a one-cell plant that bends.
bool ShouldSwayInWind(int tileType, int frameX);

/// Whether the row is on the side of the surface where things sway: above it, or below in an upside-down world.
bool IsOnWindySide(int y);

} // namespace sod
