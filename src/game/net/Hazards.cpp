#include "game/net/Hazards.h"

#include "base/utils/AnyOf.h"
#include "content/ids/TileSets.h"
#include "game/net/Reach.h"
#include "game/net/messages/Message.h"
#include "game/state/TileProperties.h"
#include "game/state/TileSize.h"
#include "game/world/tiles/Tile.h"

namespace sod::Netplay {
namespace {

bool IsTrap(int type) {
    return TileID::Sets::Boulders[type] ||
           IsAnyOf(type, {TileID::TNTBarrel, TileID::Explosives, TileID::LandMine, TileID::BeeHive,
                          TileID::AntlionLarva, TileID::Traps, TileID::GeyserTrap});
}

bool IsTrapAt(int x, int y) {
    const Tile tile = Main::tile(x, y);
    return tile.active() && IsTrap(tile.type());
}

} // namespace

bool CanLay(int client, int tileType, Point cell) {
    if (IsTrap(tileType) || TileID::Sets::TouchDamageImmediate[tileType] > 0) {
        return IsBeside(client, cell.ToWorldCoordinates());
    }
    // A gun shoots sand.
    return TileID::Sets::Falling[tileType] ? CanKnockOff(client, cell) : CanChange(client, cell);
}

bool CanSpring(int client, Point cell) {
    return !(IsTrapAt(cell.X, cell.Y) || IsTrapAt(cell.X, cell.Y - 1)) || CanKnockOff(client, cell);
}

bool ComesInSquares(int tileType) {
    const bool grows = TileID::Sets::IsATreeTrunk[tileType] || TileID::Sets::TileCutIgnore::Regrowth[tileType];
    const bool isPlain = !Main::tileFrameImportant[tileType] && !TileID::Sets::Falling[tileType] &&
                         TileID::Sets::TouchDamageImmediate[tileType] == 0;
    return grows || isPlain || NetMessage::ComesAsCells(tileType);
}

} // namespace sod::Netplay
