/*
 * Spreads walls, moss, gems or spider nests through a cave from one starting cell. Two fills do
 * the walking, and the functions at the end hand them a treatment that changes a cell and says
 * whether to go on from it. FillByQueue marks cells in the world's shared search id when it queues
 * them, so it treats each once. FillByWaves keeps its own set and may treat a cell again, so it
 * relies on the first treatment to make a later one stop.
 */
#include "game/worldgen/generation/Spread.h"

#include <unordered_set>

#include "base/utils/AnyOf.h"
#include "content/ids/ItemID.h"
#include "content/ids/TileID.h"
#include "content/ids/WallSets.h"
#include "game/state/Dice.h"
#include "game/state/WorldGenScratch.h"
#include "game/world/editing/PlaceTile.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/framing/TileFrame.h"
#include "game/world/objects/Pots.h"
#include "game/world/objects/Stalactites.h"
#include "game/world/tiles/Cells.h"
#include "game/world/tiles/Tile.h"
#include "game/worldgen/GenVars.h"
#include "game/worldgen/generation/GemsAndMoss.h"
#include "game/worldgen/structures/BuriedChests.h"
#include "game/worldgen/structures/Piles.h"

namespace sod::WorldGen::Spread {

namespace {

// Wall2 adds these to the four sides to reach walled cells that touch at a corner or lie beyond a
// single column.
constexpr Point kLeaps[] = {{-1, -1}, {1, -1}, {-1, 1}, {1, 1}, {-2, 0}, {2, 0}};

// What a treatment tells FillByQueue: go no further from this cell, offer its sides, offer the
// leaps as well, or drop everything still queued.
enum class Flow { Stop, Sides, SidesAndLeaps, EndFill };

// A wall closes a cell as a block does, so a cell that a fill has just walled no longer counts as
// open.
bool IsOpen(int x, int y) {
    return !SolidTile(x, y) && Main::tile(x, y).wall() == WallID::None;
}

// An empty cell is left bare, and a wall that is already there stays.
void BackBlock(int x, int y, int wallType) {
    if (Main::tile(x, y).active() && Main::tile(x, y).wall() == WallID::None) {
        Main::tile(x, y).wall(wallType);
    }
}

/// Treats each cell once, nearest first.
void FillByQueue(Point start, auto treat) {
    Tile::StartNewSearch();
    std::deque<Point> queue;
    const auto offer = [&](Point cell) {
        const Tile tile = Main::tile(cell.X, cell.Y);
        if (InWorld(cell.X, cell.Y, 1) && tile.TileSeachUID() != Tile::CurrentSearchUID) {
            // Marking at this point, rather than at treatment, keeps two neighbours from queueing
            // the same cell.
            tile.SetTileSeachUID(Tile::CurrentSearchUID);
            queue.push_back(cell);
        }
    };
    for (offer(start); !queue.empty(); queue.pop_front()) {
        const Point cell = queue.front();
        const Flow flow = treat(cell.X, cell.Y);
        if (flow == Flow::EndFill) {
            return;
        }
        if (flow != Flow::Stop) {
            for (const Point step : Cells::kSides) {
                offer(cell + step);
            }
        }
        if (flow == Flow::SidesAndLeaps) {
            for (const Point step : kLeaps) {
                offer(cell + step);
            }
        }
    }
}

/// Treats a cell once for every neighbour that reached it first. `treat` says whether the fill goes on from it.
void FillByWaves(Point start, auto treat) {
    std::unordered_set<Point> visited;
    for (std::deque<Point> queue{start}; !queue.empty(); queue.pop_front()) {
        const Point cell = queue.front();
        if (!InWorld(cell.X, cell.Y, 1)) {
            continue;
        }
        // A cell joins the set when it is taken, not when it is queued. From a start at (0, 0),
        // both (1, 0) and (0, 1) can queue (1, 1) before its turn, and it is then treated twice.
        // The second treatment finds the wall laid by the first and does not spread, which keeps
        // the repeats from multiplying.
        visited.insert(cell);
        if (!treat(cell.X, cell.Y)) {
            continue;
        }
        for (const Point step : Cells::kSides) {
            if (!visited.contains(cell + step)) {
                queue.push_back(cell + step);
            }
        }
    }
}

void FurnishNest(int x, int y) {
    constexpr int kWebChestStyle = 15;
    Main::tile(x, y).liquid(0);
    Main::tile(x, y).lava(false);
    // A cell above a solid block gets a try at a chest in 1 of 45 cases, 1/3 times 1/15, and at a
    // pot in 14 of 45.
    if (SolidTile(x, y + 1) && GenDice::OneIn(3)) {
        if (GenDice::OneIn(15)) {
            AddBuriedChest(x, y, ItemID::WebSlinger, true, kWebChestStyle);
        } else {
            PlacePot(x, y, TileID::Pots, GenDice::Next(19, 21));
        }
    }
    // The cell itself shows whether the chest or pot was placed, so only a free one goes on to the
    // hanging and piled objects.
    if (Main::tile(x, y).active()) {
        return;
    }
    if (SolidTile(x, y - 1) && GenDice::OneIn(3)) {
        PlaceTight(x, y, true);
    } else if (SolidTile(x, y + 1)) {
        PlaceTile(x, y, TileID::LargePiles2, true, false, -1, GenDice::Next(5) + 9);
        // Two times in three the large pile is the last try. Otherwise the small piles follow in
        // turn for as long as the cell stays free.
        if (!GenDice::OneIn(3)) {
            return;
        }
        if (!Main::tile(x, y).active()) {
            PlaceSmallPile(x, y, GenDice::Next(4) + 34, 1);
        }
        if (!Main::tile(x, y).active()) {
            PlaceSmallPile(x, y, GenDice::Next(6) + 48, 0);
        }
    }
}

} // namespace

// Nothing limits the number of cells, so from a cave that is not closed the wall spreads until
// blocks, other walls or the world's edge stop it.
void Wall(int x, int y, int wallType) {
    FillByQueue({x, y}, [&](int i, int j) {
        if (!IsOpen(i, j)) {
            BackBlock(i, j, wallType);
            return Flow::Stop;
        }
        Main::tile(i, j).wall(wallType);
        return Flow::Sides;
    });
}

void Wall2(int x, int y, int wallType) {
    const bool stopsAtAir = WallID::Sets::WallSpreadStopsAtAir[wallType];
    int placed = 0;
    FillByQueue({x, y}, [&](int i, int j) {
        const Tile tile = Main::tile(i, j);
        // Tested before the solid block below, so that a protected wall behind a block is kept as
        // well.
        if (tile.wall() == wallType || WallID::Sets::CannotBeReplacedByWallSpread[tile.wall()]) {
            return Flow::Stop;
        }
        if (SolidTile(i, j)) {
            tile.wall(wallType);
            return Flow::Stop;
        }
        if (stopsAtAir && tile.wall() == WallID::None) {
            return Flow::Stop;
        }
        // The cell that reaches the limit is not walled: a limit of 100 gives 99 cells, and the
        // solid blocks walled along the way are not counted.
        if (++placed >= maxWallOut2) {
            return Flow::EndFill;
        }
        tile.wall(wallType);
        return stopsAtAir ? Flow::SidesAndLeaps : Flow::Sides;
    });
}

void Spider(int x, int y) {
    FillByQueue({x, y}, [](int i, int j) {
        if (!IsOpen(i, j)) {
            BackBlock(i, j, WallID::SpiderUnsafe);
            return Flow::Stop;
        }
        Main::tile(i, j).wall(WallID::SpiderUnsafe);
        SquareWallFrame(i, j, true);
        // An object placed from a neighbouring cell may already cover this one, which then gets
        // its wall but no furniture of its own.
        if (!Main::tile(i, j).active()) {
            FurnishNest(i, j);
        }
        return Flow::Sides;
    });
}

void Moss(int x, int y) {
    FillByWaves({x, y}, [](int i, int j) {
        if (IsOpen(i, j)) {
            Main::tile(i, j).wall(GenVars::mossWall);
            return true;
        }
        BackBlock(i, j, GenVars::mossWall);
        // Only stone at the edge of the cave turns to moss. Other blocks just get the wall behind
        // them.
        if (Cells::Holds(i, j, TileID::Stone)) {
            Main::tile(i, j).type(GenVars::mossTile);
        }
        return false;
    });
}

void Gem(int x, int y) {
    FillByWaves({x, y}, [](int i, int j) {
        if (IsOpen(i, j)) {
            // The gem's number is added to the first gem wall, so the wall ids must follow one
            // another in the order of the gem numbers. The exposed gem rolls again and may differ
            // from the wall behind it.
            Main::tile(i, j).wall(WallID::AmethystUnsafe + randGem());
            if (!Main::tile(i, j).active() && GenDice::OneIn(2)) {
                PlaceTile(i, j, TileID::ExposedGems, true, false, -1, randGem());
            }
            return true;
        }
        if (!Main::tile(i, j).active()) {
            return false;
        }
        // A block at the edge changes its four neighbours too, so the gems reach a second layer
        // into the rock. Tile is a handle, so setting the type on this copy changes the world.
        for (const Tile tile : {Main::tile(i, j), Main::tile(i - 1, j), Main::tile(i + 1, j), Main::tile(i, j - 1),
                                Main::tile(i, j + 1)}) {
            if (Gemmable(tile.type())) {
                tile.type(randGemTile());
            }
        }
        return false;
    });
}

void WallDungeon(int x, int y, int wallType) {
    FillByWaves({x, y}, [&](int i, int j) {
        const bool spreads =
            !SolidTile(i, j) && !IsAnyOf(Main::tile(i, j).wall(), {wallType, WallID::None, WallID::LivingWoodUnsafe});
        // An active cell takes the wall even where the fill stops, and unlike BackBlock this also
        // replaces a wall that is there.
        if (spreads || Main::tile(i, j).active()) {
            Main::tile(i, j).wall(wallType);
        }
        return spreads;
    });
}

bool Gemmable(int type) {
    return IsAnyOf(type, {TileID::Dirt, TileID::Stone, TileID::ClayBlock, TileID::Mud, TileID::JungleGrass,
                          TileID::MushroomGrass, TileID::SnowBlock, TileID::IceBlock});
}

} // namespace sod::WorldGen::Spread
