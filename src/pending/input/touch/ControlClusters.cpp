/*
 * Stores one shared position per side; callers get references and can move either independently.
 */
#include "gui/core/ControlAnchor.h"

namespace sod {

Vector2& ControlAnchor::LeftControls() {
    Pending();
    static Vector2 position;
    return position;
}

Vector2& ControlAnchor::RightControls() {
    Pending();
    static Vector2 position;
    return position;
}

} // namespace sod
