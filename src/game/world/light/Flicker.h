#pragma once

#include "game/world/light/Flashes.h"

namespace sod {

class LightMap;

/// Lets light that flashes come and go softly.
class Flicker {
public:
    /// The new light is about to take the place of the last. The corners are where in the world each begins.
    void Calm(LightMap& light, Point corner, const LightMap& last, Point lastCorner);

private:
    ViewMemory<FlashCount> _flashes;
};

} // namespace sod
