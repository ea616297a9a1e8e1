/*
 * Answers, from the tiles around a cell, whether it may be targeted, broken, merely damaged, or
 * must survive because it holds items. CanKillTile judges the target and what grows or stands on
 * it, while CheckTileBreakability also looks at the cell below and grades its answer. Any cell of
 * a chest or dresser is first turned into its corner, since that is how chest records are asked
 * for. HoldsItems only asks, whereas CheckTileBreakability2_ShouldTileSurvive goes on to destroy
 * the chest record, so it belongs to a break that is really under way.
 */
#include "game/world/editing/Breakability.h"

#include "content/ids/TileSets.h"
#include "framework/services/NetMode.h"
#include "game/entities/Chest.h"
#include "game/state/WorldModes.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/growth/TreeShape.h"
#include "game/world/objects/Containers.h"
#include "game/world/tileentities/TEDisplayDoll.h"
#include "game/world/tileentities/TEHatRack.h"

namespace sod::WorldGen {
namespace {

/// Whether a tile stands on the cell below it. Branches, crowns and the arms of a cactus only hang over it.
bool RestsOnCellBelow(Tile tile) {
    if (TileID::Sets::IsATreeTrunk[tile.type()]) {
        return !TreeShape::IsBranchOrTop(tile);
    }
    if (tile.type() == TileID::Cactus) {
        // The frame column tells the part: a frameX of 72 is column 4 and rests below, while 36 is
        // column 2 and only hangs.
        return Array{0, 1, 4, 5}.Contains(tile.frameX() / 18);
    }
    return tile.type() != TileID::PalmTree || TreeShape::IsPalmFoot(tile);
}

/// A chest or a dresser, whose contents are kept by its corner.
bool IsRecorded(Tile tile) {
    return TileID::Sets::BasicChest[tile.type()] || tile.type() == TileID::Dressers;
}

/// The top-left cell of the chest or dresser through a cell.
Point ContainerCorner(int x, int y, Tile tile) {
    const int width = tile.type() == TileID::Dressers ? 3 : 2;
    // The remainder drops the style: a chest cell with frameX 90 is column 5, and 5 % 2 = 1 puts
    // the corner one cell to the left. The row has no such remainder, so styles must lie side by
    // side in the sheet, never one below another.
    return {x - tile.frameX() / 18 % width, y - tile.frameY() / 18};
}

bool TeleporterCarriesContainer(int x, int y, Tile teleporter) {
    // Each style spans 54 pixels, three cells of 18. A frameX of 72 leaves 18, thus column 1, and
    // the scan starts one cell to the left, so a container over any of the three cells counts.
    const int left = x - teleporter.frameX() % 54 / 18;
    for (int column = left; column < left + 3; ++column) {
        const Tile above = Main::tile(column, y - 1);
        if (above.active() && IsAContainer(above)) {
            return true;
        }
    }
    return false;
}

bool ForbidsDiggingUnder(Tile above) {
    static constexpr Array kGrounded{TileID::Containers, TileID::DemonAltar,  TileID::MushroomTrees,
                                     TileID::Hellforge,  TileID::Cactus,      TileID::Dressers,
                                     TileID::PalmTree,   TileID::Containers2, TileID::FallenLog};
    // Mushroom trees answer before the resting test, so every cell of theirs forbids digging.
    if (above.type() == TileID::MushroomTrees) {
        return true;
    }
    return (TileID::Sets::IsATreeTrunk[above.type()] || kGrounded.Contains(above.type())) && RestsOnCellBelow(above);
}

// Tiles of one type do not protect each other by the first rule, which lets a stack be taken apart
// from the middle. A hellforge counts only before hard mode, and a container gives no protection
// to another container under it.
bool Protects(Tile above, Tile tile) {
    const bool differs = above.type() != tile.type();
    return (TileID::Sets::PreventsTileRemovalIfOnTopOfIt[above.type()] && differs) || IsLockedDoor(above) ||
           (above.type() == TileID::Hellforge && differs && !Main::hardMode) ||
           (IsAContainer(above) && !IsAContainer(tile));
}

} // namespace

bool CanKillTile(int i, int j) {
    bool blockDamaged = false;
    return CanKillTile(i, j, blockDamaged);
}

bool CanKillTile(int i, int j, SpecialKillTileContext context) {
    const int type = Main::tile(i, j).type();
    const bool mowable = type == TileID::Grass || type == TileID::HallowedGrass;
    // Mowing accepts the two grasses without asking what stands on them; any other case falls
    // through to the ordinary test.
    return (context == SpecialKillTileContext::MowingTheGrass && mowable) || CanKillTile(i, j);
}

bool CanKillTile(int i, int j, bool& blockDamaged) {
    blockDamaged = false;
    const Tile tile = Main::tile(i, j);
    const Tile above = Main::tile(i, j - 1);
    const int type = tile.type();
    if (!InWorld(i, j) || !tile.active() || (above.active() && above.type() != type && ForbidsDiggingUnder(above))) {
        return false;
    }
    // Containers return before `blockDamaged` is worked out, so a refused chest leaves it false.
    if (type == TileID::Containers || type == TileID::Containers2 || type == TileID::Dressers) {
        const Point corner = ContainerCorner(i, j, tile);
        return Chest::CanDestroyChest(corner.X, corner.Y);
    }
    blockDamaged = (TileID::Sets::Boulders[type] && CheckBoulderChest(i, j)) || IsLockedDoor(tile) ||
                   (type == TileID::Teleporter && TeleporterCarriesContainer(i, j, tile));
    return !blockDamaged;
}

bool IsCursedAltar(int x, int y) {
    const Tile tile = Main::tile(x, y);
    return !Main::hardMode && tile.active() && tile.type() == TileID::DemonAltar;
}

int CheckTileBreakability(int x, int y) {
    if (y <= 0 || y >= Main::maxTilesY) {
        return kTileBreakable;
    }
    const Tile tile = Main::tile(x, y);
    const Tile above = Main::tile(x, y - 1);
    const Tile below = Main::tile(x, y + 1);
    const int type = tile.type();
    // A locked door hangs from the tile above it as well, so that tile is held before its own kind
    // is looked at.
    if (below.active() && IsLockedDoor(below)) {
        return kTileUnbreakable;
    }
    if (!Main::tileSolid[type] && !Main::tileSolidTop[type]) {
        return kTileBreakable;
    }
    if (above.active()) {
        if (Protects(above, tile)) {
            // A protecting tile that merely hangs over this one, such as a branch, gives no
            // support claim and the answer is breakable at once. A cactus counts here whatever its
            // frame.
            return above.type() == TileID::Cactus || RestsOnCellBelow(above) ? kTileUnbreakable : kTileBreakable;
        }
        if (above.type() == TileID::Cactus && type != TileID::Cactus && RestsOnCellBelow(above)) {
            return kTileUnbreakable;
        }
        if (IsLockedDoor(tile) || (TileID::Sets::Boulders[type] && CheckBoulderChest(x, y))) {
            return kTileDamageOnly;
        }
    }
    return type == TileID::Teleporter && TeleporterCarriesContainer(x, y, tile) ? kTileUnbreakable : kTileBreakable;
}

bool HoldsItems(int x, int y) {
    if (Main::NetClientOnly()) {
        return false;
    }
    const Tile tile = Main::tile(x, y);
    if (IsRecorded(tile)) {
        const Point corner = ContainerCorner(x, y, tile);
        return !Chest::CanDestroyChest(corner.X, corner.Y);
    }
    if (tile.type() == TileID::DisplayDoll) {
        return !TEDisplayDoll::IsBreakable(x, y);
    }
    return tile.type() == TileID::HatRack && !TEHatRack::IsBreakable(x, y);
}

bool CheckTileBreakability2_ShouldTileSurvive(int x, int y) {
    if (HoldsItems(x, y)) {
        return true;
    }
    // Reached only when HoldsItems said no. On a client that answer is given without looking,
    // hence the second client test, which keeps it from destroying a record that may still have
    // contents.
    if (const Tile tile = Main::tile(x, y); !Main::NetClientOnly() && IsRecorded(tile)) {
        const Point corner = ContainerCorner(x, y, tile);
        Chest::DestroyChest(corner.X, corner.Y);
    }
    return false;
}

} // namespace sod::WorldGen
