/*
 * Turns a generated world into one of hive, honey and jungle, in two steps that do nothing unless
 * fedBigOwls is set. FedBigOwls comes first and swaps blocks, walls and liquids cell by cell
 * according to their type. FinishFedBigOwls then works on that result: it taints jungle near evil
 * stone, spreads grass, freezes the outer edges, scatters larvae, and finally undoes the change in
 * the sky. Borders are mostly tested with a fresh roll for each cell, which makes them ragged and
 * ties the outcome to the number and order of rolls. The layer heights and lavaLine must be set
 * beforehand.
 */
#include "base/utils/AnyOf.h"
#include "content/ids/TileSets.h"
#include "content/ids/WallID.h"
#include "content/ids/WorldInteractionIDs.h"
#include "game/state/Dice.h"
#include "game/state/TileProperties.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldSize.h"
#include "game/world/editing/KillTile.h"
#include "game/world/editing/PlaceTile.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/framing/TileFrame.h"
#include "game/world/growth/Grass.h"
#include "game/world/growth/Trees.h"
#include "game/world/tiles/Cells.h"
#include "game/world/tiles/Tile.h"
#include "game/worldgen/GenVars.h"
#include "game/worldgen/generation/Forests.h"
#include "game/worldgen/generation/Scans.h"
#include "game/worldgen/special/Painting.h"
#include "game/worldgen/special/SpecialWorlds.h"

