/*
 * Follows straight walks over the tile grid and reports whether, or where, something stops them.
 * Box queries start from the centre cells of their boxes and the Tuple pair from raw cells, all
 * clamped to the world. The CanHit family walks with WalkGreedily, CanHitLine and the Tuple pair
 * with WalkInRuns. Either walker hands a test the current cell and its two flankers as a Lane, and
 * the test decides whether the walk goes on. LaserScan runs TupleHitLine once per sample and turns
 * the cells it finds into distances.
 */
#include "game/world/collision/LineOfSight.h"
#include "base/core/SparseWarnings.h"

#include "content/ids/WallID.h"
#include "game/entities/Entity.h"
#include "game/state/NPCAimedTarget.h"
#include "game/state/TileSize.h"
#include "game/world/collision/CellWindow.h"
#include "game/world/editing/TilePredicates.h"

namespace sod::Collision {
namespace {

// The lower bound is 1 rather than 0, so that the flanker to the left or above still has an index
// of at least 0.
Point InsideWorld(int x, int y) {
    return {Min(Max(x, 1), Main::maxTilesX - 1), Min(Max(y, 1), Main::maxTilesY - 1)};
}

Point CentreCell(Point position, int width, int height) {
    return InsideWorld((position.X + width / 2) / kTileSize, (position.Y + height / 2) / kTileSize);
}

Point CentreCell(Vector2 position, int width, int height) {
    return InsideWorld(CellOf(position.X + width / 2), CellOf(position.Y + height / 2));
}

int StepTowards(int from, int to) {
    return (to > from) - (to < from);
}

Tile CellAt(Point cell) {
    return Main::tile(cell.X, cell.Y);
}

bool IsUnknown(Tile tile) {
    return !TileData::HasBeenLoaded(tile._tileOffset);
}

bool IsFullBlock(Tile tile) {
    return Blocks(tile) && tile.blockType() == Tile::Type_Solid;
}

/// A cell on a walk, with the two that flank it.
struct Lane {
    Point cell;
    bool isHorizontal = false;

