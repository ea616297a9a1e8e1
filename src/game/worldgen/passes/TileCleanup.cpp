// Repairs the objects that later passes damaged, and adds drips under wet ceilings.
#include "base/utils/AnyOf.h"
#include "content/ids/ItemID.h"
#include "content/ids/TileSets.h"
#include "content/ids/WallID.h"
#include "game/entities/Chest.h"
#include "game/items/chests/ChestPool.h"
#include "game/state/Dice.h"
#include "game/state/TileProperties.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldProgress.h"
#include "game/state/WorldSize.h"
#include "game/texts/Lang.h"
#include "game/world/editing/Breakability.h"
#include "game/world/editing/KillTile.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/tiles/Cells.h"
#include "game/world/tiles/Tile.h"
#include "game/worldgen/passes/StandardPasses.h"
#include "game/worldgen/pipeline/GameConfiguration.h"
#include "game/worldgen/pipeline/GenerationProgress.h"

namespace sod::WorldGen {

namespace {

// Sweeps the map column by column from top to bottom and puts each cell through CleanCell, which
// fits slopes, adds drips, restores objects and drains some walls. The mending functions work back
// from a tile's frame numbers to the top left corner of its object, then stamp the object whole,
// so one surviving cell is enough to bring it back. All steps write straight to the map, so cells
// visited later see what earlier ones changed.
void MatchHalfBlock(int x, int y) {
    const Tile tile = Main::tile(x, y);
    if (tile.topSlope() && Main::tile(tile.rightSlope() ? x - 1 : x + 1, y).halfBrick()) {
        tile.slope(0);
        tile.halfBrick(true);
    }
}

// Climbs at most 20 cells and rolls for each pool that is at least 128 deep. The roll passes when
// a number below `up` is under 2, so it is certain at distance 2 and two in ten at distance 10. A
// pool that fails its roll does not end the search. Distance 1 is skipped because CleanCell has
// already found a solid tile there.
std::optional<int> DripFromAbove(int x, int y) {
    const int reach = GenDice::Next(15, 21);
    for (int up = 2; up <= reach; up++) {
        const Tile pool = Main::tile(x, y - up);
        if (pool.liquid() < 128 || GenDice::Next(up) >= 2) {
            continue;
        }
        // Tested before lava, so a hive wall behind the drip gives honey whatever the pool holds.
        if (pool.honey() || Main::tile(x, y).wall() == WallID::HiveUnsafe) {
            return TileID::HoneyDrip;
        }
        return pool.lava() ? TileID::LavaDrip : TileID::WaterDrip;
    }
    return std::nullopt;
}

// The fallback when nothing drips from above: it takes its liquid from a pool below. The odds fall
// faster here, from two in three directly above the pool to two in thirty at distance 10, and the
// pool must be at least 200 deep.
std::optional<int> DripIntoPool(int x, int y) {
    const int reach = GenDice::Next(3, 11);
    for (int down = 1; down <= reach; down++) {
        const Tile pool = Main::tile(x, y + down);
        if (pool.liquid() < 200 || GenDice::Next(3 * down) >= 2) {
            continue;
        }
        if (pool.lava() || pool.shimmer()) {
            return TileID::LavaDrip;
        }
        return pool.honey() ? TileID::HoneyDrip : TileID::WaterDrip;
    }
    return std::nullopt;
}

void AddDrip(int x, int y) {
    std::optional<int> drip = DripFromAbove(x, y);
    if (!drip) {
        drip = DripIntoPool(x, y);
    }
    // The dice are rolled only after both searches have failed, so moving this test would change
    // every draw that follows.
    if (!drip && GenDice::OneIn(4) &&
        (TileID::Sets::Conversion::Sandstone[Main::tile(x, y - 1).type()] ||
         TileID::Sets::Conversion::HardenedSand[Main::tile(x, y - 1).type()])) {
        drip = TileID::SandDrip;
    }
    if (drip) {
        Cells::Stamp({x, y}, {1, 1}, *drip);
    }
}

// The frame row gives the trap's style and the frame column its facing: below 18 the mouth is the
// cell to the left, otherwise the one to the right. A full block in the mouth stays; a sloped or
// half block is taken out.
void ClearTrapMouth(int x, int y) {
    const int style = Main::tile(x, y).frameY() / 18;
    const Tile mouth = Main::tile(Main::tile(x, y).frameX() < 18 ? x - 1 : x + 1, y);
    if ((style < 3 || style == 5) && mouth.blockType() != Tile::Type_Solid) {
        mouth.active(false);
    }
}

// In the drunk world the wall behind the cell decides, so neighbouring objects can differ;
// elsewhere one flag answers for the whole world.
bool IsCrimsonHere(int x, int y) {
    return drunkWorldGen ? Main::tile(x, y).wall() == WallID::CrimstoneUnsafe : crimson;
}

void Restamp(Point corner, Point size, int type, Point firstFrame) {
    Cells::Stamp(corner, size, type, firstFrame);
    // The end corner is inclusive, hence the -1: a width of 3 from X covers X to X + 2.
    Cells::ForEach(corner.X, corner.Y, corner.X + size.X - 1, corner.Y + size.Y - 1, Cells::Flatten);
}

void MendFloor(Point corner) {
    const int y = corner.Y + 2;
    for (int x = corner.X; x < corner.X + 2; x++) {
        if (!Main::tile(x, y).active()) {
            // A dug-out cell keeps its old type, so the original block can be put back; dirt
            // stands in when that type is not a block.
            Cells::Put(x, y, IsBlockType(Main::tile(x, y).type()) ? Main::tile(x, y).type() : TileID::Dirt);
        }
        Cells::Flatten(x, y);
    }
}

/// Mends an orb, a crystal or a pot.
void MendSquare(int x, int y) {
    const Tile tile = Main::tile(x, y);
    // Styles lie 36 apart on the sheet and cells 18 apart. Frame (54, 18) gives 54 / 18 % 2 = 1
    // and 18 / 18 % 2 = 1, so the corner is one left and one up, and the style's own frame is (36,
    // 0).
    const Point corner(x - tile.frameX() / 18 % 2, y - tile.frameY() / 18 % 2);
    Point frame(tile.frameX() / 36 * 36, tile.frameY() / 36 * 36);
    const bool floats = tile.type() == TileID::ShadowOrbs;
    if (floats) {
        // The column is chosen afresh from the surroundings, while the row read from the old frame
        // is kept. Orbs also get no floor below.
        frame.X = IsCrimsonHere(x, y) ? 36 : 0;
    }
    Restamp(corner, {2, 2}, tile.type(), frame);
    if (!floats) {
        MendFloor(corner);
    }
}

void MendChest(int x, int y) {
    // The dungeon's biome chests are known by their prize.
    static constexpr std::pair<int, int> kStyleByPrize[] = {{ItemID::PiranhaGun, 23},
                                                            {ItemID::ScourgeoftheCorruptor, 24},
                                                            {ItemID::VampireKnives, 25},
                                                            {ItemID::RainbowGun, 26},
                                                            {ItemID::StaffoftheFrostHydra, 27}};
    const Tile tile = Main::tile(x, y);
    const Point corner(x - tile.frameX() / 18 % 2, y - tile.frameY() / 18);
    int style = tile.frameX() / 36;
    // The chest's record is found by its corner, so the contents can tell the style even when the
    // frames are damaged. Just the first item is compared, and a match overrides the style read
    // from the frame.
    if (const int slot = Chest::FindChest(corner.X, corner.Y); slot >= 0) {
        for (const auto& [prize, prizeStyle] : kStyleByPrize) {
            if (Main::chest[slot]->item[0].type == prize) {
                style = prizeStyle;
            }
        }
    }
    Restamp(corner, {2, 2}, tile.type() == TileID::Containers2 ? TileID::Containers2 : TileID::Containers,
            {style * 36, 0});
    MendFloor(corner);
}

void MendAltarFloor(int x, int y) {
    const int type = Main::tile(x, y).type();
    if (!Main::tile(x, y).active() || !IsBlockType(type)) {
        // Platforms and blocks other than boulders come back as they were. A rolling cactus
        // becomes hardened sand, and anything else dirt.
        const bool kept = TileID::Sets::Platforms[type] || (IsBlockType(type) && !TileID::Sets::Boulders[type]);
        Cells::Put(x, y, type == TileID::RollingCactus ? TileID::HardenedSand : kept ? type : TileID::Dirt);
    }
    Cells::Flatten(x, y);
    // The lower half of a pot right under the floor means that the floor stands where its upper
    // half was.
    if (Main::tile(x, y + 1).type() == TileID::Pots && Main::tile(x, y + 1).frameY() % 36 >= 18) {
        Cells::Flatten(x, y + 1);
    }
}

// Call it for the cell just outside an altar. Finding a left half on the altar's left side, or a
// right half on its right side, means the altar covers the other half.
void RemoveCutHalf(int x, int y, bool rightHalf) {
    const Tile tile = Main::tile(x, y);
    if (IsAnyOf(tile.type(), {TileID::Heart, TileID::Pots, TileID::ManaCrystal}) &&
        (tile.frameX() % 36 >= 18) == rightHalf) {
        // The type must go too: MendObject also looks at inactive cells and would otherwise
        // rebuild the object over the altar.
        tile.type(TileID::Dirt);
        tile.active(false);
    }
}

void MendAltar(int x, int y) {
    // Altars are three cells wide, with the crimson style starting at 54. Frame 90 gives 90 / 18 %
    // 3 = 2, so the corner lies two cells to the left.
    const Point corner(x - Main::tile(x, y).frameX() / 18 % 3, y - Main::tile(x, y).frameY() / 18);
    Restamp(corner, {3, 2}, TileID::DemonAltar, {IsCrimsonHere(x, y) ? 54 : 0, 0});
    for (int i = 0; i < 3; i++) {
        MendAltarFloor(corner.X + i, corner.Y + 2);
    }
    for (int row = corner.Y; row <= corner.Y + 2; row++) {
        RemoveCutHalf(corner.X - 1, row, false);
        RemoveCutHalf(corner.X + 3, row, true);
    }
}

// Goes by the type alone and does not ask whether the cell is active, which is how dug-out cells
// get their object back.
void MendObject(int x, int y) {
    const int type = Main::tile(x, y).type();
    if (type == TileID::Traps) {
        ClearTrapMouth(x, y);
    } else if (type == TileID::BreakableIce && Main::tile(x, y + 1).liquid() == 0 && CanKillTile(x, y)) {
        Main::tile(x, y).active(false);
    } else if (IsAnyOf(type, {TileID::ShadowOrbs, TileID::Heart, TileID::ManaCrystal, TileID::Pots})) {
        MendSquare(x, y);
    } else if (TileID::Sets::BasicChest[type]) {
        MendChest(x, y);
    } else if (type == TileID::DemonAltar) {
        MendAltar(x, y);
    } else if (type == TileID::LihzahrdAltar && Main::tile(x, y + 1).type() == TileID::WoodenSpikes) {
        Main::tile(x, y + 1).type(TileID::LihzahrdBrick);
    }
}

// `tile` is a view of the map and not a copy, so each test sees what the steps before it did to
// this cell.
void CleanCell(int x, int y) {
    const Tile tile = Main::tile(x, y);
    if (tile.active()) {
        MatchHalfBlock(x, y);
        if (tile.liquid() > 0 && TileID::Sets::SlowlyDiesInWater[tile.type()]) {
            KillTile(x, y);
        }
    }
    if (!tile.active() && tile.liquid() == 0 && !GenDice::OneIn(3) && SolidTile(x, y - 1)) {
        AddDrip(x, y);
    }
    // A cell that was dug out of an object still has its type and frames, so the object is restored from it too.
    MendObject(x, y);
    if (IsAnyOf(tile.wall(),
                {WallID::HellstoneBrickUnsafe, WallID::ObsidianBrickUnsafe, WallID::LihzahrdBrickUnsafe})) {
        // Columns are cleaned downwards, so a pool overhead in such walls is already empty when
        // DripFromAbove looks for it, while one below still counts for DripIntoPool.
        tile.liquid(0);
    }
}

} // namespace

void TileCleanupPass(GenerationProgress& progress, const GameConfiguration&) {
    progress.SetMessage(Lang::gen[GenText::TileCleanup].Value());
    // The margin of 40 keeps every neighbour in bounds: the drip searches reach at most 20 cells
    // up and 10 down.
    for (int x = 40; x < Main::maxTilesX - 40; x++) {
        progress.SetFraction(x - 40, Main::maxTilesX - 80);
        for (int y = 40; y < Main::maxTilesY - 40; y++) {
            CleanCell(x, y);
        }
    }
}

} // namespace sod::WorldGen
