// What time has left on the walls of caves: cracks, moss, roots, bones, crystals, and what hangs from their ceilings.
#pragma once

#include "base/math/Vector2.h"

namespace sod {

class LightView;
class SpriteBatch;

/// Draws the part of a mark that lies in the cell, if one does. The marks are the same in every frame.
void DrawWallMark(SpriteBatch& batch, const LightView& light, int x, int y, Vector2 corner);

/// Draws what hangs from the block above the cell, in its shadow.
void DrawCeilingFringe(SpriteBatch& batch, int x, int y, Vector2 corner, Color light);

} // namespace sod
