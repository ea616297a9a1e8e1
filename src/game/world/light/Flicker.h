#pragma once

#include "base/math/Point.h"

#include <cstdint>

namespace sod {

class LightMap;

/// In a shared game, others can make the lamps flicker. More than three flashes a second can set off a fit in whoever
/// is prone to it, so such light comes and goes softly.
class Flicker {
public:
    /// The new light is about to take the place of the last. The corners are where in the world each begins.
    void Calm(LightMap& light, Point corner, const LightMap& last, Point lastCorner);

private:
    /// Whether most of what changed last grew brighter.
    bool _grewBrighter = false;
    /// A bit for each new light, the latest lowest: whether it went back on the one before.
    std::uint32_t _turns = 0;
};

} // namespace sod
