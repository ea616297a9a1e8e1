// The colour of shimmer, which rolls over the world in waves. Positions are in cells.
#pragma once

#include "base/math/Vector4.h"

namespace sod::ShimmerLight {

/// In turns. The crests lean a little, and pass a point once in six seconds.
double WavePhase(float x, float y);
/// From -1 to 1.
float Wave(float x, float y);
/// How far the colour is from its violet toward its pale blue.
float Paleness(float x, float y);
Vector4 BaseColor(float x, float y);

} // namespace sod::ShimmerLight
