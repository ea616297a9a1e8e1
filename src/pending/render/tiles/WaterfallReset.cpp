/*
 * Reset hook for waterfalls, which takes no arguments and clears no member directly.
 */
#include "render/tiles/WaterfallManager.h"

namespace sod {

void WaterfallManager::Reset() {
    Pending();
}

} // namespace sod
