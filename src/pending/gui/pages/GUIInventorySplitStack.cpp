/*
 * Handles loading, closing and right-click splitting through Pending(), moving no items itself.
 */
#include "gui/pages/GUIInventorySplitStack.h"

namespace sod {

void GUIInventorySplitStack::Close() {
    Pending();
}

void GUIInventorySplitStack::LoadContent(ContentManager&) {
    Pending();
}

void GUIInventorySplitStack::RightClickSplit() {
    Pending();
}

} // namespace sod
