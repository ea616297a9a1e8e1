// Going home at night, and sitting down there.
#include "base/utils/AnyOf.h"
#include "content/ids/NPCID.h"
#include "content/ids/TileSets.h"
#include "framework/services/NetMode.h"
#include "game/entities/ActiveNPCs.h"
#include "game/entities/PlayerPool.h"
#include "game/npc/NPCAIStyleID.h"
#include "game/npc/ai/town/Resident.h"
#include "game/npc/town/Arrival.h"
#include "game/npc/town/Housing.h"
#include "game/npc/town/RoomCheck.h"
#include "game/npc/town/TownRoomManager.h"
#include "game/player/simulation/SeatsAndBeds.h"
#include "game/state/TileProperties.h"
#include "game/state/TileSize.h"
#include "game/state/WorldSize.h"
#include "game/state/WorldTime.h"
#include "game/state/messages/Creatures.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/tiles/Tile.h"

namespace sod {
namespace Town {
namespace {

using enum TownActivity;

// Works out where a resident spends the night, brings it there unseen and seats it.
// FindRestingSpot lowers the home to the ground and, at night, prefers a free seat that RecallSeat
// remembers; GoHomeUnseen uses it to teleport whoever is still out. TrySittingAt and
// TrySittingHere both end in SitDown, and StaySeated keeps the pose until its time is up or the
// chair is gone. Seats are named either by the cell of the feet or by the floor below it, one row
// apart.
constexpr int kSeatHeight = 40;

bool NeverSits(const NPC& npc) {
    return IsAnyOf(npc.type, {NPCID::TownDog, NPCID::TownBunny}) || NPCID::Sets::IsTownSlime[npc.type];
}

bool IsChair(Tile tile) {
    return tile.active() && (tile.type() == TileID::Chairs || tile.type() == TileID::Toilets);
}

// The excluded frames run from 1080 to 1098. At 40 per style, 27 * 40 = 1080 is the top row of
// that chair.
bool IsFitToSitOn(Tile tile) {
    // One style of chair is no more than a stump.
    return IsChair(tile) && !(tile.type() == TileID::Chairs && tile.frameY() > 1079 && tile.frameY() < 1099);
}

bool IsTopOfSeat(Tile tile) {
    // Each style takes up 40 in frameY, so 80 is the top of a seat and 98 is not.
    return tile.frameY() % kSeatHeight == 0;
}

/// Somebody sits with their feet in the cell.
bool IsTaken(Point cell) {
    for (const NPC& npc : ActiveNPCs()) {
        if (npc.townNPC && npc.aiStyle == NPCAIStyleID::TownEntity && ActivityOf(npc) == Sitting &&
            FootTile(npc) == cell) {
            return true;
        }
    }
    for (int slot = 0; slot < 255; slot++) {
        const Player& player = Main::player[slot];
        if (player.active && player.sitting.isSitting && FootTile(player) == cell) {
            return true;
        }
    }
    return false;
}

/// The ground in front of a seat.
Point InFrontOf(Point seat) {
    const Tile tile = Main::tile(seat.X, seat.Y);
    if (IsChair(tile)) {
        // Both cells of a chair lead to the same floor: with the top in row 49 and the bottom in
        // row 50, 49 + 2 and 50 + 1 are both 51.
        seat.Y += IsTopOfSeat(tile) ? 2 : 1;
    }
    return seat;
}

std::optional<Point> FindSeatNear(Point home) {
    std::optional<Point> nearest;
    int shortest = std::numeric_limits<int>::max();
    for (int x = home.X - 7; x <= home.X + 7; x++) {
        // Steps of two are enough, because a chair is two cells tall and one of them is always
        // hit. A top found in the lowest row is refused below, since that seat would stand too
        // deep.
        for (int y = home.Y + 2; y >= home.Y - 6; y -= 2) {
            const Tile tile = Main::tile(x, y);
            if (!tile.IsLoaded() || !tile.active() || !TileID::Sets::CanBeSatOnForNPCs[tile.type()] ||
                (IsTopOfSeat(tile) && y > home.Y + 1)) {
                continue;
            }
            const int distance = Abs(x - home.X) + Abs(y - home.Y);
            // Distance is columns plus rows. On a tie the seat found first stays, which is the one
            // further left, or the lower one in the same column.
            if (distance < shortest) {
                shortest = distance;
                nearest = Point(x, y);
            }
        }
    }
    return nearest;
}

/// The search is repeated only after a seat in the world, or the home, has changed.
std::optional<Point> RecallSeat(NPC& npc, Point home) {
    if (npc.GoodRestingTileCacheTileState != TileData::NPCState || npc.GoodRestingTileCacheOrigin != home) {
        // Both keys are stored even if no seat turns up, so that a fruitless search is remembered
        // too. Whether somebody sits there is not part of the cache; FindRestingSpot asks IsTaken
        // each time.
        npc.GoodRestingTileCacheTileState = TileData::NPCState;
        npc.GoodRestingTileCacheOrigin = home;
        const std::optional<Point> seat = FindSeatNear(home);
        npc.GoodRestingTileCacheFound = seat.has_value();
        npc.GoodRestingTileCacheResult = seat ? InFrontOf(*seat) : Point();
    }
    return npc.GoodRestingTileCacheFound ? std::optional(npc.GoodRestingTileCacheResult) : std::nullopt;
}

void SitDown(const Resident& resident, Tile seat, Vector2 bottom) {
    NPC& npc = resident.npc;
    const bool facesRight = seat.frameX() != 0;
    resident.Begin(Sitting, 900 + Random(10800));
    npc.direction = facesRight ? 1 : -1;
    npc.SetBottom(bottom + Vector2(facesRight ? 0 : -4, 0));
    npc.velocity = Vector2::Zero;
}

} // namespace

Point FindRestingSpot(NPC& npc) {
    Point home(npc.homeTileX, npc.homeTileY);
    // A -1 in either coordinate means no home and is handed back unchanged, before the search for
    // ground can use it as an index.
    if (home.X == -1 || home.Y == -1) {
        return home;
    }
    // A world file may say that the dungeon, where the old man lives, is any number of cells above the world.
    home.Y = Max(home.Y, 0);
    while (!WorldGen::SolidOrSlopedTile(home.X, home.Y) && home.Y < Main::maxTilesY - 20) {
        home.Y++;
    }
    // A resident that is already sitting must not look for a seat, as IsTaken would find it in its
    // own chair.
    if (Main::dayTime || NeverSits(npc) || ActivityOf(npc) == Sitting) {
        return home;
    }
    const std::optional<Point> seat = RecallSeat(npc, home);
    // The remembered spot is the floor, while IsTaken wants the cell of the feet, one row higher.
    return seat && !IsTaken({seat->X, seat->Y - 1}) ? *seat : home;
}

bool IsInGoodRestingSpot(const Resident& resident) {
    const Point away = resident.tile - resident.restingSpot;
    if (!Main::dayTime && resident.Is(Sitting)) {
        // While it sits, the resting spot is the home itself and not the chair, so any seat about
        // as far away as FindSeatNear searches has to be accepted.
        return Abs(away.X) <= 7 && Abs(away.Y) < 8;
    }
    return away == Point() && !(resident.isAmphibian && resident.npc.wet);
}

void TrySittingAt(const Resident& resident, Point floor) {
    const Tile seat = Main::tile(floor.X, floor.Y - 1);
    if (!NeverSits(resident.npc) && !resident.Is(Sitting) && IsFitToSitOn(seat) && !IsTaken({floor.X, floor.Y - 1})) {
        // The floor's top edge is where the feet belong. Floor row 51 gives 51 * 16 = 816, the
        // same height that TrySittingHere gets from foot row 50 as 50 * 16 + 16.
        SitDown(resident, seat, Vector2(floor.X * kTileSize + 10, floor.Y * kTileSize));
    }
}

bool TrySittingHere(const Resident& resident) {
    constexpr int kRarity = 300;
    const Point cell = FootTile(resident.npc);
    if (NeverSits(resident.npc) || !OneIn(kRarity) || !WorldGen::InWorld(cell.X, cell.Y, 1)) {
        return false;
    }
    const Tile seat = Main::tile(cell.X, cell.Y);
    if (!IsFitToSitOn(seat) || IsTaken(cell)) {
        return false;
    }
    SitDown(resident, seat, Vector2(cell.X * kTileSize + 10, cell.Y * kTileSize + 16));
    return true;
}

void StaySeated(const Resident& resident) {
    // Called before the chair is looked at, so the time runs on in either case.
    const bool isOver = Linger(resident);
    const Point cell = FootTile(resident.npc);
    if (IsChair(Main::tile(cell.X, cell.Y))) {
        Main::sittingManager.AddNPC(resident.npc.whoAmI, cell);
        if (!isOver) {
            return;
        }
    }
    resident.Pause();
}

void TeleportHome(NPC& npc) {
    const Point home = FindRestingSpot(npc);
    // Tries the home's own column, then its left and right neighbours. The old man needs no room
    // to stand and always gets the first.
    for (const int column : {home.X, home.X - 1, home.X + 1}) {
        if (npc.type == NPCID::OldMan || WorldGen::HasRoomToStand(column, home.Y)) {
            npc.velocity = Vector2::Zero;
            // Centres the body on the column: for column 100 and a width of 18, x is 1600 + 8 - 9
            // = 1599. The 0.1 keeps the feet just above the floor instead of in it.
            npc.position = {ToFloat(column * kTileSize + 8 - npc.width / 2), home.Y * kTileSize - npc.height - 0.1f};
            npc.netUpdate = true;
            TrySittingAt(Resident(npc), home);
            return;
        }
    }
    // None of the three columns has room, so the home is given up and another one is looked for.
    npc.homeless = true;
    WorldGen::QuickFindHome(npc.whoAmI);
}

void GoHomeUnseen(Resident& resident) {
    NPC& npc = resident.npc;
    const bool leftPost =
        npc.type == NPCID::OldMan && Main::tileDungeon[Main::tile(resident.tile.X, resident.tile.Y).type()];
    // Both ends of the jump have to be out of sight, or a player would see the resident vanish or
    // appear.
    if (!Main::LogicHost() || !npc.townNPC || npc.homeless || (!resident.wantsHome && !leftPost) ||
        resident.isResting || IsInSight(npc.Center()) || IsInSight(resident.restingSpot)) {
        return;
    }
    TeleportHome(npc);
}

} // namespace Town

void NPC::UpdateHomeTileState(bool isHomeless, int x, int y) {
    // Ends here when nothing changes, which also saves the host a message.
    if (x == homeTileX && y == homeTileY && isHomeless == homeless) {
        return;
    }
    homeTileX = x;
    homeTileY = y;
    homeless = isHomeless;
    if (Main::LogicHost()) {
        // Sent only once the fields are set, since GetHouseholdStatus is given this NPC in its new
        // state.
        Send(NetMessage::ResidentHome{
            .resident = whoAmI,
            .room = {homeTileX, homeTileY},
            .change = static_cast<NetMessage::HomeChange>(WorldGen::TownManager.GetHouseholdStatus(*this))});
    }
}

} // namespace sod