    /// -1 is the upper or left neighbour, 1 the lower or right one.
    Point Side(int side) const { return isHorizontal ? Point(cell.X, cell.Y + side) : Point(cell.X + side, cell.Y); }
};

/// Steps along whichever axis has further to go. True if `isOpen(lane)` holds for every cell after the first.
template <typename Test>
bool WalkGreedily(Point cell, Point end, Test isOpen) {
    // Equal cells give true without a test. A tie goes to the vertical axis: from (0, 0) to (3, 1)
    // the walk visits (1, 0), (2, 0), (2, 1) and (3, 1). The way back visits (2, 1), (1, 1), (1,
    // 0) and (0, 0), so swapping the ends can change the answer.
    while (cell != end) {
        const bool isHorizontal = std::abs(cell.Y - end.Y) < std::abs(cell.X - end.X);
        if (isHorizontal) {
            cell.X += StepTowards(cell.X, end.X);
        } else {
            cell.Y += StepTowards(cell.Y, end.Y);
        }
        if (!isOpen(Lane{cell, isHorizontal})) {
            return false;
        }
    }
    return true;
}

/// Follows the true line between two different cells as alternate horizontal and vertical runs. The walk ends early
/// when `stopsAtStep(lane)` holds before a step, or `stopsAfterRun(cell, isAtEnd)` after a run.
template <typename StepTest, typename RunTest>
void WalkInRuns(Point cell, Point end, StepTest stopsAtStep, RunTest stopsAfterRun) {
    struct Axis {
        int step = 0;
        int remaining = 0;
        float runLength = 0;
        // The fraction that a run of whole cells leaves over. The next run on this axis adds it,
        // so that the runs keep to the true slope.
        float carried = 0;
    };
    // The longer axis gets the ratio of the distances, the shorter one 1. For 5 cells across and 2
    // down, horizontal runs are 2.5 long, taken as 2 and then 3, with one step down after each. A
    // straight line also gets 1, which avoids dividing by zero.
    const auto makeAxis = [](int from, int to, int otherDistance) {
        const int distance = std::abs(to - from);
        const bool isLonger = otherDistance != 0 && distance > otherDistance;
        const float runLength = isLonger ? static_cast<float>(distance) / otherDistance : distance > 0 ? 1 : 0;
        return Axis{StepTowards(from, to), distance, runLength};
    };
    Axis across = makeAxis(cell.X, end.X, std::abs(end.Y - cell.Y));
    Axis along = makeAxis(cell.Y, end.Y, std::abs(end.X - cell.X));
    const auto hasArrived = [&] { return across.remaining <= 0 && along.remaining <= 0; };

    bool isHorizontal = cell.Y < end.Y;
    bool finished = false;
    // The two cells must differ. With no distance on either axis both run lengths are 0, no step
    // is ever taken and the loop would not end, so the callers handle equal cells first.
    while (!finished) {
        Axis& axis = isHorizontal ? across : along;
        axis.carried += axis.runLength;
        const int steps = ToInt(axis.carried);
        axis.carried -= steps;
        for (int taken = 0; taken < steps && !finished; ++taken) {
            // The test sees the cell that is about to be left, so the start cell is tested too,
            // unlike in WalkGreedily.
            if (stopsAtStep(Lane{cell, isHorizontal})) {
                return;
            }
            if (hasArrived()) {
                finished = true;
                break;
            }
            (isHorizontal ? cell.X : cell.Y) += axis.step;
            --axis.remaining;
            // A run of one step that arrives ends the walk at once, and the end cell gets only the
            // run test. After a longer last run the end cell goes through the step test as well,
            // before hasArrived stops the walk.
            finished = steps == 1 && hasArrived();
        }
        if (stopsAfterRun(cell, finished)) {
            return;
        }
        if ((isHorizontal ? along : across).remaining > 0) {
            isHorizontal = !isHorizontal;
        }
    }
}

template <typename Test>
bool AllNeighbours(int x, int y, Test test) {
    for (int dx = -1; dx <= 1; ++dx) {
        for (int dy = -1; dy <= 1; ++dy) {
            if ((dx != 0 || dy != 0) && !test(Main::tile(x + dx, y + dy))) {
                return false;
            }
        }
    }
    return true;
}

} // namespace

bool CanHit(Point Position1, int Width1, int Height1, Point Position2, int Width2, int Height2) {
    // The sight passes a full block on one side but does not squeeze between two. The start cell
    // is not tested as a middle cell, so a box centred inside a block may still see out; the end
    // cell is.
    return WalkGreedily(CentreCell(Position1, Width1, Height1), CentreCell(Position2, Width2, Height2), [](Lane lane) {
        const Tile first = CellAt(lane.Side(-1));
        const Tile second = CellAt(lane.Side(1));
        const Tile middle = CellAt(lane.cell);
        if (IsUnknown(first) || IsUnknown(second) || IsUnknown(middle)) {
            return false;
        }
        return !(IsFullBlock(first) && IsFullBlock(second)) && !IsFullBlock(middle);
    });
}

bool CanHit(Vector2 Position1, int Width1, int Height1, Vector2 Position2, int Width2, int Height2) {
    return CanHit(Position1.ToPoint(), Width1, Height1, Position2.ToPoint(), Width2, Height2);
}

bool CanHit(const Entity& source, const Entity& target) {
    return CanHit(source.position, source.width, source.height, target.position, target.width, target.height);
}

bool CanHit(const Entity& source, const NPCAimedTarget& target) {
    return CanHit(source.position, source.width, source.height, target.Position, target.Width, target.Height);
}

bool CanHitWithCheck(Vector2 Position1, int Width1, int Height1, Vector2 Position2, int Width2, int Height2,
                     const std::function<bool(int x, int y)>& check) {
    // A slope or half block in the middle cell is in the way here, while the flankers still count
    // only as a pair of full blocks. `check` comes last and is asked only about cells that passed
    // the rest.
    const auto isOpen = [&](Lane lane) {
        const Tile first = CellAt(lane.Side(-1));
        const Tile second = CellAt(lane.Side(1));
        const Tile middle = CellAt(lane.cell);
        if (!first.IsLoaded() || !second.IsLoaded() || !middle.IsLoaded()) {
            return false;
        }
        return !(IsFullBlock(first) && IsFullBlock(second)) && !Blocks(middle) && check(lane.cell.X, lane.cell.Y);
    };
    try {
        return WalkGreedily(CentreCell(Position1, Width1, Height1), CentreCell(Position2, Width2, Height2), isOpen);
    } catch (const std::exception& failure) {
        static SparseWarnings unchecked;
        unchecked.Add(fmt::format("A line of sight was not checked to its end: {}", failure.what()));
        return false;
    }
}

bool CanHitLine(Vector2 Position1, int Width1, int Height1, Vector2 Position2, int Width2, int Height2) {
    const Point start = CentreCell(Position1, Width1, Height1);
    const Point end = CentreCell(Position2, Width2, Height2);
    // No tile is read in this case, so two boxes centred in the same cell see each other even
    // inside a block.
    if (start == end) {
        return true;
    }
    const auto isClosed = [](Point cell) { return IsUnknown(CellAt(cell)) || Blocks(CellAt(cell)); };
    bool blocked = false;
    WalkInRuns(
        start, end,
        [&](Lane lane) {
            blocked = isClosed(lane.cell) || isClosed(lane.Side(-1)) || isClosed(lane.Side(1));
            return blocked;
        },
        [&](Point cell, bool) {
            // When the last run is a single step, the step test does not get to see the end cell,
            // so it is tested here.
            blocked = Blocks(CellAt(cell));
            return blocked;
        });
    return !blocked;
}

bool TupleHitLine(int x1, int y1, int x2, int y2, int ignoreX, int ignoreY, std::span<const int> ignoreTargets,
                  int& colX, int& colY) {
    const Point start = InsideWorld(x1, y1);
    const Point end = InsideWorld(x2, y2);
    bool isLoaded = true;
    const auto stopAt = [&](Point cell, bool cellIsLoaded) {
        colX = cell.X;
        colY = cell.Y;
        isLoaded = cellIsLoaded;
        return true;
    };
    if (start == end) {
        return stopAt(start, true);
    }

    const auto isIgnored = [&](Point cell) {
        return std::ranges::find(ignoreTargets, CellKey(cell.X, cell.Y)) != ignoreTargets.end();
    };
    const auto stopsAtStep = [&](Lane lane) {
        for (const int side : {-1, 1}) {
            if (!CellAt(lane.Side(side)).IsLoaded()) {
                return stopAt(lane.Side(side), false);
            }
        }
        // One ignored cell lets the whole step through, flankers included. The loaded test above
        // comes first, so the list cannot carry the walk past flankers that are not loaded.
        if (isIgnored(lane.cell) || isIgnored(lane.Side(-1)) || isIgnored(lane.Side(1))) {
            return false;
        }
        // Only the side towards which the line drifts can be grazed.
        const int drift = lane.isHorizontal ? StepTowards(start.Y, end.Y) : StepTowards(start.X, end.X);
        // From (0, 0) to (5, 2) the drift is 1 on both axes: horizontal steps look at the cell
        // below, vertical ones at the cell to the right. An `ignoreY` of 1 leaves out the former,
        // an `ignoreX` of 1 the latter.
        if (drift != 0 && drift != (lane.isHorizontal ? ignoreY : ignoreX) && Blocks(CellAt(lane.Side(drift)))) {
            return stopAt(lane.Side(drift), true);
        }
        return Blocks(CellAt(lane.cell)) && stopAt(lane.cell, true);
    };
    const auto stopsAfterRun = [&](Point cell, bool isAtEnd) {
        if (!CellAt(cell).IsLoaded()) {
            return stopAt(cell, false);
        }
        // The end cell is recorded whatever it holds, so colX and colY are set on a free line too.
        // A blocking end cell and a free one therefore give the same result.
        return (isAtEnd || (Blocks(CellAt(cell)) && !isIgnored(cell))) && stopAt(cell, true);
    };
    WalkInRuns(start, end, stopsAtStep, stopsAfterRun);
    return isLoaded;
}

void TupleHitLineWall(int x1, int y1, int x2, int y2, int& resX, int& resY) {
    const Point start = InsideWorld(x1, y1);
    const Point end = InsideWorld(x2, y2);
    const auto stopAt = [&](Point cell) {
        resX = cell.X;
        resY = cell.Y;
        return true;
    };
    if (start == end) {
        stopAt(start);
        return;
    }
    WalkInRuns(
        start, end, [&](Lane lane) { return HitWallSubstep(lane.cell.X, lane.cell.Y) && stopAt(lane.cell); },
        [&](Point cell, bool isAtEnd) {
            if (!CellAt(cell).IsLoaded()) {
                return stopAt({-1, -1});
            }
            return (isAtEnd || HitWallSubstep(cell.X, cell.Y)) && stopAt(cell);
        });
}

bool HitWallSubstep(int x, int y) {
    const Tile tile = Main::tile(x, y);
    if (tile.wall() == WallID::None) {
        return false;
    }
    // A house wall counts anywhere in its patch, another wall only if at least one of its eight
    // neighbours has none.
    if (!Main::wallHouse[tile.wall()] && AllNeighbours(x, y, [](Tile other) { return other.wall() != WallID::None; })) {
        return false;
    }
    // Without an active tile the wall shows at once. Behind one it counts only if some neighbour
    // is not an active block.
    return !tile.active() ||
           !AllNeighbours(x, y, [](Tile other) { return other.active() && WorldGen::IsBlockType(other.type()); });
}

void LaserScan(Vector2 samplingPoint, Vector2 directionUnit, float samplingWidth, float maxDistance,
               std::span<float> samples) {
    const auto cellOf = [](Vector2 position) {
        return Point(ToInt(position.X) / kTileSize, ToInt(position.Y) / kTileSize);
    };
    const Vector2 sideways = directionUnit.RotatedBy(1.5707963705062866);
    const int count = static_cast<int>(samples.size());
    for (int i = 0; i < count; ++i) {
        // Three samples over a width of 20 start at -10, 0 and 10 pixels from the middle. A single
        // sample takes the middle, which also avoids dividing by zero.
        const float offset = count > 1 ? static_cast<float>(i) / (count - 1) - 0.5f : 0;
        const Vector2 origin = samplingPoint + sideways * offset * samplingWidth;
        const Point start = cellOf(origin);
        const Point end = cellOf(origin + directionUnit * maxDistance);
        Point hit;
        // Reaching `end` counts as the full distance, even if that cell blocks. TupleHitLine
        // clamps its cells to the world, so a line that would leave it ends on another cell and is
        // measured below.
        if (TupleHitLine(start.X, start.Y, end.X, end.Y, 0, 0, {}, hit.X, hit.Y) && hit == end) {
            samples[i] = maxDistance;
        } else {
            // Measured from cell to cell, not from the exact origin: (10, 10) to (13, 14) is 5
            // cells, times kTileSize.
            samples[i] =
                Vector2(static_cast<float>(start.X - hit.X), static_cast<float>(start.Y - hit.Y)).Length() * kTileSize;
        }
    }
}

void AimingLaserScan(Vector2 startPoint, Vector2 endPoint, float samplingWidth, int samplesToTake,
                     Vector2& vectorTowardsTarget, List<float>& samples) {
    samples = List<float>(samplesToTake);
    vectorTowardsTarget = endPoint - startPoint;
    LaserScan(startPoint, vectorTowardsTarget.SafeNormalize(Vector2()), samplingWidth, vectorTowardsTarget.Length(),
              samples);
}

} // namespace sod::Collision
