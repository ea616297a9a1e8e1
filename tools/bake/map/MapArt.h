// The map's pictures, a file for each kind.
#pragma once

#include "bake/kit/Family.h"

namespace sod::bake {

void BakeMapBackdrops(Tray& tray);
void BakeMinimapFrames(Tray& tray);
void BakeMapIcons(Tray& tray);

} // namespace sod::bake
