#pragma once

namespace sod {

/// Groups of interchangeable ingredients. These are variables: setting up the recipes overwrites them with the ids
/// that the group registry hands out.
namespace RecipeGroupID {
inline int Birds = 0;
inline int Scorpions = 1;
inline int Bugs = 2;
inline int Ducks = 3;
inline int Squirrels = 4;
inline int Butterflies = 5;
inline int Fireflies = 6;
inline int Snails = 7;
inline int FishForDinner = 8;
inline int GoldenCritter = 9;
inline int Dragonflies = 10;
inline int Turtles = 11;
inline int Fruit = 12;
inline int Balloons = 13;
inline int Wood = 14;
inline int Sand = 15;
inline int IronBar = 16;
inline int Fragment = 17;
inline int PressurePlate = 18;
inline int Macaws = 19;
inline int Cockatiels = 20;
inline int CloudBalloons = 21;
inline int BlizzardBalloons = 22;
inline int SandstormBalloons = 23;
inline int CritterGuides = 24;
inline int NatureGuides = 25;
} // namespace RecipeGroupID

} // namespace sod