namespace sod::WorldGen {

namespace {

// The roll runs from -2 to 2, so the limit lies zero to four rows under lavaLine. With lavaLine at
// 800, row 800 never passes and row 805 always does; rows between may answer differently on each
// call.
bool IsBelowLava(int y) {
    return y > GenVars::lavaLine + GenDice::Next(-2, 3) + 2;
}

// Outside the inverted world this is true without a roll. Inside it, the limit wavers by one row
// around the surface, and ground above it keeps its type.
bool TakesHive(int y) {
    return !remixWorldGen || y > Main::worldSurface + GenDice::Next(-1, 2);
}

/// The inverted world keeps its edges and its caverns.
bool IsConverted(int x, int y) {
    // For a width of 4200, the outer 600 columns on each side stay unconverted, give or take the
    // roll. With the surface at 300 and the rock layer at 600, rows down to about 400 are
    // converted, then nothing until the last 350 rows.
    return !remixWorldGen || (x >= Main::maxTilesX / 7 + GenDice::Next(3) &&
                              x < Main::maxTilesX - Main::maxTilesX / 7 - GenDice::Next(3) &&
                              (y <= (2 * Main::worldSurface + Main::rockLayer) / 3 + GenDice::Next(3) ||
                               y >= Main::maxTilesY - 350 - GenDice::Next(3)));
}

void ConvertGround(int x, int y) {
    const Tile tile = Main::tile(x, y);
    const int type = tile.type();
    const bool nearBeach =
        x <= beachDistance - GenDice::Next(3) || x >= Main::maxTilesX - beachDistance + GenDice::Next(3);
    // Sandstone and hardened sand are kept inland, but near either beach they pass this test and
    // end in the last branch, like plain stone. The other types listed are kept wherever they lie.
    if ((!nearBeach && IsAnyOf(type, {TileID::Sandstone, TileID::HardenedSand})) ||
        IsAnyOf(type,
                {TileID::ClosedDoor, TileID::Crimstone, TileID::Ebonstone, TileID::Traps, TileID::Boulder,
                 TileID::Explosives, TileID::Sunplate, TileID::MushroomGrass, TileID::Spikes, TileID::WoodenSpikes})) {
        return;
    }
    if (IsDungeonBrick(type)) {
        tile.color(PaintID::DeepOrangePaint);
    } else if (type == TileID::LihzahrdBrick) {
        tile.color(PaintID::DeepYellowPaint);
    } else if (TileID::Sets::Conversion::Grass[type] || type == TileID::JungleGrass) {
        tile.type(IsBelowLava(y) ? TileID::MushroomGrass : TileID::JungleGrass);
    } else if (IsAnyOf(type, {TileID::Dirt, TileID::Mud})) {
        // Mud is named here, although it does not change, to keep it from becoming hive in the
        // last branch.
        tile.type(TileID::Mud);
    } else if (type != TileID::AshGrass) {
        // Whatever no earlier branch claimed ends here, so a new solid tile type turns into hive
        // or crispy honey unless it is added to one of the lists.
        tile.type(IsBelowLava(y) ? TileID::CrispyHoneyBlock : TakesHive(y) ? TileID::Hive : type);
    }
}

void ConvertBlock(int x, int y) {
    const Tile tile = Main::tile(x, y);
    const int type = tile.type();
    if (TileID::Sets::Ore[type] || IsAnyOf(type, {TileID::Silt,
                                                  TileID::ClayBlock,
                                                  TileID::SandstoneBrick,
                                                  TileID::CrimsonJungleGrass,
                                                  TileID::CorruptJungleGrass,
                                                  TileID::Cloud,
                                                  TileID::RainCloud,
                                                  TileID::Mudstone,
                                                  TileID::RichMahogany,
                                                  TileID::TinBrick,
                                                  TileID::GoldBrick,
                                                  TileID::IridescentBrick,
                                                  TileID::Ash,
                                                  TileID::HellstoneBrick,
                                                  TileID::ObsidianBrick,
                                                  TileID::HoneyBlock,
                                                  TileID::CrispyHoneyBlock,
                                                  TileID::FossilOre,
                                                  TileID::DesertFossil,
                                                  TileID::LivingMahogany,
                                                  TileID::LivingMahoganyLeaves})) {
        return;
    }
    if (IsAnyOf(type, {TileID::LivingWood, TileID::LeafBlock})) {
        // The inverted world keeps its living trees. The check sits inside the branch so that
        // their wood and leaves do not go on to ConvertGround, which could turn them into hive.
        if (!remixWorldGen) {
            tile.type(type == TileID::LivingWood ? TileID::LivingMahogany : TileID::LivingMahoganyLeaves);
        }
    } else if (type >= TileID::Sapphire && type <= TileID::Diamond) {
        // The test is a range of ids, so it takes in whatever is numbered from Sapphire to
        // Diamond.
        tile.type(TileID::CrispyHoneyBlock);
    } else if (type == TileID::Slush) {
        tile.type(TileID::HoneyBlock);
    } else if (type != TileID::Sand) {
        // Sand is held back from the general rule: near the beaches it becomes honey blocks, and
        // further inland it matches no branch and stays sand.
        ConvertGround(x, y);
    } else if (x < beachDistance + GenDice::Next(3) || x > Main::maxTilesX - beachDistance - GenDice::Next(3)) {
        tile.type(TileID::HoneyBlock);
    }
}

void ConvertWall(Tile tile, int y) {
    const int wall = tile.wall();
    // None is on the list so that cells without a wall do not gain a hive wall from the last
    // branch.
    if (IsAnyOf(wall, {WallID::None,
                       WallID::MudUnsafe,
                       WallID::JungleUnsafe,
                       WallID::JungleUnsafe1,
                       WallID::JungleUnsafe2,
                       WallID::JungleUnsafe3,
                       WallID::JungleUnsafe4,
                       WallID::IridescentBrick,
                       WallID::MudstoneBrick,
                       WallID::RichMaogany,
                       WallID::GoldBrick,
                       WallID::Glass,
                       WallID::DiscWall,
                       WallID::Sandstone,
                       WallID::HardenedSand,
                       WallID::SandstoneBrick,
                       WallID::LivingWoodUnsafe,
                       WallID::DirtUnsafe,
                       WallID::DirtUnsafe1,
                       WallID::DirtUnsafe2,
                       WallID::DirtUnsafe3,
                       WallID::DirtUnsafe4,
                       WallID::EbonstoneUnsafe,
                       WallID::CrimstoneUnsafe,
                       WallID::Cloud,
                       WallID::SpiderUnsafe,
                       WallID::HellstoneBrickUnsafe,
                       WallID::ObsidianBrickUnsafe})) {
        return;
    }
    if (wall == WallID::LihzahrdBrickUnsafe) {
        tile.wallColor(PaintID::DeepYellowPaint);
    } else if (Main::wallDungeon[wall]) {
        tile.wallColor(PaintID::DeepOrangePaint);
    } else if (wall == WallID::GrassUnsafe) {
        tile.wall(WallID::JungleUnsafe);
    } else if (TakesHive(y)) {
        tile.wall(WallID::HiveUnsafe);
    }
}

void ConvertCell(int x, int y) {
    const Tile tile = Main::tile(x, y);
    if (!IsConverted(x, y)) {
        return;
    }
    if (tile.type() == TileID::Vines) {
        tile.type(TileID::JungleVines);
    }
    // Cracked bricks are admitted by name, so they get the dungeon paint in ConvertGround even
    // where they do not count as solid.
    if (SolidOrSlopedTile(x, y) || TileID::Sets::CrackedBricks[tile.type()]) {
        ConvertBlock(x, y);
    }
    // Dungeon walls are painted here and not replaced, so the liquid test below can still
    // recognise them.
    ConvertWall(tile, y);
    // Liquid deeper than two rows under lavaLine is left alone, which keeps the deep lava.
    if (tile.liquid() > 0 && y <= GenVars::lavaLine + 2) {
        // With a beachDistance of 380, this covers columns below 580 and the matching stretch on
        // the right, where liquid under the rock layer does not become honey.
        const bool underSea =
            y > Main::rockLayer && (x < beachDistance + 200 || x > Main::maxTilesX - beachDistance - 200);
        tile.honey(!underSea && !Main::wallDungeon[tile.wall()]);
    }
}

void TaintJungleAround(int x, int y, bool isCrimson) {
    // A reach of 20 makes a square of 41 by 41 cells around the evil block.
    const int reach = remixWorldGen ? 10 : 20;
    Cells::ForEach(x - reach, y - reach, x + reach, y + reach, [isCrimson](int i, int j) {
        // The answer is stored because the cell changes type before the later tests need it.
        const bool grassy = Main::tile(i, j).type() == TileID::JungleGrass;
        if (grassy) {
            if (Main::tile(i, j + 1).type() == TileID::BeeHive) {
                KillTile(i, j + 1);
            }
            Main::tile(i, j).type(isCrimson ? TileID::CrimsonJungleGrass : TileID::CorruptJungleGrass);
        }
        if (grassy && IsAnyOf(Main::tile(i, j - 1).type(), {TileID::JunglePlants, TileID::JunglePlants2})) {
            // The jungle plant is cleared first so that the evil plant finds an empty cell.
            Main::tile(i, j - 1).active(false);
            PlaceTile(i, j - 1, isCrimson ? TileID::CrimsonPlants : TileID::CorruptPlants);
        } else if (grassy == isCrimson &&
                   IsAnyOf(Main::tile(i, j - 1).type(), {TileID::PlantDetritus, TileID::ImmatureHerbs})) {
            KillTile(i, j - 1);
        }
    });
}

void FreezeEdge(int x, int y) {
    const Tile tile = Main::tile(x, y);
    // What remains after this test is a band near each side of the world, from about 20 rows under
    // the rock layer to about 18 above lavaLine. Each limit is rolled anew, by up to two cells
    // either way.
    if (y <= Main::rockLayer + 20 + GenDice::Next(-2, 3) || y > GenVars::lavaLine - 18 - GenDice::Next(-2, 3) ||
        !(x < beachDistance + 180 - GenDice::Next(-2, 3) ||
          x > Main::maxTilesX - 180 - beachDistance + GenDice::Next(-2, 3))) {
        return;
    }
    if (tile.liquid() > 0) {
        tile.liquidType(Tile::Liquid_Water);
    }
    // FinishCell spreads grass before it calls this, so mud beside newly grown jungle grass is
    // spared too.
    if (tile.type() == TileID::Mud &&
        !Cells::AnyAround(x, y, 1, [](int i, int j) { return Main::tile(i, j).type() == TileID::JungleGrass; })) {
        // The upper half of the band turns to ice and the lower to snow: with the rock layer at
        // 600 and lavaLine at 1000, the change comes at row 800.
        tile.type(y < (Main::rockLayer + GenVars::lavaLine) / 2 ? TileID::IceBlock : TileID::SnowBlock);
    }
}

void FinishCell(int x, int y, int skyLimit) {
    const Tile tile = Main::tile(x, y);
    const bool evilSurface = remixWorldGen && y < Main::worldSurface;
    if (tile.type() == TileID::Bamboo) {
        TileFrame(x, y);
    }
    // ConvertGround left Ebonstone and Crimstone as they were, so they still mark where the evil
    // lies. The inverted world also counts evil grass above the surface.
    if (tile.type() == TileID::Ebonstone || (evilSurface && tile.type() == TileID::CorruptGrass)) {
        TaintJungleAround(x, y, false);
    } else if (tile.type() == TileID::Crimstone || (evilSurface && tile.type() == TileID::CrimsonGrass)) {
        TaintJungleAround(x, y, true);
    }
    if (IsAnyOf(tile.type(), {TileID::VineFlowers, TileID::Vines})) {
        tile.type(TileID::JungleVines);
    }
    // Below the lava limit, mud grows mushroom grass, except in the inverted world, where it gets
    // none.
    if (!IsBelowLava(y)) {
        SpreadGrass(x, y, TileID::Mud, TileID::JungleGrass, true);
    } else if (!remixWorldGen) {
        SpreadGrass(x, y, TileID::Mud, TileID::MushroomGrass, true);
    }
    FreezeEdge(x, y);
    // The limit lies a third of the way from the rock layer to lavaLine: with those at 600 and
    // 900, common ores deeper than about row 700 become dirt.
    if (!remixWorldGen && IsAnyOf(tile.type(), {TileID::Copper, TileID::Tin, TileID::Iron, TileID::Lead}) &&
        y > (2 * Main::rockLayer + GenVars::lavaLine) / 3 + GenDice::Next(-2, 3) + 2) {
        tile.type(TileID::Dirt);
    }
    // The roll stands last, so cells ruled out by height, lava or shimmer do not use one up.
    if (y > skyLimit && (tile.liquid() == 0 || (!tile.lava() && !tile.shimmer())) &&
        GenDice::OneIn(getGoodWorldGen ? 150 : 25)) {
        PlaceTile(x, y, TileID::Larva, true);
    }
}

/// The islands stay as they are in any other world.
void RestoreSky(int x, int y) {
    const Tile tile = Main::tile(x, y);
    tile.honey(false);
    if (tile.type() == TileID::HoneyDrip) {
        tile.type(TileID::WaterDrip);
    }
    // The inverted world only tries for a tree here; its jungle grass and mud stay.
    if (remixWorldGen) {
        GrowTree(x, y);
    } else if (tile.type() == TileID::JungleGrass) {
        // The block becomes plain grass before the tree is tried, so the tree meets its final
        // ground. Plants follow only where the cell above is still empty.
        tile.type(TileID::Grass);
        GrowVanityTree(x, y);
        if (!Main::tile(x, y - 1).active()) {
            PlaceTile(x, y - 1, TileID::Plants);
        }
    } else if (tile.type() == TileID::Mud) {
        tile.type(TileID::Dirt);
    }
}

} // namespace

void FedBigOwls() {
    if (fedBigOwls) {
        // The area stops short of the bottom rows, which keep what was generated there.
        Cells::ForEach(0, 0, Main::maxTilesX - 1, Main::maxTilesY - 181, ConvertCell);
    }
}

void FinishFedBigOwls() {
    if (!fedBigOwls) {
        return;
    }
    const int skyLimit = LowestCloudRow();
    Cells::ForWorld(25, [skyLimit](int x, int y) { FinishCell(x, y, skyLimit); });
    // This must follow FinishCell, which can spread jungle grass and place larvae across the same
    // rows; the grass it adds to the islands is turned back here.
    for (int y = 20; y < skyLimit; y++) {
        for (int x = 20; x <= Main::maxTilesX - 20; x++) {
            RestoreSky(x, y);
        }
    }
}

} // namespace sod::WorldGen
