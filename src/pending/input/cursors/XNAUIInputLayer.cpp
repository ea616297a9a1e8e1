/*
 * Returns null for both the UI and world cursors, so callers must check them; the custom text
 * alpha is 0 whatever the two inputs are.
 */
#include "input/cursors/XNAUIInputLayer.h"

namespace sod {

void XNAUIInputLayer::Update(float) {
    Pending();
}

Cursor* XNAUIInputLayer::GetUICursor() {
    Pending();
    return nullptr;
}

Cursor* XNAUIInputLayer::GetWorldCursor() {
    Pending();
    return nullptr;
}

float XNAUIInputLayer::UITextAlphaCustom(float, float) {
    Pending();
    return {};
}

void XNAUIInputLayer::CaptureUICrusorDrag(int) {
    Pending();
}

void XNAUIInputLayer::ResetTimeWithoutCursor() {
    Pending();
}

} // namespace sod
