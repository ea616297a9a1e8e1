/*
 * Gives compile-time names to positions in the numbered text tables, with one namespace for each
 * table. A number means something only together with its table: 12 is FloatingIslands in `gen`,
 * Helmet in `inter` and SinglePlayer in `menu`. The constants are plain integers, so the compiler
 * accepts one that is used with the wrong table. A value has to change together with the place of
 * its text, and never just to close a gap.
 */
#pragma once

// Names for the numbered texts that the code asks for: `Lang::inter[InterfaceText::Savings].Value()`.
namespace sod {

/// What the generator is busy with, in `gen`.
namespace GenText {
// From here to Mushrooms at 45 the numbers run without a gap; after that, positions without a name
// begin to appear.
inline constexpr int Terrain = 0;
inline constexpr int Dunes = 1;
inline constexpr int Hills = 2;
inline constexpr int DirtBehindHills = 3;
inline constexpr int StonesInDirt = 4;
inline constexpr int DirtInStone = 5;
inline constexpr int Clay = 6;
inline constexpr int SmallHoles = 7;
inline constexpr int DirtCaves = 8;
inline constexpr int RockCaves = 9;
inline constexpr int SurfaceCaves = 10;
inline constexpr int Jungle = 11;
inline constexpr int FloatingIslands = 12;
inline constexpr int MushroomCaves = 13;
inline constexpr int Mud = 14;
inline constexpr int Silt = 15;
inline constexpr int Ores = 16;
inline constexpr int Webs = 17;
inline constexpr int SettlingLiquids = 18;
inline constexpr int Lakes = 19;
inline constexpr int Corruption = 20;
inline constexpr int MountainCaves = 21;
inline constexpr int Beaches = 22;
inline constexpr int Gems = 23;
inline constexpr int GravitatingSand = 24;
inline constexpr int CleaningHills = 25;
inline constexpr int Altars = 26;
inline constexpr int RestingLiquids = 27;
inline constexpr int LifeCrystals = 28;
inline constexpr int Statues = 29;
inline constexpr int BuriedChests = 30;
inline constexpr int SurfaceChests = 31;
inline constexpr int JungleChests = 32;
inline constexpr int WaterChests = 33;
inline constexpr int Traps = 34;
inline constexpr int Pots = 35;
inline constexpr int Hellforges = 36;
inline constexpr int Grass = 37;
inline constexpr int Cacti = 38;
inline constexpr int Sunflowers = 39;
inline constexpr int Trees = 40;
inline constexpr int Herbs = 41;
inline constexpr int Weeds = 42;
inline constexpr int Vines = 43;
inline constexpr int Flowers = 44;
inline constexpr int Mushrooms = 45;
// Jumps from 45 to 56, so a loop over the numbers from Terrain onwards would also meet positions
// that have no name here.
inline constexpr int Snow = 56;
inline constexpr int Dungeon = 58;
inline constexpr int Moss = 61;
inline constexpr int CaveWalls = 63;
inline constexpr int CaveHouses = 64;
inline constexpr int ClearingWorld = 65;
inline constexpr int Waterfalls = 69;
inline constexpr int Temple = 70;
inline constexpr int Hives = 71;
inline constexpr int Crimson = 72;
// The numbers are without gaps again from here to TrapsEverywhere at 91.
inline constexpr int MicroBiomes = 76;
inline constexpr int JungleCaves = 77;
inline constexpr int Desert = 78;
inline constexpr int Strata = 79;
inline constexpr int Marble = 80;
inline constexpr int Granite = 81;
inline constexpr int CheckingTraps = 82;
inline constexpr int MahoganyTrees = 83;
inline constexpr int TileCleanup = 84;
inline constexpr int FallenLogs = 85;
inline constexpr int FinalCleanup = 86;
// Not the highest number, despite its name: four more follow it, so it cannot serve as a count or
// an upper bound.
inline constexpr int Finished = 87;
inline constexpr int WaterPlants = 88;
inline constexpr int Rubble = 89;
inline constexpr int OceanCaves = 90;
inline constexpr int TrapsEverywhere = 91;
} // namespace GenText

/// In `inter`.
namespace InterfaceText {
// This list names scattered positions. A new entry takes the position of its text in the table,
// not the next free number.
inline constexpr int TrashCan = 3;
inline constexpr int Accessory = 9;
inline constexpr int Vanity = 11;
// Helmet, shirt and pants are adjacent, so counting the pieces from zero, piece n is at Helmet +
// n.
inline constexpr int Helmet = 12;
inline constexpr int Shirt = 13;
inline constexpr int Pants = 14;
/// Silver, gold and platinum stand before it.
inline constexpr int Copper = 18;
inline constexpr int LootAll = 29;
inline constexpr int DepositAll = 30;
inline constexpr int QuickStack = 31;
inline constexpr int PiggyBank = 32;
inline constexpr int Safe = 33;
inline constexpr int Slain = 38;
inline constexpr int SuitableHousing = 39;
inline constexpr int LostConnection = 43;
inline constexpr int Save = 47;
inline constexpr int Dye = 57;
inline constexpr int Rename = 61;
inline constexpr int Cancel = 63;
inline constexpr int QuestItem = 65;
inline constexpr int Savings = 66;
inline constexpr int Restock = 82;
// These five are adjacent, from 90 to 94, but Minecart stands between Pet and LightPet, so the two
// pets are 2 apart.
inline constexpr int GrapplingHook = 90;
inline constexpr int Mount = 91;
inline constexpr int Pet = 92;
inline constexpr int Minecart = 93;
inline constexpr int LightPet = 94;
inline constexpr int Sort = 122;
} // namespace InterfaceText

/// In `misc`.
namespace MiscText {
inline constexpr int Any = 37;
inline constexpr int IncreasesLifeRegeneration = 40;
inline constexpr int Take = 68;
// Trash, Sell and Move are adjacent at 74 to 76, while Take lies apart from them at 68.
inline constexpr int Trash = 74;
inline constexpr int Sell = 75;
inline constexpr int Move = 76;
inline constexpr int SiegeOnly = 104;
} // namespace MiscText

/// In `menu`.
namespace MenuText {
inline constexpr int SinglePlayer = 12;
inline constexpr int Reset = 86;
} // namespace MenuText

/// In `tip`.
namespace TipText {
inline constexpr int SellPrice = 49;
inline constexpr int BuyPrice = 50;
inline constexpr int NoValue = 51;
} // namespace TipText

} // namespace sod
