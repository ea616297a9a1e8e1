#pragma once

#include "game/world/tiles/Tile.h"

namespace sod {

enum class TreeTypes {
    None,
    Forest,
    Corrupt,
    Mushroom,
    Crimson,
    Jungle,
    Snow,
    Hallowed,
    Palm,
    PalmCrimson,
    PalmCorrupt,
    PalmHallowed,
    Ash,
};

namespace WorldGen {

/// Finds the crown of the tree top or branch at (i, j) from the ground under column i + xoffset; false without ground.
using GetTreeFoliageDataMethod = bool (*)(int i, int j, int xoffset, int& treeFrame, int& treeStyle, int& floorY,
                                          int& topTextureFrameWidth, int& topTextureFrameHeight);

bool GetCommonTreeFoliageData(int i, int j, int xoffset, int& treeFrame, int& treeStyle, int& floorY,
                              int& topTextureFrameWidth, int& topTextureFrameHeight);
bool GetGemTreeFoliageData(int i, int j, int xoffset, int& treeFrame, int& treeStyle, int& floorY,
                           int& topTextureFrameWidth, int& topTextureFrameHeight);
bool GetVanityTreeFoliageData(int i, int j, int xoffset, int& treeFrame, int& treeStyle, int& floorY,
                              int& topTextureFrameWidth, int& topTextureFrameHeight);
bool GetAshTreeFoliageData(int i, int j, int xoffset, int& treeFrame, int& treeStyle, int& floorY,
                           int& topTextureFrameWidth, int& topTextureFrameHeight);

/// The crown style of hallowed trees, which follows the hallow's backdrop.
int GetHollowTreeFoliageStyle();
/// Whether hallowed trees come in six colours rather than three.
bool HallowHasManyColours();
/// How many frames along its sheet the crown of a hallowed tree in that column lies.
int HallowTreeFrameOffset(int x);
/// Which of the three variants a leafy top or branch shows.
int GetTreeFrame(Tile t);
/// The kind of tree that grows on a type of ground.
TreeTypes GetTreeType(int tileType);
/// The ground cell under the trunk of the tree that (i, j) belongs to.
void GetTreeBottom(int i, int j, int& x, int& y);
bool IsThisAMushroomTree(int i, int j);
bool IsTileALeafyTreeTop(int i, int j);

/// Showers leaves down the tree that has just grown at (x, y), on every machine.
void TreeGrowFXCheck(int x, int y);
/// The gore that a tree sheds (`passStyle`, -1 for none), given its highest cell and the ground `t`.
void GetTreeLeaf(int x, Tile topTile, Tile t, int& treeHeight, int& treeFrame, int& passStyle);
void TreeGrowFX(int x, int y, int height, int treeGore, bool hitTree = false);
void TreeGrowFX_AshShake(int x, int y, int height, bool hitTree);

} // namespace WorldGen
} // namespace sod
