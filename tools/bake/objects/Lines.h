#pragma once

#include "bake/kit/Family.h"
#include "bake/objects/Drawing.h"

namespace sod::bake::objects {

inline constexpr int kPlatformFrames = 27;

/// One cell of a platform: flat with its various ends, or a flight of stairs.
Canvas PlatformCell(const Look& look, int frame);
void BakeTracks(Tray& tray);
void BakeWires(Tray& tray);

} // namespace sod::bake::objects
