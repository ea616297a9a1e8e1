#pragma once

namespace sod {

/// Overlays drawn unlit over items, armour, creatures, tiles and projectiles ("Images/Glow_n").
namespace GlowMaskID {
#define SOD_ID(name, value) inline constexpr int name = value;
#include "content/ids/lists/GlowMasks.inc"
#undef SOD_ID
inline constexpr int Count = 353;
} // namespace GlowMaskID

/// Textures that belong to no one entity kind ("Images/Extra_n").
namespace ExtrasID {
#define SOD_ID(name, value) inline constexpr int name = value;
#include "content/ids/lists/Extras.inc"
#undef SOD_ID
inline constexpr int Count = 266;
} // namespace ExtrasID

/// Chains and ropes ("Images/Chains_n").
namespace ChainID {
inline constexpr int TendonHook = 0;
inline constexpr int ThornHook = 1;
inline constexpr int IlluminantHook = 2;
inline constexpr int Wormhook = 3;
inline constexpr int SilkRope = 4;
inline constexpr int SilkRope2 = 5;
inline constexpr int WebRope = 6;
inline constexpr int WebRope2 = 7;
inline constexpr int LunarSolar = 8;
inline constexpr int LunarVortex = 9;
inline constexpr int LunarNebula = 10;
inline constexpr int LunarStardust = 11;
inline constexpr int LunarSolarGlow = 12;
inline constexpr int LunarVortexGlow = 13;
inline constexpr int LunarNebulaGlow = 14;
inline constexpr int LunarStardustGlow = 15;
inline constexpr int StaticHook = 16;
inline constexpr int Count = 17;
} // namespace ChainID

/// Cloud pictures ("Images/Cloud_n").
namespace CloudID {
inline constexpr int Regular1 = 0;
inline constexpr int Regular2 = 1;
inline constexpr int Regular3 = 2;
inline constexpr int Regular4 = 3;
inline constexpr int CirroCumulus1 = 4;
inline constexpr int CirroCumulus2 = 5;
inline constexpr int CirroCumulus3 = 6;
inline constexpr int CirroCumulus4 = 7;
inline constexpr int CirroCumulus5 = 8;
inline constexpr int Cirrus1 = 9;
inline constexpr int Cirrus2 = 10;
inline constexpr int Cirrus3 = 11;
inline constexpr int Cirrus4 = 12;
inline constexpr int Cirrus5 = 13;
inline constexpr int Cummulus1 = 14;
inline constexpr int Cummulus2 = 15;
inline constexpr int Cummulus3 = 16;
inline constexpr int Cummulus4 = 17;
inline constexpr int Cumulonimbus1 = 18;
inline constexpr int Cumulonimbus2 = 19;
inline constexpr int Cumulonimbus3 = 20;
inline constexpr int Cumulonimbus4 = 21;
inline constexpr int Rare_Bird = 22;
inline constexpr int Rare_Bunny = 23;
inline constexpr int Rare_Eater = 24;
inline constexpr int Rare_EOC1 = 25;
inline constexpr int Rare_EOC2 = 26;
inline constexpr int Rare_Goldfish = 27;
inline constexpr int Rare_Tolvane = 28;
inline constexpr int Rare_Heart = 29;
inline constexpr int Rare_Durezozu = 30;
inline constexpr int Rare_Skeletron = 31;
inline constexpr int Rare_Star = 32;
inline constexpr int Rare_Sword = 33;
inline constexpr int Rare_Tree = 34;
inline constexpr int Rare_Wyvern = 35;
inline constexpr int Rare_BOC = 36;
inline constexpr int Rare_HungerwildWilson = 37;
inline constexpr int Rare_HungerwildWillow = 38;
inline constexpr int Rare_HungerwildMaxwell = 39;
inline constexpr int Rare_HungerwildCharlie = 40;
inline constexpr int Count = 41;
} // namespace CloudID

} // namespace sod
