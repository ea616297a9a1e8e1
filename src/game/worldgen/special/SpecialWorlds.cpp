// The finish of the anniversary, drunk and harder worlds.
#include "game/worldgen/special/SpecialWorlds.h"

#include "base/utils/AnyOf.h"
#include "content/ids/ItemID.h"
#include "content/ids/Limits.h"
#include "content/ids/TileID.h"
#include "content/ids/WallID.h"
#include "content/ids/WorldInteractionIDs.h"
#include "game/entities/Item.h"
#include "game/items/chests/ChestPool.h"
#include "game/state/Dice.h"
#include "game/state/TileProperties.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldProgress.h"
#include "game/state/WorldSize.h"
#include "game/world/editing/KillTile.h"
#include "game/world/growth/Trees.h"
#include "game/world/hardmode/Conversion.h"
#include "game/world/tiles/Cells.h"
#include "game/world/tiles/Tile.h"
#include "game/worldgen/generation/ChestPrizes.h"
#include "game/worldgen/generation/Scans.h"
#include "game/worldgen/special/Painting.h"

namespace sod::WorldGen {

namespace {

constexpr int kHallowConversion = 2;

/// A deep paint near the bricks' own colour. Every brick has a say, and the last one decides.
int RollDungeonPaint() {
    // This roll stands only when the scan meets none of the three brick types.
    int paint = GenDice::Between(PaintID::DeepRedPaint, PaintID::DeepPinkPaint);
    Cells::ForWorld(0, [&paint](int x, int y) {
        if (Cells::Holds(x, y, TileID::PinkDungeonBrick)) {
            paint = GenDice::Between(PaintID::DeepRedPaint, PaintID::DeepOrangePaint);
            if (GenDice::OneIn(2)) {
                paint = GenDice::Between(PaintID::DeepVioletPaint, PaintID::DeepPinkPaint);
            }
        } else if (Cells::Holds(x, y, TileID::GreenDungeonBrick)) {
            paint = GenDice::Between(PaintID::DeepYellowPaint, PaintID::DeepTealPaint);
        } else if (Cells::Holds(x, y, TileID::BlueDungeonBrick)) {
            paint = GenDice::Between(PaintID::DeepCyanPaint, PaintID::DeepPurplePaint);
        }
    });
    return paint;
}

struct Livery {
    int dungeon;
    int dungeonWall;
    int temple;
    int templeWall;
};

// Tile is a handle on a world cell, so painting the copy passed here colours the world.
void PaintStrongholds(Tile tile, Livery livery) {
    if (tile.active() && IsDungeonBrick(tile.type())) {
        tile.color(livery.dungeon);
    } else if (IsTempleBlock(tile)) {
        tile.color(livery.temple);
    }
    // The wall is judged apart from the block, so one cell can have both painted, and a wall with
    // no block in front of it is painted too.
    if (Main::wallDungeon[tile.wall()]) {
        tile.wallColor(livery.dungeonWall);
    } else if (tile.wall() == WallID::LihzahrdBrickUnsafe) {
        tile.wallColor(livery.templeWall);
    }
}

void BlightIslandGrass(int x, int y) {
    Main::tile(x, y).type(crimson ? TileID::CrimsonGrass : TileID::CorruptGrass);
    const int above = Main::tile(x, y - 1).type();
    // Plants are switched off directly; the other growth goes through KillTile, because some of it
    // spans several cells that have to go together.
    if (IsAnyOf(above, {TileID::Plants, TileID::Plants2})) {
        Main::tile(x, y - 1).active(false);
    } else if (IsAnyOf(above, {TileID::Sunflower, TileID::VanityTreeSakura, TileID::VanityTreeYellowWillow,
                               TileID::ImmatureHerbs, TileID::MatureHerbs, TileID::LargePiles, TileID::LargePiles2,
                               TileID::SmallPiles, TileID::DyePlants})) {
        KillTile(x, y - 1);
    }
}

} // namespace

void DisguiseAsCrystal(int x, int y, int type) {
    // A frame of 0, 0 marks the top-left cell, so a scan over the world changes an object once, at
    // its corner. Just the type is written; the frames stay, and the four cells still form one
    // object.
    if (Cells::Holds(x, y, type) && Main::tile(x, y).frameX() == 0 && Main::tile(x, y).frameY() == 0) {
        Cells::ForEach(x, y, x + 1, y + 1, [](int i, int j) { Main::tile(i, j).type(TileID::LifeCrystalBoulder); });
    }
}

void SlipIntoChests(std::initializer_list<std::pair<int, int>> itemsAndOdds) {
    // The walk ends at the first empty entry, so chests are expected to fill the array from the
    // front without gaps.
    for (int slot = 0; slot < Main::maxChests && Main::chest[slot]; slot++) {
        auto& items = Main::chest[slot]->item;
        for (const auto& [type, odds] : itemsAndOdds) {
            // The second slot tells whether the chest is stocked. Each item has its own roll, so a
            // chest may win several or none.
            if (!GenDice::OneIn(odds) || items[1].IsAir()) {
                continue;
            }
            // A full chest gets nothing, and a second winner lands in the next free slot after the
            // first.
            if (const auto free = std::find_if(items.begin() + 1, items.end(), std::mem_fn(&Item::IsAir));
                free != items.end()) {
                free->SetDefaults(type);
            }
        }
    }
}

// Grass anywhere above the lowest cloud row counts as island grass. The scan keeps 20 cells from
// the edges, so the row above can be read without a check.
void ConvertSkyIslands(int convertType, bool growTrees) {
    Cells::ForEach(20, 20, Main::maxTilesX - 20, LowestCloudRow() - 1, [&](int x, int y) {
        if (!Cells::Holds(x, y, TileID::Grass)) {
            return;
        }
        if (IsAnyOf(Main::tile(x, y - 1).type(), {TileID::VanityTreeSakura, TileID::VanityTreeYellowWillow})) {
            KillTile(x, y - 1);
        }
        Convert(x, y, convertType, 1);
        if (IsAnyOf(Main::tile(x, y - 1).type(), {TileID::ImmatureHerbs, TileID::MatureHerbs, TileID::SmallPiles,
                                                  TileID::LargePiles, TileID::LargePiles2, TileID::DyePlants})) {
            KillTile(x, y - 1);
        }
        // Growing comes last, once the growth listed above has been cleared from the cell over the
        // grass. One grass cell in three tries for a tree.
        if (growTrees && GenDice::OneIn(3)) {
            GrowTree(x, y);
        }
    });
}

// Flags of other special worlds cut this down: remixWorldGen skips the islands and all the
// structure paint, drunkWorldGen skips the islands, and getGoodWorldGen skips the islands, the
// crystal boulders and the chest improvement.
void FinishTenthAnniversaryWorld() {
    if (!remixWorldGen) {
        // FinishGetGoodWorld looks for plain grass on the islands, which this conversion would
        // take away.
        if (!getGoodWorldGen && !drunkWorldGen) {
            ConvertSkyIslands(kHallowConversion, true);
        }
        PaintTheDungeon(PaintID::DeepPinkPaint, PaintID::DeepPinkPaint);
        PaintTheLivingTrees(PaintID::PinkPaint, PaintID::PinkPaint);
        PaintTheTemple(PaintID::PurplePaint, PaintID::GreenPaint);
        PaintTheClouds(PaintID::PinkPaint, PaintID::PinkPaint);
        PaintTheSand(PaintID::CyanPaint);
        PaintThePyramids(PaintID::PinkPaint, PaintID::PinkPaint);
    }
    PaintTheTrees();
    PaintTheMushrooms();
    if (getGoodWorldGen) {
        return;
    }
    Cells::ForWorld(50, [](int x, int y) {
        // The roll is made for every cell but counts just at a boulder's corner, so about one
        // boulder in four is disguised.
        if (GenDice::OneIn(4)) {
            DisguiseAsCrystal(x, y, TileID::Boulder);
        }
    });
    ImproveAllChestContents();
}

void FinishDrunkGen() {
    // Rolled once before the scan, so that all dungeon bricks share one colour.
    const Livery livery{RollDungeonPaint(), PaintID::BlackPaint, PaintID::DeepLimePaint, PaintID::DeepLimePaint};
    Cells::ForWorld(10, [&](int x, int y) {
        PaintStrongholds(Main::tile(x, y), livery);
        if (Cells::Holds(x, y, TileID::JungleGrass)) {
            Cells::ForEach(x - 1, y - 1, x + 1, y + 1, [](int i, int j) {
                if (IsAnyOf(Main::tile(i, j).type(), {TileID::SnowBlock, TileID::IceBlock})) {
                    Main::tile(i, j).type(TileID::Mud);
                }
            });
        }
    });
    SlipIntoChests({{ItemID::MoonLordLegs, 15}, {ItemID::RedPotion, 30}});
}

void FinishGetGoodWorld() {
    const int skyLimit = LowestCloudRow();
    const int paint = RollDungeonPaint();
    Cells::ForEach(0, 5, Main::maxTilesX - 1, Main::maxTilesY - 6, [&](int x, int y) {
        PaintStrongholds(Main::tile(x, y), {paint, paint, PaintID::DeepGreenPaint, PaintID::BlackPaint});
        if (!remixWorldGen && Cells::Holds(x, y, TileID::Ash) && GenDice::OneIn(15)) {
            // Ash under more ash is opened into a pocket for the lava, while ash with another type
            // above it stays solid.
            Main::tile(x, y).active(Main::tile(x, y - 1).type() != TileID::Ash);
            Cells::FillWithLava(x, y);
        }
        if (y < skyLimit && Cells::Holds(x, y, TileID::Grass)) {
            BlightIslandGrass(x, y);
        }
    });
    SlipIntoChests({{ItemID::RedPotion, 10}});
}

} // namespace sod::WorldGen
