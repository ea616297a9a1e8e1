/*
 * Builds cave traps from a pressure plate, a mechanism and the red wire between them. placeTrap
 * drops from the given cell to the floor, vets the spot, settles on a kind and hands the cell
 * above the floor to the matching builder; a geyser alone needs neither plate nor wire. The lava,
 * statue and barrel functions stand apart and find their own ground. Builders finish their tests
 * before they change tiles, so after a refusal a caller can simply try elsewhere. The searches
 * share the global solid table, in which boulders are switched on and off for one kind of world.
 */
#include "game/worldgen/structures/TrapPlacing.h"

#include "base/utils/AnyOf.h"
#include "content/ids/TileID.h"
#include "content/ids/WallID.h"
#include "game/state/Dice.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldModes.h"
#include "game/world/editing/KillTile.h"
#include "game/world/editing/PlaceTile.h"
#include "game/world/editing/TilePredicates.h"
#include "game/worldgen/GenVars.h"
#include "game/worldgen/generation/Scans.h"
#include "game/worldgen/structures/Furnishing.h"
#include "game/worldgen/toolkit/WorldUtils.h"

namespace sod::WorldGen {

using namespace Masonry;

namespace {

constexpr int kGrayPlateStyle = 2;
constexpr int kPlayerOnlyPlateStyle = 7;

bool IsLoose(int x, int y) {
    return !SolidTile(x, y);
}

/// The world of traps has so many boulders that nothing may be built on or into them.
void SetTrapWorldBouldersSolid(bool solid) {
    // In other worlds the calls around the searches change nothing. While boulders are off,
    // IsLoose is true for them and they no longer count as ground.
    if (goFlintWorldGen) {
        Main::tileSolid[TileID::Boulder] = solid;
    }
}

// Never returns Any. Deep in an ordinary world geysers take 5 of 6 rolls that explosives leave,
// about 79 in 100 overall. In a remix world they belong to the upper rows instead, at 2 of 3.
// Darts and boulders split the rest evenly.
TrapKind RollKind(int y) {
    if (GenDice::OneIn(20)) {
        return TrapKind::Explosives;
    }
    if (Main::remixWorld ? y < Main::rockLayer - 30 && !GenDice::OneIn(3)
                         : y > GenVars::lavaLine + 30 && !GenDice::OneIn(6)) {
        return TrapKind::Geyser;
    }
    return GenDice::OneIn(2) ? TrapKind::Dart : TrapKind::Boulder;
}

// Shoots along a row at most two above the plate, from a wall 6 to 49 columns away. Cracked tiles
// stop the walk like solid ones.
bool BuildDartTrap(Point plate) {
    const int y = plate.Y - GenDice::Next(3);
    const auto isWall = [](int i, int j) { return SolidTile(i, j) || Main::tileCracked[Main::tile(i, j).type()]; };
    const int left = Seek({plate.X, y}, {-1, 0}, isWall).X;
    const int right = Seek({plate.X, y}, {1, 0}, isWall).X;
    const auto suits = [&](int x) {
        return Abs(x - plate.X) >= 6 && Abs(x - plate.X) < 50 && SolidTile(x, y + 1) &&
               !BoxHolds(x, y, x, y + 1, TileID::ClosedDoor, TileID::Spikes);
    };
    // Has to come before the first use of `suits`, which reads tiles at these columns. Running off
    // one edge of the map refuses the spot even if the other wall would do.
    if (left < 0 || right >= Main::maxTilesX) {
        return false;
    }
    // Right is taken when left does not suit, or by a coin when both do. It may not suit either,
    // hence the test that follows.
    const int x = !suits(left) || (suits(right) && GenDice::OneIn(2)) ? right : left;
    if (!suits(x) || Main::tile(x, y).type() == TileID::MushroomBlock) {
        return false;
    }

    ForceTile(plate.X, plate.Y, TileID::PressurePlates,
              HasWall(plate.X, plate.Y) ? kGrayPlateStyle : GenDice::Next(2, 4));
    KillTile(x, y);
    ForceTile(x, y, TileID::Traps);
    Main::tile(x, y).OffsetFrameX(x == left ? 18 : 0);
    ForStaircase(plate, {x, y}, LayRedWire);
    return true;
}

/// The top row of the first block of natural rock that can hide a boulder, at most 30 rows up.
std::optional<int> FindBoulderSeat(int x, int lowest) {
    // Rises row by row and takes the first fit. The box of 6 by 4 holds the boulder's two columns
    // and two of rock on each side; all 24 cells must be solid and at least 3 of them dirt, stone
    // or mud. Temple brick ends the search, so no shaft is cut through it.
    for (int y = lowest; y >= lowest - 30 && y - 1 >= Main::worldSurface; y--) {
        if (BoxHolds(x - 2, y, x + 3, y + 3, TileID::LihzahrdBrick)) {
            break;
        }
        int natural = 0;
        Cells::ForEach(x - 2, y, x + 3, y + 3, [&](int i, int j) {
            natural += ToInt(Cells::Holds(i, j, TileID::Dirt, TileID::Stone, TileID::Mud));
        });
        if (natural >= 3 && !Cells::Any(x - 2, y, x + 3, y + 3, IsLoose)) {
            return y;
        }
    }
    return std::nullopt;
}

bool BuildBoulderTrap(Point plate) {
    SetTrapWorldBouldersSolid(true);
    const int x = plate.X + GenDice::Next(-1, 2);
    // Measured around the lowest height a seat can have, 8 rows above the plate.
    const bool crowded = Cells::AnyAround(x, plate.Y - 8, goFlintWorldGen ? 6 : 10, [](int i, int j) {
        return Cells::Holds(i, j, TileID::Boulder, TileID::BouncyBoulder) ||
               (!goFlintWorldGen && Cells::Holds(i, j, TileID::LifeCrystalBoulder));
    });
    const auto seat = crowded ? std::nullopt : FindBoulderSeat(x, plate.Y - 8);
    if (!seat || BoxHolds(x - 4, *seat - 5, x + 4, *seat + 3, TileID::Containers, TileID::Containers2)) {
        return false;
    }

    const int y = *seat;
    // Clears the boulder's place and its way down to the plate's row, before the plate is set
    // because that cell may lie in the shaft. With the plate at row 500 and the seat at 480, rows
    // 479 to 500 open up, the boulder stands on row 480 and rows 481 to 483 are plugged again.
    Cells::ForEach(x, y - 1, x + 1, plate.Y, [](int i, int j) { KillTile(i, j); });
    Cells::ForEach(x - 2, y - 3, x + 3, y + 2, [](int i, int j) {
        if (SolidTile(i, j)) {
            Main::tile(i, j).type(TileID::Stone);
        }
    });

    // Active stone turns passable when its wire is triggered, which lets the boulder fall.
    const auto plug = [](int i, int j) {
        Furnish(i, j, TileID::ActiveStoneBlock);
        LayRedWire(i, j);
    };
    ForceTile(plate.X, plate.Y, TileID::PressurePlates, kPlayerOnlyPlateStyle);
    // This row goes in before the boulder, which needs something to stand on; the other two rows
    // of the plug can follow.
    Cells::ForEach(x, y + 1, x + 1, y + 1, plug);
    const bool bouncy = (tenthAnniversaryWorldGen || goFlintWorldGen) && GenDice::OneIn(3);
    Furnish(x + 1, y, bouncy ? TileID::BouncyBoulder : TileID::Boulder);
    Cells::ForEach(x, y + 2, x + 1, y + 3, plug);
    ForStaircase(plate, {x, y + 2}, LayRedWire);
    return true;
}

// Buries the charge at least 4 rows under the plate. The column down to it and the 5 by 5 block
// around it must be solid, so it is enclosed on all sides.
bool BuryExplosives(Point plate) {
    const int y = plate.Y + GenDice::Next(4, 7);
    const int x = plate.X + GenDice::Next(-1, 2);
    if (Cells::Any(x, plate.Y + 1, x, y, IsLoose) || Cells::AnyAround(x, y, 2, IsLoose)) {
        return false;
    }
    KillTile(x, y);
    Cells::Stamp({x, y}, {1, 1}, TileID::Explosives, {0, 18 * GenDice::Next(2)});
    ForceTile(plate.X, plate.Y, TileID::PressurePlates, GenDice::Next(2, 4));
    ForStaircase(plate, {x, y}, LayRedWire);
    SetTrapWorldBouldersSolid(true);
    return true;
}

// A geyser is two cells wide, so the cell to the right has to be free and both floor cells solid.
// Lava at the spot is accepted, other liquids are not.
bool BuildGeyser(Point cell) {
    const auto [x, y] = cell;
    if (IsFilled(x + 1, y) || (Main::tile(x, y).liquid() > 0 && !Main::tile(x, y).lava())) {
        return false;
    }
    // In these combined worlds two of three spots are dropped at random, and a geyser within 30
    // cells rules out the rest.
    if (goFlintWorldGen && (tenthAnniversaryWorldGen || fedBigOwls) &&
        (!GenDice::OneIn(3) || IsTileNearby(x, y, TileID::GeyserTrap, 30))) {
        return false;
    }
    if (IsLoose(x, y + 1) || IsLoose(x + 1, y + 1)) {
        return false;
    }
    Cells::Stamp(cell, {2, 1}, TileID::GeyserTrap, {36 * GenDice::Next(2), 0});
    return true;
}

bool IsFullOfLava(int x, int y) {
    return IsOpen(x, y) && Main::tile(x, y).liquid() == 255 && Main::tile(x, y).lava();
}

// The predicate does the counting: it stays false until the 50th full cell of lava, which ends the
// scan. The block searched is 11 by 11, so about two fifths of its 121 cells must be lava.
bool IsInLavaPool(int x, int y) {
    int cells = 0;
    return IsFullOfLava(x, y) &&
           Cells::AnyAround(x, y, 5, [&](int i, int j) { return IsFullOfLava(i, j) && ++cells >= 50; });
}

} // namespace

bool placeTrap(int x2, int y2, TrapKind type) {
    if (Cells::Distance(x2, y2, GenVars::shimmerPosition) < 100) {
        return false;
    }
    SetTrapWorldBouldersSolid(false);
    // With boulders off, the search falls through one to the floor beneath it; the test for empty
    // cells above the floor then refuses the spot.
    const auto [x, floor] = Seek({x2, y2}, {0, 1}, std::not_fn(IsLoose));
    SetTrapWorldBouldersSolid(true);
    const Point plate(x, floor - 1);
    const Tile tile = Main::tile(plate.X, plate.Y);
    if (floor > Main::maxTilesY - 10 || tile.wall() == WallID::LihzahrdBrickUnsafe ||
        (!goFlintWorldGen && IsTileNearby(x, plate.Y, TileID::MushroomGrass, 20))) {
        return false;
    }

    TrapKind kind = type == TrapKind::Any ? RollKind(plate.Y) : type;
    // The depth limit applies when the trap had to drop to its floor. A caller that starts in the
    // floor itself may build deeper, and geysers are exempt from both conditions.
    const bool tooHot = (floor > y2 && floor >= Main::maxTilesY - 300) || (tile.liquid() > 0 && tile.lava());
    if (!InWorld(x, plate.Y, 3) || (tooHot && kind != TrapKind::Geyser) ||
        Cells::AnyAround(x, floor - 2, 1, std::not_fn(TileEmpty)) ||
        Cells::Holds(x, floor, TileID::Spikes, TileID::WoodenSpikes)) {
        return false;
    }
    // This changes a boulder the caller asked for as well as a rolled one.
    if (kind == TrapKind::Boulder && Cells::AnyAround(x, plate.Y, 3, [](int i, int j) {
            return IsAnyOf(Main::tile(i, j).type(), {TileID::SnowBlock, TileID::IceBlock});
        })) {
        kind = TrapKind::Dart;
    }

    SetTrapWorldBouldersSolid(false);
    switch (kind) {
    case TrapKind::Boulder:
        return BuildBoulderTrap(plate);
    case TrapKind::Explosives:
        return BuryExplosives(plate);
    case TrapKind::Geyser:
        return BuildGeyser(plate);
    default:
        return BuildDartTrap(plate);
    }
}

// A fall may end no lower than row maxTilesY - 350. A start cell that is filled already needs no
// fall and is accepted at greater depth too.
bool placeTNTBarrel(int x, int y) {
    const int ground = Cells::Ground(x, y, Main::maxTilesY - 349);
    return IsFilled(x, ground) && (ground == y || ground <= Main::maxTilesY - 350) &&
           !Main::tile(x, ground - 1).shimmer() && PlaceTile(x, ground - 1, TileID::TNTBarrel);
}

// `bed` is the first ground under the lava, `cave` the first row below it without a block, and
// `floor` the ground under that. With 900, 904 and 915 the drop of 15 stays within 41 and the
// cave's 11 rows exceed the minimum of 5. The wire then covers rows 900 to 914 and the actuators
// 900 to 903.
bool placeLavaTrap(int x, int y) {
    if (!IsInLavaPool(x, y)) {
        return false;
    }
    const int bed = Cells::Ground(x, y, Main::maxTilesY);
    const int cave = Seek({x, bed}, {0, 1}, std::not_fn(HoldsBlock)).Y;
    const int floor = Cells::Ground(x, cave, Main::maxTilesY);
    if (cave == bed || floor > Main::UnderworldLayer() || floor - bed > 41 || floor - cave < 5 ||
        !HoldsBlock(x, floor) || Cells::Holds(x, floor, TileID::BreakableIce) ||
        Main::tileDungeon[Main::tile(x, cave - 1).type()] ||
        Cells::Holds(x, cave - 1, TileID::Hive, TileID::LihzahrdBrick) ||
        Cells::Any(
            x, cave + 1, x, floor, [](int i, int j) { return Main::tile(i, j).liquid() > 0; }) ||
        Cells::AnyAround(x, bed, 20, [](int i, int j) { return Main::tile(i, j).wire(); })) {
        return false;
    }

    Cells::Flatten(x, floor);
    PlaceTile(x, floor - 1, TileID::PressurePlates, false, true, -1, kPlayerOnlyPlateStyle);
    Cells::ForEach(x, bed, x, floor - 1, LayRedWire);
    // Actuated blocks turn passable when the plate fires, so the lava pours through this single
    // column.
    Cells::ForEach(x, bed, x, cave - 1, [](int i, int j) {
        Cells::Flatten(i, j);
        Main::tile(i, j).actuator(true);
    });
    return true;
}

void PlaceStatueTrap(int x, int y) {
    // The search serves as a loop: true after the first plate stops it, so a statue gets at most
    // one. If no cell within 10 takes a plate, nothing changes.
    Cells::AnyAround(x, y, 10, [&](int i, int j) {
        if (IsFilled(i, j) || !SolidTile2(i, j + 1) || Cells::Holds(i, j + 1, TileID::BreakableIce) ||
            !Furnish(i, j, TileID::PressurePlates)) {
            return false;
        }
        WorldUtils::WireLine({x, y}, {i, j});
        return true;
    });
}

} // namespace sod::WorldGen
