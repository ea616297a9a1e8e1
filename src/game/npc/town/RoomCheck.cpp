#include "game/npc/town/RoomCheck.h"

#include "content/ids/TileSets.h"
#include "game/state/TileProperties.h"
#include "game/state/WorldSize.h"
#include "game/world/tiles/Tile.h"
#include "game/worldgen/RoomScan.h"

namespace sod::WorldGen {
namespace {

using enum TownNPCRoomCheckFailureReason;

/// Rooms keep this far from the world's edges.
constexpr int kMargin = 10;
constexpr int kSmallestRoom = 60;
/// A gap of so many cells in the back wall still counts as closed.
constexpr int kReach = 2;

bool Fail(TownNPCRoomCheckFailureReason reason) {
    roomCheckFailureReason = reason;
    canSpawn = false;
    return false;
}

bool IsNearEdge(Point cell) {
    return cell.X < kMargin || cell.Y < kMargin || cell.X >= Main::maxTilesX - kMargin ||
           cell.Y >= Main::maxTilesY - kMargin;
}

/// Doors close a room even when they stand open, by the part that hangs in the frame.
bool IsBoundary(Tile tile) {
    const int frameX = tile.frameX();
    const int frameY = tile.frameY();
    switch (tile.type()) {
    case TileID::TallGateOpen:
        return true;
    case TileID::TrapdoorOpen:
        return (frameX <= 35 && frameY == 18) || (frameX >= 36 && frameY == 0);
    case TileID::OpenDoor:
        return frameX == 0 || frameX == 54 || frameX == 72 || frameX == 126;
    default:
        return Main::tileSolid[tile.type()];
    }
}

bool IsWalled(int x, int y) {
    const Tile tile = Main::tile(x, y);
    return Main::wallHouse[tile.wall()] ||
           (tile.nactive() && (Main::tileSolid[tile.type()] || TileID::Sets::HousingWalls[tile.type()]));
}

bool IsClosedIn(Point cell) {
    bool row = false;
    bool column = false;
    for (int offset = -kReach; offset <= kReach; offset++) {
        row = row || IsWalled(cell.X + offset, cell.Y);
        column = column || IsWalled(cell.X, cell.Y + offset);
    }
    return row && column;
}

void NoteOpenCell(Point cell) {
    roomX1 = Min(roomX1, cell.X);
    roomX2 = Max(roomX2, cell.X);
    roomY1 = Min(roomY1, cell.Y);
    roomY2 = Max(roomY2, cell.Y);
    const int type = Main::tile(cell.X, cell.Y).type();
    roomHasStinkbug |= type == TileID::StinkbugHousingBlocker;
    roomHasEchoStinkbug |= type == TileID::StinkbugHousingBlockerEcho;
}

void PushNeighbours(List<Point>& pending, Point cell) {
    for (int y = cell.Y - 1; y <= cell.Y + 1; y++) {
        for (int x = cell.X - 1; x <= cell.X + 1; x++) {
            const Tile neighbour = Main::tile(x, y);
            if (Point(x, y) != cell && neighbour.TileSeachUID() != Tile::CurrentSearchUID) {
                neighbour.SetTileSeachUID(Tile::CurrentSearchUID);
                pending.Add({x, y});
            }
        }
    }
}

/// Visits every cell that can be reached from the first, and those that enclose them.
bool CheckRoom(Point start) {
    static List<Point> pending;
    pending.Clear();
    pending.Add(start);
    while (!pending.empty()) {
        const Point cell = pending.Pop();
        if (IsNearEdge(cell)) {
            return Fail(TooCloseToWorldEdge);
        }
        roomX[numRoomTiles] = cell.X;
        roomY[numRoomTiles] = cell.Y;
        if (++numRoomTiles >= maxRoomTiles) {
            return Fail(RoomIsTooBig);
        }
        const Tile tile = Main::tile(cell.X, cell.Y);
        if (tile.nactive()) {
            houseTile[tile.type()] = true;
            if (IsBoundary(tile)) {
                continue;
            }
        }
        NoteOpenCell(cell);
        if (!IsClosedIn(cell)) {
            return Fail(HoleInWallIsTooBig);
        }
        PushNeighbours(pending, cell);
    }
    return true;
}

void ListCeilings() {
    for (int i = 0; i < numRoomTiles; i++) {
        int column = 0;
        while (column < roomCeilingsCount && roomCeilingX[column] != roomX[i]) {
            column++;
        }
        if (column == roomCeilingsCount) {
            roomCeilingX[column] = roomX[i];
            roomCeilingY[column] = roomY[i];
            roomCeilingsCount++;
        } else {
            roomCeilingY[column] = Min(roomCeilingY[column], roomY[i]);
        }
    }
}

template <class List>
bool HasAny(const List& types) {
    return std::ranges::any_of(types, [](int type) { return houseTile[type]; });
}

} // namespace

bool StartRoomCheck(int x, int y) {
    roomHasStinkbug = false;
    roomHasEchoStinkbug = false;
    roomX1 = roomX2 = x;
    roomY1 = roomY2 = y;
    numRoomTiles = 0;
    roomCeilingsCount = 0;
    houseTile.Fill(false);
    canSpawn = true;
    const Tile start = Main::tile(x, y);
    if (start.nactive() && Main::tileSolid[start.type()]) {
        return Fail(RoomCheckStartedInASolidTile);
    }

    Tile::StartNewSearch();
    roomCheckFailureReason = None;
    if (!CheckRoom({x, y})) {
        return false;
    }
    ListCeilings();
    return numRoomTiles >= kSmallestRoom || Fail(RoomIsTooSmall);
}

bool RoomNeeds() {
    using namespace TileID::Sets::RoomNeeds;
    roomChair = HasAny(CountsAsChair);
    roomTable = HasAny(CountsAsTable);
    roomTorch = HasAny(CountsAsTorch);
    roomDoor = HasAny(CountsAsDoor);
    canSpawn = roomChair && roomTable && roomTorch && roomDoor;
    return canSpawn;
}

} // namespace sod::WorldGen
