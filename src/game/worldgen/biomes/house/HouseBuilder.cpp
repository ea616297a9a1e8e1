// The order of building, and the fabric of a house: shells, stairs, doors, hatches and beams.
#include "game/worldgen/biomes/house/HouseBuilder.h"

#include "content/ids/TileID.h"
#include "game/world/editing/PlaceTile.h"
#include "game/world/tiles/Cells.h"
#include "game/world/tiles/Tile.h"
#include "game/worldgen/biomes/Survey.h"
#include "game/worldgen/toolkit/Actions.h"
#include "game/worldgen/toolkit/Conditions.h"
#include "game/worldgen/toolkit/GenAction.h"
#include "game/worldgen/toolkit/ModShapes.h"
#include "game/worldgen/toolkit/Searches.h"
#include "game/worldgen/toolkit/ShapeData.h"
#include "game/worldgen/toolkit/Shapes.h"
#include "game/worldgen/toolkit/StructureMap.h"
#include "game/worldgen/toolkit/WorldUtils.h"

namespace sod {
namespace {

// The width of a hatch in tiles, used both to search for a free place and to lay the platforms.
constexpr int VERTICAL_EXIT_WIDTH = 3;
constexpr int kLongestBeam = 50;

struct Stairs {
    Point start;
    int direction;
    int steps;
};

/// One flight in each room but the top one, running towards the side where the room sticks out.
List<Stairs> CreateStairsList(const List<Rectangle>& rooms) {
    List<Stairs> flights;
    for (int i = 1; i < rooms.Count(); i++) {
        const Rectangle room = rooms[i];
        const Rectangle above = rooms[i - 1];
        // Compares how far the room sticks out on the left and on the right; a tie goes right. A
        // room over columns 10 to 29 under one over 14 to 23 sticks out 4 and 6, so its flight
        // starts at the left wall and runs right.
        const bool goesRight = above.X - room.X <= room.Right() - above.Right();
        flights.Add({{goesRight ? room.X : room.Right() - 1, room.Y + 1}, goesRight ? 1 : -1, room.Height - 2});
    }
    return flights;
}

/// The lowest place for a door that has some open space outside it.
std::optional<Point> FindSideExit(Rectangle wall, bool isLeft) {
    // Looks at the four columns just outside the shell, starting with the three rows above the
    // floor and moving up. One open tile among the twelve is enough.
    return Survey::Find({isLeft ? wall.X - 4 : wall.X, wall.Bottom() - 3}, Searches::Up(wall.Height - 3),
                        Conditions::IsSolid().Not().AreaOr(4, 3));
}

List<Point> CreateDoorList(const List<Rectangle>& rooms) {
    List<Point> doors;
    for (const Rectangle room : rooms) {
        // Only the row of the find is used; the door itself goes into the shell's own column.
        if (const auto exit = FindSideExit({room.Right(), room.Y + 1, 1, room.Height - 2}, false)) {
            doors.Add({room.Right() - 1, exit->Y});
        }
        if (const auto exit = FindSideExit({room.X, room.Y + 1, 1, room.Height - 2}, true)) {
            doors.Add({room.X, exit->Y});
        }
    }
    return doors;
}

std::optional<Point> FindVerticalExit(Rectangle wall, bool isUp) {
    // Starts at the right end and moves left. Upwards it checks the five rows above the roof;
    // downwards the five rows begin with the floor itself.
    return Survey::Find({wall.Right() - VERTICAL_EXIT_WIDTH, isUp ? wall.Y - 5 : wall.Y},
                        Searches::Left(wall.Width - VERTICAL_EXIT_WIDTH),
                        Conditions::IsSolid().Not().AreaOr(VERTICAL_EXIT_WIDTH, 5));
}

List<Point> CreatePlatformsList(Rectangle top, Rectangle bottom) {
    List<Point> hatches;
    // Two columns are left out at each end, which keeps hatches away from the corners.
    if (const auto exit = FindVerticalExit({top.X + 2, top.Y, top.Width - 4, 1}, true)) {
        hatches.Add({exit->X, top.Y});
    }
    const int floor = bottom.Bottom() - 1;
    if (const auto exit = FindVerticalExit({bottom.X + 2, floor, bottom.Width - 4, 1}, false)) {
        hatches.Add({exit->X, floor});
    }
    return hatches;
}

bool Spans(Rectangle room, int x) {
    return x >= room.X && x < room.Right();
}

/// The rows from under a room down to a lower room or to the ground; below 1 where no beam fits.
int BeamLength(const List<Rectangle>& rooms, int index, int x) {
    const int top = rooms[index].Bottom();
    int limit = kLongestBeam;
    for (int lower = index + 1; lower < rooms.Count(); lower++) {
        if (Spans(rooms[lower], x)) {
            // Neighbouring rooms share a row, so a room directly beneath gives -1. With a room
            // over rows 10 to 19 and the next starting at 19, that is 19 - 20. Only later rooms
            // are checked, which relies on the rooms being sorted.
            limit = Min(limit, rooms[lower].Y - top);
        }
    }
    if (limit < kLongestBeam) {
        return limit;
    }
    // No room is close enough below, so the ground decides. If none is found within the limit, the
    // length is 0 and the beam is dropped later.
    const auto ground = Survey::FindSolid({x, top}, Searches::Down(limit));
    return ground ? ground->Y - top : 0;
}

List<Rectangle> CreateSupportBeamList(const List<Rectangle>& rooms) {
    const Rectangle outline = std::accumulate(rooms.begin(), rooms.end(), rooms.First(), Rectangle::Union);
    const int span = outline.Width - 1;
    // Steps of 6 or 5 are used when they end exactly on the last column: a width of 31 gives a
    // span of 30 and beams at 0, 6 and so on to 30. Otherwise steps of 4 may stop short of it.
    const int spacing = span % 6 == 0 ? 6 : span % 5 == 0 ? 5 : 4;
    List<Rectangle> beams;
    for (int x = outline.X; x < outline.Right(); x += spacing) {
        for (int i = 0; i < rooms.Count(); i++) {
            if (Spans(rooms[i], x)) {
                beams.Add({x, rooms[i].Bottom(), 1, BeamLength(rooms, i, x)});
            }
        }
    }
    return beams;
}

} // namespace

HouseBuilder::HouseBuilder(HouseType type, List<Rectangle> rooms, const HouseMaterials& materials)
    : HouseMaterials(materials), Type(type), Rooms(std::move(rooms)) {
    // The stairs, the beams and the choice of top and bottom room all depend on this order.
    Rooms.Sort([](Rectangle a, Rectangle b) { return a.Y < b.Y; });
}

void HouseBuilder::Place(HouseBuilderContext& context, StructureMap& structures) {
    PlaceEmptyRooms();
    for (const Rectangle room : Rooms) {
        structures.AddProtectedStructure(room, 8);
    }
    PlaceStairs();
    PlaceDoors();
    PlacePlatforms();
    PlaceSupportBeams();

    // Runs before the clutter so that the statue gets first choice of the floor. Ageing comes
    // after the furnishing, and chests and the last tool are added to rooms that are already
    // weathered.
    PlaceBiomeSpecificPriorityTool();
    FillRooms();
    for (const Rectangle room : Rooms) {
        AgeRoom(room);
    }
    PlaceChests();
    PlaceBiomeSpecificTool(context);
}

void HouseBuilder::PlaceEmptyRooms() const {
    for (const Rectangle room : Rooms) {
        // Each room is first filled solid and then hollowed one tile in, which leaves the shell.
        // The row shared by two rooms is shell for both, so it stays closed until stairs are cut
        // through it.
        WorldUtils::Gen({}, Shapes::Rectangle(room),
                        Actions::Chain(Actions::SetTileKeepWall(TileType), Actions::SetFrames(true)));
        WorldUtils::Gen({}, Shapes::Rectangle(Survey::Grown(room, -1)),
                        Actions::Chain(Actions::ClearTile(true), Actions::PlaceWall(WallType)));
    }
}

void HouseBuilder::PlaceStairs() const {
    const Actions::PlaceTile platform(TileID::Platforms, PlatformStyle);
    for (const auto [start, direction, steps] : CreateStairsList(Rooms)) {
        ShapeData treads;
        for (int step = 0; step < steps; step++) {
            // Offsets from the start beside the wall: running right, the treads are at (1, 0), (2,
            // 1), (3, 2), one row down for each column.
            treads.Add(direction * (step + 1), step);
        }
        WorldUtils::Gen(start, ModShapes::All(treads),
                        Actions::Chain(platform, Actions::SetSlope(direction > 0 ? 1 : 2), Actions::SetFrames(true)));
        // The landing: four platforms in the row shared with the room above, just over the first
        // treads. They replace shell tiles and so open the way between the floors.
        WorldUtils::Gen(
            start + Point(direction > 0 ? 1 : -4, -1), Shapes::Rectangle(4, 1),
            Actions::Chain(Actions::Clear(), Actions::PlaceWall(WallType), platform, Actions::SetFrames(true)));
    }
}

void HouseBuilder::PlaceDoors() const {
    for (const Point door : CreateDoorList(Rooms)) {
        // The shell must be opened over the door's three rows before the door can stand in it.
        WorldUtils::Gen(door, Shapes::Rectangle(1, 3), Actions::ClearTile(true));
        WorldGen::PlaceTile(door.X, door.Y, TileID::ClosedDoor, true, true, -1, DoorStyle);
    }
}

void HouseBuilder::PlacePlatforms() const {
    for (const Point hatch : CreatePlatformsList(TopRoom(), BottomRoom())) {
        WorldUtils::Gen(hatch, Shapes::Rectangle(VERTICAL_EXIT_WIDTH, 1),
                        Actions::Chain(Actions::ClearMetadata(), Actions::PlaceTile(TileID::Platforms, PlatformStyle),
                                       Actions::SetFrames(true)));
    }
}

void HouseBuilder::PlaceSupportBeams() const {
    for (const Rectangle beam : CreateSupportBeamList(Rooms)) {
        // Drops beams that are too short, and those that would hang from a hatch or landing. This
        // is why the platforms must be laid before the beams.
        if (beam.Height < 2 || Main::tile(beam.X, beam.Y - 1).type() == TileID::Platforms) {
            continue;
        }
        WorldUtils::Gen({}, Shapes::Rectangle(beam),
                        Actions::Chain(Actions::SetTileKeepWall(BeamType), Actions::SetFrames(true)));
        // The tile under the beam's foot is made a full block, so the beam doesn't end on a slope.
        Cells::Flatten(beam.X, beam.Bottom());
    }
}

} // namespace sod
