#include "ui/interface/Cursors.h"

namespace sod::Main {

Vector2 DrawThickCursor(bool) {
    Pending();
    return {};
}

} // namespace sod::Main
