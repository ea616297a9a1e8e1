#pragma once

namespace sod {

/// The animation and behaviour of using an item.
namespace ItemUseStyleID {
inline constexpr int None = 0;
inline constexpr int Swing = 1;
inline constexpr int EatFood = 2;
inline constexpr int Thrust = 3;
inline constexpr int HoldUp = 4;
inline constexpr int Shoot = 5;
inline constexpr int DrinkLong = 6;
inline constexpr int DrinkOld = 7;
inline constexpr int GolfPlay = 8;
inline constexpr int DrinkLiquid = 9;
inline constexpr int HiddenAnimation = 10;
inline constexpr int MowTheLawn = 11;
inline constexpr int Guitar = 12;
inline constexpr int Rapier = 13;
inline constexpr int RaiseLamp = 14;
} // namespace ItemUseStyleID

/// How an item is held while it is selected but not in use.
namespace ItemHoldStyleID {
inline constexpr int None = 0;
inline constexpr int HoldFront = 1;
inline constexpr int HoldUp = 2;
inline constexpr int HoldHeavy = 3;
inline constexpr int HoldGolfClub = 4;
inline constexpr int HoldGuitar = 5;
inline constexpr int HoldLamp = 6;
inline constexpr int HoldRadio = 7;
} // namespace ItemHoldStyleID

/// Causes, other than an item's use, for which an item is spawned.
namespace ItemSourceID {
inline constexpr int None = 0;
inline constexpr int SetBonus_Nebula = 1;
inline constexpr int LuckyCoin = 2;
inline constexpr int PlayerDeath = 3;
inline constexpr int PlayerDropItemCheck = 4;
inline constexpr int GrandDesignOrMultiColorWrench = 5;
inline constexpr int TorchGod = 6;
inline constexpr int SortingWithNoSpace = 7;
inline constexpr int Shimmer = 8;
inline constexpr int Digesting = 9;
inline constexpr int Count = 10;
} // namespace ItemSourceID

/// The state of a player's alternate use of an item.
namespace ItemAlternativeFunctionID {
inline constexpr int None = 0;
inline constexpr int ShouldBeActivated = 1;
inline constexpr int ActivatedAndUsed = 2;
} // namespace ItemAlternativeFunctionID

} // namespace sod
