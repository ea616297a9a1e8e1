// The flashes and flying bones of the last boss's death.
#pragma once

#include "framework/math/Vector2.h"

namespace sod::MoonlordDeathDrama {

void ThrowPieces(Vector2 coreCenter, int dramaSeed);
void AddExplosion(Vector2 spot);
/// Asks for a white flash of that strength this tick.
void RequestLight(float light, Vector2 spot);
void Update();

} // namespace sod::MoonlordDeathDrama
