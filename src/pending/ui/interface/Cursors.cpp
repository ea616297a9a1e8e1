/*
 * Cursor colour, hover clearing and cursor drawing, with a thick-cursor step that returns a
 * value-initialised vector.
 */
#include "ui/interface/Cursors.h"

namespace sod::Main {

// Defined inside the namespace, so a changed signature would declare a new overload rather than
// fail to compile.
Vector2 DrawThickCursor(bool) {
    Pending();
    return {};
}

} // namespace sod::Main

namespace sod {

void Main::CursorColor() {
    Pending();
}

void Main::MouseOversClear() {
    Pending();
}

void Main::DrawInterface_36_Cursor() {
    Pending();
}

} // namespace sod
