// Capacities of the pools and counts of the styles. Entity pools hold one spare slot beyond their limit.
#pragma once

namespace sod::Main {

inline constexpr int maxItems = 400;
inline constexpr int maxNPCs = 200;
inline constexpr int maxProjectiles = 1000;
inline constexpr int maxDust = 6000;
inline constexpr int maxGore = 600;
inline constexpr int maxPlayers = 255;
inline constexpr int maxRain = 750;

inline constexpr int maxChests = 8000;
inline constexpr int maxCombatText = 100;
inline constexpr int maxItemText = 20;
inline constexpr int maxStars = 400;
inline constexpr int maxClouds = 200;

inline constexpr int maxStarTypes = 4;
inline constexpr int maxMoons = 9;
inline constexpr int maxMusic = 92;
inline constexpr int maxLiquidTypes = 15;
inline constexpr int maxBackgrounds = 298;
inline constexpr int BG_STYLES_COUNT = 14;
inline constexpr int MaxShopIDs = 100;
inline constexpr int numInfoIcons = 13;
inline constexpr int numTileColors = 32;
inline constexpr int numTreeStyles = 32;

inline constexpr int numberOfHairstyles = 165;
inline constexpr int maxHairStyles = numberOfHairstyles;
inline constexpr int maxCharSelectHair = 51;
inline constexpr int maxHairOfStylistDefault = 123;

// The layout of a player's inventory.
inline constexpr int InventoryItemSlotsStart = 0;
inline constexpr int InventoryItemSlotsCount = 50;
inline constexpr int InventoryCoinSlotsStart = 50;
inline constexpr int InventoryCoinSlotsCount = 4;
inline constexpr int InventoryAmmoSlotsStart = 54;
inline constexpr int InventoryAmmoSlotsCount = 4;
inline constexpr int InventorySlotsTotal = 58;

} // namespace sod::Main
