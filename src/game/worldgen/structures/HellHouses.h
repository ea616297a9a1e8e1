// The ruins of the underworld.
#pragma once

namespace sod::WorldGen {

/// Builds and furnishes all fortresses.
void AddHellHouses();
/// A grid of rooms around column i, whose fourth storey ends at row j.
void HellFort(int i, int j, int tileType, int wallType);
/// A narrow, breached tower.
void HellHouse(int i, int j, int type, int wall);
/// One room, by the middle of its floor.
void HellRoom(int i, int j, int width, int height, int type, int wall);
void FurnishHellHouses();
bool HasFortressWall(int x, int y);
bool HoldsFortressBrick(int x, int y);

} // namespace sod::WorldGen
