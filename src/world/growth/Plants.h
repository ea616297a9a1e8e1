#pragma once

// Placing the plants that have rules of their own, and checking them when they are framed.
namespace sod::WorldGen {

/// Whether the cell below is the right ground for the small plant.
bool IsFitToPlaceFlowerIn(int x, int y, int typeAttemptedToPlace);
/// Makes a small plant match its ground, or breaks it.
void PlantCheck(int x, int y);

bool PlaceAlch(int x, int y, int style);
void CheckAlch(int x, int y);
/// Whether the herb is in bloom now.
bool IsHarvestableHerbWithSeed(int type, int style);
bool HasValidGroundForGlowTulipBelowSpot(int x, int y);
bool HasValidGroundForZavuzezsFlowerBelowSpot(int x, int y);

void CactusFrame(int i, int j);

bool PlaceLilyPad(int x, int j);
void CheckLilyPad(int x, int y);
/// Returns the cell of the new shoot, or (-1, -1).
Point PlaceCatTail(int x, int j);
void GrowCatTail(int x, int j);
void CheckCatTail(int x, int j);

void CheckOasisPlant(int i, int j, int type = TileID::OasisPlants);
/// `Y2` is the plant's bottom row.
void PlaceJunglePlant(int X2, int Y2, int type, int styleX, int styleY);
void CheckJunglePlant(int i, int j, int type);
/// (x, superY) is the pumpkin's bottom-right cell.
void PlacePumpkin(int x, int superY);
/// (x, y) is the sunflower's bottom-left cell.
void PlaceSunflower(int x, int y, int type = TileID::Sunflower);
void CheckSunflower(int i, int j, int type = TileID::Sunflower);
void PlaceDye(int x, int y, int style);
void CheckDye(int x, int y);

bool PlantSeaOat(int x, int y);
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
/// Stops counting at `cap`.
int CountNearBlocksTypes(int i, int j, int radius, int cap, std::initializer_list<int> tileTypes);
void PlantCactus(int i, int j);
bool GrowSeaOat(int x, int y);
void PlaceOasisPlant(int x, int y, int type = TileID::OasisPlants);
void GrowCheckSeaweed(int x, int y);

} // namespace sod::WorldGen
