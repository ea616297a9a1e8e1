/*
 * Leaves both Vector2 references unchanged, so callers keep their earlier values.
 */
#include "input/touch/GUIAxis.h"

namespace sod {

void GUIAxis::Draw(const Axis_Layout&, Texture2D*, Vector2&, Vector2&, bool, bool, bool) {
    Pending();
}

} // namespace sod
