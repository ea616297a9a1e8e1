/*
 * Tells whether a cell is free of tiles and of bodies. The tile test comes first and can be waived
 * with ignoreTiles; players and NPCs block the cell in either case, apart from dead players and
 * ghosts.
 */
#include "base/core/SharedValue.h"
#include "content/ids/Limits.h"
#include "game/entities/NPCPool.h"
#include "game/entities/PlayerPool.h"
#include "game/state/FrameState.h"
#include "game/state/TileSize.h"
#include "game/world/collision/CellWindow.h"
#include "game/world/collision/SolidQueries.h"

namespace sod::Collision {

bool EmptyTile(int i, int j, bool ignoreTiles) {
    if (Main::tile(i, j).active() && !ignoreTiles) {
        return false;
    }
    // Hitboxes are in pixels, so the cell is scaled to match.
    const Rectangle cell(i * kTileSize, j * kTileSize, kTileSize, kTileSize);
    // Read once, so that the bound stays the same for the whole loop.
    const int players = ReadShared(Main::maxActivePlayers);
    for (int slot = 0; slot < players; ++slot) {
        const Player& player = Main::player[slot];
        if (player.active && !player.DeadOrGhost() && cell.Intersects(player.Hitbox())) {
            return false;
        }
    }
    for (int slot = 0; slot < Main::maxNPCs; ++slot) {
        const NPC& npc = Main::npc[slot];
        if (npc.active && cell.Intersects(npc.Hitbox())) {
            return false;
        }
    }
    return true;
}

} // namespace sod::Collision
