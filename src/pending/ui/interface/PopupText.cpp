/*
 * Creates and updates floating texts. Each creation overload returns -1, the scale is fixed at 1
 * and value names are empty.
 */
#include "ui/interface/PopupText.h"

#include "common/core/Pending.h"

namespace sod {

// Callers must check for -1 before indexing with the result, since no text slot is assigned.
int PopupText::NewText(const AdvancedPopupRequest&, Vector2) {
    Pending();
    return -1;
}

int PopupText::NewText(PopupTextContext, int, Vector2, bool) {
    Pending();
    return -1;
}

// The item is only referenced, not copied, and its stack or name is not read.
int PopupText::NewText(PopupTextContext, const Item&, int, bool, bool) {
    Pending();
    return -1;
}

void PopupText::AssignAsSonarText(int) {
    Pending();
}

void PopupText::ClearSonarText() {
    Pending();
}

void PopupText::UpdateItemText() {
    Pending();
}

float PopupText::TargetScale() {
    Pending();
    // Equal to 1 on each call, so it does not depend on the number of texts.
    return 1;
}

std::string PopupText::ValueToName(std::int64_t) {
    Pending();
    return {};
}

} // namespace sod
