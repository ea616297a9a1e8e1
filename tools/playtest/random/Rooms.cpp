/*
 * Changes the cells around the local player directly, and then sends the area to the others if
 * this game is the host. MakeRoom comes first, and the rectangle it returns is what the others
 * work on. Its Bottom row is the floor, just outside the room.
 */
#include "playtest/random/Rooms.h"
#include "content/ids/TileID.h"
#include "content/ids/WallID.h"

#include "framework/services/NetMode.h"
#include "game/entities/Item.h"
#include "game/entities/PlayerPool.h"
#include "game/state/NetMessage.h"
#include "game/world/editing/KillTile.h"
#include "game/world/editing/PlaceTile.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/objects/PlaceObject.h"
#include "game/world/objects/TileObject.h"
#include "game/world/objects/TileObjectData.h"

namespace sod::playtest {
namespace {

bool Place(const Item& item, int x, int y) {
    if (!TileObjectData::CustomPlace(item.createTile, item.placeStyle)) {
        return WorldGen::PlaceTile(x, y, item.createTile, true, false, -1, item.placeStyle);
    }
    TileObject object;
    // CanPlace fills in the object, whose alternate PlaceObject then needs, so the order of the
    // two tests matters.
    if (!TileObject::CanPlace(x, y, item.createTile, item.placeStyle, 1, object) ||
        !WorldGen::PlaceObject(x, y, item.createTile, true, item.placeStyle, object.alternate)) {
        return false;
    }
    TileObjectData::CallPostPlacementPlayerHook(x, y, object.type, object.style, 1, object.alternate, object);
    return true;
}

} // namespace

void ShareCells(Rectangle area) {
    if (Main::NetHost()) {
        // With whatever leant on it, or has fallen with it, such as a tree.
        area.Inflate(8, 30);
        NetMessage::SendTileSquare(-1, area.X, area.Y, area.Width, area.Height);
    }
}

Rectangle MakeRoom() {
    // More than the pool's depth of 12 and the 30 rows that ShareCells adds, so both stay inside
    // the world.
    constexpr int kMargin = 50;
    const Point feet = Main::LocalPlayer().Bottom().ToTileCoordinates();
    // With the feet at 100, 200 the room has columns 86 to 113 and rows 191 to 199, and the floor
    // is row 200.
    const Rectangle room(feet.X - 14, feet.Y - 9, 28, 9);
    if (!WorldGen::InWorld(room.X, room.Y, kMargin) || !WorldGen::InWorld(room.Right(), room.Bottom(), kMargin)) {
        return {};
    }
    for (int x = room.X; x < room.Right(); x++) {
        for (int y = room.Y; y <= room.Bottom(); y++) {
            WorldGen::KillTile(x, y, false, false, true);
            Main::tile(x, y).liquid(0);
        }
        WorldGen::PlaceTile(x, room.Bottom(), TileID::Stone, true, true);
    }
    ShareCells({room.X, room.Y, room.Width, room.Height + 1});
    return room;
}

std::optional<Point> Furnish(const Item& item, Rectangle room, int column) {
    const int x = room.X + column;
    // An object may not fit with its cell in the lowest row, so the rows are tried upwards until
    // one is accepted.
    for (int y = room.Bottom() - 1; y >= room.Y; y--) {
        if (Place(item, x, y)) {
            ShareCells(room);
            return Point(x, y);
        }
    }
    return std::nullopt;
}

void WallIn(Rectangle room) {
    for (int x = room.X; x < room.Right(); x++) {
        for (int y = room.Y; y < room.Bottom(); y++) {
            Main::tile(x, y).wall(WallID::Wood);
            // No wood along the bottom, since the floor closes it.
            if (x == room.X || x == room.Right() - 1 || y == room.Y) {
                WorldGen::PlaceTile(x, y, TileID::WoodBlock, true, true);
            }
        }
    }
    ShareCells(room);
}

Rectangle DigPool(Rectangle room, int liquid) {
    constexpr int kDepth = 12;
    // In a room 28 wide this is columns 17 to 26, so the player, in column 14, keeps a floor to
    // stand on.
    const Rectangle pool(room.X + room.Width / 2 + 3, room.Bottom(), room.Width / 2 - 4, kDepth);
    for (int x = pool.X; x < pool.Right(); x++) {
        for (int y = pool.Y; y < pool.Bottom(); y++) {
            WorldGen::KillTile(x, y, false, false, true);
            Main::tile(x, y).liquid(255);
            Main::tile(x, y).liquidType(liquid);
        }
    }
    ShareCells(pool);
    return pool;
}

} // namespace sod::playtest
