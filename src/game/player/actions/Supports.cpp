// What each kind of tile needs around it before a player may place it.
#include "game/player/actions/Supports.h"

#include "base/utils/AnyOf.h"
#include "content/ids/ItemID.h"
#include "content/ids/Limits.h"
#include "content/ids/TileSets.h"
#include "content/ids/WallID.h"
#include "game/entities/Item.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/player/actions/ItemUse.h"
#include "game/player/actions/Mining.h"
#include "game/player/actions/Placing.h"
#include "game/state/TileProperties.h"
#include "game/state/TileSize.h"
#include "game/state/Weather.h"
#include "game/state/WorldTime.h"
#include "game/world/editing/CanCutTile.h"
#include "game/world/editing/TileCuttingContext.h"
#include "game/world/editing/TileEdits.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/growth/Plants.h"
#include "game/world/growth/TreeChecks.h"
#include "game/world/objects/TileObject.h"
#include "game/world/tiles/Tile.h"

namespace sod {
namespace {

// Right, left, below and above; diagonal cells do not count as sides.
constexpr Point kSides[] = {{1, 0}, {-1, 0}, {0, 1}, {0, -1}};

bool HasTileOrWall(Tile tile) {
    return tile.active() || tile.wall() != WallID::None;
}

bool AnySide(int x, int y, bool (*matches)(Tile)) {
    return std::ranges::any_of(kSides, [&](Point side) { return matches(Main::tile(x + side.X, y + side.Y)); });
}

// Covers the full block of nine cells, including the centre, so a wall behind the target cell
// itself can satisfy the test.
bool AnyAround(int x, int y, bool (*matches)(Tile)) {
    for (int column = x - 1; column <= x + 1; ++column) {
        for (int row = y - 1; row <= y + 1; ++row) {
            if (matches(Main::tile(column, row))) {
                return true;
            }
        }
    }
    return false;
}

// A wall is enough even where there is no tile. Beams, ropes and tracks count besides solid tiles,
// so blocks can be attached to them.
bool HoldsBlocks(Tile tile) {
    const int type = tile.type();
    return tile.wall() != WallID::None || (tile.active() && (Main::tileSolid[type] || TileID::Sets::IsBeam[type] ||
                                                             Main::tileRope[type] || type == TileID::MinecartTrack));
}

bool GivesWay(Tile tile) {
    return tile.active() &&
           (Main::tileCut[tile.type()] || TileID::Sets::BreakableWhenPlacing[tile.type()] || IsDrip(tile.type()));
}

/// Harvests what is ripe, and tells whether the cell is ground to grow on.
bool UseRegrowthTool(int x, int y) {
    const Tile tile = Main::tile(x, y);
    // Read before the harvest changes the cell. None of the harvested plants is a ground type, so
    // a use that harvests reports false here.
    const bool ground = IsAnyOf(tile.type(), {TileID::Dirt, TileID::Stone, TileID::GrayBrick});
    if (tile.active() && IsAnyOf(tile.type(), {TileID::Plants, TileID::Plants2, TileID::BloomingHerbs})) {
        ClearTileAndReport(x, y);
    } else if (tile.active() && tile.type() == TileID::MatureHerbs &&
               WorldGen::IsHarvestableHerbWithSeed(TileID::MatureHerbs, tile.frameX() / 18)) {
        KillTileAndReport(x, y);
    }
    return ground;
}

/// With nothing else to hold a torch, a sloped neighbour is squared off for it.
void FlattenSupport(int x, int y) {
    const Point supports[] = {{x, y + 1}, {x - 1, y}, {x + 1, y}};
    // One solid support is enough, and then no neighbour is reshaped.
    if (std::ranges::any_of(supports, [](Point cell) { return WorldGen::SolidTileNoAttach(cell.X, cell.Y); })) {
        return;
    }
    // The order is below, left, right, and only the first sloped or half cell is considered. If
    // that is a platform it keeps its shape, and the search still ends there.
    for (const Point cell : supports) {
        const Tile tile = Main::tile(cell.X, cell.Y);
        if (tile.halfBrick() || tile.slope() != 0) {
            if (!TileID::Sets::Platforms[tile.type()]) {
                SlopeTileAndReport(cell.X, cell.Y, 0);
            }
            return;
        }
    }
}

bool HoldsTorchOnItsSide(int x, int y) {
    const Tile tile = Main::tile(x, y);
    return tile.nactive() && ((Main::tileSolid[tile.type()] && !Main::tileNoAttach[tile.type()]) ||
                              TileID::Sets::IsBeam[tile.type()] || IsMiddleOfTrunk(x, y));
}

// A wall already holds the torch, so neighbours are reshaped only without one. The flattening has
// to come first, because the test after it looks at the changed cells. This means that asking for
// support can alter the world.
bool FindTorchSupport(int x, int y) {
    if (Main::tile(x, y).wall() == WallID::None) {
        FlattenSupport(x, y);
    }
    return HoldsTorchAt(x, y);
}

// Decides by the created tile's type what must surround the cell. Drips and the loose group are
// settled first, then types with a rule of their own, and everything else falls to the default for
// ordinary blocks.
bool FindSupport(const Item& item, int x, int y) {
    const int type = item.createTile;
    const Tile tile = Main::tile(x, y);
    const Tile above = Main::tile(x, y - 1);
    const Tile below = Main::tile(x, y + 1);
    // This looks at the target cell and not the one below: grass seeds turn the dirt or mud that
    // is already there.
    const bool onDirt = tile.nactive() && tile.type() == TileID::Dirt;
    const bool onMud = tile.nactive() && tile.type() == TileID::Mud;
    const bool onTable = below.nactive() && Main::tileTable[below.type()];

    if (IsDrip(type)) {
        return WorldGen::SolidOrSlopedTile(above);
    }
    // These are less demanding than ordinary blocks: any active tile on one of the four sides will
    // do, solid or not.
    if (IsAnyOf(type, {TileID::Cobweb, TileID::CopperCoinPile, TileID::SilverCoinPile, TileID::GoldCoinPile,
                       TileID::PlatinumCoinPile, TileID::LivingFire, TileID::LivingCursedFire, TileID::LivingDemonFire,
                       TileID::LivingFrostFire, TileID::LivingIchor, TileID::LivingUltrabrightFire,
                       TileID::ChimneySmoke, TileID::Bubble})) {
        return TouchesTileOrWall(x, y);
    }
    switch (type) {
    // Accepted here without a look at the neighbours.
    case TileID::DyePlants:
    case TileID::BunnyCage:
    case TileID::SquirrelCage:
    case TileID::MallardDuckCage:
        return true;
    case TileID::Grass:
    case TileID::HallowedGrass:
        return onDirt;
    case TileID::CorruptGrass:
    case TileID::CrimsonGrass:
        return onDirt || onMud;
    case TileID::JungleGrass:
    case TileID::MushroomGrass:
    case TileID::CorruptJungleGrass:
    case TileID::CrimsonJungleGrass:
        return onMud;
    case TileID::Bottles:
    case TileID::PiggyBank:
    case TileID::Candles:
    case TileID::WaterCandle:
    case TileID::Books:
    case TileID::Bowls:
        return onTable;
    // Unlike the group above, these may also stand on a plain solid tile and not just on a table
    // top.
    case TileID::ClayPot:
    case TileID::SkullLanterns:
    case TileID::Candelabras:
    case TileID::PlatinumCandelabra:
    case TileID::PlatinumCandle:
    case TileID::BeachPiles:
        return onTable || (below.nactive() && Main::tileSolid[below.type()]);
    case TileID::MinecartTrack:
        // Diagonal cells count too, so a track can go on from one that lies a row higher or lower.
        return AnyAround(x, y, HasTileOrWall);
    case TileID::LogicGateLamp: {
        // A faulty lamp may stand only on another lamp, while the other styles may also stand
        // directly on the gate.
        const bool faulty = item.placeStyle == 2;
        return below.active() &&
               (below.type() == TileID::LogicGateLamp || (!faulty && below.type() == TileID::LogicGate));
    }
    case TileID::Torches:
    case TileID::Switches:
        return FindTorchSupport(x, y);
    default:
        // Ordinary blocks need a hold on one of the four sides or a wall behind the cell itself.
        return AnySide(x, y, HoldsBlocks) || Main::tile(x, y).wall() != WallID::None;
    }
}

/// False when the plant in the cell is potted and stays.
bool ClearPlantFor(int placedType, int x, int y) {
    const Tile tile = Main::tile(x, y);
    const int type = tile.type();
    // There is nothing to clear, or the same type is already there and is left alone.
    if (!GivesWay(tile) || type == placedType) {
        return true;
    }
    const bool potted =
        IsAnyOf(Main::tile(x, y + 1).type(), {TileID::ClayPot, TileID::PlanterBox, TileID::RockGolemHead});
    // A potted plant may be replaced only by sowing a herb over common plants or over a herb that
    // is ready for harvest. Placing a block over a young potted herb therefore fails, while the
    // same herb in open ground would be cleared.
    const bool replanted = Main::tileAlch[placedType] &&
                           (type == TileID::Plants || type == TileID::Plants2 ||
                            (Main::tileAlch[type] && WorldGen::IsHarvestableHerbWithSeed(type, tile.frameX() / 18)));
    if (potted && !replanted) {
        return false;
    }
    ClearTileAndReport(x, y);
    return true;
}

// The object's cells are turned into a world rectangle and compared with player hitboxes. The
// player who is placing the object counts as well, while the dead and ghosts do not.
bool IsAnyoneInside(const TileObject& data, int columns, int rows) {
    const Rectangle area(data.xCoord * kTileSize, data.yCoord * kTileSize, columns * kTileSize, rows * kTileSize);
    for (int slot = 0; slot < Main::maxPlayers; ++slot) {
        const Player& other = Main::player[slot];
        if (other.active && !other.DeadOrGhost() && other.Hitbox().Intersects(area)) {
            return true;
        }
    }
    return false;
}

} // namespace

// Requires three trunk cells in a column, so the top and bottom cells of a trunk do not qualify.
bool IsMiddleOfTrunk(int x, int y) {
    const auto isTrunk = [x](int row) {
        return Main::tile(x, row).nactive() && WorldGen::IsTreeType(Main::tile(x, row).type());
    };
    return isTrunk(y - 1) && isTrunk(y) && isTrunk(y + 1);
}

bool TouchesTileOrWall(int x, int y) {
    return AnySide(x, y, HasTileOrWall);
}

bool HoldsTorchAt(int x, int y) {
    const Tile below = Main::tile(x, y + 1);
    // Platforms hold a torch from below even when they are marked as not attachable. The side test
    // makes no such exception. The half-brick test concerns the target cell and not its support.
    const bool stands = below.nactive() && !Main::tile(x, y).halfBrick() && Main::tileSolid[below.type()] &&
                        (!Main::tileNoAttach[below.type()] || TileID::Sets::Platforms[below.type()]);
    return Main::tile(x, y).wall() != WallID::None || stands || HoldsTorchOnItsSide(x - 1, y) ||
           HoldsTorchOnItsSide(x + 1, y);
}

// Takes the verdict so far and can raise it when support is found. This is more than a query: it
// may flatten neighbours, harvest herbs or clear plants. The held item's `createTile` indexes tile
// tables, so it must be a valid tile type.
bool PlaceThing_Tiles_BlockPlacementForAssortedThings(Player& player, bool canPlace) {
    const Item& item = player.HeldItem();
    const int type = item.createTile;
    const auto [x, y] = TargetCell();
    // The compound assignment does not short-circuit, so the search and its side effects run even
    // when `canPlace` is already true.
    canPlace |= IsAnyOf(item.type, {ItemID::StaffofRegrowth, ItemID::AcornAxe}) ? UseRegrowthTool(x, y)
                                                                                : FindSupport(item, x, y);
    // Herbs skip the support requirement, but a potted plant that must stay still turns the
    // verdict to false. The clearing stands first, so it runs whether or not support was found.
    canPlace = ClearPlantFor(type, x, y) && (canPlace || Main::tileAlch[type]);

    // Flowers have their own fitness test, which replaces the verdict reached above. The cell is
    // emptied only once that test has passed.
    if (type == TileID::Plants) {
        if (!WorldGen::IsFitToPlaceFlowerIn(x, y, type)) {
            return false;
        }
        ClearTileAndReport(x, y);
        return true;
    }
    // Platforms also accept an active tile at a corner, which lets a staircase be continued
    // diagonally.
    return canPlace || (TileID::Sets::Platforms[type] && AnyAround(x, y, [](Tile tile) { return tile.active(); }));
}

// The sizes passed on are the width and height in cells that must be free of players, measured
// from the object's own coordinates and not from the target cell.
bool IsObjectPlacementBlocked(const TileObject& data) {
    const auto [x, y] = TargetCell();
    switch (data.type) {
    case TileID::Boulder:
    case TileID::RollingCactus:
    case TileID::BouncyBoulder:
        return IsAnyoneInside(data, 2, 2);
    case TileID::Teleporter:
        return IsAnyoneInside(data, 3, 1);
    case TileID::TrapdoorClosed:
        return IsAnyoneInside(data, 2, 1);
    case TileID::GolfHole:
        return IsAnyoneInside(data, 1, 1);
    case TileID::Pigronata:
        // Looks along the target row from two cells left to one cell right. With x at 100, another
        // one in columns 98 to 101 blocks the placement.
        return std::ranges::any_of(std::array{x - 2, x - 1, x, x + 1}, [&](int column) {
            return Main::tile(column, y).active() && Main::tile(column, y).type() == TileID::Pigronata;
        });
    case TileID::Pumpkins: {
        // The target is the lower left of a two by two area, and one cell that cannot be cut is
        // enough to block it.
        const Point cells[] = {{x, y - 1}, {x + 1, y - 1}, {x, y}, {x + 1, y}};
        return !std::ranges::all_of(
            cells, [](Point cell) { return WorldGen::CanCutTile(cell.X, cell.Y, TileCuttingContext::TilePlacement); });
    }
    case TileID::Coral:
    case TileID::BeachPiles:
        // Something that would normally make way blocks these instead.
        return GivesWay(Main::tile(x, y));
    case TileID::BeeHive:
    case TileID::AntlionLarva:
        // A button that is still held would break what it has just put up.
        return Main::tile(x, y).active() && Main::tile(x, y).type() == data.type;
    default:
        return false;
    }
}

} // namespace sod
