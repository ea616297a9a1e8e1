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

} // namespace sod
