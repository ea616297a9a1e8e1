/*
 * Grows irregular shapes by choosing cells one at a time and handing each to a GenAction. The
 * branch and the root go through Visit and give up with false as soon as it returns false. The
 * flood fill and the runner call UnitApply themselves: the fill treats a refusal as a wall, while
 * the runner ignores it. The branch, the root and the runner draw random numbers as they go, so a
 * change in the order of draws changes everything that follows.
 */
#include "game/worldgen/toolkit/OrganicShapes.h"

#include "base/random/UnifiedRandom.h"
#include "base/utils/Interpolation.h"
#include "game/state/Dice.h"
#include "game/state/GenRandom.h"
#include "game/state/RandomUtils.h"
#include "game/state/WorldSize.h"
#include "game/world/editing/TilePlotting.h"
#include "game/world/tiles/Cells.h"
#include "game/world/tiles/Tile.h"
#include "game/worldgen/toolkit/GenAction.h"

namespace sod {

ShapeBranch::ShapeBranch(double angle, double distance)
    : _offset(ToInt(std::cos(angle) * distance), ToInt(std::sin(angle) * distance)) {}

// Draws lines from a square of starting cells to one shared end, so a thick stroke narrows to a
// point. Size 3 starts from -1 to 1 on both axes, size 2 from -1 to 0.
bool ShapeBranch::PerformSegment(Point origin, const GenAction& action, Point start, Point end, int size) const {
    // Short limbs and their twigs come with size 0 or less, which would draw nothing.
    size = Max(1, size);
    // The tip is recorded before any line is drawn, so it stays in the list even if the stroke
    // then fails.
    if (_endPoints != nullptr) {
        _endPoints->Add(end);
    }
    const auto plot = [&](int x, int y) { return Visit(action, origin, x, y); };
    for (int dx = -(size / 2); dx < size - size / 2; dx++) {
        for (int dy = -(size / 2); dy < size - size / 2; dy++) {
            if (!Utils::PlotLine(start + Point(dx, dy), end, plot, false)) {
                return false;
            }
        }
    }
    return true;
}

bool ShapeBranch::Perform(Point origin, const GenAction& action) const {
    const double length = Vector2D(_offset.X, _offset.Y).Length();
    const int size = ToInt(length / 6);
    if (!PerformSegment(origin, action, origin, origin + _offset, size)) {
        return false;
    }
    // The default offset (10, -5) is about 11.2 long, which gives one twig, forking halfway along.
    const int twigs = ToInt(length * 0.125);
    for (int twig = 0; twig < twigs; twig++) {
        const double along = (twig + 1.0) / (twigs + 1.0);
        const Point fork(ToInt(along * _offset.X), ToInt(along * _offset.Y));
        double turn = GenDice::NextDouble() * 0.5 + 1;
        if (GenDice::OneIn(2)) {
            turn = -turn;
        }
        // A twig turns 1 to 1.5 radians to either side and is three quarters as long as the rest
        // of the limb, so twigs near the tip are shorter.
        const Point tip = fork + (Vector2D(_offset.X - fork.X, _offset.Y - fork.Y).RotatedBy(turn) * 0.75).ToPoint();
        if (!PerformSegment(origin, action, origin + fork, origin + tip, size - 1)) {
            return false;
        }
    }
    return true;
}

bool ShapeFloodFill::Perform(Point origin, const GenAction& action) const {
    const auto isStamped = [](Point cell) {
        return Main::tile(cell.X, cell.Y).TileSeachUID() == Tile::CurrentSearchUID;
    };
    std::deque<Point> checkQueue{origin};
    Tile::StartNewSearch();
    int remaining = _maximumActions;
    while (remaining > 0 && !checkQueue.empty()) {
        const Point cell = checkQueue.front();
        checkQueue.pop_front();
        // Two neighbours can queue the same cell before it is stamped, hence this second test. A
        // refused cell gets no stamp and uses up none of the budget.
        if (isStamped(cell) || !UnitApply(action, origin, cell.X, cell.Y)) {
            continue;
        }
        Main::tile(cell.X, cell.Y).SetTileSeachUID(Tile::CurrentSearchUID);
        const auto offer = [&](bool inside, Point step) {
            if (inside && !isStamped(cell + step)) {
                checkQueue.push_back(cell + step);
            }
        };
        // The spread keeps to columns 1 to maxTilesX - 2, and to rows likewise. The origin itself
        // is not tested against these limits.
        offer(cell.X + 1 < Main::maxTilesX - 1, {1, 0});
        offer(cell.X > 1, {-1, 0});
        offer(cell.Y + 1 < Main::maxTilesY - 1, {0, 1});
        offer(cell.Y > 1, {0, -1});
        remaining--;
    }
    // An empty queue gives true. After the budget runs out, a queued cell without a stamp gives
    // false, though the action was not asked about it.
    return std::ranges::all_of(checkQueue, isStamped);
}

bool ShapeRoot::Perform(Point origin, const GenAction& action) const {
    constexpr double kDownwards = 1.5707963705062866;
    Vector2D position(origin.X, origin.Y);
    double angle = _angle;
    // A distance of 10 gives nine steps, 0 to 8, so `along` ends at 0.8 and the ending size is
    // approached but not reached.
    for (int step = 0; step < _distance * 0.85; step++) {
        const double along = step / _distance;
        const int size = ToInt(Utils::Lerp(_startingSize, _endingSize, along));
        position += Vector2D(std::cos(angle), std::sin(angle));
        const double wobble = ToDouble(WorldGen::genRand().NextFloat());
        const double splay = ToDouble(WorldGen::genRand().NextFloat());
        angle += (wobble - 0.5) + (1 - along) * ((_angle - kDownwards) * splay * 0.1);
        const double held = Clamp(angle, _angle - (2 - along), _angle + (2 - along));
        for (int i = 0; i < size; i++) {
            for (int j = 0; j < size; j++) {
                if (!Visit(action, origin, ToInt(position.X) + i, ToInt(position.Y) + j)) {
                    return false;
                }
            }
        }
        // The weights add up to 1. The last term pulls towards straight down more strongly as the
        // root gets longer, while `held` limits how far the wobble can stray from the first angle.
        angle = held * 0.45 + angle * 0.4 + Utils::Lerp(_angle, kDownwards, along) * 0.15;
    }
    return true;
}

bool ShapeRunner::Perform(Point origin, const GenAction& action) const {
    UnifiedRandom& random = WorldGen::genRand();
    Vector2D position(origin.X, origin.Y);
    Vector2D velocity = _startVelocity == Vector2D::Zero ? Utils::RandomVector2D(random, -1, 1) : _startVelocity;
    for (double remaining = _steps; remaining > 0 && _startStrength > 0;) {
        const double strength = _startStrength * (remaining / _steps);
        const double half = strength * 0.5;
        Cells::ForBrush(position, half, [&](int x, int y) {
            if (x >= 1 && y >= 1 && Cells::Taxicab(x, y, position) < half * (1 + GenDice::Jitter(0.015))) {
                UnitApply(action, origin, x, y);
            }
        });
        // Strength 120 gives three strides: the position moves four times and `remaining` drops by
        // four, so strong brushes are stamped further apart.
        const int strides = ToInt(strength / 50) + 1;
        position += velocity;
        for (int stride = 0; stride < strides; stride++) {
            position += velocity;
            velocity += Utils::RandomVector2D(random, -0.5, 0.5);
        }
        velocity = Vector2D::Clamp(velocity + Utils::RandomVector2D(random, -0.5, 0.5), -Vector2D::One, Vector2D::One);
        remaining -= 1 + strides;
    }
    return true;
}

} // namespace sod
