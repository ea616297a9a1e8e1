#pragma once

#include "content/ids/AllGores.h"
#include "content/ids/SetFactory.h"

namespace sod::GoreID::Sets {

inline constexpr SetFactory<Count> Factory;

/// 0 ordinary, 1 sail, 2 smoke, 3 leaf, 4 floor cloud, 5 airborne cloud, 6 fog, 7 bunny sparks.
extern const Array<int, Count> SpecialAI;
/// The time that a sticky piece loses each tick.
extern const Array<int, Count> DisappearSpeed;
/// The transparency that a piece gains each tick once its time is up.
extern const Array<int, Count> DisappearSpeedAlpha;

} // namespace sod::GoreID::Sets
