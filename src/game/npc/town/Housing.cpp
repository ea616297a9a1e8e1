// Keeping, changing and losing a home.
#include "game/npc/town/Housing.h"

#include "content/ids/AchievementHelperID.h"
#include "content/ids/NPCSets.h"
#include "content/ids/TileID.h"
#include "content/localization/Language.h"
#include "framework/services/NetMode.h"
#include "game/achievements/AchievementsHelper.h"
#include "game/chat/ChatHelper.h"
#include "game/entities/ActiveNPCs.h"
#include "game/npc/town/RoomCheck.h"
#include "game/npc/town/TownRoomManager.h"
#include "game/state/TileProperties.h"
#include "game/state/WorldProgress.h"
#include "game/state/WorldSize.h"
#include "game/state/messages/Creatures.h"
#include "game/texts/Lang.h"
#include "game/worldgen/RoomScan.h"

namespace sod::WorldGen {
namespace {

/// Looks for a closed room around a cell, stopping at the first.
bool FindRoomNear(Point cell, int reach, int step) {
    // Scans a square column by column. A reach of 1 with a step of 1 tries 9 cells; a reach of 10
    // with a step of 2 tries up to 121, leaving out every second row and column.
    for (int x = cell.X - reach; x <= cell.X + reach; x += step) {
        for (int y = cell.Y - reach; y <= cell.Y + reach; y += step) {
            // The room check keeps its results in shared state, so stopping here leaves the
            // results of the room that was found for the caller to use.
            if (StartRoomCheck(x, y)) {
                return true;
            }
        }
    }
    return false;
}

/// Nobody else of the same kind has a home on the spot that the last check has found.
bool IsBestSpotFree(const NPC& npc) {
    // Compares with bestX and bestY, so ScoreRoom must have run for this resident just before.
    // Sharing the exact spot is allowed to those who can live with each other.
    for (const NPC& other : ActiveNPCs()) {
        if (other.whoAmI != npc.whoAmI && other.townNPC && !other.homeless && other.homeTileX == bestX &&
            other.homeTileY == bestY && !TownRoomManager::CanNPCsLiveWithEachOther(npc, other)) {
            return false;
        }
    }
    return true;
}

// The number of missing things picks the sentence and their names fill it from the front. Without
// a door and a chair the key is Game.HouseMissing_2, with those two names first and two empty
// strings after them.
std::string MissingFurniture() {
    const std::pair<bool, const char*> needs[] = {{roomTorch, "Game.HouseLightSource"},
                                                  {roomDoor, "Game.HouseDoor"},
                                                  {roomTable, "Game.HouseTable"},
                                                  {roomChair, "Game.HouseChair"}};
    Array<std::string, 4> missing;
    int count = 0;
    for (const auto& [isThere, name] : needs) {
        if (!isThere) {
            missing[count++] = Language::GetTextValue(name);
        }
    }
    return Language::GetTextValue(fmt::format("Game.HouseMissing_{}", count), missing[0], missing[1], missing[2],
                                  missing[3]);
}

std::string FailureText(std::string_view reason) {
    return Language::GetTextValue(fmt::format("TownNPCHousingFailureReasons.{}", reason));
}

std::string WhyNoRoom() {
    // The reason belongs to the latest room check, so this must be asked before another check is
    // started.
    switch (roomCheckFailureReason) {
    case TownNPCRoomCheckFailureReason::TooCloseToWorldEdge:
        return FailureText("TooCloseToWorldEdge");
    case TownNPCRoomCheckFailureReason::RoomIsTooBig:
        return FailureText("RoomIsTooBig");
    case TownNPCRoomCheckFailureReason::RoomIsTooSmall:
        return FailureText("RoomIsTooSmall");
    case TownNPCRoomCheckFailureReason::HoleInWallIsTooBig:
        return FailureText("HoleInWallIsTooBig");
    case TownNPCRoomCheckFailureReason::RoomCheckStartedInASolidTile:
        return FailureText("RoomCheckStartedInASolidTile");
    case TownNPCRoomCheckFailureReason::None:
        break;
    }
    return Language::GetTextValue(InterfaceText::UnsuitableHousing);
}

/// Empty when there is nothing against it.
std::string WhyNotHere(Point cell, int npcType, bool isSomebody) {
    // The order matters: furniture is looked at only in a room that exists, and the score is
    // worked out only for a furnished one. The first objection is the one that is told.
    if (!StartRoomCheck(cell.X, cell.Y)) {
        return WhyNoRoom();
    }
    if (!RoomNeeds()) {
        return MissingFurniture();
    }
    const bool isPet = NPCID::Sets::IsTownPet[npcType];
    if (!isPet && roomHasStinkbug) {
        return FailureText("RoomHasAStinkbug");
    }
    if (!isPet && roomHasEchoStinkbug) {
        return FailureText("RoomHasAnEchoStinkbug");
    }
    // The tests of roomOccupied, hiScore and roomEvil below depend on this call.
    ScoreRoom(-1, npcType);
    if (roomOccupied) {
        return Language::GetTextValue(InterfaceText::OccupiedHousing);
    }
    if (hiScore <= 0) {
        return Language::GetTextValue(roomEvil ? InterfaceText::EvilHousing : InterfaceText::UnsuitableHousing);
    }
    // Skipped when the question is about the next in line and not about a resident who already has
    // a slot.
    if (isSomebody && !CheckSpecialTownNPCSpawningConditions(npcType)) {
        return Language::GetTextValue(InterfaceText::HousingDoesNotSuit) + " " + Lang::GetNPCNameValue(npcType);
    }
    return {};
}

} // namespace

// Only asks and reports; nobody is moved. A negative slot stands for the type that is next in
// line.
bool MoveTownNPC(int x, int y, int npcSlot) {
    const bool isSomebody = npcSlot >= 0;
    const int npcType = isSomebody ? Main::npc[npcSlot].type : prioritizedTownNPCType;
    const std::string objection = WhyNotHere({x, y}, npcType, isSomebody);
    if (!objection.empty()) {
        Main::NewText(objection, 255, 240, 20);
    }
    return objection.empty();
}

void QuickFindHome(int npcSlot) {
    // Bubbles count as solid until this function returns, so a home walled with them still passes
    // as closed.
    const ScopedValue bubblesHold(Main::tileSolid[TileID::Bubble], true);
    NPC& npc = Main::npc[npcSlot];
    const Point home(npc.homeTileX, npc.homeTileY);
    // Too close to the edge for the scans below; the resident's state is left as it was.
    if (home.X <= 10 || home.X >= Main::maxTilesX - 10 || home.Y <= 10 || home.Y >= Main::maxTilesY) {
        return;
    }
    canSpawn = false;
    // The search widens from the cell above the home to its neighbours and then to ten cells
    // around, and ends at the first closed room. If that room lacks furniture, no other is tried.
    const bool isFit =
        (StartRoomCheck(home.X, home.Y - 1) || FindRoomNear(home, 1, 1) || FindRoomNear(home, 10, 2)) && RoomNeeds();
    if (isFit) {
        ScoreRoom(npcSlot, npc.type);
    }
    // The order protects the shared results: without a fit room ScoreRoom has not run here, and
    // hiScore and the best spot would belong to some earlier check.
    npc.homeless = !isFit || hiScore <= 0 || !IsBestSpotFree(npc);
    if (!npc.homeless) {
        npc.homeTileX = bestX;
        npc.homeTileY = bestY;
        AchievementsHelper::NotifyProgressionEvent(AchievementHelperID::Events::NPCMovedIn);
    }
    canSpawn = false;
}

void moveRoom(int x, int y, int npcSlot) {
    if (Main::NetClientOnly()) {
        Send(NetMessage::ResidentHome{.resident = npcSlot, .room = {x, y}});
        return;
    }
    NPC& npc = Main::npc[npcSlot];
    // The flag serves as the answer: it is raised first, and if it is still raised after
    // SpawnTownNPC the move was refused. The resident's type is put next in line because that is
    // whom SpawnTownNPC settles.
    const bool wasHomeless = std::exchange(npc.homeless, true);
    const int nextInLine = std::exchange(prioritizedTownNPCType, npc.type);
    SpawnTownNPC(x, y);
    if (npc.homeless) {
        // Refused, it goes on living where it did.
        npc.homeless = wasHomeless;
        prioritizedTownNPCType = nextInLine;
        return;
    }
    TownManager.SetRoom(npc.type, npc.homeTileX, npc.homeTileY);
}

void kickOut(int npcSlot) {
    if (Main::NetClientOnly()) {
        Send(NetMessage::ResidentHome{.resident = npcSlot, .change = NetMessage::HomeChange::Evict});
        return;
    }
    // The flag on the NPC and the entry in the town manager are two records of the same fact, so
    // both are changed together.
    Main::npc[npcSlot].homeless = true;
    TownManager.KickOut(Main::npc[npcSlot]);
}

} // namespace sod::WorldGen
