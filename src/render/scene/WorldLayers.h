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

} // namespace sod::Main
