/*
 * Builds a whole dungeon from one starting cell. MakeDungeon picks a colour, resets the records in
 * GenVars, digs a maze of halls and rooms, climbs from the highest room to the surface for the
 * entrance, and then adds pits, fittings and decoration. The digging steps share a cursor,
 * dungeonX and dungeonY, and pass on what they made through the room, door and platform records
 * and the dMin and dMax bounds. The order is therefore fixed: rooms must be recorded before their
 * openings are sought, and openings before doors and platforms are fitted.
 */
#include "game/worldgen/structures/Dungeon.h"

#include "content/ids/TileID.h"
#include "content/ids/WallID.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldInfo.h"
#include "game/state/WorldProgress.h"
#include "game/texts/Lang.h"
#include "game/worldgen/generation/Spread.h"
#include "game/worldgen/structures/dungeon/DungeonParts.h"

namespace sod::WorldGen {

using namespace Masonry;

namespace {

struct Colour {
    int brick;
    int crackedBrick;
    DungeonWalls walls;

    int Wall() const { return walls[0]; }
};

// RollColour picks by position in remix worlds, so the order of the entries matters: the first
// without crimson, the last with it.
constexpr Array<Colour, 3> kColours{{
    {TileID::BlueDungeonBrick,
     TileID::CrackedBlueDungeonBrick,
     {WallID::BlueDungeonUnsafe, WallID::BlueDungeonSlabUnsafe, WallID::BlueDungeonTileUnsafe}},
    {TileID::GreenDungeonBrick,
     TileID::CrackedGreenDungeonBrick,
     {WallID::GreenDungeonUnsafe, WallID::GreenDungeonSlabUnsafe, WallID::GreenDungeonTileUnsafe}},
    {TileID::PinkDungeonBrick,
     TileID::CrackedPinkDungeonBrick,
     {WallID::PinkDungeonUnsafe, WallID::PinkDungeonSlabUnsafe, WallID::PinkDungeonTileUnsafe}},
}};

/// Far more than the climb from the deepest start takes.
constexpr int kMaxStairLegs = 1000;

void ShowProgress(int percent) {
    Main::statusText = fmt::format("{} {}%", Lang::gen[GenText::Dungeon].Value(), percent);
}

const Colour& RollColour() {
    const int pick = GenDice::Next(kColours.Length());
    // The result is dropped, but the throw still moves the generator on. Without it, later rolls
    // from the same seed would come out differently.
    GenDice::Next(kColours.Length());
    return kColours[!remixWorldGen ? pick : crimson ? 2 : 0];
}

void StartRecord(int x, int y, const Colour& colour) {
    GenVars::dEnteranceX = 0;
    GenVars::numDRooms = GenVars::numDDoors = GenVars::numDungeonPlatforms = 0;
    GenVars::crackedType = static_cast<uint16_t>(colour.crackedBrick);
    Main::tileSolid[colour.crackedBrick] = false;
    GenVars::dungeonLake = true;
    // The bounds start as a single cell, so the Min and Max in DigMaze can widen them from there.
    GenVars::dungeonX = GenVars::dMinX = GenVars::dMaxX = x;
    GenVars::dungeonY = GenVars::dMinY = GenVars::dMaxY = y;

    GenVars::dxStrength1 = GenDice::Next(25, 30);
    GenVars::dyStrength1 = GenDice::Next(20, 25);
    GenVars::dxStrength2 = GenDice::Next(35, 50);
    GenVars::dyStrength2 = GenDice::Next(10, 15);
}

void DigRoom(const Colour& colour) {
    DungeonRoom(GenVars::dungeonX, GenVars::dungeonY, colour.brick, colour.Wall());
}

void DigHall(const Colour& colour, bool level = false) {
    DungeonHalls(GenVars::dungeonX, GenVars::dungeonY, colour.brick, colour.Wall(), level);
}

/// A dead end with a room. The digging goes on from the junction.
void DigSideRoom(const Colour& colour, bool offStairs) {
    // These put the cursor back at the junction when the function returns, so they must stand
    // before the first dig.
    const ScopedValue junctionX(GenVars::dungeonX, GenVars::dungeonX);
    const ScopedValue junctionY(GenVars::dungeonY, GenVars::dungeonY);
    DigHall(colour, offStairs);
    // Off the stairs there is one level hall and no throw for a second.
    if (!offStairs && GenDice::OneIn(2)) {
        DigHall(colour);
    }
    DigRoom(colour);
}

void DigMaze(const Colour& colour) {
    // A world 4200 wide gives 70 steps, and up to about a third more are added at random.
    int steps = Main::maxTilesX / 60;
    steps += GenDice::Next(0, steps / 3);
    DigRoom(colour);

    int untilRoom = 5;
    for (int step = 1; step <= steps; step++) {
        GenVars::dMinX = Min(GenVars::dMinX, GenVars::dungeonX);
        GenVars::dMaxX = Max(GenVars::dMaxX, GenVars::dungeonX);
        GenVars::dMaxY = Max(GenVars::dMaxY, GenVars::dungeonY);
        ShowProgress(step * 60 / steps);

        // After a room the count runs 4, 3, 2, 1, 0, so at least four halls are dug before the
        // next room has its one chance in three. The throw comes first in the test below and is
        // made on each step, even while the count still bars a room.
        untilRoom = Max(0, untilRoom - 1);
        if (!GenDice::OneIn(3) || untilRoom > 0) {
            DigHall(colour);
            continue;
        }
        if (GenDice::OneIn(2)) {
            DigSideRoom(colour, false);
        } else {
            DigRoom(colour);
        }
        untilRoom = 5;
    }
    DigRoom(colour);
}

void ClimbToSurface(const Colour& colour) {
    const auto& rows = GenVars::dRoomY;
    // Rows count downwards, so the smallest is the highest room, and climbing from there keeps the
    // stairs short.
    const int topmost = ToInt(std::min_element(rows.begin(), rows.begin() + GenVars::numDRooms) - rows.begin());
    GenVars::dEnteranceX = GenVars::dungeonX = GenVars::dRoomX[topmost];
    GenVars::dungeonY = GenVars::dRoomY[topmost];

    // In a drunk world this is true from the start, so no stairs are dug and the cursor stays at
    // the highest room.
    GenVars::dSurface = drunkWorldGen;
    int untilRoom = 5;
    for (int leg = 0; leg < kMaxStairLegs && !GenVars::dSurface; leg++) {
        untilRoom = Max(0, untilRoom - 1);
        if (untilRoom == 0 && GenDice::OneIn(5) && GenVars::dungeonY > Main::worldSurface + 100) {
            DigSideRoom(colour, true);
            untilRoom = 10;
        }
        DungeonStairs(GenVars::dungeonX, GenVars::dungeonY, colour.brick, colour.Wall());
    }
}

void SinkPits(const Colour& colour) {
    // A budget instead of a count: a pit costs 1501 and a failed try 2. At a width of 4200 the
    // budget is 8400, which allows six pits if each try works and ends after 4200 tries if none
    // does.
    for (int spent = 0; spent < 2 * Main::maxTilesX;) {
        const auto [x, y] = RollDungeonCell(Max(Main::worldSurface, GenVars::dMinY));
        spent += DungeonPitTrap(x, y, colour.brick, colour.Wall()) ? 1501 : 2;
    }
}

/// Gaps in a room's floor and ceiling may get platforms, and those in its sides doors.
void RecordOpenings(int room) {
    const int left = GenVars::dRoomL[room];
    const int right = GenVars::dRoomR[room];
    const int top = GenVars::dRoomT[room];
    const int bottom = GenVars::dRoomB[room];
    for (const int y : {top - 1, bottom + 1}) {
        // Seek is not held to the room and may find an open cell beyond it; the test against the
        // right edge drops that one. Just the first gap of a row is recorded.
        if (const Point gap = Seek({left, y}, {1, 0}, IsOpen); gap.X <= right) {
            RecordDungeonPlatform(gap);
        }
    }
    for (const int side : {-1, 1}) {
        // The side goes into the record with the gap: -1 for the column left of the room, 1 for
        // the one to its right.
        if (const Point gap = Seek({side < 0 ? left - 1 : right + 1, top}, {0, 1}, IsOpen); gap.Y <= bottom) {
            RecordDungeonDoor(gap, side);
        }
    }
}

void PatchWalls(int wall) {
    // Gives a radius from 16 up to about 96 cells.
    const double radius = GenDice::Next(40, 240) * 0.4;
    const Point centre = RollDungeonCell(GenVars::dMinY);
    const Vector2D middle(centre.X, centre.Y);
    ForArea(AreaAround(middle, radius + 1, radius + 1), [&](int x, int y) {
        // Tested cell by cell, so a patch that crosses the dungeon's edge or the surface starts no
        // spread there.
        if (y > Main::worldSurface && HasDungeonWall(x, y) && Cells::Distance(x, y, middle) < radius) {
            Spread::WallDungeon(x, y, wall);
        }
    });
}

void Fit(const Colour& colour) {
    for (int room = 0; room < GenVars::numDRooms; room++) {
        RecordOpenings(room);
    }
    ShowProgress(70);
    LayDungeonFloorSpikes(colour.Wall());
    ShowProgress(75);
    LayDungeonWallSpikes(colour.Wall());
    ShowProgress(80);
    FitDungeonDoors(colour.brick, colour.Wall());

    // Takes the three walls in turn five times, for 15 patches in all. Going round by round mixes
    // the kinds where patches overlap, instead of leaving the last kind on top.
    for (int round = 0; round < 5; round++) {
        std::ranges::for_each(colour.walls, PatchWalls);
    }
    ShowProgress(85);
    FitDungeonPlatforms(colour.Wall());

    PlaceDungeonBiomeChests();
    ShowProgress(90);
    PlaceDungeonShelves(colour.walls);
    ShowProgress(95);
    PlaceDungeonRoomChests();
}

void Decorate(const Colour& colour) {
    constexpr int kMargin = 25;
    constexpr int kPatience = 1000;
    // Widens the bounds by 25 cells and holds them inside the world, so a left edge at 10 becomes
    // 0 and not -15.
    GenVars::dMinX = Max(0, GenVars::dMinX - kMargin);
    GenVars::dMaxX = Min(Main::maxTilesX, GenVars::dMaxX + kMargin);
    GenVars::dMinY = Max(0, GenVars::dMinY - kMargin);
    GenVars::dMaxY = Min(Main::maxTilesY, GenVars::dMaxY + kMargin);

    MakeDungeon_Lights(colour.brick, kPatience, colour.walls);
    MakeDungeon_Traps(kPatience);
    MakeDungeon_GroundFurniture(colour.Wall());
    MakeDungeon_Pictures(colour.walls);
    MakeDungeon_Banners(colour.walls);
}

} // namespace

// Gives up after a set number of tries, so the caller must be ready for an empty result.
std::optional<Point> RollOpenDungeonCell(double top) {
    for (int attempt = 0; attempt < GenDice::kManyTries; attempt++) {
        if (const Point cell = RollDungeonCell(top); IsOpenDungeon(cell.X, cell.Y)) {
            return cell;
        }
    }
    return std::nullopt;
}

void RecordDungeonDoor(Point cell, int side) {
    // When the arrays are full, the gap is dropped without notice. The one length stands for the
    // three parallel arrays, which must not be shorter than DDoorX.
    if (GenVars::numDDoors < GenVars::DDoorX.Length()) {
        GenVars::DDoorX[GenVars::numDDoors] = cell.X;
        GenVars::DDoorY[GenVars::numDDoors] = cell.Y;
        GenVars::DDoorPos[GenVars::numDDoors++] = side;
    }
}

void RecordDungeonPlatform(Point cell) {
    if (GenVars::numDungeonPlatforms < GenVars::dungeonPlatformX.Length()) {
        GenVars::dungeonPlatformX[GenVars::numDungeonPlatforms] = cell.X;
        GenVars::dungeonPlatformY[GenVars::numDungeonPlatforms++] = cell.Y;
    }
}

void MakeDungeon(int x, int y) {
    const Colour& colour = RollColour();
    StartRecord(x, y, colour);
    DigMaze(colour);
    ClimbToSurface(colour);
    DungeonEnt(GenVars::dungeonX, GenVars::dungeonY, colour.brick, colour.Wall());
    ShowProgress(65);
    SinkPits(colour);
    Fit(colour);
    Decorate(colour);
}

} // namespace sod::WorldGen
