#pragma once

#include "game/world/objects/TileObjectData.h"

namespace sod {

/// The cells along one side of an object that must hold it.
struct AnchorRun {
    enum class Side { Bottom, Top, Right, Left };

    Side side;
    AnchorData anchor;
    /// The first cell, counted from the object's top-left cell.
    Point first;

    bool IsUpright() const { return side == Side::Right || side == Side::Left; }
    Point Cell(int index) const {
        return IsUpright() ? Point(first.X, first.Y + index) : Point(first.X + index, first.Y);
    }
};

/// An object's four runs, in the order in which they are tested.
inline std::array<AnchorRun, 4> AnchorRunsOf(const TileObjectData& data) {
    using enum AnchorRun::Side;
    return {{
        {Bottom, data.AnchorBottom, {data.AnchorBottom.checkStart, data.Height}},
        {Top, data.AnchorTop, {data.AnchorTop.checkStart, -1}},
        {Right, data.AnchorRight, {data.Width, data.AnchorRight.checkStart}},
        {Left, data.AnchorLeft, {-1, data.AnchorLeft.checkStart}},
    }};
}

} // namespace sod
