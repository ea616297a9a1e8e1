#pragma once

namespace sod {

/// Sound kinds: each names a bank of the sound player. The named styles are in SoundID.h.
namespace SoundID {
inline constexpr int Dig = 0;
inline constexpr int PlayerHit = 1;
inline constexpr int Item = 2;
inline constexpr int NPCHit = 3;
inline constexpr int NPCKilled = 4;
inline constexpr int PlayerKilled = 5;
inline constexpr int Grass = 6;
inline constexpr int Grab = 7;
inline constexpr int DoorOpen = 8;
inline constexpr int DoorClosed = 9;
inline constexpr int MenuOpen = 10;
inline constexpr int MenuClose = 11;
inline constexpr int MenuTick = 12;
inline constexpr int Shatter = 13;
inline constexpr int ZombieMoan = 14;
inline constexpr int Roar = 15;
inline constexpr int DoubleJump = 16;
inline constexpr int Run = 17;
inline constexpr int Coins = 18;
inline constexpr int Splash = 19;
inline constexpr int FemaleHit = 20;
inline constexpr int Tink = 21;
inline constexpr int Unlock = 22;
inline constexpr int Drown = 23;
inline constexpr int Chat = 24;
inline constexpr int MaxMana = 25;
inline constexpr int Mummy = 26;
inline constexpr int Pixie = 27;
inline constexpr int Mech = 28;
inline constexpr int Zombie = 29;
inline constexpr int Duck = 30;
inline constexpr int Frog = 31;
inline constexpr int Bird = 32;
inline constexpr int Critter = 33;
inline constexpr int Waterfall = 34;
inline constexpr int Lavafall = 35;
inline constexpr int ForceRoar = 36;
inline constexpr int Meowmere = 37;
inline constexpr int CoinPickup = 38;
inline constexpr int Drip = 39;
inline constexpr int Camera = 40;
inline constexpr int MoonLord = 41;
inline constexpr int Trackable = 42;
inline constexpr int Thunder = 43;
inline constexpr int Seagull = 44;
inline constexpr int Dolphin = 45;
inline constexpr int Owl = 46;
inline constexpr int GuitarC = 47;
inline constexpr int GuitarD = 48;
inline constexpr int GuitarEm = 49;
inline constexpr int GuitarG = 50;
inline constexpr int GuitarBm = 51;
inline constexpr int GuitarAm = 52;
inline constexpr int DrumHiHat = 53;
inline constexpr int DrumTomHigh = 54;
inline constexpr int DrumTomLow = 55;
inline constexpr int DrumTomMid = 56;
inline constexpr int DrumClosedHiHat = 57;
inline constexpr int DrumCymbal1 = 58;
inline constexpr int DrumCymbal2 = 59;
inline constexpr int DrumKick = 60;
inline constexpr int DrumVelkoSnare = 61;
inline constexpr int DrumFloorTom = 62;
inline constexpr int Research = 63;
inline constexpr int ResearchComplete = 64;
inline constexpr int QueenSlime = 65;
inline constexpr int Clown = 66;
inline constexpr int Cockatiel = 67;
inline constexpr int Macaw = 68;
inline constexpr int Toucan = 69;
} // namespace SoundID

} // namespace sod
