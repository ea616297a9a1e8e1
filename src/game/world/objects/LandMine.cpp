#include "game/world/objects/LandMine.h"

#include "content/ids/ProjectileID.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/Projectile.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/NetMessage.h"
#include "game/state/TileSize.h"
#include "game/world/editing/KillTile.h"
#include "game/world/editing/TileSources.h"

namespace sod::WorldGen {

void ExplodeMine(int i, int j, bool fromWiring) {
    constexpr int kDamage = 250;
    constexpr float kKnockback = 10;
    KillTile(i, j, false, false, true);
    NetMessage::SendTileSquare(-1, i, j);
    Projectile::NewProjectile(GetProjectileSource_PlayerOrWires(i, j, fromWiring, Main::LocalPlayer()),
                              Vector2(i * kTileSize + 8, j * kTileSize + 8), Vector2::Zero, ProjectileID::Landmine,
                              kDamage, kKnockback, Main::myPlayer());
}

} // namespace sod::WorldGen
