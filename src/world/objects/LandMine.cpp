/*
 * Sets off a land mine: the tile is removed first, the change is then sent over the network, and a
 * projectile carrying the damage appears where the mine was.
 */
#include "world/objects/LandMine.h"

#include "game/state/LocalUserGameState.h"
#include "net/NetMessage.h"
#include "player/PlayerPool.h"
#include "projectile/Projectile.h"
#include "world/editing/KillTile.h"
#include "world/editing/TileSources.h"

namespace sod::WorldGen {

void ExplodeMine(int i, int j, bool fromWiring) {
    constexpr int kDamage = 250;
    constexpr float kKnockback = 10;
    KillTile(i, j, false, false, true);
    NetMessage::SendTileSquare(-1, i, j);
    // A cell is 16 units wide, so adding 8 centres the blast: cell (10, 20) gives (168, 328).
    Projectile::NewProjectile(GetProjectileSource_PlayerOrWires(i, j, fromWiring, Main::LocalPlayer()),
                              Vector2(i * 16 + 8, j * 16 + 8), Vector2::Zero, ProjectileID::Landmine, kDamage,
                              kKnockback, Main::myPlayer());
}

} // namespace sod::WorldGen
