#pragma once

// What lies between the sky and the biome's layers.

#include "render/sky/BackdropLayers.h"

namespace sod::Main {

/// The indices of `bgAlphaFarBackLayer`: the sets of distant mountains.
namespace MountainSet {
enum : int { Forest1, Desert, Tainted, Ocean, Snow, Crimson, Hallow, Forest2 = 10, Forest3, Forest4, None };
} // namespace MountainSet

/// The far and the near picture of a set; below 0 there is none.
Array<int, 2> MountainPictures(int set);

/// Moves the overcast on by a tick.
void AnimateOvercast();

void DrawBackClouds(const BackdropView& view, float cloudOpacity);

/// From back to front: the overcast, far mountains, middle clouds, the rainbow, near mountains and front clouds.
void DrawSkyBand(const BackdropView& view, float cloudOpacity);

} // namespace sod::Main
