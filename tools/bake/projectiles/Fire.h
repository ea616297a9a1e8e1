// Clouds of fire, computed: a hot core, a body in tongues, a dark edge, and the smoke that is left.
#pragma once

#include "bake/kit/Canvas.h"

namespace sod::bake::projectiles {

/// An explosion from its flash to its smoke, in frames as large as those given.
std::vector<Canvas> BurstIn(const std::vector<Canvas>& room, const Ramp& fire, const Ramp& smoke);

} // namespace sod::bake::projectiles
