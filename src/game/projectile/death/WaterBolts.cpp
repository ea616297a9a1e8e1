// Where a bolt of the sea boss ends, a waterspout rises.
#include "content/ids/DustID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/ProjectilePool.h"
#include "game/entities/views/Shots.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/projectile/death/Deaths.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TileProperties.h"
#include "game/state/TileSize.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldSize.h"
#include "game/world/tiles/Tile.h"

namespace sod {
namespace {

using namespace ProjectileAI;

constexpr float kTicksToGrow = 16;

// Places 36 drops ten degrees apart. Counting from -17 to 18 closes the ring without doubling a
// drop.
void SplashInRing(const Projectile& bolt) {
    constexpr int kDrops = 36;
    // The radius goes by the direction of flight: 0.375 of the width when flying level, 0.75 of
    // the height when falling straight. A bolt at rest has a zero spoke, so its drops start at the
    // centre.
    const Vector2 spoke = bolt.velocity.SafeNormalize({}) * Vector2(bolt.width * 0.5f, bolt.height) * 0.75f;
    for (int drop = 1 - kDrops / 2; drop <= kDrops / 2; ++drop) {
        const Vector2 outward = spoke.RotatedBy(drop * 2 * std::numbers::pi / kDrops);
        Emit(bolt.Center() + outward * 2, {.type = DustID::WaterMagic,
                                           .speed = outward * 2,
                                           .alpha = 100,
                                           .scale = 1.4f,
                                           .pace = 0,
                                           .push = outward,
                                           .noGravity = true,
                                           .noLight = true});
    }
}

/// The first ground or water below.
int FindSurface(int x, int top) {
    // Reads up to 99 rows below top, so the caller must leave that much world beneath it.
    for (int row = top; row < top + 100; ++row) {
        const Tile tile = Main::tile(x, row);
        if (tile.active() && (Main::tileSolid[tile.type()] || tile.liquid() > 0)) {
            return row;
        }
    }
    // With nothing found in a hundred rows, the spout starts 15 rows down, in mid-air.
    return top + 15;
}

void RaiseSpout(const Projectile& bolt, int type, Vector2 at, Vector2 velocity, int damage, int owner, float segments) {
    const int slot = Projectile::NewProjectile(bolt.GetProjectileSource_FromThis(), at, velocity, type, damage, 4,
                                               owner, kTicksToGrow, segments);
    // Marks the new spout to be sent to the other machines.
    Main::projectile[slot].netUpdate = true;
}

} // namespace

bool DieAsWaterBolt(Projectile& bolt) {
    if (bolt.type != ProjectileID::SharknadoBolt) {
        return false;
    }
    SoundEngine::PlaySound(SoundID::NPCKilled, bolt.Center(), 19);
    SplashInRing(bolt);
    // Sound and splash happen on every machine that runs this, but the spout comes from the
    // owner's alone, or there would be several. The bolt still counts as handled.
    if (!IsOwnedHere(bolt)) {
        return true;
    }
    // The lesser spout rises where the bolt ended, set back 30 pixels against its direction. The
    // mighty one looks for the surface below.
    if (WaterBoltView{bolt}.isMighty() < 1) {
        const Vector2 at = bolt.Center() - Vector2(bolt.direction * 30, 4);
        RaiseSpout(bolt, ProjectileID::Sharknado, at, {bolt.direction * -0.01f, 0}, Main::expertMode() ? 25 : 40,
                   bolt.owner, 15);
    } else {
        const int x = Clamp(ToInt(bolt.Center().X) / kTileSize, 10, Main::maxTilesX - 10);
        // The margin of 110 rows leaves room for FindSurface's hundred.
        const int top = Clamp(ToInt(bolt.Center().Y) / kTileSize, 10, Main::maxTilesY - 110);
        // With tiles of 16 pixels, column 100 gives x = 1608, the middle of the tile; y lies a
        // tile and a half above the surface's upper edge.
        RaiseSpout(bolt, ProjectileID::Cthulunado, {x * kTileSize + 8, FindSurface(x, top) * kTileSize - 24}, {},
                   Main::expertMode() ? 50 : 80, Main::myPlayer(), 24);
    }
    return true;
}

} // namespace sod
