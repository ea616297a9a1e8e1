// What happens to a cell that the world update picks below the surface.
#include "content/ids/TileSets.h"
#include "game/state/Dice.h"
#include "game/state/GameRandom.h"
#include "game/state/TileProperties.h"
#include "game/state/WorldModes.h"
#include "game/world/editing/KillTile.h"
#include "game/world/editing/PlaceTile.h"
#include "game/world/editing/TileVisibility.h"
#include "game/world/growth/Creepers.h"
#include "game/world/growth/GrowthCells.h"
#include "game/world/growth/PickedCell.h"
#include "game/world/growth/Plants.h"
#include "game/world/growth/Trees.h"
#include "game/world/growth/WorldUpdate.h"
#include "game/world/hardmode/Spreading.h"
#include "game/world/objects/AnchorData.h"
#include "game/world/objects/Anchors.h"
#include "game/world/tiles/Cells.h"
#include "game/world/tiles/Tile.h"

namespace sod::WorldGen {
namespace {

// GrowSlowVine tries these pairs at one draw in seven; UpdateByType handles jungle vines itself,
// at one in five.
constexpr std::pair<int, int> kSlowVines[] = {
    {TileID::AshVines, TileID::AshGrass},
    {TileID::MushroomVines, TileID::MushroomGrass},
    {TileID::CorruptVines, TileID::CorruptJungleGrass},
    {TileID::CrimsonVines, TileID::CrimsonJungleGrass},
};

/// Whether a nest two cells wide fits: dry, wild rock in one row, and room in two others.
bool FitsNest(int x, int anchorRow, int topRow, int nest) {
    // A nest below its anchor hangs: GrowBeeHive at row 100 passes anchor row 99 and top row 100.
    // The anchor must then have no slope underneath, otherwise none on top.
    const bool hangs = topRow > anchorRow;
    const auto isBadAnchor = [=](int i, int j) {
        const Tile tile = Main::tile(i, j);
        return !AnchorValid(tile, AnchorType::SolidTile) || (hangs ? tile.bottomSlope() : tile.topSlope()) ||
               tile.liquid() > 0 || Main::wallHouse[tile.wall()];
    };
    const auto isTaken = [=](int i, int j) {
        const Tile tile = Main::tile(i, j);
        // Cuttable plants may be overgrown, but not another nest of the same kind. Water does not
        // count here, although any liquid spoils the anchor.
        return (tile.active() && (!Main::tileCut[tile.type()] || tile.type() == nest)) ||
               (tile.liquid() > 0 && tile.lava());
    };
    return !Cells::Any(x, anchorRow, x + 1, anchorRow, isBadAnchor) &&
           !Cells::Any(x, topRow, x + 1, topRow + 1, isTaken);
}

void GrowBeeHive(int x, int y) {
    if (!FitsNest(x, y - 1, y, TileID::BeeHive) || CountNearBlocksTypes(x, y, 20, 1, TileID::BeeHive) > 0) {
        return;
    }
    Cells::ForEach(x, y, x + 1, y + 1, [y](int i, int j) {
        // FitsNest lets an anchor through that slopes on its far side, so it is levelled before
        // the nest hangs from it.
        Cells::Flatten(i, y - 1);
        if (Main::tile(i, j).active()) {
            KillTile(i, j);
        }
    });
    Cells::Stamp({x, y}, {2, 2}, TileID::BeeHive);
    // Three rows, because the anchor row above the nest may have been flattened as well.
    Growth::Send(x, y - 1, 2, 3);
}

void GrowAntlionLarva(int x, int y) {
    if (FitsNest(x, y, y - 3, TileID::AntlionLarva) && Cells::Ground(x, y - 3, y) == y &&
        CountNearBlocksTypes(x, y, 20, 1, TileID::AntlionLarva) == 0) {
        PlaceTile(x, y - 1, TileID::AntlionLarva, true, false, -1, GenDice::Next(4));
        Growth::Send(x, y - 2, 2, 2);
    }
}

bool RarelyAndUnseen(const PickedCell& cell) {
    // The draw comes first, so the players are looked at in about one pick out of 80.
    return GenDice::OneIn(80) && !PlayerLOS(cell.x, cell.y);
}

void GrowSlowVine(const PickedCell& cell) {
    for (const auto& [vine, anchor] : kSlowVines) {
        if (cell.type == vine && GrowMoreVines(cell.x, cell.y) && HasRoomForVine(cell.x, cell.y) && GenDice::OneIn(7)) {
            ExtendVine(cell.x, cell.y, vine, anchor);
        }
    }
}

void UpdateByType(const PickedCell& cell) {
    const int x = cell.x;
    const int y = cell.y;
    switch (cell.type) {
    case TileID::Sand:
        if (!cell.tile.halfBrick() && !cell.tile.topSlope() && !Main::tile(x, y - 1).active() && GenDice::OneIn(20)) {
            GrowCheckSeaweed(x, y);
        }
        break;
    case TileID::Seaweed:
        GrowCheckSeaweed(x, y);
        break;
    case TileID::Cattail:
        CheckCatTail(x, y);
        if (GenDice::OneIn(2)) {
            // The plant is checked again after this, since growing may have changed what the first
            // check saw.
            GrowCatTail(x, y);
            CheckCatTail(x, y);
        }
        break;
    case TileID::JunglePlants:
        if (GenDice::OneIn(3)) {
            cell.RaiseJunglePlant();
        }
        break;
    case TileID::JungleVines:
        // Failing either test leaves a chance for a hive. A vine that could still grow gets that
        // far with a chance of 4/5 * 1/80, or one pick in 100.
        if (GenDice::OneIn(5) && GrowMoreVines(x, y)) {
            ExtendVine(x, y, TileID::JungleVines, TileID::JungleGrass);
        } else if (RarelyAndUnseen(cell)) {
            GrowBeeHive(x, y);
        }
        break;
    case TileID::Sandstone:
        // The switch goes by `cell.type`, but hardUpdateWorld and perhaps plantDye ran before it,
        // so the tile itself is asked whether it is still sandstone.
        if (cell.tile.type() == TileID::Sandstone && RarelyAndUnseen(cell)) {
            GrowAntlionLarva(x, y);
        }
        break;
    case TileID::JungleThorns:
        GrowSpike(x, y, TileID::JungleThorns, TileID::JungleGrass);
        break;
    case TileID::Saplings:
    case TileID::GemSaplings:
    case TileID::VanityTreeSakuraSaplings:
    case TileID::VanityTreeWillowSaplings:
        if (GenDice::OneIn(5)) {
            AttemptToGrowTreeFromSapling(x, y, true);
        }
        break;
    default:
        GrowSlowVine(cell);
        break;
    }
}

void UpdateTile(const PickedCell& cell) {
    hardUpdateWorld(cell.x, cell.y);
    // The hardmode draw is made only when this one misses, so a pick calls plantDye at most once.
    if (Main::rand().Next(2500) == 0) {
        plantDye(cell.x, cell.y);
    } else if (Main::hardMode && Main::rand().Next(10000) == 0) {
        plantDye(cell.x, cell.y, true);
    }

    // The first match wins, so a type in SpreadUnderground never reaches UpdateByType.
    if (TileID::Sets::SpreadUnderground[cell.type]) {
        cell.GrowGrassAndThorns(true);
    } else if (cell.IsIce()) {
        cell.GrowIcicle();
    } else if (cell.IsMoss()) {
        cell.SpreadMoss();
    } else {
        UpdateByType(cell);
    }
}

} // namespace

void UpdateWorld_UndergroundTile(int i, int j, bool checkNPCSpawns, int wallDist) {
    const PickedCell cell(i, j);
    // Read before anything grows, so that SpreadInfectedWalls gets the wall the cell had when it
    // was picked.
    const int wall = cell.tile.wall();
    if (Main::tileAlch[cell.type]) {
        GrowAlch(i, j);
    } else {
        cell.WitherBossThorns();
        cell.nactive ? UpdateTile(cell) : cell.UpdateEmpty(checkNPCSpawns);
    }
    cell.SpreadInfectedWalls(wall, wallDist);

    // The steps above may have broken or replaced the tile, so from here on it is read afresh
    // instead of through `cell.nactive` and `cell.type`.
    if (!cell.tile.nactive()) {
        return;
    }
    if (cell.tile.type() != TileID::JunglePlants) {
        cell.GrowCaveVine(cell.tile.type());
    } else if (GenDice::OneIn(3)) {
        // A plant that went through UpdateByType has had one draw in three there already, so the
        // two together raise it with a chance of 1/3 + 2/3 * 1/3 = 5/9.
        cell.RaiseJunglePlant();
    }
}

} // namespace sod::WorldGen
