// The blocks that form where two liquids meet.
#include "content/ids/TileSets.h"
#include "content/ids/WallID.h"
#include "content/ids/WorldInteractionIDs.h"
#include "framework/services/NetMode.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/NetMessage.h"
#include "game/state/TileProperties.h"
#include "game/state/WorldGenFlags.h"
#include "game/world/editing/PlaceLiquid.h"
#include "game/world/editing/PlaceTile.h"
#include "game/world/framing/TileFrame.h"
#include "game/world/liquid/Liquid.h"
#include "game/world/liquid/LiquidCells.h"
#include "game/world/tiles/Tile.h"

namespace sod {
namespace {

/// Less than this of a liquid vanishes without forming anything.
constexpr int kLeastThatMerges = 24;
// This many cells on each side of the centre make a square of 7 by 7.
constexpr int kDesertReach = 3;

struct Merge {
    int tileType = 0;
    int otherLiquid = 0;
};

// Goes by type alone, so an empty neighbour counts as well. One that Drain has reset says water,
// which GetLiquidMergeTypes tries first and any other kind overrides.
Merge MergeWith(int liquidType, std::initializer_list<Tile> neighbours) {
    Array<bool, 4> nearby{};
    for (const Tile neighbour : neighbours) {
        nearby[neighbour.liquidType()] = true;
    }
    Merge merge;
    Liquid::GetLiquidMergeTypes(liquidType, merge.tileType, merge.otherLiquid, nearby[Tile::Liquid_Water],
                                nearby[Tile::Liquid_Lava], nearby[Tile::Liquid_Honey], nearby[Tile::Liquid_Shimmer]);
    return merge;
}

// The order of the two does not matter. Shimmer outranks the rest, then honey, so obsidian is left
// for lava with water.
int BlockOf(int first, int second) {
    const auto either = [=](int liquidType) { return first == liquidType || second == liquidType; };
    if (either(Tile::Liquid_Shimmer)) {
        return TileID::ShimmerBlock;
    }
    if (either(Tile::Liquid_Honey)) {
        return either(Tile::Liquid_Lava) ? TileID::CrispyHoneyBlock : TileID::HoneyBlock;
    }
    return TileID::Obsidian;
}

// The type is reset too, since MergeWith and the test for water amid water read it even from empty
// cells.
void Drain(Tile cell) {
    cell.liquid(0);
    cell.liquidType(Tile::Liquid_Water);
}

void PlaceBlock(int x, int y, int tileType) {
    WorldGen::PlaceTile(x, y, tileType, true, true);
    WorldGen::SquareTileFrame(x, y);
}

bool YieldsToBlock(Tile tile) {
    return tile.active() && Main::tileObsidianKill[tile.type()];
}

/// Another liquid is beside or above: it is used up, and the block forms in this cell.
void MergeInPlace(int x, int y, int liquidType, std::initializer_list<Tile> neighbours) {
    // Summed over all three cells: 10 on the left, 10 on the right and 4 above are just enough,
    // although none would be alone.
    int absorbed = 0;
    for (const auto [i, j] : {Point(x - 1, y), Point(x + 1, y), Point(x, y - 1)}) {
        if (const Tile neighbour = Main::tile(i, j); neighbour.liquidType() != liquidType) {
            absorbed += neighbour.liquid();
            LiquidCells::SetResting(i, j, 0);
        }
    }
    // SetResting changed only the amounts, so the types of the drained neighbours can still be
    // read here.
    const Merge merge = MergeWith(liquidType, neighbours);
    // The neighbours are already empty, so too small an amount is lost without a block, while this
    // cell keeps its liquid.
    if (absorbed < kLeastThatMerges || merge.otherLiquid == liquidType) {
        return;
    }

    const Tile cell = Main::tile(x, y);
    if (YieldsToBlock(cell)) {
        LiquidCells::WashAway(x, y);
    }
    if (cell.active()) {
        return;
    }
    Drain(cell);
    // Takes the type from the parameter, as Drain has just turned the cell's own to water.
    const TileChangeType change = WorldGen::GetLiquidChangeType(liquidType, merge.otherLiquid);
    if (!WorldGen::gen) {
        WorldGen::PlayLiquidChangeSound(change, x, y);
    }
    PlaceBlock(x, y, merge.tileType);
    if (Main::NetHost()) {
        NetMessage::SendTileSquare(-1, x - 1, y - 1, 3, change);
    }
}

/// Another liquid is below: the block forms there.
void MergeDownward(int x, int y, int liquidType) {
    const Tile cell = Main::tile(x, y);
    const Tile below = Main::tile(x, y + 1);
    // A container here stands on the tile below. That tile then does not stop the merge, as
    // another active one would.
    const bool underContainer =
        cell.active() && TileID::Sets::IsAContainer[cell.type()] && !TileID::Sets::IsAContainer[below.type()];
    if ((liquidType != Tile::Liquid_Water && Main::tileCut[below.type()]) || YieldsToBlock(below)) {
        LiquidCells::WashAway(x, y + 1);
    }
    if (below.active() && !underContainer) {
        return;
    }

    TileChangeType change = TileChangeType::None;
    // Read before Drain sets the amount to 0. With 24 a block forms; with 23 the liquid here just
    // vanishes and the liquid below stays as it was.
    const bool enough = cell.liquid() >= kLeastThatMerges;
    Drain(cell);
    if (enough) {
        const Merge merge = MergeWith(liquidType, {below});
        below.liquid(0);
        change = WorldGen::GetLiquidChangeType(liquidType, merge.otherLiquid);
        if (!Main::gameMenu()) {
            WorldGen::PlayLiquidChangeSound(change, x, y);
        }
        PlaceBlock(x, y + 1, merge.tileType);
    }
    // Sent even if no block formed, because this cell was drained in either case.
    if (Main::NetHost()) {
        NetMessage::SendTileSquare(-1, x - 1, y, 3, change);
    }
}

} // namespace

void Liquid::GetLiquidMergeTypes(int thisLiquidType, int& liquidMergeTileType, int& liquidMergeType, bool waterNearby,
                                 bool lavaNearby, bool honeyNearby, bool shimmerNearby) {
    liquidMergeTileType = TileID::Obsidian;
    liquidMergeType = thisLiquidType;
    // Indexed by liquid type, so the order here must be that of the Tile::Liquid_ values.
    const Array<bool, 4> nearby{waterNearby, lavaNearby, honeyNearby, shimmerNearby};
    // The last match wins. Lava near water and honey first gets obsidian, then crispy honey with
    // honey as the other liquid.
    for (int other = Tile::Liquid_Water; other <= Tile::Liquid_Shimmer; ++other) {
        if (nearby[other] && other != thisLiquidType) {
            liquidMergeTileType = BlockOf(thisLiquidType, other);
            liquidMergeType = other;
        }
    }
}

void Liquid::LiquidCheck(int x, int y, int thisLiquidType) {
    const Tile cell = Main::tile(x, y);
    if (LiquidCells::Blocks(cell) && cell.blockType() == Tile::Type_Solid) {
        return;
    }
    const auto holdsOther = [=](Tile tile) { return tile.liquid() > 0 && tile.liquidType() != thisLiquidType; };
    const std::initializer_list<Tile> around = {Main::tile(x - 1, y), Main::tile(x + 1, y), Main::tile(x, y - 1)};
    // Left, right and above go first. The cell below is tried only if none of them holds another
    // liquid, so one call forms one block at most.
    if (std::ranges::any_of(around, holdsOther)) {
        MergeInPlace(x, y, thisLiquidType, around);
    } else if (holdsOther(Main::tile(x, y + 1))) {
        MergeDownward(x, y, thisLiquidType);
    }
}

void Liquid::LavaCheck(int x, int y) {
    // A new desert is kept free of obsidian: lava there takes over whatever liquid it touches.
    if (WorldGen::generatingWorld && !WorldGen::remixWorldGen && UndergroundDesertCheck(x, y)) {
        // All 49 cells become lava by type, whatever their amount, so the LiquidCheck that follows
        // finds no other liquid around the cell.
        for (int i = x - kDesertReach; i <= x + kDesertReach; ++i) {
            for (int j = y - kDesertReach; j <= y + kDesertReach; ++j) {
                Main::tile(i, j).lava(true);
            }
        }
    }
    LiquidCheck(x, y, Tile::Liquid_Lava);
}

void Liquid::HoneyCheck(int x, int y) {
    LiquidCheck(x, y, Tile::Liquid_Honey);
}

void Liquid::ShimmerCheck(int x, int y) {
    LiquidCheck(x, y, Tile::Liquid_Shimmer);
}

// There is no test for the world's edge, so the cell must lie at least three inside it. AddWater
// lists none nearer than five.
bool Liquid::UndergroundDesertCheck(int x, int y) {
    for (int i = x - kDesertReach; i <= x + kDesertReach; ++i) {
        for (int j = y - kDesertReach; j <= y + kDesertReach; ++j) {
            const int wall = Main::tile(i, j).wall();
            if (wall == WallID::Sandstone || wall == WallID::HardenedSand) {
                return true;
            }
        }
    }
    return false;
}

} // namespace sod
