// The jungle temple's spikes, traps, chests and furniture.
#include "content/ids/ItemID.h"
#include "content/ids/TileID.h"
#include "content/ids/WallID.h"
#include "game/state/Dice.h"
#include "game/state/WorldGenFlags.h"
#include "game/world/editing/KillTile.h"
#include "game/world/editing/TilePredicates.h"
#include "game/worldgen/GenVars.h"
#include "game/worldgen/structures/BuriedChests.h"
#include "game/worldgen/structures/Furnishing.h"
#include "game/worldgen/structures/Temple.h"

namespace sod::WorldGen {

using namespace Masonry;

namespace {

// Tile styles on the temple's sheets: the first is a style of pressure plate, the next four are
// styles of the trap tile.
constexpr int kPlateStyle = 6;
constexpr int kSuperDartStyle = 1;
constexpr int kFlameStyle = 2;
constexpr int kSpikyBallStyle = 3;
constexpr int kSpearStyle = 4;
constexpr int kManyAttempts = 10001;

// Spikes one stretch of a surface. From a random open cell of the room it walks along one axis to
// the first filled cell, then treats a square of 2 * reach cells around the spot in front of it.
// False means that nothing was placed, so the caller can roll again.
bool TrySpikeField(Rectangle room) {
    const Point from{GenDice::Next(room.X, room.Right()), GenDice::Next(room.Y, room.Bottom())};
    if (!IsOpenTemple(from.X, from.Y)) {
        return false;
    }
    const bool vertical = GenDice::OneIn(2);
    const Point axis = vertical ? Point(0, 1) : Point(1, 0);
    const Point inward = GenDice::OneIn(2) ? Point() - axis : axis;
    // Backing up one step keeps the centre on the last open cell, so the square straddles the
    // surface.
    const Point centre = Seek(from, inward, IsFilled) - inward;
    int side = GenDice::OneIn(2) ? -1 : 1;
    const int reach = GenDice::Next(3, 10);
    const Rectangle field(centre.X - reach, centre.Y - reach, 2 * reach, 2 * reach);
    // A door in the square spoils the attempt for either axis, an altar just for floors and
    // ceilings.
    if (BoxHolds(field.X, field.Y, field.Right() - 1, field.Bottom() - 1, TileID::ClosedDoor,
                 vertical ? TileID::LihzahrdAltar : TileID::ClosedDoor)) {
        return false;
    }

    bool placed = false;
    ForArea(field, [&](int x, int y) {
        // Picks the cells whose neighbour towards the open side is not solid, which makes them the
        // surface. Fresh spikes are solid too, so without the spike test one that lies further
        // along the scan would count as new surface and grow another.
        if (!SolidTile(x, y) || Cells::Holds(x, y, TileID::WoodenSpikes) || SolidTile(x - inward.X, y - inward.Y)) {
            return;
        }
        Cells::Put(x, y, TileID::WoodenSpikes);
        // The second spike goes one cell along the axis, and `side` flips after each surface cell,
        // so the teeth stick out and sink in by turns. On a floor at row 200, side -1 fills rows
        // 200 and 199, and the next cell fills 200 and 201.
        Cells::Put(x + axis.X * side, y + axis.Y * side, TileID::WoodenSpikes);
        if (drunkWorldGen) {
            Cells::Put(x - axis.X * 2, y + axis.Y * side * 2, TileID::WoodenSpikes);
        }
        side = -side;
        placed = true;
    });
    return placed;
}

/// Lays the wire of one trap.
struct Cable {
    enum Colour { Red, Blue, Green };
    int colour;

    /// A colour that passes the plate already is taken over.
    static Cable Roll(Point plate) {
        const Tile tile = Main::tile(plate.X, plate.Y);
        // Rolled even when an existing wire decides, so the number of rolls does not depend on the
        // wiring. Where several colours pass, green wins over blue and blue over red.
        const int any = GenDice::Next(3);
        return {tile.wire3() ? Green : tile.wire2() ? Blue : tile.wire() ? Red : any};
    }

