// Where hands and heads are in each frame of a body's sprite sheet, in pixels.
#pragma once

#include "base/core/Array.h"
#include "base/math/Vector2.h"

namespace sod::Main {

inline constexpr Array<Vector2, 20> OffsetsPlayerOnhand{
    Vector2(6, 19), Vector2(5, 10), Vector2(12, 10), Vector2(13, 17), Vector2(12, 19), Vector2(5, 10), Vector2(7, 17),
    Vector2(6, 16), Vector2(6, 16), Vector2(6, 16),  Vector2(6, 17),  Vector2(7, 17),  Vector2(7, 17), Vector2(7, 17),
    Vector2(8, 17), Vector2(9, 16), Vector2(9, 12),  Vector2(8, 17),  Vector2(7, 17),  Vector2(7, 17)};

inline constexpr Array<Vector2, 20> OffsetsPlayerOffhand{
    Vector2(14, 20), Vector2(14, 20), Vector2(14, 20), Vector2(14, 18), Vector2(14, 20),
    Vector2(16, 4),  Vector2(16, 16), Vector2(18, 14), Vector2(18, 14), Vector2(18, 14),
    Vector2(16, 16), Vector2(16, 16), Vector2(16, 16), Vector2(16, 16), Vector2(14, 14),
    Vector2(14, 14), Vector2(12, 14), Vector2(14, 16), Vector2(16, 16), Vector2(16, 16)};

inline constexpr Array<Vector2, 5> OffsetsNPCOffhand{Vector2(14, 34), Vector2(14, 32), Vector2(14, 26), Vector2(14, 22),
                                                     Vector2(14, 18)};

inline constexpr Array<Vector2, 20> OffsetsPlayerHeadgear{
    Vector2(0, 2), Vector2(0, 2), Vector2(0, 2), Vector2(0, 2), Vector2(0, 2), Vector2(0, 2), Vector2(0, 2),
    Vector2(0, 0), Vector2(0, 0), Vector2(0, 0), Vector2(0, 2), Vector2(0, 2), Vector2(0, 2), Vector2(0, 2),
    Vector2(0, 0), Vector2(0, 0), Vector2(0, 0), Vector2(0, 2), Vector2(0, 2), Vector2(0, 2)};

} // namespace sod::Main
