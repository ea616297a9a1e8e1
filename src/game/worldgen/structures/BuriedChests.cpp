/*
 * Puts a chest on the first fit floor at or below a given cell and stocks it to suit its
 * surroundings. AddBuriedChest has FindFloor walk down the column, PlanChest choose tile type,
 * style, prize and loot flags, PlaceChest set the object, and StockChest fill it from the plan.
 * FindFloor may level slopes under the chest, and these are put back if placing fails. Underworld
 * prizes are dealt in turn through GenVars::hellChest, which moves on after such a chest is
 * placed.
 */
#include "game/worldgen/structures/BuriedChests.h"

#include "base/utils/AnyOf.h"
#include "content/ids/ItemID.h"
#include "content/ids/TileSets.h"
#include "content/ids/WallID.h"
#include "game/entities/Chest.h"
#include "game/items/chests/ChestPool.h"
#include "game/state/Dice.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldProgress.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/objects/Containers.h"
#include "game/worldgen/GenVars.h"
#include "game/worldgen/structures/ChestLoot.h"
#include "game/worldgen/structures/Masonry.h"

namespace sod::WorldGen {

namespace {

struct Floor {
    int row = 0;
    /// The slopes that were levelled under the chest's left and right half, or 0.
    Array<int, 2> levelledSlopes{};
};

// The old slope is handed back so that a failed placement can restore it; 0 means nothing was
// changed.
int LevelTopSlope(int x, int y) {
    const Tile tile = Main::tile(x, y);
    const int slope = tile.topSlope() ? tile.slope() : 0;
    if (slope != 0) {
        tile.slope(0);
    }
    return slope;
}

bool CrowdsWaterChest(int x, int y) {
    return !InWorld(x, y, 5) || Cells::Holds(x, y, TileID::Containers, TileID::Containers2);
}

bool IsBoulderOrAltar(int x, int y) {
    return Masonry::IsFilled(x, y) && (TileID::Sets::Boulders[Main::tile(x, y).type()] ||
                                       Cells::Holds(x, y, TileID::DemonAltar, TileID::LihzahrdAltar));
}

std::optional<Floor> FindFloor(int x, int from, bool trySlope, int style) {
    for (int y = from; y < Main::maxTilesY - 10 && !Main::tile(x, y).shimmer(); y++) {
        Floor floor{y};
        if (trySlope && Masonry::HoldsBlock(x, y)) {
            // Failing this check or the one for boulders and altars gives up the column instead of
            // looking further down.
            if (style == ChestStyle::Water && Cells::AnyAround(x, y, 30, CrowdsWaterChest)) {
                break;
            }
            // Levelled before the solidity test below, so that the test sees a flat block.
            floor.levelledSlopes = {LevelTopSlope(x - 1, y), LevelTopSlope(x, y)};
        }
        const bool nearInvertedSpawn = remixWorldGen && Cells::InBand(x, 0.37, 0.63) && y > Main::maxTilesY - 250;
        if (nearInvertedSpawn || Cells::AnyAround(x, y, 2, IsBoulderOrAltar)) {
            break;
        }
        if (SolidTile(x, y)) {
            return floor;
        }
    }
    return std::nullopt;
}

bool IsInUnderworld(const ChestPlan& plan) {
    return plan.floor.Y > Main::maxTilesY - 205;
}

/// The harder world now and then swaps a prize for a worthless statue.
void RiskBoobyPrize(ChestPlan& plan) {
    // The odds are 1 in 15, or 1 in 45 when both flags are set. The statue counts as a prize, so
    // later rules that need ItemID::None no longer apply.
    if (getGoodWorldGen && GenDice::OneIn(tenthAnniversaryWorldGen ? 45 : 15)) {
        plan.prize = ItemID::AngelStatue;
    }
}

bool IsDesertChest(const ChestPlan& plan) {
    // A chest asked for as a desert chest counts anywhere; otherwise the place decides, and just
    // when no prize was given.
    return (plan.tileType == TileID::Containers2 && plan.style == ChestStyle::Desert) ||
           (plan.prize == ItemID::None && !IsInUnderworld(plan) && IsUndergroundDesert(plan.floor.X, plan.floor.Y));
}

void PlanDesertChest(ChestPlan& plan) {
    // The border lies four sevenths of the way from desertHiveHigh to desertHiveLow: with 300 and
    // 1000 it is row 700, and floors below that draw from the first list.
    if (plan.floor.Y > (GenVars::desertHiveHigh * 3 + GenVars::desertHiveLow * 4) / 7) {
        plan.prize = genRand().NextFromList({ItemID::ThunderSpear, ItemID::ThunderStaff, ItemID::CatBast});
    } else {
        plan.prize = genRand().NextFromList(
            {ItemID::AncientChisel, ItemID::SandBoots, ItemID::MysticCoilSnake, ItemID::MagicConch});
    }
    RiskBoobyPrize(plan);
    plan.tileType = TileID::Containers2;
    plan.style = ChestStyle::Desert;
    plan.desert = true;
}

bool IsIceChest(const ChestPlan& plan) {
    const auto [x, y] = plan.floor;
    return plan.style == ChestStyle::Ice ||
           (plan.prize == ItemID::None && y >= Main::worldSurface + 25 && !IsInUnderworld(plan) &&
            Cells::Holds(x, y, TileID::SnowBlock, TileID::IceBlock, TileID::BreakableIce));
}

void PlanIceChest(ChestPlan& plan) {
    plan.prize = genRand().NextFromList({ItemID::IceBoomerang, ItemID::IceBlade, ItemID::IceSkates,
                                         remixWorldGen ? ItemID::IceBow : ItemID::SnowballCannon,
                                         ItemID::BlizzardinaBottle, ItemID::FlurryBoots});
    // Later rolls win: a fish comes up 1 time in 50, an extractinator about 4.9 times in 100, and
    // the list above covers the rest.
    if (GenDice::OneIn(20)) {
        plan.prize = ItemID::Extractinator;
    }
    if (GenDice::OneIn(50)) {
        plan.prize = ItemID::Fish;
    }
    RiskBoobyPrize(plan);
    plan.style = ChestStyle::Ice;
    plan.ice = true;
}

void PlanSkyChest(ChestPlan& plan) {
    plan.sky = true;
    if (remixWorldGen && !getGoodWorldGen) {
        // The lesion style belongs to Containers2, so tile type and style have to change together.
        plan.tileType = crimson ? TileID::Containers : TileID::Containers2;
        plan.style = crimson ? ChestStyle::Flesh : ChestStyle::Lesion;
    }
}

/// Later rules overrule earlier ones.
void PlanCommonChest(ChestPlan& plan) {
    if (IsIceChest(plan)) {
        PlanIceChest(plan);
    }
    // The requested style is read because the ice rule may have overwritten the current one; a
    // chest asked for as ivy stays ivy.
    if (plan.requestedStyle == ChestStyle::Ivy ||
        IsAnyOf(plan.prize, {ItemID::FeralClaws, ItemID::AnkletoftheWind, ItemID::StaffofRegrowth, ItemID::Seaweed})) {
        RiskBoobyPrize(plan);
        plan.style = ChestStyle::Ivy;
        plan.jungle = true;
    }

    if (plan.prize == ItemID::None && IsInUnderworld(plan)) {
        // The entry is just read here; the index moves on once the chest stands, so a failed
        // placement uses up no prize.
        plan.prize = GenVars::hellChestItem[GenVars::hellChest];
        plan.style = ChestStyle::LockedShadow;
        plan.underworld = true;
    }
    plan.livingWood = plan.style == ChestStyle::LivingWood;
    plan.water = plan.style == ChestStyle::Water;
    plan.mushroom = plan.style == ChestStyle::Mushroom;
    if (plan.underworld || plan.livingWood || plan.water || plan.mushroom) {
        RiskBoobyPrize(plan);
    }

    if (plan.style != ChestStyle::Wooden) {
        plan.inDungeon = IsDungeon(plan.floor.X, plan.floor.Y);
        plan.pyramid = IsAnyOf(plan.prize, {ItemID::PharaohsMask, ItemID::SandstorminaBottle, ItemID::FlyingCarpet});
    }
    if (plan.style == ChestStyle::Skyware || IsAnyOf(plan.prize, {ItemID::Starfury, ItemID::LuckyHorseshoe,
                                                                  ItemID::ShinyRedBalloon, ItemID::CelestialMagnet})) {
        PlanSkyChest(plan);
    }
}

ChestPlan PlanChest(Point floor, int prize, int style, int tileType) {
    ChestPlan plan{.floor = floor, .tileType = tileType, .requestedStyle = style, .style = style, .prize = prize};
    // A negative style leaves the choice to depth and prize. With worldSurface at 400 and no
    // prize, a floor at row 425 gives gold and one at 424 wooden. Under remixWorldGen the order is
    // reversed, and rows above the bottom 400 count as deep.
    if (style < 0) {
        const bool deep = remixWorldGen ? floor.Y < Main::maxTilesY - 400 : floor.Y >= Main::worldSurface + 25;
        plan.style = prize > 0 || deep ? ChestStyle::Gold : ChestStyle::Wooden;
    }

    // Desert comes first and can replace whatever tile type was asked for; the common rules apply
    // to Containers alone.
    if (IsDesertChest(plan)) {
        PlanDesertChest(plan);
    } else if (tileType == TileID::Containers) {
        PlanCommonChest(plan);
    }

    // Must follow the other rules, since it looks for chests that are still gold after them.
    if (goFlintWorldGen && plan.tileType == TileID::Containers && plan.style == ChestStyle::Gold &&
        (!remixWorldGen || GenDice::OneIn(3))) {
        plan.tileType = TileID::Containers2;
        plan.style = ChestStyle::DeadMans;
    }
    return plan;
}

} // namespace

bool AddBuriedChest(int i, int j, int contain, bool notNearOtherChests, int style, bool trySlope, int chestTileType) {
    const std::optional<Floor> floor = FindFloor(i, j, trySlope, style);
    if (!floor) {
        return false;
    }

    const ChestPlan plan =
        PlanChest({i, floor->row}, contain, style, chestTileType == 0 ? TileID::Containers : chestTileType);
    const int index = PlaceChest(i - 1, floor->row - 1, plan.tileType, notNearOtherChests, plan.style);
    // Index 0 is a valid chest; a negative one means nothing was placed, and the levelled slopes
    // go back.
    if (index < 0) {
        for (int half = 0; half < 2; half++) {
            if (floor->levelledSlopes[half] != 0) {
                Main::tile(i - 1 + half, floor->row).slope(floor->levelledSlopes[half]);
            }
        }
        return false;
    }

    if (plan.underworld) {
        GenVars::hellChest = (GenVars::hellChest + 1) % GenVars::hellChestItem.Count();
    }
    StockChest(Deref(Main::chest[index]), plan);
    return true;
}

bool AddBuriedChest(Point point, int contain, bool notNearOtherChests, int style) {
    return AddBuriedChest(point.X, point.Y, contain, notNearOtherChests, style);
}

bool IsUndergroundDesert(int x, int y) {
    // In a world 4200 wide, columns 630 to 3570 qualify. One sandstone or hardened sand wall
    // within 15 cells is then enough.
    if (y < Main::worldSurface || x < Main::maxTilesX * 0.15 || x > Main::maxTilesX * 0.85 ||
        (remixWorldGen && y > Main::rockLayer)) {
        return false;
    }
    return Cells::AnyAround(x, y, 15, [](int i, int j) {
        return IsAnyOf(Main::tile(i, j).wall(), {WallID::Sandstone, WallID::HardenedSand});
    });
}

bool IsDungeon(int x, int y) {
    return y >= Main::worldSurface && Masonry::HasDungeonWall(x, y);
}

} // namespace sod::WorldGen
