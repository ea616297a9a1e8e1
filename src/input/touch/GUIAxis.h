/*
 * Declares the drawing of an on-screen axis; offset and centre are references that Draw can
 * change.
 */
#pragma once

#include "gui/widgets/Axis_Layout.h"

namespace sod {

namespace GUIAxis {

void Draw(const Axis_Layout& layout, Texture2D* icon, Vector2& innerScreenOffset, Vector2& centre, bool active,
          bool useAlternativeInner = false, bool disabled = false);

} // namespace GUIAxis

} // namespace sod
