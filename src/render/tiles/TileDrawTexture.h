#pragma once

#include "world/tiles/Tile.h"

namespace sod {

class EffectPass;
class Texture2D;

/// The sheet that the cell's tile is drawn from, or null; `pass` receives the effect of its paint.
Texture2D* GetTileDrawTexture(Tile tile, int x, int y, EffectPass*& pass);

} // namespace sod
