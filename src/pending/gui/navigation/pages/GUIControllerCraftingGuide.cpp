/*
 * Handles a scroll offset refresh by calling Pending().
 */
#include "gui/navigation/pages/GUIControllerCraftingGuide.h"

namespace sod {

void GUIControllerCraftingGuide::RefreshScrollOffset() {
    Pending();
}

} // namespace sod
