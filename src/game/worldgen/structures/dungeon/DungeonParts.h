// The steps that build the dungeon. They share its record in GenVars, whose dungeonX and dungeonY are where the
// digging goes on. `tileType` is always the dungeon's brick and `wallType` its base wall.
#pragma once

#include "content/ids/WallID.h"
#include "game/state/Dice.h"
#include "game/worldgen/GenVars.h"
#include "game/worldgen/structures/Masonry.h"

namespace sod::WorldGen {

/// The dungeon's base wall, slab wall and tile wall.
using DungeonWalls = Array<int, 3>;

/// 0 for blue, 1 for green and 2 for pink, the order in which furniture has its dungeon styles.
inline int DungeonColourOf(int wallType) {
    return wallType == WallID::GreenDungeonUnsafe ? 1 : wallType == WallID::PinkDungeonUnsafe ? 2 : 0;
}

/// A closed door of plain dungeon wood.
inline constexpr int kDungeonDoorStyle = 13;

inline bool IsOpenDungeon(int x, int y) {
    return Masonry::HasDungeonWall(x, y) && Masonry::IsOpen(x, y);
}

/// A dug cell still has the type it was dug from.
inline bool IsOfDungeonBrick(int x, int y) {
    return Main::tileDungeon[Main::tile(x, y).type()];
}

inline bool HoldsDungeonBrick(int x, int y) {
    return Masonry::IsFilled(x, y) && IsOfDungeonBrick(x, y);
}

/// Any cell of the dungeon's box from row `top` down.
inline Point RollDungeonCell(double top) {
    return {GenDice::Next(GenVars::dMinX, GenVars::dMaxX), GenDice::Next(top, GenVars::dMaxY)};
}

/// Draws until a cell is open and inside the dungeon.
std::optional<Point> RollOpenDungeonCell(double top);

// Candidates beyond the record's capacity are forgotten.
void RecordDungeonDoor(Point cell, int side);
void RecordDungeonPlatform(Point cell);

// Digging.
void DungeonRoom(int i, int j, int tileType, int wallType);
/// `forceX` makes it long and level, wherever it is.
void DungeonHalls(int i, int j, int tileType, int wallType, bool forceX = false);
/// One leg of the climb to the surface. Sets `GenVars::dSurface` on arrival.
void DungeonStairs(int i, int j, int tileType, int wallType);
/// The keep over the stairs, with its porch and its guardian. Row j becomes its floor.
void DungeonEnt(int i, int j, int tileType, int wallType);
/// Sinks a spiked pit under the floor below an open cell.
bool DungeonPitTrap(int i, int j, int tileType, int wallType);

// Fitting.
void LayDungeonFloorSpikes(int wallType);
void LayDungeonWallSpikes(int wallType);
void FitDungeonDoors(int tileType, int wallType);
void FitDungeonPlatforms(int wallType);
void PlaceDungeonBiomeChests();
void PlaceDungeonShelves(const DungeonWalls& roomWall);
void PlaceDungeonRoomChests();

// Furnishing. More than `failMax` failures in a row count as one thing added.
void MakeDungeon_Lights(int tileType, int failMax, const DungeonWalls& roomWall);
void MakeDungeon_Traps(int failMax);
void MakeDungeon_GroundFurniture(int wallType);
void MakeDungeon_Pictures(const DungeonWalls& roomWall);
void MakeDungeon_Banners(const DungeonWalls& roomWall);

/// Repeats an attempt until `count` have succeeded, each being given up after `failMax` + 1 failures.
void PlaceOrGiveUp(int count, int failMax, auto attempt) {
    for (int i = 0; i < count; i++) {
        GenDice::Retry(failMax + 1, attempt);
    }
}

} // namespace sod::WorldGen
