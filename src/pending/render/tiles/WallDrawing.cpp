/*
 * Update step for wall drawing, separate from DrawWalls(); it takes no arguments.
 */
#include "render/tiles/WallDrawing.h"

namespace sod {

void WallDrawing::Update() {
    Pending();
}

} // namespace sod
