#pragma once

#include "bake/kit/Canvas.h"

namespace sod::bake {

struct Placement {
    int page = 0;
    Spot corner;
};

struct Packing {
    /// Each only as large as what it holds.
    std::vector<Canvas> pages;
    /// In the order of the pictures.
    std::vector<Placement> placements;
};

/// Lays pictures out on shelves of pages at most `pageSize` square; a larger picture gets a page of its own. Every
/// picture's border is repeated once around it, so that filtering never reads a neighbour.
Packing Pack(const std::vector<const Canvas*>& pictures, int pageSize);

} // namespace sod::bake
