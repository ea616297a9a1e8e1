// The backgrounds of paintings.
#pragma once

#include "bake/kit/Canvas.h"

#include <string_view>

namespace sod::bake::objects {

inline constexpr std::string_view kSceneryTools = "sky|hills|peaks|waves|stars|woods|town|rays";

/// One layer of a view of that size. Numbers that are left out count as 0; furniture.art says what they mean.
Canvas Scenery(std::string_view tool, std::span<const int> numbers, const Ramp& ramp, Spot size);

} // namespace sod::bake::objects
