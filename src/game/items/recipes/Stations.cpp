#include "game/items/recipes/Stations.h"

#include "content/ids/AllTiles.h"
#include "content/ids/WorldInteractionIDs.h"
#include "game/entities/Player.h"
#include "game/items/recipes/Recipe.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TileSize.h"
#include "game/world/tiles/Tile.h"

namespace sod {
namespace {

/// A cell must hold more than this to count as a pool.
constexpr int kPoolDepth = 200;

/// A better station also serves as the plainer ones.
void NoteStation(Player& player, int type) {
    player.adjTile[type] = true;
    switch (type) {
    case TileID::AdamantiteForge:
        player.adjTile[TileID::Hellforge] = true;
        [[fallthrough]];
    case TileID::Hellforge:
    case TileID::GlassKiln:
        player.adjTile[TileID::Furnaces] = true;
        break;
    case TileID::MythrilAnvil:
        player.adjTile[TileID::Anvils] = true;
        break;
    case TileID::AlchemyTable:
        player.adjTile[TileID::Bottles] = true;
        player.alchemyTable = true;
        [[fallthrough]];
    case TileID::BewitchingTable:
    case TileID::Tables2:
    case TileID::PicnicTable:
        player.adjTile[TileID::Tables] = true;
        break;
    default:
        break;
    }
}

void NoteCell(Player& player, Tile tile) {
    if (tile.active()) {
        NoteStation(player, tile.type());
    }
    if (tile.liquid() > kPoolDepth) {
        player.adjWater |= tile.liquidType() == LiquidID::Water;
        player.adjLava |= tile.liquidType() == LiquidID::Lava;
        player.adjHoney |= tile.liquidType() == LiquidID::Honey;
    }
}

} // namespace

void AdjTiles(Player& player) {
    player.oldAdjTile = std::exchange(player.adjTile, List<bool>(TileID::Count));
    player.oldAdjWater = std::exchange(player.adjWater, false);
    player.oldAdjHoney = std::exchange(player.adjHoney, false);
    player.oldAdjLava = std::exchange(player.adjLava, false);
    player.alchemyTable = false;

    const int rows = player.ateArtisanBread ? 7 : 3;
    const int columns = player.ateArtisanBread ? 8 : 4;
    const int feetRow = ToInt((player.position.Y + player.height) / kTileSize);
    const int centerColumn = ToInt((player.position.X + player.width / 2) / kTileSize);
    for (int y = feetRow - rows; y < feetRow + rows; y++) {
        for (int x = centerColumn - columns; x <= centerColumn + columns; x++) {
            NoteCell(player, Main::tile(x, y));
        }
    }

    const bool changed = player.adjTile != player.oldAdjTile || player.adjWater != player.oldAdjWater ||
                         player.adjHoney != player.oldAdjHoney || player.adjLava != player.oldAdjLava;
    if (Main::playerInventory() && changed) {
        Recipe::FindRecipes();
    }
}

} // namespace sod
