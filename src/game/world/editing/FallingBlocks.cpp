/*
 * Turns loose blocks that have lost their support into falling projectiles.
 * SpawnFallingBlockProjectile tests the cells below and above, picks the projectile, clears the
 * tile and reframes the surroundings. When too many projectiles are in flight it leaves the block
 * standing and notes the cell in the `waiting` map of that world. DropWaitingBlocks later passes
 * such cells to TileFrame again, so their support is judged afresh instead of being taken from the
 * old note.
 */
#include "game/world/editing/FallingBlocks.h"

#include "content/ids/Limits.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/TileSets.h"
#include "framework/services/NetMode.h"
#include "game/entities/Projectile.h"
#include "game/entities/ProjectilePool.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/NetMessage.h"
#include "game/state/PerWorld.h"
#include "game/state/TileSize.h"
#include "game/state/WorldGenScratch.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/framing/TileFrame.h"
#include "game/world/wiring/Wiring.h"

#include <map>

namespace sod::WorldGen {
namespace {

struct FallingKind {
    int tile;
    int projectile;
    int damage = 10;
};

// Sand has no line here because GetSandfallProjData falls back to the sand ball with damage 10 for
// any type it does not find. A new kind of loose block without a line would therefore fall as
// sand. Coins do no damage.
constexpr FallingKind kFallingKinds[] = {
    {TileID::Mud, ProjectileID::MudBall},
    {TileID::Ebonsand, ProjectileID::EbonsandBallFalling},
    {TileID::Pearlsand, ProjectileID::PearlSandBallFalling},
    {TileID::Silt, ProjectileID::SiltBall},
    {TileID::Slush, ProjectileID::SlushBall},
    {TileID::Crimsand, ProjectileID::CrimsandBallFalling},
    {TileID::CopperCoinPile, ProjectileID::CopperCoinsFalling, 0},
    {TileID::SilverCoinPile, ProjectileID::SilverCoinsFalling, 0},
    {TileID::GoldCoinPile, ProjectileID::GoldCoinsFalling, 0},
    {TileID::PlatinumCoinPile, ProjectileID::PlatinumCoinsFalling, 0},
    {TileID::ShellPile, ProjectileID::ShellPileFalling},
};

/// Those that have lost their support and still stand, since too many others are falling, and who has taken it.
PerWorld<std::map<std::pair<int, int>, int>> waiting;

/// As long as this many places are left for shots, none of them takes a falling block's.
bool IsRoomToFall() {
    constexpr int kLeftForShots = 200;
    // One free slot in the front part is enough. With a pool of 1000, the first 800 are searched.
    return !std::ranges::all_of(std::span(Main::projectile).first(Main::maxProjectiles - kLeftForShots),
                                &Projectile::active);
}

/// A client may report the same loose block again before it has seen it go.
bool IsAlreadyFalling(int projType, Vector2 start) {
    constexpr int kLifetime = 3600;
    for (int slot = 0; slot < Main::maxProjectiles; ++slot) {
        const Projectile& block = Main::projectile[slot];
        // A match must be of the same kind and owner, less than 60 ticks from a full lifetime and
        // less than 4 pixels from the start. An older block passing the same place is thus not
        // mistaken for this one.
        if (block.active && block.owner == Main::myPlayer() && block.type == projType &&
            Abs(block.timeLeft - kLifetime) < 60 && block.Distance(start) < 4) {
            return true;
        }
    }
    return false;
}

Projectile& Drop(Vector2 centre, float speed, int projType, int damage) {
    // Whoever brings it down with a drill is not holding it, as one would with a rod.
    constexpr float kFallsByItself = 1;
    return Main::projectile[Projectile::NewProjectile({}, centre, {0.0f, speed}, projType, damage, 0, Main::myPlayer(),
                                                      kFallsByItself)];
}

} // namespace

void GetSandfallProjData(int type, int& projType, int& dmg) {
    const auto found = std::ranges::find(kFallingKinds, type, &FallingKind::tile);
    const FallingKind kind =
        found != std::end(kFallingKinds) ? *found : FallingKind{type, ProjectileID::SandBallFalling};
    projType = kind.projectile;
    dmg = kind.damage;
}

bool BlockBelowMakesSandFall(int i, int j) {
    const Tile below = Main::tile(i, j + 1);
    if (j >= Main::maxTilesY - 1 || !below.IsLoaded()) {
        return false;
    }
    // The block falls if the cell below is empty or switched off, holds a stalactite, or holds a
    // tile that is not solid and has nothing under it either. A plant with ground beneath it
    // therefore still carries the block.
    return !below.nactive() || below.type() == TileID::Stalactite ||
           (!Main::tileSolid[below.type()] && !Main::tile(i, j + 2).nactive());
}

bool AllowsSandfall(Tile tileTopCache) {
    static constexpr Array kAnchored{TileID::PalmTree,    TileID::Dressers,          TileID::Cactus,
                                     TileID::Hellforge,   TileID::DemonAltar,        TileID::HatRack,
                                     TileID::DisplayDoll, TileID::TeleportationPylon};
    const int type = tileTopCache.type();
    // An empty cell above never holds the block back, whatever type it still names.
    return !tileTopCache.active() ||
           !(TileID::Sets::BasicChest[type] || TileID::Sets::BasicChestFake[type] || kAnchored.Contains(type));
}

bool SpawnFallingBlockProjectile(int i, int j, Tile tileCache, Tile tileTopCache, int type) {
    // Every test comes before the first change to the world, so false means that the tile still
    // stands.
    if (Main::NetClientOnly() || !BlockBelowMakesSandFall(i, j) || !AllowsSandfall(tileTopCache)) {
        return false;
    }
    if (!IsRoomToFall()) {
        // A cell that is already waiting keeps its first entry, and so the user first noted for
        // it.
        waiting->emplace(std::pair(i, j), Wiring::CurrentUser);
        return false;
    }
    int projType = 0;
    int damage = 0;
    GetSandfallProjData(type, projType, damage);
    // Must precede the reframing, so that the neighbours see the gap and can react to it.
    tileCache.ClearTile();
    const Vector2 centre(i * kTileSize + 8, j * kTileSize + 8);
    if (!Main::NetHost()) {
        Drop(centre, 0.41f, projType, damage);
        SquareTileFrame(i, j);
        return true;
    }
    // The offset of 2 matches the shift given to a new block below, so a repeated report finds the
    // earlier one. Only the projectile is skipped then; the tile is still cleared and sent to the
    // clients.
    if (!IsAlreadyFalling(projType, centre + Vector2(0, 2))) {
        Projectile& block = Drop(centre, 2.5f, projType, damage);
        block.velocity.Y = 0.5f;
        block.position.Y += 2;
        // Speed and position were changed after the spawn, so they have to be sent again.
        block.netUpdate = true;
    }
    SquareTileFrame(i, j);
    NetMessage::SendTileSquare(-1, i, j);
    ExploitDestroyQueue.emplace_back(i, j);
    ExploitDestroyQueue.emplace_back(i, j - 1);
    return true;
}

void DropWaitingBlocks() {
    // Room is tested anew for each block, since the one before may have taken the last free slot.
    while (!waiting->empty() && IsRoomToFall()) {
        // The entry leaves the map before the reframing, which may put the same cell back;
        // removing it afterwards would lose that new entry.
        const auto next = waiting->extract(waiting->begin());
        // Wiring works on behalf of the remembered user while this block is reframed, not of
        // whoever is current now.
        const ScopedValue user(Wiring::CurrentUser, next.mapped());
        TileFrame(next.key().first, next.key().second);
    }
}

} // namespace sod::WorldGen
