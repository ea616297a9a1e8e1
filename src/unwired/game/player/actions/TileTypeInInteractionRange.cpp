/*
 * Scans the tiles around the player's box, out to the reach that the settings give, and stops at
 * the first match.
 */
#include "unwired/game/player/actions/TileTypeInInteractionRange.h"

#include "game/entities/Player.h"
#include "game/world/tiles/Tile.h"

namespace sod {

bool IsTileTypeInInteractionRange(const Player& player, int targetTileType, TileReachCheckSettings settings) {
    Point reach;
    settings.GetRanges(player, reach.X, reach.Y);
    const Point first = player.TopLeft().ToTileCoordinates();
    const Point last = player.BottomRight().ToTileCoordinates();
    // A reach of 5 covers four tiles beyond the box to the left, right and top, but three below.
    for (int x = first.X - reach.X + 1; x < last.X + reach.X; ++x) {
        for (int y = first.Y - reach.Y + 1; y < last.Y + reach.Y - 1; ++y) {
            if (Main::tile(x, y).active() && Main::tile(x, y).type() == targetTileType) {
                return true;
            }
        }
    }
    return false;
}

} // namespace sod
