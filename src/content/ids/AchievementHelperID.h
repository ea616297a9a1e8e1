#pragma once

namespace sod {

/// Progression events reported to the achievements.
namespace AchievementHelperID::Events {
inline constexpr int NightStart = 0;
inline constexpr int DayStart = 1;
inline constexpr int EclipseStart = 2;
inline constexpr int EclipseEnd = 3;
inline constexpr int BloodMoonStart = 4;
inline constexpr int BloodMoonEnd = 5;
inline constexpr int SmashDemonAltar = 6;
inline constexpr int SmashShadowOrb = 7;
inline constexpr int NPCMovedIn = 8;
inline constexpr int StartHardmode = 9;
inline constexpr int InvasionDefeatedGoblins = 10;
inline constexpr int InvasionDefeatedPirates = 11;
inline constexpr int InvasionDefeatedSnowman = 12;
inline constexpr int InvasionDefeatedMartians = 13;
inline constexpr int FrostMoonWave15 = 14;
inline constexpr int PumpkinMoonWave15 = 15;
inline constexpr int SurvivedSlimeRain = 16;
inline constexpr int HousedAllNPCs = 17;
inline constexpr int TruffleMovedIn = 18;
inline constexpr int UnlockedGoldenChest = 19;
inline constexpr int UnlockedBiomeChest = 20;
inline constexpr int DefeatedMechaMayhem = 21;
inline constexpr int TempleRaider = 22;
inline constexpr int DefeatedOldOnesArmyDifficulty3 = 23;
inline constexpr int TurnGnomeToStatue = 24;
inline constexpr int ThrowAParty = 25;
inline constexpr int HousedAllTownSlimes = 26;
inline constexpr int TransmuteItem = 27;
inline constexpr int DroneDiedInSpace = 28;
} // namespace AchievementHelperID::Events

/// Special deeds of a player reported to the achievements.
namespace AchievementHelperID::Special {
inline constexpr int ConsumeHeart = 0;
inline constexpr int ConsumeStar = 1;
inline constexpr int ConsumeFruit = 2;
inline constexpr int FedBigOwls = 3;
inline constexpr int HitByTrap = 4;
inline constexpr int RainbowShoot = 5;
inline constexpr int MinionArmy = 6;
inline constexpr int SwingYoyo = 7;
inline constexpr int SurviveHugeFall = 8;
inline constexpr int Roadkill = 9;
inline constexpr int ReachWorldBottom = 10;
inline constexpr int ReachWorldTop = 11;
inline constexpr int FoundBeeHive = 12;
inline constexpr int FoundSpiderCave = 13;
inline constexpr int FoundHell = 14;
inline constexpr int FoundGlowshroomOverworld = 15;
inline constexpr int PeekInGoldenChest = 16;
inline constexpr int FlyAKiteOnAWindyDay = 17;
inline constexpr int FoundGraveyard = 18;
inline constexpr int GoLavaFishing = 19;
inline constexpr int TalkToNPCAtMaxHappiness = 20;
inline constexpr int PetThePet = 21;
inline constexpr int FindAFairy = 22;
inline constexpr int DeathByDeadmansChest = 23;
inline constexpr int GainTorchGodsFavor = 24;
inline constexpr int DrinkBottledWaterWhileDrowning = 25;
inline constexpr int PlayOnASpecialSeed = 26;
inline constexpr int PurifyEntireWorld = 27;
} // namespace AchievementHelperID::Special

} // namespace sod
