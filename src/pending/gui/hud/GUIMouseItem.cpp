#include "gui/hud/GUIMouseItem.h"

namespace sod {

bool GUIMouseItem::BeingDragged() const {
    Pending();
    return {};
}

} // namespace sod
