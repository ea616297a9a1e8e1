/*
 * Update step for tile drawing, separate from the calls that draw the layers.
 */
#include "render/tiles/TileDrawing.h"

namespace sod {

void TileDrawing::Update() {
    Pending();
}

} // namespace sod
