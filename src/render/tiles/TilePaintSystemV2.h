// Which shader pass draws a painted tile, wall or tree.
#pragma once

#include "content/ids/WorldInteractionIDs.h"

namespace sod {

class EffectPass;

/// The lookups give null for no paint. They only read a table, so any thread may use them.
namespace TilePaintSystemV2 {

/// Fills the table. Once, at start-up, after the tile shader has been loaded.
void CreateTileShaders();

/// The style of a tree or a palm is its biome.
EffectPass* GetTileEffect(int tileType, int tileStyle, int paintColor);
EffectPass* GetWallEffect(int wallType, int paintColor);
EffectPass* GetTreeTopEffect(int treeTopIndex, int treeTopStyle, int paintColor);
EffectPass* GetTreeBranchEffect(int treeTopIndex, int treeTopStyle, int paintColor);

} // namespace TilePaintSystemV2

namespace Main {

/// The index of a paint's pass in the tile shader; 0 is the pass that changes nothing.
constexpr int ConvertPaintIdToTileShaderIndex(int paintIndexOnTile, bool isUsedForPaintingGrass,
                                              bool useWallShaderHacks) {
    // The twelve grass passes lie between those of gray and brown.
    constexpr int kGrassPasses = PaintID::PinkPaint;
    constexpr int kWallNegativePass = 43;
    if (paintIndexOnTile == PaintID::IlluminantPaint) {
        return 0;
    }
    if (paintIndexOnTile == PaintID::NegativePaint && useWallShaderHacks) {
        return kWallNegativePass;
    }
    if (paintIndexOnTile >= PaintID::BrownPaint) {
        return paintIndexOnTile + kGrassPasses;
    }
    if (isUsedForPaintingGrass && paintIndexOnTile >= PaintID::RedPaint && paintIndexOnTile <= PaintID::PinkPaint) {
        return paintIndexOnTile + PaintID::GrayPaint;
    }
    return paintIndexOnTile;
}

} // namespace Main

} // namespace sod
