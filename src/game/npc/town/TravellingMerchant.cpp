// He comes on some mornings, stays about somebody's house for the day, and never takes one of his own.
#include "content/ids/NPCID.h"
#include "content/localization/NetworkText.h"
#include "content/localization/TextNumbers.h"
#include "game/entities/ActiveNPCs.h"
#include "game/entities/Chest.h"
#include "game/npc/NPCMessages.h"
#include "game/npc/town/Arrival.h"
#include "game/npc/town/Housing.h"
#include "game/state/GameRandom.h"
#include "game/state/NetMessage.h"
#include "game/state/TileProperties.h"
#include "game/state/WorldSize.h"
#include "game/state/WorldTime.h"
#include "game/world/WorldEvents.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/tiles/Tile.h"

namespace sod::WorldGen {
namespace {

constexpr int kReach = 10;

bool IsInvasionUnderWay() {
    return Main::invasionType > 0 && Main::invasionDelay == 0 && Main::invasionSize > 0;
}

List<Point> HomesOfResidents() {
    List<Point> homes;
    for (const NPC& npc : ActiveNPCs()) {
        if (npc.townNPC && npc.type != NPCID::OldMan && !npc.homeless) {
            homes.Add({npc.homeTileX, npc.homeTileY});
        }
    }
    return homes;
}

bool IsWalkable(int x, int floor) {
    if (!SolidTile(x, floor) && !Main::tileSolidTop[Main::tile(x, floor).type()]) {
        return false;
    }
    for (int y = floor - 3; y < floor; y++) {
        if (HoldsBlock(x, y)) {
            return false;
        }
    }
    return true;
}

/// How many cells one can walk from a home toward a side.
int WalkableCells(Point home, int side) {
    int cells = 0;
    while (cells + 1 < kReach && IsWalkable(home.X + (cells + 1) * side, home.Y)) {
        cells++;
    }
    return cells;
}

/// A column near the home, preferably not right beside it.
int ChooseColumn(Point home) {
    const bool isOpen = IsWalkable(home.X, home.Y);
    const int left = home.X - (isOpen ? WalkableCells(home, -1) : 0);
    const int right = home.X + (isOpen ? WalkableCells(home, 1) : 0);
    for (int attempt = 1; attempt <= 30; attempt++) {
        const int column = Main::rand().Next(left, right + 1);
        if (Abs(column - home.X) >= (attempt <= 20 ? 2 : 1)) {
            return column;
        }
    }
    return home.X;
}

} // namespace

void SpawnTravelNPC() {
    if (Main::eclipse || !Main::dayTime || IsInvasionUnderWay() || NPC::AnyNPCs(NPCID::TravellingMerchant)) {
        return;
    }
    Chest::SetupTravelShop();
    NetMessage::SendTravelShop(-1);
    const List<Point> homes = HomesOfResidents();
    if (homes.empty()) {
        return;
    }

    Point home = Main::rand().NextFromList(homes);
    home.X = ChooseColumn(home);
    const bool isUnderground = home.Y > Main::worldSurface;
    const Point spot =
        isUnderground ? home : FindArrivalSpot(home, {.firstRing = 20, .columnsPerRing = 2, .onDryLandOnly = true});
    if (NPC* merchant = Arrive(NPCID::TravellingMerchant, spot, home)) {
        merchant->homeless = true;
    }
}

void UnspawnTravelNPC() {
    const int slot = NPC::FindFirstNPC(NPCID::TravellingMerchant);
    if (slot < 0) {
        return;
    }
    NPC& merchant = Main::npc[slot];
    if (IsInSight(merchant.Center().ToTileCoordinates())) {
        return;
    }
    Main::Announce(NetworkText::FromKey(MiscText::HasMovedOn, merchant.GetFullNetName()), kTownAnnouncement);
    NPCMessages::RemoveEverywhere(merchant);
}

} // namespace sod::WorldGen
