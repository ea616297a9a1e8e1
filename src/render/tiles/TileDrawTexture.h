// The sheets that tiles, walls and trees are drawn from, and the passes of their paint. Any drawing thread may ask.
#pragma once

#include "game/world/tiles/Tile.h"

namespace sod {

class EffectPass;
class Texture2D;

// Loaded if need be; null when the game has no such image.
Texture2D* TileSheet(int type);
Texture2D* WallSheet(int type);

/// The sheet that the cell's tile is drawn from, or null; `pass` receives the effect of its paint.
Texture2D* GetTileDrawTexture(Tile tile, int x, int y, EffectPass*& pass);
/// The same as if the tile had another paint.
Texture2D* GetTileDrawTexture(Tile tile, int x, int y, EffectPass*& pass, int paintOverride);

Texture2D* GetTreeTopTexture(int treeTextureIndex, int treeTextureStyle, int tileColor, EffectPass*& pass);
Texture2D* GetTreeBranchTexture(int treeTextureIndex, int treeTextureStyle, int tileColor, EffectPass*& pass);

/// Whether a mature herb of this style is in bloom now.
bool IsAlchemyPlantHarvestable(int style);

/// Which of the two tile layers a type is drawn in.
bool IsTileDrawLayerSolid(int typeCache);

// The look that a tree takes from the ground at (x, y); -1 is the plain forest's.
int GetTreeVariant(int x, int y);
/// The same for the tree that a cell belongs to.
int GetTreeBiome(int tileX, int tileY, int tileFrameX, int tileFrameY);

/// Palms: 0 to 3 by the sand, and 4 more in an oasis.
int GetPalmTreeVariant(int x, int y);
int GetPalmTreeBiome(int tileX, int tileY);

} // namespace sod
