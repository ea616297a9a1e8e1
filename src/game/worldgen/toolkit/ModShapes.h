#pragma once

#include "game/worldgen/toolkit/GenAction.h"
#include "game/worldgen/toolkit/GenShape.h"
#include "game/worldgen/toolkit/ShapeData.h"

namespace sod::ModShapes {

class All : public GenModShape<All> {
public:
    using GenModShape::GenModShape;
    bool Perform(Point origin, const GenAction& action) const override;
};

/// The points of the set that lack a neighbour in it.
class InnerOutline : public GenModShape<InnerOutline> {
public:
    explicit InnerOutline(const ShapeData& data, bool useDiagonals = true)
        : GenModShape(data), _useDiagonals(useDiagonals) {}
    bool Perform(Point origin, const GenAction& action) const override;

private:
    bool _useDiagonals;
};

/// The cells beside the set, each once for every point that it touches.
class OuterOutline : public GenModShape<OuterOutline> {
public:
    explicit OuterOutline(const ShapeData& data, bool useDiagonals = true, bool useInterior = false)
        : GenModShape(data), _useDiagonals(useDiagonals), _useInterior(useInterior) {}
    bool Perform(Point origin, const GenAction& action) const override;

private:
    bool _useDiagonals;
    bool _useInterior;
};

} // namespace sod::ModShapes
