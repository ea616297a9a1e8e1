/*
 * Reports no drag and no held item; BeginDrag and DisableDrag do not change either answer.
 */
#include "gui/hud/GUIMouseItem.h"

namespace sod {

bool GUIMouseItem::BeingDragged() const {
    Pending();
    return {};
}

bool GUIMouseItem::HoldingItem() const {
    Pending();
    return {};
}

void GUIMouseItem::BeginDrag(bool) {
    Pending();
}

void GUIMouseItem::DisableDrag() {
    Pending();
}

} // namespace sod
