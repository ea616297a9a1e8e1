#pragma once

#include "interface/widgets/Panel_Layout.h"

namespace sod {

class SpriteBatch;

namespace GUIProgressBar {

/// A frame whose window is filled to `value`, from 0 to 1.
void Draw(const ProgressBar_Layout& layout, float value);
/// The game's colour bar, which is 9 pixels wider than its fill.
void DrawColourBar(SpriteBatch& spriteBatch, Vector2 corner, int width, float value, Color back, Color filled);
/// The flat fill alone.
void DrawFilling2(SpriteBatch& spriteBatch, Vector2 topLeft, int height, int completedWidth, int totalWidth,
                  Color filled, Color separator, Color empty);

} // namespace GUIProgressBar
} // namespace sod
