#pragma once

#include "bake/kit/Canvas.h"

#include <string_view>

namespace sod::bake {

/// Fills a repeating cave backdrop with silhouettes of one kind. False if there is no such kind.
bool DrawCaveShapes(Canvas& face, std::string_view kind, const Ramp& rock, std::uint32_t seed);

} // namespace sod::bake
