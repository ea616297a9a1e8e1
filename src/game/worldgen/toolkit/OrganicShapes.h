#pragma once

#include "game/worldgen/toolkit/GenAction.h"
#include "game/worldgen/toolkit/GenShape.h"

namespace sod {

/// A limb with side twigs.
class ShapeBranch : public ShapeOf<ShapeBranch> {
public:
    explicit ShapeBranch(Point offset = {10, -5}) : _offset(offset) {}
    ShapeBranch(double angle, double distance);
    /// Collects the tips of the limb and of its twigs.
    ShapeBranch& OutputEndpoints(List<Point>& endpoints) {
        _endPoints = &endpoints;
        return *this;
    }
    bool Perform(Point origin, const GenAction& action) const override;

private:
    bool PerformSegment(Point origin, const GenAction& action, Point start, Point end, int size) const;

    Point _offset;
    List<Point>* _endPoints = nullptr;
};

/// Spreads through the cells that the chain accepts. True when it reached them all within its budget.
class ShapeFloodFill : public ShapeOf<ShapeFloodFill> {
public:
    explicit ShapeFloodFill(int maximumActions = 100) : _maximumActions(maximumActions) {}
    bool Perform(Point origin, const GenAction& action) const override;

private:
    int _maximumActions;
};

/// A thinning line that bends downwards.
class ShapeRoot : public ShapeOf<ShapeRoot> {
public:
    explicit ShapeRoot(double angle, double distance = 10, double startingSize = 4, double endingSize = 1)
        : _angle(angle), _distance(distance), _startingSize(startingSize), _endingSize(endingSize) {}
    bool Perform(Point origin, const GenAction& action) const override;

private:
    double _angle;
    double _distance;
    double _startingSize;
    double _endingSize;
};

/// A wandering diamond that shrinks as it goes.
class ShapeRunner : public ShapeOf<ShapeRunner> {
public:
    ShapeRunner(double strength, int steps, Vector2D velocity)
        : _startStrength(strength), _steps(steps), _startVelocity(velocity) {}
    bool Perform(Point origin, const GenAction& action) const override;

private:
    double _startStrength;
    int _steps;
    Vector2D _startVelocity;
};

} // namespace sod
