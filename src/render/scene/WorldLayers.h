#pragma once

// The world between its backdrop and its interface, from back to front.

namespace sod::Main {

/// Moves each layer's scene position when the layer is due, or has drifted out of its margin.
void RunLayerSchedule();

/// Draws every layer of the world. Expects the main batch to be open, and closes it.
void DrawWorld();

// The middle layers, which captures draw too. They expect the main batch to be open and leave it so, but for the last
// three, which expect it closed.
void DoDraw_WallsTilesNPCs();
void DoDraw_WallsAndBlacks();
void DoDraw_Tiles_NonSolid();
void DoDraw_Waterfalls();
void DoDraw_DrawNPCsBehindTiles();
void DoDraw_Tiles_Solid();
void DoDraw_DrawNPCsOverTiles();

void DrawTiles(bool solidLayer, bool forRenderTargets, bool intoRenderTargets, int waterStyleOverride = -1);
void DrawWalls();

/// The pass of the tile shader that shows a paint.
constexpr int ConvertPaintIdToTileShaderIndex(int paintIndexOnTile, bool isUsedForPaintingGrass,
                                              bool useWallShaderHacks) {
    constexpr int kNegativeWallPass = 43;
    if (paintIndexOnTile == PaintID::IlluminantPaint) {
        return 0;
    }
    if (paintIndexOnTile == PaintID::NegativePaint && useWallShaderHacks) {
        return kNegativeWallPass;
    }
    if (paintIndexOnTile >= PaintID::BrownPaint) {
        return paintIndexOnTile + 12;
    }
    const bool isPlainHue = paintIndexOnTile >= PaintID::RedPaint && paintIndexOnTile <= PaintID::PinkPaint;
    return isPlainHue && isUsedForPaintingGrass ? paintIndexOnTile + 27 : paintIndexOnTile;
}

} // namespace sod::Main
