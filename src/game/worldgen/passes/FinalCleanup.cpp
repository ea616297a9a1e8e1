// The last pass: loose blocks, stray liquid and the finish of the special worlds.
#include "base/core/SharedValue.h"
#include "base/utils/AnyOf.h"
#include "content/ids/TileSets.h"
#include "content/ids/WallID.h"
#include "game/state/TileProperties.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldSize.h"
#include "game/texts/Lang.h"
#include "game/time/DawnAndDusk.h"
#include "game/world/editing/KillTile.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/framing/TileFrame.h"
#include "game/world/growth/OceanDepths.h"
#include "game/world/tiles/Cells.h"
#include "game/world/tiles/Tile.h"
#include "game/worldgen/GenVars.h"
#include "game/worldgen/biomes/ShimmerLake.h"
#include "game/worldgen/generation/BrokenObjects.h"
#include "game/worldgen/generation/Scans.h"
#include "game/worldgen/generation/WallHoles.h"
#include "game/worldgen/passes/StandardPasses.h"
#include "game/worldgen/pipeline/ClearWorld.h"
#include "game/worldgen/pipeline/GameConfiguration.h"
#include "game/worldgen/pipeline/GenerationProgress.h"
#include "game/worldgen/special/SpecialWorlds.h"

namespace sod::WorldGen {

namespace {

/// The block that takes the place of one that would fall, or nothing for any other type.
std::optional<int> HardenedForm(int type) {
    switch (type) {
    case TileID::Sand:
        return TileID::HardenedSand;
    case TileID::Ebonsand:
        return TileID::CorruptHardenedSand;
    case TileID::Crimsand:
        return TileID::CrimsonHardenedSand;
    case TileID::Slush:
        return TileID::SnowBlock;
    case TileID::Silt:
        return TileID::Stone;
    default:
        return std::nullopt;
    }
}

// Platforms and other blocks that are solid only on top do not count. The answer follows the
// tileSolid table, which the pass changes while it runs.
bool IsGround(int x, int y) {
    return Main::tile(x, y).active() && Main::tileSolid[Main::tile(x, y).type()] &&
           !Main::tileSolidTop[Main::tile(x, y).type()];
}

// Fills the gap below a loose block with up to ten more of its kind. A gap of 3 is filled down to
// the ground; a gap of 12 gets ten blocks and then a hardened one to carry them.
void PourColumn(int x, int y, int hardened) {
    const int type = Main::tile(x, y).type();
    // A track within the next ten cells sets the budget to 0. The loop is then skipped and the
    // hardened block goes directly under the loose one, if that cell is open.
    int budget = Cells::Any(x, y + 1, x, y + 10, [](int i, int j) { return Cells::Holds(i, j, TileID::MinecartTrack); })
                     ? 0
                     : 10;
    for (y++; budget > 0 && !Main::tile(x, y).active() && y < Main::maxTilesY - 50; y++) {
        Cells::Flatten(x, y - 1);
        Cells::Put(x, y, type);
        Cells::Flatten(x, y);
        budget--;
    }
    if (budget == 0 && !Main::tile(x, y).active()) {
        Cells::Put(x, y, hardened);
    } else if (IsGround(x, y)) {
        Cells::Flatten(x, y);
    }
}

// Gives a block that could fall something to rest on: a poured column near the surface, a
// flattened block beneath, or, failing both, its own hardened form.
void SupportLooseBlock(int x, int y) {
    const std::optional<int> hardened = HardenedForm(Main::tile(x, y).type());
    const Tile below = Main::tile(x, y + 1);
    if (!hardened || SolidTile(x, y + 1)) {
        return;
    }
    if (y < Main::worldSurface + 10 && !below.active() && below.wall() != WallID::CorruptionUnsafe4 &&
        !oceanDepths(x, y)) {
        PourColumn(x, y, *hardened);
    } else if (IsGround(x, y + 1) && (below.topSlope() || below.halfBrick())) {
        Cells::Flatten(x, y + 1);
    } else {
        Main::tile(x, y).type(*hardened);
    }
    // The block under the palm may have changed its type, so the tree's frame is worked out again.
    if (Main::tile(x, y - 1).type() == TileID::PalmTree) {
        TileFrame(x, y - 1);
    }
}

/// A boulder under an altar could never fall, so it becomes ground.
void MendBoulder(int x, int y) {
    // Read before anything is stamped, since the type later decides between hardened sand and
    // dirt.
    const int type = Main::tile(x, y).type();
    // A frame step is 18 per cell, so a cell at column 50 with frameX 18 belongs to a boulder
    // whose corner is at column 49.
    const Point corner(x - Main::tile(x, y).frameX() / 18, y - Main::tile(x, y).frameY() / 18);
    Cells::Stamp(corner, {2, 2}, type);
    const bool underAltar = Cells::Holds(corner.X, corner.Y - 1, TileID::DemonAltar) ||
                            Cells::Holds(corner.X + 1, corner.Y - 1, TileID::DemonAltar);
    Cells::ForEach(corner.X, corner.Y, corner.X + 1, corner.Y + 1, [&](int i, int j) {
        Cells::Flatten(i, j);
        if (underAltar) {
            Cells::Stamp({i, j}, {1, 1}, type == TileID::RollingCactus ? TileID::HardenedSand : TileID::Dirt);
        }
    });
}

void DryStrayPuddle(int x, int y) {
    // Only a full neighbour or a cloud holds a puddle. Two half-full cells side by side do not
    // save each other, so the order in which they are visited makes no difference.
    const auto holdsIt = [](Tile tile) { return tile.liquid() == 255 || TileID::Sets::Clouds[tile.type()]; };
    if (Main::tile(x, y).liquid() > 0 && Main::tile(x, y).liquid() < 255 && !holdsIt(Main::tile(x - 1, y)) &&
        !holdsIt(Main::tile(x + 1, y)) && !holdsIt(Main::tile(x, y + 1))) {
        Main::tile(x, y).liquid(0);
    }
}

// Applies the repairs to one cell in a fixed order. The tile is a view, so the later checks act on
// what the earlier ones left, such as a loose block that has just hardened.
void FinishCell(int x, int y) {
    const Tile tile = Main::tile(x, y);
    if (tile.active()) {
        SupportLooseBlock(x, y);
    }
    if (tile.liquid() > 0 && !remixWorldGen && IsAnyOf(tile.wall(), {WallID::Sandstone, WallID::HardenedSand})) {
        Cells::FillWithLava(x, y);
    }
    if (IsAnyOf(tile.type(), {TileID::AntlionLarva, TileID::LargePiles2, TileID::Stalactite, TileID::Pots,
                              TileID::ClosedDoor, TileID::OpenDoor, TileID::DemonAltar, TileID::PalmTree}) ||
        TileID::Sets::IsATreeTrunk[tile.type()]) {
        TileFrame(x, y);
    }
    if (tile.type() == TileID::Traps) {
        Cells::Flatten(x, y);
    }
    if (tile.active() && TileID::Sets::Boulders[tile.type()]) {
        MendBoulder(x, y);
    }
    if (tile.type() == TileID::PalmTree && tile.liquid() > 0) {
        KillTile(x, y);
    }
    // No lava stays in front of dungeon walls, and obsidian there is replaced by a full cell of
    // water.
    if (Main::wallDungeon[tile.wall()]) {
        tile.lava(false);
        if (Cells::Holds(x, y, TileID::Obsidian)) {
            KillTile(x, y);
            tile.liquidType(Tile::Liquid_Water);
            tile.liquid(255);
        }
    }
    if (Cells::Holds(x, y, TileID::MinecartTrack)) {
        // Clears the track's own cell and the 14 above it.
        for (int row = y - 14; row <= y; row++) {
            Main::tile(x, row).liquid(0);
        }
    }
    // The scan moves down the column, so the coin added here is looked at next and the pile grows
    // until it meets a block.
    if (Cells::Holds(x, y, TileID::GoldCoinPile) && !Main::tile(x, y + 1).active()) {
        Main::tile(x, y + 1).ClearEverything();
        Cells::Put(x, y + 1, TileID::GoldCoinPile);
    }
    if (y < Main::worldSurface && x > beachDistance && x < Main::maxTilesX - beachDistance) {
        DryStrayPuddle(x, y);
    }
}

void HideDirtiestBlocks() {
    // If GetWorldSize gives 1, this asks for 6 blocks, or 30 in a tenth anniversary world. The
    // attempts are limited, so fewer may be placed.
    int wanted = 3 * (GetWorldSize() + 1) * (tenthAnniversaryWorldGen ? 5 : 1);
    for (int attempt = 0; attempt < 2999 && wanted > 0; attempt++) {
        const auto [x, y] = RandomWorldPoint(50, 50, 200, 50);
        if (Main::tile(x, y).active() && (TileID::Sets::Dirt[Main::tile(x, y).type()] ||
                                          (fedBigOwls && TileID::Sets::Mud[Main::tile(x, y).type()]))) {
            Main::tile(x, y).ClearTile();
            Cells::Put(x, y, TileID::DirtiestBlock);
            wanted--;
        }
    }
}

// Depends on the world flags, so it must run before the pass clears fedBigOwls and
// getGoodWorldGen.
void FinishSpecialWorlds() {
    if (goFlintWorldGen) {
        FinishGoFlint();
    }
    if (Main::tenthAnniversaryWorld) {
        FinishTenthAnniversaryWorld();
    }
    if (drunkWorldGen) {
        FinishDrunkGen();
    }
    FedBigOwls();
    FinishFedBigOwls();
    if (getGoodWorldGen) {
        FinishGetGoodWorld();
    }
    if (remixWorldGen) {
        FinishRemixWorld();
    }
}

} // namespace

void FinalCleanupPass(GenerationProgress& progress, const GameConfiguration&) {
    Main::tileSolid[TileID::RollingCactus] = false;
    FillWallHolesInArea({0, 0, Main::maxTilesX, ToInt(Main::worldSurface)});
    progress.SetMessage(Lang::gen[GenText::FinalCleanup].Value());
    // Columns must be walked from top to bottom: poured sand and coin piles add cells below the
    // current one and count on those being visited afterwards.
    for (int x = 0; x < Main::maxTilesX; x++) {
        progress.SetFraction(x, Main::maxTilesX);
        for (int y = 0; y < Main::maxTilesY; y++) {
            FinishCell(x, y);
        }
    }
    HideDirtiestBlocks();
    FinishSpecialWorlds();
    ShimmerCleanUp();
    RemoveBrokenObjects();

    // These flags are cleared after their last readers, HideDirtiestBlocks and
    // FinishSpecialWorlds.
    WriteShared(fedBigOwls, false);
    WriteShared(getGoodWorldGen, false);
    noTileActions = false;
    // Solidity that was switched off for world generation comes back here; the rolling cactus was
    // made non-solid at the start of this pass.
    Main::tileSolid[TileID::ShimmerBlock] = true;
    Main::tileSolid[GenVars::crackedType] = true;
    Main::tileSolid[TileID::RollingCactus] = true;
    gen = false;
    Main::AnglerQuestSwap();
    skipFramingDuringGen = false;
    progress.SetMessage(Lang::gen[GenText::Finished].Value());
}

} // namespace sod::WorldGen
