/*
 * Handles closing and right-click splitting through Pending(), moving no items itself.
 */
#include "gui/pages/GUIChestSplitStack.h"

namespace sod {

void GUIChestSplitStack::Close() {
    Pending();
}

void GUIChestSplitStack::RightClickSplit() {
    Pending();
}

} // namespace sod
