#pragma once

#include "bake/kit/Family.h"

namespace sod::bake {

/// Rings of fire and light, the rainbow, and what covers all but a hole of the view.
void BakeHalos(Tray& tray);

} // namespace sod::bake
