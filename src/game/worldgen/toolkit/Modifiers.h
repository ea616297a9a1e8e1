// Links that filter, move or multiply the cells of a chain and change no tile.
#pragma once

#include "game/world/tiles/Tile.h"
#include "game/worldgen/toolkit/Conditions.h"
#include "game/worldgen/toolkit/GenAction.h"
#include "game/worldgen/toolkit/ShapeData.h"

namespace sod::Modifiers {

/// Passes the cells whose tile, or wall, is in a list, or those whose is not.
template <bool TestsWall, bool Wanted>
class IdFilter : public ActionOf<IdFilter<TestsWall, Wanted>> {
public:
    explicit IdFilter(std::integral auto... types) : _types{ToInt(types)...} {}
    explicit IdFilter(List<int> types) : _types(std::move(types)) {}
    bool Apply(Point origin, int x, int y) const override {
        const Tile tile = Main::tile(x, y);
        // An inactive cell never counts as listed, whatever its type, so SkipTiles lets empty
        // cells through and OnlyTiles stops them. Walls are looked up without regard to the tile
        // in front.
        const bool listed = TestsWall ? _types.Contains(tile.wall()) : tile.active() && _types.Contains(tile.type());
        // The base depends on a template parameter, so PassIf is found only through this->.
        return this->PassIf(listed == Wanted, origin, x, y);
    }

private:
    List<int> _types;
};

using OnlyTiles = IdFilter<false, true>;
using SkipTiles = IdFilter<false, false>;
using OnlyWalls = IdFilter<true, true>;
using SkipWalls = IdFilter<true, false>;

/// Whether a neighbour holds one of the tiles.
bool Touches(int x, int y, bool useDiagonals, const List<int>& tileIds);

// Looks at the neighbours alone; what the cell itself holds plays no part in the result.
template <bool Wanted>
class TouchFilter : public ActionOf<TouchFilter<Wanted>> {
public:
    // The flag has no default and must come first, because the ids after it are a pack of any
    // length.
    explicit TouchFilter(bool useDiagonals, std::integral auto... tileIds)
        : _useDiagonals(useDiagonals), _tileIds{ToInt(tileIds)...} {}
    bool Apply(Point origin, int x, int y) const override {
        return this->PassIf(Touches(x, y, _useDiagonals, _tileIds) == Wanted, origin, x, y);
    }

private:
    bool _useDiagonals;
    List<int> _tileIds;
};

using IsTouching = TouchFilter<true>;
using NotTouching = TouchFilter<false>;

template <bool Wanted>
class ShapeFilter : public ActionOf<ShapeFilter<Wanted>> {
public:
    explicit ShapeFilter(const ShapeData& shapeData) : _shapeData(&shapeData) {}
    bool Apply(Point origin, int x, int y) const override {
        // The cell is turned back into an offset, so the set has to be recorded around the same
        // origin that this chain runs with.
        return this->PassIf(_shapeData->Contains(x - origin.X, y - origin.Y) == Wanted, origin, x, y);
    }

private:
    // Not a copy: the set must outlive the chain, and points added to it before a cell arrives
    // count for that cell.
    const ShapeData* _shapeData;
};

using InShape = ShapeFilter<true>;
using NotInShape = ShapeFilter<false>;

// Only the tile matters here; a cell with just a wall or liquid still passes as empty.
struct IsEmpty : ActionOf<IsEmpty> {
    bool Apply(Point origin, int x, int y) const override;
};

// Accepts sloped tiles as well, through the same test that IsNotSolid negates, so each cell passes
// exactly one of the two.
struct IsSolid : ActionOf<IsSolid> {
    bool Apply(Point origin, int x, int y) const override;
};

struct IsNotSolid : ActionOf<IsNotSolid> {
    bool Apply(Point origin, int x, int y) const override;
};

/// -1 stands for any amount above nothing, or for any kind.
class HasLiquid : public ActionOf<HasLiquid> {
public:
    // The amount comes first and the kind second. Any amount other than -1 must match exactly, so
    // HasLiquid(255) turns down a cell holding 254.
    explicit HasLiquid(int liquidLevel = -1, int liquidType = -1)
        : _liquidLevel(liquidLevel), _liquidType(liquidType) {}
    bool Apply(Point origin, int x, int y) const override;

private:
    int _liquidLevel;
    int _liquidType;
};

// One inactive neighbour is enough, and the cell itself is not tested. By default only the four
// straight neighbours are looked at.
class IsTouchingAir : public ActionOf<IsTouchingAir> {
public:
    explicit IsTouchingAir(bool useDiagonals = false) : _useDiagonals(useDiagonals) {}
    bool Apply(Point origin, int x, int y) const override;

private:
    bool _useDiagonals;
};

/// The bounds are relative to the origin, and included.
class RectangleMask : public ActionOf<RectangleMask> {
public:
    // Both limits of an axis come together, x before y. The + 1 makes the upper bound count: -2 to
    // 2 gives a width of 5.
    RectangleMask(int xMin, int xMax, int yMin, int yMax) : _area(xMin, yMin, xMax - xMin + 1, yMax - yMin + 1) {}
    bool Apply(Point origin, int x, int y) const override {
        return PassIf(_area.Contains(x - origin.X, y - origin.Y), origin, x, y);
    }

private:
    Rectangle _area;
};

// Passes a cell only when all the conditions hold for it. They are taken by value, so Not() and
// the area calls must be made before they are handed over.
class Conditions : public ActionOf<Conditions> {
public:
    explicit Conditions(std::derived_from<GenCondition> auto... conditions)
        : _conditions(MakeConditionList(std::move(conditions)...)) {}
    bool Apply(Point origin, int x, int y) const override;

private:
    ConditionList _conditions;
};

// Draws afresh for each arrival, so a cell that comes twice may pass once and fail once. A higher
// chance lets fewer cells through.
class Dither : public ActionOf<Dither> {
public:
    explicit Dither(double failureChance = 0.5) : _failureChance(failureChance) {}
    bool Apply(Point origin, int x, int y) const override;

private:
    double _failureChance;
};

/// Passes everything inside the inner radius and thins out to nothing at the outer one.
class RadialDither : public ActionOf<RadialDither> {
public:
    RadialDither(double innerRadius, double outerRadius) : _innerRadius(innerRadius), _outerRadius(outerRadius) {}
    bool Apply(Point origin, int x, int y) const override;

private:
    double _innerRadius;
    double _outerRadius;
};

class Offset : public ActionOf<Offset> {
public:
    Offset(int x, int y) : _xOffset(x), _yOffset(y) {}
    // The origin is left where it was, so output sets further down record the shifted offsets.
    bool Apply(Point origin, int x, int y) const override { return UnitApply(origin, x + _xOffset, y + _yOffset); }

private:
    int _xOffset;
    int _yOffset;
};

class Flip : public ActionOf<Flip> {
public:
    Flip(bool flipX, bool flipY) : _flipX(flipX), _flipY(flipY) {}
    bool Apply(Point origin, int x, int y) const override {
        // Mirrors around the origin, whose own row and column stay put: with the origin at 100, x
        // = 103 becomes 97.
        return UnitApply(origin, _flipX ? 2 * origin.X - x : x, _flipY ? 2 * origin.Y - y : y);
    }

private:
    bool _flipX;
    bool _flipY;
};

// Replaces a cell by the box around it, so Expand(1) sends on nine cells. Boxes of adjacent cells
// overlap, and later links then get the same cell more than once.
class Expand : public ActionOf<Expand> {
public:
    explicit Expand(int expansion) : Expand(expansion, expansion) {}
    Expand(int xExpansion, int yExpansion) : _xExpansion(xExpansion), _yExpansion(yExpansion) {}
    bool Apply(Point origin, int x, int y) const override;

private:
    int _xExpansion;
    int _yExpansion;
};

/// Now and then turns a cell into a small block of random size.
class Blotches : public ActionOf<Blotches> {
public:
    explicit Blotches(int scale = 2, double chance = 0.3) : Blotches(scale, scale, scale, scale, chance) {}
    Blotches(int xScale, int yScale, double chance = 0.3) : Blotches(xScale, yScale, xScale, yScale, chance) {}
    // The order is left, up, right, down, so the shorter constructors pass the x and y scales
    // twice. A scale of 1 adds nothing on its side, since the cell itself is already included.
    Blotches(int leftScale, int upScale, int rightScale, int downScale, double chance = 0.3)
        : _minX(leftScale), _minY(upScale), _maxX(rightScale), _maxY(downScale), _chance(chance) {}
    bool Apply(Point origin, int x, int y) const override;

private:
    int _minX;
    int _minY;
    int _maxX;
    int _maxY;
    double _chance;
};

/// Doubles the distance from the origin and makes each cell a square of `scale`.
class ShapeScale : public ActionOf<ShapeScale> {
public:
    // Sets only the size of the squares; the distance is doubled whatever the scale. With a scale
    // of 0 no cell is passed on and the link reports success.
    explicit ShapeScale(int scale) : _scale(scale) {}
    bool Apply(Point origin, int x, int y) const override;

private:
    int _scale;
};

} // namespace sod::Modifiers
