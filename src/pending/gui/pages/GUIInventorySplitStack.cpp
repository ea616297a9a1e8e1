#include "gui/pages/GUIInventorySplitStack.h"

namespace sod {

void GUIInventorySplitStack::Close() {
    Pending();
}

void GUIInventorySplitStack::LoadContent(ContentManager&) {
    Pending();
}

} // namespace sod
