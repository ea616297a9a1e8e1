// Whether a room is fit to live in, and where in it a resident would stand. The findings are in RoomScan.h.
#pragma once

namespace sod {

enum class TileScanGroup { None, Corruption, Crimson, Hallow, TotalGoodEvil };

namespace WorldGen {

/// The cell is in the column on which an open door hangs.
bool IsOpenDoorAnchorFrame(int x, int y);

/// The cell is in a closed room that is large enough to live in.
bool StartRoomCheck(int x, int y);
/// The last room checked has a light, a door, a table and a chair.
bool RoomNeeds();
/// Nothing solid is over those three cells of ground.
bool HasRoomToStand(int x, int floor);
/// Looks for the best spot for a resident of a type in the last room checked, leaving one resident out of account.
void ScoreRoom(int ignoreNPC = -1, int npcTypeAskingToScoreRoom = -1);
/// What a type asks of the last room checked, besides the furniture.
bool CheckSpecialTownNPCSpawningConditions(int type);

} // namespace WorldGen

} // namespace sod
