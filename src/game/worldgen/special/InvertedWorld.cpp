/*
 * Gives the inverted world its finish: evil land and melted honey above the surface, grass in the
 * caverns, a drained middle stretch near the bottom, and paint on the dungeon and temple.
 * FinishRemixWorld does this in whole passes over the world whose order matters, since liquids are
 * settled after blocks change and paint follows the conversions. The side of the world decides
 * between crimson and corruption, through IsCrimsonSide for blocks and walls and a plain
 * comparison for paint.
 */
#include "base/utils/AnyOf.h"
#include "content/ids/TileID.h"
#include "content/ids/WallID.h"
#include "content/ids/WorldInteractionIDs.h"
#include "game/state/Dice.h"
#include "game/state/GameRandom.h"
#include "game/state/TileProperties.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldProgress.h"
#include "game/state/WorldSize.h"
#include "game/world/editing/KillTile.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/framing/TileFrame.h"
#include "game/world/growth/Plants.h"
#include "game/world/hardmode/Conversion.h"
#include "game/world/liquid/Liquid.h"
#include "game/world/tiles/Cells.h"
#include "game/world/tiles/Tile.h"
#include "game/worldgen/GenVars.h"
#include "game/worldgen/generation/Forests.h"
#include "game/worldgen/special/Painting.h"
#include "game/worldgen/special/SpecialWorlds.h"

