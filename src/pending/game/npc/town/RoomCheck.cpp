/*
 * Rejects every room check, so no tile position counts as the start of a valid room.
 */
#include "game/npc/town/RoomCheck.h"

namespace sod {

bool WorldGen::IsOpenDoorAnchorFrame(int, int) {
    Pending();
    return false;
}

bool WorldGen::StartRoomCheck(int, int) {
    Pending();
    return false;
}

} // namespace sod
