/*
 * Placement checks, placement itself and both style lookups all answer 0 after calling Pending(),
 * whatever coordinates, tile or style they are given.
 */
#include "features/tileentities/TETeleportationPylon.h"

namespace sod {

int TETeleportationPylon::PlacementPreviewHook_CheckIfCanPlace(int, int, int, int, int, int) {
    Pending();
    return 0;
}

int TETeleportationPylon::PlacementPreviewHook_AfterPlacement(int, int, int, int, int, int) {
    Pending();
    return 0;
}

void TETeleportationPylon::Framing_CheckTile(int, int) {
    Pending();
}

// The tile is not inspected, so different tiles share style 0.
int TETeleportationPylon::GetPylonStyleFromTile(const Tile&) {
    Pending();
    return 0;
}

int TETeleportationPylon::GetPylonItemTypeFromTileStyle(int) {
    Pending();
    return 0;
}

} // namespace sod
