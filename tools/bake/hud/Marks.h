#pragma once

#include "bake/kit/Family.h"

namespace sod::bake {

void BakeMarks(Tray& tray);

} // namespace sod::bake
