#pragma once

#include "framework/graphics/SpriteBatch.h"

#include <limits>

namespace sod::Utils {

/// One cursor sprite, at the mouse unless `manualPosition` is set. `rot` is where the arrow points; NaN leaves it as
/// drawn. A `specialMode` other than 0 stops the square cursors from snapping to quarter turns.
void DrawCursorSingle(SpriteBatch& sb, Color color, float rot = std::numeric_limits<float>::quiet_NaN(),
                      float scale = 1, Vector2 manualPosition = Vector2::Zero, int cursorSlot = 0, int specialMode = 0);

} // namespace sod::Utils
