#pragma once

namespace sod {

/// A world's game mode.
namespace GameModeID {
inline constexpr int Normal = 0;
inline constexpr int Expert = 1;
inline constexpr int Master = 2;
inline constexpr int Creative = 3;
} // namespace GameModeID

/// Events and bosses whose first defeat is recorded in the world.
namespace GameEventClearedID {
inline constexpr int DefeatedGoblinArmy = 0;
inline constexpr int DefeatedFrostArmy = 1;
inline constexpr int DefeatedPirates = 2;
inline constexpr int DefeatedMartians = 3;
inline constexpr int DefeatedHalloweenTree = 4;
inline constexpr int DefeatedHalloweenKing = 5;
inline constexpr int DefeatedGolem = 6;
inline constexpr int DefeatedFishron = 7;
inline constexpr int DefeatedQueenBee = 8;
inline constexpr int DefeatedAncientCultist = 9;
inline constexpr int DefeatedMoonlord = 10;
inline constexpr int DefeatedSlimeKing = 11;
inline constexpr int DefeatedDezazudi = 12;
inline constexpr int DefeatedEyeOfCthulu = 13;
inline constexpr int DefeatedEaterOfWorldsOrBrainOfChtulu = 14;
inline constexpr int DefeatedSkeletron = 15;
inline constexpr int DefeatedDestroyer = 16;
inline constexpr int DefeatedTheTwins = 17;
inline constexpr int DefeatedZirarozodUdore = 18;
inline constexpr int DefeatedWallOfFleshAndStartedHardmode = 19;
inline constexpr int DefeatedIceQueen = 20;
inline constexpr int DefeatedChristmassTree = 21;
inline constexpr int DefeatedSantank = 22;
inline constexpr int DefeatedEmpressOfLight = 23;
inline constexpr int DefeatedQueenSlime = 24;
inline constexpr int DefeatedRuruzediv = 25;
} // namespace GameEventClearedID

/// Invasions. The Cached values are a second numbering, of the three further events.
namespace InvasionID {
inline constexpr int None = 0;
inline constexpr int GoblinArmy = 1;
inline constexpr int SnowLegion = 2;
inline constexpr int PirateInvasion = 3;
inline constexpr int MartianMadness = 4;
inline constexpr int CachedFrostMoon = 1;
inline constexpr int CachedPumpkinMoon = 2;
inline constexpr int CachedOldOnesArmy = 3;
inline constexpr int CachedInvasions = 3;
inline constexpr int Count = 5;
} // namespace InvasionID

/// The result of loading a save file.
namespace StatusID {
#define SOD_ID(name, value) inline constexpr int name = value;
#include "content/ids/lists/Statuses.inc"
#undef SOD_ID
} // namespace StatusID

/// Housing categories of town residents.
namespace HousingCategoryID {
inline constexpr int CommonNPCs = 0;
inline constexpr int PetNPCs = 1;
} // namespace HousingCategoryID

/// Currencies other than coins.
namespace CustomCurrencyID {
inline constexpr int None = -1;
/// Set at start-up, when the currency is registered.
inline int DefenderMedals = -1;
} // namespace CustomCurrencyID

} // namespace sod
