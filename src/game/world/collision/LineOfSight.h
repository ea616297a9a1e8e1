#pragma once

#include "base/math/Point.h"
#include "base/math/Vector2.h"

#include <functional>
#include <span>

namespace sod {

class Entity;
struct NPCAimedTarget;

// Walks along lines of cells. None of them sees through a cell that is not loaded.
namespace Collision {

/// Whether the centres of two boxes see each other. Half blocks and slopes do not hide anything.
bool CanHit(Point Position1, int Width1, int Height1, Point Position2, int Width2, int Height2);
bool CanHit(Vector2 Position1, int Width1, int Height1, Vector2 Position2, int Width2, int Height2);
bool CanHit(const Entity& source, const Entity& target);
bool CanHit(const Entity& source, const NPCAimedTarget& target);
/// Like CanHit, but every solid shape is in the way, and so is a cell for which `check` says false.
bool CanHitWithCheck(Vector2 Position1, int Width1, int Height1, Vector2 Position2, int Width2, int Height2,
                     const std::function<bool(int x, int y)>& check);
/// Whether a lane three cells wide between the centres of two boxes is free.
bool CanHitLine(Vector2 Position1, int Width1, int Height1, Vector2 Position2, int Width2, int Height2);

/// A cell as one number, for TupleHitLine's `ignoreTargets`.
constexpr int CellKey(int x, int y) {
    return x + (y << 16);
}

/// Finds the first blocking cell on or beside the line between two cells, else the last cell. `ignoreX` and
/// `ignoreY` (-1 or 1) name a side whose neighbours are not looked at. False means that the cell found is not loaded.
bool TupleHitLine(int x1, int y1, int x2, int y2, int ignoreX, int ignoreY, std::span<const int> ignoreTargets,
                  int& colX, int& colY);
/// Finds the first cell on the line whose wall is exposed, else the last cell; (-1, -1) past the loaded world.
void TupleHitLineWall(int x1, int y1, int x2, int y2, int& resX, int& resY);
/// Whether the cell has a wall that is built or at the edge of its patch, and is not buried in blocks.
bool HitWallSubstep(int x, int y);

/// Fills `samples` with the free distance along parallel lines spread across a beam's width.
void LaserScan(Vector2 samplingPoint, Vector2 directionUnit, float samplingWidth, float maxDistance,
               std::span<float> samples);
/// A LaserScan from one point up to another.
void AimingLaserScan(Vector2 startPoint, Vector2 endPoint, float samplingWidth, int samplesToTake,
                     Vector2& vectorTowardsTarget, List<float>& samples);

} // namespace Collision
} // namespace sod
