// What a world of the harder special kind adds to deaths.
#include "content/ids/ProjectileID.h"
#include "content/ids/TileID.h"
#include "framework/services/NetMode.h"
#include "game/entities/ProjectilePool.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/projectile/death/Deaths.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/NetMessage.h"
#include "game/state/WorldSize.h"
#include "game/world/editing/PlaceTile.h"
#include "game/world/tiles/Tile.h"

namespace sod {

using namespace ProjectileAI;

// Does nothing on the owner's machine. Elsewhere the bomb is prepared first, so that Damage works
// with the state of the blast.
void TryGettingHitByOtherPlayersExplosives(Projectile& explosive) {
    if (!IsOwnedHere(explosive)) {
        explosive.PrepareBombToBlow();
        explosive.Damage();
    }
}

void SpawnWebs(const Projectile& spit) {
    constexpr int kReach = 6;
    constexpr int kRadiusSquared = 35;
    const Point middle = spit.Center().ToTileCoordinates();
    for (int x = Max(middle.X - kReach, 1); x < Min(middle.X + kReach, Main::maxTilesX - 1); x++) {
        for (int y = Max(middle.Y - kReach, 1); y < Min(middle.Y + kReach, Main::maxTilesY - 1); y++) {
            const int dx = x - middle.X;
            const int dy = y - middle.Y;
            // No tile with dx = -6 passes, as 36 > 35, so the patch reaches 5 tiles each way: (5,
            // 3) with 34 is in, (5, 4) with 41 is out. Tiles already there stay, and about one
            // free place in five is left open.
            if (Main::tile(x, y).active() || OneIn(5) || dx * dx + dy * dy > kRadiusSquared) {
                continue;
            }
            WorldGen::PlaceTile(x, y, TileID::Cobweb);
            // The web may not have been placed, so the tile is read again before it is sent.
            if (Main::NetHost() && Main::tile(x, y).active()) {
                NetMessage::SendTileSquare(-1, x, y);
            }
        }
    }
}

void BoulderExplosion(const Projectile& boulder) {
    constexpr int kLife = 300;
    const int count = Main::rand().Next(2, 5);
    for (int i = 0; i < count; i++) {
        // Half a turn upwards: x from -0.5 to 0.5, y from -0.5 to 0, then stretched to a speed of
        // 8.
        const Vector2 way(Main::rand().NextFloat() - 0.5f, Main::rand().NextFloat() * -0.5f);
        const int slot =
            Projectile::NewProjectile(boulder.GetProjectileSource_FromThis(), boulder.Center(), WithLength(way, 8),
                                      ProjectileID::MiniBoulder, ToInt(boulder.damage * 0.75), 0, Main::myPlayer());
        Main::projectile[slot].timeLeft = kLife;
    }
}

} // namespace sod
