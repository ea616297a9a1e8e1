#pragma once

#include "base/math/Color.h"
#include "base/math/Vector2.h"

namespace sod {

/// From its edge to its core.
struct BeamColors {
    Color edge, body, core;
};

/// Draws the stretch that a beam has come as one bright line, which soon goes out. It flares where it begins, and
/// bursts where it ends. A stretch that begins where another has just ended goes on with it.
void ShowBeam(Vector2 from, Vector2 to, const BeamColors& colors);

} // namespace sod
