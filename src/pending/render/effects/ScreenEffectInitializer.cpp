/*
 * Load hook for screen effects that takes no arguments and itself registers none.
 */
#include "render/effects/ScreenEffectInitializer.h"

namespace sod {

void Initializers::ScreenEffectInitializer::Load() {
    Pending();
}

} // namespace sod
