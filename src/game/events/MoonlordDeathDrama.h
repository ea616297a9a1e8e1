// The flashes and flying bones of the last boss's death.
#pragma once

#include "base/math/Vector2.h"

namespace sod {
class SpriteBatch;
}

namespace sod::MoonlordDeathDrama {

void ThrowPieces(Vector2 coreCenter, int dramaSeed);
void AddExplosion(Vector2 spot);
/// Asks for a white flash of that strength this tick.
void RequestLight(float light, Vector2 spot);
void Update();

void DrawPieces(SpriteBatch& spriteBatch);
void DrawExplosions(SpriteBatch& spriteBatch);
void DrawWhite(SpriteBatch& spriteBatch);
} // namespace sod::MoonlordDeathDrama
