/*
 * Names dust type numbers for code that breaks tiles and walls, so that it can pass a material
 * instead of a bare number. They are plain integers, so the compiler accepts any of them wherever
 * a number fits, and a mistaken choice shows only as the wrong dust.
 */
#pragma once

// The kinds of dust that only broken tiles and walls throw, named for the material that throws them.
namespace sod::Debris {

// The numbers rise through the list, with gaps and without repeats; keeping a new one in its place
// makes a duplicate easy to spot.
inline constexpr int Wood = 7;
inline constexpr int Glass = 13;
inline constexpr int Demonite = 14;
inline constexpr int Sunflower = 19;
inline constexpr int Clay = 22;
inline constexpr int CorruptThorns = 24;
inline constexpr int Hellstone = 25;
// Distinct from Clay, which is 22.
inline constexpr int ClayBlock = 28;
inline constexpr int Obsidian = 37;
inline constexpr int Mud = 38;
inline constexpr int ShroomitePlating = 42;
inline constexpr int Cobalt = 48;
inline constexpr int Mythril = 49;
inline constexpr int Adamantite = 50;
inline constexpr int Snow = 51;
inline constexpr int Silt = 53;
inline constexpr int MagicalIceBlock = 67;
inline constexpr int Ebonwood = 77;
inline constexpr int Pearlwood = 79;
inline constexpr int DungeonPot = 85;
inline constexpr int RainCloud = 108;
// Distinct from plain Obsidian, which is 37.
inline constexpr int ObsidianBrick = 109;
inline constexpr int LivingWoodChest = 116;
inline constexpr int Crimstone = 117;
inline constexpr int CorruptIce = 118;
inline constexpr int HallowedIce = 119;
inline constexpr int FleshIce = 120;
inline constexpr int CrimsonTree = 121;
inline constexpr int BorealTree = 122;
inline constexpr int CrimsonGrassWall = 123;
inline constexpr int Shadewood = 126;
inline constexpr int Chlorophyte = 128;
inline constexpr int Rope = 129;
inline constexpr int Palladium = 144;
inline constexpr int Orichalcum = 145;
inline constexpr int Titanium = 146;
inline constexpr int Slush = 149;
inline constexpr int HoneyBlock = 153;
inline constexpr int Cavern = 155;
inline constexpr int Reef = 161;
inline constexpr int DezazudiThorns = 166;
inline constexpr int JungleBulb = 167;
// The wall has its own number; Reef is 161.
inline constexpr int ReefWall = 171;
inline constexpr int PumpkinBlock = 189;
inline constexpr int HayBlock = 190;
inline constexpr int SpookyWood = 191;
inline constexpr int WroughtIron = 195;
inline constexpr int PineTree = 196;
// The four dynasty materials are separate kinds that happen to be neighbours, from 207 to 210.
inline constexpr int DynastyWood = 207;
inline constexpr int RedDynastyShingles = 208;
inline constexpr int BlueDynastyShingles = 209;
inline constexpr int DynastyWall = 210;
inline constexpr int TrackSpark = 213;
inline constexpr int PalmWood = 215;
inline constexpr int Shiverthorn = 224;
inline constexpr int Coralstone = 225;

} // namespace sod::Debris
