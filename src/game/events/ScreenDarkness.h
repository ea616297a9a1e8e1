// The veils that some bosses and afflictions draw over the screen.
#pragma once

#include "base/math/Color.h"

namespace sod {

class SpriteBatch;

namespace ScreenDarkness {

inline float screenObstruction = 0;
inline Color frontColor{0, 0, 120};

void Update();

void DrawBack(SpriteBatch& spriteBatch);
void DrawFront(SpriteBatch& spriteBatch);
} // namespace ScreenDarkness

namespace ScreenObstruction {

inline float screenObstruction = 0;

void Update();

void Draw(SpriteBatch& spriteBatch);
} // namespace ScreenObstruction

} // namespace sod
