#include "render/effects/DyeInitializer.h"

namespace sod {

void DyeInitializer::Load() {
    Pending();
}

} // namespace sod
