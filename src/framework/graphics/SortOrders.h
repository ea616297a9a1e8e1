#pragma once

#include "framework/graphics/DrawData.h"

namespace sod::DelegateMethods {

// Three-way comparisons for `List::Sort`.

/// Greatest Y first.
constexpr int CompareYReverse(Point a, Point b) {
    return (b.Y > a.Y) - (b.Y < a.Y);
}

/// Smallest vertical scale first.
inline int CompareDrawSorterByYScale(const DrawData& a, const DrawData& b) {
    return (a.scale.Y > b.scale.Y) - (a.scale.Y < b.scale.Y);
}

} // namespace sod::DelegateMethods
