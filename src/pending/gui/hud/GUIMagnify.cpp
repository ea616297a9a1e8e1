#include "gui/hud/GUIMagnify.h"

namespace sod {

void GUIMagnify::Draw() {
    Pending();
}

} // namespace sod
