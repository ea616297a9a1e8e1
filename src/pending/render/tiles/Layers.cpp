/*
 * Layer hooks for tiles, walls, waterfalls, liquids, wires and black areas. Tile drawing is split
 * into a step before, the drawing itself and a step after, which share three flags. None of these
 * hooks draws directly.
 */
#include "render/tiles/BlackTiles.h"
#include "render/tiles/LiquidLayer.h"
#include "render/tiles/WallDrawing.h"
#include "render/tiles/WaterfallManager.h"
#include "render/tiles/WireLayer.h"

namespace sod {

// Takes the same three leading flags as Draw() and PostDrawTiles(), so a caller should pass
// matching values to all three.
void TileDrawing::PreDrawTiles(bool, bool, bool) {
    Pending();
}
void TileDrawing::Draw(bool, bool, bool, int) {
    Pending();
}
void TileDrawing::PostDrawTiles(bool, bool, bool) {
    Pending();
}
void TileDrawing::PreparePaintForTilesOnScreen() {
    Pending();
}
void WallDrawing::DrawWalls() {
    Pending();
}
// Finding is separate from WaterfallManager::Draw(), which gets only a sprite batch and no list of
// falls.
void WaterfallManager::FindWaterfalls(bool) {
    Pending();
}
void WaterfallManager::Draw(SpriteBatch&) {
    Pending();
}
void Main::DrawWaters(bool) {
    Pending();
}
void Main::DrawWires() {
    Pending();
}
void Main::DrawBlack(bool) {
    Pending();
}
int Main::CalculateWaterStyle(bool) {
    Pending();
    // Style 0 for either value of the flag.
    return 0;
}

} // namespace sod
