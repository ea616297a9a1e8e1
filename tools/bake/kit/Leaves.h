#pragma once

#include "bake/kit/Puff.h"

#include <optional>

namespace sod::bake {

enum class Leaf { Round, Thorn, Drop };

/// A clump of leaves with a ragged edge, lit from the upper left. `dusk` darkens it, in percent: what hangs low in a
/// crown gets less sun. Where it covers other leaves, it throws a shadow on them.
void DrawLeafClump(Canvas& foliage, Box clump, const Ramp& leaves, int dusk, Dice& dice, Leaf leaf = Leaf::Round);

/// A face of leaves in clumps, `size` pixels square, that runs on past its edges.
Canvas DrawLeafBed(const Ramp& leaves, int size, std::uint32_t seed);

/// One skirt of a fir: a triangle of drooping sprays, on which `snow` may lie.
void DrawSkirt(Canvas& foliage, Box box, const Ramp& needles, const std::optional<Ramp>& snow, Dice& dice);

/// A palm's long leaf, from `heart` to the point `reach` away from it; it rises by `lift` on the way.
void DrawFrond(Canvas& picture, Spot heart, Spot reach, int lift, const Ramp& leaves, bool isBehind);

} // namespace sod::bake