namespace sod::WorldGen {

namespace {

constexpr int kCorruptConversion = 1;
constexpr int kCrimsonConversion = 4;

/// The drunk world has both evils, with a ragged border between them.
bool IsCrimsonSide(int x) {
    // Comparing the two flags covers both layouts. With crimsonLeft false and a width of 4200,
    // column 3000 is not left of the middle, so false equals false and the side is crimson.
    return drunkWorldGen ? GenVars::crimsonLeft == (x < Main::maxTilesX / 2 + GenDice::Next(-2, 3)) : crimson;
}

void MeltHoney(int x, int y) {
    const Tile tile = Main::tile(x, y);
    if (tile.liquid() > 0 && tile.honey()) {
        // Tiles that lava destroys are removed before the liquid around them turns into lava.
        if (Main::tileLavaDeath[tile.type()]) {
            KillTile(x, y);
        }
        tile.lava(true);
    }
    if (tile.type() == TileID::HoneyDrip) {
        tile.type(TileID::LavaDrip);
    } else if (IsAnyOf(tile.type(),
                       {TileID::CrispyHoneyBlock, TileID::HoneyBlock, TileID::ShimmerBlock, TileID::Obsidian})) {
        KillTile(x, y);
    } else if (IsAnyOf(tile.type(), {TileID::ImmatureHerbs, TileID::MatureHerbs, TileID::BloomingHerbs})) {
        TileFrame(x, y);
    }
}

void InvertCell(int x, int y) {
    const Tile tile = Main::tile(x, y);
    if (fedBigOwls && y < Main::worldSurface) {
        MeltHoney(x, y);
    }
    // The roll moves the lower edge of the evil land by up to two rows from cell to cell.
    if (y < Main::worldSurface + GenDice::Next(3)) {
        ConvertToLocalEvil(x, y);
    }
    if (y < Main::worldSurface - GenDice::Next(19, 22) &&
        IsAnyOf(tile.wall(), {WallID::MarbleUnsafe, WallID::GraniteUnsafe})) {
        tile.wall(WallID::None);
    }
    if (Cells::Holds(x, y, TileID::Obsidian)) {
        KillTile(x, y);
    }
    if (IsAnyOf(tile.type(), {TileID::Cloud, TileID::RainCloud, TileID::Sunplate})) {
        // Near the middle of a drunk world each cell rolls for its side, so flesh and lesion
        // blocks mix over a few columns.
        tile.type(IsCrimsonSide(x) ? TileID::FleshBlock : TileID::LesionBlock);
    }
    if (IsAnyOf(tile.wall(), {WallID::Cloud, WallID::DiscWall})) {
        tile.wall(IsCrimsonSide(x) ? WallID::Flesh : WallID::LesionBlock);
    }
    // Dirt between the rock layer and the last 350 rows grows grass where it is exposed or has no
    // solid tile above it.
    if (y > Main::rockLayer && y < Main::maxTilesY - 350 && Cells::Holds(x, y, TileID::Dirt) &&
        (Cells::IsExposed(x, y) || !SolidTile(x, y - 1))) {
        tile.type(TileID::Grass);
    }
}

void PaintCell(int x, int y) {
    constexpr int kUnpaintedShelfFrame = 180;
    // No roll is used here, so the paint border is straight. In a drunk world the exact middle
    // column fails both comparisons and is painted purple.
    const bool isCrimson =
        drunkWorldGen ? (GenVars::crimsonLeft ? x < Main::maxTilesX / 2 : x > Main::maxTilesX / 2) : crimson;
    const Tile tile = Main::tile(x, y);
    const bool inDungeon = Main::wallDungeon[tile.wall()];
    const bool masonry =
        (tile.active() && IsDungeonBrick(tile.type())) || IsTempleBlock(tile) ||
        (Main::tenthAnniversaryWorld && Cells::Holds(x, y, TileID::SandstoneBrick, TileID::LivingWood));
    // In front of a temple wall any cell takes the paint, while a dungeon wall brings in only
    // platforms, save those with the excepted frame.
    if (masonry || tile.wall() == WallID::LihzahrdBrickUnsafe ||
        (inDungeon && tile.type() == TileID::Platforms && tile.frameY() != kUnpaintedShelfFrame)) {
        tile.color(isCrimson ? PaintID::DeepRedPaint : PaintID::DeepPurplePaint);
    }
    if (inDungeon ||
        IsAnyOf(tile.wall(), {WallID::LivingWoodUnsafe, WallID::SandstoneBrick, WallID::LihzahrdBrickUnsafe})) {
        tile.wallColor(PaintID::BlackPaint);
    }
}

void BloomAshPlants() {
    const double patches = Cells::WidthScale() * GenDice::Next(2, 5);
    // The bound is a fraction, so a part counts as a whole patch: a scale of 1.5 with a roll of 3
    // gives 4.5, hence five patches.
    for (int i = 0; i < patches; i++) {
        const int centre = GenDice::Next(Main::maxTilesX * 0.39, Main::maxTilesX * 0.61);
        const int half = GenDice::Next(10, 31);
        Cells::ForEach(centre - half, Main::maxTilesY - 250, centre + half, Main::maxTilesY - 26, [](int x, int y) {
            if (Main::tile(x, y).type() == TileID::AshPlants) {
                // The roll gives 6 to 10, so frameX lands between 108 and 180 in steps of 18.
                Main::tile(x, y).frameX(Main::rand().Next(6, 11) * 18);
            }
        });
    }
}

void StripHiveWallsUnderSky() {
    for (int x = 3; x < Main::maxTilesX - 3; x++) {
        bool open = true;
        for (int y = 0; y < Main::worldSurface; y++) {
            if (open && Main::tile(x, y).wall() == WallID::HiveUnsafe) {
                Main::tile(x, y).wall(WallID::None);
            }
            // This sets the flag for the next row, so a hive wall behind the first active tile is
            // still removed. Once closed, the column can open again further down if IsUnderOpenSky
            // says so.
            open = open ? !Main::tile(x, y).active() : Cells::IsUnderOpenSky(x, y);
        }
    }
}

} // namespace

void ConvertToLocalEvil(int x, int y) {
    Convert(x, y, IsCrimsonSide(x) ? kCrimsonConversion : kCorruptConversion, 1);
}

void FinishRemixWorld() {
    Cells::ForWorld(25, InvertCell);
    // Settles the liquid after InvertCell has removed tiles and turned honey into lava.
    Liquid::QuickWater();
    // Draining comes after the settling, so liquid that has moved into this stretch goes as well.
    // For a width of 4200 it spans columns 1596 to 2618.
    Cells::ForEach(ToInt(Main::maxTilesX * 0.38), Main::maxTilesY - 200, ToInt(Main::maxTilesX * 0.62) + 14,
                   Main::maxTilesY - 126, [](int x, int y) {
                       Main::tile(x, y).liquid(0);
                       if (Main::tile(x, y).type() == TileID::Hellstone) {
                           Main::tile(x, y).type(TileID::Ash);
                       }
                   });
    AddTrees(true);
    Cells::ForWorld(0, PaintCell);
    BloomAshPlants();
    if (fedBigOwls) {
        StripHiveWallsUnderSky();
    }
    Liquid::QuickWater();
    // Lily pads are checked last, because the second settling may have changed the water under
    // them.
    Cells::ForWorld(0, [](int x, int y) {
        if (Main::tile(x, y).type() == TileID::LilyPad) {
            CheckLilyPad(x, y);
        }
    });
}

} // namespace sod::WorldGen
