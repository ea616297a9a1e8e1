/*
 * Returns a default Rectangle as the region for coins.
 */
#include "gui/pages/GUICoins.h"

namespace sod {

Rectangle GUICoins::GetRegion() {
    Pending();
    return {};
}

} // namespace sod
