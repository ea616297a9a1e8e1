/*
 * Every method calls Pending() and sets no field of its own. The two yes-or-no methods answer
 * false.
 */
#include "interface/pages/GUIRubbleMaker.h"

namespace sod {

bool GUIRubbleMaker::DrawRubbleModeUI() {
    Pending();
    return {};
}

void GUIRubbleMaker::Close() {
    Pending();
}

// The result is a null pointer, so callers must test it before using the controller item.
GUIControllerItem* GUIRubbleMaker::Navigator() const {
    Pending();
    return {};
}

void GUIRubbleMaker::RefreshOptions() {
    Pending();
}

bool GUIRubbleMaker::IsOver(Vector2) {
    Pending();
    return {};
}

void GUIRubbleMaker::PlayerMenuDisplayToggle() {
    Pending();
}

void GUIRubbleMaker::DrawOverlay() {
    Pending();
}

} // namespace sod
