/*
 * Judges a cut by the cell below first, then by the frame of a pumpkin.
 */
#include "game/world/editing/CanCutTile.h"

#include "content/ids/TileID.h"
#include "game/world/tiles/Tile.h"

namespace sod::WorldGen {

bool CanCutTile(int x, int y, TileCuttingContext) {
    constexpr int kRipePumpkinFrameX = 144;
    const Tile tile = Main::tile(x, y);
    const Tile below = Main::tile(x, y + 1);
    if (!below.IsLoaded() || Array{TileID::ClayPot, TileID::PlanterBox, TileID::RockGolemHead}.Contains(below.type())) {
        return false;
    }
    // Pumpkins pass from frameX 144 on, so 126 is refused; other types pass whatever their frame.
    return tile.type() != TileID::Pumpkins || tile.frameX() >= kRipePumpkinFrameX;
}

} // namespace sod::WorldGen
