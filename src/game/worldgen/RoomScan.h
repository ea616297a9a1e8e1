// The findings of the last housing check.
#pragma once

#include "base/core/Array.h"
#include "content/ids/TileID.h"

namespace sod {

enum class TownNPCRoomCheckFailureReason {
    None,
    TooCloseToWorldEdge,
    RoomIsTooBig,
    RoomIsTooSmall,
    HoleInWallIsTooBig,
    RoomCheckStartedInASolidTile
};

} // namespace sod

namespace sod::WorldGen {

inline constexpr int maxRoomTiles = 750;

inline bool canSpawn = false;
inline TownNPCRoomCheckFailureReason roomCheckFailureReason = TownNPCRoomCheckFailureReason::None;

// Every cell visited, the enclosing ones included, and the box around the open ones.
inline int numRoomTiles = 0;
inline Array<int, maxRoomTiles> roomX{};
inline Array<int, maxRoomTiles> roomY{};
inline int roomX1 = 0;
inline int roomX2 = 0;
inline int roomY1 = 0;
inline int roomY2 = 0;

// The topmost cell of each column.
inline int roomCeilingsCount = 0;
inline Array<int, maxRoomTiles> roomCeilingX{};
inline Array<int, maxRoomTiles> roomCeilingY{};

// What the room holds.
inline Array<bool, TileID::Room> houseTile{};
inline bool roomTorch = false;
inline bool roomDoor = false;
inline bool roomChair = false;
inline bool roomTable = false;
inline bool roomHasStinkbug = false;
inline bool roomHasEchoStinkbug = false;

// The best place to stand; a score of 0 or less means there is none.
inline int hiScore = 0;
inline int bestX = 0;
inline int bestY = 0;
inline bool roomOccupied = false;
inline bool roomEvil = false;
/// The home column of a dweller of another kind who shares the room, or -1.
inline int sharedRoomX = 0;
inline bool currentlyTryingToUseAlternateHousingSpot = false;

} // namespace sod::WorldGen
