#pragma once

#include "interface/widgets/Panel_Layout.h"

namespace sod::GUIStretched {

/// A bar with two caps. It runs from the anchored point, or along the whole of `region` from its corner.
void Draw(const Stretched_Layout& layout, std::optional<Rectangle> region = std::nullopt,
          std::optional<Color> overloadedColour = std::nullopt);

} // namespace sod::GUIStretched
