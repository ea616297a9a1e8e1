#include "game/world/editing/Fireworks.h"

#include "content/ids/ProjectileID.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/Projectile.h"
#include "game/entities/ProjectilePool.h"
#include "game/state/GameRandom.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/NetMessage.h"
#include "game/state/TileSize.h"
#include "game/world/editing/TileSources.h"
#include "game/world/tiles/Tile.h"

namespace sod::WorldGen {
namespace {

void Launch(int x, int y, bool fromWiring, Vector2 muzzle, int type, int damage, float knockback) {
    const IEntitySource source = GetProjectileSource_PlayerOrWires(x, y, fromWiring, Main::player[Main::myPlayer()]);
    const int slot = Projectile::NewProjectile(source, Vector2(x * kTileSize, y * kTileSize) + muzzle, Vector2(0, -8),
                                               type, damage, knockback, Main::myPlayer());
    Main::projectile[slot].originatedFromActivableTile = true;
}

} // namespace

void LaunchRocket(int x, int y, bool fromWiring) {
    constexpr int kColourPitch = 40;
    constexpr int kColours = 4;
    const int frameY = Main::tile(x, y).frameY();
    const int top = frameY % kColourPitch == 18 ? y - 1 : y;
    Launch(x, top, fromWiring, Vector2(8, 6), ProjectileID::RocketFireworkRed + frameY / kColourPitch % kColours, 150,
           7);
    Main::tile(x, top).active(false);
    Main::tile(x, top + 1).active(false);
    NetMessage::SendTileSquare(-1, x, top, 1, 2);
}

void LaunchRocketSmall(int x, int y, bool fromWiring) {
    const int left = Main::tile(x, y).frameX() == 18 ? x - 1 : x;
    const int top = Main::tile(left, y).frameY() == 18 ? y - 1 : y;
    Launch(left, top, fromWiring, Vector2(16, 2), ProjectileID::RocketFireworksBoxRed + Main::rand().Next(4), 0, 0);
}

} // namespace sod::WorldGen
