/*
 * Returns no texture and leaves the effect pass pointer unwritten, so callers must check the
 * texture first.
 */
#include "render/tiles/TileDrawTexture.h"

namespace sod {

Texture2D* GetTileDrawTexture(Tile, int, int, EffectPass*&) {
    Pending();
    return nullptr;
}

} // namespace sod
