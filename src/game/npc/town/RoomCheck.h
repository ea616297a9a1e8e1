#pragma once

namespace sod {

namespace WorldGen {

/// The cell is in the column on which an open door hangs.
bool IsOpenDoorAnchorFrame(int x, int y);

/// The cell is in a closed room that is large enough to live in.
bool StartRoomCheck(int x, int y);

} // namespace WorldGen

} // namespace sod
