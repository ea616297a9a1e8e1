// Clouds of fire, computed: a hot core, a body in tongues, a dark edge, and the smoke that is left.
#pragma once

#include "bake/kit/Canvas.h"

namespace sod::bake::projectiles {

/// An explosion from its flash to its smoke, in frames as large as those given.
std::vector<Canvas> BurstIn(const std::vector<Canvas>& room, const Ramp& fire, const Ramp& smoke);

/// A puff of a jet that grows from frame to frame. The columns of each frame hold its edge, its body and its core in
/// white, for the game to tint.
std::vector<Canvas> JetIn(const std::vector<Canvas>& room);

} // namespace sod::bake::projectiles
