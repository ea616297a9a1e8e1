/*
 * Content loading and frame advance for waterfalls, neither changing a member directly.
 */
#include "render/tiles/WaterfallManager.h"

namespace sod {

void WaterfallManager::LoadContent() {
    Pending();
}

void WaterfallManager::UpdateFrame() {
    Pending();
}

} // namespace sod
