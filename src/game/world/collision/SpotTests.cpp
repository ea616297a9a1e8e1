/*
 * Finds out whether a box fits at a spot, and which side or cells hinder it, by making trial
 * moves. Trial holds the settings for TileCollision and tries a move that should end at the spot,
 * while the slope tests run SlopeCollision on a box already there. The slope tests overwrite the
 * shared flags of the last slope pass, so a caller that still needs those has to read them first.
 */
#include "game/world/collision/SpotTests.h"

#include "game/state/TileSize.h"
#include "game/world/collision/CellWindow.h"
#include "game/world/collision/Slopes.h"
#include "game/world/collision/TileCollision.h"

namespace sod::Collision {
namespace {

constexpr int kDirectionCount = 4;

// Direction 0 is right, 1 left, 2 down and 3 up, as Y grows downwards.
Vector2 MoveTowards(int direction, float distance) {
    const float signedDistance = direction % 2 == 0 ? distance : -distance;
    return direction < 2 ? Vector2(signedDistance, 0) : Vector2(0, signedDistance);
}

struct Trial {
    bool fallThrough = false;
    bool fall2 = false;
    int gravDir = 1;

    bool IsHindered(Vector2 destination, Vector2 move, int width, int height) const {
        // The trial starts one move short of the destination, so a clear path ends exactly there.
        // A move that comes back changed in either axis counts as hindered.
        return TileCollision(destination - move, move, width, height, fallThrough, fall2, gravDir) != move;
    }

    std::optional<int> FirstHinderedDirection(Vector2 destination, float distance, int width, int height) const {
        for (int direction = 0; direction < kDirectionCount; ++direction) {
            if (IsHindered(destination, MoveTowards(direction, distance), width, height)) {
                return direction;
            }
        }
        return std::nullopt;
    }
};

/// Calls `visit(offset, length)` for pieces of an edge that each begin in another cell.
template <typename Visit>
void ForEachSlice(float start, int length, Visit visit) {
    // An edge from 20 with a length of 58 gives 12 up to the next cell border, then 16, then the
    // remaining 30. The last piece takes all that is left and can be longer than a cell.
    float covered = Min(16 - std::fmod(start, 16.0f), static_cast<float>(length));
    visit(0.0f, ToInt(covered));
    for (; covered + kTileSize <= length - kTileSize; covered += kTileSize) {
        visit(covered, kTileSize);
    }
    visit(covered, length - ToInt(covered));
}

} // namespace

bool IsClearSpotTest(Vector2 position, float testMagnitude, int Width, int Height, bool fallThrough, bool fall2,
                     int gravDir, bool checkCardinals, bool checkSlopes) {
    const Trial trial{fallThrough, fall2, gravDir};
    if (checkCardinals && trial.FirstHinderedDirection(position, testMagnitude, Width, Height)) {
        return false;
    }
    for (int direction = 0; checkSlopes && direction < kDirectionCount; ++direction) {
        const Vector2 move = MoveTowards(direction, testMagnitude);
        const Vector4 settled = SlopeCollision(position, move, Width, Height, 0, fallThrough);
        // Position and velocity both have to come back unchanged, so a slope that merely alters
        // the speed also makes the spot unclear.
        if (Vector2(settled.X, settled.Y) != position || Vector2(settled.Z, settled.W) != move) {
            return false;
        }
    }
    return true;
}

List<Point> FindCollisionTile(int Direction, Vector2 position, float testMagnitude, int Width, int Height,
                              bool fallThrough, bool fall2, int gravDir, bool checkCardinals, bool checkSlopes) {
    List<Point> cells;
    if (Direction < 0 || Direction >= kDirectionCount) {
        return cells;
    }
    const Trial trial{fallThrough, fall2, gravDir};
    const Vector2 move = MoveTowards(Direction, testMagnitude);
    const bool isSideways = Direction < 2;

    const auto isStopped = [&](Vector2 corner, int width, int height) {
        if (checkCardinals && trial.IsHindered(corner, move, width, height)) {
            return true;
        }
        if (!checkSlopes) {
            return false;
        }
        const Vector4 settled = SlopeCollision(corner, move, width, height, 0, fallThrough);
        // A shift across the direction of the test does not count by itself, but a change to
        // either part of the velocity does.
        return (isSideways ? settled.X != corner.X : settled.Y != corner.Y) || Vector2(settled.Z, settled.W) != move;
    };

    const Box box(position, Width, Height);
    if (isSideways) {
        const int column = CellOf(Direction == 0 ? box.right : box.left);
        ForEachSlice(position.Y, Height, [&](float offset, int height) {
            // Each slice is tested as a box of its own, so a hit tells which cell along the edge
            // to report.
            if (isStopped({position.X, position.Y + offset}, Width, height)) {
                cells.Add({column, CellOf(position.Y + offset)});
            }
        });
    } else {
        const int row = CellOf(Direction == 2 ? box.bottom : box.top);
        ForEachSlice(position.X, Width, [&](float offset, int width) {
            if (isStopped({position.X + offset, position.Y}, width, Height)) {
                cells.Add({CellOf(position.X + offset), row});
            }
        });
    }
    return cells;
}

bool FindCollisionDirection(int& Direction, Vector2 position, int Width, int Height, bool fallThrough, bool fall2,
                            int gravDir) {
    const Trial trial{fallThrough, fall2, gravDir};
    // Probes a whole cell's length each way. If several directions are hindered, the first in the
    // order right, left, down, up is reported.
    Direction = trial.FirstHinderedDirection(position, kTileSize, Width, Height).value_or(-1);
    return Direction != -1;
}

} // namespace sod::Collision
