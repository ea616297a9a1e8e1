// The veils that some bosses and afflictions draw over the screen.
#pragma once

namespace sod {

class SpriteBatch;

namespace ScreenDarkness {

void Update();

void DrawBack(SpriteBatch& spriteBatch);
void DrawFront(SpriteBatch& spriteBatch);
} // namespace ScreenDarkness

namespace ScreenObstruction {

void Update();

void Draw(SpriteBatch& spriteBatch);
} // namespace ScreenObstruction

} // namespace sod
