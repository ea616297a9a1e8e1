/*
 * Turns a point in a cave into up to three stacked rooms and picks the house type that suits the
 * ground around them. CreateBuilder drives the steps: CreateRooms finds the floor and shapes rooms
 * with FindRoom, GetHouseType counts the tiles nearby, and the rooms are checked for depth, lava
 * and free space. The type has to be known before the last check, because a granite house is let
 * off the lava test. A failure on the way gives a null builder.
 */
#include "game/worldgen/biomes/house/HouseUtils.h"

#include "content/ids/TileSets.h"
#include "game/state/Dice.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldSize.h"
#include "game/worldgen/biomes/Survey.h"
#include "game/worldgen/biomes/house/HouseBuilder.h"
#include "game/worldgen/toolkit/Actions.h"
#include "game/worldgen/toolkit/Conditions.h"
#include "game/worldgen/toolkit/GenAction.h"
#include "game/worldgen/toolkit/Modifiers.h"
#include "game/worldgen/toolkit/Searches.h"
#include "game/worldgen/toolkit/Shapes.h"
#include "game/worldgen/toolkit/StructureMap.h"
#include "game/worldgen/toolkit/WorldUtils.h"

namespace sod::HouseUtils {
namespace {

/// True for the tiles that a house may be built through. Only the bee world lets it into a hive.
constexpr auto BeelistedTiles = TileID::Sets::Factory.CreateBoolSet(
    true, {TileID::BlueDungeonBrick, TileID::GreenDungeonBrick, TileID::PinkDungeonBrick, TileID::LihzahrdBrick,
           TileID::Crimstone, TileID::Ebonsand, TileID::Ebonstone, TileID::SandstoneBrick, TileID::Containers,
           TileID::Containers2});
constexpr auto BlacklistedTiles = [] {
    auto tiles = BeelistedTiles;
    tiles[TileID::Hive] = false;
    return tiles;
}();

/// Every room is built this much lower than it was found, so that the house sits in the ground.
constexpr int kSinkRows = 3;

// Gives a share from 0 to 1, not a percentage: 50 solid cells in a room of 20 by 10 give 0.25.
// IsSolid stands first in the chain, so that Count sees the solid cells alone.
double GetRoomSolidPrecentage(Rectangle room) {
    int solid = 0;
    WorldUtils::Gen({}, Shapes::Rectangle(room), Actions::Chain(Modifiers::IsSolid(), Actions::Count(solid)));
    return solid / ToDouble(room.Width * room.Height);
}

List<Rectangle> CreateRooms(Point origin) {
    const auto floor = Survey::FindSolid(origin, Searches::Down(200));
    // A hit on the origin itself means that the point lies in rock, not in open cave.
    if (!floor || *floor == origin) {
        return {};
    }
    const Rectangle middle = FindRoom(*floor);
    // The upper room's last row is the middle room's first, and the lower room is moved to begin
    // on the middle room's last row, so neighbours share one row.
    const Rectangle upper = FindRoom({middle.Center().X, middle.Y + 1});
    Rectangle lower = FindRoom({middle.Center().X, middle.Bottom() + 10});
    lower.Y = middle.Bottom() - 1;

    // The more rock a room holds, the likelier it is dropped: with 0.3 solid the roll must beat
    // 0.5, and from 0.8 on no roll is enough.
    const auto isOpenEnough = [](Rectangle room) { return GenDice::NextDouble() > GetRoomSolidPrecentage(room) + 0.2; };
    List<Rectangle> rooms;
    if (isOpenEnough(upper)) {
        rooms.Add(upper);
    }
    rooms.Add(middle);
    if (isOpenEnough(lower)) {
        rooms.Add(lower);
    }
    // Sinking comes last, since the solid shares above are measured where the rooms were found.
    for (Rectangle& room : rooms) {
        room.Y += kSinkRows;
    }
    return rooms;
}

bool AreRoomLocationsValid(const List<Rectangle>& rooms) {
    return std::ranges::all_of(rooms, [](Rectangle room) { return room.Bottom() <= Main::maxTilesY - 220; });
}

bool IsNearLava(Rectangle room) {
    const Rectangle area = Survey::Grown(room, 2);
    return Survey::Find(area.Location(), Searches::Rectangle(area.Width, area.Height), Conditions::HasLava())
        .has_value();
}

bool AreRoomsValid(const List<Rectangle>& rooms, const StructureMap& structures, HouseType type) {
    return std::ranges::all_of(rooms, [&](Rectangle room) {
        return (type == HouseType::Granite || !IsNearLava(room)) &&
               structures.CanPlace(room, WorldGen::fedBigOwls ? BeelistedTiles : BlacklistedTiles, 5);
    });
}

} // namespace

Rectangle FindRoom(Point origin) {
    const Point left = Survey::FindSolid(origin, Searches::Left(25)).value_or(origin - Point(25, 0));
    const Point right = Survey::FindSolid(origin, Searches::Right(25)).value_or(origin + Point(25, 0));
    // Walls 24 cells to the left and 20 to the right span 44, which is cut to 30 and laid from the
    // left wall. A span of 8, 3 left and 5 right, is widened to 15 and ends at the right wall, so
    // it cuts into the rock on the left.
    const int width = Clamp(right.X - left.X, 15, 30);
    const int x = origin.X - left.X > right.X - origin.X ? left.X : right.X - width;

    const auto headroom = [&](Point from) {
        const auto ceiling = Survey::FindSolid(from, Searches::Up(10));
        return ceiling ? origin.Y - ceiling->Y : 10;
    };
    // The roomier end sets the height, and an end with no ceiling in reach counts as 10.
    const int height = Clamp(Max(headroom(left), headroom(right)), 8, 12);
    return {x, origin.Y - height, width, height};
}

// Mud speaks for both jungle and mushroom, so the grass decides: 200 mud with 5 jungle and 2
// mushroom grass scores 250 against 220.
HouseType GetHouseType(const List<Rectangle>& rooms) {
    Actions::TileScanner::Counts counts;
    for (const Rectangle room : rooms) {
        WorldUtils::Gen({}, Shapes::Rectangle(Survey::Grown(room, 10)),
                        Actions::TileScanner(TileID::Dirt, TileID::Mud, TileID::SnowBlock, TileID::Stone,
                                             TileID::IceBlock, TileID::Sand, TileID::Sandstone, TileID::HardenedSand,
                                             TileID::Granite, TileID::Marble, TileID::JungleGrass,
                                             TileID::MushroomGrass)
                            .Output(counts));
    }
    // The earlier row wins a tie.
    const std::pair<HouseType, int> scores[] = {
        {HouseType::Wood, counts[TileID::Dirt] + counts[TileID::Stone]},
        {HouseType::Jungle, counts[TileID::Mud] + 10 * counts[TileID::JungleGrass]},
        {HouseType::Mushroom, counts[TileID::Mud] + 10 * counts[TileID::MushroomGrass]},
        {HouseType::Ice, counts[TileID::SnowBlock] + counts[TileID::IceBlock]},
        {HouseType::Desert, counts[TileID::HardenedSand] + counts[TileID::Sandstone] + counts[TileID::Sand]},
        {HouseType::Granite, counts[TileID::Granite]},
        {HouseType::Marble, counts[TileID::Marble]},
    };
    return std::ranges::max_element(scores, {}, &std::pair<HouseType, int>::second)->first;
}

std::unique_ptr<HouseBuilder> CreateBuilder(Point origin, const StructureMap& structures) {
    const List<Rectangle> rooms = CreateRooms(origin);
    if (rooms.empty() || !AreRoomLocationsValid(rooms)) {
        return nullptr;
    }
    const HouseType type = GetHouseType(rooms);
    return AreRoomsValid(rooms, structures, type) ? HouseBuilder::Create(type, rooms) : nullptr;
}

} // namespace sod::HouseUtils
