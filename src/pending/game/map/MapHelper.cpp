/*
 * Numbers map lookups in fixed-size blocks, one per tile type.
 */
#include "game/map/MapHelper.h"

namespace sod {

namespace {

// Both formulas below use this stride, so options must stay within 0 to 11.
constexpr int kMostOptions = 12;

} // namespace

int MapHelper::LookupCount() {
    Pending();
    return 1 + TileID::Count * kMostOptions;
}

int MapHelper::TileToLookup(int tileType, int option) {
    Pending();
    // Tile 2 with option 3 gives 1 + 24 + 3 = 28; index 0 is left out of the tile blocks.
    return 1 + tileType * kMostOptions + option;
}

void MapHelper::GetTileBaseOption(int, int, int, int, int& option) {
    Pending();
    option = 0;
}

void MapHelper::Initialize() {
    Pending();
}

void MapHelper::ResetMapData() {
    Pending();
}

} // namespace sod
