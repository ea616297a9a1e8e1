// Fire in three layers, which melt into one body when each is drawn for all puffs before the next.
#pragma once

#include "base/math/Color.h"

namespace sod::ProjectileDrawing {

inline constexpr int kFlameLayers = 3;
/// How many sizes of puff a sheet holds, below each other; its columns are the layers.
inline constexpr int kFlameSizes = 7;

/// What a fire burns with from its edge to its core, and what is left of it.
struct FlameColors {
    Color edge, body, core, smoke;

    /// The core burns out first, and the edge becomes smoke. The age runs from 0 to 1.
    Color Of(int layer, float age) const;
};

} // namespace sod::ProjectileDrawing
