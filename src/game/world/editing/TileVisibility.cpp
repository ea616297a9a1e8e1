/*
 * Works out in pixels where a cell shows: the box its tile is drawn in, and whether an active
 * player's view reaches it.
 */
#include "game/world/editing/TileVisibility.h"

#include "content/ids/Limits.h"
#include "content/ids/TileID.h"
#include "game/entities/NPC.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/state/TileSize.h"
#include "game/world/tiles/Tile.h"

namespace sod::WorldGen {

std::optional<Rectangle> GetTileVisualHitbox(int x, int y) {
    const Tile tile = Main::tile(x, y);
    if (!tile.nactive()) {
        return std::nullopt;
    }
    // A palm tree's frameY is used as a sideways shift in pixels.
    const int bend = tile.type() == TileID::PalmTree ? tile.frameY() : 0;
    // A half brick starts 8 pixels lower and is 8 high, so its bottom edge stays put.
    const int missingTop = tile.halfBrick() ? 8 : 0;
    return Rectangle(x * kTileSize + bend, y * kTileSize + missingTop, 16, 16 - missingTop);
}

bool PlayerLOS(int x, int y) {
    const Rectangle cell(x * kTileSize, y * kTileSize, 16, 16);
    for (int slot = 0; slot < Main::maxPlayers; ++slot) {
        const Player& player = Main::player[slot];
        if (!player.active) {
            continue;
        }
        // The view is 1.2 times the stored size, centred on the player: a width of 1920 gives a
        // box 2304 wide that starts 1152 left of the centre.
        const Rectangle view(ToInt(ToDouble(player.Center().X) - NPC::sWidth * 0.6),
                             ToInt(ToDouble(player.Center().Y) - NPC::sHeight * 0.6), ToInt(NPC::sWidth * 1.2),
                             ToInt(NPC::sHeight * 1.2));
        if (view.Intersects(cell)) {
            return true;
        }
    }
    return false;
}

} // namespace sod::WorldGen
