// A thrown cloud of powder, seen only as one burst of dust, that changes the tiles it drifts over.

#include "content/ids/DustID.h"
#include "content/ids/ProjectileSets.h"
#include "content/ids/TileSets.h"
#include "content/ids/WorldInteractionIDs.h"
#include "framework/services/NetMode.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/CellsUnder.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/state/NetMessage.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldSize.h"
#include "game/world/framing/TileFrame.h"
#include "game/world/growth/Trees.h"
#include "game/world/hardmode/Conversion.h"
#include "game/world/tiles/Tile.h"

namespace sod::ProjectileAI {
namespace {

// Age is compared with this by equality after it has been raised, so the cloud ends in its 180th
// step at the latest. Fertilizer can end sooner, once it has slowed down.
constexpr int kLifeSteps = 180;

struct Cloud {
    Projectile& powder;

    float& age() const { return powder.ai[0]; }
    float& hasBurst() const { return powder.ai[1]; }
};

// Marks a type that needs no change. It is negative because zero is itself a tile type.
constexpr int kAlreadyPure = -1;
// Maps each tainted tile type to its pure one, so Ebonstone and Crimstone both give Stone. A type
// that isn't listed gets kAlreadyPure and is left alone.
constexpr auto kPureTile = TileID::Sets::Factory.CreateGroupedSet<int>(
    kAlreadyPure, {
                      {TileID::Grass, {TileID::CorruptGrass, TileID::CrimsonGrass}},
                      {TileID::Stone, {TileID::Ebonstone, TileID::Crimstone}},
                      {TileID::Sand, {TileID::Ebonsand, TileID::Crimsand}},
                      {TileID::IceBlock, {TileID::CorruptIce, TileID::FleshIce}},
                      {TileID::Sandstone, {TileID::CorruptSandstone, TileID::CrimsonSandstone}},
                      {TileID::HardenedSand, {TileID::CorruptHardenedSand, TileID::CrimsonHardenedSand}},
                      {TileID::JungleGrass, {TileID::CorruptJungleGrass, TileID::CrimsonJungleGrass}},
                  });

// Swaps the type in place by way of kPureTile. A second pass over the same tile does nothing, as
// the pure types are not keys of the table.
void Purify(int x, int y) {
    Tile tile = Main::tile(x, y);
    const int pure = kPureTile[tile.type()];
    if (pure == kAlreadyPure) {
        return;
    }

    tile.type(pure);
    WorldGen::SquareTileFrame(x, y);
    // This runs only where the powder is owned, so an owner who is a client has to report the new
    // tile itself.
    if (Main::NetClient()) {
        NetMessage::SendTileSquare(-1, x, y);
    }
}

void Corrupt(int x, int y) {
    WorldGen::Convert(x, y, BiomeConversionID::Corruption, 1);
}

void TurnCrimson(int x, int y) {
    WorldGen::Convert(x, y, BiomeConversionID::Crimson, 1);
}

void Fertilize(int x, int y) {
    if (!TileID::Sets::CommonSapling[Main::tile(x, y).type()]) {
        return;
    }

    // With a surface at 300 this is row 299: a sapling there is tried with false as the last
    // argument, and one in row 300 with true.
    const int lastSurfaceRow = ToInt(Main::worldSurface) - 1;
    // An upside-down world grows its surface trees underground.
    if (Main::remixWorld && y >= lastSurfaceRow && y < Main::maxTilesY - 20) {
        // This is an extra try, not a replacement: the usual call below still follows.
        WorldGen::AttemptToGrowTreeFromSapling(x, y, false);
    }
    WorldGen::AttemptToGrowTreeFromSapling(x, y, y > lastSurfaceRow);
}

struct PowderKind {
    int dust;
    void (*treat)(int x, int y);
};

// A type that isn't listed counts as purification powder.
constexpr auto kPowders = ProjectileID::Sets::Factory.CreateGroupedSet<PowderKind>(
    {DustID::PurePowder, Purify}, {
                                      {{DustID::VilePowder, Corrupt}, {ProjectileID::VilePowder}},
                                      {{DustID::ViciousPowder, TurnCrimson}, {ProjectileID::ViciousPowder}},
                                      {{DustID::Dirt, Fertilize}, {ProjectileID::Fertilizer}},
                                  });

void Burst(const Projectile& powder) {
    const DustLook look{.type = kPowders[powder.type].dust, .speed = powder.velocity, .alpha = 50};
    if (powder.type != ProjectileID::Fertilizer) {
        Emit(30, powder, look);
        return;
    }

    // Two grains in three drift with the cloud; the third is tossed up and falls.
    for (int i = 0; i < 40; i++) {
        Dust& grain = Emit(powder, look);
        // Of the 40 grains, the 14 whose index divides by three fall, and 26 drift.
        grain.noGravity = i % 3 != 0;
        if (grain.noGravity) {
            grain.scale *= 1.75f;
            grain.velocity += powder.velocity * 0.65f;
        } else {
            grain.scale *= 1.25f;
            grain.velocity = grain.velocity / 2 - Vector2(0, 2.2f);
        }
    }
}

void TreatTiles(const Projectile& powder) {
    ForEachCellUnder(powder, 0, [treat = kPowders[powder.type].treat](int x, int y) {
        // An empty cell is skipped before its type is looked at, so the treatments may take it
        // that there is a tile.
        if (Main::tile(x, y).active()) {
            treat(x, y);
        }
    });
}

} // namespace

void AI_006(Projectile& projectile) {
    const Cloud cloud{projectile};
    const bool fertilizer = projectile.type == ProjectileID::Fertilizer;

    projectile.velocity *= 0.95f;
    // Kill does not leave the function, so the last step can still treat tiles.
    if (++cloud.age() == kLifeSteps) {
        projectile.Kill();
    }
    if (FirstTime(cloud.hasBurst())) {
        Burst(projectile);
    }

    // Fertilizer is applied by the machine that runs the world, the other powders by their
    // owner's, so that one machine alone makes the change.
    if (fertilizer ? Main::LogicHost() : IsOwnedHere(projectile)) {
        TreatTiles(projectile);
    }
    // Thrown at a speed of 4 and losing a twentieth per step, fertilizer drops below 0.5 in its
    // 41st step.
    if (fertilizer && projectile.velocity.Length() < 0.5f) {
        projectile.Kill();
    }
}

} // namespace sod::ProjectileAI
