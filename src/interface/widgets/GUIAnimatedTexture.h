#pragma once

#include "interface/widgets/Panel_Layout.h"

namespace sod::GUIAnimatedTexture {

/// One frame of a sheet; `animationScale` runs from 0 up to, but not including, 1.
void Draw(const AnimatedTexture_Layout& layout, float animationScale);

} // namespace sod::GUIAnimatedTexture
