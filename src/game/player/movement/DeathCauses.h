/*
 * Names the integers passed to `PlayerDeathReason::ByOther`, as the landing code does with `Fall`
 * and `Petrified`; the values are not consecutive, so a new one has to be written out rather than
 * counted on.
 */
#pragma once

/// The kinds of `PlayerDeathReason::ByOther` that the surroundings bring about.
namespace sod::Motion::DeathCause {

inline constexpr int Fall = 0;
inline constexpr int Drowning = 1;
inline constexpr int Lava = 2;
inline constexpr int HurtingTile = 3;
inline constexpr int Petrified = 5;
inline constexpr int Suffocation = 7;
inline constexpr int Burning = 8;
inline constexpr int Poison = 9;
inline constexpr int Electricity = 10;
inline constexpr int FledTheWall = 11;
inline constexpr int Tongue = 12;
inline constexpr int Starvation = 18;
inline constexpr int LeftTheWorld = 19;

} // namespace sod::Motion::DeathCause
