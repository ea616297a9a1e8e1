/*
 * Decides which cells go on down a chain, and where. Filters reduce their test to one bool for
 * PassIf, while the multiplying links call UnitApply once for each cell they produce. Those
 * combine the results with &=, which doesn't short-circuit, so a failure on one cell doesn't keep
 * the others from being visited.
 */
#include "game/worldgen/toolkit/Modifiers.h"

#include "game/state/Dice.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/tiles/Cells.h"
#include "game/world/tiles/Tile.h"

namespace sod::Modifiers {

namespace {

bool AnyNeighbour(int x, int y, bool useDiagonals, auto test) {
    // Straight steps come first, so that taking only four leaves out the diagonals.
    static constexpr Point DIRECTIONS[] = {{0, -1}, {1, 0}, {-1, 0}, {0, 1}, {-1, -1}, {1, -1}, {-1, 1}, {1, 1}};
    return std::any_of(DIRECTIONS, DIRECTIONS + (useDiagonals ? 8 : 4),
                       [&](Point step) { return test(Main::tile(x + step.X, y + step.Y)); });
}

} // namespace

bool Touches(int x, int y, bool useDiagonals, const List<int>& tileIds) {
    return AnyNeighbour(x, y, useDiagonals, [&](Tile tile) { return tile.active() && tileIds.Contains(tile.type()); });
}

bool IsEmpty::Apply(Point origin, int x, int y) const {
    return PassIf(!Main::tile(x, y).active(), origin, x, y);
}

bool IsSolid::Apply(Point origin, int x, int y) const {
    return PassIf(WorldGen::SolidOrSlopedTile(x, y), origin, x, y);
}

bool IsNotSolid::Apply(Point origin, int x, int y) const {
    return PassIf(!WorldGen::SolidOrSlopedTile(x, y), origin, x, y);
}

bool HasLiquid::Apply(Point origin, int x, int y) const {
    const Tile tile = Main::tile(x, y);
    const bool rightKind = _liquidType == -1 || _liquidType == tile.liquidType();
    const bool rightAmount = _liquidLevel == -1 ? tile.liquid() > 0 : tile.liquid() == _liquidLevel;
    return PassIf(rightKind && rightAmount, origin, x, y);
}

bool IsTouchingAir::Apply(Point origin, int x, int y) const {
    return PassIf(AnyNeighbour(x, y, _useDiagonals, [](Tile tile) { return !tile.active(); }), origin, x, y);
}

bool Conditions::Apply(Point origin, int x, int y) const {
    bool all = true;
    for (const auto& condition : _conditions) {
        // Each condition is evaluated even after one has failed; an empty list passes the cell.
        all &= condition->IsValid(x, y);
    }
    return PassIf(all, origin, x, y);
}

bool Dither::Apply(Point origin, int x, int y) const {
    return PassIf(GenDice::NextDouble() >= _failureChance, origin, x, y);
}

// The chance of rejection grows evenly between the radii: with 10 and 20, a cell at distance 15
// gets 0.5. The radii must differ, as their difference is the divisor.
bool RadialDither::Apply(Point origin, int x, int y) const {
    const double outwards =
        (Cells::Distance(x, y, {origin.X, origin.Y}) - _innerRadius) / (_outerRadius - _innerRadius);
    return PassIf(GenDice::NextDouble() > Clamp(outwards, 0, 1), origin, x, y);
}

bool Expand::Apply(Point origin, int x, int y) const {
    bool all = true;
    Cells::ForEach(x - _xExpansion, y - _yExpansion, x + _xExpansion, y + _yExpansion,
                   [&](int i, int j) { all &= UnitApply(origin, i, j); });
    return all;
}

bool Blotches::Apply(Point origin, int x, int y) const {
    // The value is unused, but the draw advances the generator; dropping it would shift the later
    // draws.
    GenDice::NextDouble();
    if (GenDice::NextDouble() >= _chance) {
        return UnitApply(origin, x, y);
    }
    // The ranges always include the cell itself. A scale of 2 gives -1 or 0 on the left and 0 or 1
    // on the right, so the block is one to three cells wide.
    const int left = GenDice::Next(1 - _minX, 1);
    const int right = GenDice::Next(0, _maxX);
    const int top = GenDice::Next(1 - _minY, 1);
    const int bottom = GenDice::Next(0, _maxY);
    bool all = true;
    Cells::ForEach(x + left, y + top, x + right, y + bottom, [&](int i, int j) { all &= UnitApply(origin, i, j); });
    return all;
}

bool ShapeScale::Apply(Point origin, int x, int y) const {
    bool all = true;
    for (int i = 0; i < _scale; i++) {
        for (int j = 0; j < _scale; j++) {
            // A cell 3 right of the origin lands at 6. Scale 2 fills 6 and 7, and the next cell
            // starts at 8, so the squares meet without gaps.
            all &= UnitApply(origin, 2 * x - origin.X + i, 2 * y - origin.Y + j);
        }
    }
    return all;
}

} // namespace sod::Modifiers
