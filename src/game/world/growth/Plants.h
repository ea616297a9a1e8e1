#pragma once

#include "content/ids/TileID.h"

// Placing the plants that have rules of their own, and checking them when they are framed.
namespace sod::WorldGen {

/// Whether the cell below is the right ground for the small plant.
bool IsFitToPlaceFlowerIn(int x, int y, int typeAttemptedToPlace);
/// Makes a small plant match its ground, or breaks it.
void PlantCheck(int x, int y);

bool PlaceAlch(int x, int y, int style);
void CheckAlch(int x, int y);
void GrowAlch(int x, int y);
/// Whether the herb is in bloom now.
bool IsHarvestableHerbWithSeed(int type, int style);
bool HasValidGroundForGlowTulipBelowSpot(int x, int y);
bool HasValidGroundForZavuzezsFlowerBelowSpot(int x, int y);

/// Lets the gravestone at (i, j) sprout its flower nearby, now and then.
bool TryGrowingZavuzezsFlower(int i, int j);

void CactusFrame(int i, int j);
/// One attempt to start a cactus on sand, or to enlarge one from one of its cells.
void GrowCactus(int i, int j);

bool PlaceLilyPad(int x, int j);
void CheckLilyPad(int x, int y);
/// Returns the cell of the new shoot, or (-1, -1).
Point PlaceCatTail(int x, int j);
void GrowCatTail(int x, int j);
void CheckCatTail(int x, int j);

/// Whether there is a pond near enough; `boost` looks further, for a plant that is there already.
bool OasisPlantWaterCheck(int x, int y, bool boost);
void CheckOasisPlant(int i, int j, int type = TileID::OasisPlants);
/// `Y2` is the plant's bottom row.
void PlaceJunglePlant(int X2, int Y2, int type, int styleX, int styleY);
void CheckJunglePlant(int i, int j, int type);
/// (x, superY) is the pumpkin's bottom-right cell.
void PlacePumpkin(int x, int superY);
/// (x, y) is the sunflower's bottom-left cell.
void PlaceSunflower(int x, int y, int type = TileID::Sunflower);
void CheckSunflower(int i, int j, int type = TileID::Sunflower);
/// Gives all the cells of each sunflower one look, for worlds from before they had several.
void FixSunflowers();
void PlaceDye(int x, int y, int style);
void CheckDye(int x, int y);

bool PlantSeaOat(int x, int y);
/// False when it broke the sea oats.
bool CheckSeaOat(int x, int y);
/// The walls that cattails and seaweed grow in front of.
bool IsWallOfWaterWeeds(int wall);
bool PlaceBamboo(int x, int y);
void CheckBamboo(int x, int y);
bool PlaceUnderwaterPlant(int type, int x, int y);
void CheckUnderwaterPlant(int type, int x, int y);
/// One attempt to plant a herb at a random spot.
void PlantAlch();
void MatureTheHerbPlants();
void GrowGlowTulips();
void plantDye(int i, int j, bool exoticPlant = false);
void GrowPumpkin(int i, int j, int type);
/// Whether a vine may start below the cell: few enough are near.
bool GrowMoreVines(int x, int y);
/// How many columns of a square hold the tile. Stops counting at `cap`, unless that is 0.
int CountNearBlocksTypes(int i, int j, int radius, int cap, int type);
void PlantCactus(int i, int j);
bool GrowSeaOat(int x, int y);
void PlaceOasisPlant(int x, int y, int type = TileID::OasisPlants);
void GrowCheckSeaweed(int x, int y);

} // namespace sod::WorldGen
