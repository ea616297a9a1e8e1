#include "gui/pages/GUIInventorySplitStack.h"

namespace sod {

void GUIInventorySplitStack::Close() {
    Pending();
}

} // namespace sod
