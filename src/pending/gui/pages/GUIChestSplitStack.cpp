#include "gui/pages/GUIChestSplitStack.h"

namespace sod {

void GUIChestSplitStack::Close() {
    Pending();
}

} // namespace sod
