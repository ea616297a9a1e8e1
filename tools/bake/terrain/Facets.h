// Rock that broke into chunks larger than a cell.
#pragma once

#include "bake/kit/Canvas.h"

namespace sod::bake {

/// How many cells the chunks run on for, across and down, before they repeat.
inline constexpr int kFacetCells = 8;

/// Chunks that are about `size` pixels wide, each with a lit upper edge and a crack below it. Their faces differ in
/// shade unless they are `even`.
Canvas DrawFacets(const Ramp& rock, int size, std::uint32_t seed);

/// Rock without joints, through which dark veins flow. `apart` is half, a quarter or an eighth of the way until they
/// repeat.
Canvas DrawVeins(const Ramp& rock, int apart, std::uint32_t seed);

/// Billows that are heaped up to a cloud, each lit from above.
Canvas DrawBillows(const Ramp& cloud, std::uint32_t seed);

/// Clear ice, split into leaning shards with bright edges. A few of the cracks between them are deep.
Canvas DrawShards(const Ramp& ice, int size, std::uint32_t seed);

} // namespace sod::bake