    // Sets the flag of one colour and leaves the others, so wires of different colours can share a
    // cell.
    void operator()(int x, int y) const {
        const Tile tile = Main::tile(x, y);
        colour == Red ? tile.wire(true) : colour == Blue ? tile.wire2(true) : tile.wire3(true);
    }
};

// Does not ask whether the cell is solid; the builders have found the ceiling or wall themselves
// before they call this.
bool CanHouseTrap(int x, int y) {
    return Main::tile(x, y).wall() == WallID::LihzahrdBrickUnsafe &&
           !Cells::Holds(x, y, TileID::PressurePlates, TileID::Traps, TileID::WoodenSpikes, TileID::LihzahrdAltar,
                         TileID::ClosedDoor);
}

// Hangs a trap from the ceiling above the plate. Tiles change only after the last check, so a
// refusal leaves the world as it was. For a plate at row 500, a ceiling at 498 gives a height of 2
// and fails, while one at 484 gives 16 and settles on spiky balls without a roll.
bool BuildCeilingTrap(Point plate) {
    int y = plate.Y;
    while (!SolidOrSlopedTile(plate.X, y)) {
        if (--y < Main::worldSurface) {
            return false;
        }
    }
    const int height = plate.Y - y;
    if (height < 3) {
        return false;
    }
    const Cable cable = Cable::Roll(plate);
    const int style = height >= 16 || GenDice::OneIn(3) ? kSpikyBallStyle : kSpearStyle;
    if (!CanHouseTrap(plate.X, y)) {
        return false;
    }

    ForceTile(plate.X, plate.Y, TileID::PressurePlates, kPlateStyle);
    ForceTile(plate.X, y, TileID::Traps, style);
    // Widens the trap both ways and stops at the first cell that lacks solid ceiling above it or
    // has something solid below it. Each added trap is wired itself, because the staircase ends at
    // the middle one and the signal passes on through touching wires.
    for (const int side : {-1, 1}) {
        for (int x = plate.X + side, left = GenDice::Next(1, 5);
             left > 0 && SolidTile(x, y - 1) && !SolidOrSlopedTile(x, y + 1); x += side, left--) {
            ForceTile(x, y, TileID::Traps, style);
            cable(x, y);
        }
    }
    ForStaircase(plate, {plate.X, y}, cable);
    return true;
}

// Walks sideways to the first solid cell; the world margin of 5 ends a walk that meets none. A
// wall 6 to 49 columns away suits if the cell below it is solid too and neither holds a door or
// spikes.
std::optional<int> FindTrapWall(int from, int y, int side) {
    const int x =
        Seek({from, y}, {side, 0}, [](int i, int j) { return !InWorld(i, j, 5) || SolidOrSlopedTile(i, j); }).X;
    const bool suits = Abs(x - from) >= 6 && Abs(x - from) < 50 && SolidOrSlopedTile(x, y + 1) &&
                       !BoxHolds(x, y, x, y + 1, TileID::ClosedDoor, TileID::Spikes);
    return suits ? std::optional(x) : std::nullopt;
}

bool BuildWallTrap(Point plate) {
    const int row = plate.Y - GenDice::Next(3);
    const auto left = FindTrapWall(plate.X, row, -1);
    const auto right = FindTrapWall(plate.X, row, 1);
    // With both walls found a coin decides, with one found that one is taken. With none, `right`
    // is empty as well and the next test catches it.
    const auto wall = !left || (right && GenDice::OneIn(2)) ? right : left;
    if (!wall || !CanHouseTrap(*wall, row) || Cells::Holds(*wall, row, TileID::MushroomBlock)) {
        return false;
    }

    const int x = *wall;
    const int facing = SignOf(plate.X - x);
    ForceTile(plate.X, plate.Y, TileID::PressurePlates, kPlateStyle);
    KillTile(x, row);
    const Cable cable = Cable::Roll(plate);
    // Flames need a wall nearer than 10 columns and win two times in three there; from 10 columns
    // on it is the super dart.
    const int style = Abs(x - plate.X) < 10 && !GenDice::OneIn(3) ? kFlameStyle : kSuperDartStyle;
    const auto mount = [&](int y) {
        ForceTile(x, y, TileID::Traps, style);
        Main::tile(x, y).OffsetFrameX(facing > 0 ? 18 : 0);
        cable(x, y);
    };
    mount(row);
    // Stacks more traps upwards while the cell and the one behind it are solid and the one in
    // front is open, so none sticks out of a thin wall or fires into a block.
    for (int y = row - 1, extra = GenDice::Next(5);
         extra > 0 && SolidTile(x, y) && SolidTile(x - facing, y) && !SolidOrSlopedTile(x + facing, y); y--, extra--) {
        mount(y);
    }
    ForStaircase(plate, {x, row}, cable);
    return true;
}

/// So many for each room, give or take some percent.
int RollCount(double share, int leastPercent, int mostPercent) {
    // For 10 rooms at 1.9 each the share is 19, and a roll of -15 gives 19 * 0.85 = 16.15, rounded
    // up to 17. A share of zero stays zero.
    return ToInt(std::ceil(share * (1 + GenDice::Between(leastPercent, mostPercent) * 0.01)));
}

// A random cell that is not open temple counts as a failed attempt, so the callers need generous
// limits.
bool TryInTemple(auto place) {
    const Point cell{GenDice::Next(GenVars::tLeft, GenVars::tRight), GenDice::Next(GenVars::tTop, GenVars::tBottom)};
    return IsOpenTemple(cell.X, cell.Y) && place(cell.X, cell.Y);
}

/// Places up to `count` things with that many attempts in all.
void Scatter(int count, int attempts, auto place) {
    for (; count > 0 && attempts > 0; attempts--) {
        count -= ToInt(TryInTemple(place));
    }
}

int StandingRow(int x, int y) {
    return Cells::Ground(x, y, GenVars::tBottom + 1) - 1;
}

bool PlaceChestAt(int x, int y) {
    return AddBuriedChest(x, y, ItemID::LihzahrdPowerCell, true, ChestStyle::Lihzahrd);
}

bool PlaceStatue(int x, int y) {
    return Furnish(x, StandingRow(x, y), TileID::Statues, GenDice::Next(43, 46));
}

bool PlaceFurniture(int x, int y) {
    static constexpr std::pair<int, int> kPieces[] = {
        {TileID::WorkBenches, 10}, {TileID::Tables, 9}, {TileID::Chairs, 12}};
    const auto [type, style] = genRand().NextFromList(kPieces);
    return Furnish(x, StandingRow(x, y), type, style);
}

// Unlike statues and furniture, a mural hangs at the rolled cell itself. Temple brick must be 5
// cells away or more, and another Painting3X3 more than 70, which spreads the murals out.
bool PlaceMural(int x, int y) {
    constexpr int kMuralStyle = 88;
    return !BoxHolds(x - 4, y - 4, x + 4, y + 4, TileID::LihzahrdBrick) &&
           !BoxHolds(x - 70, y - 70, x + 70, y + 70, TileID::Painting3X3) &&
           Furnish(x, y, TileID::Painting3X3, kMuralStyle);
}

} // namespace

// Each stretch has 1001 attempts and draws a room afresh for each, so one cramped room cannot use
// them up. An empty list gives a count of zero, and no room is drawn from it.
void LayTempleSpikes(const List<Rectangle>& rooms) {
    for (int left = RollCount(rooms.Count() * 1.1 * (drunkWorldGen ? 1.5 : 1), -25, 25); left > 0; left--) {
        GenDice::Retry(1001, [&] { return TrySpikeField(rooms[GenDice::Next(rooms.Count())]); });
    }
}

// Drops to the floor and hands the cell above it to a builder as the plate: one time in three for
// a wall trap, otherwise for a ceiling trap.
bool mayanTrap(int x, int y) {
    const bool inWall = GenDice::OneIn(3);
    while (!SolidOrSlopedTile(x, y)) {
        if (++y >= Main::maxTilesY - 300) {
            return false;
        }
    }
    const Tile above = Main::tile(x, y - 1);
    // The 3 by 3 block centred two rows above the floor includes the plate's own cell: over a
    // floor at row 500 it covers rows 497 to 499.
    if (Cells::Holds(x, y, TileID::WoodenSpikes, TileID::ClosedDoor, TileID::Spikes) ||
        (above.liquid() > 0 && above.lava()) || Cells::AnyAround(x, y - 2, 1, std::not_fn(TileEmpty))) {
        return false;
    }
    return inWall ? BuildWallTrap({x, y - 1}) : BuildCeilingTrap({x, y - 1});
}

void templePart2() {
    const int rooms = GenVars::tRooms;
    // Traps come while spikes still count as solid, so that mayanTrap stops at a spiked floor and
    // can reject it.
    for (int left = RollCount(rooms * 1.9, -15, 15); left > 0; left--) {
        GenDice::Retry(101, [] { return TryInTemple(mayanTrap); });
    }

    // While spikes are not solid, tests for solid ground do not accept them as a place to stand.
    // The table is global, so it has to be set back at the end, and a return added in between
    // would leave it changed.
    Main::tileSolid[TileID::WoodenSpikes] = false;
    int chests = RollCount(rooms * 0.35, -15, 15);
    // The first chest that finds no spot in all its attempts ends the loop.
    while (chests > 0 && GenDice::Retry(kManyAttempts, [] { return TryInTemple(PlaceChestAt); })) {
        chests--;
    }
    // From here on a batch shares its attempts, so a cramped temple gets fewer pieces instead of a
    // longer search.
    Scatter(RollCount(rooms * 1.25, -25, 35), GenDice::kManyTries, PlaceStatue);
    Scatter(RollCount(rooms * 1.35, -15, 25), kManyAttempts, PlaceFurniture);
    const int murals = Main::maxTilesX > WorldSizeSmallX ? 2 : 1;
    Scatter(murals + (Main::maxTilesX > WorldSizeMediumX ? GenDice::Next(2) : 0), kManyAttempts, PlaceMural);
    Main::tileSolid[TileID::WoodenSpikes] = true;
}

} // namespace sod::WorldGen
